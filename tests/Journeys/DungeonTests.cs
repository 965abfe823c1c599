/*
 * Takes the player from the world map through the dungeons: floors are fought, swept, given up,
 * refused by the server or cut off by a broken line. Each test starts on the page that the base
 * class is given by name, and uses inherited helpers such as Win and Back to get through a battle.
 * The results are compared on both sides, the server's account and the client's models and
 * screens. Tickets matter most here: an entry costs one, and neither a double tap nor a lost
 * answer may make it two.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>From the world map into the dungeons, with the server that keeps their doors.</summary>
public sealed class DungeonTests() : WorldMapTest("Dungeons")
{
    /// <summary>
    /// Floor 1 pays 60 spears and floor 2 pays 78. The sweep repeats the highest floor won, so it
    /// brings another 78 and 216 in all, but opens nothing: the account stays at floor 2.
    /// </summary>
    [Fact]
    public void AFloorIsWonThenSweptAndTheNextOneOpens()
    {
        var (stage, tickets) = (Game.PlayStage, Account.Has(CurrencyType.PT_DUNGEON_TICKET));
        Tap("Badger's Armoury", "Fight");
        Assert.Equal(K75BattleType.DungeonBattle, Game.MainBattleType);
        Assert.False(Sees("World")); // no way out but one
        Win();
        Assert.True(Sees("Victory!") && Sees("Badger's Armoury, floor 1") && Sees("60"));
        Assert.Equal((60, tickets - 1), (Account.Has(CurrencyType.PT_DUNGEON_SPEAR), Account.Has(CurrencyType.PT_DUNGEON_TICKET)));
        Assert.Equal((K75BattleType.MainBattle, stage), (Game.MainBattleType, Game.PlayStage));

        Tap("Next floor");
        Assert.True(Sees("Badger's Armoury, floor 2") && !Sees("Victory!"));
        Win();
        Tap("OK", "Sweep");
        Assert.True(Sees("Swept clean"));
        Assert.Equal(60 + 78 + 78, Account.Has(CurrencyType.PT_DUNGEON_SPEAR));
        Assert.True(client.Models.mlDungeonModel.GoldAmountBySweep > 0);
        Assert.Equal(2, Account.DungeonFloors[1]);
    }

    /// <summary>Sorrel finds more spoils than others. Fae aren't let in there, but its page counts her in.</summary>
    [Fact]
    public void WhomADungeonBansStillCountsForItsSpoils()
    {
        const int Sorrel = 1014;
        game.Server.Host.Enter();
        game.Server.Storage.Find(Account.UserId);
        // Sorrel is given on the server and published, so that the client hears of her as of any
        // new knight; only then can her serial be found there.
        game.Server.Visitors.Single().Subject<KnightAnswers>().Give(Sorrel);
        game.Server.Publish();
        game.Run(0.2f);
        var serial = client.Models.mlCharacter.FindHoldCharacter(Sorrel)!.serialId;
        // Puts her into the first party beside the knight who already led it. The level that
        // follows is told to the client alone.
        client.Session.On_rq_knight_party_change(KnightPartyType.General, 0, serial, Account.RoadParties.Slots[0][0]);
        client.Hear(new rs_knight_levelup_gold { serialno = serial, goldlevel = 800 });
        game.Run(0.2f);
        Tap("The Parade Ground");
        // The page has to promise, with her in the party, exactly what the victory pays below.
        Assert.True(Sees("67"));
        Tap("Fight");
        Win();
        Assert.Equal(67, Account.Has(CurrencyType.PT_DUNGEON_FLAG));
    }

    /// <summary>
    /// Seven rounds win floors 1 to 7, and each "Next floor" leads into the one above. The battle
    /// left open is therefore floor 8, and after its victory "Fight" on the page must mean floor 9.
    /// </summary>
    [Fact]
    public void FromFloorToFloorTheNextOneIsAlwaysWithinReach()
    {
        Tap("Badger's Armoury", "Fight");
        for (var floor = 1; floor < 8; floor++)
        {
            Win();
            Tap("Next floor");
        }
        Back(); // he asks himself whether to give up, and wins meanwhile
        Win();
        Assert.Empty(client.Boxes);
        Tap("OK", "Fight");
        Assert.True(Sees("Badger's Armoury, floor 9"));
    }

    /// <summary>
    /// A refused victory and a refused sweep both have to show the server's message. After the
    /// first the floor is still open, so it can be fought again and won, which the sweep needs.
    /// </summary>
    [Fact]
    public void WhoeverWinsOrSweepsInVainReadsWhy()
    {
        Tap("Badger's Armoury", "Fight");
        game.Type("refuse 1");
        client.Mine(() => client.Models.mlDungeonModel.End(isWon: true));
        game.Run(0.5f);
        Assert.True(Sees(client.Text("eFAIL")) && !Sees("Victory!"));
        game.Run(3);
        Tap("OK", "Fight");
        Win();
        Tap("OK");
        // Waits for the answer to the entry before it asks for refusals. Typed any earlier, they
        // would hit the entry and not the sweep itself.
        client.Session.Event.On<rs_dungeon_start>().Add(_ => game.Type("refuse 2")); // it asks for the tickets first
        Tap("Sweep");
        Assert.True(Sees(client.Text("eFAIL")) && Sees("Sweep"));
    }

    /// <summary>
    /// The buttons count from 1 and Selected from 0, so "2" is party 1. After the refusal the light
    /// goes back to 0, and the same tap works the next time.
    /// </summary>
    [Fact]
    public void ThePartyThatTheServerRefusesDoesntStayLit()
    {
        var party = client.Mine(() => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.dungeonUI!.partySelectController!);
        game.Type("refuse 1");
        Tap("2");
        Assert.Equal(0, party.Selected);
        Tap("2");
        Assert.Equal(1, party.Selected);
    }

    /// <summary>
    /// Two taps are under way at once. The late answer to the first speaks of party 1 and must not
    /// light it up, since the player has chosen party 0 since then; when both answers are in, the
    /// screen and the model agree on 0.
    /// </summary>
    [Fact]
    public void TheLastPartyThatWasTappedFightsThoughTheServerIsLate()
    {
        var party = client.Mine(() => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.dungeonUI!.partySelectController!);
        game.Type("late 2");
        Tap("2", "1");
        Assert.Equal((0, 0), (party.Selected, client.Models.mlCharacter.activeSlot));
        game.Run(1); // the answer to the first tap has come
        Assert.Equal(0, party.Selected);
        game.Run(3);
        Assert.Equal((0, 0), (party.Selected, client.Models.mlCharacter.activeSlot));
    }

    [Fact]
    public void WhoGivesUpLosesHisTicketAndGoesOnWithTheRoad()
    {
        Tap("Badger's Armoury", "Fight");
        Back();
        client.Accept();
        game.Run(0.6f);
        Assert.True(Sees("Defeat") && !Sees("Next floor"));
        Assert.Equal((K75BattleType.MainBattle, 0), (Game.MainBattleType, Account.Has(CurrencyType.PT_DUNGEON_SPEAR)));
    }

    [Fact]
    public void TimeRunsOutOnce()
    {
        Tap("Badger's Armoury", "Fight");
        var answers = client.Collect<rs_dungeon_end>();
        client.Mine(() => K75UIActionManager.Instant.spawn_action.Add(entity => ((K75Character)entity).CharAttr.currHp = new(1e200)));
        client.Mine(() => K75PAM.Instant.MBTimeStoneLoseCount = int.MaxValue);
        // The wait is generous, and the two seconds after it give a second end the chance to show
        // itself.
        game.Until(() => answers.Count > 0, 75);
        game.Run(2);
        Assert.Equal(1, Assert.Single(answers).result);
        Assert.Equal(K75BattleType.MainBattle, Game.MainBattleType);
    }

    /// <summary>
    /// Unlike a duel, a dungeon battle doesn't outlive the broken line. DungeonEntered is back at
    /// 0, so no paid entry is left waiting, and the road is being fought again.
    /// </summary>
    [Fact]
    public void ALostLineLosesTheBattleAndTheRoadGoesOn()
    {
        Tap("Badger's Armoury", "Fight");
        game.Until(() => Scene.SceneState == MBSceneState.Battle);
        game.Restart(client);
        game.Run(2);
        Assert.True(Sees("Defeat"));
        Assert.Equal((K75BattleType.MainBattle, 0, 9), (Game.MainBattleType, Account.DungeonEntered, Purse(CurrencyType.PT_DUNGEON_TICKET)));
        Assert.Equal(MBSceneState.Battle, Scene.SceneState);
    }

    [Fact]
    public void TwoTapsPayOneTicketAndTheBattleBringsThePlayerToItsPage()
    {
        var tickets = Account.Has(CurrencyType.PT_DUNGEON_TICKET);
        Tap("Badger's Armoury");
        // All three taps fall before the server can answer. The second "Fight" must not cost
        // another ticket, and the battle has to fetch the player back from the estate.
        client.Mine(() =>
        {
            hand.Tap("Fight");
            hand.Tap("Fight");
            hand.Tap("Estate"); // before the server has answered
        });
        game.Run(0.8f);
        Assert.True(Sees("Badger's Armoury, floor 1") && Sees("Give up"));
        Assert.Equal(tickets - 1, Account.Has(CurrencyType.PT_DUNGEON_TICKET));

        // Whatever else would lead away waits, too.
        client.Mine(() => Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.SHOP));
        game.Run(0.2f);
        Assert.True(Sees("Give up"));
        Win();
        Tap("OK");
        Assert.True(Sees("World") && Sees("Dungeons"));
    }

    /// <summary>A sweep has two answers: it begins, and it is over.</summary>
    [Fact]
    public void OneBroomAtATime()
    {
        // Written straight into the server's account, so the client has to ask for its dungeon
        // data before it offers a sweep.
        Account.DungeonFloors[1] = 1;
        client.Session.On_rq_dungeon_data();
        var tickets = Account.Has(CurrencyType.PT_DUNGEON_TICKET);
        Tap("Badger's Armoury");
        game.Type("late 2");
        Tap("Sweep");
        game.Run(1.5f); // by now it has begun
        // The first answer is in but the last one isn't, and a tap between the two must not start
        // another sweep. When both have come, "Sweep again" costs its own ticket as usual.
        Tap("Sweep");
        game.Run(4);
        Assert.Equal(tickets - 1, Account.Has(CurrencyType.PT_DUNGEON_TICKET));
        game.Type("late 0");
        Tap("Sweep again");
        Assert.Equal(tickets - 2, Account.Has(CurrencyType.PT_DUNGEON_TICKET));
    }

    /// <summary>Though the ticket was his last, and he goes elsewhere now.</summary>
    [Fact]
    public void AnEntryWhoseAnswerIsLostIsPaidOnce()
    {
        Have(CurrencyType.PT_DUNGEON_TICKET, 1);
        game.Type("late 5");
        Tap("Badger's Armoury", "Fight");
        // The server has taken the ticket and noted the entry, while the client, still without an
        // answer, is on the road.
        Assert.Equal((1, K75BattleType.MainBattle), (Account.DungeonEntered, Game.MainBattleType));
        game.Restart(client);
        Back();
        // The open entry holds for another dungeon as well: with no ticket left, this battle can
        // only begin on the one already paid.
        Tap("The Parade Ground", "Fight");
        Assert.Equal(0, Purse(CurrencyType.PT_DUNGEON_TICKET));
        Win();
        Assert.True(Sees("Victory!"));
        Assert.Equal((0, 0), (Account.Has(CurrencyType.PT_DUNGEON_TICKET), Purse(CurrencyType.PT_DUNGEON_TICKET)));
    }

    /// <summary>
    /// The answer is still on its way when the restart cuts the line. The victory must be shown all
    /// the same, and the 60 spears be there once, on the server as in the client.
    /// </summary>
    [Fact]
    public void AWonFloorStaysWonWhenTheLineTakesTheAnswer()
    {
        Tap("Badger's Armoury", "Fight");
        game.Until(() => Scene.SceneState == MBSceneState.Battle);
        game.Type("late 5");
        Win();
        game.Restart(client);
        game.Run(2);
        Assert.True(Sees("Victory!"));
        Assert.Equal((60, 60), (Account.Has(CurrencyType.PT_DUNGEON_SPEAR), client.Models.mlMoney.GetValue(CurrencyType.PT_DUNGEON_SPEAR)));
    }

    [Fact]
    public void WithoutATicketTheShopIsOffered()
    {
        Account.Pay(CurrencyType.PT_DUNGEON_TICKET, Account.Has(CurrencyType.PT_DUNGEON_TICKET));
        // The payment above reaches only the server's account; the client has to be emptied as
        // well, or it would still believe in its tickets.
        client.Mine(() => client.Models.mlMoney.SetValue(CurrencyType.PT_DUNGEON_TICKET, 0, permitSetGold: false));
        Tap("Badger's Armoury", "Fight");
        Assert.Equal([client.Text("dungeon.noTicket")], client.Boxes);
        Assert.Equal(K75BattleType.MainBattle, Game.MainBattleType);
    }

    [Fact]
    public void TheAwakeningDungeonStaysShutUntilTheHeroHasComeFarEnough()
    {
        Tap("The Tenth Life");
        Assert.False(Sees("Floor 1"));
        client.Mine(() =>
        {
            // Exactly the level required is enough. Setting it doesn't redraw the page that is
            // open, so its listeners are called by hand.
            client.Models.mlGame.SetHeroLevel(K75PAM.Instant.EnterAwakeDungeonLv);
            client.Models.mlDungeonModel.update_dungeon_data.Call(this);
        });
        game.Run(3);
        client.Mine(() => Popups.CloseAll()); // the calendar, which greets whoever has come as far
        game.Run(0.5f);
        Tap("The Tenth Life");
        Assert.True(Sees("Floor 1"));
    }

    /// <summary>
    /// One step back at a time. The market is seen on the map but not among the doors, which tells
    /// the two pages apart, and a further step on the map asks whether to quit.
    /// </summary>
    [Fact]
    public void TheBackKeyLeadsFromTheFloorsToTheDoorsAndToTheMap()
    {
        Tap("Badger's Armoury");
        Assert.True(Sees("Floor 1"));
        Back();
        Assert.True(Sees("Dungeons") && !Sees("Floor 1") && !Sees("Market"));
        Back();
        Assert.True(Sees("Market"));
        Back();
        Assert.Single(client.Boxes); // whether to quit
    }
}
