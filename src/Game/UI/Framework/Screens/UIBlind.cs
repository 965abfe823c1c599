using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A black sheet over the game: it fades the picture out and in, or only keeps touches away.</summary>
public sealed class UIBlind : Component
{
    const float Seconds = 0.1f;

    /// <summary>Whether the last fade went to black.</summary>
    public bool IsFadeOut { get; private set; }

    /// <summary>To black, which stays; answers how long it takes.</summary>
    public float FadeOut(float seconds = Seconds) => ShowBlackPanel(true, seconds);

    /// <summary>From black to the game.</summary>
    public float FadeIn(float seconds = Seconds) => ShowBlackPanel(false, seconds);

    /// <summary>Keeps all touches away until <see cref="Unlock"/>.</summary>
    public void Lock(float alpha = 0)
    {
        Show();
        TweenAlpha.Start(Node, 0, alpha, alpha);
    }

    public void Unlock() => Node.SetActive(false);

    float ShowBlackPanel(bool show, float seconds)
    {
        IsFadeOut = show;
        Show();
        var fade = TweenAlpha.Start(Node, seconds, show ? 0 : 1, show ? 1 : 0);
        fade.RealTime = true; // a slowed game fades no slower
        if (!show) fade.Ended.Once(Unlock);
        return seconds;
    }

    void Show()
    {
        Node.SetActive(true);
        DepthManager.Instant.MoveToFront(Node, DepthManager.ListCategory.Popup);
    }
}
