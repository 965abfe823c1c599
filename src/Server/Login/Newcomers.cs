using System.Net;

namespace Hourgate.Server;

/// <summary>Counts what comes into the world from each home, such as accounts, since it is kept for ever.</summary>
/// <param name="most">So many are let in from one home in a day.</param>
sealed class Newcomers(int most)
{
    const int Day = 24 * 3600;

    readonly Dictionary<IPAddress, int> opened = [];
    long day;

    /// <inheritdoc cref="Guests.HomeOf(System.Net.Sockets.Socket)"/>
    public bool Admit(IPAddress? home, long now)
    {
        if (home == null) return true;
        if (now / Day != day) opened.Clear();
        day = now / Day;
        var count = opened.GetValueOrDefault(home);
        if (count < most) opened[home] = count + 1;
        return count < most;
    }
}
