/*
 * Reads all rigs and figure lists, then draws a cut-in for the figures that the table in the code
 * names and packs the pictures into a single atlas.
 */
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>Makes the large pictures of those who have a cut-in, "cutin-NAME".</summary>
public sealed class CutInStep : Step
{
    public override string Name => "cut-ins";

    /// <summary>
    /// Who has a cut-in stands in code, not in an edited file, so that source counts as an input.
    /// </summary>
    public override IEnumerable<string> Inputs(ContentFolders folders) => [.. new FigureStep().Inputs(folders), .. folders.Code("Content/Tables/Characters", "Content/Tables/Battles/CutIns.cs")];

    public override void Run(Work work)
    {
        var rigs = work.Folders.Find("figures", ".rig").Select(file => RigReader.Read(work, file)).ToList();
        var figures = FigureLists.Read(work, [.. work.Folders.Find("figures", ".txt")], rigs).ToDictionary(figure => figure.Name);
        var (portraits, packer) = (new Portraits(new(work)), new AtlasPacker());
        // A name without a figure, or a figure that yields no picture, adds nothing to the atlas.
        foreach (var (name, isOurs) in CutInTable.Shown)
            if (figures.TryGetValue(name, out var figure) && portraits.MakeCutIn(figure, isOurs) is { } picture) packer.Add(picture);
        packer.Write(work, "Atlas/cut-ins.atlas", (drawing, expected) => work.Error("Content/Tables/Battles/CutIns.cs", 1, $"{drawing.Name}: {expected}"));
    }
}
