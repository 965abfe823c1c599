namespace Hourgate.Engine;

/// <summary>
/// What screens do to widgets that a layout may leave out: nothing happens to one that isn't there, or is there no
/// longer.
/// </summary>
public static partial class Tolerant
{
    public static void Show(this Node? node, bool shown = true) => node.OrNone()?.SetActive(shown);

    /// <summary>Shows or hides the widget's whole node.</summary>
    public static void Show(this Component? widget, bool shown = true) => widget.OrNone()?.Node.SetActive(shown);

    public static void SetSprite(this UISprite? sprite, string? name)
    {
        if (sprite.Exists()) sprite.SpriteName = name;
    }

    public static void SetColour(this UIWidget? widget, Colour colour)
    {
        if (widget.Exists()) widget.Colour = colour;
    }

    public static void SetAlpha(this UIWidget? widget, float alpha)
    {
        if (widget.Exists()) widget.Alpha = alpha;
    }

    public static void SetEnabled(this UIButton? button, bool enabled)
    {
        if (button.Exists()) button.IsEnabled = enabled;
    }

    /// <summary>Adds a lasting handler; one that is there already isn't added again.</summary>
    public static void OnClick(this UIButton? button, Action handler) => button.OrNone()?.Clicked.Add(handler);

    public static void SetValue(this UIToggle? toggle, bool on)
    {
        if (toggle.Exists()) toggle.Value = on;
    }

    public static void SetValue(this UIProgressBar? bar, double amount, double whole = 1) => bar.OrNone()?.Set(amount, whole);
}
