using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Puts the figures of content/figures together: their pictures into one atlas, bones, animations and lists into a
/// file for each rig.
/// </summary>
public sealed class FigureStep : Step
{
    // Portraits show figures at up to 1.5 times their size, battles at three quarters.
    const float PixelsPerUnit = 1.5f;

    public override string Name => "figures";

    public override IEnumerable<string> Inputs(ContentFolders folders) =>
    [
        .. folders.Find("figures", ".rig"), .. folders.Find("figures", ".txt"), .. folders.Find("art/figures", ".svg"), .. folders.Find("art/scenery", ".svg"),
        .. folders.Code("Content/Figures", "Content/Art", "Engine/Figures/FigureFile.cs", "Engine/Graphics/AtlasFile.cs"),
    ];

    public override void Run(Work work)
    {
        var rigs = work.Folders.Find("figures", ".rig").Select(file => RigReader.Read(work, file)).ToList();
        var figures = FigureLists.Read(work, [.. work.Folders.Find("figures", ".txt")], rigs);
        var packer = new AtlasPacker();
        var parts = new FigureParts(work, packer, PixelsPerUnit);
        foreach (var same in figures.GroupBy(figure => (figure.Rig, figure.Kind)))
        {
            var build = new RigBuild(same.Key.Rig, same.Key.Kind);
            var rig = build.Build(work);
            var built = same.Select(figure => new FigureData { Name = figure.Name, Rig = rig, Build = figure.Build, Parts = parts.Of(figure, build) });
            work.Write($"Figures/{build.Name}.figures", FigureFile.Write(rig, [.. built]));
        }
        packer.Write(work, "Atlas/figures.atlas", (drawing, expected) => work.Error(Path.Combine(work.Folders.Content, "figures"), 1, $"{drawing.Name}: {expected}"));
    }
}
