using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Xml;
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Collects drawings, rasterises them in parallel and packs them into the pages of one atlas file. Drawings that
/// look the same are stored once, wherever they stand in their space.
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
        var rasters = new ConcurrentDictionary<Drawing, Lazy<Raster?>>();
        var drawn = drawings.Values.OrderBy(drawing => drawing.Name, StringComparer.Ordinal).AsParallel().AsOrdered()
            // The same drawing under several names is rasterised once.
            .Select(drawing => (drawing, raster: rasters.GetOrAdd(drawing with { Name = "" }, _ => new(() => Draw(drawing, failed))).Value))
            .Where(pair => pair.raster != null)
            .Select(pair => (pair.drawing, raster: pair.raster!, look: Look(pair.drawing, pair.raster!)))
            .ToList();

        var pages = new Pages();
        var places = new Dictionary<string, Place>();
        foreach (var (drawing, raster, look) in drawn.DistinctBy(d => d.look).OrderByDescending(d => d.raster.Height).ThenByDescending(d => d.raster.Width))
            places[look] = pages.Put(raster, drawing.Tiles);
        var sprites = drawn.Select(d => Sprite(d.drawing, d.raster, places[d.look])).ToList();
        work.Write(path, new AtlasFile(pages.Pack(), sprites).Write());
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
