using System.Net;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public class GuestsTests
{
    const int Most = 5, MostOfOne = 3;

    sealed class Guest(string name) : IGuest
    {
        public string Name => name;
        public IPAddress? Home => name[0] == '0' ? null : new([10, 0, 0, (byte)name[0]]);
        public Stay Stay => name[1] switch { 's' => Stay.Silent, 'a' => Stay.Asking, _ => Stay.Settled };
        public bool HasGone { get; private set; }
        public void Dispose() => HasGone = true;
    }

    /// <summary>A guest is his home, 0 for this machine, and how he stays: silent, asking or a player.</summary>
    [Theory]
    [InlineData("1p 1p", "1", true, null)]
    [InlineData("1p 1p 1p", "1", false, null)] // three of one home are enough
    [InlineData("1p 1p 1p", "2", true, null)]
    [InlineData("1p 1a 1p 2s", "1", true, "1a")]
    [InlineData("0p 0p 0p 0p", "0", true, null)] // this machine has no such limit
    [InlineData("0p 1p 0p 2p 0p", "0", false, null)]
    [InlineData("1a 2p 2s 3s 3a", "4", true, "2s")] // whoever has said least goes first, then whoever came first
    [InlineData("2p 3a 2p 4a 0p", "0", true, "3a")]
    public void WhoHasLeastToLoseMakesRoom(string there, string newcomer, bool hasRoom, string? leaves)
    {
        var all = there.Split(' ').Select(name => new Guest(name)).ToList();
        var guests = all.ToList();
        Assert.Equal(hasRoom, guests.MakeRoom(new Guest(newcomer + "s").Home, Most, MostOfOne));
        Assert.Equal(leaves, all.SingleOrDefault(guest => guest.HasGone)?.Name);
        Assert.Equal(all.Where(guest => !guest.HasGone), guests);
    }

    [Theory]
    [InlineData("192.168.0.1", "192.168.0.7", "192.168.0.7")]
    [InlineData("::ffff:192.168.0.1", "::ffff:192.168.0.7", "192.168.0.7")]
    [InlineData("2001:db8::1", "2001:db8:1:2:3:4:5:6", "2001:db8:1:2::")]
    [InlineData("fe80::1", "fe80::2", "fe80::2")] // neighbours have those in common
    [InlineData("127.0.0.1", "127.0.0.1", null)]
    [InlineData("::ffff:127.0.0.1", "::ffff:127.0.0.1", null)]
    [InlineData("192.168.0.1", "192.168.0.1", null)]
    public void AHomeIsALine(string here, string there, string? home) => Assert.Equal(home, Guests.HomeOf(IPAddress.Parse(here), IPAddress.Parse(there))?.ToString());
}
