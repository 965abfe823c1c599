using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player at the market, with the server that owns the goods.</summary>
public sealed class MarketJourneyTests : JourneyTest
{
    const int Cheap = 0, Ticket = 4, Boots = 6; // places in the market of honour: 25, 120 and 1,500 coins

    public MarketJourneyTests()
    {
        Have(PT_HONOR_COIN, 300);
        Have(PT_DIAMOND, 150);
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_ITEM_MARKET_POPUP));
        game.Run(0.5f);
    }

    Market Market => client.Models.mlMarket.Get(MarketType.Honor);

    [Fact]
    public void EverythingIsThereOnceUntilTheCoinsAreGone()
    {
        var (knight, stones) = (Market.Items[Cheap].TableIndex, Market.Items[Cheap].ItemAmount);
        Buy(Cheap);
        Assert.True(Sees($"Buy this?\n{stones} soul stones of {client.Mine(() => K75Text.Get(CCharacter_Manager.Instance.GetInfo(knight)!.LocalNameIndex))}"));
        Tap("OK");
        Assert.True(Sees($"You have {stones} of {client.Mine(() => CCharacter_Manager.Instance.GetInfo(knight)!.SoulStone)}") && Sees("Sold"));
        Assert.Equal((275, stones), (Purse(PT_HONOR_COIN), client.Models.mlCharacter.GetCharacterSoulStoneAmount(knight)));
        Buy(Cheap); // there is no button any more
        Assert.False(Sees("A fair price"));

        Buy(Boots);
        Assert.True(Sees(client.Text("174127")));
        Assert.False(Sees("A fair price"));
        Assert.Equal(275, Account.Has(PT_HONOR_COIN));
    }

    /// <summary>Closed, it would leave the next tap to other goods, which lie below it.</summary>
    [Fact]
    public void TheQuestionWaitsUntilHeIsSignedInAgain()
    {
        Buy(Cheap);
        game.Server.Mischief.Delay = 0.5f;
        game.Type("drop all");
        game.Until(() => !client.Session.GetLoginComplete);
        game.Until(() => client.Mine(() => hand.TryTap("OK"))); // the news of the lost line lies over it until then
        game.Run(0.1f);
        Assert.Equal(client.Text("172044"), Toast);
        game.Server.Mischief.Delay = 0;
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        Tap("OK");
        Assert.Equal(275, Account.Has(PT_HONOR_COIN));
    }

    /// <summary>The server takes one order at a time: the second was dropped without a word.</summary>
    [Fact]
    public void TheQuestionWaitsUntilTheLastOrderIsThere()
    {
        game.Server.Mischief.Delay = 2;
        Buy(Cheap);
        client.Mine(() => hand.Tap("OK"));
        Buy(Ticket);
        client.Mine(() => hand.Tap("OK"));
        Assert.Equal(client.Text("172014"), Toast);
        game.Until(() => !Market.IsChanging);
        game.Server.Mischief.Delay = 0;
        Tap("OK");
        Assert.Equal(155, Account.Has(PT_HONOR_COIN));
    }

    [Theory]
    [InlineData("OK", "cvsnd_UI_shop_getReward")]
    [InlineData("Cancel", "cvsnd_UI_popup_close")]
    public void OnlyWhoeverPaysHearsCoins(string answer, string sound)
    {
        client.Mine(JukeBox.Instant.Load);
        game.Run(3); // one sound a frame gets ready
        Buy(Cheap);
        client.Mine(() => hand.Tap(answer));
        string[] either = ["cvsnd_UI_shop_getReward", "cvsnd_UI_popup_close"];
        Assert.Equal([sound], client.Mine(() => either.Where(one => client.Host.Sounds.Effect(one)!.IsPlaying).ToArray()));
    }

    /// <summary>Whoever has enough of them gets the knight himself, and is told.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheLastSoulStonesBringANewKnight(bool byMail)
    {
        var (visitor, item) = (game.Server.Visitors.Single(), Market.Items[Cheap]);
        var price = client.Mine(() => CCharacter_Manager.Instance.GetInfo(item.TableIndex)!.SoulStone);
        visitor.Subject<KnightAnswers>().GiveSoulStones(item.TableIndex, price - 1);
        game.Run(0.1f);
        Assert.False(client.Models.mlCharacter.IsCharacterOwned(item.TableIndex));
        if (byMail)
        {
            visitor.Subject<MailAnswers>().Post(MailType.MSGTYPE_CHARACTER_SOUL, item.TableIndex, item.ItemAmount);
            client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_MAIL_BOX_POPUP));
            game.Run(0.5f);
            Tap("Take");
        }
        else
        {
            Buy(Cheap);
            Tap("OK");
        }
        Assert.True(Sees("A new knight!"));
        Assert.True(client.Models.mlCharacter.IsCharacterOwned(item.TableIndex));
    }

    [Fact]
    public void ATicketBringsOtherOffersAndDiamondsBuyOneMore()
    {
        Buy(Ticket);
        Tap("OK");
        for (var left = 2; left >= 0; left--)
        {
            Tap("Other offers");
            Assert.True(Sees($"Honour tickets: {left}/3"));
        }
        Assert.False(Market.Items[Ticket].IsSold);
        Assert.True(Sees("Bought 1 of 3 a week")); // which other offers don't change

        var before = Market.Items;
        Tap("Other offers");
        Assert.True(Sees(client.Text("174120")));
        Tap("OK");
        // He may still want what lies there.
        Assert.Same(before, Market.Items);
        Assert.True(Sees("Honour tickets: 1/3"));
        Tap("Other offers");
        Assert.NotSame(before, Market.Items);
        Assert.Equal((50, 0), (Purse(PT_DIAMOND), Purse(PT_MARKET_TICKET_HONOR)));
        Tap("Other offers");
        Assert.True(Sees("100")); // whoever can't pay learns at least how much it takes
        Tap("OK");
        Assert.Equal((true, false), (Sees(client.Text("174123")), Sees(client.Text("174120"))));
        Assert.Equal((50, 0), (Account.Has(PT_DIAMOND), Purse(PT_MARKET_TICKET_HONOR)));
    }

    [Fact]
    public void LimitsOfAWeekBeginAnewUnderThePlayersEyes()
    {
        Buy(Ticket);
        Tap("OK");
        Assert.Equal(1, Market.Items[Ticket].PurchaseCount);
        for (var day = 0; day < 7; day++)
        {
            game.Server.Host.Clock.Skip(24 * 3600);
            game.Run(0.2f);
        }
        Assert.Equal(0, Market.Items[Ticket].PurchaseCount);
    }

    [Fact]
    public void OtherOffersAreShownFromTheTopAndStrangersAreMarked()
    {
        var page = client.Mine(() => client.Host.GlobalRoot.GetAllBelow<DuelMarket>()[0]);
        Assert.Equal("This week: -", page.Standing!.Text);
        client.Mine(() => page.Goods!.ResetPositionImmediaely(Boots));
        game.Run(0.2f);
        Assert.Null(First());
        Tap("Other offers");
        Assert.True(First()!.New!.IsActive); // the player hasn't this knight

        MarketCard? First() => client.Mine(() => page.Node.GetAllBelow<MarketCard>().SingleOrDefault(card => card.dataIndex == 0 && card.Node.IsActive));
    }

    [Fact]
    public void ARefusalSpendsNothingAndTheNextTryWorks()
    {
        Buy(Cheap);
        game.Type("refuse 1");
        Tap("OK");
        Assert.False(Sees("Sold"));
        Assert.Equal(300, Purse(PT_HONOR_COIN));
        Buy(Cheap);
        Tap("OK");
        Assert.True(Sees("Sold"));
    }

    /// <summary>However often he taps, and though he has closed the market by then.</summary>
    [Fact]
    public void ALateAnswerCostsOnceAndReachesThePurse()
    {
        game.Type("late 4");
        Buy(Cheap);
        Tap("OK", "Other offers");
        Buy(Cheap);
        Tap("OK", "Cancel", "Other offers");
        client.Mine(() => Popups.CloseAll());
        game.Run(4);
        Assert.Equal((275, 275), (Purse(PT_HONOR_COIN), Account.Has(PT_HONOR_COIN)));
        Assert.Equal((3, true), (Purse(PT_MARKET_TICKET_HONOR), Market.Items[Cheap].IsSold));
    }

    [Fact]
    public void WhatWasPaidForWhenTheLineBrokeIsSoldAfterIt()
    {
        Buy(Cheap);
        game.Server.Mischief.Delay = 1;
        Tap("OK");
        Buy(Cheap);
        Tap("OK"); // waits for the first answer
        game.Server.Mischief.Delay = 0;
        LoseTheLine();
        Assert.True(Sees("Sold"));
        Assert.Equal((275, 275), (Purse(PT_HONOR_COIN), Account.Has(PT_HONOR_COIN)));
    }

    [Fact]
    public void WhatThePlayerWasAskedAboutIsStillSoldAfterTheLineWasLost()
    {
        Buy(Cheap);
        LoseTheLine();
        Tap("OK");
        Assert.Equal((275, 275), (Purse(PT_HONOR_COIN), Account.Has(PT_HONOR_COIN)));
    }

    /// <summary>A worn mouse clicks twice, and the server is quick.</summary>
    [Fact]
    public void OneClickTakesOneTicket()
    {
        for (var i = 0; i < 2; i++)
        {
            client.Mine(() => hand.Tap("Other offers"));
            game.Run(0.04f);
        }
        game.Run(0.5f);
        Assert.Equal(2, Market.RemainUpdateCount);
    }

    /// <summary>Of tickets there is nothing more to tell.</summary>
    [Fact]
    public void OnlyCardsThatTellMoreAreButtons()
    {
        var cards = client.Mine(() => client.Host.GlobalRoot.GetAllBelow<MarketCard>().Where(card => card.Node.IsActive).ToDictionary(card => card.dataIndex));
        Assert.Equal((true, false), (cards[Cheap].Body!.IsEnabled, cards[Ticket].Body!.IsEnabled));
    }

    /// <summary>While he had all of them there was no next one to wait for.</summary>
    [Fact]
    public void WhoeverLearnsFromAPurchaseThatATicketIsGoneAsksForTheNext()
    {
        var asked = client.Said().Count(line => line == "-> CURRENCY_DATA");
        client.Hear(new rs_market_buy { marketType = (sbyte)MarketType.Honor, itemPos = Ticket, remainRefreshCount = 2 });
        game.Run(0.1f);
        Assert.Equal(asked + 1, client.Said().Count(line => line == "-> CURRENCY_DATA"));
    }

    /// <summary>An update may have taken a thing out of the tables that lay in the market.</summary>
    [Fact]
    public void WhatNobodySeesIsntSoldWithTheRest()
    {
        Tap("Equipment");
        Account.Markets[MarketType.Equipment][1].What = 999_999;
        client.Mine(() => client.Models.mlMarket.Load(MarketType.Equipment));
        game.Run(0.5f);
        Tap("Buy all");
        Assert.True(Sees("Buy all that is left (5)?"));
        Tap("OK");
        Assert.Equal((50, 5), (Account.Has(PT_DIAMOND), Account.Equipment.Items.Sum(item => item.Count)));
        Assert.False(Account.Markets[MarketType.Equipment][1].IsSold);
    }

    [Fact]
    public void AnotherTicketIsAskedForWhenItIsDue()
    {
        Tap("Other offers");
        Assert.True(Sees("Honour tickets: 2/3"));
        var asked = client.Said().Count(line => line == "-> CURRENCY_DATA");
        for (; Market.RemainTime > 1.1; game.Step()) client.Host.Clock.Skip(Math.Min(50, Market.RemainTime - 1)); // all at once the computer would have slept
        Assert.True(Sees("One more in 00:01"));
        game.Run(1.5f);
        Assert.Equal(asked + 1, client.Said().Count(line => line == "-> CURRENCY_DATA"));
        Assert.False(Sees("One more in 00:01")); // the server knows better
    }

    [Fact]
    public void KeysOfTheRoadOpenChestsThatTellWhatTheyHold()
    {
        Have(PT_CHEST_KEY_STAGE, 25);
        Tap("Chests");
        Tap("Smith's trunk");
        // Equipment and artifacts are a line each, however many there are.
        Assert.True(Sees("Things in it: 11") && Sees("2% to 5% of what you could win now\nwithout the medals for patience") && Sees("75% to 150% of what you could win now\nhowever much that is"));
        Tap("Open");
        Tap("OK");
        Assert.True(Sees("You found"));
        Assert.Equal((0, 0), (Purse(PT_CHEST_KEY_STAGE), Account.Has(PT_CHEST_KEY_STAGE)));
        Tap("OK");
        Tap("Open");
        Assert.True(Sees(client.Text("174162")));
        Assert.Empty(client.Boxes);
    }

    /// <summary>For diamonds, of the grades that the player has reached: at first the lowest.</summary>
    [Theory]
    [InlineData("Equipment", MarketType.Equipment, "174146")]
    [InlineData("Artifacts", MarketType.Artifact, "174147")]
    public void ThingsAreSoldOneByOneOrAllAtOnce(string tab, MarketType type, string soldOut)
    {
        Tap(tab);
        var market = client.Models.mlMarket.Get(type);
        Assert.Equal(Enumerable.Repeat((1, 20d), 6), market.Items.Select(item => (item.Thing!.Grade, item.CoinValue)));
        Buy(3);
        Tap("OK");
        Assert.Equal((130, 130), (Purse(PT_DIAMOND), Account.Has(PT_DIAMOND)));
        Tap("Buy all");
        Assert.True(Sees("Buy all that is left (5)?") && Sees("100"));
        Tap("OK");
        Assert.Equal((30, 30), (Purse(PT_DIAMOND), Account.Has(PT_DIAMOND)));
        Assert.All(market.Items, item => Assert.True(item.IsSold));
        var held = type == MarketType.Equipment ? Account.Equipment : Account.Artifacts;
        Assert.Equal(6, held.Items.Sum(item => item.Count));
        Tap("Buy all");
        Assert.True(Sees(client.Text(soldOut)));

        Tap("Other offers");
        Assert.True(Sees("Other offers: 2/3"));
        Tap("Buy all");
        Assert.True(Sees("120"));
        Tap("OK");
        Assert.True(Sees(client.Text("174123")));
        Assert.All(market.Items, item => Assert.False(item.IsSold));
        game.Server.Host.Clock.Skip(1800);
        Tap("Other offers");
        Tap("Other offers");
        Assert.True(Sees("Other offers: 0/3"));
        Have(PT_DIAMOND, 100);
        Tap("Other offers");
        Tap("OK");
        Tap("Other offers");
        Assert.Equal((0, 0), (Purse(PT_DIAMOND), Account.Has(PT_DIAMOND)));
        Assert.All(market.Items, item => Assert.False(item.IsSold));
        game.Skip(1800);
        game.Run(0.5f);
        Assert.True(Sees("Other offers: 1/3"));
    }

    /// <summary>Other offers were underway while he was asked, and may lie there, or come as soon as the line is back.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyWhatThePlayerWasAskedAboutIsSoldAllAtOnce(bool isLineLost)
    {
        Tap("Equipment");
        var market = client.Models.mlMarket.Get(MarketType.Equipment);
        game.Type("late 0.9");
        client.Mine(() => hand.Tap("Other offers"));
        game.Run(0.1f);
        client.Mine(() => hand.Tap("Buy all"));
        game.Run(0.1f);
        if (isLineLost)
        {
            game.Type("drop all");
            game.Run(0.1f);
            game.Until(() => client.Session.GetLoginComplete);
        }
        else game.Run(1);
        Tap("OK");
        game.Run(2);
        Assert.Equal((150, 0), (Account.Has(PT_DIAMOND), Account.Equipment.Items.Sum(item => item.Count)));
        Assert.Equal(client.Text("시장 구매 에러 : 이미 구매한 아이템"), Toast);

        game.Type("late 0");
        Tap("Buy all", "OK");
        Assert.Equal((30, true), (Account.Has(PT_DIAMOND), market.Items.TrueForAll(item => item.IsSold)));
    }

    /// <summary>Other things lie there from midnight on, but he has yet to hear which.</summary>
    [Fact]
    public void NothingIsSoldUnseenAsTheDayChanges()
    {
        Tap("Equipment");
        Tap("Buy all");
        game.Type("late 0.9");
        game.Server.Host.Clock.Skip(24 * 3600);
        var asks = client.Collect<rs_change_day>();
        game.Until(() => asks.Count > 0);
        game.Run(0.1f);
        client.Mine(() => hand.Tap("OK"));
        game.Run(3);
        Assert.Equal((150, 0), (Account.Has(PT_DIAMOND), Account.Equipment.Items.Sum(item => item.Count)));
        game.Type("late 0");
        Tap("Buy all", "OK");
        Assert.Equal(30, Account.Has(PT_DIAMOND));
    }

    [Fact]
    public void AMarketWhoseNewListWasRefusedSellsAtTheSecondTry()
    {
        Tap("Equipment");
        game.Type("refuse 99");
        var asks = client.Collect<rs_change_day>();
        game.Server.Host.Clock.Skip(24 * 3600);
        game.Until(() => asks.Count > 0);
        game.Run(0.5f);
        game.Type("refuse 0");
        Tap("Buy all", "OK");
        Assert.Equal(150, Account.Has(PT_DIAMOND));
        Tap("Buy all", "OK");
        Assert.Equal(30, Account.Has(PT_DIAMOND));
    }

    /// <summary>The page asks for its goods each time it is opened, and they are hardly ever others.</summary>
    [Fact]
    public void WhoComesBackToAMarketNeedntWaitForItsList()
    {
        Tap("Equipment", "Artifacts");
        game.Type("late 5");
        Tap("Equipment", "Buy all", "OK");
        Assert.Equal(30, Account.Has(PT_DIAMOND));
    }

    /// <summary>Whoever is impatient is asked once, and pays once.</summary>
    [Fact]
    public void NoSecondTicketIsOfferedWhileOneIsOnItsWay()
    {
        Have(PT_DIAMOND, 250);
        Tap("Other offers", "Other offers", "Other offers", "Other offers");
        game.Type("late 0.9");
        client.Mine(() => hand.Tap("OK"));
        game.Run(0.5f);
        client.Mine(() => hand.Tap("Other offers"));
        game.Run(1);
        Assert.False(Sees(client.Text("174120")));
        Assert.Equal((150, 1), (Account.Has(PT_DIAMOND), Market.RemainUpdateCount));
    }

    /// <summary>The server goes by places: one that the client can't show mustn't move the others.</summary>
    [Fact]
    public void WhatTheClientDoesntKnowHidesWithoutSpoilingItsNeighbours()
    {
        var lists = client.Collect<rs_market_list>();
        Tap("Equipment");
        var list = lists[^1];
        (list.tableIndices[1], list.status[1], list.status[4]) = (999_999, 1, -1);
        client.Hear(list);
        game.Run(0.5f);
        var cards = client.Mine(() => client.Host.GlobalRoot.GetAllBelow<MarketCard>().Where(card => card.Node.IsActive).ToList());
        Assert.Equal((4, false), (cards.Count, Sees("Sold")));
        Buy(2);
        Tap("OK");
        Assert.Equal([3], Account.Markets[MarketType.Equipment].Index().Where(offer => offer.Item.IsSold).Select(offer => offer.Index));
        Assert.True(Sees("Sold"));
    }

    /// <summary>Gold is counted otherwise than all else, and the client knows best how much there is.</summary>
    [Fact]
    public void APatchMaySellThingsForGold()
    {
        foreach (var host in new[] { game.Server.Host, client.Host })
        {
            host.Enter();
            foreach (var row in CEquipmentItem_Manager.Instance.GetInfoList()) row.MoneyCurrencyType = PT_GOLD;
            foreach (var piece in K75TableUtil.Instant.dicAllEquipment.Values) piece.PurchaseCurrencyType = PT_GOLD;
        }
        client.Mine(() => client.Models.mlMoney.EarnGold(new(1500), characterUpdateCheck: false));
        var before = client.Models.mlMoney.GetGold();
        Tap("Equipment");
        Buy(0);
        Tap("OK");
        Assert.True(Sees("Sold"));
        // The battle goes on, and pays a few coins meanwhile.
        var left = client.Models.mlMoney.GetGold();
        Assert.InRange((before - left).ToDouble(), 10, 20);
        Assert.InRange((left - BigDecimal.FromDoubleNoScale(Account.Has(PT_GOLD))).ToDouble(), 0, 10);
        Assert.Equal(150, Account.Has(PT_DIAMOND));
    }

    /// <summary>Another server may have more places than the client's table, or fewer, and leave it to the list what it has sold.</summary>
    [Fact]
    public void AnotherServersOffersAreShownAsFarAsTheyAreKnown()
    {
        var places = Market.Items.Count;
        var piece = client.Mine(() => CEquipmentItem_Manager.Instance.GetInfoList()[0].Index);
        foreach (var (sent, known) in new[] { (places + 2, places), (3, 3) })
        {
            client.Hear(new rs_market_list
            {
                marketType = (sbyte)MarketType.Honor, tableIndices = Several(piece), itemAmounts = Several(1), marketItems = Several((sbyte)MarketItemType.Equipment),
                status = Several((sbyte)0), buyCounts = Several(0),
            });
            Assert.Equal(Enumerable.Repeat(piece, known), Market.Items.Select(item => item.TableIndex));

            List<T> Several<T>(T value) => [.. Enumerable.Repeat(value, sent)];
        }
        client.Hear(new rs_market_buy { marketType = (sbyte)MarketType.Honor, tableIndex = piece, itemPos = 2, itemAmount = 1 });
        Assert.IsType<UI_PopupObtainItem>(client.Mine(() => Popups.OpenPopupList[^1]));
    }

    void Buy(int place)
    {
        client.Mine(() => client.Host.GlobalRoot.GetAllBelow<MarketCard>().First(card => card.dataIndex == place).Buy!.Button.Click());
        game.Run(0.5f);
    }

    void LoseTheLine()
    {
        game.Type("drop all");
        game.Run(0.1f);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
    }
}
