using Hourgate.Engine;

namespace Hourgate.Server;

// The date is that of the computer, which may be wrong for a while.
public sealed partial class GameServer
{
    const int Day = 24 * 3600;

    /// <summary>Seconds by which the date moves more than time passes.</summary>
    const int LeastLeap = 2 * Day;

    /// <summary>When somebody last played before this server began, less the real seconds of its clock by then.</summary>
    long lastPlayed;

    long lastStep;
    double secondsAtStep;

    /// <summary>When the date last leapt under this server.</summary>
    double secondsAtLeap = double.NegativeInfinity;

    /// <summary>
    /// Seconds since 1970, as in stamps. Where the computer's date is surely wrong, as after an empty battery, time at least goes
    /// on from when somebody last played.
    /// </summary>
    public long Now => Moment.Now(Host.Clock) is var now && now >= Moment.First ? now : Math.Max(now, lastPlayed + (long)Host.Clock.Counted);

    /// <summary>
    /// What can't be made good, such as the end of a chair in a guild or of a file, goes by this: somebody may put a date that has leapt
    /// right within the minute. So it waits until the date has held for a day, and a server that runs once a week learns of it a week later.
    /// </summary>
    internal long SureNow => Storage.PeekWorld is var world && Now - world.DateLeaptAt >= Day ? Now : Math.Min(Now, world.DateBeforeLeap);

    /// <inheritdoc cref="Days.Of"/>
    public long Today => Days.Of(Now);

    /// <inheritdoc cref="Weeks.Of"/>
    public long Week => Weeks.Of(Now);

    void StartClock()
    {
        secondsAtStep = Host.Clock.Counted;
        var played = Storage.Accounts.Select(account => account.PlayedAt.Seconds).DefaultIfEmpty().Max();
        lastPlayed = played - (long)secondsAtStep;
        lastStep = Now;
        // Whoever has once played on a date ahead seems to have been here just now.
        var last = Math.Min(played, World.SettledAt);
        // Either nobody has played for so long, or the date has moved meanwhile.
        if (last > 0 && (Now - last > LeastLeap || World.DateLeaptAt > Now)) NoteLeap(last);
    }

    void FollowClock()
    {
        var (before, now, secondsBefore) = (lastStep, Now, secondsAtStep);
        (lastStep, secondsAtStep) = (now, Host.Clock.Counted);
        var leap = now - before - (secondsAtStep - secondsBefore);
        // Somebody has put the date right, or wrong. The seconds by which a clock corrects itself aren't worth a look at all accounts.
        if (Math.Abs(leap) > 60) Storage.CorrectMoments();
        if (Math.Abs(leap) > LeastLeap) NoteLeap(before);
        if (Days.Of(now) != Days.Of(before)) ChangeDay(isNewWeek: Weeks.Of(now) != Weeks.Of(before));
    }

    void NoteLeap(long before)
    {
        // Some systems put the year, the month and the day right one after another: none of those between has held.
        if (secondsAtStep - secondsAtLeap < Day) before = Math.Min(before, World.DateBeforeLeap);
        (World.DateBeforeLeap, World.DateLeaptAt, secondsAtLeap) = (before, lastStep, secondsAtStep);
    }
}

public sealed partial class World
{
    /// <summary>When the computer's date last moved by days at once, by that date. A <see cref="Moment"/> would follow one that is put back.</summary>
    public long DateLeaptAt { get; set; }
    public long DateBeforeLeap { get; set; }
}
