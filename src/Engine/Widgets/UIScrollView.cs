namespace Hourgate.Engine;

/// <summary>
/// Moves what lies below its node behind a window that stands still. Its size is the window; the panel that cuts the
/// content sits on the same node. Advancing moves the node up and the panel's clip offset down by as much: always
/// both.
/// </summary>
public partial class UIScrollView : UIWidget, ITouchable
{
    UIPanel? panel;
    Box? window;
    Vec2 home;

    public override float Width
    {
        get => base.Width;
        set
        {
            base.Width = value;
            Fit();
        }
    }

    public override float Height
    {
        get => base.Height;
        set
        {
            base.Height = value;
            Fit();
        }
    }

    /// <summary>The directions in which it moves.</summary>
    public ScrollWay Way { get; set; }

    /// <summary>How far a flick carries the content on.</summary>
    public float Momentum { get; set; } = 175;

    /// <summary>Springs back when the content was dragged off its end.</summary>
    public bool Restricts { get; set; } = true;

    /// <summary>Can be dragged, and springs back, even when all of the content is in view.</summary>
    public bool DragsWhenFitting { get; set; }

    /// <summary>A long text to read. Another one begins at its top.</summary>
    public UILabel? Text { get; set; }

    /// <summary>Shows where the window stands, and moves it.</summary>
    public UIScrollBar? Bar { get; set; }

    public UIPanel Panel => panel ??= Node.GetOrAdd<UIPanel>();

    public bool IsHorizontal => Way == ScrollWay.Horizontal;

    /// <summary>The window, so that gaps between rows can be dragged too.</summary>
    protected internal override Box Extent => panel?.Window ?? Area;

    /// <summary>All there is to see, in the node's coordinates.</summary>
    public Box Content => Wrap(Node) is { } wrap ? wrap.Node.PlacementIn(Node).Bounds(wrap.Content) : Node.BoundsBelow();

    /// <summary>Whether all of the content is in view.</summary>
    public bool Fits
    {
        get
        {
            var (least, most) = Room;
            return least == most && !IsEndless;
        }
    }

    /// <summary>
    /// How far the content was moved from where the layout put it; y grows as the list advances. Setting it moves the
    /// node and the panel's clip offset, wherever on its parent the list stands.
    /// </summary>
    public Vec2 Offset
    {
        get => -Panel.ClipOffset;
        set => MoveBy(value - Offset);
    }

    /// <summary>Moves the content, with the window staying where it is.</summary>
    public void MoveBy(Vec2 way)
    {
        if (way.X == 0 && way.Y == 0) return;
        // Far down a long list floats lose parts of a unit. Reckoned from where the node stands at rest, the window
        // doesn't creep away with them.
        var rest = (Vec2)Node.Position + Panel.ClipOffset;
        if ((rest - home).Length > 0.5f) home = rest;
        var offset = Panel.ClipOffset - way;
        Node.MoveTo(home.X - offset.X, home.Y - offset.Y);
        Panel.ClipOffset = offset;
        Host.Input.HasScrolled = true;
    }

    /// <summary>Brings the start of the content into the window, at rest.</summary>
    public void ResetPosition() => JumpTo(0);

    /// <summary>Brings what lies so far from the start of the content to the start of the window, or as near as its end allows.</summary>
    public void JumpTo(float distance)
    {
        Stop();
        if (Content.IsEmpty) Offset = default;
        MoveBy(WayTo(distance));
        UpdateBar();
    }

    Vec2 WayTo(float distance)
    {
        var (least, most) = Room;
        return Within(Way == ScrollWay.Vertical ? new(0, least.Y + distance) : new(most.X - distance, least.Y));
    }

    /// <summary>Whether there is nothing more to come.</summary>
    public bool IsAtEnd => Room is var (least, most) && (IsHorizontal ? least.X > -1 : most.Y < 1);

    /// <summary>Shows the position on the scroll bar now; by itself the bar follows within a few frames. An endless list has none.</summary>
    public void UpdateBar()
    {
        if (!Bar.Exists()) return;
        Bar.View = this;
        var (least, most) = Room;
        var (range, done, view) = IsHorizontal ? (most.X - least.X, most.X, Inner.Width) : (most.Y - least.Y, -least.Y, Inner.Height);
        if (range <= 0 || IsEndless) Bar.Show(0, 1);
        else Bar.Show(done / range, view / (view + range));
    }

    protected override void OnCreated()
    {
        if (Panel.Clip == null) Panel.Clip = window = Area;
    }

    /// <summary>The window follows the size of the widget, unless somebody gave the panel another.</summary>
    void Fit()
    {
        if (window != null && Panel.Clip == window) Panel.Clip = window = Area;
    }

    /// <summary>What moves the rows of this list; a list within one of its rows has its own.</summary>
    static UIWrap? Wrap(Node node)
    {
        if (node.Get<UIWrap>() is { } own) return own;
        for (var i = 0; i < node.Children.Count; i++)
            if (node.Children[i] is { ActiveSelf: true } child && child.Get<UIScrollView>() == null && Wrap(child) is { } found) return found;
        return null;
    }

    /// <summary>The window without its soft edges.</summary>
    Box Inner
    {
        get
        {
            var (all, soft) = (Panel.Window ?? Area, Panel.ClipSoftness);
            return new(all.Left + soft.X, all.Bottom + soft.Y, all.Right - soft.X, all.Top - soft.Y);
        }
    }

    /// <summary>How far the content may move each way before one of its ends would leave the edge of the window.</summary>
    internal (Vec2 Least, Vec2 Most) Room
    {
        get
        {
            var content = Content;
            if (content.IsEmpty) return default;
            var inner = Inner;
            var (left, top) = (inner.Left - content.Left, inner.Top - content.Top);
            // Half a unit of slack: rows that fill the window exactly fit, whatever sums of floats say.
            return (Mask(new(content.Width <= inner.Width + 0.5f ? left : inner.Right - content.Right, top)),
                Mask(new(left, content.Height <= inner.Height + 0.5f ? top : inner.Bottom - content.Bottom)));
        }
    }

    bool IsEndless => Wrap(Node) is { IsEndless: true };

    /// <summary>As much of a way as the ends of the content allow.</summary>
    Vec2 Within(Vec2 way)
    {
        if (IsEndless) return way;
        var (least, most) = Room;
        return new(Math.Min(Math.Max(way.X, least.X), most.X), Math.Min(Math.Max(way.Y, least.Y), most.Y));
    }

    Vec2 Mask(Vec2 way) => new(Way == ScrollWay.Vertical ? 0 : way.X, Way == ScrollWay.Horizontal ? 0 : way.Y);
}

public enum ScrollWay { Vertical, Horizontal, Both }
