using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Xml;
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Collects drawings, rasterises them in parallel and packs them into the pages of one atlas file. Drawings that
/// look the same are stored once, wherever they stand in their space. An atlas whose drawings are as they were
/// stays as it is.
/// </summary>
public sealed class AtlasPacker
{
    readonly ConcurrentDictionary<string, Drawing> drawings = new();

    /// <summary>False when the name is taken already. Safe to call from several threads.</summary>
    public bool Add(Drawing drawing) => drawings.TryAdd(drawing.Name, drawing);

    public bool Add(string name, string svg, float pixelsPerUnit) => Add(new(name, svg, pixelsPerUnit));

    /// <summary>Writes the atlas, such as "Atlas/figures.atlas". A drawing that can't be read is left out and reported.</summary>
    public void Write(Work work, string path, Action<Drawing, string> failed)
    {
        var sorted = drawings.Values.OrderBy(drawing => drawing.Name, StringComparer.Ordinal).ToList();
        var source = Source(work.Folders, sorted);
        if (work.Keep(path, source)) return;
        var rasters = new ConcurrentDictionary<Drawing, Lazy<Raster?>>();
        var all = new (Drawing drawing, Raster raster, string look)?[sorted.Count];
        // Not AsParallel: several atlases are made side by side, and its queries would wait for one another's threads.
        Parallel.For(0, all.Length, i =>
        {
            // The same drawing under several names is rasterised once.
            var raster = rasters.GetOrAdd(sorted[i] with { Name = "" }, _ => new(() => Draw(sorted[i], failed))).Value;
            if (raster != null) all[i] = (sorted[i], raster, Look(sorted[i], raster));
        });
        var drawn = all.OfType<(Drawing drawing, Raster raster, string look)>().ToList();

        var looks = drawn.DistinctBy(d => d.look).OrderByDescending(d => d.raster.Height).ThenByDescending(d => d.raster.Width).ToList();
        var (pages, found) = Pages.Arrange([.. looks.Select(d => (d.raster, d.drawing.Tiles))]);
        var places = looks.Zip(found).ToDictionary(pair => pair.First.look, pair => pair.Second);
        var sprites = drawn.Select(d => Sprite(d.drawing, d.raster, places[d.look])).ToList();
        // One that lacks a drawing is made again by the next run, which reports the mistake again.
        work.Write(path, new AtlasFile(pages.Pack(), sprites).Write(), drawn.Count == sorted.Count ? source : "");
    }

    /// <summary>All that decides what the atlas holds: the drawings, and the code that draws and packs them.</summary>
    static string Source(ContentFolders folders, IEnumerable<Drawing> drawings)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(folders.Hash(folders.Code("Content/Art", "Engine/Graphics/AtlasFile.cs"))));
        // A record's text holds all its properties.
        foreach (var drawing in drawings) hash.AppendData(Encoding.UTF8.GetBytes(drawing.ToString()));
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    static Raster? Draw(Drawing drawing, Action<Drawing, string> failed)
    {
        try
        {
            return Raster.Draw(drawing);
        }
        catch (Exception e) when (e is XmlException or InvalidDataException or FormatException)
        {
            failed(drawing, e.Message);
            return null;
        }
    }

    static string Look(Drawing drawing, Raster raster) =>
        $"{raster.Width} {raster.Height} {drawing.Tiles} {Convert.ToHexString(SHA256.HashData(raster.Pixels))}";

    static AtlasSprite Sprite(Drawing drawing, Raster raster, Place place)
    {
        var scale = drawing.PixelsPerUnit;
        float left = raster.Part.Left / scale - raster.UnitWidth / 2, top = raster.UnitHeight / 2 - raster.Part.Top / scale;
        return new(drawing.Name, place.Page, place.X, place.Y, raster.Width, raster.Height, raster.UnitWidth, raster.UnitHeight,
            new(left, top - raster.Height / scale, left + raster.Width / scale, top), drawing.Borders);
    }
}
