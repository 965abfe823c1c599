/*
 * Checks that a letter's day of arrival comes out right when the clocks changed between its
 * arrival and now.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class MailModelTests : GameTest
{
    /// <summary>The clock was put forward at two, so it shows an hour more than has passed since.</summary>
    [Fact]
    public void ALetterFromTheNightBeforeSummerTimeBearsThatDay()
    {
        var two = TimeZoneInfo.TransitionTime.CreateFixedDateRule(new DateTime(1, 1, 1, 2, 0, 0), 1, 6);
        var rule = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), two,
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new DateTime(1, 1, 1, 2, 0, 0), 10, 1));
        var clock = Host.Current.Clock;
        clock.Zone = TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.Zero, null, null, null, [rule]);
        // A day passes and the clock gains an hour on top, so it shows ten in the morning.
        clock.Skip(24 * 3600);
        Assert.Equal(new DateTime(2026, 1, 6, 10, 0, 0), clock.Now, TimeSpan.FromMinutes(1));
        // The letter came 9.5 hours ago. Ten o'clock is nine by the old time, which leads back to
        // 23:30 on the 5th; plain subtraction from ten would give 0:30 on the 6th.
        Models.mlMail.UpdateMailListV2(new()
        {
            order = K75MailModel.LastPage, msgeids = [1], rewardtypes = [1], propertytypes = [1], amounts = [1], titles = [""], messages = [""], recvtimes = [9 * 3600 + 1800], expiretimes = [0],
        });
        Assert.Equal(5, GeneralUtils.GetDate(Models.mlMail.Mails.Single().recvTime).Day);
    }
}
