/*
 * Checks when notices are set for an absent player and when they are withdrawn. ListeningAlarms
 * stands in the host's services and keeps what is pending by number. Pausing the host minimises
 * the game and sets a notice, and resuming it clears the list, so the tests read the list between
 * the two.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>When the player is called back to a game that he has minimised.</summary>
public sealed class PushAlarmManagerTests : GameTest
{
    readonly ListeningAlarms alarms = new();

    public PushAlarmManagerTests()
    {
        host.Services.Alarms = alarms;
        AppInstance.Instant.Initialize();
    }

    /// <summary>
    /// Three hours after 19:00 is 22:00, which is night, so without leave for the night the notice
    /// moves to 08:00 of the next day. 04:59 would give 07:59 and is put off by a minute, while
    /// 05:01 gives 08:01 and stays.
    /// </summary>
    [Theory]
    [InlineData("19:00", true, "22:00")]
    [InlineData("12:00", false, "15:00")]
    [InlineData("17:59", false, "20:59")]
    [InlineData("19:00", false, "32:00")]
    [InlineData("22:00", false, "32:00")]
    [InlineData("04:59", false, "08:00")]
    [InlineData("05:01", false, "08:01")]
    public void ANoticeIsDueAfterThreeHoursButNotInTheNight(string minimised, bool alsoAtNight, string due)
    {
        // True lets notices come at night, whatever the name suggests.
        Models.mlAccount.Set_Mute_Push_Night(alsoAtNight);
        // Counting from tomorrow keeps the skip positive, whatever the clock shows now.
        var day = host.Clock.Now.Date.AddDays(1);
        host.Clock.Skip((day + Time(minimised) - host.Clock.Now).TotalSeconds);
        host.SetPaused(true);
        var (delay, text) = Assert.Single(alarms.Pending).Value;
        Assert.Equal(day + Time(due), host.Clock.Now + delay, TimeSpan.FromSeconds(1));
        Assert.DoesNotMatch("[0-9]", text); // a sentence, not its key
        host.SetPaused(false);
        Assert.Empty(alarms.Pending);
    }

    [Fact]
    public void WhoWantsNoneGetsNone()
    {
        // False means that no notices are wanted.
        Models.mlAccount.Set_Mute_Push(false);
        host.SetPaused(true);
        Assert.Empty(alarms.Pending);
    }

    [Fact]
    public void WhoStaysAwayForDaysIsRemindedThreeTimes()
    {
        PushAlarmManager.ComeBackAlarm();
        Assert.Equal([1, 3, 7], alarms.Pending.Values.Select(alarm => alarm.Delay.TotalDays));
        Assert.All(alarms.Pending.Values, alarm => Assert.DoesNotMatch("[0-9]", alarm.Text));
        host.SetPaused(true);
        // Minimising adds its own notice to the three reminders, and coming back withdraws all
        // four.
        Assert.Equal(4, alarms.Pending.Count);
        host.SetPaused(false);
        Assert.Empty(alarms.Pending);
    }

    /// <summary>
    /// Hours may pass 24: "32:00" becomes a day and eight hours, that is 08:00 on the day after.
    /// </summary>
    static TimeSpan Time(string clock) => clock.Split(':') is [var hours, var minutes] ? new(int.Parse(hours), int.Parse(minutes), 0) : default;

    sealed class ListeningAlarms : IAlarms
    {
        public readonly Dictionary<int, (TimeSpan Delay, string Text)> Pending = [];

        public void Set(int number, TimeSpan delay, string title, string text) => Pending[number] = (delay, $"{title}: {text}");
        public void Cancel(int number) => Pending.Remove(number);
    }
}
