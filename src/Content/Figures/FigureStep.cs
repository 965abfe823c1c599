using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Puts the figures of content/figures together: their pictures into atlases, bones, animations and lists into a
/// file for each rig.
/// </summary>
public sealed class FigureStep : Step
{
    // Portraits show figures at up to 1.5 times their size, battles at three quarters.
    const float PixelsPerUnit = 1.5f;

    // So many fit a page of 2048 pixels: seven knights in their three forms, which share pictures. A figure whose
    // parts lie on several pages costs a draw call for each change.
    const int FiguresPerAtlas = 21;

    public override string Name => "figures";

    public override IEnumerable<string> Inputs(ContentFolders folders) =>
    [
        .. folders.Find("figures", ".rig"), .. folders.Find("figures", ".txt"), .. folders.Find("art/figures", ".svg"), .. folders.Find("art/scenery", ".svg"),
        .. folders.Code("Content/Figures", "Content/Art", "Content/Building/Words.cs", "Engine/Figures/FigureFile.cs", "Engine/Figures/FigureRig.cs", "Engine/Graphics/AtlasFile.cs"),
    ];

    public override void Run(Work work)
    {
        var rigs = work.Folders.Find("figures", ".rig").Select(file => RigReader.Read(work, file)).ToList();
        var figures = FigureLists.Read(work, [.. work.Folders.Find("figures", ".txt")], rigs);
        var drawings = new FigureDrawings(work);
        var maker = new FigureParts(work, drawings, PixelsPerUnit);
        foreach (var ofRig in figures.GroupBy(figure => figure.Rig))
        {
            var parts = new Dictionary<FigureSource, FigurePart[]>();
            foreach (var (index, some) in ofRig.Chunk(FiguresPerAtlas).Index())
            {
                var packer = new AtlasPacker();
                foreach (var figure in some) parts[figure] = maker.Make(figure, packer);
                packer.Write(work, $"Atlas/{ofRig.Key.Name}-{index + 1}.atlas", (drawing, expected) => work.Error(ofRig.Key.File, 1, $"{drawing.Name}: {expected}"));
            }
            foreach (var same in ofRig.GroupBy(figure => figure.Kind))
            {
                var rig = new RigBuild(ofRig.Key, same.Key).Build(work);
                var built = same.Select(figure => new FigureData { Name = figure.Name, Rig = rig, Build = figure.Build, Parts = parts[figure] });
                work.Write($"Figures/{rig.Name}.figures", FigureFile.Write(rig, [.. built]));
            }
        }
        MakePortraits(work, drawings, figures);
    }

    static void MakePortraits(Work work, FigureDrawings drawings, List<FigureSource> figures)
    {
        var (portraits, faces) = (new Portraits(drawings), new AtlasPacker());
        foreach (var figure in figures)
        {
            try
            {
                if (portraits.Make(figure) is { } portrait) faces.Add(portrait);
            }
            catch (MistakeException)
            {
                // Reported already, when the figure's parts were made.
            }
        }
        faces.Write(work, "Atlas/faces.atlas", (drawing, expected) => work.Error(work.Folders.Find("figures", ".txt").First(), 1, $"{drawing.Name}: {expected}"));
    }
}
