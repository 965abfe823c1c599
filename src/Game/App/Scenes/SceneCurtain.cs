using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Hides the picture below it until all of that has its pixels, then fades. They come in the background, and would pop up
/// one by one.
/// </summary>
public sealed class SceneCurtain : Component
{
    const float Seconds = 0.6f;

    /// <summary>Without a window nothing is ever drawn.</summary>
    const int MostFrames = 5;

    long first, drawn;

    // Not as soon as it is there: the scene's screens open in this frame.
    protected override void OnStarted() => (first, drawn) = (Host.Clock.Frame, Host.Picture.Drawn);

    protected override void OnFrame()
    {
        // Only what has been drawn is on its way.
        if (Host.Picture.Drawn == drawn && (Host.Picture.HasWindow || Host.Clock.Frame < first + MostFrames) || Host.Sprites.AreComing) return;
        Enabled = false;
        // The title goes on loading.
        if (AGSceneManager.Instant.CurrScene != SceneType.TitleScene) Host.Settled.Call("settling");
        TweenAlpha.Start(Node, Seconds, 0).Ended.Once(() => Node.SetActive(false));
    }
}
