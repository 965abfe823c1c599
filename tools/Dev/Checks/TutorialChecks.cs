using Hourgate.Content;
using Hourgate.Engine;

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
            var names = spot.Name.Split('/', 2);
            var found = screen.FindDeep(names[0]);
            if (names.Length == 2) found = found?.Find(names[1]);
            if (found == null) yield return $"src/Content/Tables/Quests/Spot.cs:{spot.Line}: no \"{spot.Name}\" in {spot.Screen}.prefab, where the tutorial points at it";
            screen.Destroy();
        }
    }
}
