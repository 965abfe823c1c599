namespace Hourgate.Engine;

/// <summary>Children side by side, from left to right.</summary>
public sealed class UIRow : UIArranger
{
    public override AlignX AlignX { get; set; } = AlignX.Centre;
    public override AlignY AlignY { get; set; } = AlignY.Middle;

    protected override Vec2 Measure(List<(Node Node, Box Box)> items)
    {
        float width = Gap * Math.Max(0, items.Count - 1), height = 0;
        foreach (var (_, box) in items) (width, height) = (width + box.Width, Math.Max(height, box.Height));
        return new(width, height);
    }

    protected override void Place(List<(Node Node, Box Box)> items, Vec2 corner)
    {
        var x = corner.X;
        foreach (var item in items)
        {
            var slack = (ContentSize.Y - item.Box.Height) / 2 * (AlignY - AlignY.Middle);
            Centre(item, x + item.Box.Width / 2, corner.Y - ContentSize.Y / 2 - slack);
            x += item.Box.Width + Gap;
        }
    }
}

/// <summary>Children below one another, from top to bottom.</summary>
public sealed class UIColumn : UIArranger
{
    public override AlignX AlignX { get; set; } = AlignX.Centre;

    protected override Vec2 Measure(List<(Node Node, Box Box)> items)
    {
        float width = 0, height = Gap * Math.Max(0, items.Count - 1);
        foreach (var (_, box) in items) (width, height) = (Math.Max(width, box.Width), height + box.Height);
        return new(width, height);
    }

    protected override void Place(List<(Node Node, Box Box)> items, Vec2 corner)
    {
        var y = corner.Y;
        foreach (var item in items)
        {
            var slack = (ContentSize.X - item.Box.Width) / 2 * (AlignX - AlignX.Centre);
            Centre(item, corner.X + ContentSize.X / 2 + slack, y - item.Box.Height / 2);
            y -= item.Box.Height + Gap;
        }
    }
}
