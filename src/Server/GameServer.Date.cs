using Hourgate.Engine;

namespace Hourgate.Server;

// The date is that of the computer, which may be wrong for a while.
public sealed partial class GameServer
{
    const int Day = 24 * 3600;

    /// <summary>Seconds by which the date moves more than time passes.</summary>
    const int LeastLeap = 2 * Day;

    /// <summary>Seconds. A wrong year is as likely as a longer one.</summary>
    const int LongestPause = 8 * Weeks.Length;

    /// <summary>When somebody last played before this server began, less the real seconds of its clock by then.</summary>
    long lastPlayed;

    long lastStep;
    double secondsAtStep;

    /// <summary>
    /// Seconds since 1970, as in stamps. Where the computer's date is surely wrong, as after an empty battery, time at least goes
    /// on from when somebody last played.
    /// </summary>
    public long Now => Moment.Now(Host.Clock) is var now && now >= Moment.First ? now : Math.Max(now, lastPlayed + (long)Host.Clock.RealSeconds);

    /// <summary>Whether the date has held for a day since it last leapt.</summary>
    internal bool HasDateHeld => Now - Storage.PeekWorld.DateLeaptAt >= Day;

    /// <summary>
    /// What ends something for good by the calendar, such as a chair in a guild or a file, goes by this: somebody may put a date that
    /// has leapt right within the minute. A server that runs once a week only learns of everything a week later.
    /// </summary>
    internal long SureNow => HasDateHeld ? Now : Math.Min(Now, Storage.PeekWorld.DateBeforeLeap);

    /// <summary>
    /// Whether it was wrong a while ago, or is wrong now, and nobody knows which. No week ends by such a date, until it has held for a
    /// day. After a usual pause the server takes it as it is, or whoever comes once a week would always wait.
    /// </summary>
    internal bool IsDateInDoubt => Storage.PeekWorld.HasDateMoved && !HasDateHeld;

    /// <inheritdoc cref="Days.Of"/>
    public long Today => Days.Of(Now);

    /// <inheritdoc cref="Weeks.Of"/>
    public long Week => Weeks.Of(Now);

    void StartClock()
    {
        secondsAtStep = Host.Clock.RealSeconds;
        var last = Storage.Accounts.Select(account => account.PlayedAt.Seconds).DefaultIfEmpty().Max();
        lastPlayed = last - (long)secondsAtStep;
        lastStep = Now;
        // Either nobody has played for so long, or the date has moved meanwhile.
        var pause = Moment.Now(Host.Clock) - last;
        if (Storage.Accounts.Count > 0 && Math.Abs(pause) > LeastLeap) NoteLeap(last, hasMoved: last > 0 && pause > LongestPause);
        // Back it moves without a pause, since moments to come are read as now. But then a week is written down that isn't over.
        if (!World.HasDateMoved && Storage.PastWeeks.Any(week => week >= Week)) NoteLeap(last, hasMoved: true);
    }

    void FollowClock()
    {
        var (before, now, secondsBefore) = (lastStep, Now, secondsAtStep);
        (lastStep, secondsAtStep) = (now, Host.Clock.RealSeconds);
        var leap = now - before - (secondsAtStep - secondsBefore);
        // Somebody has put the date right, or wrong. The seconds by which a clock corrects itself aren't worth a look at all accounts.
        if (now < before - 60 || before < Moment.First && now >= Moment.First || leap > 60) Storage.CorrectMoments();
        if (Math.Abs(leap) > LeastLeap) NoteLeap(before, hasMoved: true);
        if (Days.Of(now) != Days.Of(before)) ChangeDay(isNewWeek: Weeks.Of(now) != Weeks.Of(before));
    }

    void NoteLeap(long before, bool hasMoved) => (World.DateBeforeLeap, World.DateLeaptAt, World.HasDateMoved) = (before, lastStep, hasMoved);
}

public sealed partial class World
{
    /// <summary>When the computer's date last moved by days at once, by that date.</summary>
    public Moment DateLeaptAt { get; set; }
    public Moment DateBeforeLeap { get; set; }

    /// <summary>Whether that was more than a pause in which nobody played. No week has ended since.</summary>
    public bool HasDateMoved { get; set; }
}
