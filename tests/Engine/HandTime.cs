/*
 * Stands in for the system clock wherever a TimeProvider is asked for a timer. CreateTimer hands
 * out alarms, and Pass moves the time on and rings those that have come due, on the caller's own
 * thread. The lock on the list guards the time and each alarm's due time.
 */
namespace Hourgate.Tests.Engine;

/// <summary>Time that passes only when a test says so, however busy the machine is.</summary>
sealed class HandTime : TimeProvider
{
    readonly List<Alarm> alarms = [];
    TimeSpan now;

    public void Pass(double seconds)
    {
        Alarm[] due;
        lock (alarms)
        {
            now += TimeSpan.FromSeconds(seconds);
            due = [.. alarms.Where(alarm => alarm.Due <= now)];
            // Each is put off before it rings, so it rings once unless its callback sets it again
            // through Change.
            foreach (var alarm in due) alarm.Due = TimeSpan.MaxValue;
        }
        // Ringing happens outside the lock, so other threads can still use timers while a callback
        // runs.
        foreach (var alarm in due) alarm.Ring();
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var alarm = new Alarm(this, () => callback(state));
        alarm.Change(dueTime, period);
        lock (alarms) alarms.Add(alarm);
        return alarm;
    }

    sealed class Alarm(HandTime time, Action ring) : ITimer
    {
        public TimeSpan Due = TimeSpan.MaxValue;

        public void Ring() => ring();

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            // A negative time means never, as with Timeout.InfiniteTimeSpan.
            lock (time.alarms) Due = dueTime < TimeSpan.Zero ? TimeSpan.MaxValue : time.now + dueTime;
            return true;
        }

        public void Dispose()
        {
            lock (time.alarms) time.alarms.Remove(this);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
