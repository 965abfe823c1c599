namespace Hourgate.Engine;

/// <summary>The pointer: finds whose touch it is, and tells presses, clicks and drags apart.</summary>
public sealed partial class Input
{
    /// <summary>How far a press may wander before it counts as a drag.</summary>
    const float DragStart = 10;

    internal const double DoubleClickTime = 0.35;

    readonly Func<Drawable, bool> touchable = drawable => Owner(drawable) != null;
    readonly List<ITouchable> above = [], holding = [];
    Drawable? under;
    ITouchable? dragged;
    Node? lastClicked, acted;
    Vec2 pressedAt, clickedAt;
    Box pressedBox;
    double clickTime = double.MinValue, actedTime = double.MinValue;
    bool isOut, hasPointer;
    Action? hover;

    /// <summary>Where the pointer is on the virtual screen.</summary>
    public Vec2 Pointer { get; private set; }

    public bool IsDown { get; private set; }

    /// <summary>The node whose touch it would be now; none over bare scenery.</summary>
    public Node? Hovered { get; private set; }

    /// <summary>The node that was pressed last, until the release.</summary>
    public Node? PressedNode { get; private set; }

    /// <summary>Set by what has moved its content, since something else may now lie beneath a resting pointer.</summary>
    internal bool HasScrolled;

    /// <summary>Every press (true) and release (false) anywhere, with the node that it hits, if any.</summary>
    public Handlers<Node?, bool> PressedAnywhere { get; } = new();

    /// <summary>Whether the pointer holds this node or one below it.</summary>
    public bool IsPressing(Node node) => node.Holds(PressedNode);

    /// <summary>This node shows something else from now on: a press that holds it is no click any more.</summary>
    internal void Forget(Node node)
    {
        if (IsDown && !isOut && IsPressing(node)) Leave();
    }

    /// <summary>Whose touch it would be at a point of the screen if there were only this node and what is below it.</summary>
    internal Node? Find(Vec2 point, Node root) => host.Picture.At(point, drawable => root.Holds(Owner(drawable))) is { } drawable ? Owner(drawable) : null;

    /// <summary>Whether something lies over the middle of a widget and would take a touch there.</summary>
    internal bool IsCovered(Drawable widget) => host.Picture.At(host.Picture.Seen(widget).Centre, touchable) is { } top && !widget.Node.Holds(Owner(top));

    /// <summary>The node that a touch of this widget belongs to.</summary>
    static Node? Owner(Drawable drawable)
    {
        if (drawable.Node.Touch == Touch.Through) return null;
        Node? owner = null;
        for (var node = drawable.Node; node != null; node = node.Parent)
        {
            if (node.Touch == Touch.OffBelow) owner = null;
            else if (owner == null && node.Touch == Touch.On && Hears(node)) owner = node;
        }
        // A figure is scenery, and takes no touches for what it stands in.
        return drawable is Figure && owner != drawable.Node ? null : owner;
    }

