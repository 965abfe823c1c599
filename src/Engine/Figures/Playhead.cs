namespace Hourgate.Engine;

/// <summary>
/// Runs along one animation and tells what it passes: every key event in order, then the end, again and again
/// for a loop. A frame at high speed may pass several.
/// </summary>
struct Playhead
{
    FigureAnimation? animation;
    string name;
    int next;
    bool isAtEnd;

    public readonly FigureAnimation? Animation => animation;
    public readonly string Name => name ?? "";
    public bool Loops { get; private set; }
    public float Time { get; private set; }

    public void Start(FigureAnimation from, string askedFor, bool loop) =>
        (animation, name, Loops, Time, next, isAtEnd) = (from, askedFor, loop, 0, 0, false);

    public void Stop() => animation = null;

    /// <summary>
    /// Moves on by some seconds until there is something to tell; false: the seconds are used up. The caller goes
    /// on only if what it told has not started another animation.
    /// </summary>
    public bool Next(ref float seconds, out string? keyEvent)
    {
        keyEvent = null;
        if (animation == null || isAtEnd) return false;
        var reach = Time + seconds;
        if (next < animation.Events.Length && animation.Events[next] is var e && e.Time <= reach)
        {
            (Time, seconds, next) = (e.Time, reach - e.Time, next + 1);
            keyEvent = e.Name.Length > 0 ? e.Name : name.ToLowerInvariant();
            return true;
        }
        if (reach < animation.Length)
        {
            (Time, seconds) = (reach, 0);
            return false;
        }
        seconds = reach - animation.Length;
        if (Loops) (Time, next) = (0, 0);
        else (Time, isAtEnd) = (animation.Length, true);
        return true;
    }
}
