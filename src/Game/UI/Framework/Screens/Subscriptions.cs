using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Handlers that somebody has added elsewhere, so that all can be removed when he goes.</summary>
public sealed class Subscriptions
{
    readonly List<Action> removals = [];

    public void Add<T>(HandlerList<T> to, T handler) where T : Delegate
    {
        to.Add(handler);
        removals.Add(() => to.Remove(handler));
    }

    public void RemoveAll()
    {
        foreach (var remove in removals) remove();
        removals.Clear();
    }
}

/// <summary>Part of a screen or of a battle that listens to others for as long as it exists.</summary>
public abstract class Listener : Component
{
    protected Subscriptions Events { get; } = new();

    protected override void OnDestroyed() => Events.RemoveAll();
}
