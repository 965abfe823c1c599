namespace Hourgate.Engine;

/// <summary>
/// Anything seen: widgets, figures, particles, lines. All share one order, from back to front: layer of the
/// picture, sorting order, panel, own depth, place in the tree.
/// </summary>
public abstract class Drawable : Component
{
    /// <summary>Rank within the panel, or among what has the same sorting order.</summary>
    public int Depth { get; set; }

    /// <summary>Unless set, that of the panel around it, 0 without one.</summary>
    public int SortingOrder
    {
        get => OwnOrder ?? Node.GetAbove<UIPanel>()?.SortingOrder ?? 0;
        set => OwnOrder = value;
    }

    internal int? OwnOrder { get; private set; }

    /// <summary>Borrows the place of another drawable, to be drawn just above it, wherever this one hangs.</summary>
    public Drawable? Above { get; set; }

    /// <summary>The part of the plane it may cover, in its node's coordinates. Empty: unknown, never left out.</summary>
    protected internal virtual Box Extent => default;

    /// <summary>Where the pointer finds it, in its node's coordinates.</summary>
    protected internal virtual Box TouchArea => Extent;

    /// <summary>Puts its quads into the list. Runs each frame for what is shown; must not allocate.</summary>
    protected internal abstract void Draw(DrawList list, in Look look);
}

/// <summary>How a drawable stands on the screen in this frame: placement and inherited opacity.</summary>
public readonly record struct Look(Affine At, float Alpha);
