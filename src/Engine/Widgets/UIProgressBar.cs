namespace Hourgate.Engine;

/// <summary>Shows a ratio by the length of its fill.</summary>
public class UIProgressBar : Component
{
    float value;
    float fullWidth, left, shownWidth = -1, shownValue = -1;
    UIWidget? fill;

    /// <summary>From 0 to 1; what lies beyond is cut off, and what isn't a number counts as 0.</summary>
    public float Value
    {
        get => value;
        set => this.value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    }

    /// <summary>What grows; unset: the child called "Fill".</summary>
    public UIWidget? Fill
    {
        get => fill ??= Node.Find<UIWidget>("Fill");
        set => fill = value;
    }

    /// <summary>The room between the fill and the edges of the track.</summary>
    public float Inset { get; set; } = 4;

    /// <summary>The shortest fill that still looks right; at 0 it is hidden.</summary>
    public float ShortestFill { get; set; } = 16;

    /// <summary>Shows an amount of a whole; 0 when the whole is 0.</summary>
    public void Set(double amount, double whole) => Value = whole > 0 ? (float)(amount / whole) : 0;

    protected override void OnEnabled() => Show();
    protected override void OnLateFrame() => Show();

    /// <summary>The track from its left end to its right one, in the node's coordinates.</summary>
    protected (float Left, float Width) Track
    {
        get
        {
            if (Node.Get<UIWidget>() is { } track) return (track.Area.Left + Inset, track.Width - Inset * 2);
            if (fullWidth == 0 && Fill is { } own) (left, fullWidth) = (own.Node.Position.X + own.Area.Left, own.Width);
            return (left, fullWidth);
        }
    }

    protected virtual void Show()
    {
        var (start, width) = Track;
        if (Fill is not { } bar || shownValue == value && shownWidth == width) return;
        (shownValue, shownWidth) = (value, width);
        if (bar is UISprite { Fill: not FillKind.None } sprite)
        {
            sprite.FillAmount = value;
            return;
        }
        bar.Node.SetActive(value > 0);
        bar.Width = Math.Max(Math.Min(ShortestFill, width), width * value);
        bar.Node.MoveTo(start + bar.Pivot.X * bar.Width, bar.Node.Position.Y);
    }
}
