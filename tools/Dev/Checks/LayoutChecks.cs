using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class LayoutChecks
{
    /// <summary>Opens every layout as the game does.</summary>
    [Check("layouts")]
    static IEnumerable<string> Layouts(Host host) => LayoutCheck.Run(host);

    /// <summary>Builds the screens that every start builds: the manager names those without a layout.</summary>
    [Check("start")]
    static IEnumerable<string> Start(Host host)
    {
        var manager = ResourceManager.Instant;
        manager.Initialize(addPreload: true);
        while (!manager.isPreloadFinish) host.Step();
        return [];
    }
}
