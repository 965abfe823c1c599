using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Hourgate.Engine;

/// <summary>
/// The atlas file, for both the content build, which writes it, and the game, which reads it: a hash of all that
/// follows, a list of sprites, then the pages' pixels. Only the list is read at once; a page is when it is needed.
/// </summary>
public sealed record AtlasFile(IReadOnlyList<AtlasPage> Pages, IReadOnlyList<AtlasSprite> Sprites)
{
    // What every graphics card of the last ten years can hold.
    const int MaxSize = 8192;

    static ReadOnlySpan<byte> Mark => "HGATLAS2"u8;

    /// <summary>Changes whenever any sprite or pixel does. Only files that were read have one.</summary>
    public string Hash { get; private init; } = "";

    public byte[] Write()
    {
        var packed = Pages.Select(page => Rest(page.Packed())).ToList();
        var stream = new MemoryStream();
        using var to = new BinaryWriter(stream, Encoding.UTF8);
        to.Write(Pages.Count);
        foreach (var (page, pixels) in Pages.Zip(packed))
        {
            to.Write(page.Width);
            to.Write(page.Height);
            to.Write(page.Tiles);
            to.Write(pixels.Length);
        }
        to.Write(Sprites.Count);
        foreach (var sprite in Sprites)
        {
            to.Write(sprite.Name);
            foreach (var n in (ReadOnlySpan<int>)[sprite.Page, sprite.X, sprite.Y, sprite.PixelWidth, sprite.PixelHeight]) to.Write(n);
            foreach (var n in (ReadOnlySpan<float>)[sprite.Width, sprite.Height]) to.Write(n);
            foreach (var n in (ReadOnlySpan<float>)[sprite.Area.Left, sprite.Area.Bottom, sprite.Area.Right, sprite.Area.Top]) to.Write(n);
            foreach (var n in (ReadOnlySpan<float>)[sprite.Borders.Left, sprite.Borders.Top, sprite.Borders.Right, sprite.Borders.Bottom]) to.Write(n);
        }
        foreach (var pixels in packed) to.Write(pixels);
        var content = stream.ToArray();
        return [.. Mark, .. SHA256.HashData(content), .. content];
    }

    /// <summary>
    /// Opens the file now, and again for each page. Throws <see cref="InvalidDataException"/> for one that is no atlas or
    /// not whole.
    /// </summary>
    public static AtlasFile Read(Func<Stream> open)
    {
        using var from = new BinaryReader(open(), Encoding.UTF8);
        if (!from.ReadBytes(Mark.Length).AsSpan().SequenceEqual(Mark)) throw new InvalidDataException("expected an atlas");
        try
        {
            var hash = Convert.ToHexString(from.ReadBytes(SHA256.HashSizeInBytes));
            var pages = Many(from, () => (Width: from.ReadInt32(), Height: from.ReadInt32(), Tiles: from.ReadBoolean(), Length: from.ReadInt32()));
            var sprites = Many(from, () => new AtlasSprite(from.ReadString(),
                from.ReadInt32(), from.ReadInt32(), from.ReadInt32(), from.ReadInt32(), from.ReadInt32(),
                from.ReadSingle(), from.ReadSingle(),
                new(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle()),
                new(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle())));
            var at = from.BaseStream.Position;
            var packed = new List<AtlasPage>();
            foreach (var page in pages)
            {
                if (page.Width is <= 0 or > MaxSize || page.Height is <= 0 or > MaxSize) throw new InvalidDataException($"expected pages of up to {MaxSize} pixels a side");
                var start = at;
                at += page.Length;
                if (page.Length < 0 || at > from.BaseStream.Length) throw new EndOfStreamException();
                packed.Add(new(page.Width, page.Height, page.Tiles, () => At(open, start)));
            }
            if (sprites.Any(sprite => sprite.Page < 0 || sprite.Page >= packed.Count)) throw new InvalidDataException("expected each sprite on a page of the atlas");
            return new(packed, sprites) { Hash = hash };
        }
        catch (Exception e) when (e is EndOfStreamException or ArgumentException or FormatException)
        {
            throw new InvalidDataException("expected a whole atlas, it is cut off or damaged");
        }
    }

    static Stream At(Func<Stream> open, long start)
    {
        var from = open();
        from.Position = start;
        return from;
    }

    static byte[] Rest(Stream from)
    {
        using (from)
        {
            var rest = new byte[from.Length - from.Position];
            from.ReadExactly(rest);
            return rest;
        }
    }

    static List<T> Many<T>(BinaryReader from, Func<T> read)
    {
        var list = new List<T>();
        // The count of a damaged file may be anything; reading on ends at the file's end.
        for (var n = from.ReadInt32(); n > 0; n--) list.Add(read());
        return list;
    }
}

/// <summary>
/// One texture of an atlas. One that tiles repeats along x without a seam and holds one sprite. The packed pixels know their
/// end: in a file others follow.
/// </summary>
public sealed record AtlasPage(int Width, int Height, bool Tiles, Func<Stream> Packed)
{
    /// <summary>Takes premultiplied RGBA.</summary>
    public static AtlasPage Pack(int width, int height, bool tiles, byte[] pixels)
    {
        var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal)) zip.Write(pixels);
        return new(width, height, tiles, () => new MemoryStream(packed.ToArray()));
    }

    /// <summary>The pixels as they were packed, from the top row down.</summary>
    public Stream Unpack() => new ZLibStream(Packed(), CompressionMode.Decompress);
}

/// <summary>Where a sprite lies on its page, in pixels from the upper left corner, and its measures in units.</summary>
public sealed record AtlasSprite(
    string Name, int Page, int X, int Y, int PixelWidth, int PixelHeight, float Width, float Height, Box Area, Borders Borders);
