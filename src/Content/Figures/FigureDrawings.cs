using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Cuts groups out of the drawings below content/art and puts them together in a figure's colours. Safe to use from
/// several threads.
/// </summary>
sealed class FigureDrawings(Work work)
{
    /// <summary>So many units around a drawing are kept: broad builds and great wings reach beyond its edge.</summary>
    public const float Edge = 40;

    readonly ConcurrentDictionary<string, Lazy<PartFile?>> files = [];

    // PERF: portraits show what battles show, and grander selves much of what the first one wears.
    readonly ConcurrentDictionary<(RigSource, XElement Group, string Colours), string> painted = [];

    /// <summary>One picture of a figure as a whole SVG drawing; none if its drawings have no such groups.</summary>
    public string? Compose(FigureSource figure, DrawSource draw)
    {
        if (Markup(figure, draw) is not { } markup) return null;
        var size = (Centre(figure, draw) + new Vec2(Edge, Edge)) * 2;
        return string.Create(CultureInfo.InvariantCulture, $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="{-Edge} {-Edge} {size.X} {size.Y}">{markup}</svg>""");
    }

    /// <summary>One picture of a figure as a group that can stand beside others.</summary>
    public string? Markup(FigureSource figure, DrawSource draw)
    {
        var markup = new StringBuilder();
        foreach (var name in draw.Groups)
        {
            var (file, group) = Find(figure, name);
            if (file == null || group == null) continue;
            var colours = figure.Colours.Where(colour => file.Styles.ContainsKey(colour.Key)).ToArray();
            markup.Append(painted.GetOrAdd((figure.Rig, group, string.Join(' ', colours)), _ => Painted(figure.Rig, file, group, colours)));
        }
        return markup.Length == 0 ? null : $"{Proportions(figure)}{markup}</g>";
    }

    static string Painted(RigSource rig, PartFile file, XElement group, KeyValuePair<string, string>[] colours)
    {
        var styles = new Dictionary<string, string>(file.Styles);
        foreach (var (colour, fill) in colours) styles[colour] = "fill:" + fill;
        var shown = new XElement(group);
        shown.SetAttributeValue("display", null);
        // What lies within, yet moves on a bone of its own, is drawn there.
        shown.Descendants().Where(e => rig.Draws.Exists(other => other.Groups.Contains((string?)e.Attribute("id")))).Remove();
        return string.Concat(file.Definitions.Select(definitions => new XElement(definitions)).Append(shown)
            .Select(part => Painted(part, styles).ToString(SaveOptions.DisableFormatting)));
    }

    // PERF: writes what the classes say to each shape. Matching style sheets took most of the time of a build.
    static XElement Painted(XElement drawing, Dictionary<string, string> styles)
    {
        foreach (var shape in drawing.DescendantsAndSelf())
        {
            if (shape.Attribute("class") is not { } classes) continue;
            var names = classes.Value.Split(' ');
            classes.Remove();
            foreach (var (name, rule) in styles)
                if (names.Contains(name))
                    foreach (var setting in rule.Split(';', StringSplitOptions.RemoveEmptyEntries))
                        if (setting.Split(':') is [var what, var value]) shape.SetAttributeValue(what.Trim(), value.Trim());
        }
        return drawing;
    }

    /// <summary>The centre of a figure's drawings, which pictures are placed by.</summary>
    public Vec2 Centre(FigureSource figure, DrawSource draw) =>
        draw.Groups.Select(name => Find(figure, name).File).OfType<PartFile>().First().Size / 2;

    /// <summary>
    /// "outfit.body" is the group "body" of the drawing that the figure chose for its outfit. A group made for one
    /// choice, as "front-wolf" is, replaces the general one, whichever of the figure's drawings it stands in.
    /// </summary>
    (PartFile? File, XElement? Group) Find(FigureSource figure, string name)
    {
        if (name.Split('.') is not [var slot, var id])
        {
            if (Load(figure.Rig.Art ?? "") is not { } only)
                return File.Exists(FileOf(figure.Rig.Art ?? "")) ? default : throw new MistakeException($"expected a drawing content/art/{figure.Rig.Art}.svg");
            return (only, only.Group(name) ?? throw new MistakeException($"expected a group of {figure.Rig.Art}.svg, not \"{name}\""));
        }
        if (!figure.Parts.TryGetValue(slot, out var chosen)) throw new MistakeException($"expected one of the slots {string.Join(", ", figure.Rig.Slots)}, not \"{slot}\"");
        if (chosen == "none") return default;
        foreach (var (otherSlot, other) in figure.Parts)
            if (other != "none" && Load($"figures/{otherSlot}-{other}") is { } file)
                foreach (var choice in figure.Parts.Values)
                    if (file.Group($"{id}-{choice}") is { } special) return (file, special);
        var own = Load($"figures/{slot}-{chosen}");
        return (own, own?.Group(id));
    }

    public bool Has(string slot, string chosen) => chosen == "none" || File.Exists(FileOf($"figures/{slot}-{chosen}"));

    PartFile? Load(string name) => files.GetOrAdd(name, _ => new(() => Read(FileOf(name)))).Value;

    /// <summary>None for a missing file, and for a damaged one, which is reported here, once for all figures.</summary>
    PartFile? Read(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            var root = XDocument.Load(file).Root!;
            if (Size(root) is { } size) return new(root, size);
            work.Error(file, 1, "expected a viewBox of four numbers");
        }
        catch (XmlException e)
        {
            work.Error(file, e.LineNumber, $"expected an SVG drawing: {e.Message}");
        }
        return null;
    }

    string FileOf(string name) => Path.Combine(work.Folders.Content, "art", name + ".svg");

    static Vec2? Size(XElement root) =>
        root.Attribute("viewBox")?.Value.Split(' ') is [_, _, var width, var height]
        && Number.TryParse(width, out var x) && Number.TryParse(height, out var y) ? new(x, y) : null;

    static string Proportions(FigureSource figure)
    {
        var (build, feet) = (figure.Build, figure.Rig.Origin);
        return string.Create(CultureInfo.InvariantCulture, $"<g transform=\"translate({feet.X * (1 - build.X)} {feet.Y * (1 - build.Y)}) scale({build.X} {build.Y})\">");
    }

    /// <summary>A drawing of parts, read once for all figures that choose from it.</summary>
    sealed class PartFile
    {
        readonly Dictionary<string, XElement> groups = [];

        public PartFile(XElement root, Vec2 size)
        {
            Size = size;
            Definitions = [.. root.Elements().Where(e => e.Name.LocalName == "defs")];
            foreach (var style in root.Elements().Where(e => e.Name.LocalName == "style"))
                foreach (Match rule in SvgFile.Rule().Matches(style.Value)) Styles[rule.Groups[1].Value] = rule.Groups[2].Value;
            foreach (var element in root.Descendants())
                if ((string?)element.Attribute("id") is { } id) groups.TryAdd(id, element);
        }

        public Vec2 Size { get; }
        public XElement[] Definitions { get; }

        /// <summary>What each class looks like.</summary>
        public Dictionary<string, string> Styles { get; } = [];

        public XElement? Group(string id) => groups.GetValueOrDefault(id);
    }
}
