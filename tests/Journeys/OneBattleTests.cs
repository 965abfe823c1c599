/*
 * Sends the party to one battle and, while the server's answer is held back, taps at the door of
 * another. Afterwards tickets and diamonds show what was paid, and the two battle types show where
 * the party is. Dungeons change Game.MainBattleType and leave Game.BattleType alone, whereas the
 * tower changes Game.BattleType, so the tests compare both.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>The party is in one place at a time, however late the server answers.</summary>
public sealed class OneBattleTests() : WorldMapTest
{
    double Tickets(CurrencyType type) => Account.Has(type);

    [Theory]
    [InlineData("Duels", "Find an opponent")]
    [InlineData("The tower", "Climb", "Off we go")]
    public void WhoWaitsAtOneDoorPaysAtNoOther(params string[] other)
    {
        var (duels, tower, dungeons) = (Tickets(PT_PVP_CHALLENGE), Tickets(PT_DST_CHALLENGE), Tickets(PT_DUNGEON_TICKET));
        Tap("Dungeons", "Badger's Armoury");
        game.Type("late 4");
        Tap("Fight");
        // Twice back to the world map, with the dungeon's answer still out, to reach the other
        // door in time.
        Back();
        Back();
        Tap(other);
        game.Run(6);
        Assert.Equal((duels, tower, dungeons - 1), (Tickets(PT_PVP_CHALLENGE), Tickets(PT_DST_CHALLENGE), Tickets(PT_DUNGEON_TICKET)));
        Assert.Equal((K75BattleType.MainBattle, K75BattleType.DungeonBattle), (Game.BattleType, Game.MainBattleType));
        Assert.True(Sees("Badger's Armoury, floor 1") && Sees("Give up"));
        game.Type("late 0");
        Win();
        game.Until(() => Sees("Victory!"));
        Tap("OK");
        Assert.True(Sees("World") && !Sees("Off we go"));
    }

    [Fact]
    public void ATicketThatComesWhenAnotherBattleHasBegunIsKept()
    {
        // Spends what he has and tells the client, so that "Find an opponent" first offers a
        // ticket for sale.
        Account.Pay(PT_PVP_CHALLENGE, Tickets(PT_PVP_CHALLENGE));
        client.Session.On_rq_currency_data(PT_PVP_CHALLENGE);
        Tap("Duels");
        game.Type("late 3");
        Tap("Find an opponent");
        client.Accept();
        Back();
        Tap("The tower", "Climb", "Off we go");
        game.Run(8);
        // The tower began before the purchase was answered, so no duel uses the ticket: server and
        // client both have to count 1.
        Assert.Equal((1, 1), (Tickets(PT_PVP_CHALLENGE), client.Models.mlPvP.Tickets.RemainEntryCount));
        Assert.Equal((K75BattleType.DGodBattle, K75BattleType.MainBattle), (Game.BattleType, Game.MainBattleType));
    }

    [Fact]
    public void NobodyIsAskedForARaidOverAnotherBattle()
    {
        // The level is set on both sides, so that client and server agree on what is open to him.
        Account.HeroLevel = client.Models.mlGame.HeroLevel = 3;
        client.Mine(() => client.Session.On_rq_join_guild(1));
        game.Run(0.2f);
        Tap("Guild raid");
        Back();
        Tap("Dungeons", "Badger's Armoury");
        game.Type("late 5");
        Tap("Fight");
        Back();
        Back();
        Tap("Guild raid", "Take part", "Fight");
        // The question may still open, for the dungeon hasn't answered yet; once its battle
        // begins, the question has to be gone.
        Assert.True(Sees("Who comes along?"));
        game.Run(4);
        Assert.True(Sees("Badger's Armoury, floor 1") && !Sees("Who comes along?"));
    }

    [Fact]
    public void WhoSaysYesTwicePaysForOneTicket()
    {
        Account.Pay(PT_PVP_CHALLENGE, Tickets(PT_PVP_CHALLENGE));
        client.Session.On_rq_currency_data(PT_PVP_CHALLENGE);
        Tap("Duels");
        var diamonds = Account.Has(PT_DIAMOND);
        game.Type("late 3");
        for (var i = 0; i < 2; i++)
        {
            Tap("Find an opponent");
            // The second round may bring no box, as the first purchase is still unanswered;
            // accepting is only for when there is one.
            if (client.Boxes.Any()) client.Accept();
            game.Run(0.5f);
        }
        game.Run(8);
        Assert.Equal(diamonds - K75PvPModel.TicketPrice, Account.Has(PT_DIAMOND));
        Assert.True(Sees("Give up"));
    }

    /// <summary>Whether he has knocked or not: he is back in the lobby, and no battle begins later.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(2)]
    public void ALineLostAtTheTowersDoorLeadsBackToTheLobby(float after)
    {
        Tap("The tower", "Climb");
        game.Type("late 5");
        client.Mine(() => hand.Tap("Off we go"));
        // After 0.2 the request hasn't reached the tower yet, after 2 it has. That decides the
        // last check: 0 floors entered or 1, though no battle begins either way.
        game.Run(after);
        game.Stop();
        game.Run(3);
        Assert.Equal((K75BattleType.MainBattle, false), (Game.BattleType, client.Host.Screen.IsLandscape));
        game.Restart();
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(3);
        Assert.True(Sees("World"));
        Assert.Equal(K75BattleType.MainBattle, Game.BattleType);
        Assert.Equal(after < 1 ? 0 : 1, Account.TowerFloorEntered);
    }
}
