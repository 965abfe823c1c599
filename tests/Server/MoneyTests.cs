/*
 * Checks that the client's purse follows the server's account, and that dungeon tickets grow back
 * with time. Changes are made on the server, the client asks for one currency, and the answer
 * shows in its money model.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class MoneyTests : OnlineTest
{
    [Fact]
    public void ThePurseIsTheServers()
    {
        var client = game.Join().Login();
        Assert.Equal(Account.Has(CurrencyType.PT_DIAMOND), client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND));

        Account.Gain(CurrencyType.PT_ARTIFACT_DOJAGI, 3);
        client.Session.On_rq_currency_data(CurrencyType.PT_ARTIFACT_DOJAGI);
        game.Run(0.1f);
        Assert.Equal(3, client.Models.mlMoney.GetValue(CurrencyType.PT_ARTIFACT_DOJAGI));
    }

    /// <summary>Ten a day are one in 2 hours and 24 minutes.</summary>
    [Fact]
    public void TicketsComeBackWithTheHours()
    {
        var client = game.Join().Login();
        var news = new List<(double Amount, long Wait, int ToBuy)>();
        client.Models.mlMoney.currency_data_update_event.Add(data => news.Add((data.Amount, data.RemainTime, data.RemainBuyCount)));
        Ask(after: 0);
        // It is the payment that lets the next one begin, not the last time when all were there.
        game.Server.Host.Clock.Skip(3600);
        Ask(after: 0);
        Account.Pay(CurrencyType.PT_DUNGEON_TICKET, 4);
        Ask(after: 0);
        Ask(after: 3600);
        // 5040 seconds were left, so 7200 bring one ticket and 2160 seconds of the next: 8640 -
        // 2160 = 6480. The full day after that would bring more than the three still missing, but
        // the count stops at 10 with no wait.
        Ask(after: 2 * 3600);
        Ask(after: 24 * 3600);
        Assert.Equal([(10, 0, 10), (10, 0, 10), (6, 8640, 10), (6, 5040, 10), (7, 6480, 10), (10, 0, 10)], news);

        // The waits are compared to the second, so just two steps follow the skip.
        void Ask(int after)
        {
            game.Server.Host.Clock.Skip(after);
            client.Session.On_rq_currency_data(CurrencyType.PT_DUNGEON_TICKET);
            game.Step();
            game.Step();
        }
    }
}
