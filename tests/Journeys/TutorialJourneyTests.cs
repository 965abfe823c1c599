using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>A newcomer who does what the hand tells him, and what may get in his way.</summary>
public sealed class TutorialJourneyTests : OnlineTest
{
    const int Lirien = 1002;

    OnlineClient client;
    Player hand = null!;

    public TutorialJourneyTests()
    {
        client = game.Join().Login();
        EnterLobby();
    }

    /// <summary>What the first lesson brings, each time that it does.</summary>
    (int Knights, double Diamonds) Gifts => (Account.Characters.Count(knight => knight.Row == Lirien), Account.Mailbox.Where(mail => mail.Message == "mail.lesson").Sum(mail => mail.Amount));

    bool IsTaught => client.Mine(() => !TutorialManagerEx.IsTutorialActive && client.Models.mlTutorial.IsComplete(TutorialManagerEx.FirstLesson));
    int StepsTaken => game.Server.Storage.Find(client.Models.mlAccount.userid)!.TutorialSteps.GetValueOrDefault(TutorialManagerEx.FirstLesson) % 1000;

    [Fact]
    public void TheHandLeadsThroughTheFirstMinute()
    {
        var start = client.Host.Clock.Time;
        var gifts = Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.shopNotice!; // they can wait so long
        FollowTheHand(() => IsTaught || gifts.ActiveSelf);
        Assert.True(IsTaught);
        game.Run(1);
        Assert.True(gifts.ActiveSelf);
        Assert.InRange(client.Host.Clock.Time - start, 0, 60);
        Assert.Equal(2, Account.EstateLevel(1));
        Assert.Contains(2, Account.Characters.Select(knight => knight.GoldLevel));
        Assert.Equal((1, 100), Gifts);
        // The summon that it shows counts like any other: for quests, and towards a premium ticket.
        Assert.Equal((1, 1), (Account.Deeds[QuestContentsType.SUMMON], client.Models.mlMoney.GetValue(CurrencyType.PT_SUMMON_N_CHAR_POINT)));

        // Whoever comes back isn't led again, and gets nothing twice.
        client = game.Return(client);
        EnterLobby();
        Assert.True(IsTaught);
        Assert.Equal((1, 100), Gifts);
    }

    [Fact]
    public void WhoeverHadPlayedBeforeThereWereLessonsIsLeftInPeace()
    {
        Account.TopStage = 30;
        client = game.Return(client);
        EnterLobby();
        game.Run(1);
        AssertIsFree(hasGifts: false);
    }

    /// <summary>
    /// Whoever turns the wheel over what he is to tap, or drags it, still finds it there. An unsteady hand can tap it at its edge,
    /// too.
    /// </summary>
    [Fact]
    public void WhatALessonLightsStaysWithinReach()
    {
        var finger = TutorialManagerEx.Instance!.finger!.Node;
        FollowTheHand(() => finger.IsActive);
        game.Run(0.5f);
        var (x, y) = (finger.WorldPosition.X, finger.WorldPosition.Y);
        client.Mine(() =>
        {
            hand.Point(x, y);
            client.Host.Input.Scroll(-1);
        });
        game.Run(1);
        client.Mine(() =>
        {
            hand.Drag(x, y, 0, 200);
            hand.Release();
        });
        game.Run(1);
        Assert.Equal((x, y), (finger.WorldPosition.X, finger.WorldPosition.Y));

        var lit = TutorialPointer.PlaceOf(Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.Node.GetAllBelow<UIButton>().First(button => button.Node.Name == "levelUpBtn").Node);
        client.Mine(() =>
        {
            hand.Drag(lit.Right - 3, lit.Centre.Y, 0, 20);
            hand.Release();
        });
        game.Run(0.5f);
        Assert.Equal(2, StepsTaken);
    }

    /// <summary>Something goes wrong after each step.</summary>
    [Theory]
    [InlineData("restart")]
    [InlineData("drop all")]
    [InlineData("refuse 3")]
    public void NothingHoldsHimUp(string trouble)
    {
        for (var steps = 1; steps < 10; steps++)
        {
            FollowTheHand(() => StepsTaken >= steps);
            if (trouble != "restart") game.Type(trouble);
            else
            {
                client = game.Return(client);
                EnterLobby();
            }
            game.Run(steps * 0.3f);
        }
        FollowTheHand(() => IsTaught);
        AssertIsFree();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(7)]
    public void WhoeverKnowsSuchGamesSkipsItAndGetsTheSame(int steps)
    {
        FollowTheHand(() => StepsTaken >= steps);
        game.Run(0.5f);
        client.Mine(() =>
        {
            hand.Key(Key.Escape);
            hand.Key(Key.Escape); // no, after all
        });
        game.Run(0.5f);
        client.Mine(() => hand.Tap("Skip"));
        game.Run(0.5f);
        client.Accept();
        game.Run(0.5f);
        client.Mine(() => hand.Key(Key.Escape)); // the last word
        game.Run(0.6f); // a press right after it would count as the same
        Assert.True(IsTaught);
        AssertIsFree();
    }

