using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class MoneyTests : IDisposable
{
    readonly OnlineGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ThePurseIsTheServers()
    {
        var client = game.Join().Login();
        var account = game.Server.Visitors.Single().Account!;
        Assert.Equal(account.Has(CurrencyType.PT_DIAMOND), client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND));

        account.Gain(CurrencyType.PT_CHEST_KEY_TIME, 3);
        client.Session.On_rq_currency_data(CurrencyType.PT_CHEST_KEY_TIME);
        game.Run(0.1f);
        Assert.Equal(3, client.Models.mlMoney.GetValue(CurrencyType.PT_CHEST_KEY_TIME));
    }
}
