using System.Xml;
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Interface, icons, scenery and effects: every SVG below content/art becomes a sprite of the file's name. Those in
/// "variants" are shapes only; the lists beside them say which sprites come of them. names.txt gives some sprites
/// further names. Figures are put together from parts by a step of their own.
/// </summary>
public sealed class ArtStep : Step
{
    // What nearly every screen shows stays together, on one page that is always loaded. Things of which a screen shows
    // a few, such as equipment, have pages of their own, and so has what only battles and feasts show.
    const string Interface = "Atlas/art.atlas", Things = "Atlas/things.atlas", Scenery = "Atlas/scenery.atlas", Effects = "Atlas/effects.atlas", Title = "Atlas/title.atlas";

    public override string Name => "art";

    public override IEnumerable<string> Inputs(ContentFolders folders) =>
    [
        .. Files(folders), .. Names(folders), .. Shapes(folders), .. Lists(folders),
        .. folders.Code("Content/Art", "Content/Building/Words.cs", "Content/Figures/Colours.cs", "Engine/Graphics/AtlasFile.cs"),
    ];

    public override void Run(Work work)
    {
        var drawings = new Dictionary<string, (Drawing Drawing, string File, int Line, string Atlas)>();
        foreach (var file in Files(work.Folders))
        {
            var atlas = AtlasOf(work.Folders, file);
            try
            {
                foreach (var drawing in new SvgFile(file).Drawings())
                {
                    if (!drawings.TryAdd(drawing.Name, (drawing, file, 1, atlas))) work.Error(file, 1, Taken(drawing.Name));
                }
            }
            catch (XmlException e)
            {
                work.Error(file, e.LineNumber, $"expected an SVG drawing: {e.Message}");
            }
            catch (InvalidDataException e)
            {
                work.Error(file, 1, e.Message);
            }
        }

        foreach (var (variant, drawing) in Draw(work))
        {
            // One that changes nothing shares the pixels of its drawing; effects are seen together.
            var atlas = drawings.TryGetValue(variant.Drawing, out var same) && (variant is { Colours: [], Shows: null } || same.Atlas == Effects) ? same.Atlas : Things;
            if (!drawings.TryAdd(drawing.Name, (drawing, variant.File, variant.Line, atlas))) work.Error(variant.File, variant.Line, Taken(drawing.Name));
        }

        var names = new SpriteNames([.. drawings.Keys]);
        foreach (var file in Names(work.Folders))
        {
            EditedFile.Read(work, file, (words, _) =>
            {
                foreach (var (name, drawing) in names.Read(words))
                    if (!drawings.TryAdd(name, drawings[drawing] with { Drawing = drawings[drawing].Drawing with { Name = name } })) throw new MistakeException(Taken(name));
            });
        }

        foreach (var atlas in drawings.Values.GroupBy(d => d.Atlas))
        {
            var packer = new AtlasPacker();
            foreach (var (drawing, _, _, _) in atlas) packer.Add(drawing);
            packer.Write(work, atlas.Key, (drawing, expected) => work.Error(drawings[drawing.Name].File, drawings[drawing.Name].Line, expected));
        }

        string Taken(string name) => $"expected a name of its own; sprite \"{name}\" comes from {work.Folders.Shown(drawings[name].File)} already";
    }

    static List<(Variant Variant, Drawing Drawing)> Draw(Work work)
    {
        var files = new Dictionary<string, string>();
        foreach (var file in Files(work.Folders)) files.TryAdd(Path.GetFileNameWithoutExtension(file), file);
        foreach (var file in Shapes(work.Folders))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (!files.TryAdd(name, file)) work.Error(file, 1, $"expected a name of its own; {work.Folders.Shown(files[name])} has it already");
        }
        var drawn = new List<(Variant, Drawing)>();
        foreach (var variant in Variants.Read(work, [.. Lists(work.Folders)]))
        {
            try
            {
                var drawing = new SvgFile(Find(variant.Drawing), variant.Shows == null ? null : Find(variant.Shows));
                drawn.Add((variant, drawing.Variant(variant.Name, variant.Colours)));
            }
            catch (Exception e) when (e is MistakeException or XmlException or InvalidDataException)
            {
                work.Error(variant.File, variant.Line, e.Message);
            }
        }
        return drawn;

        string Find(string name) => files.TryGetValue(name, out var file) ? file : throw new MistakeException($"there is no drawing \"{name}\"{Guess.Near(name, files.Keys)}");
    }

    static IEnumerable<string> Files(ContentFolders folders) =>
        folders.Find("art", ".svg").Where(file => !IsIn(folders, "figures", file) && !IsIn(folders, "variants", file));

    static IEnumerable<string> Names(ContentFolders folders) => folders.Find("art", "names.txt");
    static IEnumerable<string> Shapes(ContentFolders folders) => folders.Find("art/variants", ".svg");
    static IEnumerable<string> Lists(ContentFolders folders) => folders.Find("art/variants", ".txt");

    static string AtlasOf(ContentFolders folders, string file)
    {
        if (IsIn(folders, "scenery", file)) return Scenery;
        if (IsIn(folders, "effects", file)) return Effects;
        if (IsIn(folders, "title", file)) return Title;
        // The folders within "icons" hold one kind of thing each, as goods or crests.
        return IsIn(folders, "stories", file) || (IsIn(folders, "icons", file) && Path.GetFileName(Path.GetDirectoryName(file)) != "icons") ? Things : Interface;
    }

    static bool IsIn(ContentFolders folders, string folder, string file) =>
        file.StartsWith(Path.Combine(folders.Content, "art", folder) + Path.DirectorySeparatorChar, StringComparison.Ordinal);
}
