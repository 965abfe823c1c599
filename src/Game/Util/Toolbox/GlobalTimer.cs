namespace Hourgate.Game;

/// <summary>Countdowns that nothing holds up: seconds that passed between two frames are counted together.</summary>
public sealed class GlobalTimer : Countdowns<GlobalTimer>
{
    /// <summary>Starts a countdown. One of that name goes on as it is, even one that is about to be removed.</summary>
    public void RegisterTimer(string timerName, int seconds, bool repeat) => Timers.TryAdd(timerName, new(timerName, seconds, repeat));

    /// <summary>Starts a countdown of which only some seconds are left.</summary>
    public void RegisterTimer(string timerName, int remainSeconds, int defaultSeconds, bool repeat)
    {
        RegisterTimer(timerName, defaultSeconds, repeat);
        if (remainSeconds > 0 || Timers[timerName].repeat) AdjustTimer(timerName, remainSeconds);
        else DisableTimer(timerName);
    }

    public void AdjustTimer(string timerName, int seconds)
    {
        if (GetTimerStruct(timerName) is { } timer) (timer.seconds, timer.isPlaying) = (seconds, true);
    }

    /// <summary>Lets a countdown run out at once.</summary>
    public void DisableTimer(string timerName)
    {
        if (GetTimerStruct(timerName) is not { } timer) return;
        (timer.seconds, timer.isPlaying) = (0, false);
        timer.Call();
    }

    public int GetTimerCounts(string containsName) => CountPlaying(containsName);
    public TimeSpan GetCurrentTimeSpan(string timerName) => LeftOf(timerName);

    /// <summary>Tells all listeners how much is left, too.</summary>
    public override bool AddCallBack(string timerName, TimerCallbackDelegate callBack)
    {
        if (!base.AddCallBack(timerName, callBack)) return false;
        GetTimerStruct(timerName)?.Call();
        return true;
    }

    public bool IsAddedCallback(string timerName, TimerCallbackDelegate callBack) => GetTimerStruct(timerName)?.Callbacks.Contains(callBack) ?? false;

    protected override int Count(int passed) => passed;
}
