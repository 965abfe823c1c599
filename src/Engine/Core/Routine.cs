namespace Hourgate.Engine;

/// <summary>What a routine waits for: <c>yield return Wait.Seconds(0.5f);</c></summary>
public readonly struct Wait
{
    internal enum Kind { Frame, FrameEnd, Seconds, RealSeconds, Until }

    internal readonly Kind For;
    internal readonly double Length;
    internal readonly Func<bool>? Condition;

    Wait(Kind kind, double length = 0, Func<bool>? condition = null) => (For, Length, Condition) = (kind, length, condition);

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => default;

    /// <summary>Until all hooks of this frame have run.</summary>
    public static Wait FrameEnd => new(Kind.FrameEnd);

    /// <summary>Seconds of game time; 0 ends at the next frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    /// <summary>Real seconds, which pass while the game is minimised too.</summary>
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Until the condition, asked once a frame, holds.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0, condition);
}

/// <summary>A sequence of steps spread over frames; see <see cref="Component.Run"/>.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> steps;
    double due;
    long since;
    bool isStepping;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        this.steps = steps;
        (owner.Routines ??= []).Add(this);
    }

    internal Component Owner { get; }
    public bool IsDone { get; private set; }

    /// <summary>Ends it where it stands; what its steps have to do finally is done.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        Owner.Routines?.Remove(this);
        if (!isStepping) Close();
    }

    internal bool WaitsForFrameEnd => !IsDone && steps.Current.For == Wait.Kind.FrameEnd;

    internal void Advance(Host host)
    {
        since = host.Clock.Frame;
        isStepping = true;
        try
        {
            if (!steps.MoveNext()) Stop();
        }
        catch (Exception e)
        {
            host.Log.Error($"{Owner}: a routine failed", e);
            Stop();
        }
        isStepping = false;
        if (IsDone)
        {
            Close();
            return;
        }
        due = steps.Current.For switch
        {
            Wait.Kind.Seconds => host.Clock.Time + steps.Current.Length,
            Wait.Kind.RealSeconds => host.Clock.RealSeconds + steps.Current.Length,
            _ => 0,
        };
    }

    void Close()
    {
        try
        {
            steps.Dispose();
        }
        catch (Exception e)
        {
            Owner.Host.Log.Error($"{Owner}: the end of a routine failed", e);
        }
    }

    // No wait ends in the frame that began it, whether a hook or an earlier routine did.
    internal bool IsDue(Clock clock) => since != clock.Frame && steps.Current.For switch
    {
        Wait.Kind.Frame => true,
        Wait.Kind.Seconds => clock.Time >= due - Clock.Tolerance,
        Wait.Kind.RealSeconds => clock.RealSeconds >= due - Clock.Tolerance,
        Wait.Kind.Until => steps.Current.Condition!(),
        _ => false,
    };
}

/// <summary>All routines that are under way, in the order of their starts.</summary>
sealed class Routines(Host host)
{
    readonly List<Routine> running = [];

    public void Start(Routine routine)
    {
        routine.Advance(host);
        if (!routine.IsDone) running.Add(routine);
    }

    public void Frame()
    {
        // Routines started by others during the walk had their first step already.
        for (int i = 0, n = running.Count; i < n; i++)
            if (!running[i].IsDone && Due(running[i])) running[i].Advance(host);
        running.RemoveAll(static r => r.IsDone);
    }

    public void FrameEnd()
    {
        for (int i = 0, n = running.Count; i < n; i++)
            if (running[i].WaitsForFrameEnd) running[i].Advance(host);
    }

    bool Due(Routine routine)
    {
        try
        {
            return routine.IsDue(host.Clock);
        }
        catch (Exception e)
        {
            host.Log.Error($"{routine.Owner}: a routine's condition failed", e);
            routine.Stop();
            return false;
        }
    }
}
