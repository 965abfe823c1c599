using Hourgate.Engine;

namespace Hourgate.Game;

// Dates, and how much time is left or has passed.
static partial class GeneralUtils
{
    /// <summary>Clients and servers count the seconds of dates that are shown from here, whatever their own clocks say.</summary>
    static readonly DateTime standardDateTime = new DateTime(1970, 1, 1).AddHours(9);

    static Clock Clock => Host.Current.Clock;

    public static long CurrentTime() => GetTime(Clock.Now);
    public static long CurrentUTCTime() => GetTime(Clock.UtcNow);

    /// <summary>What <see cref="CurrentTime"/> was so many seconds ago, or will be, if they are negative. Across a change to or from summer time that is an hour off.</summary>
    public static long TimeBefore(long seconds) => GetTime(Clock.ToLocal(Clock.UtcNow.AddSeconds(-seconds)));

    public static DateTime GetDate(long time) => After(standardDateTime, time);

    /// <summary>What <see cref="GetDate"/> shows as this date.</summary>
    public static long GetTime(DateTime date) => (long)(date - standardDateTime).TotalSeconds;

    // As the server's clock shows it.
    public static string GetEventShortDate(long time) => $"{GetDate(time):yyyy/MM/dd}";
    public static string GetBoostShortDate(long time) => $"{GetDate(time):yyyy/MM/dd HH:mm}";
    public static string GetDateToString(long time) => $"{GetDate(time):yyyy-MM-dd HH:mm}";

    // The player's time.
    public static DateTime GetLocalDate(long time) => Clock.ToLocal(After(DateTime.UnixEpoch, time));
    public static string GetLastRaidDate(long time) => $"{GetLocalDate(time):yyyy-MM-dd}";
    public static string GetLocalDateToString(long time) => $"{GetLocalDate(time):yyyy-MM-dd HH:mm}";
    public static string GetLocalTimeToString(long time) => $"{GetLocalDate(time):HH:mm}";

    public static TimeSpan Parse2TimeSpan(DateTime date) => date - Clock.Now;

    /// <summary>"1h 1m " or "1m 5s".</summary>
    public static string ParseTime(long seconds) => new Parts(seconds) switch
    {
        { Total: <= 0 } => "0",
        { AllHours: > 0 } t => $"{t.AllHours}h {t.Minutes}m ",
        { Minutes: > 0 } t => $"{t.Minutes}m {t.Seconds}s",
        var t => $"{t.Seconds}s",
    };

    /// <summary>"1d 1h 1m 1s", from the first that isn't 0.</summary>
    public static string ParseTime_DHMS(long seconds) => new Parts(seconds) switch
    {
        { Total: <= 0 } => "0",
        { Days: > 0 } t => $"{t.Days}d {t.Hours}h {t.Minutes}m {t.Seconds}s",
        { Hours: > 0 } t => $"{t.Hours}h {t.Minutes}m {t.Seconds}s",
        { Minutes: > 0 } t => $"{t.Minutes}m {t.Seconds}s",
        var t => $"{t.Seconds}s",
    };

    /// <summary>The two largest units, in words: days and hours, hours and minutes, or minutes alone.</summary>
    public static string ParseRemainingTime(double seconds) => Remaining(seconds, K75Text.Get("172052"), K75Text.Get("172053"), K75Text.Get("172054"));
    public static string ParseRemainingKoreanTime(long seconds) => Remaining(seconds, K75Text.Get("일"), K75Text.Get("시간"), K75Text.Get("분"));

    /// <summary>Hours, minutes and seconds in words, from the first that isn't 0.</summary>
    public static string ParseTimeKorean(double seconds) => new Parts((long)seconds) switch
    {
        _ when seconds <= 0 => "0",
        { AllHours: > 0 } t => $"{t.AllHours}{K75Text.Get("시간")} {t.Minutes}{K75Text.Get("분")} {t.Seconds}{K75Text.Get("초")}",
        { Minutes: > 0 } t => $"{t.Minutes}{K75Text.Get("분")} {t.Seconds}{K75Text.Get("초")}",
        var t => $"{t.Seconds}{K75Text.Get("초")}",
    };