    /// <summary>His third click falls on the knight who has just come, and opens no window over the button that the lesson is about to light.</summary>
    [Fact]
    public void WhoeverHurriesTheFirstSummonIsLedOn()
    {
        FollowTheHand(() => client.Mine(() => Popups.OpenPopupList.LastOrDefault()) is UI_PopupSummonDirection);
        for (var clicks = 0; clicks < 3; clicks++)
        {
            game.Run(0.5f);
            client.Mine(() => hand.Tap(0, 0));
        }
        Assert.IsType<UI_PopupSummonDirection>(client.Mine(() => Popups.OpenPopupList[^1]));
        FollowTheHand(() => IsTaught);
        AssertIsFree();
    }

    /// <summary>When he first looks for them.</summary>
    [Fact]
    public void TheOtherLessonsWaitUntilTheyAreOfUse()
    {
        FollowTheHand(() => IsTaught);
        OpenHero();
        FollowTheHand(() => !IsActive);
        Assert.True(Assert.Single(Account.Equipment.Items).IsWornIn(0));
        OpenHero();
        Assert.False(IsActive); // he knows all that
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.5f);

        client.Mine(() =>
        {
            client.Models.mSecretFile.FindSecretFileByIndex(2_009_950)!.ClearOpenNotice(); // he has been there
            hand.Tap("World");
        });
        game.Run(0.1f);
        FollowTheHand(() => client.Mine(() => hand.Sees("A file opens!")));
        FollowTheHand(() => !IsActive);

