namespace Hourgate.Engine;

/// <summary>
/// Tells how many steps of game time are due. What a picture takes is made up for: most of it is a wait for the screen, which
/// shows one a second where nobody sees the window. After any other delay the game catches up a little; the rest is dropped,
/// or a machine whose steps are slow would fall behind further with each frame.
/// </summary>
public sealed class Pacer
{
    const int MostAtOnce = 5;

    /// <summary>The most seconds that are made up for after a picture. A driver that takes longer has stalled, or the computer slept.</summary>
    const double LongestPicture = 2;

    double next, allowed;

    /// <summary>The steps due at a time in seconds, each <paramref name="step"/> long.</summary>
    public int Due(double now, double step)
    {
        var due = (int)Math.Floor((now - next) / step) + 1;
        if (due <= 0) return 0;
        var most = MostAtOnce + (int)(allowed / step);
        allowed = 0;
        next = due > most ? now + step : next + due * step;
        return Math.Min(due, most);
    }

    /// <summary>
    /// A picture was drawn and shown, which took so many seconds. Twice the time is allowed for, since the steps that make up for
    /// it take time, too: on a busy machine up to half of what they last.
    /// </summary>
    public void Show(double seconds) => allowed = Math.Min(LongestPicture, 2 * seconds);

    /// <summary>Seconds until the next step.</summary>
    public double Wait(double now) => Math.Max(0, next - now);

    /// <summary>Forgets what has passed, as after a pause.</summary>
    public void Restart(double now) => next = now;
}
