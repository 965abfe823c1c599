namespace Hourgate.Engine;

/// <summary>How a button looks while the pointer is over it, while it is pressed, and while it is off.</summary>
public partial class UIButton
{
    const float PressedScale = 0.9f, Sink = -3;

    /// <summary>How far a face rises under the pointer, and how much brighter it is.</summary>
    internal const float Rise = 2, Shine = 0.15f;

    static readonly Colour PressedTint = Colour.FromRgb(0xd8d0e8);

    bool isOver, isPressed;
    UISprite? face;
    string? normalSprite;
    UILabel? caption;
    Passing<Colour> tint, ink;
    Passing<Vec3> scale;

    /// <summary>The sprite that changes; unset: the first on this node or below it.</summary>
    public UISprite? Face
    {
        get => face ??= Node.GetBelow<UISprite>(hidden: true);
        set => face = value;
    }

    /// <summary>Unset: what the face shows at first.</summary>
    public string? NormalSprite
    {
        get => normalSprite ??= Face?.SpriteName;
        set
        {
            normalSprite = value;
            if (IsRunning) Show();
        }
    }

    /// <summary>The other looks; unset: the normal one.</summary>
    public string? HoverSprite { get; set; }
    public string? PressedSprite { get; set; }
    public string? DisabledSprite { get; set; }

    /// <summary>The colour of the first text on the button while it is off; unset: its own.</summary>
    public Colour? DisabledInk { get; set; }

    /// <summary>Shrinks to nine tenths while it is pressed.</summary>
    public bool Shrinks { get; set; } = true;

    /// <summary>What shrinks; unset: the button's own node.</summary>
    public Node? ShrinkNode { get; set; }

    /// <summary>Rises and shines under the pointer, and sinks and darkens when pressed.</summary>
    public bool Moves { get; set; } = true;

    void ITouchable.OnHover(bool over)
    {
        isOver = over;
        Show();
    }

    void ITouchable.OnPress(bool down)
    {
        isPressed = down;
        Show();
    }

    void ITouchable.OnDragOut()
    {
        isPressed = false;
        Show();
    }

    protected override void OnEnabled() => Show();

    protected override void OnDisabled()
    {
        isOver = isPressed = false;
        Show();
    }

    void Show()
    {
        if (!IsCreated) return;
        var pressed = isPressed && IsOn;
        var over = isOver && IsOn;
        var shrinking = ShrinkNode ?? Node;
        shrinking.Scale = scale.Set(pressed && Shrinks, shrinking.Scale, shrinking.Scale * PressedScale);
        Node.Lift = !Moves ? 0 : pressed ? Sink : over ? Rise : 0;
        Write();
        if (Face is not { } sprite) return;
        var normal = NormalSprite; // read before the face shows anything else
        if (DisabledSprite != null || HoverSprite != null || PressedSprite != null)
            sprite.SpriteName = (!IsOn ? DisabledSprite : pressed ? PressedSprite : over ? HoverSprite : null) ?? normal;
        sprite.Shine = over && !pressed && Moves ? Shine : 0;
        sprite.Colour = tint.Set(pressed && Moves, sprite.Colour, sprite.Colour * PressedTint);
    }

    void Write()
    {
        if (DisabledInk is not { } faint || (caption ??= Node.GetBelow<UILabel>(hidden: true)) is not { } label) return;
        label.Colour = ink.Set(!IsOn, label.Colour, faint);
    }

    /// <summary>
    /// A value that the button changes for a while. What somebody else sets meanwhile stays: a tween may scale a
    /// pressed button, and an answer may colour it.
    /// </summary>
    struct Passing<T> where T : struct, IEquatable<T>
    {
        T own, lent;
        bool isOn;

        /// <summary>The value to show, given the one that stands there now.</summary>
        public T Set(bool on, T now, T changed)
        {
            if (on == isOn) return now;
            isOn = on;
            if (on) (own, lent) = (now, changed);
            return on ? changed : now.Equals(lent) ? own : now;
        }
    }
}
