using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>
/// Unpacks atlas pages on background threads, each when it is first to be drawn or when asked for beforehand.
/// A run without a window never draws, so it never unpacks one.
/// </summary>
sealed class AtlasPages(Host host)
{
    readonly List<Task> loading = [];

    /// <summary>The texture of a page. It draws nothing until its pixels have come.</summary>
    public Texture Add(string name, AtlasPage page, bool early)
    {
        Texture texture = null!;
        texture = new(name, page.Width, page.Height) { Tiles = page.Tiles, Wanted = () => Start(() => texture.SetPixels(Shrunk(page))) };
        if (early) texture.Want();
        return texture;

        void Start(Action load) => loading.Add(Task.Run(() =>
        {
            try
            {
                load();
            }
            catch (InvalidDataException e)
            {
                // Once is enough: the texture was wanted, so nothing asks again, and its sprites stay unseen.
                host.Post(() => host.Log.Error($"{name}: damaged pixels: {e.Message}"));
            }
        }));
    }

    public bool Wait()
    {
        if (loading.Count == 0) return false;
        Task.WaitAll([.. loading]);
        loading.Clear();
        return true;
    }

    /// <summary>The page and each half as large as the one before, down to one pixel, for smooth drawing at small sizes.</summary>
    static byte[][] Shrunk(AtlasPage page)
    {
        var levels = new List<byte[]> { page.Unpack() };
        for (int width = page.Width, height = page.Height; width > 1 || height > 1; (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2)))
            levels.Add(Half(levels[^1], width, height));
        return [.. levels];
    }

    static byte[] Half(byte[] pixels, int width, int height)
    {
        int halfWidth = Math.Max(1, width / 2), halfHeight = Math.Max(1, height / 2);
        var half = GC.AllocateUninitializedArray<byte>(halfWidth * halfHeight * 4);
        var from = MemoryMarshal.Cast<byte, uint>(pixels);
        var to = MemoryMarshal.Cast<byte, uint>(half.AsSpan());
        int right = width > 1 ? 1 : 0, below = height > 1 ? width : 0;
        for (var y = 0; y < halfHeight; y++)
            for (var x = 0; x < halfWidth; x++)
            {
                var at = y * 2 * width + x * 2;
                to[y * halfWidth + x] = Mean(from[at], from[at + right], from[at + below], from[at + below + right]);
            }
        return half;
    }

    /// <summary>Of four pixels, two channels at a time: 16 bits hold the sum of four bytes.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint Even = 0x00ff00ff;
        var even = (a & Even) + (b & Even) + (c & Even) + (d & Even) + 0x00020002;
        var odd = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + 0x00020002;
        return even >> 2 & Even | (odd >> 2 & Even) << 8;
    }
}
