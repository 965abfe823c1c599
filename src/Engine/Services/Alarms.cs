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
    readonly Dictionary<int, Timer> timers = [];

    public void Set(int number, TimeSpan delay, string title, string text)
    {
        Cancel(number);
        var system = host.System;
        timers[number] = new(_ => host.Guard(() => system.Notify(title, text), "a notice"), null, delay, Timeout.InfiniteTimeSpan);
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
