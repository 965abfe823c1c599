using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Hides the picture below it until all of that has its pixels, then fades. They come in the background, and would pop up
/// one by one.
/// </summary>
public sealed class SceneCurtain : Component
{
    const float Seconds = 0.6f;

    protected override void OnFrame()
    {
        if (Host.Sprites.AreComing) return;
        Enabled = false;
        TweenAlpha.Start(Node, Seconds, 0).Ended.Once(() => Node.SetActive(false));
    }
}
