/*
 * Plays films in the video popup, in its window or on the whole screen, and checks the controls,
 * the sound and above all the callback that lets the game go on. Watch opens the popup, keeps it
 * in a shared field, starts a film and runs the host for a few seconds before a test acts. Each
 * callback raises goesOn, so the tests can tell a film that was forgotten (0) from one that
 * reported its end twice (2). The opening film is started through K75StoryModel instead, without
 * the popup field.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class VideoTests : GameTest
{
    UI_PopupVideo popup = null!;
    int goesOn;

    bool IsOpen => popup.Node.IsActive;

    /// <summary>The first seconds of a film of twenty.</summary>
    Film Watch(bool full, string name = "opening", float seconds = 3)
    {
        // Kept in the field because IsOpen and the tests read it after Watch has returned the
        // film. A second call replaces the reference.
        popup = Popups.RequestOpenPopUpUI<UI_PopupVideo>(UI_TYPE.UI_POPUP_PLAY_VIDEO)!;
        popup.ShowVideo(name, () => goesOn++, full, isInternalPath: true);
        host.Run(seconds);
        return (full ? popup.kFullVideoViewer : popup.kVideoViewer)!;
    }

    [Fact]
    public void ATapHaltsTheFilmInItsWindow()
    {
        var film = Watch(full: false);
        Assert.Equal(0, Signs());
        // This tap must do nothing: had it halted the film, the next tap would set it going again
        // and the check below would fail.
        player.Tap(0, 700); // beside it, as whoever had meant a tab
        player.Tap(film.Node);
        Assert.Equal((false, true, false), (film.IsPlaying, popup.Pause!.IsActive, popup.Play!.IsActive));
        // The sign stays at full strength 1.9 seconds after the tap, is fading at 2.3 and has gone
        // by 2.7. The film stands at 3 seconds all the while.
        host.Run(1.9f);
        Assert.Equal(1, Signs());
        host.Run(0.4f);
        Assert.InRange(Signs(), 0.2, 0.8);
        host.Run(0.4f);
        Assert.Equal((0, 3), (Signs(), MathF.Round(film.Time)));

        player.Tap(popup.Pause); // the sign itself
        Assert.Equal((true, false, true), (film.IsPlaying, popup.Pause.IsActive, popup.Play.IsActive));
        Assert.Equal(1, Signs());

        float Signs() => popup.kPlayUI!.Node.Get<UIPanel>()!.Alpha;
    }

    [Fact]
    public void TheBarLeadsToAnyMoment()
    {
        var film = Watch(full: false);
        var (bar, knob) = (popup.kTimebar!.Node, popup.kTimebar.Knob!);
        // The drag ends at the middle of the bar, which is second 10 of 20. The finger is still
        // down, so two more seconds must not move the film.
        player.Drag(knob.WorldPosition.X, knob.WorldPosition.Y, bar.WorldPosition.X - knob.WorldPosition.X, 0);
        host.Run(2);
        Assert.Equal((false, 10), (film.IsPlaying, film.Time));
        Assert.Equal("10.00 / 20.00", popup.kTimeLabel!.Text);
        player.Release();
        host.Run(1);
        Assert.Equal(11, film.Time, 0.1f);

        // Far beyond the right end of the bar, which means the end of the film. It may not close
        // the popup before the release, as the finger could still go back.
        player.Drag(knob.WorldPosition.X, knob.WorldPosition.Y, 400, 0);
        Assert.True(IsOpen);
        player.Release();
        Assert.Equal((false, 1), (IsOpen, goesOn));
    }

    [Fact]
    public void ATapOffersToSkipTheFilmOnTheWholeScreen()
    {
        var film = Watch(full: true);
        player.Tap(film.Node);
        Assert.False(film.IsPlaying);
        player.Tap("Watch on");
        host.Run(0.5f);
        Assert.True(film.IsPlaying);
        // A second tap on the film asks again, since "Watch on" has closed the first question.
        player.Tap(0, -600);
        player.Tap("Skip");
        host.Run(0.5f);
        Assert.Equal((false, 1), (IsOpen, goesOn));
    }

    /// <summary>
    /// Ways for a film to end: running out (3 + 18 seconds exceed its 20), the exit button, the
    /// back key, a change of scene and the loss of its node. They are delegates because the popup
    /// exists only once the test has called Watch.
    /// </summary>
    public static TheoryData<bool, Action<VideoTests>> Ends => new()
    {
        { false, test => test.host.Run(18) },
        { true, test => test.host.Run(18) },
        { false, test => test.player.Tap(test.popup.exitButton!.Node) },
        { false, test => test.player.Key(Key.Escape) },
        { true, test => test.player.Key(Key.Escape) },
        { true, test => BackButtonManager.Instant.ChangeScene() },
        { true, test => test.popup.Node.Destroy() },
    };

    [Theory, MemberData(nameof(Ends), DisableDiscoveryEnumeration = true)]
    public void TheGameGoesOnOnceWhateverEndsTheFilm(bool full, Action<VideoTests> end)
    {
        AGSceneManager.Instant.CurrScene = SceneType.LobbyScene; // elsewhere the back key asks whether to quit
        Watch(full);
        Assert.Equal(0, goesOn);
        end(this);
        host.Run(0.5f);
        Assert.Equal(1, goesOn);
        // Closing whatever is left must not run the callback a second time.
        BackButtonManager.Instant.CloseAllUIPopups(closeGlobalPopup: true);
        Assert.Equal(1, goesOn);
    }

    [Fact]
    public void TheQuestionGoesWithItsFilm()
    {
        // The tap puts the question up as a global popup, apart from the film's own. Closing the
        // film has to take it along, or it would stay with nothing to answer for.
        player.Tap(Watch(full: true).Node);
        Popups.CloseAll();
        Assert.Equal((1, 0), (goesOn, BackButtonManager.Instant.GlobalPopups.Count));
    }

    [Fact]
    public void WhoWaitsForAFilmThatAnotherReplacesIsNotForgotten()
    {
        // Both films have their own waiting callback. Replacing the first runs neither; closing
        // the second runs both, hence 2.
        Watch(full: false);
        Watch(full: true, "night");
        Assert.Equal(0, goesOn);
        popup.Close();
        host.Run(0.5f);
        Assert.Equal(2, goesOn);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMissingFilmIsToldAndHoldsNobodyUp(bool full)
    {
        popup = Popups.RequestOpenPopUpUI<UI_PopupVideo>(UI_TYPE.UI_POPUP_PLAY_VIDEO)!;
        popup.ShowVideo("none", () => goesOn++, full, isInternalPath: false);
        host.Run(0.5f);
        Assert.NotNull(host.GlobalRoot.GetAllBelow<GenericToast>().Single(toast => toast.GetText() == "The film is missing."));
        Assert.False(popup.kPlayUI!.Node.IsActive);
        // Pushes the first message out early, so that the popup's closing may not hang on that
        // message living out its time.
        Popups.AddToastMsg(null, "Other news"); // takes its place
        host.Run(2);
        Assert.Equal((false, 1), (IsOpen, goesOn));
        Assert.Single(complaints);
        complaints.Clear();
    }

    [Fact]
    public void AMissingFilmDoesNotEndTheNext()
    {
        // In the test above the popup has closed by 2.5 seconds. Here the next film starts after 1
        // second and is watched for 3, so a close left over from the missing one would hit it.
        Watch(full: false, "none", seconds: 1);
        Assert.True(Watch(full: false).IsPlaying);
        complaints.Clear();
    }

    [Fact]
    public void TheOpeningFilmIsForThoseWhoHaveNotSeenIt()
    {
        K75StoryModel.ShowOpeningVideo(() => goesOn++);
        host.Run(25);
        Assert.Equal(1, goesOn);
        // No time passes before the next check, so a film already seen must run the callback
        // within this very call.
        K75StoryModel.ShowOpeningVideo(() => goesOn++);
        Assert.Equal(2, goesOn);
    }

    [Fact]
    public void TheBackKeyEndsTheOpeningFilm()
    {
        AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
        K75StoryModel.ShowOpeningVideo(() => goesOn++);
        host.Run(3);
        player.Key(Key.Escape);
        host.Run(1);
        Assert.Equal((1, 0), (goesOn, BackButtonManager.Instant.GlobalPopups.Count));
    }

    [Fact]
    public void WhoQuitsDuringTheOpeningFilmSeesItAgain()
    {
        K75StoryModel.ShowOpeningVideo(() => goesOn++);
        host.Run(3);
        // Tearing everything down in mid-film may neither run the callback nor store the film as
        // seen. The preference is read with true as its default, so an entry never written passes
        // as well.
        host.Quit();
        host.GlobalRoot.Destroy();
        Assert.Equal((0, true), (goesOn, host.Preferences.Get("StoryOpenType_OPENING", true)));
    }

    [Fact]
    public void TheGameIsSilentUnderAFilm()
    {
        JukeBox.Instant.Load();
        GeneralUtils.PlayBgmMainBattle();
        host.Run(1);
        // Kept to compare at the end: the same voice must be playing again, unmuted, and not a
        // newly started one.
        var music = Assert.Single(host.Sounds.Playing);
        Watch(full: true);
        Assert.True(music.Muted);
        Assert.Equal("Sound/music/opening.wav", Assert.Single(host.Sounds.Playing, voice => !voice.Muted).Clip!.Name);
        popup.Close();
        host.Run(2);
        Assert.Equal(music, Assert.Single(host.Sounds.Playing));
        Assert.False(music.Muted);
    }
}
