namespace Hourgate.Engine;

/// <summary>How much room widgets take.</summary>
public static class Extents
{
    /// <summary>
    /// The box around everything on the node and below it, in the node's coordinates; without size when there is
    /// nothing.
    /// </summary>
    public static Box Bounds(this Node node, bool hidden = false)
    {
        var box = Box.Empty;
        Add(node, Affine.Identity, hidden, ref box);
        return box.Left > box.Right ? default : box;
    }

    /// <summary>The box around everything below the node, without the node's own widget.</summary>
    internal static Box BoundsBelow(this Node node)
    {
        var box = Box.Empty;
        AddBelow(node, Affine.Identity, false, ref box);
        return box.Left > box.Right ? default : box;
    }

    /// <summary>Moves a node to where it stands at rest; a list that was scrolled stays scrolled.</summary>
    internal static void MoveAtRest(this Node node, float x, float y)
    {
        var scrolled = node.Get<UIScrollView>()?.Panel.ClipOffset ?? default;
        node.MoveTo(x - scrolled.X, y - scrolled.Y);
    }

    static void Add(Node node, in Affine at, bool hidden, ref Box box)
    {
        var isList = false;
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is not Drawable drawable) continue;
            isList |= drawable is UIScrollView;
            if (drawable.Extent is { IsEmpty: false } extent) box = box.Union(at.Bounds(extent));
        }
        // A list takes the room of its window, however much there is to scroll.
        if (!isList) AddBelow(node, at, hidden, ref box);
    }

    static void AddBelow(Node node, in Affine at, bool hidden, ref Box box)
    {
        for (var i = 0; i < node.Children.Count; i++)
            if (hidden || node.Children[i].ActiveSelf) Add(node.Children[i], at * node.Children[i].Placement, hidden, ref box);
    }
}
