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
        timer.UpdateFrame(0.4f);
        Assert.True(timer is { isActive: false, isFinish: true });
        Assert.Equal(1, timer.GetCurrentTime());

        timer.Reset();
        timer.UpdateFrame(0.9f);
        Assert.False(timer.isFinish);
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
        host.Run(1);
        timer.Start();
        host.Run(0.5f);
        Assert.True(timer.IsExpired(0.5f)); // without a frame more for rounding
        Assert.False(timer.IsExpired(0.52f));
        host.Run(1);
        timer.Stop();
        Assert.Equal(0.5f, timer.GetTime(), 0.001f);
    }
}