        ReachStage(50);
        AwaitLesson();
        FollowTheHand(() => !IsActive);
        Assert.Equal(2, Account.HeroLevel);
        Assert.Null(client.Mine(() => TutorialManager.Instant)); // the older ones never come by themselves
    }

    [Fact]
    public void AnOlderLessonAndTheseWaitForEachOther()
    {
        Assert.False(PlayOlder());
        FollowTheHand(() => IsTaught);
        Assert.True(PlayOlder());
        Assert.False(PlayOlder());
        ReachStage(50);
        game.Run(5);
        Assert.False(IsActive);
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.5f);
        client.Accept();
        game.Run(0.5f);
        ReachStage(51);
        AwaitLesson();

        bool PlayOlder() => client.Mine(() => TutorialManager.Play(OlderLesson.Steps()));
    }

    /// <summary>Whoever has left his game alone must not find it standing still.</summary>
    [Fact]
    public void ALessonHoldsNobodyUpWhoIsAway()
    {
        FollowTheHand(() => IsTaught);
        game.Run(60);
        ReachStage(50);
        game.Run(10);
        Assert.Equal((false, false), (IsActive, client.Models.mlGame.MainBattlePause));

        client.Mine(() => hand.Tap(0, 0));
        ReachStage(51);
        AwaitLesson();
        Assert.True(client.Models.mlGame.MainBattlePause);
        Assert.True(client.Mine(() => MBattleScene.Instant!.HaveBothSidesEntered));

        game.Run(61); // that tap was his last
        Assert.Equal((false, false), (IsActive, client.Models.mlGame.MainBattlePause));
    }

    /// <summary>An update may have come. The lesson would lie over the question.</summary>
    [Fact]
    public void WhatHeIsAskedDuringTheFilmCanBeAnsweredInTheLesson()
    {
        client = game.Return(client);
        EnterLobby(hasFilm: true);
        client.Mine(() => Popups.AddMsgBoxOk(null, "The game starts again."));
        Assert.True(IsFilmOn);
        client.Mine(() => Popups.RequestClosePopUpUI(UI_TYPE.UI_POPUP_PLAY_VIDEO));
        game.Run(2);
        Assert.True(IsActive);
        client.Mine(() => hand.Tap("OK"));
        game.Run(0.5f);
        Assert.Empty(client.Boxes);
        FollowTheHand(() => IsTaught);
    }

    /// <summary>He hasn't answered the first one before the lesson ends.</summary>
    [Fact]
    public void WhatHeIsToldDuringALessonLiesBelowWhatHeIsToldAfterIt()
    {
        FollowTheHand(() => IsTaught);
        ReachStage(50);
        AwaitLesson();
        client.Mine(() => Popups.AddMsgBoxOk(null, "First"));
        game.Run(61);
        Assert.False(IsActive);
        client.Mine(() => Popups.AddMsgBoxOk(null, "Second"));
        game.Run(1);
        client.Mine(() => hand.Tap("OK"));
        game.Run(0.5f);
        Assert.Equal(["First"], client.Boxes);
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.5f);
        Assert.Empty(client.Boxes);
    }

    [Fact]
    public void WhatAnAbsenceHasBroughtIsToldAfterTheLesson()
    {
        FollowTheHand(() => StepsTaken >= 2);
        BeAway();
        Assert.False(IsToldOfIt);
        FollowTheHand(() => IsTaught);
        game.Run(0.5f);
        Assert.True(IsToldOfIt);
    }

    /// <summary>Else the lesson that begins after the first one would close it unread.</summary>
    [Fact]
    public void WhatAnAbsenceHasBroughtIsToldAfterAFilm()
    {
        FollowTheHand(() => IsTaught);
        client.Mine(() => client.Models.mlStory.Watch(K75StoryModel.Episodes[0]));
        BeAway();
        Assert.False(IsToldOfIt);
        client.Mine(() => Popups.RequestClosePopUpUI(UI_TYPE.UI_POPUP_PLAY_VIDEO));
        game.Run(0.5f);
        Assert.True(IsToldOfIt);
    }

    /// <summary>The next click would fall into it, or close it unseen.</summary>
    [Fact]
    public void NeitherFilmNorLessonOpensOverAWindow()
    {
        FollowTheHand(() => IsTaught);
        OpenHero();
        FollowTheHand(() => !IsActive);
        OpenHero();
        ReachStage(21);
        ReachStage(50);
        game.Run(5);
        Assert.Equal((false, false), (IsFilmOn, IsActive));
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.8f);
        Assert.Equal((false, false), (IsFilmOn, IsActive));
        game.Run(0.5f);
        Assert.True(IsFilmOn); // although its stage is past
        client.Mine(() => hand.Key(Key.Escape));
        AwaitLesson();
        Assert.False(IsFilmOn);
    }

    /// <summary>He has left the game alone until a lesson was due, and then for an hour.</summary>
    [Fact]
    public void ALessonThatIsDueClosesNothingUnread()
    {
        FollowTheHand(() => IsTaught);
        Account.Stage = 55;
        Account.PlayedAt -= 3600;
        client = game.Return(client);
        EnterLobby();
        game.Run(5);
        Assert.Equal((true, false), (IsToldOfIt, IsActive));
        client.Mine(() => hand.Key(Key.Escape));
        AwaitLesson();
    }

    bool IsFilmOn => client.Mine(() => UI_PopupVideo.IsOnTop);

    bool IsToldOfIt => client.Mine(() => Popups.OpenPopupList.OfType<UI_PopupOfflineWork>().Any());

    /// <summary>For an hour, with the game minimised.</summary>
    void BeAway()
    {
        client.Host.SetPaused(true);
        game.Step();
        game.Server.Host.Clock.Skip(3600);
        client.Host.SetPaused(false);
        game.Run(1);
    }

    /// <summary>He closes whatever else comes by itself.</summary>
    void AwaitLesson() => game.Until(() =>
    {
        client.Mine(() => Popups.CloseAll());
        return IsActive;
    });

    void ReachStage(int stage) => client.Mine(() =>
    {
        client.Models.mlGame.PlayStage = stage - 1;
        client.Models.mlGame.IncPlayStage(1);
    });

    bool IsActive => client.Mine(() => TutorialManagerEx.Instance!.IsActive);

    void OpenHero()
    {
        client.Mine(() => hand.Tap(Screens.GetItem<UI_Game>(UI_TYPE.UI_GAME)!.heroBtn!.Node));
        game.Run(0.5f);
    }

    void AssertIsFree(bool hasGifts = true)
    {
        Assert.Equal(hasGifts ? (1, 100) : (0, 0), Gifts);
        client.Mine(() => hand.Key(Key.Escape));
        Assert.Contains(client.Text("종료하시겠습니까?"), client.Boxes);
    }

    void EnterLobby(bool hasFilm = false)
    {
        hand = new(client.Host);
        client.Mine(() =>
        {
            client.Host.Preferences.Set("StoryOpenType_TUTORIAL", hasFilm); // before the first lesson
            TutorialManagerEx.Init();
            AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
            AGSceneManager.Instant.ChangeScene(SceneType.LobbyScene);
        });
        game.Run(0.2f);
        client.EnterLobby();
    }

    /// <summary>Taps twice a second: where the hand points, else on the words, else on whatever lies over them.</summary>
    void FollowTheHand(Func<bool> isThere)
    {
        for (var taps = 0; !isThere(); taps++)
        {
            Assert.InRange(taps, 0, 200);
            client.Mine(() =>
            {
                var tutorial = TutorialManagerEx.Instance!;
                if (client.Boxes.Any()) client.Confirm();
                else if (tutorial.finger!.Node is { IsActive: true } finger) hand.Tap(finger);
                else if (tutorial.Overlay is { IsActive: false } && Popups.OpenPopupList.Count > 0) hand.Key(Key.Escape);
                else hand.Tap(0, 300);
            });
            game.Run(0.5f);
        }
    }
}
