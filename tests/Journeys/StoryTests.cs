/*
 * Puts a strong party at stage 20, just before the episode that begins at stage 21, and checks
 * when its film may start. Film tells whether it is showing, Until waits for that within a limit,
 * and IncPlayStage reaches the stage at once where the battle itself isn't the point. The film has
 * to wait for whoever is writing or dragging, and must not come over a lesson.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>The film of an episode, on the stage where it happens.</summary>
public sealed class StoryTests : GameTest
{
    public StoryTests()
    {
        SampleParty.Fill(stage: 20, level: 500);
        SampleParty.OpenLobby(host);
        host.Run(3);
    }

    /// <summary>
    /// Null both when the popup was never made and when it is there but hidden.
    /// </summary>
    static UI_PopupVideo? Film => Screens.GetItem<UI_PopupVideo>(UI_TYPE.UI_POPUP_PLAY_VIDEO) is { Node.IsActive: true } popup ? popup : null;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PlaysOnceOverABattleThatWaitsAndGoesOn(bool isSkipped)
    {
        Until(() => Film != null, 120);
        Assert.Equal((21, true), (Journey.PlayStage, Journey.MainBattlePause));
        host.Run(2);
        // Two seconds of film must not move the battle on.
        Assert.Equal(21, Journey.PlayStage);
        if (isSkipped) player.Key(Key.Escape);
        else Until(() => Film == null, 60);
        host.Run(1);
        Assert.Equal((null, false), (Film, Journey.MainBattlePause));

        // Enters stage 21 a second time, where the film must not come again.
        Journey.DecPlayStage(1);
        Journey.IncPlayStage(1);
        host.Run(1);
        Assert.Null(Film);
        Until(() => Journey.PlayStage > 22, 240);
    }

    /// <summary>Who looks for a guild by its name thinks about it for a while.</summary>
    [Fact]
    public void AFilmWaitsUntilNobodyWrites()
    {
        var field = TapIntoSearch();
        host.Input.Type("Ow");
        Journey.IncPlayStage(1);
        host.Run(10);
        host.Input.Type("ls");
        host.Run(0.1f);
        Assert.Equal(("Owls", null), (field.Text, Film));
        player.Key(Key.Enter);
        Until(() => Film != null, 5);
    }

    /// <summary>Chats keep the keyboard for the next line, and many leave the game alone for hours then.</summary>
    [Fact]
    public void AFilmDoesntWaitForALineThatNobodyWrites()
    {
        TapIntoSearch();
        Journey.IncPlayStage(1);
        // Half a minute without a key still counts as writing. The field keeps the keyboard, so
        // only the silence can let the film begin later.
        host.Run(30);
        Assert.Null(Film);
        Until(() => Film != null, 60);
    }

    UITextField TapIntoSearch()
    {
        Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_Guild);
        var tab = Screens.GetItem<UITabMenu_Guild>(UI_TYPE.UI_TabMenu_Guild)!;
        // The search has to be shown before its field can be found and tapped.
        tab.Search!.Node.Show();
        host.Run(0.5f);
        var field = tab.Search.Node.GetBelow<UITextField>()!;
        player.Tap(field.Node);
        return field;
    }

    /// <summary>Whoever moves a list slowly is in the middle of something.</summary>
    [Fact]
    public void AFilmWaitsUntilTheMouseIsLetGo()
    {
        // The button stays down after the drag until Release is called.
        player.Drag(0, -300, 0, 60);
        Journey.IncPlayStage(1);
        host.Run(3);
        Assert.Null(Film);
        player.Release();
        Until(() => Film != null, 5);
    }

    /// <summary>The episode waits in the list.</summary>
    [Fact]
    public void NoFilmBeginsOverALesson()
    {
        TutorialManagerEx.Init();
        TutorialManagerEx.Instance!.Start(TutorialManagerEx.FirstLesson);
        Journey.IncPlayStage(1);
        host.Run(1);
        Assert.Equal((21, null), (Journey.PlayStage, Film));
    }

    /// <summary>
    /// Looks before each second that it runs: with 5 it runs five times at most, looks once more,
    /// and only then fails.
    /// </summary>
    void Until(Func<bool> isSo, float seconds)
    {
        for (var left = seconds; !isSo(); left -= 1)
        {
            Assert.True(left > 0, $"not so after {seconds} s");
            host.Run(1);
        }
    }
}
