namespace Hourgate.Engine;

/// <summary>
/// Tells how many steps of game time are due. After a late frame the game catches up a little; the rest of a
/// long gap is dropped, or a slow machine would fall behind further with each frame.
/// </summary>
public sealed class Pacer
{
    const int MostAtOnce = 5;

    double next;

    /// <summary>The steps due at a time in seconds, each <paramref name="step"/> long.</summary>
    public int Due(double now, double step)
    {
        var due = (int)Math.Floor((now - next) / step) + 1;
        if (due <= 0) return 0;
        next = due > MostAtOnce ? now + step : next + due * step;
        return Math.Min(due, MostAtOnce);
    }

    /// <summary>Seconds until the next step.</summary>
    public double Wait(double now) => Math.Max(0, next - now);

    /// <summary>Forgets what has passed, as after a pause.</summary>
    public void Restart(double now) => next = now;
}
