using System.Security.Cryptography;

namespace Hourgate.Engine;

/// <summary>
/// Enciphers what is stored, and notices any change to it, with a random key of this installation. The key lies in
/// a file that only its owner can read.
/// </summary>
sealed class Seal(byte[] key)
{
    const int KeySize = 32, NonceSize = 12, TagSize = 16;

    static ReadOnlySpan<byte> Mark => "HGSEAL1\n"u8;

    /// <summary>The seal of a folder; its key is made on first use.</summary>
    public static Seal Of(string folder, Log log)
    {
        var file = Path.Combine(folder, "key");
        var known = SafeFile.Read(file, Check, log);
        var key = known ?? RandomNumberGenerator.GetBytes(KeySize);
        try
        {
            SafeFile.Keep(file, [.. key, .. SHA256.HashData(key)]);
        }
        catch (Exception e) when (known != null && e is IOException or UnauthorizedAccessException)
        {
            log.Warning($"{file}: has no second copy ({e.Message})");
        }
        return new(key);
    }

    /// <summary>The key of a file, in which its check sum follows. The first ones had none.</summary>
    static byte[] Check(byte[] content) =>
        content.Length == KeySize || content.Length > KeySize && SHA256.HashData(content.AsSpan(0, KeySize)).AsSpan().SequenceEqual(content.AsSpan(KeySize))
            ? content[..KeySize] : throw new InvalidDataException("damaged, and without it nothing that was stored can be read");

    public byte[] Close(ReadOnlySpan<byte> plain)
    {
        var closed = new byte[Mark.Length + NonceSize + TagSize + plain.Length];
        Mark.CopyTo(closed);
        var nonce = closed.AsSpan(Mark.Length, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(nonce, plain, closed.AsSpan(Mark.Length + NonceSize + TagSize), closed.AsSpan(Mark.Length + NonceSize, TagSize), Mark);
        return closed;
    }

    public byte[] Open(ReadOnlySpan<byte> closed)
    {
        if (!closed.StartsWith(Mark) || closed.Length < Mark.Length + NonceSize + TagSize)
            throw new InvalidDataException("not a sealed file, or cut off");
        var nonce = closed.Slice(Mark.Length, NonceSize);
        var tag = closed.Slice(Mark.Length + NonceSize, TagSize);
        var content = closed[(Mark.Length + NonceSize + TagSize)..];
        var plain = new byte[content.Length];
        using var cipher = new AesGcm(key, TagSize);
        try
        {
            cipher.Decrypt(nonce, content, tag, plain, Mark);
        }
        catch (CryptographicException)
        {
            throw new InvalidDataException("damaged, changed, or sealed with another key");
        }
        return plain;
    }
}
