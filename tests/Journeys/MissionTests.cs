/*
 * Plays one mission through the buttons that a player sees, and holds three things against each
 * other: the server's account, the client's models and the text on the screen. The tests begin
 * with the mission's page open. Where a test needs a state that play wouldn't reach quickly, it
 * writes it into Account and has the client ask for it anew. Commands typed into the game delay or
 * refuse the server's answers, and skipping its clock brings midnight, so that taps and news can
 * cross.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>Among the echoes of knights.</summary>
public sealed class MissionTests() : WorldMapTest("Echoes", "Echoes of the Banner")
{
    /// <summary>
    /// The same number is the key to Echoes and DungeonFloors on the server and to GetDungeonData
    /// on the client.
    /// </summary>
    const int Mission = 8;
    const CurrencyType Ticket = CurrencyType.PT_DUNGEON_TICKET_SOUL;

    double Tickets => Account.Has(Ticket);
    /// <summary>
    /// Read afresh from the server's account at each use, so a test that compares before and after
    /// has to keep the old value first.
    /// </summary>
    int Echo => Account.Echoes[Mission];
    /// <summary>
    /// Counts the stones of whoever is the echo now. Two readings can only be compared while the
    /// echo stays the same; without such a knight the sum is 0.
    /// </summary>
    int Stones => Account.Characters.Where(knight => knight.Row == Echo).Sum(knight => knight.SoulStones);

    [Fact]
    public void APartyIsFoundAnEchoBeatenAndTheRoadGoesOn()
    {
        // Kept before the fight: the stage shows later that the road goes on where it was left,
        // the other two what the victory paid and cost.
        var (stage, tickets, stones) = (Game.PlayStage, Tickets, Stones);
        Tap("Fight");
        // If one of the five in the first road party has the echo's Row, the screen has to say 4
        // of 5; if none has, 5 of 5.
        var welcome = Account.Characters.Count(knight => Account.RoadParties.Slots[0].Contains(knight.Serial) && knight.Row != Echo); // nobody meets his own
        Assert.True(Sees($"Let in: [ffcc00]{welcome} of 5[ffffff] knights"));
        Tap("Set out");
        Assert.Equal(K75BattleType.DungeonBattle, Game.MainBattleType);
        Assert.Contains(client.Models.mlMonster.Groups, entry => entry.Monster.tableIndex == Echo);
        Win();
        Assert.True(Sees("Victory!") && Sees("Echoes of the Banner, floor 1"));
        Assert.Equal((stones + 1, tickets - 1, 1), (Stones, Tickets, Account.DungeonFloors[Mission]));
        Assert.Equal((K75BattleType.MainBattle, stage), (Game.MainBattleType, Game.PlayStage));
        Tap("OK");
        Assert.True(Sees("Floor 2") && Sees("World"));
    }

    /// <summary>At the same place, below the question, another echo could be called, for whom he hasn't chosen his party.</summary>
    [Fact]
    public void WhoeverHasToWaitAMomentSetsOutWithHisNextTap()
    {
        var echo = Echo;
        Tap("Fight");
        // While this timer runs, "Set out" brings only a toast. The question stays open, so the
        // same button works as soon as the timer has ended.
        client.Mine(() => Scene.BattleTransitionTimer.StartTimer(1)); // his party goes on to the next stage
        Tap("Set out");
        Assert.Equal(client.Text("121024"), Toast);
        game.Until(() => !Scene.BattleTransitionTimer.isActive);
        Tap("Set out");
        Assert.Equal((K75BattleType.DungeonBattle, echo), (Game.MainBattleType, Echo));
    }

    /// <summary>The button lies where "Set out" was, and the server may be slow.</summary>
    [Fact]
    public void NobodyElseIsCalledWhileThePartySetsOut()
    {
        var echo = Echo;
        Tap("Fight");
        game.Type("late 2");
        // The second tap falls while the first one's answer is held back. Had it called another
        // echo, Echo would differ after the 4 that outlast the delay of 2.
        Tap("Set out", "Other echo");
        game.Run(4);
        Assert.Equal((K75BattleType.DungeonBattle, echo), (Game.MainBattleType, Echo));
    }

    /// <summary>Nothing lies over those whom he chooses from, and where nobody would be let in no button says that he may set out.</summary>
    [Fact]
    public void WhoeverHasSentEverybodyAwayIsLedToHisParty()
    {
        Tap("Knights", "World", "Echoes", "Echoes of the Banner", "Fight", "Party"); // the knights' tab tells of the road's parties
        // Five knights leave one by one, and the hint is looked for before each goes, so it may
        // appear only after the fifth.
        for (var left = 5; left > 0; left--)
        {
            Assert.False(Sees(client.Text("mission.party.empty")));
            Tap("Leave");
        }
        Assert.True(Sees(client.Text("mission.party.empty")));
        Back();
        Assert.True(Sees(client.Text("mission.party.choose")) && !Sees("Set out"));
        Tap("Party", "Everybody else");
        Assert.False(Sees(client.Text("mission.party.empty")));
        Tap("Join", "Join");
        Assert.Equal("", Toast);
        Back();
        Assert.True(Sees("Set out"));
        // Five have left the first mission party and two have joined it; the other three parties
        // keep their five.
        Assert.Equal([2, 5, 5, 5], Account.MissionParties.Slots.Select(party => party.Count));
    }

    /// <summary>The next one moves under the pointer, and is meant, too. A worn mouse clicks twice, and means one.</summary>
    [Fact]
    public void AQuickHandFillsAPartyAndEmptiesIt()
    {
        Tap("Fight", "Party");
        // The order matters: the full party is emptied first, which leaves room for the five who
        // join afterwards.
        foreach (var (tab, button, left) in new[] { ("Party 5/5", "Leave", 0), ("Everybody else", "Join", 5) })
        {
            Tap(tab);
            // The place is taken once, before the clicks. The list closes up after each move, so
            // the same point meets the next knight's button.
            var place = client.Mine(() => Popups.OpenPopupList[^1].Node.GetAllBelow<UIButton>().First(one => one.Node.GetBelow<UILabel>()?.Text == button).Node.WorldPosition);
            for (var clicks = 0; clicks < 10; clicks++)
            {
                client.Mine(() => hand.Tap(place.X, place.Y));
                // Clicks 0 and 1 lie 0.06 apart and count as one, then 0.3 pass before click 2
                // counts anew. Ten clicks thus move five knights.
                game.Run(clicks % 2 == 0 ? 0.06f : 0.3f);
            }
            Assert.Equal(left, Account.MissionParties.Slots[0].Count);
        }
    }

    /// <summary>Wherever he has fought last.</summary>
    [Fact]
    public void TheNextNewFloorIsAlwaysInSight()
    {
        // Written on the server only; the client learns of it through the request below and needs
        // the short run to hear the answer.
        Account.DungeonFloors[Mission] = 9;
        client.Session.On_rq_dungeon_data();
        game.Run(0.2f);
        // Floor 1 is started through the model, so that the floor fought last lies far from the
        // next new one, floor 10.
        client.Mine(() => client.Models.mlDungeonModel.RequestStart(Mission, 1, isSweep: false));
        game.Run(0.5f);
        Win();
        Tap("OK");
        // Rows count from 0, so floor 10 is row 9. The smallest dataIndex has to be 8: the list
        // begins with floor 9, the last one beaten, and the new one follows it.
        Assert.Equal(9, client.Mine(() => Page.ScrollObj!.Node.GetAllBelow<DungeonFloorView>().Min(floor => floor.dataIndex)) + 1);
        Assert.True(client.Mine(() => Page.ScrollObj!.FindView<DungeonFloorView>(9)!.enterBtnObj!.Node.IsActive));
    }

    /// <summary>They move closer together before they lie under the button.</summary>
    [Fact]
    public void AFloorThatKeepsOutEveryKindShowsAllSigns() => client.Mine(() =>
    {
        var row = Page.ScrollObj!.FindView<DungeonFloorView>(0)!;
        // Sets the four kinds of ban on one row at once, so that the signs need the most room; the
        // step afterwards lets the layout settle before it is measured.
        row.Bans!.SetData(new() { BanAtkRange = CharacterAttackRangeType.NEAR, BanAtkType = CharacterAttackType.PHYSICAL, BanFaction = 7, BanRank = 31 });
        client.Host.Step();
        Assert.All(row.Bans.kinds, sign => Assert.True(sign.Node.IsActive));
        // The last sign has to end no further left than the first and no further right than where
        // the button begins. Equal edges pass.
        Assert.InRange(Place(row.Bans.kinds[^1].Node).Right, Place(row.Bans.kinds[0].Node).Right, Place(row.enterBtnObj!.Node).Left);

        Box Place(Node node) => node.WorldPlacement.Bounds(node.Get<UIWidget>()!.Area);
    });

    /// <summary>The soul stones are those of whom he has fought.</summary>
    [Fact]
    public void MidnightBringsOtherEchoesButNotIntoABattle()
    {
        Tap("Fight", "Set out");
        // Both come before midnight and the victory: Echo will change, and only messages that
        // arrive after Collect can be relied on here.
        var (fought, ends) = (Echo, client.Collect<rs_dungeon_end>());
        SkipDay();
        Win();
        Assert.Equal(fought, ends.Single().soulstoneIndex);
        AssertOfToday();
        Tap("OK");
        SkipDay();
        AssertOfToday();

        // Asks that the server has dealt for today and that the client knows the same echo. It
        // doesn't ask that he differs from yesterday's.
        void AssertOfToday()
        {
            Assert.Equal(game.Server.Today, Account.EchoesOf);
            Assert.Equal(Echo, client.Models.mlDungeonModel.GetDungeonData(Mission).Boss);
        }
    }

    /// <summary>The news of the day crosses his question.</summary>
    [Fact]
    public void WhoeverSetsOutAtMidnightIsPaidForTheOneHeMeets()
    {
        Tap("Fight");
        var ends = client.Collect<rs_dungeon_end>();
        // The delay has to be set before the clock is moved. Only 0.5 then pass against a delay of
        // 1, so he taps before the news of the day arrives.
        game.Type("late 1");
        game.Server.Host.Clock.Skip(24 * 3600);
        game.Run(0.5f);
        Tap("Set out");
        game.Run(2);
        game.Type("late 0");
        game.Until(() => Scene.SceneState == MBSceneState.Battle);
        // Taken from the monsters that really stand in the battle. Whether that is yesterday's
        // echo or today's is left open; the stones only have to be his.
        var met = client.Models.mlMonster.Groups.ConvertAll(entry => entry.Monster.tableIndex);
        Win();
        Assert.Contains(ends.Single().soulstoneIndex, met);
    }

    /// <summary>At midnight his question is open still. Today's echo is that of the only one whom he sends, and nobody meets his own.</summary>
    [Fact]
    public void YesterdaysRuleOpensNoneOfTodaysEchoes()
    {
        // Begins with an echo of whom the account has no knight, so that the one who stays in the
        // party can't be kept out as his own.
        Haunt(client.Mine(() => CDungeonFloorBan_Manager.Instance.GetInfoList()).First(row => Account.Characters.TrueForAll(knight => knight.Row != row.Cha_Index)).Cha_Index);
        Tap("Fight", "Party", "Leave", "Leave", "Leave", "Leave");
        Back();
        Assert.True(Sees("Let in: [ffcc00]1 of 1[ffffff] knights"));
        // Now the echo is the very knight who was left, while the question still shows 1 of 1.
        // Setting out has to fail and correct the count to 0 of 1.
        Haunt(Account.Characters.Single(knight => knight.Serial == Account.MissionParties.Slots[0].Single()).Row);
        Tap("Set out");
        Assert.Equal(K75BattleType.MainBattle, Game.MainBattleType);
        Assert.True(Sees("Let in: [ffcc00]0 of 1[ffffff] knights"));
        Tap("Party", "Everybody else", "Join");
        Back();
        Tap("Set out");
        Assert.Equal(K75BattleType.DungeonBattle, Game.MainBattleType);

        // Changes the echo on the server and lets the client ask for the dungeons again, without
        // closing what is open.
        void Haunt(int knight)
        {
            Account.Echoes[Mission] = knight;
            client.Session.On_rq_dungeon_data();
            game.Run(0.5f);
        }
    }

    /// <summary>
    /// The mission's day is the one after the day on which the test begins, so one skipped day
    /// brings the promise "1 +1", and the victory has to pay 2.
    /// </summary>
    [Fact]
    public void OnItsDayAMissionPaysWhatItsFloorsPromise()
    {
        Assert.False(Sees("1 +1"));
        SkipDay();
        Assert.True(Sees("1 +1"));
        Tap("Fight", "Set out");
        Win();
        var reward = client.Mine(() => Screens.GetItem<UI_PopupDungeonResult>(UI_TYPE.UI_POPUP_DUNGEON_RESULT)!.rewards[0]);
        Assert.Equal(("2", true), (reward.Count!.Text, reward.SoulStone!.IsActive));
    }

    [Fact]
    public void TicketsForOtherEchoesComeWhileThePageIsOpen()
    {
        for (var i = 0; i < 3; i++) Tap("Other echo");
        Assert.True(Sees("0/3"));
        SkipDay();
        // Nothing is tapped here: the open page has to show the new tickets by itself.
        game.Run(10);
        Assert.True(Sees("3/3"));
        var before = Echo;
        Tap("Other echo");
        Assert.NotEqual(before, Echo);
    }

    [Fact]
    public void ALostMissionCostsItsTicketOnly()
    {
        var tickets = Tickets;
        Tap("Fight", "Set out");
        // The line may break only once the battle has begun; otherwise there would be no fight to
        // lose.
        game.Until(() => Scene.SceneState == MBSceneState.Battle);
        game.Restart(client); // whoever loses the line has lost
        game.Run(2);
        Assert.True(Sees("Defeat") && Sees(client.Text("mission.lost")));
        Assert.Equal((tickets - 1, K75BattleType.MainBattle, MBSceneState.Battle), (Tickets, Game.MainBattleType, Scene.SceneState));
        Assert.Empty(Account.DungeonFloors);
    }

    [Fact]
    public void ARefusedStartLeavesEverythingAsItWas()
    {
        Tap("Fight");
        // Refuses one start only: the second attempt below succeeds without another command.
        game.Type("refuse 1");
        Tap("Set out");
        Assert.Equal(K75BattleType.MainBattle, Game.MainBattleType);
        Tap("Fight", "Set out");
        Assert.Equal(K75BattleType.DungeonBattle, Game.MainBattleType);
    }

    /// <summary>Whom a floor keeps out depends on the echo: he stays in the party, and the others go without him.</summary>
    [Fact]
    public void ATicketBringsAnotherEchoWithOtherRules()
    {
        Account.DungeonFloors[Mission] = 9;
        client.Session.On_rq_dungeon_data();
        game.Run(0.2f);
        for (var left = 2; left >= 0; left--)
        {
            var before = Echo;
            Tap("Other echo");
            Assert.NotEqual(before, Echo);
            Assert.True(Sees($"{left}/3"));
            Assert.True(Sees(client.Mine(() => K75Text.Get(CCharacter_Manager.Instance.GetInfo(Echo)!.LocalNameIndex))));
        }
        // The three tickets are spent, so a fourth tap changes no echo and opens a box that leads
        // to the shop.
        Tap("Other echo");
        Assert.Equal([client.Text("mission.noTicket")], client.Boxes);
        Tap("To the shop");
        Assert.True(Sees("Refresh ticket"));

        var floor = client.Mine(() => K75DungeonModel.FindFloor(Mission, 10))!;
        var ban = client.Mine(() => K75SpecialMissionModel.FindBan(floor))!;
        // The floor's boss and its ban have to follow the latest echo together, or the party would
        // be judged by the rules of an earlier one.
        Assert.Equal((Echo, Echo), (floor.BossInfo[0].BossIndex, ban.Cha_Index));
    }

    /// <summary>The answer takes its time, and meanwhile the tickets are told anew.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnImpatientPlayerPaysForOneEcho(bool isLeaving)
    {
        var before = Echo;
        game.Type("late 5");
        // With a delay of 5, the tickets asked for at 0 are told at 5, between the taps at 3 and
        // 6, while the first tap's answer is due at 8. That news mustn't free the button for a
        // second payment.
        client.Session.On_rq_currency_data(CurrencyType.PT_DUNGEON_TICKET_REFRESH_SOUL);
        game.Run(3);
        for (var taps = 0; taps < 2; taps++)
        {
            // TryTap, because the button needn't be on offer while an answer is awaited; whether
            // it was hit doesn't matter.
            client.Mine(() => hand.TryTap("Other echo"));
            if (isLeaving) Tap("Estate", "World", "Echoes", "Echoes of the Banner");
            else game.Run(3);
        }
        game.Run(8);
        Assert.NotEqual(before, Echo);
        Assert.Equal(2, Account.Has(CurrencyType.PT_DUNGEON_TICKET_REFRESH_SOUL));
        Assert.True(Sees("2/3"));
    }

    [Fact]
    public void AnEchoThatCameWhenTheLineBrokeIsThereAfterIt()
    {
        game.Type("late 5");
        Tap("Other echo");
        // The echo's answer is still held back when the line breaks. Ending the delay first lets
        // the new connection hear promptly what the server has already changed.
        game.Type("late 0");
        game.Restart(client);
        game.Run(2);
        Assert.True(Sees("2/3"));
        Assert.True(Sees(client.Mine(() => K75Text.Get(CCharacter_Manager.Instance.GetInfo(Echo)!.LocalNameIndex))));
    }

    /// <summary>
    /// Throws if the world map's page hasn't been opened yet.
    /// </summary>
    UITabMenu_SpecialMission Page => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.missionUI!;

    /// <summary>
    /// Exactly 24 hours cross one midnight, whatever the hour; the short run lets the client hear
    /// of it.
    /// </summary>
    void SkipDay()
    {
        game.Server.Host.Clock.Skip(24 * 3600);
        game.Run(0.2f);
    }
}
