using System.Collections.Concurrent;
using System.Reflection;

namespace Hourgate.Engine;

/// <summary>
/// Runs the started, per-frame and late hooks of the components that have them, in the order in which the
/// components were shown. What a hook shows or hides takes effect at once.
/// </summary>
sealed class Frames
{
    [Flags]
    enum Hooks { None, Started = 1, Frame = 2, Late = 4 }

    static readonly ConcurrentDictionary<Type, Hooks> Known = new();

    readonly List<Component> starting = [];
    readonly Slots frame = new(c => c.FrameSlot, (c, i) => c.FrameSlot = i);
    readonly Slots late = new(c => c.LateSlot, (c, i) => c.LateSlot = i);

    public void Add(Component component)
    {
        var hooks = Known.GetOrAdd(component.GetType(), Overridden);
        if (hooks.HasFlag(Hooks.Started) && !component.IsStarted) starting.Add(component);
        if (hooks.HasFlag(Hooks.Frame)) frame.Add(component);
        if (hooks.HasFlag(Hooks.Late)) late.Add(component);
    }

    public void Remove(Component component)
    {
        frame.Remove(component);
        late.Remove(component);
    }

    /// <summary>
    /// Starts everything that was shown since the last call and still is, also what comes to be shown by it.
    /// </summary>
    public void Start()
    {
        for (var i = 0; i < starting.Count; i++) starting[i].StartNow();
        starting.Clear();
    }

    public void Frame() => Run(frame, Component.Hook.Frame);
    public void LateFrame() => Run(late, Component.Hook.LateFrame);

    static void Run(Slots slots, Component.Hook hook)
    {
        slots.Compact();
        // Those that join during the walk wait for the next one.
        for (int i = 0, n = slots.Count; i < n; i++)
        {
            if (slots[i] is not { } component) continue;
            component.StartNow(); // it may have been shown since the frame began
            if (component.IsRunning) component.Guard(hook);
        }
    }

    static Hooks Overridden(Type type)
    {
        return Has("OnStarted", Hooks.Started) | Has("OnFrame", Hooks.Frame) | Has("OnLateFrame", Hooks.Late);

        Hooks Has(string name, Hooks hook) =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component) ? hook : Hooks.None;
    }

    /// <summary>A list that keeps its order, with removal in constant time: a hole, closed at the next frame.</summary>
    sealed class Slots(Func<Component, int> slot, Action<Component, int> remember)
    {
        readonly List<Component?> items = [];
        bool holes;

        public int Count => items.Count;
        public Component? this[int index] => items[index];

        public void Add(Component component)
        {
            remember(component, items.Count);
            items.Add(component);
        }

        public void Remove(Component component)
        {
            var index = slot(component);
            if (index < 0) return;
            items[index] = null;
            remember(component, -1);
            holes = true;
        }

        public void Compact()
        {
            if (!holes) return;
            var kept = 0;
            for (var i = 0; i < items.Count; i++)
            {
                if (items[i] is not { } item) continue;
                remember(item, kept);
                items[kept++] = item;
            }
            items.RemoveRange(kept, items.Count - kept);
            holes = false;
        }
    }
}
