/*
 * Buys estates and safe boxes through a logged-in client and checks that client and server agree
 * on levels, gold and waiting time. Some requests go through K75CityGoldUtil, as a player's tap
 * would, and others straight through the session, so that the server has to judge them itself.
 * Gold appears in two forms: scaled amounts such as 12 in the client's model, and the unscaled
 * doubles that requests and the account carry.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class EstateTests : OnlineTest
{
    [Fact]
    public void EstatesEarnTheirOwnGrowth()
    {
        var client = game.Join().Login();
        var (estates, money) = (client.Models.mlCityGold, client.Models.mlMoney);
        var (bakery, orchard) = (estates.Cities[0], estates.Cities[1]);
        Assert.Equal((1, 0, 4.0), (bakery.upgradeLv, orchard.upgradeLv, estates.totalincGold.ToDouble()));

        // Too little gold: the client says so, and so does the server to a client that doesn't.
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up_List(orchard));
        client.Session.On_rq_city_levelup(orchard.serialId, orchard.tableIndex, 0, 1, money.GetGold().ToDoubleNoScale(), 0);
        game.Run(0.1f);
        Assert.Equal(0, orchard.upgradeLv);
        Assert.Single(client.Said(), "-> CITY_LEVELUP");

        game.Until(() => money.GetGold() > 12);
        var before = money.GetGold();
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(bakery, 1));
        game.Run(0.1f);
        // Exactly the price is gone, so no payout may fall into this tenth of a second.
        Assert.Equal(12, (before - money.GetGold()).ToDouble(), 1e-9);
        Assert.Equal((2, 8.0), (bakery.upgradeLv, estates.totalincGold.ToDouble()));

        game.Run(3.1f);
        // One payout at the new income has come: before - 12 + 8, and adding the 12 again leaves
        // 8.
        Assert.Equal(8, (money.GetGold() - before).ToDouble() + 12, 1e-9);
        var kept = money.GetGold();
        game.Restart(client);
        Assert.Equal(2, bakery.upgradeLv);
        Assert.True(money.GetGold() >= kept);
    }

    [Fact]
    public void APayoutWhileThePurchaseIsOnItsWayGivesNothingBack()
    {
        var client = game.Join().Login();
        var (estates, money) = (client.Models.mlCityGold, client.Models.mlMoney);
        game.Until(() => money.GetGold() > 12);
        // Waits until the next payout is less than 0.8 seconds away, so that it comes before the
        // answer, which takes a second.
        game.Run(2.5f);
        var before = money.GetGold();
        game.Server.Mischief.Delay = 1;
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(estates.Cities[0], 1));
        game.Run(0.8f);
        Assert.True(money.GetGold() > before);
        // The server took 12 from the gold named in the request, and the later payout hasn't
        // changed that. These are unscaled numbers, hence 1e-309 where scaled ones are compared to
        // 1e-9.
        Assert.Equal((before - new BigDecimal(12)).ToDoubleNoScale(), Account.Has(CurrencyType.PT_GOLD), 1e-309);
    }

    [Fact]
    public void ClosedEstatesOpenInARowAsFarAsTheGoldGoes()
    {
        var client = game.Join().Login();
        var estates = client.Models.mlCityGold;
        game.Run(0.1f);
        // The second costs 180, the third 5,400, the fourth 162,000.
        client.Mine(() => client.Models.mlMoney.SetGold(new(162_001), permitSetGold: true));
        client.Mine(estates.UpdateOpenPossibleInfo);
        // The first is open already. The fourth could be paid alone, but not after those before
        // it: 180 + 5,400 + 162,000 is 167,580.
        Assert.Equal([false, true, true, false], estates.Cities.Take(4).Select(city => city.openPossible));

        // Nobody gets further levels for the price of opening.
        client.Session.On_rq_city_levelup(estates.Cities[1].serialId, 2, 0, 300, client.Models.mlMoney.GetGold().ToDoubleNoScale(), 0);
        game.Run(0.1f);
        Assert.Equal(0, Account.EstateLevel(2));

        // Asking for the fourth opens the second and third on the way and stops there, which
        // leaves 156,421.
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up_List(estates.Cities[3]));
        game.Run(0.1f);
        Assert.Equal([1, 1, 1, 0], estates.Cities.Take(4).Select(city => city.upgradeLv));
        Assert.Equal(162_001 - 180 - 5400, client.Models.mlMoney.GetGold().ToDouble(), 1e-6);
    }

    [Fact]
    public void SafeBoxesFillWithTimeAndPayOnce()
    {
        var client = game.Join().Login();
        var (boxes, money) = (client.Models.mlCityGold.SafeBoxData, client.Models.mlMoney);
        Assert.Equal((0, 600), (boxes.safeBoxCount, (int)Math.Ceiling(boxes.remainTime)));

        game.Server.Host.Clock.Skip(1500);
        client.Session.On_rq_city_safebox_count(-1);
        game.Run(0.1f);
        // A box takes 600 seconds, so 1,500 fill two and leave 300 to wait for the third.
        Assert.Equal((2, 300), (boxes.safeBoxCount, (int)Math.Ceiling(boxes.remainTime)));

        var before = money.GetGold();
        client.Session.On_rq_city_safebox_use(2, client.Models.mlCityGold.totalincGold.ToDoubleNoScale());
        client.Session.On_rq_city_safebox_use(2, client.Models.mlCityGold.totalincGold.ToDoubleNoScale());
        game.Run(0.1f);
        // Two boxes pay 80 times the income of 4 each, 640 in all. The second request finds them
        // used and adds nothing.
        Assert.Equal(2 * 80 * 4, (money.GetGold() - before).ToDouble(), 1e-9);

        foreach (var seconds in new[] { 700, 1_000_000 })
        {
            game.Server.Host.Clock.Skip(seconds);
            client.Session.On_rq_city_safebox_count(0);
            game.Run(0.1f);
        }
        // A million seconds would fill over 1,600 boxes, but 15 is the limit, and then there is no
        // time left to wait for.
        Assert.Equal((15, 0), (boxes.safeBoxCount, Account.FillSafeBoxes(game.Server.Now)));
    }

    [Fact]
    public void TheShopSellsSafeBoxesAndASoonerNextOne()
    {
        var client = game.Join().Login();
        var boxes = client.Models.mlCityGold.SafeBoxData;
        Account.Money[CurrencyType.PT_DIAMOND] = 140;
        client.Session.On_rq_purchase_item(Products.SafeBoxTime);
        game.Run(0.1f);
        // Counted only now, so that what the login and the first purchase asked for is left out.
        var asked = Asked();
        client.Session.On_rq_purchase_item(2021);
        game.Run(0.1f);
        Assert.Equal(asked + 1, Asked()); // other servers don't tell by themselves
        // The wait is 15 seconds shorter than the usual 600; rounding up hides the fractions of a
        // second that have run.
        Assert.Equal((10, 585), (boxes.safeBoxCount, (int)Math.Ceiling(boxes.remainTime)));

        int Asked() => client.Said().Count(line => line == "-> CITY_SAFEBOX_COUNT");
    }

    [Fact]
    public void WhoHasNoEstateAsksForTheFirst()
    {
        var client = game.Join().Login();
        var visitor = game.Server.Visitors.Single();
        // Only the client is told that it has no estates; the account isn't touched.
        visitor.Send(new rs_city_property());
        client.Session.On_rq_quest_list(2);
        game.Run(0.1f);
        Assert.Contains("-> CITY_LEVELUP", client.Said());
    }

    [Theory]
    [InlineData(double.NaN)]
    [InlineData(double.PositiveInfinity)]
    [InlineData(-1e-300)]
    public void WhatCantBeGoldIsNotTakenOver(double gold)
    {
        var client = game.Join().Login();
        // A known amount, so that a report taken over would show.
        Account.Money[CurrencyType.PT_GOLD] = 5e-300;
        client.Session.On_rq_gold_sync_v2(gold, 0, 0, [], []);
        // Its own session would report the true gold first.
        var request = new rq_city_levelup { serialno = 1, tableindex = 1, currentlevel = 1, levelupcount = 1, havegold = gold };
        client.Mine(() => client.Session.Socket.Send(request.ToPacket()));
        game.Run(0.1f);
        // Neither the report nor the purchase leaves a trace: the gold is the same and the estate
        // stays at level 1.
        Assert.Equal((5e-300, 1), (Account.Has(CurrencyType.PT_GOLD), Account.EstateLevel(1)));
    }
}
