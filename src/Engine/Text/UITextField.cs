namespace Hourgate.Engine;

/// <summary>
/// A field to write in, shown by the label below it. A label with wrapping shows several lines; what is written has
/// no line breaks either way.
/// </summary>
public sealed partial class UITextField : UIWidget, ITouchable, ITypist
{
    readonly TextEditor editor = new();
    Colour textColour;
    string placeholder = "";
    string? placeholderKey;
    string given = "";
    UITextField? last; // the one whose next this is

    /// <summary>What is written. Setting it tells nobody.</summary>
    public string Text
    {
        get => editor.Text;
        set
        {
            editor.Set(value);
            given = editor.Text;
            Refresh();
        }
    }

    /// <summary>Shown while nothing is written.</summary>
    public string Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Refresh();
        }
    }

    [Names("text")]
    public string? PlaceholderKey
    {
        get => placeholderKey;
        set
        {
            placeholderKey = value;
            if (value != null) Placeholder = Host.Texts.Get(value);
        }
    }

    public Colour PlaceholderColour { get; set; } = new(0.5f, 0.5f, 0.5f);

    /// <summary>The most UTF-16 units that can be written; 0: no limit.</summary>
    public int CharacterLimit { get => editor.Limit; set => editor.Limit = value; }

    /// <summary>Where Tab leads, and return in a field of one line, to write something else in place of what stands there. Shift and Tab lead back.</summary>
    public UITextField? Next
    {
        get;
        set
        {
            field = value;
            value?.last = this;
        }
    }

    /// <summary>Losing the keyboard submits too, before the click that took it away does anything.</summary>
    public bool SubmitsOnLeave { get; set; }

    /// <summary>The return key was pressed in a field of one line without a next, or the field left: see <see cref="SubmitsOnLeave"/>.</summary>
    public Handlers Submitted { get; } = new();

    /// <summary>The keyboard came to the field, or left it.</summary>
    public Handlers<bool> FocusChanged { get; } = new();

    /// <summary>The label that shows the text: the first one below, made here if there is none.</summary>
    public UILabel Label { get; private set; } = null!;

    public bool IsFocused => Host.Input.Typist == this;

    public void Focus() => Host.Input.Focus(this);

    /// <summary>Takes the keyboard. What is typed then replaces what stands there.</summary>
    public void Replace()
    {
        Focus();
        isChosen = true;
        editor.SelectAll();
        Refresh();
    }

    protected override void OnCreated()
    {
        Label = Node.GetBelow<UILabel>(true) ?? MakeLabel();
        Label.Markup = false;
        textColour = Label.Colour;
        Refresh();
    }

    protected override void OnDisabled()
    {
        if (IsFocused) Host.Input.Focus(null);
    }

    UILabel MakeLabel()
    {
        var label = new Node("Label", Node).Add<UILabel>();
        (label.Width, label.Height, label.Pivot) = (Width - 24, Height, Pivot);
        label.Align = TextAlign.Left;
        return label;
    }

    void Submit() => Submitted.Call(this);
}
