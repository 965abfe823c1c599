using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>
/// A picture and its smaller sizes, each half as large as the one before down to one pixel, so that it is drawn smoothly at
/// any. They wait for the graphics card outside the managed heap, which gives such large pieces back only minutes later.
/// </summary>
sealed unsafe class AtlasLevels : IDisposable
{
    readonly record struct Level(int Width, int Height, int Rows, long Start)
    {
        public long End => Start + (long)Width * Rows;
    }

    readonly List<Level> levels = [];
    readonly int left;
    uint* pixels;

    /// <param name="left">How many of the largest sizes are left out. Of those only two rows at a time are ever there.</param>
    AtlasLevels(int width, int height, int left)
    {
        this.left = left;
        for (long start = 0; ; (width, height, start) = (Math.Max(1, width / 2), Math.Max(1, height / 2), levels[^1].End))
        {
            levels.Add(new(width, height, levels.Count < left ? 2 : height, start));
            if (width == 1 && height == 1) break;
        }
        pixels = (uint*)NativeMemory.Alloc((nuint)levels[^1].End, sizeof(uint));
    }

    public int Count => levels.Count - left;

    public (int Width, int Height) Size(int level) => (levels[left + level].Width, levels[left + level].Height);

    public ReadOnlySpan<byte> Rows(int level, int from, int count)
    {
        var at = levels[left + level];
        return MemoryMarshal.AsBytes(new ReadOnlySpan<uint>(pixels + at.Start + (long)from * at.Width, count * at.Width));
    }

    /// <summary>Throws <see cref="InvalidDataException"/> where the page's pixels are damaged.</summary>
    public static AtlasLevels Read(AtlasPage page, int left)
    {
        var read = new AtlasLevels(page.Width, page.Height, left);
        try
        {
            using var rows = page.Unpack();
            for (var y = 0; y < page.Height; y++)
            {
                rows.ReadExactly(MemoryMarshal.AsBytes(read.Row(0, y)));
                read.Halve(0, y);
            }
            return read;
        }
        catch (Exception e)
        {
            read.Dispose();
            if (e is EndOfStreamException) throw new InvalidDataException("expected more pixels");
            throw;
        }
    }

    public void Dispose()
    {
        NativeMemory.Free(pixels);
        pixels = null;
    }

    Span<uint> Row(int level, int y)
    {
        var at = levels[level];
        return new(pixels + at.Start + (long)(y % at.Rows) * at.Width, at.Width);
    }

    /// <summary>Takes note of a row that is complete: every other one makes a row of the next smaller size.</summary>
    void Halve(int level, int y)
    {
        if (level + 1 == levels.Count || y % 2 == 0 && levels[level].Height > 1) return;
        Span<uint> above = Row(level, y & ~1), below = Row(level, y), half = Row(level + 1, y / 2);
        var right = above.Length > 1 ? 1 : 0;
        for (var x = 0; x < half.Length; x++) half[x] = Mean(above[x * 2], above[x * 2 + right], below[x * 2], below[x * 2 + right]);
        Halve(level + 1, y / 2);
    }

    /// <summary>Of four pixels, two channels at a time: 16 bits hold the sum of four bytes.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint Even = 0x00ff00ff, Half = 0x00020002;
        var even = (a & Even) + (b & Even) + (c & Even) + (d & Even) + Half;
        var odd = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + Half;
        return even >> 2 & Even | (odd >> 2 & Even) << 8;
    }
}
