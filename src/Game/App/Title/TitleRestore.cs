using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Counts down how long an account that was given up can still be had back.</summary>
public sealed class TitleRestore : Component
{
    // Bound by name from the layout.
    public UILabel? leftTime_Label;

    double ends;
    int shown = -1;

    public void Count(int seconds) => ends = Host.Clock.RealSeconds + seconds;

    /// <summary>Days, hours, minutes and seconds, from the first that there are.</summary>
    public static string Left(int seconds)
    {
        var left = TimeSpan.FromSeconds(seconds);
        return seconds switch
        {
            < 1 => "",
            < 60 => $"{left.Seconds}s",
            < 3600 => $"{left.Minutes}:{left.Seconds}",
            < 86400 => $"{left.Hours}:{left.Minutes}:{left.Seconds}",
            _ => $"{left.Days}Day {left.Hours}:{left.Minutes}:{left.Seconds}",
        };
    }

    protected override void OnFrame()
    {
        var left = (int)Math.Ceiling(ends - Host.Clock.RealSeconds);
        if (left == shown) return;
        shown = left;
        leftTime_Label.SetText(Left(left));
    }
}
