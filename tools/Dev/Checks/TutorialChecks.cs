using Hourgate.Content;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class TutorialChecks
{
    /// <summary>A renamed button would leave new players with a finger that points at nothing.</summary>
    [Check("tutorial")]
    static IEnumerable<string> Spots(Host host)
    {
        foreach (var spot in Spot.All)
        {
            if (host.Layouts.Find($"GUI/{spot.Screen}.prefab")?.Build(host.SceneRoot) is not { } screen)
            {
                yield return $"src/Content/Tables/Quests/Spot.cs:{spot.Line}: no layout {spot.Screen}.prefab";
                continue;
            }
            if (!Has(screen, spot)) yield return $"src/Content/Tables/Quests/Spot.cs:{spot.Line}: no \"{spot.Name}\" in {spot.Screen}.prefab, where the tutorial points at it";
            screen.Destroy();
        }
    }

    /// <summary>A window that opens over another one may have the same name. The lesson would light that, and hold the player there.</summary>
    [Check("tutorial names")]
    static IEnumerable<string> Names(Host host)
    {
        var spots = Spot.All.Where(spot => spot.Screen.StartsWith("GlobalUI/")).ToList();
        foreach (var path in host.Layouts.Paths)
        {
            if (host.Layouts.Find(path)?.Build(host.SceneRoot) is not { } screen) continue;
            if (screen.Get<UI_PopupBase>() != null)
                foreach (var spot in spots.Where(spot => path != $"GUI/{spot.Screen}.prefab" && Has(screen, spot)).ToArray())
                {
                    yield return $"src/Content/Tables/Quests/Spot.cs:{spot.Line}: {path} has a \"{spot.Name}\", too: the path needs one more name";
                    spots.Remove(spot); // a hundred popups may have it
                }
            screen.Destroy();
        }
    }

    static bool Has(Node screen, Spot spot)
    {
        var names = spot.Name.Split('/', 2);
        var found = screen.FindDeep(names[0]);
        return (names.Length == 2 ? found?.Find(names[1]) : found) != null;
    }
}
