/*
 * Lets the server count deeds and the player collect their rewards, then compares the account with
 * what should have been paid. Serve and Call change the server's side, Do acts on the client and
 * gives the answer half a second to arrive. The sums are totals of the account, so a reward paid
 * twice or too early shows at once.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player who collects what he has earned, with the server that pays it.</summary>
public sealed class QuestJourneyTests : JourneyTest
{
    public QuestJourneyTests()
    {
        Do(() => Screens.RequestOpenUI(UI_TYPE.UI_GAME));
    }

    UI_Game Screen => client.Mine(() => Screens.GetItem<UI_Game>(UI_TYPE.UI_GAME))!;

    [Fact]
    public void AMissionPaysOnceAndItsMarkGoesOut()
    {
        Assert.Equal("ui_notice_icon02", Screen.tutorialRewardNotice!.SpriteName);
        List<int> refused = [];
        // Collects the server's refusals: the second tap must not even lead to one.
        client.Models.mlTutorialMission.onError.Add((_, reason) => refused.Add(reason));
        Serve<Deeds>(deeds => deeds.Count(QuestContentsType.KNIGHT_LEVELUP, 10));
        Assert.Equal("ui_notice_icon", Screen.tutorialRewardNotice.SpriteName);
        Do(() => hand.Tap(Screen.tutorialMissionBtn!.Node));
        Do(() =>
        {
            hand.Tap("Collect");
            hand.TryTap("Collect"); // in haste
        });
        Assert.Empty(refused);
        // The account starts with 100 diamonds and the mission pays 50; a second payment would
        // make 200.
        Assert.Equal((100 + 50, "ui_notice_icon02"), (Account.Has(PT_DIAMOND), Screen.tutorialRewardNotice.SpriteName));
        Do(() => hand.Tap("OK"));
        Assert.False(client.Mine(() => hand.Sees("Collect")));
    }

    /// <summary>Rowan is there from the start. The second step asks for each of its three twice.</summary>
    [Fact]
    public void GuestsPayStepByStep()
    {
        // Completes the first step with Rowan's help, but leaves the second short of one 1015, who
        // is called below.
        Call(1002, 1036, 1004, 1004, 1041, 1041, 1015);
        Do(() => Screens.RequestOpenUI(UI_TYPE.UI_TUTORIAL_MISSION_POPUP));
        Do(() => hand.Tap("Guests"));
        Assert.True(client.Mine(() => hand.Sees("Diamonds"))); // for all of them
        // Read before the first reward, so the 5 and 2 at the end are what both steps pay
        // together.
        var before = (Account.Has(PT_SUMMON_N_TICKET_KNIGHT), Account.Has(PT_SUMMON_P_TICKET_KNIGHT));
        Do(() => hand.Tap("Collect"));
        Do(() => hand.Tap("OK"));
        Assert.False(client.Mine(() => hand.Sees("Collect")));
        Call(1015);
        Do(() => hand.Tap("Collect"));
        Assert.Equal((before.Item1 + 5, before.Item2 + 2), (Account.Has(PT_SUMMON_N_TICKET_KNIGHT), Account.Has(PT_SUMMON_P_TICKET_KNIGHT)));
    }

    [Fact]
    public void AQuestOfALifetimeMakesRoomForTheNext()
    {
        // Twelve duels meet the goals of 3 and 10, but not that of 25.
        Serve<Deeds>(deeds => deeds.Count(QuestContentsType.DUEL, 12));
        Assert.True(Screen.questNotice!.IsActive);
        Do(() => Screens.RequestOpenUI(UI_TYPE.UI_QUEST_POPUP));
        Do(() => hand.Tap("Lifetime"));
        foreach (var goal in new[] { "Fight 3 duels", "Fight 10 duels", "Fight 25 duels" })
        {
            Assert.True(client.Mine(() => hand.Sees(goal)));
            Do(() => Row(goal).openBtn!.Click());
            // The third goal pays nothing, so there may be no OK to tap.
            Do(() => hand.TryTap("OK"));
        }
        Assert.Equal(50 + 100, Account.Has(PT_HONOR_COIN));
    }

    /// <summary>The first in the order of levels, and no more than one a press.</summary>
    [Fact]
    public void EachPressFetchesOneLevelsReward()
    {
        Account.HeroLevel = 3;
        Serve<Deeds>(deeds => deeds.Tell(QuestContentsType.HERO_LEVEL));
        Do(() => Screens.RequestOpenUI(UI_TYPE.UI_EVENT_LEVEL_ACHIEVEMENT_POPUP));
        // Totals after each press: the first brings 300 diamonds, the second 3 tickets, and the
        // third finds nothing left at level 3.
        foreach (var (diamonds, tickets) in new[] { (100 + 300, 0), (100 + 300, 3), (100 + 300, 3) })
        {
            Do(() => hand.Tap("Collect"));
            Do(() => hand.TryTap("OK"));
            Assert.Equal((diamonds, tickets), (Account.Has(PT_DIAMOND), Account.Has(PT_SUMMON_P_TICKET_KNIGHT)));
        }
    }

    /// <summary>
    /// Found by its exact words, so it throws if the goal isn't shown or is shown twice.
    /// </summary>
    QuestView Row(string goal) => client.Host.GlobalRoot.GetAllBelow<QuestView>().Single(row => row.desc!.Text == goal);

    /// <summary>
    /// All that one action does happens before the half second passes, which is how two taps can
    /// precede an answer.
    /// </summary>
    void Do(Action action)
    {
        client.Mine(action);
        game.Run(0.5f);
    }

    /// <summary>
    /// A number given twice is two calls of that knight, as each is given separately.
    /// </summary>
    void Call(params int[] knights) => Serve<Deeds>(_ =>
    {
        foreach (var knight in knights) game.Server.Visitors.Single().Subject<KnightAnswers>().Give(knight);
    });
}
