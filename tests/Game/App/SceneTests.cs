/*
 * Follows AGSceneManager through changes of scene: which are refused, what they destroy, how the
 * blind and the curtain hide them, and which parts of the global UI outlive a clearing. A change
 * is asked for first and the host then steps, since the new scene's objects are looked for only
 * after a step. Most waits are set just before and just after a moment that matters, so changed
 * durations show up here.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class SceneTests : GameTest
{
    static AGSceneManager Scenes => AGSceneManager.Instant;

    [Fact]
    public void ASceneFollowsOnlyAnother()
    {
        Assert.Equal(SceneChangeResult.Success, Scenes.ChangeScene(SceneType.LobbyScene));
        host.Step();
        var lobby = LobbyScene.Instant;
        var box = Popups.AddMsgBoxOk(null, "A word");
        Assert.Equal(SceneChangeResult.EqualScene, Scenes.ChangeScene(SceneType.LobbyScene));
        Assert.Equal(SceneChangeResult.FindNotScene, Scenes.ChangeScene(SceneType.PrologueScene));
        host.Step();
        // Both refused changes must leave the lobby and its message box as they were, even after a
        // step.
        Assert.Equal((lobby, true), (LobbyScene.Instant, box.Exists()));

        Assert.Equal(SceneChangeResult.Success, Scenes.ChangeScene(SceneType.SplashScene));
        host.Step();
        // A change that succeeds takes the open box away with the old scene.
        Assert.Equal((null, false, SceneType.LobbyScene), (LobbyScene.Instant, box.Exists(), Scenes.PrevScene));
    }

    [Fact]
    public void ASceneCanChangeBehindABlackSheet()
    {
        var blind = GlobalUIRoot.Instant!.GuiBlind!.Node;
        Scenes.ChangeSceneWithFadeOut(SceneType.SplashScene, 0.5f);
        // At 0.4 s the fade of 0.5 s is still running, so the old scene stays. At 0.6 s the scene
        // has changed under the sheet, and by 1.1 s the sheet is gone.
        host.Run(0.4f);
        Assert.Equal((SceneType.ApplicationStartScene, true), (Scenes.CurrScene, blind.IsActive));
        host.Run(0.2f);
        Assert.Equal((SceneType.SplashScene, true), (Scenes.CurrScene, blind.IsActive));
        host.Run(0.5f);
        Assert.False(blind.IsActive);
        Scenes.ChangeSceneWithFadeOut(SceneType.TitleScene, 0.5f);
        GlobalUIRoot.Instant.GuiBlind.Unlock(); // somebody else has no more use for it
        // The change still has to come although the blind was unlocked in the middle of the fade.
        host.Run(1);
        Assert.Equal(SceneType.TitleScene, Scenes.CurrScene);
        Scenes.ChangeSceneWithFadeOut(SceneType.LobbyScene);
        // Without a duration the scene changes within the call, before any step.
        Assert.Equal(SceneType.LobbyScene, Scenes.CurrScene);
        Navigator.NavigateTo(1);
        Assert.Equal(SceneType.SplashScene, Scenes.CurrScene);
    }

    /// <summary>Its pixels come once it has been drawn. Where the screen is slow, many steps pass before that.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewSceneIsHiddenUntilItsFirstPicture(bool hasWindow)
    {
        host.Picture.HasWindow = hasWindow;
        Scenes.ChangeScene(SceneType.LobbyScene);
        // No picture is drawn in these 0.3 s. With a window the curtain must still be up, without
        // one it must not wait.
        host.Run(0.3f);
        var curtain = host.SceneRoot.GetBelow<SceneCurtain>()!;
        Assert.Equal(hasWindow, curtain.Enabled);
        host.Picture.Draw(new());
        host.Step();
        Assert.False(curtain.Enabled);
    }

    [Fact]
    public void WhatHasAskedToStaysWhenTheSceneChanges()
    {
        var root = GlobalUIRoot.Instant!;
        // Clears the anchor, then names what is left in order. Each call is a clearing of its own,
        // so calling it twice tests two changes.
        string Left()
        {
            root.ClearCenterAnchor();
            return string.Join(" ", root.objCenterAnchor!.Children.Select(child => child.Name));
        }
        foreach (var name in (string[])["Clock", "Map", "Toast"]) _ = new Node(name, root.objCenterAnchor!);
        // Gone is named but has no node yet, so the first clearing finds nothing to keep and drops
        // the name. Toast has a node but never asked to stay.
        foreach (var name in (string[])["Clock", "Map", "Gone"]) root.AddDontDestroyUI(name);
        Assert.Equal("Clock Map", Left());
        _ = new Node("Gone", root.objCenterAnchor!); // it has lost its right
        root.DeleteDontDestroyUI("Map");
        // Clock asked once and outlives both clearings; a right is lost only by absence or by
        // DeleteDontDestroyUI.
        Assert.Equal("Clock", Left());
    }

    [Fact]
    public void TheTitleFollowsTheLastSplashPicture()
    {
        Build("""
            node - 720x1440 +SplashScene
              sprite - square alpha=0 repeat=3 :SplashRes hidden
            """);
        // Half a second and three pictures of 1.34 s make 4.52 s. The checks lie at 4.42 and 4.62
        // s.
        host.Run(0.5f + 3 * 1.34f - 0.1f);
        // The splash was built by hand and not through ChangeScene, so the manager still names the
        // start scene.
        Assert.Equal(SceneType.ApplicationStartScene, Scenes.CurrScene);
        host.Run(0.2f);
        Assert.Equal(SceneType.TitleScene, Scenes.CurrScene);
    }
}
