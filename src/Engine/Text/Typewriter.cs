namespace Hourgate.Engine;

/// <summary>Shows the text of the label on the same node letter by letter; lines and colours stay where they are.</summary>
public sealed class Typewriter : Component
{
    UILabel? label;
    float shown;

    public float LettersPerSecond { get; set; } = 30;

    public bool IsTyping { get; private set; }

    /// <summary>The whole text is out, by itself or through <see cref="Finish"/>.</summary>
    public Handlers Finished { get; } = new();

    protected override void OnCreated() => label = Node.Get<UILabel>();

    /// <summary>Begins with the first letter of the text that the label has now.</summary>
    public void Restart()
    {
        if (label == null) return;
        IsTyping = true;
        shown = 0;
        label.VisibleLetters = 1;
    }

    /// <summary>Goes on with more text, after some line breaks; what is out stays out.</summary>
    public void Append(string text, int lineBreaks = 0)
    {
        if (label == null) return;
        if (!IsTyping) shown = label.LetterCount + lineBreaks;
        IsTyping = true;
        label.Text += new string('\n', lineBreaks) + text;
        label.VisibleLetters = (int)shown + 1;
    }

    /// <summary>Shows the rest at once.</summary>
    public void Finish()
    {
        if (!IsTyping || label == null) return;
        IsTyping = false;
        label.VisibleLetters = int.MaxValue;
        Finished.Call(this);
    }

    protected override void OnFrame()
    {
        if (!IsTyping || label == null) return;
        shown += Host.Clock.Delta * LettersPerSecond;
        label.VisibleLetters = (int)shown + 1;
        if (shown >= label.LetterCount) Finish();
    }
}
