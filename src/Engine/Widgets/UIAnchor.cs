namespace Hourgate.Engine;

/// <summary>
/// Ties edges of the widget on its node to the same edges of the widget above it, or of the screen. Two opposite
/// edges stretch the widget; one moves it.
/// </summary>
public sealed class UIAnchor : Component
{
    /// <summary>Distances inwards; unset: that edge is free.</summary>
    public float? Left { get; set; }
    public float? Top { get; set; }
    public float? Right { get; set; }
    public float? Bottom { get; set; }

    public bool ToScreen { get; set; }

    /// <summary>Follows in every frame, not only when the node is shown.</summary>
    public bool EachFrame { get; set; }

    /// <summary>Ties the edges anew.</summary>
    public void Update()
    {
        if (Node.Parent is not { } parent || Node.Get<UIWidget>() is not { } widget) return;
        var around = ToScreen ? parent.WorldPlacement.Inverse().Bounds(Host.Screen.Area)
            : parent.GetAbove<UIWidget>() is { } above ? parent.PlacementIn(above.Node).Inverse().Bounds(above.Area) : Host.Screen.Area;
        if (Left is { } l && Right is { } r) widget.Width = Math.Max(0, around.Width - l - r);
        if (Top is { } t && Bottom is { } b) widget.Height = Math.Max(0, around.Height - t - b);
        var area = widget.Area;
        var x = Left is { } left ? around.Left + left - area.Left : Right is { } right ? around.Right - right - area.Right : Node.Position.X;
        var y = Bottom is { } bottom ? around.Bottom + bottom - area.Bottom : Top is { } top ? around.Top - top - area.Top : Node.Position.Y;
        Node.MoveAtRest(x, y);
    }

    protected override void OnEnabled() => Update();

    protected override void OnLateFrame()
    {
        if (EachFrame) Update();
    }
}
