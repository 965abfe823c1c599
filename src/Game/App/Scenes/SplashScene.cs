using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shows pictures one after the other, each fading in and out, then the title.</summary>
public sealed class SplashScene : Component
{
    const float Duration = 0.67f, InterTime = 0.67f, FirstWait = 0.5f;

    // Bound by name from the layout.
    public UIWidget[] SplashRes = [];

    public float WaitNextSplashTime { get; set; }
    public float WaitNextSceneTime { get; set; }

    protected override void OnStarted() => Run(Show());

    IEnumerator<Wait> Show()
    {
        const float half = Duration / 2;
        yield return Wait.Seconds(FirstWait);
        foreach (var picture in SplashRes)
        {
            picture.Show();
            TweenAlpha.Start(picture.Node, half, 0, 1);
            yield return Wait.Seconds(half + InterTime);
            TweenAlpha.Start(picture.Node, half, 1, 0);
            yield return Wait.Seconds(half + (picture == SplashRes[^1] ? WaitNextSceneTime : WaitNextSplashTime));
        }
        AGSceneManager.Instant.ChangeScene(SceneType.TitleScene);
    }
}
