using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Hides the picture below it until all of that has its pixels, then fades. They come in the background, and would pop up
/// one by one.
/// </summary>
public sealed class SceneCurtain : Component
{
    const float Seconds = 0.6f;

    /// <summary>Only what has been drawn is on its way, and a window that is late draws after five frames.</summary>
    public const int FramesUntilDrawn = 6;

    long first;

    protected override void OnEnabled() => first = Host.Clock.Frame;

    protected override void OnFrame()
    {
        if (Host.Clock.Frame < first + FramesUntilDrawn || Host.Sprites.AreComing) return;
        Enabled = false;
        // The title goes on loading.
        if (AGSceneManager.Instant.CurrScene != SceneType.TitleScene) Host.Settled.Call("settling");
        TweenAlpha.Start(Node, Seconds, 0).Ended.Once(() => Node.SetActive(false));
    }
}
