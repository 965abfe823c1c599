namespace Hourgate.Engine;

/// <summary>
/// A text in a box. Without a width it is a single point that the text runs from, to the side that
/// <see cref="Align"/> tells.
/// </summary>
public sealed partial class UILabel : UIWidget
{
    char[] text = [];
    int length;
    string? written = "";
    string? key;
    float fontSize = 24, maxWidth;
    int maxLines;
    Vec2 rowRoom;
    bool bold, wrap, markup = true;
    TextOverflow overflow;

    public string Text
    {
        get => written ??= new(text, 0, length);
        set
        {
            Write(value);
            written = value;
        }
    }

    /// <summary>Shows the text with this key. Setting <see cref="Text"/> later replaces it.</summary>
    [Names("text")]
    public string? Key
    {
        get => key;
        set
        {
            key = value;
            if (value != null) Text = Host.Texts.Get(value);
        }
    }

    /// <summary>Colour marks in the text work. Off for what players wrote.</summary>
    public bool Markup { get => markup; set => Change(ref markup, value); }

    public float FontSize { get => fontSize; set => Change(ref fontSize, value); }
    public bool Bold { get => bold; set => Change(ref bold, value); }

    /// <summary>Breaks lines between words at the width of the box.</summary>
    public bool Wrap { get => wrap; set => Change(ref wrap, value); }

    /// <summary>What happens to a text larger than the box.</summary>
    public TextOverflow Overflow { get => overflow; set => Change(ref overflow, value); }

    /// <summary>The font of a growing line gets smaller where it would be wider than this; 0: it grows without end.</summary>
    public float MaxWidth { get => maxWidth; set => Change(ref maxWidth, value); }

    /// <summary>A growing text with more lines than this ends with an ellipsis; 0: it grows without end.</summary>
    public int MaxLines { get => maxLines; set => Change(ref maxLines, value); }

    /// <summary>What the row around a growing label leaves for it; a width of 0: no bounds.</summary>
    internal Vec2 RowRoom { get => rowRoom; set => Change(ref rowRoom, value); }

    public TextAlign Align { get; set; }

    /// <summary>Lines stand in the middle of the box by their capitals unless told otherwise.</summary>
    public TextVertical Vertical { get; set; }

    /// <summary>The width of the outline around the letters; 0: none.</summary>
    public float Outline { get; set; }
    public Colour OutlineColour { get; set; } = Colour.Ink;

    /// <summary>A copy beneath the text, moved by this; none at (0, 0).</summary>
    public Vec2 Shadow { get; set; }
    public Colour ShadowColour { get; set; } = Colour.Ink;

    /// <summary>How many letters show, counted without markup, while the text keeps its place.</summary>
    public int VisibleLetters { get; set; } = int.MaxValue;

    public override Vec2? NaturalSize => TextSize;

    public override float Width
    {
        get => overflow == TextOverflow.Grow && !wrap ? TextSize.X : base.Width;
        set => base.Width = value;
    }

    public override float Height
    {
        get => overflow == TextOverflow.Grow ? TextSize.Y : base.Height;
        set => base.Height = value;
    }

    /// <summary>The size of the text as shown, without markup.</summary>
    public Vec2 TextSize => Fit().Size;

    /// <summary>The font size after shrinking.</summary>
    public float ShownFontSize => Fit().FontSize;

    /// <summary>Whether letters were left out for want of space.</summary>
    public bool IsCut => Fit().IsCut;

    /// <summary>Letters of the text, without markup.</summary>
    public int LetterCount => Fit().Letters;

    /// <summary>The size that another text would have in this label.</summary>
    public Vec2 Measure(ReadOnlySpan<char> other)
    {
        var layout = Host.Fonts.Layout;
        layout.Arrange(other, bold, markup, Rules);
        return new(layout.Width, layout.Height);
    }

    internal void Write(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(text.AsSpan(0, length))) return;
        if (value.Length > text.Length) text = new char[Math.Max(value.Length, 16)];
        value.CopyTo(text);
        length = value.Length;
        written = null;
        isFitted = isBuilt = false;
    }

    void Change<T>(ref T field, T value) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isFitted = isBuilt = false;
    }
}

/// <summary>Where lines begin. Auto: at the side where the widget's pivot is.</summary>
public enum TextAlign { Auto, Left, Centre, Right }

/// <summary>Where in the box the lines stand. Auto: at the side where the widget's pivot is.</summary>
public enum TextVertical { Auto, Top, Middle, Bottom }

public enum TextOverflow
{
    /// <summary>The font gets smaller until the text fits.</summary>
    Shrink,

    /// <summary>The rest is left out, with an ellipsis.</summary>
    Clamp,

    /// <summary>The box takes the size of the text; with wrapping it keeps its width.</summary>
    Grow,
}
