using System.Buffers.Binary;
using System.Text;

namespace Hourgate.Game;

/// <summary>
/// Reads a table file from its first byte to its last. Numbers are little-endian; those of 8 and 16 bits take a word
/// of 32. Where too few bytes are left it reads -1 and absent texts, and can be read no further.
/// </summary>
public sealed class TextAssetReader(byte[]? buffer)
{
    const int InvalideValue = -1;

    /// <summary>The next cell, or -1 once the data ran out in the midst of one.</summary>
    public int Offset { get; private set; } = buffer == null ? InvalideValue : 0;

    public bool RanOut => Offset < 0;

    public bool IsReadable() => buffer != null && Offset >= 0 && Offset < buffer.Length;

    public int ReadInt32() => Take(4, out var bytes) ? BinaryPrimitives.ReadInt32LittleEndian(bytes) : InvalideValue;
    public long ReadInt64() => Take(8, out var bytes) ? BinaryPrimitives.ReadInt64LittleEndian(bytes) : InvalideValue;
    public float ReadFloat() => Take(4, out var bytes) ? BinaryPrimitives.ReadSingleLittleEndian(bytes) : InvalideValue;
    public double ReadDouble() => Take(8, out var bytes) ? BinaryPrimitives.ReadDoubleLittleEndian(bytes) : InvalideValue;
    public sbyte ReadSbyte() => (sbyte)ReadInt32();
    public byte ReadByte() => (byte)ReadInt32();
    public short ReadInt16() => (short)ReadInt32();

    /// <summary>A length, then a text up to its first zero byte. None where there is no such byte; empty texts have one.</summary>
    public string? ReadString()
    {
        var length = ReadInt32();
        if (length == 0 || !Take(length, out var bytes)) return null;
        var end = bytes.IndexOf((byte)0);
        return end < 0 ? null : Encoding.UTF8.GetString(bytes[..end]);
    }

    bool Take(int length, out ReadOnlySpan<byte> bytes)
    {
        bytes = default;
        if (RanOut) return false;
        if (length < 0 || buffer!.Length - Offset < length)
        {
            Offset = InvalideValue;
            return false;
        }
        bytes = buffer.AsSpan(Offset, length);
        Offset += length;
        return true;
    }
}
