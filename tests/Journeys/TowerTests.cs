/*
 * Climbs the tower, fights, and reads the results, the ranking and the weekly reward, also when
 * answers come late, are refused or get lost. The constructor leaves each test on the tower's
 * page. From there Climb passes the door and waits for the battle, Kill fells the monsters, and
 * Win also waits for the result; tests that meddle at the door make those taps themselves. Account
 * holds the server's figures and Tower the client's, and several tests check that the two agree.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>From the world map up the tower and back, with the server that keeps it.</summary>
public sealed class TowerTests : JourneyTest
{
    public TowerTests()
    {
        OpenLobby();
        Tap("World", "The tower");
    }

    K75GameModel Game => client.Models.mlGame;
    K75DGodFloorModel Tower => client.Models.mlDGodModel;
    /// <summary>
    /// Looked up at each use, so that a test which fights twice reads the present battle. It
    /// presumes that the tower has been entered.
    /// </summary>
    DGodScene Scene => client.Mine(() => DGodScene.Instant)!;
    /// <summary>
    /// The server's count. The client's own is Tower.Tickets.RemainEntryCount.
    /// </summary>
    double Tickets => Account.Has(CurrencyType.PT_DST_CHALLENGE);

    [Fact]
    public void AWonFloorOpensTheNextOneAndTheRoadGoesOn()
    {
        // Taken before the climb: one ticket must go, and the road must later resume at the same
        // stage.
        var (tickets, stage) = (Tickets, Game.PlayStage);
        var page = client.Mine(() => client.Host.SceneRoot.GetAllBelow<UITabMenu_DestructionGod>().First());
        Assert.True(Sees("Your place: -") && !page.rankRewards.Any(reward => reward.Node.IsActive)); // he has no points yet
        Climb();
        Assert.Equal((K75BattleType.DGodBattle, true, tickets - 1), (Game.BattleType, client.Host.Screen.IsLandscape, Tickets));
        Win();
        Assert.True(Sees("Victory!") && Sees("Floor 1"));
        Assert.Equal((2, true), (Account.TowerFloor, Account.Has(CurrencyType.PT_ARTIFACT_DOJAGI) > 0));
        // Client and server each have a figure for the points; they must agree to three decimals.
        Assert.Equal(Account.TowerSeason.In(game.Server.Week).Points, Tower.KillPoint, 3);

        Tap("Climb on");
        // "Climb on" leads to the next floor without the question at the door, so Climb wouldn't
        // find its buttons here.
        Begin();
        Assert.True(Sees("Floor 2"));
        Win();
        Tap("OK");
        game.Run(1);
        Assert.True(Sees("World") && Sees("Highest: 3"));
        Assert.Equal((K75BattleType.MainBattle, false, stage), (Game.BattleType, client.Host.Screen.IsLandscape, Game.PlayStage));
        // The battle type alone doesn't show that the road is alive again; its knights must be
        // back, too.
        game.Until(() => client.Mine(() => MBattleScene.Instant)!.Group.MyGroupAttr.ActiveCharacters.Count > 0);
    }

    /// <summary>The road goes on where the absence has led.</summary>
    [Fact]
    public void WhoeverMinimisesTheGameInTheTowerReadsTheRightStageOnTheRoad()
    {
        (Account.HeroLevel, Account.TopStage) = (5, 1000);
        Climb();
        Minimise(8 * 3600);
        game.Run(1);
        Tap("Give up");
        game.Run(1);
        Back();
        game.Run(1);
        // Eight hours must have brought the road to stage 10 at least, but not past TopStage. The
        // label has to name the same stage as the model.
        Assert.InRange(Game.PlayStage, 10, 1000);
        Assert.Equal($"Stage {Game.PlayStage}", client.Host.SceneRoot.GetAllBelow<UI_Game>().Single().stageLabel!.Text);
    }

    /// <summary>684 vases are 640 and 7 percent, though 640 are less than 684 / 1.07.</summary>
    [Fact]
    public void TheResultTellsWhatTheDoorHasPromisedAndWhatTheGodAdds()
    {
        // The floor is changed on the server, so the page is left and opened again once the client
        // has asked for the news.
        Back();
        Account.TowerFloor = 9;
        client.Mine(() => client.Session.On_rq_accumulation_info());
        Tap("The tower");
        Assert.True(Sees("640"));
        Climb();
        // Set only after the door has promised 640. With 7 percent that makes 684.8, of which 684
        // are paid, and the result must split them into 640 and 44. Working back from 684 would
        // give 639.25.
        client.Mine(() => Tower.CurrGodCharData!.artifactObtainAmountPercent = 7);
        Win();
        Assert.True(Sees("640") && Sees("+44 (7%)"));
        Assert.Equal(684, Account.Has(CurrencyType.PT_ARTIFACT_DOJAGI));
    }

    [Fact]
    public void AVictoryInTheLastMomentCountsNoPointsForTime()
    {
        // Without a percentage the time left is worth nothing, so the victory needn't really come
        // at the last moment.
        client.Mine(() => K75PAM.Instant.DGodTimeSavePercent = 0);
        Climb();
        Kill();
        game.Run(2);
        Assert.True(Sees("Victory!") && !Sees("+0"));
    }

    /// <summary>It would lie over the next battle.</summary>
    [Fact]
    public void TheSoundTestClosesWithTheBattle()
    {
        Climb();
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_SOUND_TEST_POPUP_TEMP));
        Win();
        Assert.Equal([UI_TYPE.UI_POPUP_DGOD_RESULT], client.Mine(() => Popups.OpenPopupList.Select(popup => popup.uiType).ToArray()));
    }

    /// <summary>Its layout has sample numbers, which are nobody's.</summary>
    [Fact]
    public void OfAFloorThatTheClientDoesntKnowNothingIsTold()
    {
        // Shows that the button was there, so that its absence below is due to the message.
        Assert.True(Sees("Floor 1") && Sees("Climb"));
        client.Hear(new rs_dgod_info { floorindex = 71, remainseason = 1000 });
        game.Run(0.1f);
        Assert.False(Sees("Climb"));
    }

    /// <summary>Nobody may yet.</summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 2)]
    public void WhoeverMayChooseHisFloorTapsIt(bool mayChoose, int floor)
    {
        Back();
        Account.TowerFloor = 3;
        Tower.PossibleEnterCompletedFloor = mayChoose;
        Tap("The tower");
        // This tap may come to nothing: without permission the floor stays at 3, with it the
        // choice falls to 2.
        client.Mine(() => hand.TryTap("Floor 2"));
        game.Run(0.2f);
        Assert.Equal(floor, Tower.CurrFloor!.floorNum);
        client.Mine(() =>
        {
            // A row that has served another floor may still have its listener. The click is called
            // directly, to prove that a row showing the ground chooses nothing even then.
            var row = client.Host.SceneRoot.GetAllBelow<DGodTopFloorView>().First();
            row.SetData(CDestroyFloorData_Manager.Instance.GetInfo(0)!, floor); // as the list does with its rows when it scrolls down
            row.Node.Get<TapListener>()?.Click?.Invoke(row.Node);
        });
        Assert.Equal(floor, Tower.CurrFloor.floorNum); // nobody fights for the ground
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverComesBackFindsTheBattlePaused(bool hasSlept)
    {
        Climb();
        client.Mine(() =>
        {
            // A device that has slept gives no notice beforehand; then only the clock's leap of
            // 600 seconds tells of the absence.
            if (!hasSlept) client.Host.SetPaused(true);
            client.Host.Clock.Skip(600);
            client.Host.SetPaused(false);
        });
        game.Run(0.5f);
        Assert.True(Sees("Paused"));
    }

    [Fact]
    public void ThePausedBattleWaitsAndWhoGivesUpKeepsHisPoints()
    {
        Climb();
        game.Run(1);
        Back();
        // Read during the pause. It must be the same two seconds later, and less once the second
        // Back has let the battle go on.
        var left = Scene.CurrentBattleTime;
        game.Run(2);
        Assert.True(Sees("Paused"));
        Assert.Equal(left, Scene.CurrentBattleTime);
        Back();
        game.Run(1);
        Assert.True(!Sees("Paused") && Scene.CurrentBattleTime < left);

        Back();
        Tap("Give up");
        game.Run(1);
        Assert.True(Sees("Defeat"));
        // Giving up opens no new floor, and the server no longer counts him as inside.
        Assert.Equal((1, 0), (Account.TowerFloor, Account.TowerFloorEntered));
        Back();
        Assert.Equal(K75BattleType.MainBattle, Game.BattleType);
    }

    [Fact]
    public void WhoeverIsntLetInIsBackInTheLobby()
    {
        // Climb would wait here for a battle that never begins.
        Tap("Climb");
        Tap("Off we go");
        game.Run(0.6f); // until just before he knocks
        game.Type("refuse 1");
        game.Run(1);
        Assert.True(Sees("World") && Sees("The tower"));
        Assert.Equal((K75BattleType.MainBattle, false), (Game.BattleType, client.Host.Screen.IsLandscape));
    }

    /// <summary>With his last ticket, which the server has taken by then.</summary>
    [Fact]
    public void WhoeverIsTiredOfWaitingGoesHomeAndKeepsHisTicket()
    {
        Have(CurrencyType.PT_DST_CHALLENGE, 1);
        // The answer takes five seconds. After three he still waits and turns back; when it comes
        // after all, it must neither pull him into the tower nor cost the client's ticket.
        game.Type("late 5");
        Tap("Climb", "Off we go");
        game.Run(3);
        Assert.True(Sees(client.Text("tower.waiting")));
        Back();
        Assert.True(Sees("World") && Sees("The tower"));
        game.Run(10);
        Assert.Equal((K75BattleType.MainBattle, false, 1), (Game.BattleType, client.Host.Screen.IsLandscape, Tower.Tickets.RemainEntryCount));

        game.Type("late 0");
        // The entry that the server has already charged is still good, so the same ticket serves
        // for this climb, and only now do both sides count none.
        Climb();
        Assert.False(Sees(client.Text("tower.waiting")));
        Win();
        Assert.Equal((2, 0, 0), (Account.TowerFloor, Tickets, Tower.Tickets.RemainEntryCount));
    }

    [Fact]
    public void WhoeverTurnsBackAtOnceAsksForNothing()
    {
        Tap("Climb", "Off we go");
        Back();
        game.Run(3);
        // No entered floor on the server means that his request was never sent. The climb after it
        // shows that the door still works.
        Assert.Equal((K75BattleType.MainBattle, 0), (Game.BattleType, Account.TowerFloorEntered));
        Climb();
    }

    [Fact]
    public void ALostLineLosesTheBattleButNotAVictory()
    {
        Climb();
        client.Mine(() =>
        {
            // So much life that no monster can fall and turn the expected defeat into a victory.
            foreach (var monster in Scene.Monsters.ActiveCharacters) monster.CharAttr.currHp = new(1e200);
        });
        game.Restart(client);
        game.Run(2);
        Assert.True(Sees("Defeat"));
        Assert.Equal((ArenaState.BattleFinish, Tickets), (Scene.SceneState, Tower.Tickets.RemainEntryCount));

        Tap("Try again");
        Begin();
        game.Type("late 5");
        // The victory is reported while answers are held back, and the server restarts half a
        // second later, before one can arrive. The floor and the vases must still be credited,
        // with the same sum on both sides.
        Kill();
        game.Run(0.5f);
        game.Restart(client);
        game.Run(6);
        Assert.True(Sees("Victory!"));
        Assert.Equal((2, Account.Has(CurrencyType.PT_ARTIFACT_DOJAGI)), (Account.TowerFloor, client.Models.mlMoney.GetValue(CurrencyType.PT_ARTIFACT_DOJAGI)));
    }

    [Fact]
    public void TheLastTicketIsStillGoodIfTheAnswerAtTheDoorIsLost()
    {
        Have(CurrencyType.PT_DST_CHALLENGE, 1);
        game.Type("late 5");
        Tap("Climb", "Off we go");
        // Waits until the server has noted the entry, then breaks the line before its answer is
        // due. Only in that gap is the ticket gone without the client knowing.
        game.Until(() => Account.TowerFloorEntered > 0, 3);
        game.Restart(client);
        game.Run(1);
        Climb();
        Assert.Equal((0, 0), (Tickets, Tower.Tickets.RemainEntryCount));
    }

    [Fact]
    public void WithoutATicketTheShopIsOffered()
    {
        // Emptied on both sides, as the client decides by its own purse whether to ask.
        Account.Pay(CurrencyType.PT_DST_CHALLENGE, Tickets);
        client.Mine(() => client.Models.mlMoney.SetValue(CurrencyType.PT_DST_CHALLENGE, 0, permitSetGold: false));
        Tap("Climb");
        Assert.Equal([client.Text("tower.noTicket")], client.Boxes);
        // Bought past the open question, which must then close by itself.
        Assert.True(client.Mine(client.Session.On_rq_dgod_challenge_buy));
        game.Run(0.5f);
        Assert.Empty(client.Boxes); // he has one after all
    }

    [Fact]
    public void WhoeverHasNoTicketLeftGoesFromTheResultToTheShop()
    {
        Climb();
        // Taken during the battle, so that the lack shows only when he wants to climb on.
        Account.Pay(CurrencyType.PT_DST_CHALLENGE, Tickets);
        Win();
        Tap("Climb on");
        client.Accept();
        game.Run(1);
        Assert.True(Sees("Tower ticket") && !Sees("Victory!"));
        Assert.Equal((K75BattleType.MainBattle, false), (Game.BattleType, client.Host.Screen.IsLandscape));
    }

    [Fact]
    public void TheLastWeekIsPaidWhenThePlayerHasSeenIt()
    {
        // Enough points to be first, which the "No. 1" below relies on.
        Account.TowerSeason.Current(game.Server.Now).Points += 1e9;
        Back(); // to the map
        // Only the server's clock leaps a week. The client hears of it by logging in again, hence
        // the dropped line and the wait.
        game.Server.Host.Clock.Skip(7 * 24 * 3600);
        game.Type("drop all");
        game.Run(0.1f);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        Assert.False(Sees("Your week in the tower")); // he is elsewhere
        Tap("The tower");
        Assert.True(Sees("Your week in the tower") && Sees("No. 1"));
        // Read with the window already open, so the 2000 must come from "Collect" and not from the
        // mere showing.
        var diamonds = Account.Has(CurrencyType.PT_DIAMOND);
        Tap("Collect");
        Assert.Equal(2000, Account.Has(CurrencyType.PT_DIAMOND) - diamonds);
        Back();
        Tap("The tower");
        Assert.False(Sees("Your week in the tower"));
    }

    [Fact]
    public void TheRankingNamesTheBestAndWhatTheyGet()
    {
        var listed = client.Models.mlDGodRanking;
        game.Server.Host.Clock.Skip(24 * 3600); // on a Monday morning few have climbed
        client.Mine(() => hand.Tap(client.Host.SceneRoot.FindDeep("RankingBtn")!));
        game.Run(0.4f);
        Assert.Equal(100, listed.Ranks.Count);
        Tap("Only the best");
        Assert.Equal(6, listed.Ranks.Count);
        Tap("The best twenty");
        Assert.Equal(20, listed.Ranks.Count);
        // Only the part of the name before the slash is looked for on the screen.
        Tap(listed.Ranks[0].userNick.Split('/')[0]);
        Assert.True(Sees(client.Text("ranking.party")));
        Back();
        Tap("Rewards");
        Assert.True(Sees("No. 4 to 10"));
    }

    /// <summary>Bands of places end at 50; further down the share counts, too.</summary>
    [Theory]
    [InlineData(49, null)]
    [InlineData(62, "42%")]
    public void ThePlayersOwnRowKeepsHisPlace(int place, string? share)
    {
        // The share comes with this message alone. The list that follows repeats the place without
        // it, and mustn't wipe it out: 0.42 still reads "42%" at place 62, while at 49 the label
        // is hidden and counts as null.
        client.Hear(new rs_dgod_info { floorindex = 9, rank = place, rankrate = 0.42f });
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopUpDGodRanking>(UI_TYPE.UI_POPUP_DGOD_RANKING))!;
        client.Hear(new rs_dst_ranklist { start = -1, totalRanker = 148, userId = [7], usernick = ["Rye"], floorIndex = [9], totKillPoint = [5], rank = [place] });
        var row = popup.myRankingView!;
        Assert.Equal(($"{place}", share), (row.Rank!.Text, row.Share!.Node.IsActive ? row.Share.Text : null));
    }

    /// <summary>He has risen while the server listed everybody.</summary>
    [Fact]
    public void WhoeverIsListedTwiceHasTheLaterPlace()
    {
        // Number 7 comes first with floor 3 and again with floor 5. The earlier entry goes, which
        // leaves 8 before 7.
        client.Hear(new rs_dst_ranklist { userId = [7, 8, 7], usernick = ["Rye", "Moss", "Rye"], floorIndex = [3, 4, 5], totKillPoint = [1, 2, 3], rank = [1, 2, 3] });
        Assert.Equal([(8, 4), (7, 5)], client.Models.mlDGodRanking.Ranks.Select(one => ((int)one.serialID, one.floorNum)));
    }

    [Fact]
    public void ADrawnBlessingGoesIntoTheBattle()
    {
        Tap("Climb", "Off we go");
        // Dealt from the table's first three instead of drawn, so the test knows which blessing
        // lies where.
        var blessings = client.Mine(() => CSysEffect_Manager.Instance.GetInfoList().Take(3).Select(effect => new K75DgodBuffInfo(effect, effect.Index)).ToArray());
        var pick = client.Mine(() => Screens.GetItem<UI_SelectDGodBuff>(UI_TYPE.UI_SELECT_DGOD_BUFF))!;
        client.Mine(() => pick.Deal(blessings));
        game.Run(3);
        // Three seconds are more than the door needs, so it is the open choice that holds the
        // battle back.
        Assert.Equal(ArenaState.None, Scene.SceneState); // it waits for the player
        client.Mine(() => hand.Tap(pick.infoUIs[1].Node));
        client.Mine(() => hand.Tap(pick.infoUIs[0].Node)); // too late
        Begin();
        Assert.Equal(blessings[1], Tower.FloorBuffInfo);
    }

    void Climb()
    {
        // Needs the tower's page in view and a ticket, or an entry already paid for.
        Tap("Climb", "Off we go");
        Begin();
    }

    void Begin() => game.Until(() => Scene.SceneState == ArenaState.Battle);

    void Kill() => client.Mine(() =>
    {
        // Goes through a copy, since a monster that falls may leave the list, and a list that
        // changes during the loop would throw.
        foreach (var monster in Scene.Monsters.ActiveCharacters.ToArray()) monster.ActionDamageOfTime(new(1e200));
    });

    void Win()
    {
        Kill();
        // Returns with the result still open, so the caller can read it or tap its buttons.
        game.Until(() => Sees("OK"));
    }
}
