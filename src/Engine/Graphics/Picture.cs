namespace Hourgate.Engine;

/// <summary>
/// Walks the tree once, puts everything shown into drawing order, and draws it or finds what lies under the
/// pointer: both see the same order.
/// </summary>
public sealed class Picture(Host host)
{
    struct Entry
    {
        public Drawable Drawable;
        public Look Look;
        public int Clip, Panel;
        public uint Lent;
    }

    /// <summary>What nodes inherit on the way down.</summary>
    struct Around
    {
        public Affine At;
        public float Alpha;
        public int Band, Order, Panel, PanelDepth, Clip;
    }

    Entry[] entries = new Entry[1024];
    ulong[] keys = new ulong[1024];
    int[] order = new int[1024];
    int[] ranks = new int[64];
    int count;
    bool isDrawn;
    volatile DrawList? opening;
    readonly List<Box?> clips = [];
    readonly List<long> panels = [];
    readonly List<int> borrowers = [];

    /// <summary>
    /// While this node shows, it shows alone, on black: behind a screen saver nothing costs a picture. The touch or key
    /// that wakes the game does nothing else.
    /// </summary>
    public Node? Saver { get; set; }

    internal bool IsSaving => Saver is { IsActive: true };

    /// <summary>How many pictures were drawn so far.</summary>
    public long Drawn { get; private set; }

    /// <summary>Whether a window draws: there the next picture comes for certain, though many steps may come before it.</summary>
    public bool HasWindow { get; internal set; }

    /// <summary>What the window shows until it runs the game itself. Without letters: another thread still adds to those.</summary>
    internal DrawList? Opening { get => opening; set => opening = value; }

    /// <summary>Lets the pixels of everything shown come. The first time it is also what an opening window shows.</summary>
    public void Prepare()
    {
        var list = new DrawList();
        Draw(list);
        foreach (var batch in list.Batches) batch.Texture.Want();
        list.Join();
        opening ??= list;
    }

    /// <summary>Everything shown, into an empty list.</summary>
    public void Draw(DrawList list)
    {
        Drawn++;
        Gather(isDrawn: true);
        list.Clear();
        for (var i = 0; i < count; i++)
        {
            ref var entry = ref entries[order[i]];
            var clip = clips[entry.Clip];
            try
            {
                if (clip is { } window && !Touches(entry, window)) continue;
                list.Clip = clip;
                entry.Drawable.Draw(list, entry.Look);
            }
            catch (Exception e)
            {
                // The rest of the picture is still worth seeing. It fails again each frame, so once is enough.
                host.Log.ErrorOnce($"{entry.Drawable} can't be drawn", e);
            }
        }
        list.Close();
    }

    /// <summary>The topmost thing at a point of the screen that the test accepts, on request only of those that lie above another.</summary>
    public Drawable? At(Vec2 point, Func<Drawable, bool> accepts, Drawable? above = null)
    {
        Gather();
        for (var i = count - 1; i >= 0; i--)
        {
            ref var entry = ref entries[order[i]];
            if (entry.Drawable == above) return null;
            if (clips[entry.Clip] is { } window && !window.Contains(point)) continue;
            if (entry.Look.At.Determinant == 0) continue; // squashed flat, as windows are when they begin to open
            if (entry.Drawable.TouchArea.Contains(entry.Look.At.Inverse().Apply(point)) && accepts(entry.Drawable)) return entry.Drawable;
        }
        return null;
    }

    /// <summary>Where a drawable stands on the screen; empty when it isn't shown or cut off whole.</summary>
    public Box Seen(Drawable drawable)
    {
        Gather();
        for (var i = 0; i < count; i++)
        {
            if (entries[i].Drawable != drawable) continue;
            var box = entries[i].Look.At.Bounds(drawable.TouchArea);
            return clips[entries[i].Clip] is { } window ? box.Intersect(window) : box;
        }
        return default;
    }

    static bool Touches(in Entry entry, in Box window)
    {
        if (window.IsEmpty) return false;
        var extent = entry.Drawable.Extent;
        return extent.IsEmpty || entry.Look.At.Bounds(extent).Overlaps(window);
    }

