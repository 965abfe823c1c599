using System.Diagnostics;
using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>A long list costs what a short one does, while it is scrolled up and down.</summary>
static class ListBench
{
    const int Frames = 400, Rounds = 5, Windows = 4;

    [Bench("list")]
    static IEnumerable<Reading> Measure()
    {
        var list = new DrawList();
        // The best of many, in turns: the machine has other things to do now and then, and where in memory a window
        // happens to lie makes a difference too, hence several of each.
        double shortTime = double.MaxValue, longTime = double.MaxValue;
        for (var i = 0; i < Windows; i++)
        {
            using var shorter = Scenes.Load();
            var few = WidgetShots.Window(shorter, 20);
            using var longer = Scenes.Load();
            var many = WidgetShots.Window(longer, 10_000);
            for (var j = 0; j < Rounds; j++)
            {
                shortTime = Math.Min(shortTime, Time(shorter, few));
                longTime = Math.Min(longTime, Time(longer, many));
            }
        }
        yield return new("frame with 10,000 rows against 20", longTime / shortTime, "times", 1.1);

        double Time(Host host, UIScrollView view)
        {
            host.Enter();
            view.ResetPosition();
            var watch = Stopwatch.StartNew();
            for (var i = 0; i < Frames; i++)
            {
                view.MoveBy(new(0, i % 100 < 50 ? 30 : -30));
                host.Step();
                host.Picture.Draw(list);
            }
            return watch.Elapsed.TotalSeconds;
        }
    }
}
