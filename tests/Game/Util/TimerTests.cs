/*
 * Checks the game's timers, which get their time in two ways. ElapsedTimer, TimerManager and
 * TImerPosteeManager advance by the seconds that a test hands to their update. SimpleTimer,
 * GlobalTimer and UIGlobalTimer follow a host, so their tests let it run, or move its clock and
 * step it by way of Pass.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public class TimerTests
{
    [Fact]
    public void CountdownStopsAtItsTimeAndStartsAgain()
    {
        var timer = new ElapsedTimer();
        timer.UpdateFrame(5);
        Assert.False(timer.isFinish); // never started

        timer.StartTimer(1);
        timer.UpdateFrame(0.4f);
        timer.UpdateFrame(0.4f);
        Assert.True(timer is { isActive: true, isFinish: false });
        // The sum is 1.2 now, but the reading stops at the call time of 1.
        timer.UpdateFrame(0.4f);
        Assert.True(timer is { isActive: false, isFinish: true });
        Assert.Equal(1, timer.GetCurrentTime());

        timer.Reset();
        timer.UpdateFrame(0.9f);
        Assert.False(timer.isFinish);
        // 0.9 seconds have passed since the reset. The shorter time already lies behind them, so
        // even an update of 0 finishes the countdown.
        timer.SetCallTime(0.5f);
        timer.UpdateFrame(0);
        Assert.True(timer.isFinish);
    }

    [Fact]
    public void PausedCountdownGoesOnWhereItStood()
    {
        var timer = new ElapsedTimer();
        timer.StartTimer(1);
        timer.UpdateFrame(0.5f);
        timer.Active(false);
        // These 9 seconds are ignored, which leaves 0.5 + 0.25. Both are exact in binary, so the
        // comparison needs no tolerance.
        timer.UpdateFrame(9);
        timer.Active(true);
        timer.UpdateFrame(0.25f);
        Assert.Equal(0.75f, timer.GetCurrentTime());
        Assert.False(timer.isFinish);
    }

    [Fact]
    public void StopwatchKeepsTheLastReading()
    {
        using var host = new Host();
        var timer = new SimpleTimer();
        Assert.True(timer.IsExpired(0));
        // At 2,592,000 seconds a float moves in steps of 0.25, too coarse to tell 0.5 from 0.52
        // below.
        host.Step(30 * 86400); // a month of play costs no precision
        timer.Start();
        host.Run(0.5f);
        Assert.True(timer.IsExpired(0.5f)); // without a frame more for rounding
        Assert.False(timer.IsExpired(0.52f));
        host.Run(1);
        // Stop takes no new reading. GetTime still gives the 0.5 that IsExpired saw, though 1.5
        // seconds have passed since the start.
        timer.Stop();
        Assert.Equal(0.5f, timer.GetTime(), 0.001f);
    }

    [Fact]
    public void NamedCountdownsTellEachSecond()
    {
        using var host = new Host();
        var told = new List<string>();
        GlobalTimer.TimerCallbackDelegate tell = (name, left) => told.Add($"{name} {left.TotalSeconds}");
        foreach (var (name, repeat) in new[] { ("egg", false), ("bell", true) })
        {
            GlobalTimer.Instant.RegisterTimer(name, 3, repeat);
            GlobalTimer.Instant.AddCallBack(name, tell);
        }
        // A listener hears the 3 as soon as it is added. Each pass then counts as one second:
        // three of them bring 2, 1 and 0, and the fourth finds only the bell, which has begun
        // again at 3 and tells 2.
        for (var second = 0; second < 4; second++) Pass(host, 1.4); // the fraction isn't counted
        Assert.Equal(["egg 3", "bell 3", "egg 2", "bell 2", "egg 1", "bell 1", "egg 0", "bell 0", "bell 2"], told);
        Assert.False(GlobalTimer.Instant.IsPlaying("egg"));

        told.Clear();
        // The bell stood at 2, so it tells 2 - 10 = -8 once and begins again at its full 3
        // seconds. The half second after that is too short to count.
        Pass(host, 10); // as after a while in the background
        Pass(host, 0.5);
        Assert.Equal(["bell -8"], told);
        Assert.Equal(3, GlobalTimer.Instant.GetCurrentTimeSpan("bell").TotalSeconds);

        GlobalTimer.Instant.UnRegisterTimer("bell");
        Pass(host, 1);
        Assert.False(GlobalTimer.Instant.IsRegister("bell"));
    }

    [Theory]
    [InlineData(3, false, "2 1 0 end")]
    [InlineData(3, true, "2 1 0 2 1 0 2")]
    [InlineData(0, false, "-1 end")] // stands still until somebody listens
    public void AScreensCountdownTellsEachSecondAndItsEnd(int seconds, bool repeat, string expected)
    {
        using var host = new Host();
        var timers = UIGlobalTimer.Instant;
        var told = new List<string>();
        timers.Finished.Add(_ => told.Add("end"));
        timers.RegisterTimer("shop offer", 5, repeat: false);
        timers.AddCallBack("shop offer", (_, _) => told.Add("forgotten"));
        // The same name again replaces the first timer together with its listener, or "forgotten"
        // would be among what is told.
        timers.RegisterTimer("shop offer", seconds, repeat);
        timers.RegisterTimer("shop", 60, repeat: true);
        // The count for "shop" takes in "shop offer" as well, but not while that has no seconds
        // left.
        Assert.Equal(seconds > 0 ? 2 : 1, timers.GetCountTimer("shop"));
        timers.AddCallBack("shop offer", (_, left) => told.Add($"{left.TotalSeconds}"));
        Pass(host, 4); // as after a while in the background: one second is told, not four
        for (var second = 0; second < 6; second++) Pass(host, 1);
        Assert.Equal(expected, string.Join(" ", told));
        Assert.Equal(repeat ? 2 : 1, timers.GetCountTimer("shop"));
    }

    static void Pass(Host host, double seconds)
    {
        // The clock moves first because the timers look at it during the step, which adds no time
        // itself.
        host.Clock.Skip(seconds);
        host.Step(0);
    }

    [Fact]
    public void NumberedTimersCallOnceAFrameAndKeepTheRest()
    {
        using var host = new Host();
        var manager = TimerManager.Instant;
        var calls = new List<string>();
        var bell = manager.AcquireTimer(1, once: false);
        var egg = manager.AcquireTimer(1, once: true);
        manager.dicTimer[bell].Event_CallTimer += () => calls.Add("bell");
        manager.dicTimer[egg].Event_CallTimer += () => calls.Add("egg");
        // Both timers are due, but each calls only once in an update. The bell keeps 1.5 seconds,
        // calls again in the next update and keeps 0.5, which isn't enough for the third. The egg
        // is removed after its only call.
        manager.UpdateFrame(2.5f);
        manager.UpdateFrame(0);
        manager.UpdateFrame(0);
        Assert.Equal(["bell", "egg", "bell"], calls);
        Assert.Equal([bell], manager.dicTimer.Keys);
    }

    [Fact]
    public void DelayedCallsComeOnceAndMayDelayOthers()
    {
        var calls = new List<string>();
        var manager = new TImerPosteeManager();
        manager.Add(0, () =>
        {
            // What is added during an update waits for a later one, even with a delay of 0.
            // Otherwise "next" would be there after the first update.
            calls.Add("now");
            manager.Add(0, () => calls.Add("next"));
        });
        manager.Add(1, () => calls.Add("later"));
        manager.Update(0.5f);
        Assert.Equal(["now"], calls);
        manager.Update(0.5f);
        manager.Update(0.5f);
        Assert.Equal(["now", "later", "next"], calls);
    }
}
