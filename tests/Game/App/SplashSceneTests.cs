/*
 * Steps through the real splash scene, noting which picture is visible in each frame, until the
 * title takes over with its music and without its curtain.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class SplashSceneTests : GameTest
{
    [Fact]
    public void PicturesShowOneByOneThenTheTitleComesOutOfTheNightWithItsMusic()
    {
        JukeBox.Instant.Load();
        AGSceneManager.Instant.ChangeScene(SceneType.SplashScene);
        host.Step();
        var pictures = host.SceneRoot.GetBelow<SplashScene>()!.SplashRes;
        var seen = new List<int>();
        // The limit keeps the test from hanging if the splash never ends.
        for (var i = 0; i < 500 && AGSceneManager.Instant.CurrScene == SceneType.SplashScene; i++)
        {
            var now = Enumerable.Range(0, pictures.Length).Where(n => pictures[n].Node.IsActive && pictures[n].Alpha > 0).ToList();
            // Two pictures must not overlap, not even for one frame while they fade.
            Assert.True(now.Count <= 1);
            if (now.Count == 1 && !seen.Contains(now[0])) seen.Add(now[0]);
            host.Step();
        }
        Assert.Equal([0, 1, 2], seen);

        host.Run(1);
        Assert.Equal("BGM_04", host.Sounds.Music);
        Assert.False(host.SceneRoot.FindDeep("Curtain")!.IsActive);
    }
}
