namespace Hourgate.Engine;

/// <summary>
/// Shows a list of any length with a few rows, its children: a row that leaves the window goes to the other end and
/// is filled anew. Entry 0 stands at the node's origin, the following ones below it with the indices -1, -2 and so
/// on, or to its right with 1, 2 and so on in a list that scrolls sideways.
/// </summary>
public class UIWrap : Component
{
    readonly List<Node> rows = [];
    readonly HashSet<Node> culled = [];
    int minIndex, maxIndex;
    UIScrollView? view;

    /// <summary>From one row to the next.</summary>
    public int RowSize { get; set; } = 100;

    /// <summary>The indices that rows may have, both ends included. Equal ones mean no limit.</summary>
    public int MinIndex
    {
        get => minIndex;
        set
        {
            minIndex = value;
            ShowCulled();
        }
    }

    public int MaxIndex
    {
        get => maxIndex;
        set
        {
            maxIndex = value;
            ShowCulled();
        }
    }

    /// <summary>Hides rows that lie beyond the window by more than their size.</summary>
    public bool Culls { get; set; } = true;

    /// <summary>Leaves out rows that the owner of the list has hidden.</summary>
    public bool SkipsHidden { get; set; }

    /// <summary>Children that are no rows but mark the ends of the list.</summary>
    public List<Node> Markers { get; } = [];

    /// <summary>
    /// A row has a new place and wants the entry that belongs there: the row, its number among the rows in the order
    /// of their names, and its index.
    /// </summary>
    public Action<Node, int, int>? Placed { get; set; }

    /// <summary>The rows in the order of their names, which therefore bear numbers of equal width.</summary>
    public IReadOnlyList<Node> Rows => rows;

    public bool IsLimited => minIndex != maxIndex;

    /// <summary>The room of the whole list in the node's coordinates; none: it has no end.</summary>
    internal Box? Content
    {
        get
        {
            if (Enabled) return !IsLimited ? null : Across(Math.Min(minIndex, maxIndex) * RowSize, Math.Max(minIndex, maxIndex) * RowSize);
            float least = float.MaxValue, most = float.MinValue;
            for (var i = 0; i < Node.Children.Count; i++)
                if (Node.Children[i] is { ActiveSelf: true } row && !Markers.Contains(row)) (least, most) = (Math.Min(least, At(row)), Math.Max(most, At(row)));
            return least > most ? default(Box) : Across(least, most);
        }
    }

    UIScrollView? View => view.OrNone() ?? (view = Node.GetAbove<UIScrollView>());
    bool IsHorizontal => View?.IsHorizontal == true;

    /// <summary>
    /// Gives the list so many entries and has the rows filled; it stays where it is, as far as it still reaches. Fewer
    /// entries than rows stand still, and the surplus is hidden.
    /// </summary>
    public void SetCount(int entries)
    {
        var last = Math.Max(1, entries - 1); // equal limits would mean none
        (MinIndex, MaxIndex) = IsHorizontal ? (0, last) : (-last, 0);
        Gather(hidden: true);
        for (var i = 0; i < rows.Count; i++) rows[i].SetActive(i < entries);
        Enabled = entries >= rows.Count;
        if (Enabled) Restart(); else SortByName();
        View?.Restrict();
    }

    /// <summary>Puts the rows, in the order of their names, at the start of the list and has each filled.</summary>
    public void SortByName()
    {
        Gather();
        for (var i = 0; i < rows.Count; i++)
        {
            Put(rows[i], (IsHorizontal ? i : -i) * RowSize);
            Tell(i);
        }
    }

    /// <summary>Puts the rows where the window stands now and has each filled.</summary>
    public void Restart()
    {
        Gather();
        for (var i = 0; i < rows.Count; i++) Put(rows[i], (IsHorizontal ? i : -i) * RowSize);
        Wrap(fill: true);
    }

