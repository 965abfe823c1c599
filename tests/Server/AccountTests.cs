using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class AccountTests : IDisposable
{
    readonly OnlineGame game = new();

    Account Account => game.Server.Visitors.Single().Account!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void ANameSurvivesARestartAndAFurtherOneCosts()
    {
        var client = game.Join().Login();
        Account.Money[CurrencyType.PT_DIAMOND] = K75PAM.Instant.NicknameChangeCost + 1;
        client.Session.On_rq_change_nickname("Timo");
        game.Run(0.1f);
        Assert.Equal(K75PAM.Instant.NicknameChangeCost + 1, Account.Has(CurrencyType.PT_DIAMOND));
        var session = Account.SessionId;
        game.Leave(client);
        game.Restart();
        client = game.Join();
        client.Mine(() => K75NetData.Instant).RegisterSessionID(session);
        client.Login();
        Assert.Equal("Timo", client.Models.mlAccount.nickName);

        foreach (var name in new[] { "Timon", "Timon", "Timea" }) client.Session.On_rq_change_nickname(name);
        game.Run(0.1f);
        Assert.Equal("Timon", client.Models.mlAccount.nickName);
        Assert.Equal(1, client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND));
    }

    [Theory]
    [InlineData("A", 6)]
    [InlineData("ABCDEFGHIJKLMNOPQ", 6)]
    [InlineData("A B", 2)]
    [InlineData("A\nB", 2)]
    [InlineData("Ti\u200Bmo", 2)]      // looks like another's
    [InlineData("Timo/Guild", 2)]
    [InlineData("[System]", 2)]
    [InlineData("[DELETED]x", 2)]
    [InlineData("TIMO", 1)]
    [InlineData("Marigold", 1)]        // of an invented player
    public void RefusesANameThatWouldMislead(string name, int reason)
    {
        game.Server.Storage.Create().Nickname = "Timo";
        var client = game.Join().Login();
        var heard = 0;
        client.Models.mlAccount.Receive_ChangeNickName_Fail_Event.Add((result, _) => heard = result);
        client.Session.On_rq_change_nickname(name);
        game.Run(0.1f);
        Assert.Equal(reason, heard);
        Assert.Equal("", Account.Nickname);
        Assert.False(client.Models.mlAccount.kHaveNickName);
    }
}
