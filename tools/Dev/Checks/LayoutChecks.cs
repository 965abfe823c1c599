/*
 * Builds layouts and compares them with the code and tables that rely on them. Layouts leaves the
 * work to LayoutCheck, Screens holds each path against the screen classes and the paths of
 * UI_TYPE, and Doors holds the dungeon views of two pages against the rows of dungeons. The checks
 * share nothing but the host, so each can run alone.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class LayoutChecks
{
    /// <summary>Opens every layout as the game does.</summary>
    [Check("layouts")]
    static IEnumerable<string> Layouts(Host host)
    {
        host.ServeWeb(); // some show pictures from there
        return LayoutCheck.Run(host);
    }

    /// <summary>Finds the screens that nobody could open.</summary>
    [Check("screens")]
    static IEnumerable<string> Screens(Host host)
    {
        string[] known = [.. Enum.GetValues<UI_TYPE>().Select(LobbyUIManager.TemplateOf).OfType<string>()];
        // A lookup, since classes of different namespaces may share a name, which a dictionary
        // would refuse.
        var classes = typeof(UI_MonoBase).Assembly.GetTypes().Where(typeof(UI_MonoBase).IsAssignableFrom).ToLookup(type => type.Name);
        foreach (var path in host.Layouts.Paths)
        {
            // The screen is null for a layout without one. That is a mistake only if the file is
            // named like a screen class.
            var (screen, name) = (host.Layouts.Find(path)?.Build(host.SceneRoot).Get<UI_MonoBase>(), Path.GetFileNameWithoutExtension(path));
            if (screen == null && classes.Contains(name)) yield return $"content/layouts/{path}:1: expected +{name} on the first line that isn't a remark";
            // Tab menus are let through without a path in UI_TYPE.
            if (screen is not (null or UITabMenuMonoBase) && !known.Contains(path)) yield return $"content/layouts/{path}:1: no screen in UI_TYPE has this path{Guess.Near(path, known)}";
        }
    }

    /// <summary>Counts the doors: nobody comes into a dungeon that has none.</summary>
    [Check("doors")]
    static IEnumerable<string> Doors(Host host) =>
        from page in ((string Layout, bool IsOfMissions)[])[("Dungeons", false), ("Missions", true)]
        let path = $"GUI/LobbyUI/World/{page.Layout}.prefab"
        let doors = host.Layouts.Find(path)!.Build(host.SceneRoot).Get<DungeonPage>()!.dungeonViews.Length
        let dungeons = CDungeonInfo_Manager.Instance.GetInfoList().Count(row => row.type == DungeonType.SPECIAL == page.IsOfMissions)
        where doors != dungeons
        select $"content/layouts/{path}:{Array.FindIndex(File.ReadAllLines($"content/layouts/{path}"), line => line.Contains(":dungeonViews")) + 1}: {doors} doors for {dungeons} dungeons";
}
