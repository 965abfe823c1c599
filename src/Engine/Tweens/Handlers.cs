namespace Hourgate.Engine;

/// <summary>
/// What to call when something happens, in the order of adding. The same handler is never in it twice, and
/// handlers may add and remove others, or themselves, while they run.
/// </summary>
public sealed class Handlers
{
    sealed class Entry(Action action, bool once)
    {
        public readonly Action Action = action;
        public readonly bool Once = once;
        public bool Removed;
    }

    readonly List<Entry> entries = [];
    readonly List<Entry> due = [];

    /// <summary>Calls it every time.</summary>
    public void Add(Action handler) => Add(new Entry(handler, once: false));

    /// <summary>Calls it the next time only.</summary>
    public void Once(Action handler) => Add(new Entry(handler, once: true));

    public void Remove(Action handler)
    {
        entries.RemoveAll(e => e.Action == handler);
        foreach (var entry in due)
            if (entry.Action == handler) entry.Removed = true;
    }

    public void Clear()
    {
        entries.Clear();
        foreach (var entry in due) entry.Removed = true;
    }

    /// <summary>Runs all; a failing one is logged, and the others still run.</summary>
    internal void Call(Host host, Component owner)
    {
        if (entries.Count == 0) return;
        // One-shot handlers leave before any runs, so that one that adds itself again is kept for the next time.
        // A handler may cause the same event once more; that inner call uses the end of the list and cuts it off.
        var first = due.Count;
        due.AddRange(entries);
        entries.RemoveAll(static e => e.Once);
        for (int i = first, end = due.Count; i < end; i++)
        {
            if (due[i].Removed) continue;
            try
            {
                due[i].Action();
            }
            catch (Exception e)
            {
                host.Log.Error($"{owner}: a handler failed", e);
            }
        }
        due.RemoveRange(first, due.Count - first);
    }

    void Add(Entry entry)
    {
        foreach (var known in entries)
            if (known.Action == entry.Action) return;
        entries.Add(entry);
    }
}
