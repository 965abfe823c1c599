/*
 * Checks the caption, count, extra text, verb and sign that ShopOffer derives for a product. Tests
 * put the shop into a state through a purchase response, a running speed-up or a changed table,
 * then ask for the offer through the Offer helper and compare. Two tests leave that path: one
 * fills a ShopGuiView by hand, the other follows the package list as events and purchases change
 * it. Time matters in several cases, because remaining seconds run down with the host.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What stands on the button of a product, and beside it.</summary>
public sealed class ShopOfferTests : GameTest
{
    public ShopOfferTests() => Models.Initialize();

    /// <summary>
    /// The test lets 10.5 seconds pass, so a remainder of 100 leaves 89.5, shown rounded up as
    /// 01:30, and 86400 becomes 23:59:50. Days count down to whole ones: three days less 10.5
    /// seconds reads "Days: 2". A remainder of 5 has run out by then, which gives back all 3 weekly
    /// purchases.
    /// </summary>
    [Theory]
    [InlineData(Products.Medals, 0, 0, "120", "Lv.0", "+5%")]
    [InlineData(Products.Medals, 20, 0, "Top level", "Lv.20", "")]
    [InlineData(2032, 1, 100, "150", "2 left this week", "")]
    [InlineData(2032, 3, 100, "Taken", "0 left this week", "")]
    [InlineData(2032, 3, 5, "150", "3 left this week", "")] // a new week has come since
    [InlineData(Products.AdvertGift, 1, 100, "01:30", "Every 4 hours", "")]
    [InlineData(Products.AdvertGift, 1, 5, "Free", "Every 4 hours", "")]
    [InlineData(Products.DailyDiamonds, 1, 3 * 86400, "Days: 2", "", "")]
    [InlineData(Products.StoneFever, 1, 86400, "23:59:50", "", "+2")]
    [InlineData(4003, 0, 0, "1,500 won", "1 left this month", "+10")] // with a store that has no price yet
    public void TellsHowOftenAndForHowMuch(int product, int bought, long seconds, string caption, string count, string extra)
    {
        Shop.Net_rs_purchase_item(new() { shopIndex = product, param1 = bought, param2 = seconds });
        host.Run(10.5f);
        var offer = Offer(product);
        Assert.Equal((caption, count, extra), (offer.Caption, offer.Count, offer.Extra));
    }

    [Theory]
    [InlineData("0.00", "", "Free", "")]
    [InlineData("4.99", "EUR", "4.99 EUR", "Buy")]
    public void TheStoreSaysWhatItTakes(string price, string currency, string caption, string verb)
    {
        // Written straight into the store's price table, in place of an answer from a store. A
        // price of 0.00 turns into "Free" and drops the verb.
        K75TableUtil.Instant.dicInAppItemCodeInfoData[4003] = new() { itemPrice = price, itemPriceCode = currency };
        Assert.Equal((caption, verb), (Offer(4003).Caption, Offer(4003).Verb));
    }

    /// <summary>
    /// Each step adds to the state before it, so the order shows which caption wins: a pack of 2.2
    /// hides the remaining time, running triple speed hides the pack, and switching speed off hides
    /// them all.
    /// </summary>
    [Fact]
    public void DoubleSpeedIsForThoseWhoAreSlower()
    {
        Assert.True(Offer(Products.DoubleSpeed).IsOpen);
        Journey.ProcGameSpeed2X();
        Assert.Equal(GeneralUtils.ParseTimeMarket(K75PAM.Instant.GameSpeedTotalSec), Offer(Products.DoubleSpeed).Caption);
        GameSpeedTests.Support(2.2f);
        Assert.Equal("Faster already", Offer(Products.DoubleSpeed).Caption);
        Journey.ProcGameSpeed3X();
        Assert.Equal("Waits", Offer(Products.DoubleSpeed).Caption);
        Journey.GameSpeedOn = false;
        Assert.Equal("Switched off", Offer(Products.DoubleSpeed).Caption);
    }

    /// <summary>A golden pack or a wild weekend.</summary>
    [Theory]
    [InlineData(2.5f, false, true)]
    [InlineData(3, false, false)]
    [InlineData(0, true, false)]
    public void TripleSpeedIsForThoseWhoAreSlower(float pack, bool isWeekend, bool isSold)
    {
        // A pack of 2.5 is still slower than triple speed, so the offer stays open; a pack of 3
        // gains nothing from it. The weekend closes the offer even with a pack of 0.
        GameSpeedTests.Support(pack);
        if (isWeekend) Shop.Net_rs_purchase_item(new() { shopIndex = Products.WildWeekend, param1 = 1, param2 = 1000 });
        Assert.Equal(isSold, Offer(Products.TripleSpeed).IsOpen);
        // What was bought before only runs where it is needed.
        Journey.ProcGameSpeed3X();
        host.Run(0.1f);
        Assert.Equal(isSold ? "clock" : "pause", Offer(Products.TripleSpeed).Sign);
    }

    [Theory]
    [InlineData(0, "20 0 0")]
    [InlineData(25, "20 0 25")]
    public void ABonusOfDiamondsIsToldInPlaceOfTheThirdGood(int bonus, string told)
    {
        // A text made of bare placeholders shows which number lands in which place. A bonus of 25
        // takes the third place, while a bonus of 0 leaves the third good there.
        host.Texts.Set("7", "{0} {1} {2}");
        var view = new Node("Card", host.SceneRoot).Add<ShopGuiView>();
        view.DescLabel = view.Node.Add<UILabel>();
        view.SetData(new() { ShopType = ShopKindType.DIAMOND, DescLocalIndex = 7, GoodsAmount = [20, 0, 0], BonusAmount = bonus });
        Assert.Equal(told, view.DescLabel.Text);
    }

    /// <summary>It has no end, though the game counts a minute.</summary>
    [Fact]
    public void ToAHeroWhoHasItForGoodDoubleSpeedSaysSo()
    {
        // With the level at 0 the hero qualifies at once, so "always" must win over the time that
        // the started double speed has left.
        K75PAM.Instant.HeroAuto2XLevel = 0;
        Journey.ProcGameSpeed2X();
        Assert.Equal("always", Offer(Products.DoubleSpeed).Caption);
    }

    [Fact]
    public void PackagesComeWithTheirEventsAndGoOnceTheyAreHad()
    {
        var (events, shop) = (Dev.SampleParty.Events(EventType.WEEKEND3X, EventType.PACKAGE, EventType.PACKAGE, EventType.PACKAGE), Shop);
        // Products go with the events by position, so WildWeekend belongs to WEEKEND3X and the
        // rest to the three PACKAGE events. The expected list has another order than this one.
        events.param1 = [Products.WildWeekend, Products.RebirthBonus, Products.MovingIn, Products.Medals]; // the last is no package
        Models.mlEvent.OnResponseEventData(events);
        Assert.Equal([Products.MovingIn, Products.WildWeekend, Products.RebirthBonus], Packages());
        // Packages returns a copy, so the loop runs over a fixed array even if a purchase changes
        // the shop's list.
        foreach (var product in Packages()) shop.Net_rs_purchase_item(new() { shopIndex = product, param1 = 1 });
        Assert.Equal([Products.RebirthBonus], Packages()); // shown as taken

        int[] Packages()
        {
            // The list is rebuilt before each reading; without this, new events or purchases might
            // not show in it yet.
            shop.RefreshPackages();
            return [.. shop.mShopPackageList.Select(product => product.Index)];
        }
    }

    /// <summary>
    /// Asked for anew at each check, so that the offer reflects the purchase or speed change just
    /// made.
    /// </summary>
    static ShopOffer Offer(int product) => ShopOffer.Of(CShop_Manager.Instance.GetInfo(product)!);
}
