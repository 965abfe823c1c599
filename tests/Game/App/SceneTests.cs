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
        var box = PopupManager.Instant.AddMsgBoxOk(null, "A word");
        Assert.Equal(SceneChangeResult.EqualScene, Scenes.ChangeScene(SceneType.LobbyScene));
        Assert.Equal(SceneChangeResult.FindNotScene, Scenes.ChangeScene(SceneType.PrologueScene));
        host.Step();
        Assert.Equal((lobby, true), (LobbyScene.Instant, box.Exists()));

        Assert.Equal(SceneChangeResult.Success, Scenes.ChangeScene(SceneType.SplashScene));
        host.Step();
        Assert.Equal((null, false, SceneType.LobbyScene), (LobbyScene.Instant, box.Exists(), Scenes.PrevScene));
    }

    [Fact]
    public void TheTitleFollowsTheLastSplashPicture()
    {
        Build("""
            node - 720x1440 +SplashScene
              sprite - square alpha=0 repeat=3 :SplashRes hidden
            """);
        host.Run(0.5f + 3 * 1.34f - 0.1f);
        Assert.Equal(SceneType.ApplicationStartScene, Scenes.CurrScene);
        host.Run(0.2f);
        Assert.Equal(SceneType.TitleScene, Scenes.CurrScene);
    }
}
