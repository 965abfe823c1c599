/*
 * Plays tutorials of one step in the lobby and checks which tap ends the step, how long its delay
 * lasts and what is shown meanwhile. Begin turns the first row of the tutorial table into the
 * wanted step, moves the other rows out of its set, opens the lobby and starts that set. The tests
 * then tap through the player, let time pass on the host and read TutorialManagerEx.Instance and
 * the list of open popups. One test goes round Begin and starts a set of the table as it stands.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.TutorialActionType;

namespace Hourgate.Tests.Game;

/// <summary>What ends each kind of step, and what can be reached meanwhile.</summary>
public sealed class TutorialStepTests : GameTest
{
    static UI_Game Screen => Screens.GetItem<UI_Game>(UI_TYPE.UI_GAME)!;

    [Theory]
    [InlineData(DIALOGUE, 0, 2, false)] // the first tap brings the rest of the text
    [InlineData(CLICK_UI, 1, 0, true)]
    [InlineData(CLICK_EFFECT, 1, 1, false)]
    [InlineData(NOTICE_COMPLETE_TUTORIAL_REWARD, 1, 1, true)]
    [InlineData(WAIT_EFFECT, 0, 0, false)]
    public void AStepEndsWithTheRightTap(TutorialActionType kind, int tapsOnTarget, int tapsElsewhere, bool reachesTarget)
    {
        // Splits the wait in two: 0.3 s after the last tap the step must still run, and at 0.6 s
        // the delay of 0.5 s is over. For WAIT_EFFECT, which gets no tap, the 0.1 s in Begin count
        // too, so the checks fall at 0.4 and 0.7 s.
        const float Delay = 0.5f;
        Begin(new() { ActionType = kind, ActionDelay = Delay, TargetPath_01 = kind == DIALOGUE ? "" : "heroBtn", BGImageName = "" });
        Assert.False(TutorialManagerEx.Instance!.background!.Node.IsActive);
        if (tapsOnTarget > 0)
        {
            player.Tap(Screen.heroBtn!.Node);
            Assert.Equal(reachesTarget, Popups.OpenPopupList.Count == 1);
        }
        else for (var i = 0; i < tapsElsewhere; i++)
        {
            Assert.Equal(TutorialManagerEx.Instance!.dialogBox!.Node.IsActive, kind == DIALOGUE);
            player.Tap(0, 0);
            // The second tap of a dialogue has to wait, because one that comes too soon after the
            // first is ignored. The test on hurried taps holds the words open against a tap 1.0 s
            // after the first.
            if (i == 0 && tapsElsewhere > 1) host.Run(1.1f);
        }
        host.Run(Delay - 0.2f);
        Assert.True(TutorialManagerEx.IsTutorialActive);
        host.Run(0.3f);
        Assert.Equal(reachesTarget, TutorialManagerEx.IsTutorialActive); // whoever looks at what he has opened is left in peace
        if (reachesTarget) player.Key(Key.Escape);
        host.Run(0.1f);
        Assert.False(TutorialManagerEx.IsTutorialActive);
    }

    /// <summary>"Wear" is tapped three times, and the words on it come up with the first.</summary>
    [Theory]
    [InlineData(6, 0.2f)]
    [InlineData(2, 0.6f)]
    public void WhoeverTapsOnInAHurryClosesNoWords(int taps, float pause)
    {
        // Both rows take 1.2 s over their taps (6 x 0.2 and 2 x 0.6), and the half second after
        // them puts the closing tap 1.7 s after the first. The last hurried taps come at 1.0 and
        // 0.6 s and must close nothing.
        Begin(new() { ActionType = DIALOGUE, TargetPath_01 = "", BGImageName = "" });
        for (var i = 0; i < taps; i++)
        {
            player.Tap(0, 0);
            host.Run(pause);
        }
        Assert.True(TutorialManagerEx.IsTutorialActive);
        host.Run(0.5f);
        player.Tap(0, 0);
        host.Run(0.1f);
        Assert.False(TutorialManagerEx.IsTutorialActive);
    }

    [Theory]
    [InlineData(CLICK_UI, true)]
    [InlineData(CLICK_EFFECT, false)]
    [InlineData(NOTICE_COMPLETE_TUTORIAL_REWARD, false)]
    public void ATapBesideTheTarget(TutorialActionType kind, bool isIgnored)
    {
        Begin(new() { ActionType = kind, TargetPath_01 = "heroBtn" });
        player.Tap(Screen.tutorialMissionBtn!.Node);
        host.Run(0.1f);
        // No popup may open in any of the rows: a tap beside the target either does nothing or
        // ends the step, but isn't passed on.
        Assert.Empty(Popups.OpenPopupList);
        Assert.Equal(isIgnored, TutorialManagerEx.IsTutorialActive);
    }

    [Fact]
    public void AStepWithNothingToTapShowsWhatItIsAbout()
    {
        // The first target path stays unset while the second path and the second arrow are used,
        // so a sign must not depend on the one before it.
        var step = new Tutorial_Info { ActionType = DIALOGUE, TargetPath_02 = "questBtn", BGImageName = "story-3-oath" };
        (step.Arrows[1].Kind, step.InteractionBoxes[0].Shown, step.InteractionBoxes[0].Target) = (1, 1, "heroBtn");
        Begin(step);
        var tutorial = TutorialManagerEx.Instance!;
        foreach (var sign in (UIWidget?[])[tutorial.background, tutorial.arrowObjects[1].Node.Get<UIWidget>(), tutorial.interactionBoxes[0].Node.Get<UIWidget>()])
            Assert.Equal((true, 1), (sign!.Node.IsActive, sign.Alpha));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhereNothingCanBeDoneAgainOnlyATestDoesSo(bool isTest)
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
        TutorialManagerEx.Init();
        var step = CTutorial_Manager.Instance.GetInfoList().First(row => row.Skip == 1);
        // The step counts as done before the set is started, and the test flag is set before Start
        // as well, so that the start already meets both.
        Models.mlTutorial.SetTutorialProgress([step.Index]);
        TutorialManagerEx.Instance!.isTestMode = isTest;
        TutorialManagerEx.Instance.Start(step.Set);
        player.Key(Key.Escape);
        Assert.Equal(isTest, TutorialManagerEx.IsTutorialActive); // the last word is left without a question
    }

    /// <summary>A lesson of this one step.</summary>
    void Begin(Tutorial_Info step)
    {
        var steps = CTutorial_Manager.Instance.GetInfoList();
        // Gives each row a set of its own, row 5 for instance set 105, so that set 1 holds nothing
        // but the row that is put there next.
        foreach (var other in steps) other.Set = 100 + other.Index;
        // The row is changed in place and takes over just the properties named here. A test that
        // sets another one on its step must have it copied here too, or it has no effect.
        var only = steps[0];
        (only.Set, only.IsFinalStep, only.StartDelay) = (1, 1, 0);
        (only.ActionType, only.ActionDelay, only.TargetPath_01, only.TargetPath_02) = (step.ActionType, step.ActionDelay, step.TargetPath_01, step.TargetPath_02);
        (only.BGImageName, only.Arrows, only.InteractionBoxes) = (step.BGImageName, step.Arrows, step.InteractionBoxes);
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
        TutorialManagerEx.Init();
        TutorialManagerEx.Instance!.Start(1);
        host.Run(0.1f);
    }
}
