using System.Xml;

namespace Hourgate.Content;

/// <summary>
/// Interface, icons, scenery and effects: every SVG below content/art becomes a sprite of the file's name. Figures
/// are put together from parts by a step of their own.
/// </summary>
public sealed class ArtStep : Step
{
    public override string Name => "art";

    public override IEnumerable<string> Inputs(ContentFolders folders) =>
        [.. Files(folders), .. folders.Code("Content/Art", "Engine/Graphics/AtlasFile.cs")];

    public override void Run(Work work)
    {
        var packer = new AtlasPacker();
        var sources = new Dictionary<string, string>();
        foreach (var file in Files(work.Folders))
        {
            try
            {
                foreach (var drawing in new SvgFile(file).Drawings())
                {
                    if (packer.Add(drawing)) sources[drawing.Name] = file;
                    else work.Error(file, 1, $"expected a name of its own; sprite \"{drawing.Name}\" comes from {work.Folders.Shown(sources[drawing.Name])} already");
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
        packer.Write(work, "Atlas/art.atlas", (drawing, expected) => work.Error(sources[drawing.Name], 1, expected));
    }

    static IEnumerable<string> Files(ContentFolders folders)
    {
        var figures = Path.Combine(folders.Content, "art", "figures") + Path.DirectorySeparatorChar;
        return folders.Find("art", ".svg").Where(file => !file.StartsWith(figures, StringComparison.Ordinal));
    }
}
