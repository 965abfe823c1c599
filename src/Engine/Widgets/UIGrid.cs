namespace Hourgate.Engine;

/// <summary>Children in equal cells, line by line.</summary>
public sealed class UIGrid : UIArranger
{
    Vec2 cell;

    public override AlignX AlignX { get; set; } = AlignX.Centre;

    /// <summary>Cells side by side; 0: as many as the widget on this node has room for, or all.</summary>
    public int Columns { get; set; }

    /// <summary>Unset: the size of the largest child.</summary>
    public Vec2 Cell { get; set; }

    /// <summary>Room between lines; unset: the same as between neighbours.</summary>
    public float? LineGap { get; set; }

    float Between => LineGap ?? Gap;

    protected override Vec2 Measure(List<(Node Node, Box Box)> items)
    {
        float width = 0, height = 0;
        foreach (var (_, box) in items) (width, height) = (Math.Max(width, box.Width), Math.Max(height, box.Height));
        cell = new(Cell.X > 0 ? Cell.X : width, Cell.Y > 0 ? Cell.Y : height);
        if (items.Count == 0) return Vec2.Zero;
        int columns = Across(items.Count), lines = (items.Count + columns - 1) / columns;
        return new(columns * (cell.X + Gap) - Gap, lines * (cell.Y + Between) - Between);
    }

    protected override void Place(List<(Node Node, Box Box)> items, Vec2 corner)
    {
        var columns = Across(items.Count);
        for (var i = 0; i < items.Count; i++)
            Centre(items[i], corner.X + i % columns * (cell.X + Gap) + cell.X / 2, corner.Y - i / columns * (cell.Y + Between) - cell.Y / 2);
    }

    int Across(int count)
    {
        if (Columns > 0) return Math.Min(Columns, Math.Max(1, count));
        // A widget that takes its size from the content has no width to fill.
        var room = Fits ? 0 : Node.Get<UIWidget>()?.Width ?? 0;
        return Math.Clamp(room > 0 ? (int)((room + Gap + 0.01f) / Math.Max(1, cell.X + Gap)) : count, 1, Math.Max(1, count));
    }
}
