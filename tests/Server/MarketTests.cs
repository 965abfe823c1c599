/*
 * Tests the markets where players spend coins, tickets and diamonds, by sending raw requests
 * through a client's session and collecting the answers. Money and progress are set directly on
 * the server's account, and the results are read from the answers, the account or the client's
 * purse. An offer is named by both its table index and its place in the list, so a test has to
 * fetch a list before it can buy. Ask sends one request and waits for its answer before the next.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class MarketTests : OnlineTest
{
    const int Honor = (int)MarketType.Honor;

    [Fact]
    public void EachOfferIsSoldOnceForItsPriceAndATicketBringsOthers()
    {
        const int tickets = 4; // 120 coins, three a week
        var client = game.Join().Login();
        Account.Money[CurrencyType.PT_HONOR_COIN] = 1000;
        var list = client.Collect<rs_market_list>();
        var bought = client.Collect<rs_market_buy>();
        client.Session.On_rq_market_list(Honor);
        game.Run(0.1f);
        // Each round buys the same offer twice and then refreshes the market. The index from the
        // first list stays good, as this offer keeps its place through every refresh.
        for (var i = 0; i < 4; i++)
        {
            for (var times = 0; times < 2; times++) Ask(() => client.Session.On_rq_market_buy(Honor, list[0].tableIndices[tickets], tickets));
            Account.Gain(CurrencyType.PT_MARKET_TICKET_HONOR, 1);
            Ask(() => client.Session.On_rq_market_refresh(Honor));
        }
        const int again = (int)PACKET_RESULT.eAlreadyRequested, enough = (int)PACKET_RESULT.eCountExceeded1;
        // In the first three rounds the second try finds the offer sold. In the fourth the weekly
        // limit of three is reached, so both tries fail for that reason.
        Assert.Equal([0, again, 0, again, 0, again, enough, enough], bought.Select(answer => (int)answer.result));
        // Three purchases at 120 leave 640 of 1000 coins. Refused tries cost nothing.
        Assert.Equal((640, 3), (Account.Has(CurrencyType.PT_HONOR_COIN), Account.Has(CurrencyType.PT_SUMMON_P_TICKET_KNIGHT)));
    }

    [Fact]
    public void EverythingOnOfferCanBeHad()
    {
        var client = game.Join().Login();
        var (lists, bought) = (client.Collect<rs_market_list>(), client.Collect<rs_market_buy>());
        (Account.Money[CurrencyType.PT_HONOR_COIN], Account.Money[CurrencyType.PT_GUILD_COIN]) = (1e6, 1e6);
        client.Session.On_rq_market_list(Honor);
        client.Session.On_rq_market_list((int)MarketType.Guild);
        game.Run(0.1f);
        foreach (var list in lists)
            for (var place = 0; place < list.tableIndices.Count; place++)
                Ask(() => client.Session.On_rq_market_buy(list.marketType, list.tableIndices[place], place));
        Assert.Equal(lists.Sum(list => list.tableIndices.Count), bought.Count);
        Assert.All(bought, answer => Assert.Equal(0, answer.result));
        // Runes come by mail.
        client.TakeMails(Account);
        game.Run(0.1f);
        Assert.Equal(2, Account.Runes.Count);
    }

    [Fact]
    public void TicketsForOtherOffersCanBePaidForInDiamonds()
    {
        var client = game.Join().Login();
        Account.Money[CurrencyType.PT_DIAMOND] = 150;
        var money = client.Models.mlMoney;
        var tickets = money.GetValue(CurrencyType.PT_MARKET_TICKET_HONOR);
        const int closed = 0;
        // The closed market must take nothing: had it cost 100 of the 150 diamonds, the next
        // request could not be paid. The first Honor request leaves 50, and the second is refused
        // for lack of diamonds.
        foreach (var market in new[] { closed, Honor, Honor }) Ask(() => client.Session.On_rq_market_refresh_buy(market));
        Assert.Equal((50, tickets + 1), (money.GetValue(CurrencyType.PT_DIAMOND), money.GetValue(CurrencyType.PT_MARKET_TICKET_HONOR)));
        Assert.Equal(client.Text(nameof(PACKET_RESULT.eNotEnough1)), client.Host.GlobalRoot.GetBelow<GenericToast>()?.GetText());
    }

    [Fact]
    public void WhoeverHasComeFarIsOfferedBetterThings()
    {
        var client = game.Join().Login();
        // Experience for level 23 is set on the server's account, where the refresh looks for it.
        Account.DungeonExp = CDungeonLvExpData_Manager.Instance.GetInfo(23)!.TotalExp;
        var lists = client.Collect<rs_market_refresh>();
        for (var i = 0; i < 20; i++)
        {
            // Drops the waiting time that a refresh leaves behind, so that twenty can follow one
            // another.
            Account.MarketWaits.Clear();
            Ask(() => client.Session.On_rq_market_refresh((int)MarketType.Equipment));
        }
        var grades = lists.SelectMany(list => list.tableIndices).Select(index => CEquipmentItem_Manager.Instance.GetInfo(index)!.Rank).ToList();
        Assert.Equal(120, grades.Count);
        // Twenty lists of six make 120 offers, enough to meet both ends of the range. Low grades
        // are still among them.
        Assert.Equal((1, 8), (grades.Min(), grades.Max()));
    }

    [Fact]
    public void EachDayBringsOtherEquipmentButNobodyGetsWhatHeHasntSeen()
    {
        const int equipment = (int)MarketType.Equipment, day = 24 * 3600;
        var client = game.Join().Login();
        Account.Money[CurrencyType.PT_DIAMOND] = 1e6;
        var (lists, bought) = (client.Collect<rs_market_list>(), client.Collect<rs_market_buy>());
        List<int> first = Look(), second;
        Assert.Equal(first, Look());

        game.Skip(day);
        // The day has changed, but the client still has yesterday's list before it, so what that
        // list shows can be bought.
        Ask(() => client.Session.On_rq_market_buy(equipment, first[3], 3));
        Assert.Equal((0, first[3]), (bought[0].result, bought[0].tableIndex));
        // Fetching the new list ends the old one: the next purchase names an offer from the first
        // list and must fail.
        Assert.NotEqual(first, second = Look());
        Ask(() => client.Session.On_rq_market_buy(equipment, first[2], 2));
        Assert.NotEqual(0, bought[1].result);

        // The shifts cancel out in pairs, so the date swings between two days. Neither may bring
        // back the first list or draw a third, or a player could change his offers by changing the
        // date.
        foreach (var shift in (int[])[-day, day, -day, day]) // somebody tries two dates
        {
            ShiftDate(shift);
            Assert.Equal(second, Look());
        }

        List<int> Look()
        {
            client.Session.On_rq_market_list(equipment);
            game.Run(0.1f);
            // The newest answer is the last one collected, which is why the game has to run before
            // this.
            return lists[^1].tableIndices;
        }
    }

    /// <summary>One at a time.</summary>
    void Ask(Func<bool> request)
    {
        // A request that the session does not accept would get no answer, so it fails here and not
        // later in a confusing count.
        Assert.True(request());
        game.Run(0.1f);
    }
}
