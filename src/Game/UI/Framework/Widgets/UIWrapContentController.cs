using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A list of any length, shown with the few rows that its layout repeats. The screen says once how an entry is shown,
/// and how many there are whenever that changes.
/// </summary>
public sealed class UIWrapContentController : Component
{
    // Bound by name from the layout piece "list".
    public UIScrollView? View;
    public UIWrap? Rows;
    public Node? NoData; // shown while the list is empty
    public Node? Loading; // shown until the entries have come

    Func<Node, Component[]> findViews = _ => [];
    Action<Component, int>? onItemUpdate;
    readonly Dictionary<Node, Component[]> views = [];
    int dataCount;
    bool isLastPageNear, hasAsked;
    Routine? waiting;

    /// <summary>
    /// Begins at its end, as a chat does, and stays there when entries come. Who has scrolled away from it reads on
    /// undisturbed.
    /// </summary>
    public bool KeepsToEnd { get; set; }

    /// <summary>How many entries come at a time, where a long list comes in pages; 0: all at once.</summary>
    public int PageSize { get; set; }

    /// <summary>Half of the last page has been shown, and there may be another. Told once, until the list has grown or begins anew.</summary>
    public Handlers LastPageNear { get; } = new();

    /// <summary>How many entries lie side by side.</summary>
    int Across => Rows?.Node.Children is [var row, ..] ? Math.Max(1, Views(row).Length) : 1;

    int RowCount => (dataCount + Across - 1) / Across;

    /// <summary>
    /// How an entry is shown: the view gets the number of the entry. A row with several such views shows as many
    /// entries, side by side.
    /// </summary>
    public void SetOnItemUpdate<T>(Action<T, int> onItemUpdate) where T : Component
    {
        findViews = static row => [.. row.GetAllBelow<T>(hidden: true)];
        this.onItemUpdate = (view, index) => onItemUpdate((T)view, index);
        views.Clear();
        if (Rows?.Node.Children is [var row, ..] && Views(row).Length == 0) Host.Log.Error($"{Rows.Node.Path}: expected rows with a {typeof(T).Name}");
        Rows?.SetCount(RowCount); // no samples of the layout while the entries are on their way
    }

    /// <summary>Shows so many entries anew, from the first one on or from where the list stands.</summary>
    public void Reset(int dataCount, bool isResetPosition = true)
    {
        if (Rows == null || View == null) return;
        if (isResetPosition || dataCount != this.dataCount) isLastPageNear = hasAsked = false;
        this.dataCount = dataCount;
        int? first = KeepsToEnd && (isResetPosition || View.IsAtEnd) ? RowCount : isResetPosition ? 0 : null;
        Rows.SetCount(RowCount, first);
        NoData.Show(dataCount == 0);
        Loading.Show(false);
        waiting?.Stop();
    }

    /// <summary>Fills the rows in view again, since what they show has changed.</summary>
    public void Renew() => Rows?.Refill();

    /// <summary>
    /// The view with this <see cref="UIViewBase.dataIndex"/>, such as to let it sparkle; none while its entry is far
    /// from the window. Views may set theirs to the id of what they show.
    /// </summary>
    public T? FindView<T>(int dataIndex) where T : UIViewBase => Rows?.Node.GetAllBelow<T>().Find(view => view.dataIndex == dataIndex);

    /// <summary>
    /// Empties the list until the next <see cref="Reset"/>, because its entries are on their way. If they don't come, since the
    /// server has refused and has no words for it, screens are told to ask anew.
    /// </summary>
    public void ShowLoading()
    {
        Reset(0);
        NoData.Show(false);
        Loading.Show();
        WaitForEntries();
    }

    void WaitForEntries() => waiting = After(K75PAM.Instant.NetLatencyReconnectTime, () =>
    {
        WaitForEntries();
        if (Session is { IsOnline: true }) ReferenceManager.Instant.ReturnFromBackground.Call(this);
    });

    /// <summary>Goes back to the first entry.</summary>
    public void ResetPosition() => ResetPositionImmediaely(0);

    /// <summary>Brings an entry to the top of the list, or as near as the end allows.</summary>
    public void ResetPositionImmediaely(int index) => View?.JumpTo(Distance(index));

    /// <summary>Brings an entry gently to the top, for a list that moves without being asked.</summary>
    public void GlideTo(int index) => View?.GlideTo(Distance(index));

    float Distance(int index) => (float)(Math.Max(0, index) / Across) * (Rows?.RowSize ?? 0);

    protected override void OnCreated()
    {
        if (Rows != null) Rows.Placed = Fill;
    }

    // Not while rows are being placed: whoever has the next page at hand resets the list at once.
    protected override void OnFrame()
    {
        if (!isLastPageNear || hasAsked) return;
        hasAsked = true;
        LastPageNear.Call(this);
    }

    void Fill(Node row, int place)
    {
        var cells = Views(row);
        if (Rows!.IsEndless) place = (place % RowCount + RowCount) % RowCount; // after the last entry comes the first
        for (var i = 0; i < cells.Length; i++)
        {
            var index = place * cells.Length + i;
            if (cells.Length > 1) cells[i].Show(index < dataCount);
            if (index >= dataCount) continue;
            if (cells[i] is UIViewBase view) view.dataIndex = index;
            try
            {
                onItemUpdate?.Invoke(cells[i], index);
            }
            catch (Exception e)
            {
                // Such as a thing that only a newer server knows: it must not take the rest of the list with it.
                Host.Log.Error($"{Node.Path}: entry {index} can't be shown", e);
            }
            isLastPageNear |= PageSize > 0 && dataCount >= PageSize && index >= dataCount - PageSize / 2;
        }
    }

    Component[] Views(Node row)
    {
        if (views.TryGetValue(row, out var known)) return known;
        known = findViews(row);
        // The last row keeps to its columns when it isn't full.
        if (known.Length > 1 && known[0].Node.Parent!.Get<UIArranger>() is { } arranger) arranger.KeepHidden = true;
        return views[row] = known;
    }
}
