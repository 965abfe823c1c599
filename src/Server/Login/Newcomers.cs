using System.Net;

namespace Hourgate.Server;

/// <summary>Counts what comes into the world from each home, such as accounts, since it is kept for ever.</summary>
/// <param name="most">So many are let in from one home.</param>
/// <param name="seconds">In so long a time.</param>
sealed class Newcomers(int most, int seconds)
{
    readonly Dictionary<IPAddress, int> opened = [];
    long period;

    /// <inheritdoc cref="Guests.HomeOf(System.Net.Sockets.Socket)"/>
    public bool Admit(IPAddress? home, long now)
    {
        if (home == null) return true;
        if (now / seconds != period) opened.Clear();
        period = now / seconds;
        var count = opened.GetValueOrDefault(home);
        if (count < most) opened[home] = count + 1;
        return count < most;
    }
}
