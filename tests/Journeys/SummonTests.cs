/*
 * Plays a visitor at the altars, where the server decides who comes and the client makes a show of
 * it. Most tests press a button of the tab by its node name, tap an offer by its text, and read
 * the outcome from the popup that Result finds, from the tab's labels and from the server's
 * Account. Bring replaces chance: it has the server hand out chosen gifts. Since the show runs in
 * steps, the seconds between taps matter, and the numbers passed to game.Run and Tap are part of
 * what is tested.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player at the altars, with the server that decides who comes.</summary>
public sealed class SummonTests : JourneyTest
{
    readonly UITabMenu_Gacha tab;

    public SummonTests()
    {
        tab = (UITabMenu_Gacha)client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_Summon))!;
        game.Run(0.1f);
    }

    [Fact]
    public void AnotherTapOnTheTabLeadsToTheFirstAltar()
    {
        Tap("Artifacts");
        client.Mine(tab.OnReOpenTab);
        game.Run(0.1f);
        Assert.Equal(client.Text("1300707"), tab.mileageNameLabel!.Text);
    }

    [Fact]
    public void AKnightStepsOutOfTheGateAndIsThePlayers()
    {
        Have(PT_SUMMON_N_TICKET_KNIGHT, 3);
        Press("nomalBtn");
        Tap("Summon one");
        game.Run(1);
        // After a second the gate is still in the way, so there is nothing to confirm yet.
        Assert.False(Sees("OK"));
        game.Run(2);
        var (popup, row) = (Result, client.Models.mGacha.summon_buy_protocol!.rewardTypeParam[0]);
        Assert.Equal(client.Text($"{CharacterRow(row).LocalNameIndex}"), popup.One!.nameLabel!.Text);
        Assert.Contains(client.Models.mlCharacter.Knights, knight => knight.tableIndex == row);
        Tap("OK");
        // One of three tickets is gone, and one of the hundred points is earned, which leaves 99.
        Assert.Equal(("2", "99 to go until a premium ticket"), (tab.normalAmountLabel!.Text, tab.normalMileageLabel!.Text));
    }

    [Fact]
    public void TicketsThatComeMeanwhileCount()
    {
        Press("nomalBtn");
        // The dialog is already open, so its text has to follow the new balance without being
        // reopened.
        Have(PT_SUMMON_N_TICKET_KNIGHT, 12);
        Assert.True(Sees("Enough for 12"));
    }

    /// <summary>Four for shards. Others come by a ticket, one after the other.</summary>
    [Fact]
    public void TheAltarOfRunesSellsThemAndBringsOthers()
    {
        Have(PT_RUNE_PIECE, 100);
        Tap("Runes");
        var (altar, market) = (tab.RuneSummon!, client.Models.mlMarket.Get(MarketType.Rune));
        // Kept from before the purchase, to look the rune up among the player's own afterwards.
        var rune = market.Items[0].TableIndex;
        foreach (var times in new[] { 1, 2 })
        {
            // Clicks the button itself and not its place on the screen, so that the second round
            // tries what a hand couldn't. It has to buy nothing.
            client.Mine(() => altar.mItemSummonFrame[0].PurchaseBtn!.Button.Click()); // the second time there is no button
            game.Run(0.5f);
            if (times == 1) Tap("OK");
            if (times == 1) Tap("OK");
        }
        // One rune costs 40 pieces, so 100 leaves 60. A second purchase would show as 20 pieces or
        // two runes.
        Assert.Equal((60, 60, 1), (Account.Has(PT_RUNE_PIECE), client.Models.mlMoney.GetValue(PT_RUNE_PIECE), client.Models.mlKnightRuneModel.FindRuneByTableIndex(rune)!.haveCount));

        // Puts a rune of rank 6 on the client's fourth offer, so that there is something worth a
        // warning.
        client.Mine(() => market.Items[3].TableIndex = CRuneInfo_Manager.Instance.GetInfoList().First(row => row.Rank == 6).Index);
        Tap("Other offers");
        Assert.Equal(client.Text("150019"), Assert.Single(client.Boxes)); // the finest is still there
        Tap("Let it go");
        // While the new offers arrive, touches are blocked and the old ones are already hidden.
        Assert.True(altar.BlockTouch!.IsActive);
        Assert.DoesNotContain(altar.mItemSummonFrame, frame => frame.Body!.IsActive);
        game.Run(3.5f);
        Assert.False(altar.BlockTouch.IsActive);
        Assert.All(altar.mItemSummonFrame, frame => Assert.True(frame.Body!.IsActive && frame.PurchaseBtn!.Node.IsActive));
        Assert.Equal(2, market.RemainUpdateCount);

        // Those who don't want the spectacle still see that others have come.
        client.Mine(() => client.Models.mlAccount.SetSummonEffect(false));
        // Put out by hand, so that only a new arrival can light them again.
        foreach (var frame in altar.mItemSummonFrame) frame.Arrival!.SetActive(false);
        Tap("Other offers");
        // Chance may have brought one of the finest, and then the warning comes here too.
        if (client.Boxes.Any()) Tap("Let it go");
        game.Run(0.3f);
        Assert.All(altar.mItemSummonFrame, frame => Assert.True(frame.Arrival!.IsActive));
        Assert.Equal(1, market.RemainUpdateCount);

        // A ticket that he only buys takes nothing away.
        Have(PT_SUMMON_TICKET_RUNE, 0);
        Have(PT_DIAMOND, 100);
        // The finest lies there again, so a missing warning can't be explained by poor offers.
        client.Mine(() => market.Items[3].TableIndex = CRuneInfo_Manager.Instance.GetInfoList().First(row => row.Rank == 6).Index);
        // Have changes the server's account, and the client has to hear of it before it can know
        // that no ticket is left.
        client.Session.On_rq_currency_data(PT_SUMMON_TICKET_RUNE);
        game.Run(0.1f);
        Tap("Other offers");
        Assert.Empty(client.Boxes);
        Assert.True(Sees(client.Text("174120")));
    }

    /// <summary>The double click that summons is no hurry yet. Eleven come for ten premium tickets.</summary>
    [Fact]
    public void TwoTapsAreEnoughForTen()
    {
        Have(PT_SUMMON_P_TICKET_KNIGHT, 12);
        Press("premiumBtn");
        Tap("Summon ten", 0);
        // Waits for the show itself, as the taps that follow are timed from its beginning.
        game.Until(() => client.Mine(() => Popups.OpenPopupList.Any(popup => popup is UI_PopupSummonDirection)));
        Anywhere();
        // This tap comes right after the gate appeared and is taken for the rest of the double
        // click.
        Assert.True(Result.Gate!.IsActive);
        game.Run(0.5f);
        Anywhere();
        // The same tap half a second later does open the gate, and the next one shows the others.
        Assert.False(Result.Gate!.IsActive);
        game.Run(0.5f);
        Anywhere();
        Assert.Equal(11, Result.Cells.Count(cell => cell.Body!.IsActive));

        // One tap too many, where the next summon is about to be offered, buys nothing.
        client.Mine(() => hand.Tap(360, 1290));
        // Ten of twelve were paid for the first summon, and the stray tap took none of the rest.
        Assert.Equal(2, Purse(PT_SUMMON_P_TICKET_KNIGHT));
        game.Run(0.7f);

        // The next one costs the two that are left, and comes from here.
        Tap("Summon ten");
        Assert.Equal(2, Purse(PT_SUMMON_P_TICKET_KNIGHT));
        Tap("Cancel"); // the way to the shop
        Tap("Summon one", 3);
        // The answer holds one reward, so the two tickets went into a single summon and not into
        // part of a ten.
        Assert.Single(client.Models.mGacha.summon_buy_protocol!.rewardType);
    }

    /// <summary>His taps go on, where somebody has come by then, or the next ten are about to be offered.</summary>
    [Theory]
    [InlineData(0.04f)]
    [InlineData(0.6f)] // somebody who holds the button down
    public void WhoeverHurriesOnBuysTenOnce(float held)
    {
        Have(PT_SUMMON_P_TICKET_KNIGHT, 40);
        Press("premiumBtn");
        // The place is noted before the first tap, because the button goes away while the hand
        // goes on at the same spot.
        HurryOn(client.Mine(() => Popups.OpenPopupList.OfType<UI_PopupSummonDialog>().Single().Offers!.SummonTen!.Node.WorldPosition));
        // Ten taps may cost ten tickets only, 40 - 10 = 30, and must leave just the show open.
        Assert.Equal((30, 1), (Account.Has(PT_SUMMON_P_TICKET_KNIGHT), client.Mine(() => Popups.OpenPopupList.Count)));
        game.Run(1);
        HurryOn(Result.Again!.SummonTen!.Node.WorldPosition);
        // The offer under the result is hurried in the same way, and again one summon is bought:
        // 30 - 10 = 20.
        Assert.Equal(20, Account.Has(PT_SUMMON_P_TICKET_KNIGHT));

        // His hand may tremble while he looks who has come, and he may hold a key down while he tells his friends.
        for (var moves = 0; moves < 40; moves++)
        {
            // The pointer goes back and forth by one unit. Neither that nor a held key is a tap,
            // so the offer has to appear in spite of them.
            client.Mine(() => hand.Point(360 + moves % 2, 1290));
            client.Host.Input.KeyDown(Key.V);
            game.Step();
        }
        Assert.True(Sees("Summon ten"));

        void HurryOn(Vec3 place)
        {
            for (var taps = 0; taps < 10; taps++)
            {
                // Press and release are apart, since how long the button is held is what the two
                // cases differ in.
                client.Mine(() => hand.Press(place.X, place.Y));
                game.Run(held);
                client.Mine(hand.Release);
                game.Run(0.2f);
            }
        }
    }

    /// <summary>Where "Summon ten" was lies the button of another summon. He would be told that he has no tickets for that.</summary>
    [Fact]
    public void WhoeverHurriesASlowServerOpensNoOtherSummon()
    {
        Have(PT_SUMMON_P_TICKET_KNIGHT, 10);
        Press("premiumBtn");
        game.Type("late 2");
        Tap("Summon ten", 0.6f);
        Press("nomalBtn");
        // The answer is still under way, so the tap on the other button must be swallowed.
        Assert.Empty(client.Mine(() => Popups.OpenPopupList.OfType<UI_PopupSummonDialog>()));
        game.Run(6);
        Tap("OK");
        Press("nomalBtn");
        // Once the result is closed, the same button has to work again.
        Assert.True(Sees("Summon ten"));
    }

    [Fact]
    public void TheBackKeyShowsWhoHasCome()
    {
        Press("premiumBtn");
        Tap("Summon one", 0.8f);
        Assert.True(Result.Gate!.IsActive);
        // The first press only cuts the show short; closing the popup takes a second one.
        Back();
        Assert.True(Result.One!.Body!.IsActive);
        Back();
        Assert.Empty(client.Mine(() => Popups.OpenPopupList));
    }

    [Fact]
    public void WhoeverDislikesTheGateSeesNone()
    {
        client.Mine(() => Host.Current.Preferences.Set("CharacterSummon_AnimationToggle", false));
        Press("premiumBtn");
        Tap("Summon one", 1);
        // With the gate a second isn't enough for the OK, without it he is already there.
        Assert.True(Sees("OK"));
    }

    /// <summary>Whoever hurries away leaves him in the air.</summary>
    [Fact]
    public void NobodyComesWhereAGreatOneIsStillFalling()
    {
        client.Mine(() => Host.Current.Preferences.Set("CharacterSummon_AnimationToggle", false));
        Bring(110, Two(grade: 5), 0.5f);
        // Half a second is too short for the landing, so the cell is left in the middle of its
        // movement.
        client.Mine(Popups.CloseAll);
        Bring(110, Two(grade: 3), 0.5f);
        // The first cell has to be back at full size for the next guest, whatever the interrupted
        // fall had made of it.
        Assert.Equal((true, Vec3.One), (Result.Cells[0].Body!.IsActive, Result.Cells[0].Body!.Scale));

        List<Gift> Two(int grade) => [.. client.Mine(() => CCharacter_Manager.Instance.GetInfoList()).Where(knight => knight.Rank == grade).Take(2)
            .Select(knight => new Gift(GachaRewardType.CHARACTER, knight.Index, 1))];
    }

    [Fact]
    public void TheFreeOneIsFreeOnceADay()
    {
        Assert.True(Sees("One is free today!"));
        // No tickets are given in this test, so the free one is the only way to summon.
        Press("premiumBtn");
        Assert.True(Sees("Free"));
        Tap("Summon one", 3);
        Tap("OK");
        Assert.StartsWith("Free in 19:59:", tab.premiumTimeLabel!.Text, StringComparison.Ordinal);
        Press("premiumBtn");
        Tap("Summon one"); // without a ticket
        // Skips the talk up to the first order. The tap without a ticket may not have sent
        // another.
        Assert.DoesNotContain("-> SUMMON_BUY", client.Said().Skip(1 + client.Said().ToList().IndexOf("-> SUMMON_BUY")));
    }

    [Fact]
    public void AHundredPointsKeepTheirPromiseOnce()
    {
        Press("mileageSummonBtn");
        // Without points the button opens nothing and only says how many are missing.
        Assert.Equal((false, "100 to go. Premium summons count."), (Sees("As promised"), Toast));
        Have(PT_DEFINITE_SUMMON_P_CHAR_POINT, 103);
        Press("mileageSummonBtn");
        client.Mine(() => hand.Tap("Summon")); // the topmost
        game.Run(3);
        // The hundred points promise the highest grade that these tests ask for, so a 5 has to
        // come.
        Assert.Equal(5, Result.One!.Shown!.Grade);
        Assert.False(Sees("Summon one"));
        Tap("OK");
        // 103 points less the hundred that were spent.
        Assert.Equal("3/100", tab.mileageValueLabel!.Text);
    }

    [Fact]
    public void NormalPointsBecomeATicket()
    {
        Have(PT_SUMMON_N_CHAR_POINT, 220);
        // Both taps fall into one turn of the client, so the server can't have answered the first
        // before the second. TryTap puts up with a button that is gone.
        client.Mine(() =>
        {
            hand.Tap("Take your premium ticket");
            hand.TryTap("Take your premium ticket");
        });
        game.Run(0.5f);
        // 220 points would pay for two tickets, but the double tap may fetch just one.
        Assert.Equal("1", tab.premiumAmountLabel!.Text);
        Tap("OK");
        Tap("Take your premium ticket");
        // The second ticket leaves 220 - 200 = 20 points, so 80 are missing for the next.
        Assert.Equal(("2", "80 to go until a premium ticket"), (tab.premiumAmountLabel.Text, tab.normalMileageLabel!.Text));
    }

    /// <summary>Otherwise every impatient tap would be bought when the line is back.</summary>
    [Fact]
    public void WhatIsWantedWithoutALineIsNotBoughtLater()
    {
        // Tickets and points would suffice, so only the missing line can stop the orders below.
        Have(PT_SUMMON_N_TICKET_KNIGHT, 3);
        Have(PT_SUMMON_N_CHAR_POINT, 120);
        Press("nomalBtn");
        client.Session.Disconnect();
        game.Run(0.1f);
        // The three orders and the reconnect happen in one turn, so the line can't come back
        // between them.
        client.Mine(() =>
        {
            Popups.OpenPopupList.OfType<UI_PopupSummonDialog>().Single().Offers!.SummonOne!.Button.Click();
            Session.On_rq_knight_party_member_buy();
            tab.Node.FindDeep("normalMileageBG")!.Get<UIButton>()!.Click();
            Popups.DestroyAllChildren(); // what the player is told
            Session.ReConnect();
        });
        game.Until(() => client.Session.GetLoginComplete);
        // Two seconds after the login, anything that had been kept for later would have been sent.
        game.Run(2);
        Assert.DoesNotContain(client.Said(), line => line is "-> SUMMON_BUY" or "-> KNIGHT_PARTY_MEMBER_BUY");
        Back(); // the question is still open
        Tap("Take your premium ticket");
        // Now that the line is back the ticket can be had, which shows that the lost tap used up
        // nothing.
        Assert.Equal("1", tab.premiumAmountLabel!.Text);
    }

    /// <summary>Each list of free summons tells of the same ones again.</summary>
    [Fact]
    public void TheDotsGoOutWhenThePlayerHasLooked()
    {
        // The marks are kept as nodes, so the same ones can be asked again after the tab has
        // changed.
        var dots = client.Mine(() => tab.SummonTypeToggle!.Toggles.Take(3).Select(toggle => toggle!.Node.FindDeep("Notice")!).ToArray());
        // The first altar is dark because it is the one that is open.
        Assert.Equal([false, true, true], dots.Select(dot => dot.ActiveSelf));
        Tap("Equipment");
        // Asks for the list again, which must not light the dot that the player has just put out.
        client.Session.On_rq_summon_list();
        game.Run(0.2f);
        Assert.Equal([false, false, true], dots.Select(dot => dot.ActiveSelf));
    }

    [Fact]
    public void AFreeOneThatComesWhileThePlayerIsElsewhereLightsItsDot()
    {
        UseTheFreeOne();
        Tap("Runes");
        SkipADay();
        // The dot belongs to the altar of the knights, which isn't open while the day changes.
        var dot = client.Mine(() => tab.SummonTypeToggle!.Toggles[0]!.Node.FindDeep("Notice")!);
        Assert.True(dot.ActiveSelf);
        Tap("Knights");
        Assert.False(dot.ActiveSelf);
    }

    [Fact]
    public void AFreeOneThatComesWhileThePlayerThinksItOverIsOffered()
    {
        UseTheFreeOne();
        Press("premiumBtn");
        Assert.True(Sees("Not enough for one"));
        SkipADay();
        // The open dialog has to drop its refusal by itself, as the free one can now be taken.
        Assert.False(Sees("Not enough for one"));
    }

    /// <summary>The last piece of a set, and a copy of one that was there. The set counts once.</summary>
    [Fact]
    public void WhatANewThingCompletesIsTold()
    {
        var set = client.Mine(() => CSetEquipmentItem_Manager.Instance.GetInfoList()[0].SetEquipmentIndexes);
        // Gives the set without its first piece, which must not yet count as complete.
        Bring(110, [.. set.Skip(1).Select(piece => new Gift(GachaRewardType.EQUIPMENT, piece, 1))]);
        Assert.True(Sees("No set completed"));
        Bring(110, new Gift(GachaRewardType.EQUIPMENT, set[0], 1), new Gift(GachaRewardType.EQUIPMENT, set[1], 1));
        Assert.Equal("Sets completed: 1", Result.News!.Text!.Text);
        // The first piece is new and completes the set, while the second was already there and
        // gets no mark.
        Assert.Equal([true, false], Result.Cells.Take(2).Select(cell => cell.NewMark!.IsActive));
    }

    [Fact]
    public void AKnownKnightBringsSoulStonesAndNewOnesOpenSecretFiles()
    {
        var known = client.Models.mlCharacter.Knights.First();
        Bring(10, new Gift(GachaRewardType.CHARACTER, known.tableIndex, 1));
        // A knight who is already there is turned into as many stones as his own row says.
        Assert.Equal($"+{known.table!.SoulStone}", Result.One!.stonesLabel!.Text);
        Tap("No secret file opened"); // leads nowhere
        Assert.True(Sees("No secret file opened"));
        // Takes the first file that is still closed and the knights in it whom the player lacks.
        // Entries that aren't above zero name nobody.
        var missing = client.Mine(() => client.Models.mSecretFile.GetSecretFileList().First(file => !file.IsOpen).Table.Target_Index
            .Where(knight => knight > 0 && GeneralUtils.IsObtainNewCharacter(knight)).ToArray());
        Bring(10, [.. missing.Select(knight => new Gift(GachaRewardType.CHARACTER, knight, 1))]);
        Assert.StartsWith("Secret files opened: ", Result.News!.Text!.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void AKnightWhoCanBePromotedNowSaysSo()
    {
        var great = client.Mine(() => CCharacter_Manager.Instance.GetInfoList().First(row => row is { Type: CharacterType.UNIT, Rank: 5, EvolutionGrade: 0 })).Index;
        Bring(10, new Gift(GachaRewardType.CHARACTER, great, 1));
        // A first copy alone isn't enough for a promotion.
        Assert.False(Result.One!.PromoGuide!.IsActive);
        // Twenty of each required knight and another of himself are more than one promotion should
        // need. Empty places in the requirement are left out.
        Bring(10, [.. client.Mine(() => K75CharacterUtil.GetNextPromotion(client.Models.mlCharacter.FindHoldCharacter(great)!))!.RequireCharacter.Where(knight => knight > 0)
            .SelectMany(knight => Enumerable.Repeat(new Gift(GachaRewardType.CHARACTER, knight, 1), 20)), new Gift(GachaRewardType.CHARACTER, great, 1)]);
        // Comes alone once more, because Result.One shows a summon of one, while several share the
        // cells.
        Bring(10, new Gift(GachaRewardType.CHARACTER, great, 1));
        Assert.True(Result.One.PromoGuide.IsActive);
    }

    [Fact]
    public void AnEventShowsWhomItIsAboutUntilItEnds()
    {
        var knight = client.Mine(() => SampleParty.Knight(2));
        client.Mine(() =>
        {
            // Two events run side by side, and the second names a number without a knight, which
            // the showcase has to get over.
            var events = SampleParty.Events(EventType.PROBABILITY, EventType.PROBABILITY);
            (events.param1, events.param3, events.remainTime) = ([knight.tableIndex, 5], [1, 1], [7, 7]); // nobody has the number 5
            client.Models.mlEvent.OnResponseEventData(events);
        });
        // 5.5 s are still within the 7 that the events last, and the 2 s further down carry it to
        // 7.5, past their end.
        game.Run(5.5f);
        Assert.Equal((knight.tableIndex, true), (tab.Showcase!.Shown!.Index, tab.EventTimer!.IsActive));
        var news = $"Today {tab.Showcase.Shown.Name} comes twice as often.";
        Assert.EndsWith(news, Odds(), StringComparison.Ordinal);
        game.Run(2);
        Assert.DoesNotContain(news, Odds(), StringComparison.Ordinal);
        // With the event over, the showcase has to turn to somebody else.
        Assert.NotEqual(knight.tableIndex, tab.Showcase.Shown!.Index);
        Assert.False(tab.EventTimer.IsActive);

        // Opens the list of odds anew at each call, so that the text is made from the events as
        // they stand then.
        string Odds() => client.Mine(() =>
        {
            var odds = Popups.RequestOpenPopUpUI<UI_PopupSummonPercent>(UI_TYPE.UI_SUMMON_PERCENT_POPUP)!;
            odds.SetData(isProbabilityView: true, SummonTab.Character);
            return odds.kProbabilityDescLabel!.Text;
        });
    }

    /// <summary>Only the game's own port is open, so its picture can't be had.</summary>
    [Fact]
    public void AnEventWithoutItsPictureOpensNoEmptyWindow()
    {
        for (var days = 2; days > 0; days--) SkipADay(); // to a Wednesday
        client.Mine(client.Models.mlEvent.RequestEventData);
        game.Run(0.5f);
        client.Mine(() => Screens.Request_UIClose(UI_TYPE.UI_TabMenu_Summon));
        // The tab is closed and opened again, as opening it is when a window about the event could
        // come up.
        client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_Summon));
        Assert.Empty(client.Mine(() => Popups.OpenPopupList));
        // Asking for the picture must bring an explanation and still no window.
        client.Mine(() => tab.eventBanner!.Node.GetAbove<UIButton>()!.Click());
        Assert.True(Sees(client.Text("events.picture.late")));
        Assert.Empty(client.Mine(() => Popups.OpenPopupList));
    }

    /// <summary>
    /// Leaves the player without a free summon and back at the altar, with the result closed.
    /// </summary>
    void UseTheFreeOne()
    {
        Press("premiumBtn");
        Tap("Summon one", 3);
        Tap("OK");
    }

    void SkipADay()
    {
        game.Skip(24 * 3600);
        // The client learns of new free summons from this list, so moving the clock alone wouldn't
        // show them.
        client.Session.On_rq_summon_list();
        game.Run(0.5f);
    }

    /// <summary>As if chance had wanted it so.</summary>
    void Bring(int summon, params List<Gift> gifts) => Bring(summon, gifts, seconds: 5);

    void Bring(int summon, List<Gift> gifts, float seconds)
    {
        // Single demands that exactly one visitor is connected. Give only prepares the answer on
        // the server, so Publish and some time have to follow before the client shows it.
        game.Server.Visitors.Single().Subject<Treasury>().Give(new rs_summon_buy { tableindex = summon }, gifts);
        game.Server.Publish();
        game.Run(seconds);
    }

    /// <summary>
    /// Looked up anew at each use, and fails unless exactly one such popup is open.
    /// </summary>
    UI_PopupSummonDirection Result => client.Mine(() => Popups.OpenPopupList.OfType<UI_PopupSummonDirection>().Single());

    BS_BASE_CHARACTER CharacterRow(int row) => client.Mine(() => CCharacter_Manager.Instance.GetInfo(row))!;

    /// <summary>
    /// Finds the button by the name of its node, where Tap goes by the text that the player reads.
    /// </summary>
    void Press(string button)
    {
        client.Mine(() => hand.Tap(tab.Node.FindDeep(button)!));
        game.Run(0.5f);
    }

    /// <summary>For what has to be seen at a certain moment.</summary>
    void Tap(string text, float then)
    {
        client.Mine(() => hand.Tap(text));
        game.Run(then);
    }

    void Anywhere()
    {
        // A spot away from the offers, for taps that should only hurry the show along.
        client.Mine(() => hand.Tap(360, 300));
        game.Run(0.1f);
    }
}
