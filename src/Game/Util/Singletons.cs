using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A manager with frames and hooks of its own, the only one of its kind, which lasts through scene changes.
/// <see cref="Initialize"/> is called by whoever starts the managers, never by the accessor.
/// </summary>
public abstract class MonoSingleton<TScript> : Component where TScript : MonoSingleton<TScript>, new()
{
    /// <summary>The one that lives, even if it came with a layout; made on first use.</summary>
    public static TScript Instant
    {
        get
        {
            var host = Host.Current;
            if (host.FindSingle<TScript>() is { } known) return known;
            if (MonoObject.Find<TScript>() is not { } placed) return host.Single<TScript>();
            host.SetSingle(placed);
            return placed;
        }
    }

    public bool IsReady { get; private set; }

    /// <summary>Whether there is one to talk to. Never makes one: ask this first where things end.</summary>
    public static bool Verify() => Host.IsRunning && Host.Current.FindSingle<TScript>() != null;

    public virtual void Initialize() { }

    public void Ready() => IsReady = true;
    public void Begin() => IsReady = false;

    /// <summary>Lets the accessor look anew. The node stays.</summary>
    public void Destroy()
    {
        // A successor may be in place already.
        if (Host.FindSingle<TScript>() == this) Host.SetSingle<TScript>(null);
    }
}

/// <summary>A manager outside the tree, the only one of its kind.</summary>
public abstract class ScriptSingleton<TScript> where TScript : ScriptSingleton<TScript>, new()
{
    public static TScript Instant => Host.Current.Single<TScript>();

    /// <inheritdoc cref="MonoSingleton{TScript}.Verify"/>
    public static bool Verify() => Host.IsRunning && Host.Current.FindSingle<TScript>() != null;

    public virtual void Initialize() { }
}
