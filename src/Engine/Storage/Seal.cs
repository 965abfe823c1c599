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
        if (File.Exists(file))
        {
            var known = File.ReadAllBytes(file);
            if (known.Length == KeySize) return new(known);
            log.Error($"{file}: expected {KeySize} bytes, found {known.Length}; made a new key, so what was stored is lost");
            File.Delete(file);
        }
        var made = RandomNumberGenerator.GetBytes(KeySize);
        var fresh = $"{file}.{Environment.ProcessId}";
        SafeFile.WriteThrough(fresh, made);
        try
        {
            File.Move(fresh, file);
        }
        catch (IOException) when (File.Exists(file))
        {
            // A second client started at the same moment and was faster.
            File.Delete(fresh);
            return Of(folder, log);
        }
        return new(made);
    }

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
