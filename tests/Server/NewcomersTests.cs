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
    public void AHomeOpensFewAccountsInAnHour()
    {
        var (newcomers, home, other) = (new Newcomers(10, 3600), IPAddress.Parse("10.0.0.1"), IPAddress.Parse("10.0.0.2"));
        Assert.Equal(10, Enumerable.Range(0, 100).Count(i => newcomers.Admit(home, 7200 + i)));
        Assert.True(newcomers.Admit(other, 7300));
        Assert.True(newcomers.Admit(home, 10_800));
        Assert.All(Enumerable.Range(0, 100), _ => Assert.True(newcomers.Admit(null, 10_800)));
    }
}
