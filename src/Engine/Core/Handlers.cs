namespace Hourgate.Engine;

/// <summary>
/// What to call when something happens, in the order of adding. Who is added twice is called twice, and removing takes the
/// last of them. Handlers may add and remove others, or themselves, while they run: that counts from the next time on.
/// </summary>
public abstract class HandlerList<TAction> where TAction : Delegate
{
    private protected sealed class Entry(TAction action, bool once = false)
    {
        public readonly TAction Action = action;
        public readonly bool Once = once;
        public bool Removed;
    }

    private protected readonly List<Entry> entries = [], due = [];

    /// <summary>Whether nobody listens.</summary>
    internal bool IsEmpty => entries.Count == 0;

    public virtual void Add(TAction handler) => entries.Add(new(handler));

    public virtual void Remove(TAction handler)
    {
        var last = entries.FindLastIndex(e => e.Action == handler);
        if (last >= 0) entries.RemoveAt(last);
    }

    /// <summary>Runs all; a failing one is logged with the name of the owner, and the others still run.</summary>
    private protected void Call<T>(object owner, T value, Action<TAction, T> call)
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
                call(due[i].Action, value);
            }
            catch (Exception e)
            {
                Host.Current.Log.Error($"{owner}: a handler failed", e);
            }
        }
        due.RemoveRange(first, due.Count - first);
    }
}

/// <inheritdoc/>
public sealed class Handlers : HandlerList<Action>
{
    public void Call(object owner) => Call(owner, 0, static (handler, _) => handler());
}

/// <summary>Handlers that are told what it is about.</summary>
public sealed class Handlers<T> : HandlerList<Action<T>>
{
    public void Call(object owner, T value) => Call(owner, value, static (handler, value) => handler(value));
}

/// <inheritdoc cref="Handlers{T}"/>
public sealed class Handlers<T1, T2> : HandlerList<Action<T1, T2>>
{
    public void Call(object owner, T1 first, T2 second) => Call(owner, (first, second), static (handler, values) => handler(values.first, values.second));
}
