/*
 * Plays the arena through the client's screens against a running server, and checks both what is
 * shown and what the account holds. The constructor taps its way to the duel page, so each test
 * starts there. A typical test finds an opponent, lets Decide bring one of the two gates down and
 * calls AssertOnTheRoad to see that the ordinary battle goes on. Typed lines such as "refuse 1" or
 * "late 5" make the server decline or delay its answers, while Stop and Restart break the line.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>From the world map into the arena, against whom the server finds.</summary>
public sealed class DuelTests : JourneyTest
{
    /// <summary>
    /// Where the road stood before the first duel; AssertOnTheRoad allows this stage or the next.
    /// </summary>
    readonly int stage;

    public DuelTests()
    {
        OpenLobby();
        Tap("World", "Duels");
        stage = client.Models.mlGame.PlayStage;
    }

    /// <summary>
    /// Looked up again at each use, so that a test which goes from the road into a duel and back
    /// sees the scene of the moment.
    /// </summary>
    MBattleScene Scene => client.Mine(() => MBattleScene.Instant)!;
    K75PvPModel Duels => client.Models.mlPvP;
    UITabMenu_PvP Page => client.Mine(() => client.Seen<UITabMenu_PvP>().Single());

    /// <summary>
    /// Two duels in a row, each for one of three tickets, hence "2/3" after the first. The win pays
    /// 9 honour and the defeat 3, which makes 12; the streak goes to 1 and back to 0, and one win
    /// in two duels reads "50.00%".
    /// </summary>
    [Fact]
    public void AWonDuelPaysAndLeadsToTheNextOne()
    {
        Assert.Equal((0, 0), (Duels.CurrentRank, Page.LeagueRewards.Count(reward => reward.Node.IsActive))); // he hasn't fought yet
        Tap("Find an opponent");
        Assert.Equal("-", Page.MySide!.Rank!.Text);
        Assert.True(Sees(Duels.OpponentName) && Sees($"Lv.{Duels.OpponentHeroLv}") && Sees("Give up") && !Sees("World"));
        client.Mine(() => hand.Key(Key.Escape)); // he asks himself whether to give up, and wins meanwhile
        Decide(isWin: true);
        // The question that Escape opened has to vanish with the duel it was about, or it would
        // stand in front of the result.
        Assert.Empty(client.Boxes);
        Assert.True(Sees("Victory!") && Sees("2/3"));
        Assert.Equal((9, 2), (Account.Has(PT_HONOR_COIN), Account.Has(PT_PVP_CHALLENGE)));
        AssertOnTheRoad();
        Assert.Equal((1, 1, 1), (Duels.GameCount, Duels.WinCount, Duels.ContinuousWinCount));
        Assert.InRange(Duels.CurrentRank, 1, 121);

        Tap("Next opponent");
        Assert.True(Sees("Give up") && !Sees("Victory!"));
        Decide(isWin: false);
        Assert.True(Sees("Defeat"));
        Assert.Equal((9 + 3, 2, 0), (Account.Has(PT_HONOR_COIN), Duels.GameCount, Duels.ContinuousWinCount));
        AssertOnTheRoad();
        Tap("OK");
        Assert.True(Sees("50.00%") && Sees("World"));
    }

    /// <summary>
    /// The tests start on a Monday, so four days later it is Friday. The usual 9 honour is shown as
    /// "9 +9" and paid as 18, and the page of rewards names the event.
    /// </summary>
    [Fact]
    public void OnFridaysDuelsPayTwiceAndSaySo()
    {
        game.Server.Host.Clock.Skip(4 * 24 * 3600); // since Monday
        game.Run(0.2f);
        Tap("Find an opponent");
        Decide(isWin: true);
        Assert.True(Sees("9 +9"));
        Assert.Equal(18, Account.Has(PT_HONOR_COIN));
        Tap("OK", "Your place pays");
        Assert.True(Sees(client.Text("duel.event")));
    }

    /// <summary>What a number of duels pays has come by mail by then. Either clock may be the first to know.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnMondayNoPayOfLastWeekIsPromised(bool isServerFirst)
    {
        Tap("Find an opponent");
        Decide(isWin: true);
        Tap("OK");
        Back(); // to the map, which has a dot for it
        // The promise has to be there first, or its absence a week later would prove nothing.
        Assert.True(IsPayPromised());
        game.Server.Host.Clock.Skip(7 * 24 * 3600);
        // When the server is first, the client's own clock stays in the old week, and the promise
        // must go all the same. Otherwise both clocks have moved before anything runs.
        if (!isServerFirst) client.Host.Clock.Skip(7 * 24 * 3600);
        game.Run(1);
        Assert.Single(Account.Mailbox, mail => mail.Message.StartsWith("mail.duels"));
        Assert.False(IsPayPromised());

        bool IsPayPromised() => client.Models.mlPvpRanking.Rewards.Any(reward => reward.Progress == PvpAchieveProgress.Reached);
    }

    /// <summary>
    /// The first duel is won in earnest, to leave 1 duel and 9 honour that the refused one must not
    /// change.
    /// </summary>
    [Fact]
    public void AnEndThatTheServerRefusesIsNoVictory()
    {
        Tap("Find an opponent");
        Decide(isWin: true);
        Tap("Next opponent");
        var counted = 0;
        // Notes the count at the moment the end is announced. It starts at 0, so the 1 below shows
        // two things: the event came in spite of the refusal, and the refused duel was not
        // counted, which would have made 2.
        client.Mine(() => ReferenceManager.Instant.PvPBattleEnd.Add(_ => counted = Duels.GameCount));
        game.Type("refuse 1");
        client.Mine(() => Duels.End(isWon: true));
        game.Run(0.5f);
        Assert.True(Sees(client.Text("eFAIL")) && Sees("Find an opponent") && !Sees("Victory!"));
        Assert.Equal((1, 9), (counted, Account.Has(PT_HONOR_COIN)));
        AssertOnTheRoad();
    }

    /// <summary>Knights who stand there until they fall, without any help from outside.</summary>
    [Fact]
    public void ADuelIsFoughtToItsEnd()
    {
        Tap("Find an opponent");
        Assert.Equal(K75BattleType.PvPBattle, client.Models.mlGame.MainBattleType);
        // A little more than the minute a duel may last, so that one without a winner still gets
        // its "Defeat" in time.
        game.Until(() => Sees("Victory!") || Sees("Defeat"), 65);
        Assert.Equal((Sees("Victory!") ? 1 : 0, 1), (Account.DuelSeason.In(game.Server.Week).Won, Account.DuelSeason.In(game.Server.Week).Fought));
        Assert.Contains(Duels.DamageAmounts, knight => knight.Damage > 0);
        AssertOnTheRoad();
    }

    /// <summary>Whom the server takes for the player's equal has to be that in the arena.</summary>
    [Fact]
    public void TheSameKnightsUnderTheSameHeroAreWorthTheSame()
    {
        client.Mine(() => client.Models.mlGame.SetHeroLevel(12));
        var mine = client.Mine(() => client.Models.mlCharacter.ActiveParty.Select(serial => client.Models.mlCharacter.FindCharacterFromSerialId(serial)!).ToList());
        // This answer is handed straight to the client: an opponent who has the player's own
        // party. The lists run in step, one entry per knight, and the hero level is the 12 set
        // above; with another level the two sides could not be compared.
        client.Hear(new rs_pvp_battle_start { heroLv = 12, tableindexs = mine.ConvertAll(knight => knight.tableIndex), dragonstonelevels = mine.ConvertAll(_ => 99), promolevels = mine.ConvertAll(_ => (sbyte)1) });
        game.Run(0.1f);
        foreach (var knight in mine)
        {
            var theirs = Duels.DicOpponentCharacterData[knight.tableIndex].mainStat;
            // The quotient is held against 1, so the tolerance is relative and works for strengths
            // of whatever size.
            Assert.Equal(1, (knight.mainStat.totalDamage / theirs.totalDamage).ToDouble(), 1e-9);
            Assert.Equal(1, (knight.mainStat.totalHp / theirs.totalHp).ToDouble(), 1e-9);
            Assert.Equal((knight.mainStat.totalCriticalRatio, knight.mainStat.totalAttackSpeed), (theirs.totalCriticalRatio, theirs.totalAttackSpeed));
        }
    }

    /// <summary>
    /// Escape asks, Accept says yes, and the duel is lost. A victory reported after that must come
    /// to nothing: there is one answer, and its iswin is 0.
    /// </summary>
    [Fact]
    public void WhoGivesUpHasLostOnce()
    {
        Tap("Find an opponent");
        var ends = client.Collect<rs_pvp_battle_end>();
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.4f);
        client.Accept();
        game.Run(0.5f);
        client.Mine(() => Duels.End(isWon: true)); // too late
        game.Run(1);
        Assert.Equal(0, Assert.Single(ends).iswin);
        Assert.True(Sees("Defeat"));
        AssertOnTheRoad();
    }

    [Fact]
    public void AMinuteIsAllThereIs()
    {
        // Has to be in place before the duel begins, since knights get their 1e200 life as they
        // spawn. Together with the raised lose count it leaves the decision to the clock.
        client.Mine(() => K75UIActionManager.Instant.spawn_action.Add(entity => ((K75Character)entity).CharAttr.currHp = new(1e200)));
        client.Mine(() => K75PAM.Instant.MBTimeStoneLoseCount = int.MaxValue);
        Tap("Find an opponent");
        var (ends, told) = (client.Collect<rs_pvp_battle_end>(), 0);
        client.Mine(() => ReferenceManager.Instant.PvPTimeOver.Add(() => told++));
        game.Until(() => ends.Count > 0, 65);
        // Time for a second end to arrive, which Assert.Single would then catch.
        game.Run(2);
        Assert.Equal((0, 1), (Assert.Single(ends).iswin, told));
        AssertOnTheRoad();
    }

    /// <summary>A duel is too short to lose it by a line that comes back.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the end itself falls into the gap
    public void ADuelOutlivesALostLine(bool isWonMeanwhile)
    {
        Tap("Find an opponent");
        game.Until(() => Scene.SceneState == MBSceneState.Battle);
        if (isWonMeanwhile)
        {
            // With the server stopped nobody can hear of the victory, so the client has to report
            // it once the line is back. In the other case the duel itself goes on across the gap
            // and is decided afterwards.
            game.Stop();
            Decide(isWin: true);
        }
        game.Restart(client);
        if (!isWonMeanwhile) Decide(isWin: true);
        game.Run(2);
        Assert.True(Sees("Victory!") && Sees("2/3"));
        Assert.Equal((1, 9), (Account.DuelSeason.In(game.Server.Week).Won, Account.Has(PT_HONOR_COIN)));
        AssertOnTheRoad();
    }

    /// <summary>The server has counted it, but the line took the answer.</summary>
    [Fact]
    public void AWonDuelStaysWonWhenTheLineTakesTheAnswer()
    {
        Tap("Find an opponent");
        game.Until(() => Scene.SceneState == MBSceneState.Battle);
        // The delay is longer than Decide waits, so the server has counted the duel while its
        // answer is still on the way, and the restart cuts it off. One duel fought and 9 honour at
        // the end mean that nothing was counted twice.
        game.Type("late 5");
        Decide(isWin: true);
        Assert.Equal(1, Account.DuelSeason.In(game.Server.Week).Won);
        game.Restart(client);
        game.Run(2);
        Assert.True(Sees("Victory!"));
        Assert.Equal((1, 9), (Account.DuelSeason.In(game.Server.Week).Fought, Account.Has(PT_HONOR_COIN)));
    }

    [Fact]
    public void WhoNeverHeardOfHisOpponentMeetsHimForTheSameTicket()
    {
        // This single ticket pays for the entry whose answer gets lost. The second try can only
        // succeed if the server has kept the rival and asks for no other ticket.
        SpendTickets(left: 1);
        game.Type("late 5");
        Tap("Find an opponent");
        var rival = Account.Rival!.UserId;
        game.Restart(client);
        game.Run(1);
        Tap("Find an opponent");
        Assert.Equal((rival, 0, 0), (Duels.OpponentID, Account.Has(PT_PVP_CHALLENGE), Duels.Tickets.RemainEntryCount));
    }

    /// <summary>
    /// The ticket costs 50 diamonds and goes into the duel at once, so the count is 0 before the
    /// purchase and after it.
    /// </summary>
    [Fact]
    public void AfterTheLastTicketOneMoreIsForSaleAndFightsAtOnce()
    {
        SpendTickets();
        Tap("Find an opponent");
        Assert.Equal([client.Text("duel.buy")], client.Boxes);
        var diamonds = Account.Has(PT_DIAMOND);
        client.Accept();
        game.Run(1.2f);
        Assert.True(Sees("Give up"));
        Assert.Equal((diamonds - 50, 0), (Account.Has(PT_DIAMOND), Account.Has(PT_PVP_CHALLENGE)));
        Decide(isWin: true);

        // With ten already bought today no further one is offered, and a plain message takes the
        // place of the question.
        Account.DaysPlayed.Open(game.Server.Today).Bought[PT_PVP_CHALLENGE] = 10;
        SpendTickets();
        Tap("OK", "Find an opponent");
        Assert.Equal([client.Text("결투 입장권을 모두 소모하였습니다.")], client.Boxes);
    }

    /// <summary>
    /// The refusal is used up by the first try, so the second must get in with nothing done in
    /// between.
    /// </summary>
    [Fact]
    public void ARefusalLeavesEverythingAsItWas()
    {
        game.Type("refuse 1");
        Tap("Find an opponent");
        Assert.True(Sees("World"));
        Tap("Find an opponent");
        Assert.True(Sees("Give up"));
    }

    [Fact]
    public void ShowingUpIsPaidOnceAWeekAndThePlaceAtItsEnd()
    {
        Tap("Find an opponent");
        Decide(isWin: true);
        Tap("OK");
        var diamonds = Account.Has(PT_DIAMOND);
        Tap("Your place pays"); // which opens all that duels pay
        var answers = client.Collect<rs_pvp_achievement_reward>();
        // Both taps happen before the game runs on, so the second meets a reward that is asked for
        // but not yet paid. One answer and 30 diamonds may come of it, not 60.
        client.Mine(() =>
        {
            hand.Tap("Collect");
            hand.Tap("Collect");
        });
        game.Run(0.5f);
        Assert.Equal((diamonds + 30, diamonds + 30), (Account.Has(PT_DIAMOND), client.Models.mlMoney.GetValue(PT_DIAMOND)));
        Assert.Equal(0, Assert.Single(answers).result);
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.5f);
        Tap("Your place pays");
        Assert.False(Sees("Collect"));
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.5f);
        Assert.True(Sees("Duels to fight: 3") && !Sees("Collect"));
        // Goes past the page, which no longer offers the reward: the server, too, must not pay it
        // again.
        client.Session.On_rq_pvp_achievement_reward(1);
        game.Run(0.1f);
        Assert.Equal(diamonds + 30, Account.Has(PT_DIAMOND));

        // The next week begins while the page is open.
        for (var day = 0; day < 7; day++)
        {
            // Seven single days instead of one leap, with the game running after each, so the open
            // page lives through every change of day.
            game.Server.Host.Clock.Skip(24 * 3600);
            game.Run(0.1f);
        }
        game.Run(1);
        Assert.True(Sees("Your week of duels") && Duels.GameCount == 0);
        diamonds = Account.Has(PT_DIAMOND);
        Tap("Collect");
        var rewarded = Account.Has(PT_DIAMOND);
        Assert.InRange(rewarded - diamonds, 1, 1500);
        // The same again for the week's pay: asking a second time leaves the diamonds as they are.
        client.Session.On_rq_pvp_confirm_weekresult();
        game.Run(0.1f);
        Assert.Equal(rewarded, Account.Has(PT_DIAMOND));
        Tap("Find an opponent");
        Assert.True(Sees("Give up"));
    }

    [Fact]
    public void TheRankingHasThePlayerAmongTheOthers()
    {
        Tap("Find an opponent");
        Decide(isWin: true);
        Tap("OK");
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_PVP_RANKING_POPUP));
        game.Run(0.5f);
        var players = client.Models.mlPvpRanking.Players;
        // The rank score holds a whole record in one number, and DuelRecord.Of reads it back.
        Assert.Equal((client.Models.mlAccount.userid, new DuelRecord(1, 1)), (players.Own!.userID, DuelRecord.Of(players.Own.rankScore)));
        Assert.Equal(players.Best.Select(one => one.rankScore).OrderDescending(), players.Best.Select(one => one.rankScore));
        Assert.True(Sees("100% won"));
        Tap("Places");
        Assert.True(Sees("Top 15%"));

        // Whoever opens it again waits for a new list: the last one is gone.
        client.Mine(() =>
        {
            // Closing and opening share one call, so no new list can come in before the loading
            // sign is looked at.
            Popups.CloseAll();
            Assert.True((Popups.RequestOpenPopUpUI(UI_TYPE.UI_PVP_RANKING_POPUP) as UI_PopupPvpRanking)!.Players!.Loading!.IsActive);
        });

        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_ITEM_MARKET_POPUP));
        game.Run(0.5f);
        // Up to place 100 the number itself is shown, beyond it a rounded share: place 150 of 1000
        // reads "Top 15%". MathF.Round takes halves to the even side, so place 125 of 1000, at
        // 12.5, reads "Top 12%".
        Assert.True(Sees(players.Own.rank <= 100 ? $"No. {players.Own.rank}" : $"Top {MathF.Round(100f * players.Own.rank / players.Own.totalUser)}%")); // on the page that honour pays for
    }

    /// <summary>
    /// Checks that the ordinary battle is running again, unpaused, after a short wait for the
    /// change of scene. The road may have moved on by one stage while the test ran, hence the
    /// range.
    /// </summary>
    void AssertOnTheRoad()
    {
        game.Run(0.7f);
        Assert.Equal((K75BattleType.MainBattle, MBSceneState.Battle), (client.Models.mlGame.MainBattleType, Scene.SceneState));
        Assert.InRange(client.Models.mlGame.PlayStage, stage, stage + 1);
        Assert.False(client.Models.mlGame.MainBattlePause);
    }

    /// <summary>
    /// Takes tickets from the server's account until the given number is left. The client isn't
    /// told by that, so it has to ask for its balance before the next tap.
    /// </summary>
    void SpendTickets(int left = 0)
    {
        Account.Pay(PT_PVP_CHALLENGE, Account.Has(PT_PVP_CHALLENGE) - left);
        client.Session.On_rq_currency_data(PT_PVP_CHALLENGE);
        game.Run(0.1f);
    }

    /// <summary>Lets a gate fall, and the screen go dark.</summary>
    void Decide(bool isWin)
    {
        // There is nothing to decide before the battle has begun; whoever has just tapped "Find an
        // opponent" may still be on the way in.
        game.Until(() => Scene.SceneState == MBSceneState.Battle);
        client.Mine(() =>
        {
            // The enemy's gate falls for a victory, the player's own for a defeat. The blows have
            // neither attacker nor amount, and the loop relies on their wearing the gate down
            // nevertheless.
            var gate = (isWin ? Scene.Group.EnemyGroupAttr : Scene.Group.MyGroupAttr).TimeStone!;
            while (!gate.isDie()) gate.ActionDamage(null, null, default);
        });
        game.Run(1.5f);
    }
}
