using System.Security.Cryptography;
using System.Text;

namespace Hourgate.Engine;

/// <summary>
/// Many assets in one file: a mark, the hash and length of the index, the index (path, length and hash of each
/// asset), then the assets. The hash of the index thus vouches for all of it, and opening reads no more than that.
/// </summary>
public sealed class Bundle
{
    const int HashSize = SHA256.HashSizeInBytes;
    static readonly byte[] Mark = "HGBUNDL1"u8.ToArray();
    static readonly int HeadSize = Mark.Length + HashSize + sizeof(int);

    readonly record struct Entry(long Start, int Length, byte[] Hash);

    readonly Dictionary<string, Entry> entries = new(StringComparer.Ordinal);
    readonly string file;

    /// <summary>Throws <see cref="InvalidDataException"/> for a file that is no whole bundle.</summary>
    public Bundle(string file, string? name = null)
    {
        (this.file, Name) = (file, name ?? file);
        using var stream = File.OpenRead(file);
        var reader = new BinaryReader(stream, Encoding.UTF8);
        if (stream.Length < HeadSize || !reader.ReadBytes(Mark.Length).AsSpan().SequenceEqual(Mark)) throw Broken("not a bundle");
        var hash = reader.ReadBytes(HashSize);
        var length = reader.ReadInt32();
        if (length < 0 || length > stream.Length - HeadSize) throw Broken("cut off");
        var index = reader.ReadBytes(length);
        if (!SHA256.HashData(index).AsSpan().SequenceEqual(hash)) throw Broken("its index is damaged");
        Hash = Convert.ToHexStringLower(hash);
        if (ReadIndex(index, HeadSize + length) != stream.Length) throw Broken("cut off");
    }

    public string Name { get; }

    /// <summary>Changes whenever any asset in it does.</summary>
    public string Hash { get; }

    /// <summary>One asset, or none of that path. Throws <see cref="InvalidDataException"/> where it is damaged.</summary>
    public byte[]? Load(string path)
    {
        if (!entries.TryGetValue(path, out var entry)) return null;
        // Opened anew for each asset: a patch must be able to replace the file at any time, on Windows too.
        using var stream = File.OpenRead(file);
        stream.Position = entry.Start;
        var bytes = new byte[entry.Length];
        if (stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) < bytes.Length || !SHA256.HashData(bytes).AsSpan().SequenceEqual(entry.Hash))
            throw Broken($"{path} in it is damaged");
        return bytes;
    }

    /// <summary>Whether every asset in it can be read.</summary>
    public bool IsWhole()
    {
        try
        {
            foreach (var path in entries.Keys) Load(path);
            return true;
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            return false;
        }
    }

    /// <summary>Writes a bundle and answers its hash. Equal assets in equal order make equal files.</summary>
    public static string Write(Stream output, IReadOnlyCollection<(string Path, byte[] Content)> assets)
    {
        var bytes = new MemoryStream();
        var index = new BinaryWriter(bytes, Encoding.UTF8);
        index.Write(assets.Count);
        foreach (var (path, content) in assets)
        {
            index.Write(path);
            index.Write(content.Length);
            index.Write(SHA256.HashData(content));
        }
        var hash = SHA256.HashData(bytes.ToArray());
        output.Write(Mark);
        output.Write(hash);
        output.Write(BitConverter.GetBytes((int)bytes.Length));
        bytes.WriteTo(output);
        foreach (var (_, content) in assets) output.Write(content);
        return Convert.ToHexStringLower(hash);
    }

    /// <summary>Fills the entries and answers where the last asset ends.</summary>
    long ReadIndex(byte[] index, long start)
    {
        var reader = new BinaryReader(new MemoryStream(index), Encoding.UTF8);
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var path = reader.ReadString();
            var length = reader.ReadInt32();
            if (length < 0) throw Broken("its index is damaged");
            entries[path] = new(start, length, reader.ReadBytes(HashSize));
            start += length;
        }
        return start;
    }

    InvalidDataException Broken(string why) => new($"bundle {Name}: {why}");
}
