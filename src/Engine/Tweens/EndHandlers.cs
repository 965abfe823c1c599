namespace Hourgate.Engine;

/// <summary>
/// What follows the end of a tween. Whoever starts it again adds the same once more, so nobody is in it twice; and who is
/// removed isn't called any more, even if the end has come already.
/// </summary>
public sealed class EndHandlers : HandlerList<Action>
{
    public override void Add(Action handler) => Add(new Entry(handler));

    /// <summary>Calls it the next time only.</summary>
    public void Once(Action handler) => Add(new Entry(handler, once: true));

    public override void Remove(Action handler)
    {
        entries.RemoveAll(e => e.Action == handler);
        foreach (var entry in due)
            if (entry.Action == handler) entry.Removed = true;
    }

    /// <summary>Forgets those that wait for the next time only.</summary>
    internal void DropOnce() => entries.RemoveAll(static e => e.Once);

    internal void Call(object owner) => Call(owner, 0, static (handler, _) => handler());

    void Add(Entry entry)
    {
        if (!entries.Exists(known => known.Action == entry.Action)) entries.Add(entry);
    }
}
