using System.Net;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public class GuestsTests
{
    /// <summary>His name is his home, 0 for this machine, and what he is: a player, one who has been silent for long, or one who hasn't logged in.</summary>
    sealed class Guest(string name, double silence) : IGuest
    {
        public string Name => name;
        public IPAddress? Home => HomeOf(name[0]);
        public bool IsSettled => name[1] != 'n';
        public double Silence => name[1] == 's' ? 60 + silence : silence;
        public bool HasGone { get; private set; }
        public void Dispose() => HasGone = true;
    }

    static IPAddress? HomeOf(char number) => number == '0' ? null : new([10, 0, 0, (byte)number]);

    [Theory]
    [InlineData("1p30", 31, '2', "nobody")]
    [InlineData("2s1 1p10 3n1 2p5", 17, '4', "3n")]
    [InlineData("2s1 1p10 3s2", 13, '4', "3s")]
    [InlineData("1p10 2p5 0p12", 27, '3', null)]
    [InlineData("1p10 2p11", 21, '3', "2p")]
    [InlineData("1p10 2p11", 21, '1', null)] // whoever took a place there would lose it to the same one again
    [InlineData("1p10 2p12", 22, '1', "2p")]
    [InlineData("2n11 1n1", 12, '2', "2n")] // a crowd keeps nobody from logging in
    public void InAFullHouseWhoHasLeastToLoseMakesRoom(string there, int most, char newcomer, string? leaves)
    {
        var all = there.Split(' ').SelectMany(word => Enumerable.Repeat(word[..2], int.Parse(word[2..]))).Select((name, i) => new Guest(name, i + 1)).ToList();
        var guests = all.ToList();
        Assert.Equal(leaves != null, guests.MakeRoom(HomeOf(newcomer), most));
        Assert.Equal(leaves is null or "nobody" ? [] : [all.Last(guest => guest.Name == leaves)], all.Where(guest => guest.HasGone));
        Assert.Equal(all.Where(guest => !guest.HasGone), guests);
    }

    [Theory]
    [InlineData("192.168.0.1", "192.168.0.7", "192.168.0.7")]
    [InlineData("::ffff:192.168.0.1", "::ffff:192.168.0.7", "192.168.0.7")]
    [InlineData("2001:db8::1", "2001:db8:1:2:3:4:5:6", "2001:db8:1::")]
    [InlineData("fe80::1", "fe80::2", "fe80::2")] // neighbours have those in common
    [InlineData("127.0.0.1", "127.0.0.1", null)]
    [InlineData("::ffff:127.0.0.1", "::ffff:127.0.0.1", null)]
    [InlineData("192.168.0.1", "192.168.0.1", null)]
    public void AHomeIsALine(string here, string there, string? home) => Assert.Equal(home, Guests.HomeOf(IPAddress.Parse(here), IPAddress.Parse(there))?.ToString());
}
