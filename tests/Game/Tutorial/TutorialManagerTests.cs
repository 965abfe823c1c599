/*
 * Plays lessons in a running lobby and checks what ends each step, what skipping does and what the
 * server keeps. Play starts a list of steps, and TapBeside and Press act on the screen and then
 * compare the order of the current step. IsActive tells whether the lesson still runs, and Account
 * shows what has reached the server. Step needs a current lesson, so it may be read only while one
 * is active.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Journeys;
using Xunit;
using static Hourgate.Game.TutorialProgressChecker;

namespace Hourgate.Tests.Game;

/// <summary>Lessons whose steps a developer brings along.</summary>
public sealed class TutorialManagerTests : JourneyTest
{
    public TutorialManagerTests()
    {
        OpenLobby();
        client.Mine(() => client.Host.SceneRoot.GetBelow<UI_LobbyMain>()!.SetTabMenu(UI_LobbyMain.MainLobbyMenuType.CITY));
    }

    bool IsActive => client.Mine(() => TutorialManager.IsTutorialActive);
    int Step => client.Models.mlTutorial.GetCurrentTutorial()!.Order;

    [Fact]
    public void EachKindOfStepEndsInItsOwnWay()
    {
        // With this milestone already reached, the end of the lesson brings no reward, and the
        // belongings can be compared before and after.
        Account.Milestones.Add(BASIC_TUTORIAL_COMPLETE); // it is paid for once
        var before = Belongings();
        Play(OlderLesson.Steps());
        // The first tap only completes the text, so the step stays 1; after the pause a second tap
        // leads on to 2.
        TapBeside(1); // brings the rest of the text
        game.Run(1.1f);
        TapBeside(2);
        TapBeside(2);
        Press("Menu/Knights", 3);
        TapBeside(3);
        Press("levelUpBtn", 4);
        // The button does its real work during the lesson: the level has risen in the account, not
        // just on the screen.
        Assert.Equal(2, Account.Characters.Max(knight => knight.GoldLevel));
        Back();
        Assert.Equal(5, Step);
        Tap("Good");
        TapBeside(6);
        Tap("Go on");
        Assert.Equal((false, before), (IsActive, Belongings()));

        Play(OlderLesson.Steps());
        // Back doesn't end the lesson but asks first. A second Back closes the question and the
        // lesson goes on; only Skip, tapped and then confirmed, ends it.
        Back();
        Assert.True(Sees("Stay"));
        Back();
        Assert.Equal((false, true), (Sees("Stay"), IsActive));
        Tap("Skip", "Skip");
        Assert.Equal((false, before), (IsActive, Belongings()));

        (double, int, int, int) Belongings() => (Account.Has(CurrencyType.PT_DIAMOND), Account.Characters.Count, Account.Mailbox.Count, Account.TutorialSteps.Count);
    }

    /// <summary>
    /// Each set ends in its own way: 0 reaches the paid milestone, 1 opens a popup, 2 lets the
    /// battle go on, and 3 does none of these.
    /// </summary>
    [Theory]
    [InlineData(0, true, true, false)]
    [InlineData(1, false, true, true)]
    [InlineData(2, false, false, false)]
    [InlineData(3, false, true, false)]
    public void WhatFollowsASkippedLesson(int set, bool isPaid, bool isPaused, bool hasCalendar)
    {
        client.Models.mlGame.PlayStage = 5;
        game.Run(4);
        client.Mine(() => Popups.CloseAll()); // today's calendar has been seen
        // The battle is paused beforehand, so an unpaused one at the end shows that the lesson
        // resumed it.
        client.Mine(client.Models.mlGame.PauseGame);
        Play(OlderLesson.Steps(set));
        Tap("Skip", "Skip");
        game.Run(4);
        Assert.Equal((isPaid, isPaused, hasCalendar), (Account.Milestones.Contains(BASIC_TUTORIAL_COMPLETE), client.Models.mlGame.MainBattlePause, client.Mine(() => Popups.OpenPopupList.Count > 0)));
        Assert.True(client.Models.mlTutorial.IsSetTutorialComplete[set]);
    }

    [Fact]
    public void OnlyTheAnswersOfItsOwnLessonEndAStep()
    {
        // The same answer can end one set and not another: the mail's ends set 1 but not set 0. A
        // result of 8 keeps rs_city_levelup from ending its step, while a result of 1 doesn't stop
        // rs_char_levelup_dragonstone.
        AssertEnds(0, new rs_city_levelup(), true);
        AssertEnds(0, new rs_city_levelup { result = 8 }, false);
        AssertEnds(0, new rs_city_safebox_use(), true);
        AssertEnds(0, new rs_knight_levelup_gold(), true);
        AssertEnds(0, new rs_mail_confirm_v2(), false);
        AssertEnds(1, new rs_mail_confirm_v2(), true);
        AssertEnds(2, new rs_char_levelup_dragonstone { result = 1 }, true);
        AssertEnds(2, new rs_warrior_rebirth { result = 1 }, false);

        void AssertEnds<T>(int set, T answer, bool isEnd) where T : XProtocol
        {
            Play([new() { Set = set, Order = 1, Index = 900_001, Type = TutorialActionType.CLICK_NETWORK, TargetPath = "heroBtn" }]);
            // The answer is handed straight to the client without a tap on the target, so it alone
            // can end the step.
            client.Mine(() => client.Hear(answer));
            Assert.Equal(!isEnd, IsActive);
            // Moves past the only step where the answer didn't end it, so that the next Play finds
            // no lesson running.
            client.Mine(() => TutorialManager.Instant!.GoToNextTutorial());
        }
    }

    [Fact]
    public void TheServerHearsWhatComesAfterAStepThatIsToBeKept()
    {
        var (first, second) = (5001, 5002);
        // Only the first step has IsSave, yet the account then holds 5002, the index of the step
        // after it, under the key of set 5.
        Play([new() { Set = 5, Order = 1, Index = first, IsSave = true }, new() { Set = 5, Order = 2, Index = second }]);
        client.Mine(() => TutorialManager.Instant!.GoToNextTutorial());
        game.Run(0.1f);
        Assert.Equal(second, Account.TutorialSteps[5]);
    }

    [Fact]
    public void OnlySkippingLeadsOnFromWhatIsNowhere()
    {
        // A target that can't be found is reported as a complaint, and the lesson waits on that
        // step: a tap beside it leaves the order at 1.
        Play([new() { Order = 1, Index = 900_001, Type = TutorialActionType.CLICK_UI, TargetPath = "Menu/Nowhere" }]);
        Assert.Contains(game.complaints, text => text.Contains("Menu/Nowhere"));
        TapBeside(1);
        Tap("Skip", "Skip");
        Assert.False(IsActive);
    }

    [Fact]
    public void WhatOpensOverAStepCanBeClosedFirst()
    {
        Play([new() { Order = 1, Index = 900_001, Type = TutorialActionType.CLICK_NETWORK, TargetPath = "heroBtn" }]);
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_WELCOME_PACK));
        game.Run(0.5f);
        // The popup covers the lesson, Skip button included. Back then goes to the popup and not
        // to the lesson, which shows again once the popup is gone.
        Assert.False(Sees("Skip"));
        Back();
        Assert.Empty(client.Mine(() => Popups.OpenPopupList));
        Assert.Equal((true, true), (Sees("Skip"), IsActive));
    }

    void Play(IReadOnlyList<TutorialData> steps)
    {
        Assert.True(client.Mine(() => TutorialManager.Play(steps)));
        // Gives the first step time to appear before anything is tapped.
        game.Run(0.1f);
    }

    void TapBeside(int stepAfter)
    {
        // The step is read right after the tap with no time run, so a tap beside must act at once.
        // Press instead runs 0.3 seconds, as its step may wait for a screen or an answer.
        client.Mine(() => hand.Tap(0, 300));
        Assert.Equal(stepAfter, Step);
    }

    void Press(string button, int stepAfter)
    {
        client.Mine(() => hand.Tap(client.Host.Find(button)!));
        game.Run(0.3f);
        Assert.Equal(stepAfter, Step);
    }
}
