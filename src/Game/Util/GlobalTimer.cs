using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Named countdowns in whole seconds of real time, which call their listeners at each second.</summary>
public sealed class GlobalTimer : MonoSingleton<GlobalTimer>
{
    public delegate void TimerCallbackDelegate(string timerName, TimeSpan left);

    public sealed class TimerStruct(string name, int defaultTick, bool repeat)
    {
        internal readonly List<TimerCallbackDelegate> Callbacks = [];
        internal DateTime EndDate; // of the last second that was counted

        public string name { get; } = name;
        public int defaultTick { get; } = defaultTick;
        public bool repeat { get; } = repeat;

        /// <summary>Seconds left; below 0 after frames that stood still.</summary>
        public int seconds { get; internal set; } = defaultTick;

        public bool isPlaying { get; internal set; } = true;

        internal TimeSpan Left => TimeSpan.FromSeconds(seconds);

        internal void Call()
        {
            foreach (var callback in Callbacks.ToArray()) callback(name, Left);
        }
    }

    readonly OrderedDictionary<string, TimerStruct> timers = [];
    readonly HashSet<string> ended = [];

    /// <summary>Starts a countdown. One of that name goes on as it is, even one that is about to be removed.</summary>
    public void RegisterTimer(string timerName, int seconds, bool repeat) =>
        timers.TryAdd(timerName, new(timerName, seconds, repeat) { EndDate = Host.Clock.UtcNow });

    /// <summary>Starts a countdown of which only some seconds are left.</summary>
    public void RegisterTimer(string timerName, int remainSeconds, int defaultSeconds, bool repeat)
    {
        RegisterTimer(timerName, defaultSeconds, repeat);
        if (remainSeconds > 0 || timers[timerName].repeat) AdjustTimer(timerName, remainSeconds);
        else DisableTimer(timerName);
    }

    /// <summary>Ends a countdown; its name is free from the next frame on.</summary>
    public void UnRegisterTimer(string timerName)
    {
        if (GetTimerStruct(timerName) is not { } timer) return;
        timer.isPlaying = false;
        ended.Add(timerName);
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

    public TimerStruct? GetTimerStruct(string timerName) => timers.GetValueOrDefault(timerName);
    public bool IsRegister(string timerName) => timers.ContainsKey(timerName);
    public bool IsRepeat(string timerName) => GetTimerStruct(timerName) is { repeat: true };
    public bool IsPlaying(string timerName) => GetTimerStruct(timerName) is { isPlaying: true };
    public int GetTimerCounts(string containsName) => timers.Values.Count(timer => timer.isPlaying && timer.name.Contains(containsName));

    public TimeSpan GetCurrentTimeSpan(string timerName)
    {
        if (GetTimerStruct(timerName) is not { } timer) return default;
        return Host.Clock.UtcNow - timer.EndDate < TimeSpan.FromSeconds(1) ? timer.Left : timer.Left - TimeSpan.FromSeconds(1);
    }

    /// <summary>Adds a listener and tells all of them how much is left. This and removing one set a countdown going again.</summary>
    public bool AddCallBack(string timerName, TimerCallbackDelegate callBack)
    {
        if (GetTimerStruct(timerName) is not { } timer) return false;
        ListHelper.AddChecking(timer.Callbacks, callBack);
        timer.Call();
        return timer.isPlaying = true;
    }

    public bool RemoveCallBack(string timerName, TimerCallbackDelegate callBack)
    {
        if (GetTimerStruct(timerName) is not { } timer) return false;
        timer.Callbacks.Remove(callBack);
        return timer.isPlaying = true;
    }

    public void ClearCallBack(string timerName)
    {
        if (GetTimerStruct(timerName) is not { } timer) return;
        timer.Callbacks.Clear();
        timer.isPlaying = true;
    }

    public bool IsAddedCallback(string timerName, TimerCallbackDelegate callBack) => GetTimerStruct(timerName)?.Callbacks.Contains(callBack) ?? false;

    protected override void OnCreated() => Ready();

    protected override void OnFrame()
    {
        // By number, since listeners may start others.
        for (var i = 0; i < timers.Count; i++) Count(timers.GetAt(i).Value);
        foreach (var name in ended) timers.Remove(name);
        ended.Clear();
    }

    void Count(TimerStruct timer)
    {
        var now = Host.Clock.UtcNow;
        var passed = (int)(now - timer.EndDate).TotalSeconds;
        if (!timer.isPlaying || passed < 1) return;
        timer.EndDate = now;
        timer.seconds -= passed;
        timer.Call();
        if (timer.seconds > 0) return;
        if (timer.repeat) timer.seconds = timer.defaultTick;
        else timer.isPlaying = false;
    }
}
