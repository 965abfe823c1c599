using System.Net;
using System.Net.Sockets;

namespace Hourgate.Server;

/// <summary>Somebody who has come over the network, and has a place here.</summary>
interface IGuest : IDisposable
{
    /// <inheritdoc cref="Guests.HomeOf(Socket)"/>
    IPAddress? Home { get; }

    /// <summary>Whether he has done what everybody comes for, such as to log in.</summary>
    bool IsSettled { get; }

    /// <summary>Seconds since his last sign of life.</summary>
    double Silence { get; }
}

/// <summary>Who is let in: strangers can neither fill a house nor keep others out of it.</summary>
static class Guests
{
    /// <summary>So many of one home stay in a full house, whoever comes.</summary>
    const int MostOfOneHome = 10;

    /// <summary>Seconds. Games say something every half minute, but for minimised ones, which connect anew without a word.</summary>
    const double Long = 60;

    /// <summary>Who goes first when somebody has to. Whoever has a claim stays.</summary>
    enum Turn { NotSettled, Silent, OfCrowd, None }

    /// <summary>Whether there is room for one more from somewhere. In a full house one goes for him, if anybody can.</summary>
    public static bool MakeRoom<T>(this List<T> guests, IPAddress? home, int most) where T : class, IGuest
    {
        if (guests.Count < most) return true;
        var homes = guests.ToLookup(guest => guest.Home);
        // Those of crowded homes before others, or a single home could take all places from players who are about to log in.
        var first = guests.MinBy(guest => (TurnOf(guest), -Crowd(guest.Home), -guest.Silence))!;
        if (TurnOf(first) == Turn.None) return false;
        guests.Remove(first);
        first.Dispose();
        return true;

        // Whose home would be as crowded as the other takes nobody's place: the two would drive each other out for ever.
        Turn TurnOf(T guest) => !guest.IsSettled ? Turn.NotSettled : guest.Silence > Long ? Turn.Silent : Crowd(guest.Home) > Crowd(home, 1) ? Turn.OfCrowd : Turn.None;

        int Crowd(IPAddress? one, int more = 0) => one == null ? 0 : Math.Max(0, homes[one].Count() + more - MostOfOneHome);
    }

    /// <summary>
    /// Where somebody comes from: an address or, since every line has more of the long ones than there are people, the part
    /// that they share. None for this machine, which may do what it likes.
    /// </summary>
    public static IPAddress? HomeOf(Socket socket) => HomeOf(((IPEndPoint)socket.LocalEndPoint!).Address, ((IPEndPoint)socket.RemoteEndPoint!).Address);

    internal static IPAddress? HomeOf(IPAddress here, IPAddress there)
    {
        if (there.IsIPv4MappedToIPv6) (here, there) = (here.MapToIPv4(), there.MapToIPv4());
        if (IPAddress.IsLoopback(there) || there.Equals(here)) return null;
        return there.IsIPv6LinkLocal ? there : FirstBits(there, 56); // what one customer usually has
    }

    /// <summary>Those who have asked for a longer line have 256 homes, which share this.</summary>
    internal static IPAddress CustomerOf(IPAddress home) => home.IsIPv6LinkLocal ? home : FirstBits(home, 48);

    /// <summary>Of a long address; a short one is a home by itself.</summary>
    static IPAddress FirstBits(IPAddress address, int count)
    {
        if (address.AddressFamily == AddressFamily.InterNetwork) return address;
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(count / 8).Clear();
        return new(bytes);
    }
}
