using System.Runtime.CompilerServices;

namespace Hourgate.Engine;

/// <summary>
/// Puts the children of its node in order, and does it again whenever one of them comes, goes or changes its size.
/// A child's scale doesn't count: it is for motion. Moving a child by hand holds until the next change.
/// </summary>
public abstract class UIArranger : Component
{
    readonly List<(Node Node, Box Box)> items = [];
    readonly List<Node> seated = []; // those that glide if they have to move
    int seen;

    /// <summary>Room between neighbours.</summary>
    public float Gap { get; set; }

    /// <summary>Seconds in which a child glides to a new place, if it has had one. Without them it jumps.</summary>
    public float Glide { get; set; }

    /// <summary>Hidden children keep their place.</summary>
    public bool KeepHidden { get; set; }

    /// <summary>The widget on this node takes the size of the content and of the room around it.</summary>
    public bool Fits { get; set; }

    /// <summary>Room kept free at either side, and above and below.</summary>
    public Vec2 Pad { get; set; }

    /// <summary>The least size of a widget that <see cref="Fits"/>, and the most room there is for one without a size of its own.</summary>
    internal Vec2 Least, Most;

    /// <summary>Where the content stands in the widget on this node. Without one, the node's origin is a box without size.</summary>
    public virtual AlignX AlignX { get; set; }
    public virtual AlignY AlignY { get; set; }

    /// <summary>The room that the arranged children take.</summary>
    public Vec2 ContentSize { get; private set; }

    public void Arrange()
    {
        Collect();
        ContentSize = Measure(items);
        seen = Fingerprint();
        var area = default(Box);
        if (Node.Get<UIWidget>() is { } widget)
        {
            if (Fits) (widget.Width, widget.Height) = (Math.Max(Least.X, ContentSize.X + 2 * Pad.X), Math.Max(Least.Y, ContentSize.Y + 2 * Pad.Y));
            area = widget.Area;
            area = new(area.Left + Pad.X, area.Bottom + Pad.Y, area.Right - Pad.X, area.Top - Pad.Y);
        }
        var left = AlignX switch
        {
            AlignX.Left => area.Left,
            AlignX.Right => area.Right - ContentSize.X,
            _ => area.Centre.X - ContentSize.X / 2,
        };
        var top = AlignY switch
        {
            AlignY.Top => area.Top,
            AlignY.Bottom => area.Bottom + ContentSize.Y,
            _ => area.Centre.Y + ContentSize.Y / 2,
        };
        Place(items, new(left, top));
        seated.Clear();
        if (Glide > 0) seated.AddRange(items.Select(item => item.Node));
    }

    /// <summary>The room for all items. It may make them fit, and must then tell their new boxes.</summary>
    protected abstract Vec2 Measure(List<(Node Node, Box Box)> items);

    /// <summary>Moves each item; the content's upper left corner is given.</summary>
    protected abstract void Place(List<(Node Node, Box Box)> items, Vec2 corner);

    /// <summary>Moves an item so that its box has this centre.</summary>
    protected void Centre((Node Node, Box Box) item, float x, float y)
    {
        var centre = item.Box.Centre;
        if (seated.Contains(item.Node)) TweenPosition.Start(item.Node, Glide, new(x - centre.X, y - centre.Y, 0), Curve.EaseOut);
        else item.Node.MoveAtRest(x - centre.X, y - centre.Y);
    }

    protected override void OnEnabled() => Arrange();
    protected override void OnLateFrame() => Settle();

    /// <summary>Arranges anew if something changed, innermost first.</summary>
    void Settle()
    {
        Collect();
        // What the player holds doesn't slip from under the finger.
        if (Fingerprint() != seen && !Host.Input.IsPressing(Node)) Arrange();
    }

    void Collect()
    {
        items.Clear();
        var children = Node.Children;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (!child.ActiveSelf && !KeepHidden) continue;
            if (child.Get<UIArranger>() is { Fits: true } inner) inner.Settle();
            items.Add((child, child.Get<UIWidget>()?.Area ?? child.Bounds(KeepHidden)));
        }
    }

    int Fingerprint()
    {
        var hash = new HashCode();
        hash.Add((Gap, AlignX, AlignY));
        foreach (var (node, box) in items)
        {
            hash.Add(RuntimeHelpers.GetHashCode(node));
            hash.Add(box);
        }
        if (!Fits && Node.Get<UIWidget>() is { } widget) hash.Add(widget.Area);
        return hash.ToHashCode();
    }
}

public enum AlignX { Left, Centre, Right }

public enum AlignY { Top, Middle, Bottom }
