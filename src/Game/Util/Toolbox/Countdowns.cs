using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Named countdowns in whole seconds of real time, which call their listeners at each second.</summary>
public abstract class Countdowns<TTimers> : MonoSingleton<TTimers> where TTimers : Countdowns<TTimers>, new()
{
    public delegate void TimerCallbackDelegate(string timerName, TimeSpan left);

    public sealed class TimerStruct(string name, int defaultTick, bool repeat)
    {
        internal readonly List<TimerCallbackDelegate> Callbacks = [];
        internal DateTime EndDate = Host.Current.Clock.UtcNow; // of the last second that was counted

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

    readonly HashSet<string> ended = [];

    /// <summary>By name, in the order in which they were registered.</summary>
    protected OrderedDictionary<string, TimerStruct> Timers { get; } = [];

    /// <summary>Ends a countdown; its name is free from the next frame on.</summary>
    public void UnRegisterTimer(string timerName)
    {
        if (GetTimerStruct(timerName) is not { } timer) return;
        timer.isPlaying = false;
        ended.Add(timerName);
    }

    public TimerStruct? GetTimerStruct(string timerName) => Timers.GetValueOrDefault(timerName);
    public bool IsRegister(string timerName) => Timers.ContainsKey(timerName);
    public bool IsRepeat(string timerName) => GetTimerStruct(timerName) is { repeat: true };
    public bool IsPlaying(string timerName) => GetTimerStruct(timerName) is { isPlaying: true };

    /// <summary>Adds a listener. This, and removing one, sets a countdown going again.</summary>
    public virtual bool AddCallBack(string timerName, TimerCallbackDelegate callBack)
    {
        if (GetTimerStruct(timerName) is not { } timer) return false;
        ListHelper.AddChecking(timer.Callbacks, callBack);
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

    /// <summary>Puts one in the place of another, even if that is about to be removed.</summary>
    protected void Replace(TimerStruct timer)
    {
        Timers[timer.name] = timer;
        ended.Remove(timer.name);
    }

    /// <summary>How many run whose names have this in them.</summary>
    protected int CountPlaying(string containsName) => Timers.Values.Count(timer => timer.isPlaying && timer.name.Contains(containsName));

    protected TimeSpan LeftOf(string timerName)
    {
        if (GetTimerStruct(timerName) is not { } timer) return default;
        return Host.Clock.UtcNow - timer.EndDate < TimeSpan.FromSeconds(1) ? timer.Left : timer.Left - TimeSpan.FromSeconds(1);
    }

    /// <summary>How many of the seconds since the last frame that counted one are counted now.</summary>
    protected abstract int Count(int passed);

    /// <summary>A countdown that doesn't repeat has run out.</summary>
    protected virtual void Finish(string timerName) { }

    protected override void OnCreated() => Ready();

    protected override void OnFrame()
    {
        // By number, since listeners may start others.
        for (var i = 0; i < Timers.Count; i++) Advance(Timers.GetAt(i).Value);
        foreach (var name in ended) Timers.Remove(name);
        ended.Clear();
    }

    void Advance(TimerStruct timer)
    {
        var now = Host.Clock.UtcNow;
        var passed = (int)(now - timer.EndDate).TotalSeconds;
        if (!timer.isPlaying || passed < 1) return;
        timer.EndDate = now;
        timer.seconds -= Count(passed);
        timer.Call();
        if (timer.seconds > 0) return;
        if (timer.repeat)
        {
            timer.seconds = timer.defaultTick;
            return;
        }
        timer.isPlaying = false;
        Finish(timer.name);
    }
}
