using Hourgate.Engine;

namespace Hourgate.Server;

// The date is that of the computer, which may be wrong for a while.
public sealed partial class GameServer
{
    const int Day = 24 * 3600;

    /// <summary>When somebody last played before this server began, less the real seconds of its clock by then.</summary>
    long lastPlayed;

    long lastStep;
    double secondsAtStep;
    bool hasDateLeapt;

    /// <summary>
    /// Seconds since 1970, as in stamps. Where the computer's date is surely wrong, as after an empty battery, time at least goes
    /// on from when somebody last played.
    /// </summary>
    public long Now => Moment.Now(Host.Clock) is var now && now >= Moment.First ? now : Math.Max(now, lastPlayed + (long)Host.Clock.RealSeconds);

    /// <summary>
    /// Whether the date has held for a day since it last leapt. What ends something for good by the calendar, such as a chair in a
    /// guild or a file, waits for that, since somebody may put the date right within the minute.
    /// </summary>
    internal bool HasDateHeld => Now - Storage.PeekWorld.DateLeaptAt >= Day;

    /// <summary>
    /// Whether it leapt while the server ran, and hasn't held since: it was wrong before, or is wrong now. No week ends by such a date.
    /// After a pause the server takes it as it is, or it would keep those waiting who come once a week.
    /// </summary>
    internal bool IsDateInDoubt => hasDateLeapt && !HasDateHeld;

    /// <inheritdoc cref="Days.Of"/>
    public long Today => Days.Of(Now);

    /// <inheritdoc cref="Weeks.Of"/>
    public long Week => Weeks.Of(Now);

    void StartClock()
    {
        secondsAtStep = Host.Clock.RealSeconds;
        lastPlayed = Storage.Accounts.Select(account => account.PlayedAt.Seconds).DefaultIfEmpty().Max() - (long)secondsAtStep;
        lastStep = Now;
        // Either nobody has played for so long, or the date has moved meanwhile.
        if (Storage.Accounts.Count > 0) NoteLeap(Moment.Now(Host.Clock) - lastPlayed - secondsAtStep);
    }

    void FollowClock()
    {
        var (before, now, secondsBefore) = (lastStep, Now, secondsAtStep);
        (lastStep, secondsAtStep) = (now, Host.Clock.RealSeconds);
        var leap = now - before - (secondsAtStep - secondsBefore);
        // Somebody has put the date right, or wrong. The seconds by which a clock corrects itself aren't worth a look at all accounts.
        if (now < before - 60 || before < Moment.First && now >= Moment.First || leap > 60) Storage.CorrectMoments();
        hasDateLeapt |= NoteLeap(leap);
        if (Days.Of(now) != Days.Of(before)) ChangeDay(isNewWeek: Weeks.Of(now) != Weeks.Of(before));
    }

    /// <param name="seconds">By how much the date has moved more than time has passed.</param>
    bool NoteLeap(double seconds)
    {
        if (Math.Abs(seconds) <= 2 * Day) return false;
        World.DateLeaptAt = lastStep;
        return true;
    }
}

public sealed partial class World
{
    /// <summary>When the computer's date last moved by days at once, by that date.</summary>
    public Moment DateLeaptAt { get; set; }
}
