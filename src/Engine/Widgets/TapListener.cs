namespace Hourgate.Engine;

/// <summary>
/// Tells of the pointer on any node. Each notice has one handler: assigning another replaces it. Without any it
/// still keeps touches from what lies beneath, as a window's ground should.
/// </summary>
public class TapListener : Component, ITouchable
{
    public Action<Node>? Click { get; set; }
    public Action<Node>? DoubleClick { get; set; }

    /// <summary>True when the press begins, false when it ends, wherever that is.</summary>
    public Action<Node, bool>? Press { get; set; }

    /// <summary>The way since the last notice. A listener with this handler takes drags from the list around it.</summary>
    public Action<Node, Vec2>? Drag { get; set; }
    public Action<Node>? DragEnd { get; set; }

    /// <summary>The pointer was dragged off the node, which also cancels the click.</summary>
    public Action<Node>? DragOut { get; set; }
    public Action<Node, bool>? Hover { get; set; }

    /// <summary>The listener of a node, added when missing.</summary>
    public static TapListener On(Node node) => node.GetOrAdd<TapListener>();

    void ITouchable.OnClick() => Click?.Invoke(Node);
    void ITouchable.OnDoubleClick() => DoubleClick?.Invoke(Node);
    void ITouchable.OnPress(bool down) => Press?.Invoke(Node, down);
    bool ITouchable.TakesDrag(Vec2 way) => Drag != null;
    void ITouchable.OnDrag(Vec2 by) => Drag?.Invoke(Node, by);
    void ITouchable.OnDragEnd() => DragEnd?.Invoke(Node);
    void ITouchable.OnDragOut() => DragOut?.Invoke(Node);
    void ITouchable.OnHover(bool over) => Hover?.Invoke(Node, over);
}
