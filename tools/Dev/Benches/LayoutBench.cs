using System.Diagnostics;
using Hourgate.Engine;

namespace Hourgate.Dev;

static class LayoutBench
{
    static readonly string[] Drafts = ["Mail", "Promotion", "Ranking", "Knight", "Shop"];

    /// <summary>A screen opens within a frame of 20 ms, with all the rows of its lists.</summary>
    [Bench("layout")]
    static IEnumerable<Reading> Measure()
    {
        using var host = Scenes.Load();
        var template = host.Layouts.Find("GUI/Showroom/UI_PopupHelpers.prefab")!;
        var nodes = Count(template.Build(host.SceneRoot));
        var best = double.MaxValue;
        for (var round = 0; round < 1000; round++)
        {
            var watch = Stopwatch.StartNew();
            template.Build(host.SceneRoot);
            best = Math.Min(best, watch.Elapsed.TotalMicroseconds);
            host.SceneRoot.DestroyChildren();
        }
        yield return new("30 nodes made from a layout", best * 30 / nodes, "µs", 100);
        yield return new("the slowest draft of a screen, read and made", Drafts.Max(name => Build(host, name)), "ms", 5);

        static double Build(Host host, string name)
        {
            var least = double.MaxValue;
            for (var round = 0; round < 200; round++)
            {
                var watch = Stopwatch.StartNew();
                LayoutShots.Build(host, name, host.SceneRoot);
                least = Math.Min(least, watch.Elapsed.TotalMilliseconds);
                host.SceneRoot.DestroyChildren();
            }
            return least;
        }

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }
}
