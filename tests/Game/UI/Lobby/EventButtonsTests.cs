using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class EventButtonsTests : GameTest
{
    readonly EventButtons group;

    public EventButtonsTests()
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
        group = host.SceneRoot.GetBelow<EventButtons>()!;
    }

    /// <summary>Those that show, by their distance from the button that they came from.</summary>
    IEnumerable<(string, float)> Shown => group.eventBtns.Where(button => button.Node.ActiveSelf).Select(button => (button.Node.Name, MathF.Round(button.Node.Position.X)));

    [Fact]
    public void TheEventsComeOutForFiveSecondsOrUntilTheNextTap()
    {
        Models.mlEvent.OnResponseEventData(SampleParty.Events(EventType.REBIRTH));
        Assert.Empty(Shown);
        player.Tap(group.showEventBtn!.Node);
        host.Run(1);
        (string, float)[] all = [("rebirthEventBtn", -80), ("welcomeEventBtn", -160)];
        Assert.Equal(all, Shown);
        host.Run(3.9f);
        Assert.Equal(all, Shown);
        host.Run(0.5f);
        Assert.Empty(Shown);

        player.Tap(group.showEventBtn.Node);
        host.Run(0.1f);
        player.Tap(group.showEventBtn.Node); // a double click brings them out, too
        host.Run(1);
        Assert.Equal(all, Shown);
        player.Tap(group.showEventBtn.Node);
        host.Run(0.4f);
        Assert.Empty(Shown);
        player.Tap(group.showEventBtn.Node);
        host.Run(0.4f);
        player.Tap(group.showEventBtn.Node);
        host.Run(0.4f);
        Assert.Empty(Shown);
        player.Tap(group.showEventBtn.Node);
        host.Run(4.8f); // the first five seconds are over, but not these
        Assert.Equal(all, Shown);

        // A dungeon hides them, and the road brings back the one button.
        Dungeons.Net_rs_dungeon_start(new() { dungeonIndex = 1, tryFloor = 1 });
        MBattleScene.Instant!.ChangeBattleType(K75BattleType.DungeonBattle);
        host.Run(1);
        Assert.False(Button.Item1);
        MBattleScene.Instant.ReturnToStoryMode();
        host.Run(1);
        Assert.True(Button.Item1);
        Assert.Empty(Shown);
    }

    [Fact]
    public void TheMarkGoesWithTheWelcomePackAndTheButtonWithTheLastEvent()
    {
        Assert.Equal((true, true), Button);
        Models.mlAttendance.Receive_WelcomeBonus_Event(new() { result = 1 });
        Assert.Equal((false, false), Button);

        // The event of levels goes on for ever, but not for whoever has had all its rewards.
        Models.mlEvent.OnResponseEventData(SampleParty.Events(EventType.LEVEL));
        foreach (var (status, shown) in new[] { (QuestStatus.Progress, (true, false)), (QuestStatus.Reward, (true, true)), (QuestStatus.Completed, (false, false)) })
        {
            Models.mlQuest.OnResponseQuestList(SampleParty.LevelQuest(status));
            Assert.Equal(shown, Button);
        }
    }

    [Fact]
    public void TheWayToTheStoryIsShownFromStage20UntilItIsKnown()
    {
        Models.mlStory.Set_Receive_WelcomeStoryGuide(false);
        Journey.PlayStage = 18;
        foreach (var isShown in new[] { false, true })
        {
            Journey.IncPlayStage(1);
            Assert.Equal(isShown, group.storyGuideBtn!.Node.IsActive);
        }
        Models.mlStory.Receive_WelcomeStoryGuide(new() { result = 1 });
        Assert.False(group.storyGuideBtn!.Node.IsActive);
    }

    /// <summary>Whether the button for all events shows, and its mark.</summary>
    (bool, bool) Button => (group.showEventBtn!.Node.IsActive, group.eventRewardNotice!.IsActive);
}
