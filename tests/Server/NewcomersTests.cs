using System.Net;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class NewcomersTests : OnlineTest
{
    [Fact]
    public void AConnectionOpensOneAccount()
    {
        var client = game.Join().Login();
        client.Mine(() => K75NetData.Instant.UnRegisterSessionID());
        var answers = client.Collect<rs_open_session>();
        client.Session.On_rq_open_session();
        game.Run(0.1f);
        Assert.Equal((int)PACKET_RESULT.eCoolTimeRemained, Assert.Single(answers).result);
        Assert.Single(game.Server.Storage.Accounts);
    }

    [Fact]
    public void AHomeOpensAHundredAccountsADay()
    {
        const int day = 24 * 3600;
        var (newcomers, home, other) = (game.Server.Newcomers, IPAddress.Parse("10.0.0.1"), IPAddress.Parse("10.0.0.2"));
        Assert.Equal(100, Enumerable.Range(0, 300).Count(i => newcomers.Admit(home, day + i)));
        Assert.True(newcomers.Admit(other, day + 300));
        Assert.True(newcomers.Admit(home, 2 * day));
        Assert.All(Enumerable.Range(0, 300), _ => Assert.True(newcomers.Admit(null, 2 * day)));
    }
}
