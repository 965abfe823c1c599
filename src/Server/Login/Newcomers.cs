using System.Net;

namespace Hourgate.Server;

/// <summary>Counts what comes into the world from each home, such as accounts, since it is kept for ever.</summary>
/// <param name="most">So many are let in from one home in a day, and three times as many from all homes of one customer.</param>
sealed class Newcomers(int most)
{
    const int Day = 24 * 3600;

    readonly Dictionary<(IPAddress Place, int Most), int> opened = [];
    long day;

    /// <inheritdoc cref="Guests.HomeOf(System.Net.Sockets.Socket)"/>
    public bool Admit(IPAddress? home, long now)
    {
        if (home == null) return true;
        if (now / Day != day) opened.Clear();
        day = now / Day;
        (IPAddress, int Most)[] places = [(home, most), (Guests.CustomerOf(home), 3 * most)];
        if (places.Any(place => opened.GetValueOrDefault(place) >= place.Most)) return false;
        foreach (var place in places) opened[place] = opened.GetValueOrDefault(place) + 1;
        return true;
    }
}
