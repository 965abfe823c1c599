namespace Hourgate.Engine;

/// <summary>Holds widgets together in the drawing order, fades them as one and cuts them to a window.</summary>
public class UIPanel : Component, IFadable
{
    Box? clip;
    Vec2 clipOffset;

    /// <summary>
    /// Rank among panels of the same sorting order; equals go by their place in the tree. Never below the panel
    /// around it, whatever the number.
    /// </summary>
    public int Depth { get; set; }

    /// <summary>Unless set, that of the panel around it.</summary>
    public int SortingOrder
    {
        get => OwnOrder ?? Node.Parent?.GetAbove<UIPanel>()?.SortingOrder ?? 0;
        set => OwnOrder = value;
    }

    internal int? OwnOrder { get; private set; }

    public float Alpha { get; set; } = 1;

    /// <summary>The window in the node's coordinates, before <see cref="ClipOffset"/>; none: nothing is cut.</summary>
    public Box? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            clip = value;
            ClipMoved.Call(this);
        }
    }

    /// <summary>How wide the edge of the window fades. Lists reckon with it; the cut itself is hard.</summary>
    public Vec2 ClipSoftness { get; set; }

    /// <summary>
    /// Moves the window against the node: scrolled content goes up as the offset goes down, and the window
    /// stands still on the screen.
    /// </summary>
    public Vec2 ClipOffset
    {
        get => clipOffset;
        set
        {
            if (clipOffset == value) return;
            clipOffset = value;
            ClipMoved.Call(this);
        }
    }

    /// <summary>The window has another place or size.</summary>
    public Handlers ClipMoved { get; } = new();

    /// <summary>The window where it is now, in the node's coordinates.</summary>
    public Box? Window => Clip?.Offset(clipOffset);
}
