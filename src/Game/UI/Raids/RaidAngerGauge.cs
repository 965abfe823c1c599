using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How angry the boss of a raid is. It follows him with some delay, so that leaps are seen, and flashes before he lets it out.</summary>
public sealed class RaidAngerGauge : UIViewBase
{
    const float Leap = 0.1f, LeapSeconds = 0.8f, StepSeconds = 0.16f, Seen = 0.02f, Warning = 0.9f;

    // Bound by name from the layout.
    public UISprite? Arrow;
    public Node? Full, Marker, Glow;

    float anger, shown;

    /// <param name="now">From 0 to 1, and over.</param>
    public void SetAngerGauge(float now) => anger = Math.Min(1, now);

    public void SetAngerGaugeNoAnimation(float now)
    {
        anger = shown = now;
        Show();
    }

    protected override void OnLateFrame()
    {
        if (shown == anger) return;
        var way = anger - shown;
        shown += way * Math.Min(1, Host.Clock.Delta / (Math.Abs(way) < Leap ? StepSeconds : LeapSeconds));
        Show();
    }

    void Show()
    {
        var way = anger - shown;
        Node.Get<UIProgressBar>().SetValue(shown, 1);
        if (Marker != null) Marker.Position = Marker.Position.WithY((shown - 0.5f) * Node.Get<UIWidget>()!.Height);
        Arrow.Show(Math.Abs(way) > Seen);
        Arrow.SetSprite(way > 0 ? "rise" : "fall");
        Glow.Show(way > Seen);
        Full.Show(shown >= Warning);
    }
}
