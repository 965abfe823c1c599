namespace Hourgate.Game;

/// <summary>Timers by number, which their owner moves on together.</summary>
public sealed class TimerManager : ScriptSingleton<TimerManager>
{
    readonly OrderedDictionary<int, SSTimer> timers = [];
    int time_key;

    public IReadOnlyDictionary<int, SSTimer> dicTimer => timers;

    public int GenerateKey() => time_key++;

    /// <summary>Starts a timer; what it should call is added to the one of that number in <see cref="dicTimer"/>.</summary>
    public int AcquireTimer(float seconds, bool once)
    {
        var key = GenerateKey();
        timers.Add(key, new(seconds, once));
        return key;
    }

    public void ReleaseTimer(int key) => timers.Remove(key);

    public void UpdateFrame(float elapsed)
    {
        foreach (var (key, timer) in timers.ToArray())
        {
            // A handler may have released it.
            if (timers.ContainsKey(key)) timer.UpdateFrame(elapsed);
            if (timer.isFinish) timers.Remove(key);
        }
    }
}

/// <summary>Calls its handlers each time its seconds have passed, at most once a frame: the rest waits for the next ones.</summary>
public sealed class SSTimer(float callTime, bool once)
{
    float currTime;

    public event Action? Event_CallTimer;

    public bool isFinish { get; private set; }

    public void UpdateFrame(float elapsed)
    {
        if (isFinish) return;
        currTime += elapsed;
        if (currTime < callTime) return;
        currTime -= callTime;
        isFinish = once;
        Event_CallTimer?.Invoke();
    }
}

/// <summary>Calls that wait for their time; their owner moves them on together.</summary>
public sealed class TImerPosteeManager
{
    readonly List<TimerPostee> timerPostees = [];

    public void Add(float delay, Action? callback) => timerPostees.Add(new(delay, callback));

    public void Update(float delta)
    {
        // What a callback adds joins the end and waits for the next time.
        var i = 0;
        for (var left = timerPostees.Count; left > 0; left--)
            if (timerPostees[i].Update(delta)) timerPostees.RemoveAt(i);
            else i++;
    }
}

public sealed class TimerPostee(float delay, Action? callback)
{
    float left = delay;

    /// <summary>Answers whether its time had come.</summary>
    public bool Update(float delta)
    {
        left -= delta;
        if (!CheckExpired()) return false;
        callback?.Invoke();
        return true;
    }

    public bool CheckExpired() => left <= 0;
}
