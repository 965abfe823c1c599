using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// An edited SVG file. Its root may carry what the game needs to know: data-slice (borders: left, top, right,
/// bottom), data-pixels (pixels a unit), data-tiles="x", and data-groups="apart" for one sprite a group.
/// </summary>
/// <param name="shows">Another drawing for the image whose id is "subject".</param>
sealed partial class SvgFile(string path, string? shows = null)
{
    static readonly XName Root = XName.Get("svg", "http://www.w3.org/2000/svg");

    readonly XElement root = Load(path, 0, shows);

    string Name => Path.GetFileNameWithoutExtension(path);

    public IEnumerable<Drawing> Drawings()
    {
        var drawing = new Drawing(Name, "", Numbers("data-pixels", 1) is [var pixels] ? pixels : 2)
        {
            Borders = Numbers("data-slice", 4) is [var left, var top, var right, var bottom] ? new(left, top, right, bottom) : default,
            Tiles = (string?)root.Attribute("data-tiles") == "x",
            Crop = false,
        };
        if ((string?)root.Attribute("data-groups") != "apart") return [drawing with { Svg = root.ToString(SaveOptions.DisableFormatting) }];
        return Groups().Select(id => drawing with { Name = $"{Name}-{id}", Svg = Only(id), Crop = true });
    }

    /// <summary>
    /// The whole drawing with other colours in the classes of its style: "main", "main-shade" and "main-light" take
    /// the tones of the first, and so do classes that go on from there, as "main-line-shade".
    /// </summary>
    public Drawing Variant(string name, IReadOnlyList<Tones> colours)
    {
        var painted = 0;
        foreach (var style in root.Elements().Where(e => e.Name.LocalName == "style"))
            style.Value = Rule().Replace(style.Value, rule =>
            {
                var words = rule.Groups[1].Value.Split('-');
                var index = Array.IndexOf(Colours.Palette, words[0]);
                if (index < 0 || index >= colours.Count) return rule.Value;
                painted++;
                var tones = colours[index];
                return Hex().Replace(rule.Value, words[^1] switch { "shade" => tones.Shade, "light" => tones.Light, _ => tones.Face });
            });
        if (colours.Count > 0 && painted == 0) throw new MistakeException($"expected a drawing whose style names {string.Join(", ", Colours.Palette)}; {Path.GetFileName(path)} has no such colours");
        return Drawings().First() with { Name = name };
    }

    IEnumerable<string> Groups() => root.Elements().Where(e => e.Name.LocalName == "g").Select(e => (string?)e.Attribute("id")).OfType<string>();

    /// <summary>The whole file without its other groups. The one asked for shows even if it is hidden in the file.</summary>
    string Only(string id)
    {
        var copy = new XElement(root);
        foreach (var group in copy.Elements().Where(e => e.Name.LocalName == "g").ToList())
        {
            if ((string?)group.Attribute("id") == id) group.SetAttributeValue("display", null);
            else group.Remove();
        }
        return copy.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>
    /// With the drawings that it shows in itself, as &lt;image href="helmet.svg"/&gt;: browsers and editors follow such a
    /// link, the rasteriser wants the drawing in its place.
    /// </summary>
    static XElement Load(string path, int depth, string? shows = null)
    {
        var root = XDocument.Load(path, LoadOptions.SetLineInfo).Root!;
        if (root.Name != Root) throw new XmlException($"expected <svg xmlns=\"{Root.NamespaceName}\">", null, ((IXmlLineInfo)root).LineNumber, 1);
        if (shows != null)
            (root.Descendants().FirstOrDefault(e => (string?)e.Attribute("id") == "subject") ?? throw new MistakeException($"expected a drawing with an image \"subject\"; {Path.GetFileName(path)} has none"))
                .SetAttributeValue("href", shows);
        foreach (var image in root.Descendants().Where(e => e.Name.LocalName == "image"))
        {
            if (image.Attribute("href") is not { } link || !link.Value.EndsWith(".svg", StringComparison.Ordinal)) continue;
            var file = Path.Combine(Path.GetDirectoryName(path)!, link.Value);
            // A drawing that shows itself, over however many steps, would never end.
            if (depth > 3 || !File.Exists(file)) throw new XmlException($"there is no drawing {link.Value} to show here", null, ((IXmlLineInfo)image).LineNumber, 1);
            link.Value = "data:image/svg+xml;base64," + Convert.ToBase64String(Encoding.UTF8.GetBytes(Load(file, depth + 1).ToString(SaveOptions.DisableFormatting)));
        }
        return root;
    }

    float[]? Numbers(string attribute, int count)
    {
        if ((string?)root.Attribute(attribute) is not { } text) return null;
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = words.Select(word => Number.TryParse(word, out var number) ? number : -1).ToArray();
        return numbers.Length == count && numbers.All(number => number >= 0) ? numbers
            : throw new InvalidDataException($"expected {attribute} with {count} number{(count == 1 ? "" : "s")}, not \"{text}\"");
    }

    /// <summary>A class in the style of a drawing, and what it looks like.</summary>
    [GeneratedRegex(@"\.([\w-]+)\s*\{([^}]*)\}")]
    public static partial Regex Rule();

    [GeneratedRegex("#[0-9a-fA-F]{6}")]
    private static partial Regex Hex();
}
