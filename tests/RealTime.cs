using System.Diagnostics;
using Hourgate.Engine;

namespace Hourgate.Tests;

/// <summary>For answers from the web, which take real time whatever the game's clock says.</summary>
static class RealTime
{
    /// <summary>Lets something do its work until it has come to that.</summary>
    public static void Until(Func<bool> isSo, Action work)
    {
        for (var watch = Stopwatch.StartNew(); !isSo(); Thread.Sleep(1))
        {
            if (watch.Elapsed.TotalSeconds > 60) throw new TimeoutException("nothing comes of it");
            work();
        }
    }

    public static void RunUntil(this Host host, Func<bool> isSo) => Until(isSo, () => host.Step());
}