    static bool Hears(Node node)
    {
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is ITouchable && node.Components[i].IsRunning) return true;
        return false;
    }

    void Moved(Vec2 point)
    {
        var by = point - Pointer;
        Pointer = point;
        hasPointer = true;
        Hover();
        if (!IsDown) return;
        if (dragged == null && (point - pressedAt).Length > DragStart) StartDrag(point - pressedAt);
        else if (dragged is Component { IsRunning: true }) dragged.OnDrag(by);
    }

    void Hover()
    {
        // A pressed button shrinks, but doesn't slip from under a finger at its edge. One whose window closes lets go, and so does one
        // over which another opens.
        var holds = IsDown && pressedBox.Contains(Pointer) && PressedNode is { IsActive: true } && under != null && PressedNode.Holds(Owner(under))
            && (host.Picture.At(Pointer, touchable, above: under) is not { } cover || PressedNode.Holds(Owner(cover)));
        under = holds ? under : host.Picture.At(Pointer, touchable);
        var now = holds ? PressedNode : under == null ? null : Owner(under);
        if (now == Hovered) return;
        var before = Hovered.OrNone();
        Hovered = now;
        Tell(before, static t => t.OnHover(false));
        if (IsDown && !isOut && before != null && before == PressedNode) Leave();
        if (Hovered == now) Tell(now, static t => t.OnHover(true));
    }

    void Pressed()
    {
        if (IsDown) return;
        hasPointer = true;
        Hover();
        // A text field submits before the press that takes the keyboard away from it has any effect.
        if (Typist != null && (Typist as Component)?.Node != Hovered && !IsStray(Hovered))
        {
            Focus(null);
            Hover();
        }
        IsDown = true;
        isOut = false;
        dragged = null;
        PressedNode = Catcher() ?? Hovered.OrNone();
        pressedAt = Pointer;
        pressedBox = under == null ? default : host.Picture.Seen(under);
        PressedAnywhere.Call("a press anywhere", PressedNode, true);
        Hold();
        Tell(PressedNode, static t => t.OnPress(true));
    }

    void Released()
    {
        if (!IsDown) return;
        Hover();
        IsDown = false;
        var node = PressedNode.OrNone();
        PressedAnywhere.Call("a release anywhere", node, false);
        var (drag, click) = (dragged, !isOut && dragged == null && node != null && node.IsActive && Hovered == node);
        dragged = null;
        // Also to what was hidden meanwhile: it heard of the press, and would believe itself held for ever.
        if (drag is Component { IsDestroyed: false }) Tell(drag, static t => t.OnDragEnd());
        Tell(node, static t => t.OnPress(false), hidden: true);
        LetGo();
        PressedNode = null;
        if (!click || IsStray(node!)) return;
        (acted, clickedAt, actedTime) = (node, Pointer, host.Clock.Time);
        var again = lastClicked == node && host.Clock.Time - clickTime <= DoubleClickTime;
        (lastClicked, clickTime) = (again ? null : node, host.Clock.Time);
        Tell(node, static t => t.OnClick());
        if (again) Tell(node, static t => t.OnDoubleClick());
    }

    /// <summary>
    /// Some players double-click everything. Their second click is not for what the first one has brought, such as the
    /// shade around a window, which would close it again, or its button that pays.
    /// </summary>
    bool IsStray(Node? node) => node != acted && host.Clock.Time - actedTime <= DoubleClickTime && (Pointer - clickedAt).Length <= DragStart;

    void Scrolled(float notches)
    {
        Hover();
        foreach (var touchable in From(Hovered))
            if (touchable.OnScroll(notches)) return;
    }

    void StartDrag(Vec2 way)
    {
        foreach (var touchable in From(PressedNode))
        {
            if (!touchable.TakesDrag(way)) continue;
            dragged = touchable;
            if (((Component)touchable).Node != PressedNode && !isOut) Leave();
            // Without the way that it took to tell a drag from a press, or a slow one would begin with a jump.
            touchable.OnDrag(way * (1 - DragStart / way.Length));
            return;
        }
    }

    /// <summary>The node that takes the press away from the one that was hit, if any.</summary>
    Node? Catcher()
    {
        foreach (var touchable in From(Hovered))
            if (touchable.CatchesPress) return ((Component)touchable).Node;
        return null;
    }

    /// <summary>All that hear of the pointer on a node and on those above it, the nearest first.</summary>
    List<ITouchable> From(Node? start)
    {
        above.Clear();
        for (var node = start.OrNone(); node != null; node = node.Parent)
            for (var i = 0; i < node.Components.Count && node.Touch == Touch.On; i++)
                if (node.Components[i] is ITouchable touchable && node.Components[i].IsRunning) above.Add(touchable);
        return above;
    }

    void Leave()
    {
        isOut = true;
        Tell(PressedNode, static t => t.OnDragOut());
    }

    /// <summary>What happens while the pointer rests.</summary>
    void Wait()
    {
        if (!hasPointer) return;
        // PERF: what comes beneath a resting pointer is noticed five times a second, since asking walks the whole tree.
        if ((HasScrolled || Hovered is not { IsActive: true }) && host.Clock.Frame % 10 == 0)
        {
            HasScrolled = false;
            host.Guard(hover ??= Hover, "hovering");
        }
    }

    void Hold()
    {
        holding.AddRange(From(PressedNode));
        foreach (var touchable in holding) touchable.OnPressBelow(true);
    }

    /// <summary>Tells those that were told of the press, even if the pressed node has gone or moved since.</summary>
    void LetGo()
    {
        foreach (var touchable in holding)
            if (touchable is Component { IsRunning: true }) touchable.OnPressBelow(false);
        holding.Clear();
    }

    /// <summary>Tells all on a node, also when one of them changes its components or fails.</summary>
    void Tell(Node? node, Action<ITouchable> what, bool hidden = false)
    {
        if (node == null) return;
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is ITouchable touchable && (hidden || node.Components[i].IsRunning)) Tell(touchable, what);
        }
    }

    void Tell(ITouchable touchable, Action<ITouchable> what)
    {
        try
        {
            what(touchable);
        }
        catch (Exception e)
        {
            host.Log.Error($"{touchable}: a handler failed", e);
        }
    }
}
