using System.Xml;

namespace Hourgate.Content;

/// <summary>
/// Interface, icons, scenery and effects: every SVG below content/art becomes a sprite of the file's name, and
/// names.txt gives some of them further names. Figures are put together from parts by a step of their own.
/// </summary>
public sealed class ArtStep : Step
{
    public override string Name => "art";

    public override IEnumerable<string> Inputs(ContentFolders folders) =>
        [.. Files(folders), .. Names(folders), .. folders.Code("Content/Art", "Engine/Graphics/AtlasFile.cs")];

    public override void Run(Work work)
    {
        var drawings = new Dictionary<string, (Drawing Drawing, string File)>();
        foreach (var file in Files(work.Folders))
        {
            try
            {
                foreach (var drawing in new SvgFile(file).Drawings())
                {
                    if (!drawings.TryAdd(drawing.Name, (drawing, file))) work.Error(file, 1, Taken(drawing.Name));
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

        var names = new SpriteNames([.. drawings.Keys]);
        foreach (var file in Names(work.Folders))
        {
            Words.ReadFile(work, file, (words, _) =>
            {
                foreach (var (name, drawing) in names.Read(words))
                    if (!drawings.TryAdd(name, (drawings[drawing].Drawing with { Name = name }, drawings[drawing].File))) throw new MistakeException(Taken(name));
            });
        }

        var packer = new AtlasPacker();
        foreach (var (drawing, _) in drawings.Values) packer.Add(drawing);
        packer.Write(work, "Atlas/art.atlas", (drawing, expected) => work.Error(drawings[drawing.Name].File, 1, expected));

        string Taken(string name) => $"expected a name of its own; sprite \"{name}\" comes from {work.Folders.Shown(drawings[name].File)} already";
    }

    static IEnumerable<string> Names(ContentFolders folders) => folders.Find("art", "names.txt");

    static IEnumerable<string> Files(ContentFolders folders)
    {
        var figures = Path.Combine(folders.Content, "art", "figures") + Path.DirectorySeparatorChar;
        return folders.Find("art", ".svg").Where(file => !file.StartsWith(figures, StringComparison.Ordinal));
    }
}