    /// <summary>
    /// Brings each row that is more than half of all rows from the middle of the window to the other end, unless its
    /// index would leave the limits there. Moved rows are filled; on request all are.
    /// </summary>
    public void Wrap(bool fill = false)
    {
        if (Window is not { } window || rows.Count == 0) return;
        var (start, end) = IsHorizontal ? (window.Left, window.Right) : (window.Bottom, window.Top);
        for (var i = 0; i < rows.Count; i++)
        {
            var row = rows[i];
            if (row.IsDestroyed) continue;
            var moved = Enabled && Bring(row, (start + end) / 2);
            if (moved || fill) Tell(i);
            if (Enabled && Culls) Cull(row, start - RowSize, end + RowSize);
        }
    }

    protected override void OnCreated()
    {
        if (View is { } scroll) scroll.Panel.ClipMoved += OnClipMoved;
    }

    protected override void OnStarted()
    {
        if (rows.Count > 0) return;
        // The rows take their places, but nobody has said yet what there is to fill them with.
        var placed = Placed;
        if (!IsLimited) Placed = null;
        Restart();
        Placed = placed;
    }

    protected override void OnDestroyed()
    {
        if (view.Exists()) view.Panel.ClipMoved -= OnClipMoved;
    }

    /// <summary>The list was scrolled.</summary>
    protected virtual void OnMoved() => Wrap();

    void OnClipMoved(UIPanel panel)
    {
        if (Enabled) OnMoved();
    }

    void Gather(bool hidden = false)
    {
        rows.Clear();
        foreach (var child in Node.Children)
            if ((hidden || child.ActiveSelf || !SkipsHidden || culled.Contains(child)) && !Markers.Contains(child)) rows.Add(child);
        rows.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
    }

    bool Bring(Node row, float middle)
    {
        var at = At(row);
        float span = rows.Count * RowSize, off = at - middle;
        if (Math.Abs(off) <= span / 2) return false;
        // After a jump of the list a row may be many spans away. Near the ends the nearest allowed place will do.
        for (var spans = MathF.Ceiling((Math.Abs(off) - span / 2) / span); spans > 0; spans--)
        {
            var target = at - Math.Sign(off) * spans * span;
            if (IsLimited && Beyond(target) is var beyond and > 0)
            {
                // PERF: skips the places in between, of which a long list has thousands.
                spans -= Math.Max(0, MathF.Ceiling(beyond / (float)rows.Count) - 1);
                continue;
            }
            Put(row, target);
            return true;
        }
        return false;
    }

    /// <summary>By how many indices a place lies outside the limits.</summary>
    int Beyond(float place)
    {
        var index = Index(place);
        return Math.Max(0, Math.Max(minIndex - index, index - maxIndex));
    }

    void Cull(Node row, float start, float end)
    {
        if (Host.Input.IsPressing(row)) return;
        var at = At(row);
        var shown = at > start && at < end;
        if (shown) culled.Remove(row);
        else if (row.ActiveSelf) culled.Add(row);
        row.SetActive(shown);
    }

    /// <summary>
    /// New limits come with a new number of entries: the owner then decides which rows show, and must not find any
    /// hidden for being out of view.
    /// </summary>
    void ShowCulled()
    {
        foreach (var row in culled) row.SetActive(true);
        culled.Clear();
    }

    void Tell(int number)
    {
        // A list that stands still hides the rows for which there is no entry.
        if (Enabled || rows[number].ActiveSelf) Placed?.Invoke(rows[number], number, Index(At(rows[number])));
    }

    int Index(float place) => (int)MathF.Round(place / RowSize);
    float At(Node row) => IsHorizontal ? row.Position.X : row.Position.Y;
    void Put(Node row, float place) => row.MoveTo(IsHorizontal ? place : 0, IsHorizontal ? 0 : place);

    Box Across(float least, float most)
    {
        var half = RowSize / 2f;
        return IsHorizontal ? new(least - half, -half, most + half, half) : new(-half, least - half, half, most + half);
    }

    /// <summary>The window of the list, in the node's coordinates.</summary>
    Box? Window
    {
        get
        {
            if (View is not { } scroll) return null;
            var window = scroll.Panel.Window ?? scroll.Area;
            return (Node.WorldPlacement.Inverse() * scroll.Node.WorldPlacement).Bounds(window);
        }
    }
}
