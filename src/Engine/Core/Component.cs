using System.Diagnostics.CodeAnalysis;

namespace Hourgate.Engine;

/// <summary>
/// A behaviour on a node. The hooks run in this order: created, enabled, started, per frame, late, disabled,
/// destroyed. Enabled and disabled follow the node as it is shown and hidden, within the very call that does it;
/// started runs once, after the first enabled and before the node's next frame.
/// </summary>
public abstract class Component
{
    bool enabled = true;
    internal List<Routine>? Routines;
    internal int FrameSlot = -1, LateSlot = -1;

    /// <summary>The node that carries this; a destroyed component keeps its last one, for messages.</summary>
    public Node Node { get; internal set; } = null!;

    public Host Host => Node.Host;

    /// <summary>True once the node was destroyed or this was removed from it. See <see cref="Existence"/>.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>Whether the created hook has run.</summary>
    internal bool IsCreated;

    /// <summary>Whether the enabled hook has run and the disabled one not yet.</summary>
    public bool IsRunning { get; private set; }

    public bool IsStarted { get; private set; }

    /// <summary>Switches this one component off and on; its node stays as it is.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            if (IsCreated && !IsDestroyed) Follow();
        }
    }

    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnStarted() { }
    protected virtual void OnFrame() { }
    protected virtual void OnLateFrame() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    /// <summary>Runs the started hook at once if it is still due, for owners that show and hide in one call.</summary>
    public void StartNow()
    {
        if (IsStarted || !IsRunning) return;
        IsStarted = true;
        Guard(Hook.Started);
    }

    /// <summary>
    /// Starts a routine. Its first step runs within this call; hiding the node, or any above it, ends it for good.
    /// On a hidden node it doesn't begin.
    /// </summary>
    public Routine Run(IEnumerator<Wait> steps)
    {
        var routine = new Routine(this, steps);
        if (IsWanted) Host.Routines.Start(routine); else routine.Stop();
        return routine;
    }

    /// <summary>Runs <paramref name="action"/> after some seconds of game time, unless the node is hidden before.</summary>
    public Routine After(float seconds, Action action)
    {
        return Run(Steps());
        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }

    public void StopRoutines()
    {
        if (Routines == null) return;
        foreach (var routine in Routines.ToArray()) routine.Stop();
    }

    bool IsWanted => enabled && !IsDestroyed && Node.IsActive;

    internal void Create()
    {
        if (IsCreated) return;
        IsCreated = true;
        Guard(Hook.Created);
    }

    /// <summary>Runs the enabled or disabled hook if the node's visibility or the switch calls for it.</summary>
    internal void Follow()
    {
        var wanted = IsWanted;
        if (!wanted) StopRoutines(); // those of the created hook, too
        if (wanted == IsRunning || !IsCreated) return;
        IsRunning = wanted;
        if (wanted)
        {
            Host.Frames.Add(this);
            Guard(Hook.Enabled);
        }
        else
        {
            Host.Frames.Remove(this);
            Guard(Hook.Disabled);
        }
    }

    internal void End()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        Follow();
        if (IsCreated) Guard(Hook.Destroyed);
    }

    internal enum Hook { Created, Enabled, Started, Frame, LateFrame, Disabled, Destroyed }

    /// <summary>Runs one hook; a failure is logged and stays here, so that all others still run.</summary>
    internal void Guard(Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Hook.Created: OnCreated(); break;
                case Hook.Enabled: OnEnabled(); break;
                case Hook.Started: OnStarted(); break;
                case Hook.Frame: OnFrame(); break;
                case Hook.LateFrame: OnLateFrame(); break;
                case Hook.Disabled: OnDisabled(); break;
                case Hook.Destroyed: OnDestroyed(); break;
            }
        }
        catch (Exception e)
        {
            var text = $"{Node.Path}: {GetType().Name}.On{hook} failed";
            // What fails in one frame fails in the next, for days: once is enough.
            if (hook is Hook.Frame or Hook.LateFrame) Host.Log.ErrorOnce(text, e);
            else Host.Log.Error(text, e);
        }
    }

    public override string ToString() => $"{GetType().Name} on {Node?.Path}";
}

/// <summary>
/// References outlive what they point at. These two treat a destroyed node or component as none:
/// <c>popup.Exists()</c> and <c>popup.OrNone()?.Close()</c>.
/// </summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this Node? node) => node is { IsDestroyed: false };
    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };
    public static Node? OrNone(this Node? node) => node.Exists() ? node : null;
    public static T? OrNone<T>(this T? component) where T : Component => component.Exists() ? component : null;
}
