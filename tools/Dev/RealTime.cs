using System.Diagnostics;
using System.Net.Sockets;
using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>For answers from the web, which take real time whatever the game's clock says.</summary>
static class RealTime
{
    /// <summary>Milliseconds. However busy the machine is, nothing takes so long, and whoever waits says so before the test runner ends him.</summary>
    public static int Patience { get; private set; } = 180_000;

    /// <summary>Lets something do its work until it has come to that.</summary>
    public static void Until(Func<bool> isSo, Action work)
    {
        for (var watch = Stopwatch.StartNew(); !isSo(); Thread.Sleep(1))
        {
            if (watch.ElapsedMilliseconds > Patience) throw GiveUp("nothing comes of it");
            work();
        }
    }

    /// <summary>Says that a wait was in vain. What keeps one test waiting may do so to hundreds: they get a second each.</summary>
    public static TimeoutException GiveUp(string reason)
    {
        Patience = 1000;
        return new(reason);
    }

    /// <summary>
    /// Opens again what this process has just left, such as a server's address. A process that another test starts holds all
    /// of our sockets and locks until it runs its own program.
    /// </summary>
    public static T Reopen<T>(Func<T> open)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(1))
        {
            try
            {
                return open();
            }
            catch (Exception e) when (e is SocketException or IOException && watch.ElapsedMilliseconds < Patience) { }
        }
    }

    public static void RunUntil(this Host host, Func<bool> isSo) => Until(isSo, () => host.Step());
}
