/*
 * Enciphers texts with XTEA and restores them. EncodeString pads the UTF-8 bytes with zeros to
 * whole pieces, and DecodeAsString goes the other way; both let Each work through an array of
 * their own, eight bytes at a time. No block depends on another and nothing is kept between calls,
 * so both ends need only the same key.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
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
            // The sum picks the key word: in the first cycle key[0] here and, once Delta is added,
            // key[3] below.
            y += ((z << 4 ^ z >> 5) + z) ^ (sum + key[(int)(sum & 3)]);
            sum += Delta;
            z += ((y << 4 ^ y >> 5) + y) ^ (sum + key[(int)(sum >> 11 & 3)]);
        }
        (value1, value2) = (y, z);
    }

    public static void Decryption(ref uint value1, ref uint value2, ReadOnlySpan<uint> key)
    {
        // Starts at the sum where enciphering stops: 32 times Delta, wrapped to 0xC6EF3720.
        var (y, z, sum) = (value1, value2, unchecked(Delta * Cycles));
        for (var i = 0; i < Cycles; i++)
        {
            // Undoes a cycle backwards: z changed last, under the raised sum, so it goes first.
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
        // Rounds up: 33 bytes take 64, 32 stay 32.
        var pieces = new byte[(Encoding.UTF8.GetByteCount(plainText) + Piece - 1) / Piece * Piece];
        Encoding.UTF8.GetBytes(plainText, pieces);
        Each(pieces, key, encipher: true);
        return [.. MemoryMarshal.Cast<byte, sbyte>(pieces)];
    }

    /// <summary>The text without the zeros that fill its pieces.</summary>
    public static string DecodeAsString(List<sbyte> encBuff, ReadOnlySpan<uint> key)
    {
        if (encBuff.Count % Piece != 0) throw new InvalidDataException($"an enciphered text of {encBuff.Count} bytes");
        // A copy, so the caller's list stays enciphered.
        var pieces = MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(encBuff)).ToArray();
        Each(pieces, key, encipher: false);
        return Encoding.UTF8.GetString(pieces).Replace("\0", "");
    }

    static void Each(Span<byte> pieces, ReadOnlySpan<uint> key, bool encipher)
    {
        // Works in place; the length must be a multiple of 8, which whole pieces ensure.
        for (; pieces.Length > 0; pieces = pieces[8..])
        {
            var (first, second) = (BinaryPrimitives.ReadUInt32LittleEndian(pieces), BinaryPrimitives.ReadUInt32LittleEndian(pieces[4..]));
            if (encipher) XTEA.Encryption(ref first, ref second, key); else XTEA.Decryption(ref first, ref second, key);
            BinaryPrimitives.WriteUInt32LittleEndian(pieces, first);
            BinaryPrimitives.WriteUInt32LittleEndian(pieces[4..], second);
        }
    }
}
