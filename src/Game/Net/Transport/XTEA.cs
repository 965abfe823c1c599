using System.Buffers.Binary;
using System.Text;

namespace Hourgate.Game;

/// <summary>The cipher of the login's fields: blocks of two words under a key of four.</summary>
public static class XTEA
{
    const uint Delta = 0x9E3779B9;
    const int Cycles = 32;

    public static void Encryption(ref uint value1, ref uint value2, ReadOnlySpan<uint> key)
    {
        var (y, z, sum) = (value1, value2, 0u);
        for (var i = 0; i < Cycles; i++)
        {
            y += ((z << 4 ^ z >> 5) + z) ^ (sum + key[(int)(sum & 3)]);
            sum += Delta;
            z += ((y << 4 ^ y >> 5) + y) ^ (sum + key[(int)(sum >> 11 & 3)]);
        }
        (value1, value2) = (y, z);
    }

    public static void Decryption(ref uint value1, ref uint value2, ReadOnlySpan<uint> key)
    {
        var (y, z, sum) = (value1, value2, unchecked(Delta * Cycles));
        for (var i = 0; i < Cycles; i++)
        {
            z -= ((y << 4 ^ y >> 5) + y) ^ (sum + key[(int)(sum >> 11 & 3)]);
            sum -= Delta;
            y -= ((z << 4 ^ z >> 5) + z) ^ (sum + key[(int)(sum & 3)]);
        }
        (value1, value2) = (y, z);
    }
}

/// <summary>Texts as the login's fields carry them: enciphered in pieces of 32 bytes.</summary>
public static class XTEASTRING
{
    const int Piece = 32;

    public static List<sbyte> EncodeString(string plainText, ReadOnlySpan<uint> key)
    {
        var enciphered = new List<sbyte>();
        Span<byte> piece = stackalloc byte[Piece];
        for (var start = 0; start < plainText.Length; start += Piece)
        {
            piece.Clear();
            Encoding.UTF8.GetBytes(plainText.AsSpan(start, Math.Min(Piece, plainText.Length - start)), piece);
            Each(piece, key, encipher: true);
            foreach (var one in piece) enciphered.Add((sbyte)one);
        }
        return enciphered;
    }

    /// <summary>The text without the zeros that fill its last piece.</summary>
    public static string DecodeAsString(List<sbyte> encBuff, ReadOnlySpan<uint> key)
    {
        if (encBuff.Count % Piece != 0) throw new InvalidDataException($"an enciphered text of {encBuff.Count} bytes");
        var plain = new StringBuilder();
        Span<byte> piece = stackalloc byte[Piece];
        for (var start = 0; start < encBuff.Count; start += Piece)
        {
            for (var i = 0; i < Piece; i++) piece[i] = (byte)encBuff[start + i];
            Each(piece, key, encipher: false);
            plain.Append(Encoding.UTF8.GetString(piece.TrimEnd((byte)0)));
        }
        return plain.ToString();
    }

    static void Each(Span<byte> piece, ReadOnlySpan<uint> key, bool encipher)
    {
        for (; piece.Length > 0; piece = piece[8..])
        {
            var (first, second) = (BinaryPrimitives.ReadUInt32LittleEndian(piece), BinaryPrimitives.ReadUInt32LittleEndian(piece[4..]));
            if (encipher) XTEA.Encryption(ref first, ref second, key); else XTEA.Decryption(ref first, ref second, key);
            BinaryPrimitives.WriteUInt32LittleEndian(piece, first);
            BinaryPrimitives.WriteUInt32LittleEndian(piece[4..], second);
        }
    }
}
