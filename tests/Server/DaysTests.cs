/*
 * Walks through a year in an invented time zone and checks that Days and Weeks number it without
 * gaps or overlaps. Each theory row sets the hour of the clock change and the offset from UTC.
 */
using Hourgate.Engine;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class DaysTests
{
    /// <summary>Where clocks change at midnight, one midnight doesn't exist, or there are two.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(2, -5)]
    public void SummerTimeNeitherSkipsADayNorBringsOneTwice(int changesAt, int ahead)
    {
        // With changesAt 0, midnight jumps to one o'clock in March; with 1, one o'clock falls back
        // to midnight in October.
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), LastSunday(3), LastSunday(10));
        using var host = new Host { Clock = { Zone = TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(ahead), null, null, null, [summer]) } };
        var lengths = new List<double>();
        for (var day = Days.Of(Moment.First) + 1; lengths.Count < 365; day++)
        {
            var (start, next) = (Days.Start(day), Days.Start(day + 1));
            // A day owns its first second but not the next day's.
            Assert.Equal([day - 1, day, day, day + 1], new[] { start - 1, start, next - 1, next }.Select(Days.Of));
            lengths.Add((next - start) / 3600.0);
        }
        // The order counts too: the short day in March comes before the long one in October.
        Assert.Equal([23, 25], lengths.Where(hours => hours != 24));
        // A Monday is what the player's calendar calls so.
        for (var week = Weeks.Of(Moment.First) + 1; week < Weeks.Of(Moment.First) + 52; week++)
            Assert.Equal(DayOfWeek.Monday, Days.DateOf(Weeks.End(week)).DayOfWeek);

        // Week 5 means the last one of the month.
        TimeZoneInfo.TransitionTime LastSunday(int month) => TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new DateTime(1, 1, 1, changesAt, 0, 0), month, 5, DayOfWeek.Sunday);
    }
}
