/*
 * Checks how seconds and time spans become text. The methods differ in their largest unit, in how
 * many units they show and in whether the words are localized, so most tests send the same input
 * through several of them side by side. The host supplies the clock, the time zone and the texts,
 * which the constructor replaces with recognizable ones.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class TimeTextTests : IDisposable
{
    const int Day = 86400;

    readonly Host host = new();

    public TimeTextTests()
    {
        // Each of these texts is its own key in brackets, so a result such as "1<172053>" shows
        // which key was used.
        foreach (var key in (string[])["172052", "172053", "172054", "일", "시간", "분", "초", "121007", "160307", "160308", "160309"]) host.Texts.Set(key, $"<{key}>");
        host.Texts.Set("121008", " left");
        host.Texts.Set("160310", "just now");
        host.Texts.Set("160315", " ago");
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void ServersAndPlayersHaveTheirOwnTime()
    {
        // The player of a host without a window lives by UTC, the servers nine hours ahead.
        Assert.Equal("1970-01-01 09:00", GeneralUtils.GetDateToString(0));
        Assert.Equal("1970/01/02", GeneralUtils.GetEventShortDate(Day));
        Assert.Equal("1970-01-01 00:00", GeneralUtils.GetLocalDateToString(0));
        // Seconds beyond 32 bits must not wrap round to 1970.
        Assert.Equal("2106-02-07 06:28", GeneralUtils.GetLocalDateToString(1L << 32));
        Assert.Equal("01:30", GeneralUtils.GetLocalTimeToString(5400));
        // The last second of the first day is still that day, so this date follows the player's
        // time; nine hours on it would be the next.
        Assert.Equal("1970-01-01", GeneralUtils.GetLastRaidDate(Day - 1));
        // Nine hours before 09:00 UTC is midnight UTC: the clock is compared in plain Unix
        // seconds.
        Assert.Equal(DateTimeOffset.Parse("2026-01-05T09:00Z").ToUnixTimeSeconds() - 9 * 3600, GeneralUtils.CurrentTime());
        // Values out of range are held at the first or last year a DateTime can have instead of
        // throwing.
        Assert.Equal(DateTime.MaxValue.Year, GeneralUtils.GetDate(long.MaxValue).Year); // whatever a server sends
        Assert.Equal(1, GeneralUtils.GetDate(long.MinValue).Year);
    }

    /// <summary>
    /// For 3661 seconds, ParseTime drops the seconds from an hour on and leaves a space at the end;
    /// it has no days, so a day is 24h. ParseTime_DHMS shows every unit from the largest down,
    /// ParseRemainingTime two units, ParseTimeChat only the largest. Negative time counts as none.
    /// </summary>
    [Theory]
    [InlineData(-5, "0", "0", "0", "just now")]
    [InlineData(0, "0", "0", "0", "just now")]
    [InlineData(59, "59s", "59s", "0<172054>", "just now")]
    [InlineData(60, "1m 0s", "1m 0s", "1<172054>", "1<160309> ago")]
    [InlineData(3661, "1h 1m ", "1h 1m 1s", "1<172053> 1<172054>", "1<160308> ago")]
    [InlineData(Day, "24h 0m ", "1d 0h 0m 0s", "1<172052> 0<172053>", "1<160307> ago")]
    [InlineData(90061, "25h 1m ", "1d 1h 1m 1s", "1<172052> 1<172053>", "1<160307> ago")]
    [InlineData(1L << 32, "1193046h 28m ", "49710d 6h 28m 16s", "49710<172052> 6<172053>", "49710<160307> ago")]
    public void TimeThatIsLeftOrHasPassed(long seconds, string time, string all, string remaining, string chat) =>
        Assert.Equal((time, all, remaining, chat),
            (GeneralUtils.ParseTime(seconds), GeneralUtils.ParseTime_DHMS(seconds), GeneralUtils.ParseRemainingTime(seconds), GeneralUtils.ParseTimeChat(seconds)));

    /// <summary>
    /// The season clock has " left" for anything above zero, even 0.25 seconds, but not for zero
    /// itself. It always writes hours once there are some with two digits and splits days off,
    /// where the event clock runs on to 25 hours.
    /// </summary>
    [Theory]
    [InlineData(0, "00:00", "00:00")]
    [InlineData(0.25, "00:00", "00:00 left")]
    [InlineData(58.5, "00:58", "00:58 left")] // halves go to the even second
    [InlineData(59.5, "01:00", "01:00 left")]
    [InlineData(3725, "1:02:05", "01:02:05 left")]
    [InlineData(90061, "25:01:01", "1<121007> 01:01:01 left")]
    public void Clocks(double seconds, string shown, string season) =>
        Assert.Equal((shown, season), (GeneralUtils.ParseTimeEvent(seconds), GeneralUtils.ParseTimePvPSeason((float)seconds)));

    /// <summary>
    /// The first method counts hours without end. The second keeps at most the two largest units
    /// and drops seconds: 61 becomes one minute.
    /// </summary>
    [Theory]
    [InlineData(0, "0", "0")]
    [InlineData(61, "1<분> 1<초>", "1<분>")]
    [InlineData(90061, "25<시간> 1<분> 1<초>", "1<일> 1<시간>")]
    public void TimeInWords(long seconds, string time, string remaining) =>
        Assert.Equal((time, remaining), (GeneralUtils.ParseTimeKorean(seconds), GeneralUtils.ParseRemainingKoreanTime(seconds)));

    /// <summary>
    /// ParseDays counts full days, ParseRemainingDays rounds up: one second is "1", exactly two
    /// days stay "2", and nothing left gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(1, 0, "1")]
    [InlineData(2 * Day, 2, "2")]
    public void Days(long seconds, int days, string remaining) =>
        Assert.Equal((days, remaining), (GeneralUtils.ParseDays(seconds), GeneralUtils.ParseRemainingDays(seconds)));

    /// <summary>
    /// The day forms keep a minus sign, the hour forms stop at 0s. The methods with a 2 leave out
    /// seconds once the span reaches hours; the hour forms turn 1 day 2 hours into 26h.
    /// </summary>
    [Theory]
    [InlineData("-0:0:5", "-5s", "-5s", "0s", "0s")]
    [InlineData("0:2:5", "2m 5s", "2m 5s", "2m 5s", "2m 5s")]
    [InlineData("1.2:0:0", "1d 2h 0m 0s", "1d 2h 0m", "26h 0m 0s", "26h 0m")]
    public void SpansOfTime(string span, string day, string day2, string hour, string hour2)
    {
        var left = TimeSpan.Parse(span);
        Assert.Equal((day, day2, hour, hour2),
            (GeneralUtils.ParseDayRemainDateTime(left), GeneralUtils.ParseDay2RemainDateTime(left),
            GeneralUtils.ParseHourRemainDateTime(left), GeneralUtils.ParseHour2RemainDateTime(left)));
    }
}
