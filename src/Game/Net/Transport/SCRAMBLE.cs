using System.Numerics;

namespace Hourgate.Game;

/// <summary>
/// The table that makes frames unreadable at a glance, the same in client and server. It keeps no secret.
/// </summary>
public static class SCRAMBLE
{
    public const int Length = 256;

    /// <summary>Twice over, so that any place in it begins a whole run.</summary>
    static readonly byte[] data = Make();

    public static ReadOnlySpan<byte> Data => data.AsSpan(0, Length);

    /// <summary>
    /// Scrambles bytes, or restores them, which is the same, beginning at a place in the table. Answers the sum of
    /// the plain bytes.
    /// </summary>
    // PERF: every byte that comes and goes passes here.
    public static byte Mix(Span<byte> bytes, int place, bool isPlain)
    {
        var sum = Vector<byte>.Zero;
        byte rest = 0;
        var run = data.AsSpan(place & (Length - 1), Length);
        for (; bytes.Length > 0; bytes = bytes[Math.Min(Length, bytes.Length)..])
        {
            var (i, count) = (0, Math.Min(Length, bytes.Length));
            for (; i <= count - Vector<byte>.Count; i += Vector<byte>.Count)
            {
                var here = bytes[i..];
                var before = new Vector<byte>(here);
                var after = before ^ new Vector<byte>(run[i..]);
                after.CopyTo(here);
                sum += isPlain ? before : after;
            }
            for (; i < count; i++)
            {
                var before = bytes[i];
                bytes[i] ^= run[i];
                rest += isPlain ? before : bytes[i];
            }
        }
        return (byte)(rest + System.Numerics.Vector.Sum(sum));
    }

    static byte[] Make()
    {
        var made = new byte[Length * 2];
        var seed = 0x9E3779B9u;
        for (var i = 0; i < Length; i++)
        {
            // xorshift: any fixed sequence serves, as long as it never changes.
            seed ^= seed << 13;
            seed ^= seed >> 17;
            seed ^= seed << 5;
            made[i] = made[i + Length] = (byte)(seed >> 24);
        }
        return made;
    }
}
