/*
 * Gathers the steps of the content build into one read-only list; several entries share the class
 * CopyStep and differ only in their arguments.
 */
namespace Hourgate.Content;

/// <summary>All steps of the content build.</summary>
public static class Steps
{
    /// <summary>
    /// The list is made once, so each caller gets the same step objects, and whatever a step keeps
    /// in its fields lasts between uses.
    /// </summary>
    public static IReadOnlyList<Step> All { get; } =
    [
        new ArtStep(),
        new FigureStep(),
        new BannerStep(),
        new TextStep(),
        new ParameterStep(),
        new SoundStep(),
        new CopyStep("layouts", "layouts", ".prefab", ""),
        new CopyStep("pieces", "layouts", ".piece", ""),
        new CopyStep("effects", "effects", ".txt", "effects"),
        new CopyStep("terms", "terms", ".txt", "Terms"),
        new CopyStep("films", "films", ".txt", "films"),
        new CopyStep("pages", "pages", "", "pages"),
        new CopyStep("logo", "art/title", "logo.svg", "pages"),
        new CopyStep("countries", "", "countrycode.csv", "Prologue"),
        new CopyStep("server", "", "server.txt", ""),
        new TowerRoomStep(),
        new TableStep(),
        new BundleStep(),
    ];
}
