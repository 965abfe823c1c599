using System.Net;

namespace Hourgate.Server;

/// <summary>Counts the accounts that are opened, since each is kept for ever: in an hour a home may open as many as it has places here.</summary>
sealed class Newcomers
{
    const int Hour = 3600;

    readonly Dictionary<IPAddress, int> opened = [];
    long hour;

    /// <inheritdoc cref="Guests.HomeOf(System.Net.Sockets.Socket)"/>
    public bool Admit(IPAddress? home, long now)
    {
        if (home == null) return true;
        if (now / Hour != hour) opened.Clear();
        hour = now / Hour;
        var count = opened.GetValueOrDefault(home);
        if (count < Guests.MostOfOneHome) opened[home] = count + 1;
        return count < Guests.MostOfOneHome;
    }
}
