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

    Func<Node, Component[]> findViews = _ => [];
    Action<Component, int>? onItemUpdate;
    readonly Dictionary<Node, Component[]> views = [];
    int dataCount;

    /// <summary>
    /// How an entry is shown: the view gets the number of the entry. A row with several such views shows as many
    /// entries, side by side.
    /// </summary>
    public void SetOnItemUpdate<T>(Action<T, int> onItemUpdate) where T : Component
    {
        findViews = static row => [.. row.GetAllBelow<T>(hidden: true)];
        this.onItemUpdate = (view, index) => onItemUpdate((T)view, index);
        views.Clear();
    }

    /// <summary>Shows so many entries anew, from the first one on or from where the list stands.</summary>
    public void Reset(int dataCount, bool isResetPosition = true)
    {
        if (Rows == null || View == null) return;
        this.dataCount = dataCount;
        var across = Math.Max(1, Views(Rows.Node.Children[0]).Length);
        Rows.SetCount((dataCount + across - 1) / across);
        if (isResetPosition) View.ResetPosition();
        NoData.Show(dataCount == 0);
    }

    /// <summary>Fills the rows in view again, since what they show has changed.</summary>
    public void Renew() => Reset(dataCount, isResetPosition: false);

    /// <summary>Brings an entry to the top of the list, or as near as the end allows.</summary>
    public void ResetPositionImmediaely(int index)
    {
        if (Rows == null || View == null) return;
        View.JumpTo(Math.Max(0, index) / Math.Max(1, Views(Rows.Node.Children[0]).Length) * Rows.RowSize);
    }

    protected override void OnCreated()
    {
        if (Rows != null) Rows.Placed = Fill;
    }

    void Fill(Node row, int number, int place)
    {
        var cells = Views(row);
        for (var i = 0; i < cells.Length; i++)
        {
            var index = Math.Abs(place) * cells.Length + i;
            if (cells.Length > 1) cells[i].Show(index < dataCount);
            if (index >= dataCount) continue;
            if (cells[i] is UIViewBase view) view.dataIndex = index;
            onItemUpdate?.Invoke(cells[i], index);
        }
    }

    Component[] Views(Node row)
    {
        if (!views.TryGetValue(row, out var known)) views[row] = known = findViews(row);
        return known;
    }
}
