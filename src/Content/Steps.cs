using Hourgate.Content.Sounds;

namespace Hourgate.Content;

/// <summary>All steps of the content build, in the order in which they run; a later one may read what an earlier one built.</summary>
public static class Steps
{
    public static IReadOnlyList<Step> All { get; } =
    [
        new ArtStep(),
        new FigureStep(),
        new TextStep(),
        new SoundStep(),
        new CopyStep("layouts", "layouts", ".prefab", ""),
        new CopyStep("pieces", "layouts", ".piece", ""),
        new CopyStep("effects", "effects", ".txt", "effects"),
        new BundleStep(),
    ];
}