    /// <summary>"05:12:40".</summary>
    public static string ParseTimeHMS(long seconds)
    {
        var t = new Parts(seconds);
        return $"{t.AllHours:00}:{t.Minutes:00}:{t.Seconds:00}";
    }

    /// <summary>"1:02:05" or "02:05".</summary>
    public static string ParseTimeEvent(double seconds) => new Parts((long)Math.Round(seconds)) switch
    {
        { Total: <= 0 } => "00:00",
        { AllHours: > 0 } t => $"{t.AllHours}:{t.Minutes:00}:{t.Seconds:00}",
        var t => $"{t.Minutes:00}:{t.Seconds:00}",
    };
    public static string ParseTimeMarket(float seconds) => ParseTimeEvent(seconds);

    /// <summary>"1d 01:01:01 left".</summary>
    public static string ParseTimePvPSeason(float seconds)
    {
        if (seconds <= 0) return "00:00";
        var t = new Parts((long)Math.Round(seconds));
        return (t.Days > 0 ? $"{t.Days}{K75Text.Get("121007")} " : "") + (t.Hours > 0 ? $"{t.Hours:00}:" : "") + $"{t.Minutes:00}:{t.Seconds:00}{K75Text.Get("121008")}";
    }

    /// <summary>How long ago something was written.</summary>
    public static string ParseTimeChat(long seconds) => new Parts(seconds) switch
    {
        { Total: < 60 } => K75Text.Get("160310"),
        { Days: > 0 } t => $"{t.Days}{K75Text.Get("160307")}{K75Text.Get("160315")}",
        { Hours: > 0 } t => $"{t.Hours}{K75Text.Get("160308")}{K75Text.Get("160315")}",
        var t => $"{t.Minutes}{K75Text.Get("160309")}{K75Text.Get("160315")}",
    };

    public static int ParseDays(long seconds) => seconds <= 0 ? 0 : (int)Math.Min(seconds / 86400, int.MaxValue);

    /// <summary>A day that has begun to run out still counts as one.</summary>
    public static string ParseRemainingDays(long seconds) => seconds <= 0 ? "" : $"{Math.Max(1, seconds / 86400)}";

    public static string ParseDayRemainDateTime(TimeSpan left) =>
        left.Days >= 1 ? $"{left.Days}d {left.Hours}h {left.Minutes}m {left.Seconds}s" : WithinDay(left, left.Hours);
    public static string ParseDay2RemainDateTime(TimeSpan left) =>
        left.Days >= 1 ? $"{left.Days}d {left.Hours}h {left.Minutes}m" : WithinDay(left, left.Hours);
    public static string ParseHourRemainDateTime(TimeSpan left) =>
        left <= TimeSpan.Zero ? "0s" : WithinDay(left, left.Days * 24 + left.Hours);
    public static string ParseHour2RemainDateTime(TimeSpan left) =>
        left.TotalHours >= 1 ? $"{left.Days * 24 + left.Hours}h {left.Minutes}m" : ParseHourRemainDateTime(left);

    static string WithinDay(TimeSpan left, int hours) =>
        hours >= 1 ? $"{hours}h {left.Minutes}m {left.Seconds}s" : left.Minutes < 1 ? $"{left.Seconds}s" : $"{left.Minutes}m {left.Seconds}s";

    static string Remaining(double seconds, string day, string hour, string minute) => new Parts((long)seconds) switch
    {
        _ when seconds <= 0 => "0",
        { Days: > 0 } t => $"{t.Days}{day} {t.Hours}{hour}",
        { Hours: > 0 } t => $"{t.Hours}{hour} {t.Minutes}{minute}",
        var t => $"{t.Minutes}{minute}",
    };

    /// <summary>The first or last date there is, where the seconds lead beyond it.</summary>
    static DateTime After(DateTime start, long seconds) =>
        start.AddSeconds(Math.Clamp(seconds, -(start.Ticks / TimeSpan.TicksPerSecond), (DateTime.MaxValue - start).Ticks / TimeSpan.TicksPerSecond));

    readonly record struct Parts(long Total)
    {
        public long Days => Total / 86400;
        public long AllHours => Total / 3600;
        public long Hours => AllHours % 24;
        public long Minutes => Total / 60 % 60;
        public long Seconds => Total % 60;
    }
}
