namespace Hourgate.Engine;

/// <summary>Notices that call the player back to a game in the background.</summary>
public interface IAlarms
{
    /// <summary>Replaces the alarm of the same number.</summary>
    void Set(int number, TimeSpan delay, string title, string text);
    void Cancel(int number);
}

/// <summary>
/// Falls due by real time, since the frames of a minimised game stand still. Nothing is left to tell the player of
/// anything once the program has ended.
/// </summary>
public sealed class TimedAlarms(Host host) : IAlarms, IDisposable
{
    /// <summary>Timers stand still while the computer sleeps. So none is trusted for longer than this.</summary>
    static readonly TimeSpan nap = TimeSpan.FromMinutes(1);

    readonly Dictionary<int, Timer> timers = [];

    public void Set(int number, TimeSpan delay, string title, string text)
    {
        Cancel(number);
        var (system, due) = (host.System, Uptime.Seconds + delay.TotalSeconds);
        Wait(timers[number] = new(Wait));

        void Wait(object? timer)
        {
            var left = TimeSpan.FromSeconds(due - Uptime.Seconds);
            if (left > TimeSpan.Zero) ((Timer)timer!).Change(left < nap ? left : nap, Timeout.InfiniteTimeSpan);
            else host.Guard(() => system.Notify(title, text), "a notice");
        }
    }

    public void Cancel(int number)
    {
        if (timers.Remove(number, out var timer)) timer.Dispose();
    }

    public void Dispose()
    {
        foreach (var timer in timers.Values) timer.Dispose();
        timers.Clear();
    }
}
