using System.Diagnostics;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class TableBench
{
    /// <summary>As the game meets them: in a fresh process, from files that were read before.</summary>
    [Bench("tables")]
    static IEnumerable<Reading> Measure()
    {
        using var host = new Host();
        host.Assets.Root = Scenes.BuiltContent;
        _ = K75PAM.Instant; // which the game reads at its start, long before
        var rows = 0;
        var watch = Stopwatch.StartNew();
        foreach (var table in CDataManagerNavigator.LoadAll()) rows += table.Rows.Count;
        yield return new($"all tables loaded ({rows} rows)", watch.Elapsed.TotalMilliseconds, "ms", 150);
    }
}
