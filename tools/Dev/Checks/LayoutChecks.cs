using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class LayoutChecks
{
    /// <summary>Opens every layout as the game does.</summary>
    [Check("layouts")]
    static IEnumerable<string> Layouts(Host host) => LayoutCheck.Run(host);
}
