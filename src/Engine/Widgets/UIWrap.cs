namespace Hourgate.Engine;

/// <summary>
/// Shows a list of any length with a few rows, its children: a row that leaves the window goes to the other end and
/// is filled anew. Entry 0 stands at the node's origin, the others below it, or to its right in a list that scrolls
/// sideways.
/// </summary>
public sealed class UIWrap : Component
{
    const int Nothing = int.MinValue;

    UIScrollView? view;
    int[] shown = [];
    bool isCounted, isMoving;

    /// <summary>From one row to the next.</summary>
    public int RowSize { get; set; } = 100;

    /// <summary>How many entries there are. Until somebody says so, the rows stand as the layout wrote them.</summary>
    public int Count { get; private set; }

    /// <summary>It runs on both ways for ever: entries before the first one have numbers below 0.</summary>
    public bool IsEndless { get; set; }

    /// <summary>A row has another entry to show: the row, and the number of the entry.</summary>
    public Action<Node, int>? Placed { get; set; }

    /// <summary>How many rows it takes to fill the window wherever the list stands.</summary>
    public int RowsNeeded => Window is var (_, length) ? (int)MathF.Ceiling(length / RowSize) + 1 : 0;

    /// <summary>The room of the whole list in the node's coordinates.</summary>
    internal Box Content
    {
        get
        {
            if (Count == 0) return default;
            float half = RowSize / 2f, end = (Count - 0.5f) * RowSize;
            return IsHorizontal ? new(-half, -half, end, half) : new(-half, -end, half, half);
        }
    }

    UIScrollView? View => view.OrNone() ?? (view = Node.GetAbove<UIScrollView>());
    bool IsHorizontal => View?.IsHorizontal == true;

    /// <summary>
    /// Gives the list so many entries and has all rows filled. It stays where it is, as far as it still reaches, or
    /// begins at an entry.
    /// </summary>
    public void SetCount(int entries, int? first = null)
    {
        var before = Count;
        (Count, isCounted, isMoving) = (entries, true, true); // each row is filled once, where it ends up
        if (first is { } entry) View?.JumpTo((float)entry * RowSize);
        else if (entries != before) View?.StayWithin();
        isMoving = false;
        Place(fill: true);
    }

    /// <summary>Whether all of an entry is in the window.</summary>
    public bool Shows(int entry) =>
        Window is var (start, length) && entry * RowSize >= start - 1 && (entry + 1) * RowSize <= start + length + 1;

    /// <summary>Has all rows filled again, each with the entry that it shows.</summary>
    public void Refill() => Place(fill: true);

    protected override void OnCreated()
    {
        if (View is { } scroll) scroll.Panel.ClipMoved.Add(OnClipMoved);
    }

    protected override void OnStarted()
    {
        if (isCounted) return;
        Count = Node.Children.Count;
        View?.JumpTo(0);
        Place();
    }

    protected override void OnDestroyed()
    {
        if (view.Exists()) view.Panel.ClipMoved.Remove(OnClipMoved);
    }

    void OnClipMoved()
    {
        if (!isMoving) Place();
    }

    void Place(bool fill = false)
    {
        var rows = Node.Children;
        if (rows.Count == 0 || Window is not var (start, _)) return;
        if (shown.Length != rows.Count)
        {
            shown = new int[rows.Count];
            Array.Fill(shown, Nothing);
        }
        // What isn't needed in the window waits on both sides of it.
        var spare = Math.Max(0, rows.Count - RowsNeeded);
        var first = (int)MathF.Floor(start / RowSize) - spare / 2;
        var isEndless = IsEndless && Count > 0;
        if (!isEndless) first = Math.Clamp(first, 0, Math.Max(0, Count - rows.Count));
        for (var i = 0; i < rows.Count; i++)
        {
            // A row only ever shows every so-manieth entry: whatever comes or goes, none changes under the finger.
            var entry = first + ((i - first) % rows.Count + rows.Count) % rows.Count;
            if (entry >= Count && !isEndless) entry = Nothing;
            if (entry == shown[i] && !fill) continue;
            if (entry != shown[i]) Host.Input.Forget(rows[i]); // the player meant the entry that he pressed
            shown[i] = entry;
            if (entry != Nothing) rows[i].MoveTo(IsHorizontal ? entry * RowSize : 0, IsHorizontal ? 0 : -entry * RowSize);
            rows[i].SetActive(entry != Nothing);
            if (entry != Nothing && isCounted) Placed?.Invoke(rows[i], entry);
        }
    }

    /// <summary>How far the window has advanced from the start of the list, and its length.</summary>
    (float Start, float Length)? Window
    {
        get
        {
            if (View is not { } scroll) return null;
            var window = Node.PlacementIn(scroll.Node).Inverse().Bounds(scroll.Panel.Window ?? scroll.Area);
            return IsHorizontal ? (window.Left + RowSize / 2f, window.Width) : (RowSize / 2f - window.Top, window.Height);
        }
    }
}
