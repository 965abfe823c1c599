/*
 * Plays a customer in the shop tab against a server run by the same test, and compares what the
 * screen says with what the server's account holds. The constructor opens the tab; a fact then
 * sets balances with Have, taps its way to a shelf, orders through Buy and answers the question
 * that follows. Client objects are reached inside client.Mine, and game.Run lets time pass so that
 * answers can arrive. View finds a product only on the shelf that is open, so the tap on the shelf
 * has to come first.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>A player in the shop, with the server that sells.</summary>
public sealed class ShopTests : JourneyTest
{
    readonly UITabMenu_Shop tab;

    public ShopTests()
    {
        tab = (UITabMenu_Shop)client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_shop))!;
        game.Run(0.5f);
    }

    [Fact]
    public void ALessonIsPaidForOnceAndRaisesItsLevel()
    {
        Have(CurrencyType.PT_DIAMOND, 250);
        Tap("Lessons");
        Assert.True(Sees("Lv.0") && Sees("0% of a rebirth's plain medals come on top."));
        Buy(Products.Medals);
        Assert.True(Sees("Medal polish, level 1\n+0% becomes +5%\nShall it be yours?"));
        Tap("Cancel");
        // Cancelling must cost nothing, so the server still counts all 250.
        Assert.Equal(250, Account.Has(CurrencyType.PT_DIAMOND));

        Buy(Products.Medals);
        Tap("OK");
        // The lesson costs 120, as 250 - 120 = 130, and the client's own count must agree with the
        // server's.
        Assert.Equal((130, 130), (Account.Has(CurrencyType.PT_DIAMOND), client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND)));
        Assert.True(Sees("Lv.1") && Sees("5% of a rebirth's plain medals come on top.") && Sees("Yours!"));
    }

    [Fact]
    public void TheNextOrderWaitsForTheLast()
    {
        Have(CurrencyType.PT_DIAMOND, 250);
        Tap("Lessons");
        // Keeps the first order unanswered while the second one is tried.
        game.Type("late 3");
        Buy(Products.Medals);
        Tap("OK");
        Buy(Products.Cores);
        Assert.True(Sees(client.Text("172014")));
        // The refusal comes before the question, so no box asks whether Cores shall be bought.
        Assert.Empty(client.Boxes);
    }

    /// <summary>As a patch may have it. All that the player has earned by then counts.</summary>
    [Fact]
    public void GoldPaysToo()
    {
        var money = client.Models.mlMoney;
        // Client and server each look up the price in their own host, so the row has to be changed
        // in both, after Enter has made that host the current one.
        foreach (var host in new[] { client.Host, game.Server.Host })
        {
            host.Enter();
            var row = CShop_Manager.Instance.GetInfo(Products.Medals)!;
            (row.PaymentTypeParam, row.PaymentCost) = (CurrencyType.PT_GOLD, 1000);
        }
        Tap("Lessons");
        Buy(Products.Medals);
        Tap("OK");
        // The first try comes before any gold is handed out and has to leave the level alone.
        Assert.True(Sees("Lv.0"));
        client.Mine(() => money.EarnGold(new(1500), characterUpdateCheck: true));
        Assert.True(client.Mine(() => ShopOffer.Of(CShop_Manager.Instance.GetInfo(Products.Medals)!).CanPay));
        Buy(Products.Medals);
        game.Type("late 3");
        Tap("OK");
        client.Mine(() => money.EarnGold(new(10_000), characterUpdateCheck: true)); // while the server answers
        game.Run(6);
        Assert.True(Sees("Lv.1"));
        // 1500 - 1000 + 10,000 makes 10,500: the late answer may take its price, but not the gold
        // earned while it was under way.
        Assert.InRange(money.GetGold().ToDouble(), 10_500, 10_700);
        // Gives the client time to report its earnings, since the server's account must end in the
        // same range.
        game.Run(10);
        Assert.InRange(BigDecimal.FromDoubleNoScale(Account.Has(CurrencyType.PT_GOLD)).ToDouble(), 10_500, 10_700);
    }

    [Fact]
    public void WhoeverLacksDiamondsIsShownWhereTheyAre()
    {
        Have(CurrencyType.PT_DIAMOND, 0);
        Tap("Lessons");
        Buy(Products.Medals);
        Tap("To the shop");
        Assert.True(Sees("Pocket money"));
    }

    /// <summary>However often he taps on the way there: a second order would be refused, or credited by nobody.</summary>
    [Fact]
    public void WhatWouldCostMoneyIsFreeAndComesOnceByMail()
    {
        Tap("Diamonds");
        Assert.True(Sees("Free"));
        // Collecting has to begin before the first tap, or an early answer would go uncounted.
        var answers = client.Collect<rs_purchase_item>();
        game.Server.Mischief.Delay = 0.1f;
        // Twenty rounds of 0.05 s last a second, ten times the server's delay, so taps fall both
        // before and after the answer.
        for (var i = 0; i < 20; i++)
        {
            // Clicked is called directly, past whatever window lies over the button, which is why
            // the loop has to ask for IsEnabled itself.
            if (View(4001).Buy!.Button is { IsEnabled: true } button) client.Mine(() => button.Clicked.Call(this));
            game.Run(0.05f);
        }
        Assert.Single(answers);
        Assert.True(Sees("Thank you. It is on its way to your mailbox."));
        Assert.Equal(1, Account.Purchases[4001].Count);
        Assert.Single(Account.Orders);
        Tap("OK");
        // One OK has closed the thanks, and no second box may have waited beneath it.
        Assert.False(Sees("OK"));
        Assert.Equal(("Taken", "0 left today"), (View(4001).Buy!.Label!.Text, View(4001).CountLabel!.Text));
    }

    /// <summary>A worn mouse clicks twice, and means one order.</summary>
    [Fact]
    public void WhoeverClicksTwiceIsThankedWithoutAReproach()
    {
        Tap("Diamonds");
        game.Server.Mischief.Delay = 0.1f;
        for (var i = 0; i < 2; i++)
        {
            client.Mine(() => hand.Tap(View(Products.PocketMoney).Buy!.Node));
            // The second click comes after 0.04 s, while the answer needs at least 0.1 s, so the
            // first order is still open.
            game.Run(0.04f);
        }
        game.Run(0.5f);
        Assert.True(Sees("Thank you. It is on its way to your mailbox.") && !Sees(client.Text("172014")));
    }

    /// <summary>Whoever takes none can get rid of the red dot, and whoever is in the shop at midnight sees them there.</summary>
    [Fact]
    public void EachDayTheShopTellsOnceOfWhatIsFree()
    {
        OpenLobby();
        Assert.True(IsToldAfter(hours: 0));
        Tap("Shop");
        // Opening the shop puts the lobby's dot out, though three shelves still have something
        // free.
        Assert.Equal((false, 3), (IsToldAfter(hours: 0), Doors()));
        Tap("Diamonds");
        foreach (var product in new[] { Products.PocketMoney, Products.SundayMoney, 4003 })
        {
            Buy(product);
            Tap("OK");
        }
        Back();
        // With these three taken, one shelf has nothing free left, so 3 becomes 2.
        Assert.Equal(2, Doors());
        // A day later the third shelf is lit again, but the lobby stays dark because the player
        // was in the shop when the day changed.
        Assert.Equal((false, 3), (IsToldAfter(hours: 24), Doors()));
        Tap("Knights");
        Assert.False(IsToldAfter(hours: 14)); // at eleven in the evening
        // Two hours after eleven is one in the morning, so a new day has begun outside the shop.
        Assert.True(IsToldAfter(hours: 2));
        Tap("Shop");
        Assert.False(IsToldAfter(hours: 0));
        client.Mine(() => PlayerSetting.Instant.Server.IsOwn = false); // a friend's has others
        Tap("Knights");
        Assert.True(IsToldAfter(hours: 0));

        // Lets the game lie minimised for so many hours, then tells whether the lobby's shop
        // button has its dot. Zero hours still goes through the same way back into the game.
        bool IsToldAfter(int hours)
        {
            Minimise(hours * 3600);
            game.Run(1.5f);
            client.Mine(() => Popups.CloseAll()); // "Welcome back"
            return client.Mine(() => Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.shopNotice!.ActiveSelf);
        }

        // Counts the shelves whose own Free mark is lit, whichever shelf is open.
        int Doors() => client.Mine(() => Screens.GetItem<UITabMenu_Shop>(UI_TYPE.UI_TabMenu_shop)!.Shelves.Count(door => door.Node.Find("Free")!.ActiveSelf));
    }

    [Fact]
    public void APackageForNewcomersLeavesItsShelfWithThem()
    {
        Have(CurrencyType.PT_DIAMOND, 100);
        // The package depends on the event data, so this has to be there before the shelf is
        // opened.
        client.Mine(client.Models.mlEvent.RequestEventData); // as on entering the lobby
        Tap("Packages");
        Tap("Tickets");
        Assert.True(Sees("Moving in"));
        Buy(Products.MovingIn);
        Tap("OK");
        Assert.False(Sees("Moving in"));
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.2f);
        Assert.True(Sees("Lessons"));
    }

    [Fact]
    public void WhatTheWeekendBringsIsReadBeforeTheNoteOnTheMail()
    {
        Have(CurrencyType.PT_DIAMOND, 150);
        // Five days after Monday is Saturday. Only the server's clock moves, so the client has to
        // ask for the events again.
        game.Server.Host.Clock.Skip(5 * 24 * 3600); // since Monday
        client.Mine(client.Models.mlEvent.RequestEventData);
        Tap("Packages");
        Buy(Products.WildWeekend);
        Tap("OK");
        Assert.True(Sees("The battle runs at triple speed."));
        // The note on the mail may come only after the first box has been answered.
        Assert.False(Sees(client.Text("172004")));
        Tap("OK");
        Assert.True(Sees(client.Text("172004")));
    }

    [Fact]
    public void OnlyWhatThePlayerCanPayLooksSo()
    {
        Tap("Horseshoes");
        // Product 4101 gives the look of what can't be paid. Three horseshoes must change 4100 but
        // leave 4101 as it was.
        var faint = View(4101).Buy!.Button.NormalSprite;
        Have(CurrencyType.PT_MILEAGE, 3);
        game.Run(1);
        Assert.Equal(faint, View(4101).Buy!.Button.NormalSprite);
        Assert.NotEqual(faint, View(4100).Buy!.Button.NormalSprite);
    }

    /// <summary>Whoever has come for tickets finds nothing else.</summary>
    [Fact]
    public void OthersSendThePlayerToAShelf()
    {
        client.Mine(() => client.Models.mGacha.GoToSubTab.Call(this, 2, 1));
        game.Run(0.2f);
        Assert.True(Sees("Premium knight ticket"));
        // Double speed lies on another shelf, so its absence shows that the jump went to the right
        // one.
        Assert.False(Sees("Double speed"));
        client.Mine(() => client.Models.mGacha.GoToSubTab.Call(this, 2, 2)); // from a door
        game.Run(0.2f);
        Assert.True(Sees("Dungeon ticket") && Sees("Awakening ticket") && Sees("Soul ticket") && Sees("Tower ticket"));
        Tap("Supplies");
        // Doesn't go through Buy, whose half second would hide whether the button is disabled soon
        // enough.
        client.Mine(() => hand.Tap(View(Products.DoubleSpeed).Buy!.Node));
        game.Run(0.1f);
        Assert.Equal(GameSpeedType.X2, client.Models.mlGame.GameSpeed);
        Assert.False(View(Products.DoubleSpeed).Buy!.Button.IsEnabled); // for whoever taps twice
    }

    ShopGuiView View(int product) => client.Mine(() => tab.List!.FindView<ShopGuiView>(product))!;

    /// <summary>
    /// Only orders, and leaves half a second for the question to open. Whoever wants the thing has
    /// to tap OK afterwards.
    /// </summary>
    void Buy(int product)
    {
        client.Mine(() => hand.Tap(View(product).Buy!.Node));
        game.Run(0.5f);
    }
}
