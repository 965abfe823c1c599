/*
 * Follows the view that celebrates a knight met on the way and then lists him behind a button.
 * Each test calls Begin with its own stage, moves through Journey or a server reply, and compares
 * three things: the celebration, the button and the number of icons. Celebration and button take
 * turns, so a test runs 2.1 seconds past the one before it uses the other.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Knights wait on stages 5, 12 and 20, and a hero of the first level has met nobody before stage 3.</summary>
public sealed class StageRewardTests : GameTest
{
    StageRewardView View => host.SceneRoot.GetBelow<StageRewardView>()!;
    /// <summary>
    /// Icons are kept and switched on or off, so only those that are on count as listed.
    /// </summary>
    int Listed => View.icons.Count(icon => icon.Node.ActiveSelf);

    /// <summary>
    /// The stage has to be set before the lobby opens, because the view lists at once whoever was
    /// met before it.
    /// </summary>
    void Begin(int stage)
    {
        SampleParty.Fill(stage, level: 12);
        SampleParty.OpenLobby(host);
    }

    [Fact]
    public void WhoeverWaitsIsCelebratedAndThenListedUntilTheNextLife()
    {
        Begin(stage: 19);
        // At stage 19 the knights of 5 and 12 are listed, and reaching 20 makes them three.
        Assert.Equal((false, true, 2), (View.breakLimtView!.ActiveSelf, View.stoneButton!.ActiveSelf, Listed)); // of before
        Journey.IncPlayStage(1);
        Assert.Equal((true, false), (View.breakLimtView.ActiveSelf, View.stoneButton.ActiveSelf));
        host.Run(2.1f);
        Assert.Equal((false, true, 3), (View.breakLimtView.ActiveSelf, View.stoneButton.ActiveSelf, Listed));

        // Coming to stage 20 a second time celebrates nobody. With isTest set it does so again,
        // which the next steps use.
        Journey.DecPlayStage(1);
        Journey.IncPlayStage(1);
        Assert.False(View.breakLimtView.ActiveSelf);
        View.isTest = true;
        Journey.DecPlayStage(1);
        Assert.False(View.breakLimtView.ActiveSelf); // nobody waits there
        Journey.IncPlayStage(1);
        Assert.True(View.breakLimtView.ActiveSelf);
        host.Run(2.1f);
        // A refused rebirth must keep the list. Only the reply without an error empties it and
        // takes the button away.
        NetworkEvent.Instance.Call(new rs_warrior_rebirth { result = (sbyte)PACKET_RESULT.eNotEnough1 });
        Assert.True(View.stoneButton.ActiveSelf);
        NetworkEvent.Instance.Call(new rs_warrior_rebirth());
        Assert.Equal((false, 0), (View.stoneButton.ActiveSelf, Listed));
    }

    /// <summary>On the way that his new life has skipped the player has met nobody.</summary>
    [Fact]
    public void OnlyTheWayOfThisLifeCounts()
    {
        Begin(stage: 19);
        // The new life begins at stage 12. Knights wait on 5 and 12, yet neither is listed or
        // celebrated.
        var rebirth = new rs_warrior_rebirth { newlevel = 1, stageno = 12 };
        NetworkEvent.Instance.Call(rebirth);
        Journey.Net_rs_warrior_rebirth(rebirth);
        Journey.RebirthPlayStage();
        Assert.Equal((false, 0), (View.breakLimtView!.ActiveSelf, Listed));
    }

    /// <summary>
    /// Both changes of battle take 0.2 seconds together, far less than the celebration, so it is
    /// the change that ends it. The knight of stage 20 is not lost and stands in the list as the
    /// third.
    /// </summary>
    [Fact]
    public void ABattleElsewhereEndsTheCelebration()
    {
        Begin(stage: 19);
        Journey.IncPlayStage(1);
        GoTo(K75BattleType.PvPBattle);
        GoTo(K75BattleType.MainBattle);
        Assert.Equal((false, true, 3), (View.breakLimtView!.ActiveSelf, View.stoneButton!.ActiveSelf, Listed));

        void GoTo(K75BattleType battle)
        {
            Journey.MainBattleType = battle;
            Journey.UpdatePlayStageEvent();
            host.Run(0.1f);
        }
    }

    /// <summary>They show a face just there.</summary>
    [Fact]
    public void TheBubbleMakesWayForCutIns()
    {
        Begin(stage: 6);
        host.Run(1);
        var bubble = View.stageRewardGuide!.Get<UIPanel>()!;
        Assert.Equal(1, bubble.Alpha);
        // A fixed draw takes chance out of the cut-in, so that OnEvent is sure to start it.
        K75EntityManager.Instant.Chance = new FixedChance { Draw = 1 };
        Assert.True(MBattleScene.Instant!.CutIns!.OnEvent(SkillEventManager.EventType.Skill, SampleParty.Knight(22).tableIndex));
        host.Step();
        Assert.Equal(0, bubble.Alpha);
    }

    /// <summary>The button is explained once a life, and where the knights are once for ever.</summary>
    [Fact]
    public void NewcomersAreToldWhatTheButtonIsFor()
    {
        Begin(stage: 6);
        var guide = View.stageRewardGuide!;
        foreach (var isFirst in new[] { true, false })
        {
            // Beside the button the bubble waits without limit. Once the tap has moved it below
            // the list, it goes after some five seconds.
            host.Run(10);
            Assert.True(guide.ActiveSelf); // he may have left the battle to itself
            Assert.Equal((true, false), (View.BesideButton!.ActiveSelf, View.BelowList!.ActiveSelf));
            player.Tap(View.stoneButton!);
            // In the second life the tap still opens the list, but the bubble goes at once.
            Assert.Equal((true, isFirst), (View.rewardListView!.ActiveSelf, guide.ActiveSelf));
            Assert.Equal((false, true), (View.BesideButton.ActiveSelf, View.BelowList.ActiveSelf));
            host.Run(5.1f);
            Assert.False(guide.ActiveSelf);
            player.Tap(View.rewardListView);
            Assert.False(View.rewardListView.ActiveSelf);
            // The reply empties the list and ends this life. The step from stage 6 to 7 then
            // brings the button back for the second round to tap.
            NetworkEvent.Instance.Call(new rs_warrior_rebirth());
            Journey.IncPlayStage(1);
        }
    }
}
