using System.Diagnostics;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class LayoutBench
{
    /// <summary>A screen opens within a frame of 20 ms, with all the rows of its lists.</summary>
    [Bench("layout")]
    static IEnumerable<Reading> Measure()
    {
        using var host = Scenes.Load();
        var template = host.Layouts.Find("GUI/LobbyUI/TabMenu_City.prefab")!;
        var nodes = Count(template.Build(host.SceneRoot));
        yield return new("30 nodes made from a layout", Best(1000, () => template.Build(host.SceneRoot)).TotalMicroseconds * 30 / nodes, "µs", 100);
        var screens = Enum.GetValues<UI_TYPE>().Where(type => LobbyUIManager.TemplateOf(type) is { } path && host.Layouts.Has(path));
        // In turns, since now and then several in a row take twice as long, whichever they are.
        var (slowest, time) = Enumerable.Range(0, 10).SelectMany(_ => screens)
            .GroupBy(static type => type, type => Best(1, () => host.Layouts.Find(LobbyUIManager.TemplateOf(type)!)!.Build(host.SceneRoot)))
            .Select(static times => (times.Key, times.Min())).MaxBy(static one => one.Item2);
        yield return new($"the slowest screen, {slowest}", time.TotalMilliseconds, "ms", 5);

        TimeSpan Best(int rounds, Action build) => Enumerable.Range(0, rounds).Min(_ =>
        {
            host.SceneRoot.DestroyChildren();
            var watch = Stopwatch.StartNew();
            build();
            return watch.Elapsed;
        });

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }
}
