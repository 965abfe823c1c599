/*
 * Fights in dungeons, in the tower and in duels through a client's session, and compares what the
 * client knows with what the server's Account keeps: tickets, pay, open floors, seasons and
 * rankings. The constructor logs in one newcomer, whom all tests start from. The helpers Fight and
 * Tower send the start and the end of a battle together and then let the game run, so tests that
 * need a battle left open send the start themselves. Weeks and days pass by moving the server's
 * clock.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class BattlesTests : OnlineTest
{
    /// <summary>
    /// Returning to the game gives another client. It has to be stored here, since the helpers
    /// speak through this field.
    /// </summary>
    OnlineClient client;

    public BattlesTests() => client = game.Join().Login();

    /// <summary>The parade ground, which pays flags: 60 on its first floor.</summary>
    [Fact]
    public void ADungeonCostsATicketAndPaysOnce()
    {
        // A lost battle costs its ticket as well: 10 become 9. The client's purse gives -1 for
        // flags as long as none have been paid.
        Fight(floor: 1, isWin: false);
        AssertHas(tickets: 9, flags: -1);
        Fight(floor: 1, isWin: true);
        AssertHas(tickets: 8, flags: 60);
        // An end without a start: the battle before it is already closed, so this win is worth
        // nothing.
        client.Session.On_rq_dungeon_end_Ref(DungeonType.NORMAL, 3, 1, isWin: true);
        game.Run(0.1f);
        AssertHas(tickets: 8, flags: 60);
        // AssertHas looks at the client's purse only, so the server's is checked here.
        Assert.Equal(60, Account.Has(CurrencyType.PT_DUNGEON_FLAG));
    }

    /// <summary>He may not have heard that he was let in. What comes by itself or is for sale is neither more nor less for that.</summary>
    [Fact]
    public void ATicketIsGoodOnceMoreForWhoeverReturnsBeforeItsBattleHasEnded()
    {
        client.Session.On_rq_dungeon_start(3, 1);
        game.Run(0.1f);
        // Kept to show that a ticket given back doesn't set the wait for the next one anew.
        var next = Account.SecondsToNext(CurrencyType.PT_DUNGEON_TICKET);
        AssertTold(9);
        // The battle is still open, so its ticket counts again: 9 become 10.
        client = game.Return(client);
        AssertTold(10);
        Fight(floor: 1, isWin: true, DungeonType.AWAKENING, dungeon: 7); // takes tickets of another kind
        AssertTold(10);
        // A refused start mustn't use up the ticket that was given back.
        Fight(floor: 2, isWin: true); // not open yet
        AssertTold(10);
        // This one takes the returned ticket, so 10 become 9. The fight after it pays with an
        // ordinary one, which leaves 8.
        Fight(floor: 1, isWin: true);
        AssertTold(9);
        Fight(floor: 2, isWin: true);
        AssertTold(8);

        void AssertTold(int tickets)
        {
            var told = client.Collect<rs_currency_data>();
            client.Session.On_rq_currency_data(CurrencyType.PT_DUNGEON_TICKET);
            game.Run(0.1f);
            // The purchases left are still those of a full day, as a ticket given back is not a
            // bought one.
            Assert.Equal((tickets, K75PAM.Instant.DungeonTicketDailyPurchaseCount), (told[^1].propertyAmount[0], told[^1].remainBuyCount[0]));
            // The game has run a little since the wait was noted, so it may be up to 5 seconds
            // shorter, but not longer.
            Assert.InRange(told[^1].remainTime[0], next - 5, next);
        }
    }

    /// <summary>However late he returns, what counts is whether he was still heard long after the door.</summary>
    [Theory]
    [InlineData(1, 3600, true)]
    [InlineData(15, 0, false)]
    public void WhoeverClosesTheGameInABattleHasUsedItsTicket(float seconds, int away, bool isGood)
    {
        // Two battles are left open, one in a dungeon and one in the tower, each with a ticket of
        // its own kind.
        client.Session.On_rq_dungeon_start(3, 1);
        game.Run(0.1f);
        client.Session.On_rq_dgod_challenge_start(1);
        game.Run(seconds);
        // This is the last that the server hears of him. After 1 second it is still close to the
        // door and the tickets stay good, after 15 it isn't and they are used.
        client.Session.On_rq_dgod_info(); // as at the tower's door
        game.Run(0.1f);
        AssertCanUse(CurrencyType.PT_DST_CHALLENGE, 3);
        // An hour away does no harm to a good ticket, and coming back at once doesn't save a used
        // one.
        game.Server.Host.Clock.Skip(away);
        client = game.Return(client);
        AssertCanUse(CurrencyType.PT_DST_CHALLENGE, 3);
        AssertCanUse(CurrencyType.PT_DUNGEON_TICKET, 10);

        // Here all is the number as if no ticket had been used, so a lost one makes it 2 of 3 or 9
        // of 10.
        void AssertCanUse(CurrencyType ticket, int all) => Assert.Equal(isGood ? all : all - 1, Account.CanUse(ticket));
    }

    /// <summary>The shop sells them, and so does the tower's door.</summary>
    [Fact]
    public void TenTicketsADayAreTen()
    {
        const int ticket = 2044;
        Account.Money[CurrencyType.PT_DIAMOND] = 10_000;
        client = game.Return(client);
        client.Session.On_rq_dgod_info();
        // Seven rounds with two purchases each are 14 attempts, four more than a day allows. Both
        // sellers have to count in common, or more than ten would go through.
        for (var i = 0; i < 7; i++)
        {
            client.Mine(client.Session.On_rq_dgod_challenge_buy);
            game.Run(0.1f);
            client.Mine(() => client.Session.On_rq_purchase_item(ticket));
            game.Run(0.1f);
        }
        Assert.Equal((3 + 10, 10_000 - 10 * 100, 0), (Account.Has(CurrencyType.PT_DST_CHALLENGE), Account.Has(CurrencyType.PT_DIAMOND), Account.LeftToBuy(CurrencyType.PT_DST_CHALLENGE, game.Server.Today)));
    }

    /// <summary>
    /// Floor 3 is the highest won, so 4 is open and 5 is not. A negative number sweeps a floor that
    /// has been won, hence -3 works and -4 doesn't. int.MinValue has no positive counterpart in an
    /// int, so merely turning its sign wouldn't give a floor.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(4, true)] // the next one
    [InlineData(5, false)]
    [InlineData(-3, true)] // sweeping
    [InlineData(-4, false)]
    [InlineData(0, false)]
    [InlineData(int.MinValue, false)]
    public void OnlyOpenFloorsAreFought(int floor, bool isOpen)
    {
        Account.DungeonFloors[3] = 3;
        Fight(floor, isWin: true);
        // What a floor pays differs, so for an open one the client's flags are compared with the
        // server's. A closed one costs no ticket and leaves the client at -1.
        AssertHas(tickets: isOpen ? 9 : 10, flags: isOpen ? Account.Has(CurrencyType.PT_DUNGEON_FLAG) : -1);
        // Only winning the next floor moves the mark. Sweeping leaves it at 3.
        Assert.Equal(floor == 4 ? 4 : 3, Account.DungeonFloors[3]);
    }

    /// <summary>With bonuses from 1 to 3: the message that tells of them has room for seven digits only.</summary>
    [Fact]
    public void EachFloorPaysWhatItPromises()
    {
        // Of these views the first shows what a floor promises, the second is filled with what was
        // paid, and then their icons and texts are compared.
        var rows = client.Mine(() => client.Host.Layouts.Find("GUI/LobbyUI/World/Dungeons.prefab")!.Build(client.Host.GlobalRoot).GetAllBelow<DungeonFloorView>(hidden: true));
        var ends = client.Collect<rs_dungeon_end>();
        // Every floor below costs a ticket, so the 10 of a newcomer wouldn't last.
        Account.Gain(CurrencyType.PT_DUNGEON_TICKET, 1000);
        // A floor opens when the one below it is won, so this walk relies on the table listing
        // each dungeon's floors upwards.
        foreach (var (dungeon, floor) in client.Mine(() => CDungeonFloorData_Manager.Instance.GetInfoList().Select(row => (CDungeonInfo_Manager.Instance.GetInfo(row.DungeonInfoIndex)!, row)).ToList()))
        {
            if (dungeon.type != DungeonType.NORMAL) continue;
            client.Mine(() =>
            {
                // The remainder is taken before the sum, so the bonus lies between 100 and 300:
                // floor 1 gets 137, floor 6 gets 100 + 222 % 201 = 121.
                K75SysEffectManager.Instant.AccountTotal.SetFinalValue(SysEffectType.INCREASE_DUNGEON_MONEY_AMOUNT, 100 + 37 * floor.FloorCount % 201);
                rows[0].SetData(dungeon, floor);
            });
            // Without this the wait below would end at once with the answer of the floor before.
            ends.Clear();
            client.Session.On_rq_dungeon_start(dungeon.Index, floor.FloorCount);
            client.Session.On_rq_dungeon_end_Ref(dungeon.type, dungeon.Index, floor.FloorCount, isWin: true);
            game.Until(() => ends.Count > 0);
            // Currencies and amounts come as two lists in step, and their position is also that of
            // the reward in the view.
            foreach (var (i, (code, amount)) in ends[^1].currencytypes.Zip(ends[^1].currencyamounts).Index())
            {
                client.Mine(() => rows[1].rewards[i].SetData(MailType.MSGTYPE_PROPERTY, (int)K75DungeonModel.CovertDungeonRewardCurrencyType(code), amount));
                Assert.Equal((rows[0].rewards[i].Icon!.SpriteName, rows[0].rewards[i].Count!.Text), (rows[1].rewards[i].Icon!.SpriteName, rows[1].rewards[i].Count!.Text));
            }
        }
    }

    [Fact]
    public void AMissionPaysSoulStonesOfWhomItsEchoIs()
    {
        var missions = client.Collect<rs_dungeon_data>();
        client.Session.On_rq_dungeon_data();
        game.Run(0.1f);
        // The answer's lists run in step: where dungeon 8 stands in one, the other has the
        // character row of its echo.
        var echo = missions[0].dungeonParam[missions[0].dungeonIndex.IndexOf(8)];
        var before = StonesOf(echo);
        Fight(floor: 1, isWin: true, DungeonType.SPECIAL, dungeon: 8);
        Assert.Equal(before + 1, StonesOf(echo));

        // Adds up all knights of that row and gives 0 if there is none, so it can be asked before
        // the fight as well.
        int StonesOf(int row) => Account.Characters.Where(knight => knight.Row == row).Sum(knight => knight.SoulStones);
    }

    [Fact]
    public void HighUpOnlyTheGreatestHaveAnEcho()
    {
        var echoes = client.Collect<rs_soul_dungeon_refresh>();
        Account.DungeonFloors[8] = 60;
        // One for each of the five requests below.
        Account.Gain(CurrencyType.PT_DUNGEON_TICKET_REFRESH_SOUL, 5);
        for (var i = 0; i < 5; i++)
        {
            client.Session.On_rq_soul_dungeon_refresh(8);
            game.Run(0.1f);
        }
        // Has to be checked too, as Assert.All is content with an empty list.
        Assert.Equal(5, echoes.Count);
        // A row that isn't in the table gives null here and so fails as well.
        Assert.All(echoes, echo => Assert.Equal(5, CCharacter_Manager.Instance.GetInfo(echo.dungeonParam)?.Rank));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AClientThatIsOpenSinceYesterdayFightsTheEchoesThatItShows(bool refreshes)
    {
        var (shown, fought, paid) = (0, 0, 0);
        // Follows the echo that the client was last told of, whether by the list or by a refresh.
        client.Session.Event.On<rs_dungeon_data>().Add(answer => shown = answer.dungeonParam[answer.dungeonIndex.IndexOf(8)]);
        client.Session.Event.On<rs_soul_dungeon_refresh>().Add(answer => shown = answer.dungeonParam);
        // Takes down the echo shown at the very moment the battle ends, next to the one whose
        // stones were paid.
        client.Session.Event.On<rs_dungeon_end>().Add(answer => (fought, paid) = (shown, answer.soulstoneIndex));
        client.Session.On_rq_dungeon_data();
        game.Run(0.1f);
        // The client isn't told anew after this, so without a refresh it still shows yesterday's
        // echo, and that is the one to be paid.
        game.Server.Host.Clock.Skip(24 * 3600);
        if (refreshes) client.Session.On_rq_soul_dungeon_refresh(8);
        Fight(floor: 1, isWin: true, DungeonType.SPECIAL, dungeon: 8);
        Assert.Equal(fought, paid);
    }

    /// <summary>Players leave the game running for days, and the tower is closed between two seasons.</summary>
    [Fact]
    public void EveryMondayBeginsASeasonForThoseWhoAreThere()
    {
        var seasons = new List<int>();
        client.Session.Event.On<rs_dgod_season_reset>().Add(season => seasons.Add(season.remaintime));
        client.Session.Event.On<rs_pvp_season_reset>().Add(season => seasons.Add(season.remaintime));
        // Seven steps of a day cross the end of a week exactly once, whatever day the test begins
        // on.
        for (var day = 0; day < 7; day++)
        {
            game.Server.Host.Clock.Skip(24 * 3600);
            game.Run(0.1f);
        }
        // One for the tower and one for the duels.
        Assert.Equal(2, seasons.Count);
        // The clock goes by whole days, so the news comes at most a day after the week has begun
        // and at least six days are left.
        Assert.All(seasons, left => Assert.InRange(left, 6 * 24 * 3600, 7 * 24 * 3600));
    }

    /// <summary>What client and server add up on their own has to agree, or the player would lose it at the next login.</summary>
    [Fact]
    public void ThePurseStaysTheServers()
    {
        Account.HeroLevel = 10;
        // The 10 tickets of a newcomer wouldn't do for the 20 floors that follow.
        Account.Gain(CurrencyType.PT_DUNGEON_TICKET, 20);
        for (var floor = 1; floor <= 20; floor++) Fight(floor, isWin: true);
        Fight(floor: 1, isWin: true, DungeonType.NORMAL, dungeon: 6);
        Fight(floor: 1, isWin: true, DungeonType.AWAKENING, dungeon: 7);
        Fight(floor: 1, isWin: true, DungeonType.SPECIAL, dungeon: 9);
        // The client earns gold on its own, and the two purses can only agree once the server has
        // heard of it.
        client.Mine(client.Models.mlCityGold.ReportGold);
        game.Run(0.1f);
        // The currency is part of both sides so that a failure names it.
        foreach (var (type, amount) in Account.Money) Assert.Equal((type, amount), (type, client.Models.mlMoney.GetValue(type)));
        // Purses would also agree if that fight had been refused, so this shows that it was won.
        Assert.Equal(1, Account.DungeonFloors[7]);
    }

    [Fact]
    public void AWonFloorOfTheTowerOpensTheNextAndPaysOnce()
    {
        // Floor 2 is still closed: no ticket is taken and the next floor to fight stays 1.
        Tower(floor: 2);
        Assert.Equal((1, 3), (Account.TowerFloor, Account.Has(CurrencyType.PT_DST_CHALLENGE)));
        Tower(floor: 1);
        Assert.Equal((2, 2), (Account.TowerFloor, Account.Has(CurrencyType.PT_DST_CHALLENGE)));
        Assert.Equal(300, client.Models.mlMoney.GetValue(CurrencyType.PT_ARTIFACT_DOJAGI));
        // More than a floor holds, nobody earns there.
        var floor = CDestroyFloorData_Manager.Instance.GetInfo(1)!;
        // Tower claims 1e30 points, of which the server and the client both keep just three times
        // the floor's FloorKillPoint.
        Assert.Equal((3 * floor.FloorKillPoint, 3 * floor.FloorKillPoint), (Account.TowerSeason.In(game.Server.Week).Points, client.Models.mlDGodModel.CurrFloor!.totalKillPoint));
    }

    [Theory]
    [InlineData(10_000, 1)]
    [InlineData(0, 0)]
    public void ATicketForTheTowerIsSoldToWhoeverCanPay(double diamonds, int bought)
    {
        Account.Money[CurrencyType.PT_DIAMOND] = diamonds;
        // The client checks the price itself, so it has to know of the diamonds first.
        client = game.Return(client);
        var (tower, money, price) = (client.Models.mlDGodModel, client.Models.mlMoney, K75PAM.Instant.DGodTIcketDailyPurchaseAmountDia);
        client.Session.On_rq_dgod_info();
        game.Run(0.1f);
        var tickets = tower.Tickets.RemainEntryCount;
        client.Talk.Clear();
        // It returns whether the request was sent. Without diamonds it is false, and the talk
        // below has no line of it.
        Assert.Equal(bought == 1, client.Mine(client.Session.On_rq_dgod_challenge_buy));
        game.Run(0.1f);
        Assert.Equal(bought, client.Said().Count(line => line == "-> DGOD_CHALLENGE_BUY"));
        // As bought is 1 or 0, one formula serves both cases: a ticket more and the price less, or
        // nothing changed.
        Assert.Equal((tickets + bought, diamonds - bought * price), (tower.Tickets.RemainEntryCount, money.GetValue(CurrencyType.PT_DIAMOND)));
        Assert.Equal((bought, price), (tower.CurrFloor!.buycount, tower.CurrFloor.buyCost));
    }

    [Fact]
    public void TheLastFloorOfTheTowerHasNoNextOneAndPaysEachTime()
    {
        var last = CDestroyFloorData_Manager.Instance.GetInfoList()[^1];
        Account.TowerFloor = last.FloorNum;
        var before = Account.Has(CurrencyType.PT_DIAMOND);
        for (var i = 1; i <= 2; i++)
        {
            Tower(last.FloorNum);
            // The floor stays the last one instead of going beyond the table, and the reward comes
            // with each win: once after the first round, twice after the second.
            Assert.Equal((last.FloorNum, before + i * last.RewardAmount), (Account.TowerFloor, Account.Has(CurrencyType.PT_DIAMOND)));
        }
    }

    /// <summary>Dungeons had 90 floors, the tower 50. Those who had won them keep their way, and what each floor pays.</summary>
    [Fact]
    public void WhoeverHadWonAllFloorsFindsNewOnesOnTop()
    {
        const int badges = 2;
        (Account.TowerFloor, Account.DungeonFloors[badges]) = (50, 90);
        // The tower keeps the floor to fight next, which stayed at 50 even when that was won, so
        // 50 has to be won again to open 51. A dungeon keeps the highest floor won, so there 91 is
        // open at once.
        Tower(floor: 50);
        Assert.Equal(51, Account.TowerFloor);
        Fight(91, isWin: true, dungeon: badges);
        Assert.Equal(91, Account.DungeonFloors[badges]);
        // A fixed number, so that a change to what the old floors pay is noticed.
        Assert.Equal(13_000, K75DungeonModel.FindFloor(badges, 57)!.DropPropertyValue2[0]);
    }

    [Fact]
    public void ThePackageOfTheWeekendBringsTwiceTheVases()
    {
        // Written straight into the account without a new login, so it is the server that makes
        // 600 of the usual 300.
        Account.Purchases[Products.WildWeekend] = new() { Count = 1, At = game.Server.Now };
        Tower(floor: 1);
        Assert.Equal(600, client.Models.mlMoney.GetValue(CurrencyType.PT_ARTIFACT_DOJAGI));
    }

    [Fact]
    public void AWeekInTheTowerIsRewardedOnceHoweverLateThePlayerReturns()
    {
        var before = AfterConfirming();
        Tower(floor: 1);
        // The week is still running, so there is nothing to confirm yet, and the won floor itself
        // brings no diamonds.
        Assert.Equal(before, AfterConfirming());
        game.Server.Host.Clock.Skip(3 * 7 * 24 * 3600);
        var rewarded = AfterConfirming();
        Assert.True(rewarded > before);
        // Confirming once more pays nothing.
        Assert.Equal(rewarded, AfterConfirming());

        // Reads the client's purse, so a reward counts only when it has arrived there.
        double AfterConfirming()
        {
            client.Session.On_rq_dst_weekresult();
            client.Session.On_rq_dst_confirm_weekresult();
            game.Run(0.1f);
            return client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND);
        }
    }

    /// <summary>Also with each other, if they are a match.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(100, false)]
    public void PlayersWhoAreAMatchMeetEachOther(int heroLevel, bool meets)
    {
        // A tuple is evaluated from left to right, so Account is read before the second player
        // joins.
        var (me, other) = (Account, game.Join().Login().Models.mlAccount.userid);
        var rival = game.Server.Storage.Find(other)!;
        rival.HeroLevel = heroLevel;
        me.Gain(CurrencyType.PT_PVP_CHALLENGE, 20);
        var starts = client.Collect<rs_pvp_battle_start>();
        for (var i = 0; i < 20; i++)
        {
            client.Session.On_rq_pvp_battle_start();
            game.Run(0.04f);
            // Lost are the rounds 0, 3, 6, 9, 12, 15 and 18, which leaves 13 victories of 20. The
            // opponent has to be the one named by the latest start, hence the run before this.
            client.Session.On_rq_pvp_battle_end(isWin: i % 3 > 0, starts[^1].opponentid);
            game.Run(0.04f);
        }
        Assert.Equal((20, 13), (me.DuelSeason.In(game.Server.Week).Fought, me.DuelSeason.In(game.Server.Week).Won));
        Assert.Equal(meets, starts.Exists(start => start.opponentid == other));
        Assert.Contains(starts, start => start.opponentid < 1000);
        foreach (var start in starts.Where(start => start.opponentid == other))
            Assert.Equal(rival.Characters.Where(knight => rival.RoadParties.Slots[0].Contains(knight.Serial)).Select(knight => knight.Row).Order(), start.tableindexs.Order());
    }

    [Fact]
    public void RankingsHaveThePlayerInHisPlace()
    {
        Account.TopStage = 300;
        var (all, mine) = RankStages();
        // The list ends at 100 places, while 121 players are ranked.
        Assert.Equal((100, 121), (all.userId.Count, all.totalRanker));
        Assert.Equal(all.rankScore.OrderDescending(), all.rankScore);
        Assert.Equal([client.Models.mlAccount.userid], mine.userId);
        // If he were missing from the list, this would expect place 0, which the range below rules
        // out.
        Assert.Equal(all.userId.IndexOf(client.Models.mlAccount.userid) + 1, mine.rank.Single());
        Assert.InRange(mine.rank.Single(), 2, 99);
    }

    [Fact]
    public void ARankingLastsForAMomentButAPlayersOwnPlaceIsThatOfNow()
    {
        var (me, other) = (Account, game.Join().Login().Models.mlAccount.userid);
        var before = RankStages().All;
        (me.TopStage, game.Server.Storage.Find(other)!.TopStage) = (2900, 2950);
        var (all, mine) = RankStages();
        // The other player has 2950 and should be ahead, but the list was made before that. Only
        // the asking player's own stage is brought up to date in it.
        Assert.Equal((1, me.UserId, 2900), (mine.rank.Single(), all.userId[0], all.rankScore[0]));
        // The rest is the earlier list moved down by one, so its hundredth drops out.
        Assert.Equal(before.userId.Take(99), all.userId[1..]);
        Assert.Equal(Enumerable.Range(1, 100), all.rank);
        // Long enough for the list to be made anew, and then both stand in their true order.
        game.Run(5);
        Assert.Equal([other, me.UserId], RankStages().All.userId[..2]);
    }

    /// <summary>He would be promised what no week pays, and stand above all who have fought and lost.</summary>
    [Fact]
    public void WhoHasDoneNothingThisWeekHasNoPlaceButMayBeMet()
    {
        var (duels, tower) = Look();
        // Place 0 means that he has none.
        Assert.Equal((0, 0, 0, 0), (duels.Info.rank, duels.Info.rankrate, tower.Info.rank, tower.Info.rankrate));
        Assert.Equal((0, 0), (duels.Mine.rank.Single(), tower.Mine.rank.Single()));
        Assert.DoesNotContain(Account.UserId, duels.All.userId.Concat(tower.All.userId));

        client.Session.On_rq_pvp_battle_start();
        // The server has to have chosen a rival before the end can name him.
        game.Run(0.1f);
        client.Session.On_rq_pvp_battle_end(isWin: false, Account.Rival!.UserId);
        Tower(floor: 1);
        game.Server.Host.Clock.Skip(2 * 24 * 3600);
        (duels, tower) = Look();
        // Now he has a place among the 121, but a lost duel and a single floor don't make him the
        // first.
        Assert.All([duels.Info.rank, tower.Info.rank], place => Assert.InRange(place, 2, 121));
        Assert.Equal((duels.Info.rank, tower.Info.rank), (duels.Mine.rank.Single(), tower.Mine.rank.Single()));
        Assert.Equal(Enumerable.Range(1, 100), duels.All.rank);

        ((rs_pvp_info Info, rs_pvp_ranklist All, rs_pvp_ranklist Mine) Duels, (rs_dgod_info Info, rs_dst_ranklist All, rs_dst_ranklist Mine) Tower) Look()
        {
            // The collectors have to listen before anything is asked, and being new with each call
            // they hold only its answers.
            var (info, list, towerInfo, towerList) = (client.Collect<rs_pvp_info>(), client.Collect<rs_pvp_ranklist>(), client.Collect<rs_dgod_info>(), client.Collect<rs_dst_ranklist>());
            client.Session.On_rq_pvp_info();
            client.Session.On_rq_dgod_info();
            // 0 asks for the list from the top and -1 for the player's own place, so the first
            // answer is All and the second Mine.
            foreach (var start in (int[])[0, -1])
            {
                client.Session.On_rq_pvp_rank_list(start);
                client.Session.On_rq_dst_ranklist(start, 100);
            }
            game.Run(0.1f);
            return ((info[0], list[0], list[1]), (towerInfo[0], towerList[0], towerList[1]));
        }
    }

    /// <summary>Else the first nine all have the same victories.</summary>
    [Fact]
    public void InventedDuellistsDontFightInStep()
    {
        game.Server.Host.Enter();
        // The last second that still belongs to this week, when its duels are all fought.
        var end = Weeks.End(game.Server.Week) - 1;
        var best = game.Server.World.InventedPlayers(end).Select(player => (Won: player.DuelsWon(end), Fought: player.Duels(end))).OrderByDescending(week => week.Won).Take(9);
        // Compared are pairs of victories and duels, so two players count as the same only if both
        // agree.
        Assert.InRange(best.Distinct().Count(), 5, 9);
    }

    [Fact]
    public void InventedPlayersOvertakeEachOtherAndLoseNothing()
    {
        game.Server.Host.Enter();
        var players = game.Server.World.InventedPlayers(game.Server.Now);
        // The last moments of 31 weeks, this one and the 30 after it.
        var ends = Enumerable.Range(0, 31).Select(week => Weeks.End(game.Server.Week + week) - 1).ToList();
        // For each of the three scores, the leader is sought at every week's end, and at least
        // three different players have to come up.
        foreach (var score in (Func<InventedPlayer, long, double>[])[(one, time) => one.Stage(time), (one, time) => one.TowerPoints(time), (one, time) => one.DuelsWon(time)])
            Assert.InRange(ends.Select(end => players.MaxBy(player => score(player, end))).Distinct().Count(), 3, 31);
        var days = Enumerable.Range(0, 1000).Select(day => game.Server.Now + day * 24 * 3600L).ToList();
        // Sorting must change nothing, so the hours never fall from one day to the next. Days
        // without play are allowed.
        Assert.All(players, player => Assert.Equal(days.Select(player.HoursPlayed).Order(), days.Select(player.HoursPlayed)));
    }

    /// <summary>Else a dozen stand there after two years, always in the same order, and before the player who has got there himself.</summary>
    [Fact]
    public void NobodyInventedComesToTheEndOfTheRoad()
    {
        game.Server.Host.Enter();
        var players = game.Server.World.InventedPlayers(game.Server.Now);
        var later = game.Server.Now + 4 * 365 * 24 * 3600L;
        var stages = players.Select(player => player.Stage(later)).OrderDescending().ToList();
        // The best has come far in four years, but is still at least one stage short of the last.
        Assert.InRange(stages[0], 2900, K75PAM.Instant.MBMaxStageCount - 1);
        Assert.InRange(stages.Take(10).Distinct().Count(), 5, 10);
    }

    (rs_stageranklist All, rs_stageranklist Mine) RankStages()
    {
        var lists = client.Collect<rs_stageranklist>();
        client.Session.On_rq_stage_rank_list(0);
        // Answers come in the order of the requests: the list from the top, then the player's own
        // place.
        client.Session.On_rq_stage_rank_list(-1);
        game.Run(0.1f);
        return (lists[0], lists[1]);
    }

    /// <summary>
    /// The start names only the dungeon and the end also its type, so a caller who changes the
    /// dungeon has to give the type that belongs to it.
    /// </summary>
    void Fight(int floor, bool isWin, DungeonType type = DungeonType.NORMAL, int dungeon = 3)
    {
        client.Session.On_rq_dungeon_start(dungeon, floor);
        client.Session.On_rq_dungeon_end_Ref(type, dungeon, floor, isWin);
        game.Run(0.1f);
    }

    void Tower(int floor)
    {
        client.Session.On_rq_dgod_challenge_start(floor);
        // More points than a floor holds, so a win always brings the full number.
        client.Session.On_rq_dgod_challenge_end(floor, isWin: true, killPoint: 1e30);
        game.Run(0.1f);
    }

    void AssertHas(double tickets, double flags)
    {
        var money = client.Models.mlMoney;
        Assert.Equal((tickets, flags), (money.GetValue(CurrencyType.PT_DUNGEON_TICKET), money.GetValue(CurrencyType.PT_DUNGEON_FLAG)));
    }
}
