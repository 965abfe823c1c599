using System.Collections.Concurrent;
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

    public override string Name => "figures";

    public override IEnumerable<string> Inputs(ContentFolders folders) =>
    [
        .. folders.Find("figures", ".rig"), .. folders.Find("figures", ".txt"), .. folders.Find("art/figures", ".svg"), .. folders.Find("art/scenery", ".svg"),
        .. folders.Code("Content/Figures", "Content/Art", "Content/Building/Words.cs", "Engine/Figures/FigureFile.cs", "Engine/Figures/FigureRig.cs", "Engine/Graphics/AtlasFile.cs"),
        .. folders.Code("Content/Tables/Characters", "Content/Tables/Battles/CutIns.cs"), // who has a cut-in
    ];

    public override void Run(Work work)
    {
        var rigs = work.Folders.Find("figures", ".rig").Select(file => RigReader.Read(work, file)).ToList();
        var figures = FigureLists.Read(work, [.. work.Folders.Find("figures", ".txt")], rigs);
        var drawings = new FigureDrawings(work);
        var maker = new FigureParts(work, drawings, PixelsPerUnit);
        var parts = new ConcurrentDictionary<FigureSource, FigurePart[]>();
        Parallel.ForEach(figures.GroupBy(AtlasOf), some =>
        {
            var packer = new AtlasPacker();
            foreach (var figure in some) parts[figure] = maker.Make(figure, packer);
            var rig = some.First().Rig;
            packer.Write(work, some.Key, (drawing, expected) => work.Error(rig.File, 1, $"{drawing.Name}: {expected}"));
        });
        maker.Shadows.Write(work, "Atlas/shadows.atlas", (drawing, expected) => work.Error(rigs[0].File, 1, $"{drawing.Name}: {expected}"));
        Parallel.ForEach(figures.GroupBy(figure => (figure.Rig, figure.Kind)), same =>
        {
            var rig = new RigBuild(same.Key.Rig, same.Key.Kind).Build(work);
            var built = same.Select(figure => new FigureData { Name = figure.Name, Rig = rig, Build = figure.Build, Parts = parts[figure] });
            work.Write($"Figures/{rig.Name}.figures", FigureFile.Write(rig, [.. built]));
        });
        var (portraits, cutIns) = (new Portraits(drawings), CutInTable.Shown.Distinct().ToDictionary());
        MakePictures(work, "Atlas/faces.atlas", figures, portraits.Make);
        MakePictures(work, "Atlas/cut-ins.atlas", figures.Where(figure => cutIns.ContainsKey(figure.Name)), figure => portraits.MakeCutIn(figure, cutIns[figure.Name]));
    }

    /// <summary>
    /// Figures of one drawing share pictures and are seen together, as monsters are. One that is put together from
    /// parts has an atlas for itself: a battle loads the knights that fight, not all, nor their grander selves.
    /// </summary>
    static string AtlasOf(FigureSource figure) => figure.Rig.Art == null ? $"Atlas/{figure.Name}.atlas" : $"Atlas/{figure.Rig.Name}-all.atlas";

    static void MakePictures(Work work, string atlas, IEnumerable<FigureSource> figures, Func<FigureSource, Drawing?> make)
    {
        var packer = new AtlasPacker();
        Parallel.ForEach(figures, figure =>
        {
            try
            {
                if (make(figure) is { } picture) packer.Add(picture);
            }
            catch (MistakeException)
            {
                // Reported already, when the figure's parts were made.
            }
        });
        packer.Write(work, atlas, (drawing, expected) => work.Error(work.Folders.Find("figures", ".txt").First(), 1, $"{drawing.Name}: {expected}"));
    }
}