    void Gather(bool isDrawn = false)
    {
        this.isDrawn = isDrawn;
        count = 0;
        clips.Clear();
        clips.Add(null);
        borrowers.Clear();
        panels.Clear();
        panels.Add(0); // what is in no panel ranks as if it were in one of depth 0
        if (IsSaving) Visit(Saver!, 0);
        else
        {
            Visit(host.SceneRoot, 0);
            Visit(host.GlobalRoot, 1);
            Visit(host.TutorialRoot, 2);
        }
        RankPanels();
        for (var i = 0; i < count; i++)
        {
            keys[i] |= (ulong)ranks[entries[i].Panel] << 35;
            order[i] = i;
        }
        foreach (var borrower in borrowers) Borrow(borrower);
        Array.Sort(keys, order, 0, count);
    }

    void Visit(Node root, int band) => Visit(root, new Around { At = Affine.Identity, Alpha = 1, Band = band, PanelDepth = int.MinValue });

    void Visit(Node node, Around around)
    {
        if (!node.ActiveSelf) return;
        around.At *= isDrawn ? node.Placement : node.RestingPlacement;
        var components = node.Components;
        // A panel holds what is on its own node too, in whatever order the two were added.
        for (var i = 0; i < components.Count; i++)
            if (components[i] is UIPanel { IsRunning: true } panel) Enter(panel, ref around);
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Drawable { IsRunning: true } drawable) continue;
            if (drawable is UIWidget widget) around.Alpha *= widget.Alpha;
            Put(drawable, around);
        }
        var children = node.Children;
        for (var i = 0; i < children.Count; i++) Visit(children[i], around);
    }

    void Enter(UIPanel panel, ref Around around)
    {
        around.Alpha *= panel.Alpha;
        var order = panel.OwnOrder ?? around.Order;
        // A popup is raised when it opens; the lists in it know nothing of that.
        around.PanelDepth = order == around.Order ? Math.Max(panel.Depth, around.PanelDepth) : panel.Depth;
        around.Order = order;
        around.Panel = panels.Count;
        panels.Add((long)around.PanelDepth << 32 | (uint)panels.Count);
        if (panel.Window is not { } window) return;
        var box = around.At.Bounds(window);
        clips.Add(clips[around.Clip] is { } cut ? box.Intersect(cut) : box);
        around.Clip = clips.Count - 1;
    }

    void Put(Drawable drawable, in Around around)
    {
        if (count == entries.Length)
        {
            Array.Resize(ref entries, count * 2);
            Array.Resize(ref keys, count * 2);
            Array.Resize(ref order, count * 2);
        }
        entries[count] = new() { Drawable = drawable, Look = new(around.At, around.Alpha), Clip = around.Clip, Panel = around.Panel };
        if (drawable.Above != null) borrowers.Add(count);
        keys[count] = Key(around.Band, drawable.OwnOrder ?? around.Order, drawable.Depth, count);
        count++;
    }

    /// <summary>By depth, then by place in the tree, so that nothing comes between the widgets of one panel.</summary>
    void RankPanels()
    {
        panels.Sort();
        if (ranks.Length < panels.Count) ranks = new int[panels.Count * 2];
        for (var i = 0; i < panels.Count; i++) ranks[(int)panels[i]] = Math.Min(i, 0x1fff);
    }

    void Borrow(int borrower)
    {
        for (var i = 0; i < count; i++)
            if (entries[i].Drawable == entries[borrower].Drawable.Above)
            {
                // Several may stand above the same one; they keep their order.
                keys[borrower] = keys[i] + ++entries[i].Lent;
                return;
            }
    }

    /// <summary>
    /// 64 bits, from the top: 2 of band, 14 of sorting order, 13 of the panel's rank, which comes later, 12 of own
    /// depth, 23 of place in the tree, which leaves 31 numbers after each for borrowers.
    /// </summary>
    static ulong Key(int band, int order, int depth, int place) =>
        (ulong)band << 62
        | (ulong)(Math.Clamp(order, -8192, 8191) + 8192) << 48
        | (ulong)(Math.Clamp(depth, -2048, 2047) + 2048) << 23
        | (uint)Math.Min(place * 32, 0x7fffe0);
}
