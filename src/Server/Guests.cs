using System.Net;
using System.Net.Sockets;

namespace Hourgate.Server;

/// <summary>What somebody who has come over the network has here. Who has least makes room for others.</summary>
enum Stay { Silent, Asking, Settled }

interface IGuest : IDisposable
{
    /// <inheritdoc cref="Guests.HomeOf"/>
    IPAddress? Home { get; }

    Stay Stay { get; }
}

/// <summary>Who is let in: strangers can neither fill a house nor keep others out of it.</summary>
static class Guests
{
    public const int MostOfOneHome = 10;

    /// <summary>
    /// Whether there is room for one more from somewhere. Else whoever has come first, of those who have least here, has to
    /// go; but nobody who is settled.
    /// </summary>
    /// <param name="most">So many at once, from everywhere.</param>
    /// <param name="mostOfOne">And so many from one home.</param>
    public static bool MakeRoom<T>(this List<T> guests, IPAddress? home, int most, int mostOfOne = MostOfOneHome) where T : IGuest
    {
        return (home == null || Has(guests.FindAll(one => home.Equals(one.Home)), mostOfOne)) && Has(guests, most);

        bool Has(List<T> those, int room)
        {
            if (those.Count < room) return true;
            var least = those.MinBy(one => one.Stay)!;
            if (least.Stay == Stay.Settled) return false;
            guests.Remove(least);
            least.Dispose();
            return true;
        }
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
        if (there.AddressFamily == AddressFamily.InterNetwork || there.IsIPv6LinkLocal) return there;
        var bytes = there.GetAddressBytes();
        bytes.AsSpan(bytes.Length / 2).Clear();
        return new(bytes);
    }
}
