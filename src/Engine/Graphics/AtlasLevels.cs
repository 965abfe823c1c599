using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>Halves a picture again and again, so that it is drawn smoothly at small sizes.</summary>
static class AtlasLevels
{
    /// <summary>The picture itself, then each half as large as the one before, down to one pixel.</summary>
    public static byte[][] Of(byte[] pixels, int width, int height)
    {
        var levels = new List<byte[]> { pixels };
        for (; width > 1 || height > 1; (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2)))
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
        const uint Even = 0x00ff00ff, Half = 0x00020002;
        var even = (a & Even) + (b & Even) + (c & Even) + (d & Even) + Half;
        var odd = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + Half;
        return even >> 2 & Even | (odd >> 2 & Even) << 8;
    }
}
