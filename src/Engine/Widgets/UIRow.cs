namespace Hourgate.Engine;

/// <summary>Children side by side, from left to right. Texts break into lines and get smaller before they
/// leave the widget on its node.</summary>
public sealed class UIRow : UIArranger
{
    public override AlignX AlignX { get; set; } = AlignX.Centre;
    public override AlignY AlignY { get; set; } = AlignY.Middle;

    /// <summary>The last child stands at the far end, as values do behind their names.</summary>
    public bool Spreads { get; set; }

    protected override Vec2 Measure(List<(Node Node, Box Box)> items)
    {
        var room = Room;
        var gaps = Gap * Math.Max(0, items.Count - 1);
        if (room is { } limit) Squeeze(items, limit - gaps, Node.Get<UIWidget>()!.Height - 2 * Pad.Y);
        float width = gaps, height = 0;
        foreach (var (_, box) in items) (width, height) = (width + box.Width, Math.Max(height, box.Height));
        return new(Spreads ? Math.Max(width, room ?? 0) : width, height);
    }

    /// <summary>The most that the content may take; none: it takes what it needs.</summary>
    float? Room => Fits ? null : Most.X > 0 ? Most.X : Node.Get<UIWidget>()?.Width - 2 * Pad.X;

    static void Squeeze(List<(Node Node, Box Box)> items, float room, float height)
    {
        var texts = 0;
        foreach (var (node, box) in items)
            if (Text(node) is { } text) (text.RowRoom, texts) = (default, texts + 1);
            else room -= box.Width;
        if (texts == 0) return;
        var share = Share(items, room, texts);
        for (var i = 0; i < items.Count; i++)
        {
            if (Text(items[i].Node) is not { } text) continue;
            text.RowRoom = new(share, height);
            items[i] = (text.Node, text.Area);
        }
    }

    /// <summary>The most for each text: short ones get what they need, and the long ones the rest in equal parts.</summary>
    static float Share(List<(Node Node, Box Box)> items, float room, int texts)
    {
        var share = Math.Max(1, room / texts);
        for (var before = 0f; share > before;)
        {
            var (rest, longer) = (room, 0);
            foreach (var (node, _) in items)
            {
                if (Text(node) is not { } text) continue;
                if (text.Width > share) longer++; else rest -= text.Width;
            }
            (before, share) = (share, longer > 0 ? Math.Max(share, rest / longer) : share);
        }
        return share;
    }

    static UILabel? Text(Node node) => node.Get<UILabel>() is { Overflow: TextOverflow.Grow, Wrap: false } text ? text : null;

    protected override void Place(List<(Node Node, Box Box)> items, Vec2 corner)
    {
        var x = corner.X;
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (Spreads && i > 0 && i == items.Count - 1) x = corner.X + ContentSize.X - item.Box.Width;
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
