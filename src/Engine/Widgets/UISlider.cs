namespace Hourgate.Engine;

/// <summary>A progress bar that the player sets by pressing and dragging.</summary>
public class UISlider : UIProgressBar, ITouchable
{
    /// <summary>What stands at the end of the fill; unset: the child called "Knob", if any.</summary>
    public Node? Knob { get; set; }

    /// <summary>How many even steps it snaps to; 0: none.</summary>
    public int Steps { get; set; }

    /// <summary>The player took hold of it; moved it, also by the press itself; let it go.</summary>
    public Handlers Pressed { get; } = new();
    public Handlers Dragged { get; } = new();
    public Handlers Released { get; } = new();

    void ITouchable.OnPress(bool down)
    {
        if (!down)
        {
            Released.Call(this);
            return;
        }
        Pressed.Call(this);
        Reach();
    }

    bool ITouchable.TakesDrag(Vec2 way) => Math.Abs(way.X) >= Math.Abs(way.Y);
    void ITouchable.OnDrag(Vec2 by) => Reach();

    void Reach()
    {
        var (left, width) = Track;
        if (width <= 0) return;
        var at = (Node.ToLocal(Host.Input.Pointer).X - left) / width;
        var before = Value;
        Value = Steps > 0 ? MathF.Round(at * Steps) / Steps : at;
        if (Value != before) Dragged.Call(this);
    }

    protected override void Show()
    {
        base.Show();
        var (left, width) = Track;
        if ((Knob ??= Node.Find("Knob")) is { } knob) knob.MoveTo(left + width * Value, knob.Position.Y);
    }
}
