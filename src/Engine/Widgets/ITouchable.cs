namespace Hourgate.Engine;

/// <summary>
/// A component that hears of the pointer. A touch belongs to the nearest node, from the topmost widget under the
/// pointer upwards, that carries such a component; all on that node are told. A widget with none on it or above it
/// lets the touch through to what lies beneath; so does a figure, unless such a component is on its own node.
/// </summary>
public interface ITouchable
{
    /// <summary>The pointer came over the node or left it.</summary>
    void OnHover(bool over) { }

    void OnPress(bool down) { }

    /// <summary>Pressed and released over the same node, and nobody took the move between for a drag.</summary>
    void OnClick() { }

    void OnDoubleClick() { }

    /// <summary>
    /// Whether a drag that sets off in this direction is for this component. The pressed node is asked first, then
    /// those above it, so that a list moves when one of its buttons is dragged.
    /// </summary>
    bool TakesDrag(Vec2 way) => false;

    /// <summary>The pointer moved by so much; its place is <see cref="Input.Pointer"/>.</summary>
    void OnDrag(Vec2 by) { }

    void OnDragEnd() { }

    /// <summary>While pressed: the pointer left the node, or the drag went to another one.</summary>
    void OnDragOut() { }

    /// <summary>Whether a press anywhere below is for this component now, as for a list that glides: it only stops it.</summary>
    bool CatchesPress => false;

    /// <summary>Something on this node or below it was pressed or let go.</summary>
    void OnPressBelow(bool down) { }

    /// <summary>The wheel turned over this node or one below it; answers whether that did anything.</summary>
    bool OnScroll(float notches) => false;
}

/// <summary>Whether the pointer finds a node.</summary>
public enum Touch
{
    On,

    /// <summary>The components on this one node hear nothing.</summary>
    Off,

    /// <summary>Nor do those on any node below it.</summary>
    OffBelow,

    /// <summary>What is drawn here, such as a shade over a card, lets the pointer through to what lies beneath it.</summary>
    Through,
}
