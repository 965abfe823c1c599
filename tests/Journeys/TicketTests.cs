/*
 * Brings the player to the door of a dungeon or mission, mostly without a ticket, and checks what
 * a purchase or the passing of time then does. StandBefore sets the purse and taps its way to the
 * fight; the tests go on from there with typed server messages or real requests. What counts is
 * which battle runs afterwards, on which floor, and what is left in the purse.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>At the doors of dungeons and missions without a ticket, which the server may sell at any time.</summary>
public sealed class TicketTests() : WorldMapTest
{
    /// <summary>
    /// Indices into CDungeonInfo_Manager, by which TicketOf finds the kind of ticket and the model
    /// names the dungeon being played.
    /// </summary>
    const int Armoury = 1, TenthLife = 7, Echoes = 8;

    [Theory]
    [InlineData(Armoury, false)]
    [InlineData(Armoury, true)]
    [InlineData(TenthLife, false)]
    [InlineData(TenthLife, true)]
    [InlineData(Echoes, false)]
    public void TheFloorThatWaitedForOneBegins(int dungeon, bool isNextFloor)
    {
        // With one ticket the first floor begins and uses it up, so the lack shows only at "Next
        // floor".
        StandBefore(dungeon, tickets: isNextFloor ? 1 : 0);
        if (isNextFloor)
        {
            Win();
            Tap("Next floor");
        }
        Assert.Equal([client.Text("dungeon.noTicket")], client.Boxes);
        Have(CurrencyType.PT_DIAMOND, 1000);
        // The messages below are typed and nobody really buys, so the ticket that the floor will
        // take is put into the account by hand.
        Account.Gain(TicketOf(dungeon), 1);
        game.Type("push all rs_dungeon_purchase result=8");
        game.Run(1);
        // An answer with result=8 begins no floor and costs nothing.
        Assert.Equal((K75BattleType.MainBattle, 1000), (Game.MainBattleType, Purse(CurrencyType.PT_DIAMOND)));

        game.Type("push all rs_dungeon_purchase remainEntryCount=1 remainPurchaseCount=3");
        game.Run(1);
        Assert.Equal((K75BattleType.DungeonBattle, dungeon, isNextFloor ? 2 : 1), (Game.MainBattleType, Dungeons.PlayDungeonInfoIndex, Dungeons.PlayFloorCount));
        Assert.Equal(950, Purse(CurrencyType.PT_DIAMOND));
        Assert.Empty(client.Boxes); // he needn't go to the shop any more
    }

    [Theory]
    [InlineData(Armoury, "Dungeons")]
    [InlineData(TenthLife, "Dungeons")]
    [InlineData(Echoes, "Echoes")]
    public void AFloorShowsTheTicketThatItTakes(int dungeon, string page)
    {
        StandBefore(dungeon, tickets: 0);
        client.Mine(() =>
        {
            var map = Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!;
            DungeonPage shown = page == "Echoes" ? map.missionUI! : map.dungeonUI!;
            // The expected icon comes from the dungeon's own type, so a dungeon that shows another
            // one's ticket fails.
            Assert.Equal(K75CommonUtil.GetCurrencyIconName(TicketOf(dungeon), isLarge: false), shown.Node.GetAllBelow<DungeonFloorView>()[0].enterBtnObj!.Icon!.SpriteName);
        });
    }

    [Fact]
    public void WhoeverHasFoughtElsewhereMeanwhileIsntCalledBack()
    {
        StandBefore(TenthLife, tickets: 0);
        // Another battle begins while the door still waits for a ticket. The purchase after it
        // must add the ticket and count as one of the day's, but start no dungeon.
        client.Mine(() => client.Session.On_rq_pvp_battle_start());
        game.Run(0.5f);
        Assert.True(client.Mine(() => client.Session.On_rq_dungeon_purchase(DungeonType.AWAKENING)));
        game.Run(1);
        Assert.Equal((0, 1), (Dungeons.PlayDungeonInfoIndex, Purse(CurrencyType.PT_DUNGEON_TICKET_AWAKENING)));
        Assert.Equal(client.Mine(() => K75PAM.Instant.DungeonTicketDailyPurchaseCount) - 1, Dungeons.GetTimer(DungeonType.AWAKENING).RemainPurchaseCount);
        Assert.DoesNotContain("-> DUNGEON_START", client.Said());
    }

    [Fact]
    public void ATicketIsThereWhenItsClockHasRunOut()
    {
        Have(CurrencyType.PT_DUNGEON_TICKET, 0);
        var timer = Dungeons.GetTimer(DungeonType.NORMAL);
        game.Run(11); // the server is asked now and then, too
        // All but three seconds are skipped. With 100 left, 97 pass at once; two more make 99 and
        // there is no ticket yet, another two make 101 and there is one.
        var seconds = client.Mine(() => timer.RemainEntryRefreshTime) - 3;
        game.Skip(seconds);
        game.Run(2);
        Assert.Equal(0, client.Mine(() => timer.RemainEntryCount));
        game.Run(2);
        Assert.Equal(1, client.Mine(() => timer.RemainEntryCount));
    }

    K75DungeonModel Dungeons => client.Models.mlDungeonModel;

    CurrencyType TicketOf(int dungeon) => client.Mine(() => K75DungeonModel.TicketOf(CDungeonInfo_Manager.Instance.GetInfo(dungeon)!.type));

    /// <summary>Taps the first floor's button.</summary>
    void StandBefore(int dungeon, int tickets)
    {
        if (dungeon == TenthLife)
        {
            // This dungeon asks for a hero's level. The client learns of the new one through the
            // lobby's answer, so the request and the wait must come before the taps.
            Account.HeroLevel = client.Mine(() => K75PAM.Instant.EnterAwakeDungeonLv);
            client.Session.On_rq_lobby_info();
            game.Run(3);
            client.Mine(() => Popups.CloseAll()); // the calendar, which greets whoever has come as far
            game.Run(0.5f);
        }
        Have(TicketOf(dungeon), tickets);
        // Missions have a page of their own and one more window before the fight. Any number but
        // the two named goes that way.
        Tap(dungeon switch
        {
            Armoury => ["Dungeons", "Badger's Armoury", "Fight"],
            TenthLife => ["Dungeons", "The Tenth Life", "Fight"],
            _ => ["Echoes", "Echoes of the Banner", "Fight", "Set out"],
        });
    }
}
