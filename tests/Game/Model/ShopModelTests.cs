using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class ShopModelTests : BuiltTables
{
    const int WildWeekend = 3011, RaidStones = 3012, Tickets = 2011;

    readonly K75ShopModel shop;

    public ShopModelTests() => shop = Shop;

    static Dictionary<int, K75ShopPurchaseData> Purchases => K75TableUtil.Instant.dicShopPurchaseData;

    [Fact]
    public void ATapOnTheButtonForSpeedIsNewsOnce() =>
        Assert.Equal([false, true, false, true], new[] { false, true, true, false }.Select(K75ShopModel.SetShopGameSpeedButtonClick));

    /// <summary>A page that isn't higher than the last begins anew. Of what is listed twice the last counts.</summary>
    [Fact]
    public void PagesAddUpUntilTheNextList()
    {
        Page(1, (Tickets, 1));
        Page(2, (RaidStones, 1), (RaidStones, 2), (-7, 1));
        Assert.Equal([(Tickets, 1), (RaidStones, 2)], Purchases.Select(entry => (entry.Key, entry.Value.buycount)));
        shop.GetShopDataList(new() { pageIndex = 1, tableindexs = [WildWeekend], buycounts = [], remainexpiretimes = [1] });
        Assert.Equal(2, Purchases.Count);
        Page(1, (WildWeekend, 1));
        shop.GetShopDataUpdate(new() { tableindexs = [Tickets, WildWeekend], buycounts = [1, 3], remainexpiretimes = [0, 0] });
        Assert.Equal([(WildWeekend, 3)], Purchases.Select(entry => (entry.Key, entry.Value.buycount)));

        void Page(int index, params (int Product, int Count)[] bought) => shop.GetShopDataList(new()
        {
            pageIndex = index,
            tableindexs = [.. bought.Select(entry => entry.Product)],
            buycounts = [.. bought.Select(entry => entry.Count)],
            remainexpiretimes = [.. bought.Select(_ => 0L)],
        });
    }

    /// <summary>Whoever asks again too soon is refused, and may have watched a film for nothing.</summary>
    [Fact]
    public void NothingIsOfferedAgainBeforeItsTimeIsOver()
    {
        Host.Current.Clock.Skip(0.9f);
        shop.Net_rs_purchase_item(new() { shopIndex = Products.AdvertGift, param1 = 1, param2 = 10 });
        Host.Current.Clock.Skip(9.5f);
        Assert.Equal(1, Purchases[Products.AdvertGift].RemainingSeconds);
        Host.Current.Clock.Skip(0.6f);
        Assert.Equal(0, Purchases[Products.AdvertGift].RemainingSeconds);
    }

    /// <summary>Not every server tells afterwards what there is.</summary>
    [Fact]
    public void WhatTheShopDeliversAtOnceIsInThePurseAtOnce()
    {
        Money.SetValue(CurrencyType.PT_SUMMON_P_TICKET_KNIGHT, 3, permitSetGold: false);
        shop.Net_rs_purchase_item(new() { shopIndex = 2011, param1 = 1 });
        shop.Net_rs_purchase_item(new() { shopIndex = 2011, result = 4 });
        shop.Net_rs_purchase_item(new() { shopIndex = 4101, param1 = 1 }); // the same by mail
        Assert.Equal(4, Money.GetValue(CurrencyType.PT_SUMMON_P_TICKET_KNIGHT));
    }

    /// <summary>Some servers leave it to the client how long that is.</summary>
    [Fact]
    public void AWeekendPackageLastsFromTheMomentWhenItIsBought()
    {
        shop.Net_rs_purchase_item(new() { shopIndex = WildWeekend, param1 = 1 });
        Host.Current.Clock.Skip(3600);
        Assert.Equal(47 * 3600, shop.Get_RemainTime_ContinuingShopItemPackage(ShopPurchaseType.WEEKEND3X));
    }

    /// <summary>The guild says when the time of doubled raid stones runs.</summary>
    [Fact]
    public void RaidStonesStayDoubledWhileTheGuildSaysSo()
    {
        shop.Net_rs_purchase_item(new() { shopIndex = RaidStones, param1 = 1, param2 = 1000 });
        Assert.Equal(0, Left());
        shop.Update_Purchase_RaidStone2XPackage(100, isActive: true);
        Host.Current.Clock.Skip(40);
        Assert.Equal(60, Left());
        shop.Update_Purchase_RaidStone2XPackage(60, isActive: false);
        Assert.Equal(0, Left());

        long Left() => shop.Get_RemainTime_ContinuingShopItemPackage(ShopPurchaseType.RAIDSTONE2X);
    }

    /// <summary>Only the better pack's time runs, and each change is told once.</summary>
    [Fact]
    public void SupporterPacksTakeTurns()
    {
        var told = new List<int>();
        shop.EventChangeSupporterPackage.Add(() => told.Add(K75ShopUtil.mSupporterPackageCurrentValue.Priority));
        shop.GetShopSupporterPackList(new() { tableindexs = [1, 3, 99], remainexpiretimes = [10, 100, 1000] });
        Pass(1);
        Assert.Empty(told); // the list may go on
        shop.GetShopSupporterPackListEnd(new());
        for (var i = 0; i < 50; i++) Pass(0.1f);
        Assert.Equal([3], told);
        Pass(95);
        Pass(1);
        Assert.Equal([3, 1], told);
        shop.GetSupporterPackAdd(new() { result = 1, tableindex = 2, remainexpiretime = 100 });
        Pass(9);
        Pass(1);
        Assert.Equal([3, 1, 0], told);

        // One has run out while the game was minimised, and then a part of the next.
        shop.GetShopSupporterPackList(new() { tableindexs = [1, 2, 3], remainexpiretimes = [500, 300, 100] });
        Pass(450);
        Assert.Equal((1, 450), (K75ShopUtil.mSupporterPackageCurrentValue.Priority, K75ShopUtil.mSupporterPackageCurrentValue.RemainingSeconds));

        void Pass(float seconds)
        {
            Host.Current.Clock.Skip(seconds);
            shop.UpdateFrame(seconds);
        }
    }
}
