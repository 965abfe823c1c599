using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The last seconds before a battle is lost because nobody is left who could win it.</summary>
public sealed class Countdown : Component
{
    // Bound by name from the layout.
    public UILabel? Seconds;

    public void Show(int seconds)
    {
        Node.SetActive(seconds > 0);
        if (seconds <= 0 || Seconds == null) return;
        Seconds.SetNumber(seconds);
        TweenScale.Start(Seconds.Node, 1, Vec3.One * 2, Vec3.One);
        TweenAlpha.Start(Seconds.Node, 1, 0, 1);
    }
}
