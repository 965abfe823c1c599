namespace Hourgate.Engine;

/// <summary>Fills the label, and draws selection and caret beneath it.</summary>
public sealed partial class UITextField
{
    const double Blink = 0.5;

    static readonly Colour SelectionColour = Colour.FromRgb(0x6a4bc0).Fade(0.35f);

    readonly List<Box> selection = [];
    readonly List<float> places = [];
    Box caret;
    double caretShown;

    /// <summary>The first character in view: a long line moves along with the caret.</summary>
    int first;

    void Refresh()
    {
        if (Label == null) return;
        var (text, place) = (editor.Text, IsFocused ? editor.Caret : 0);
        if (IsFocused && composed != "") (text, place) = (text.Insert(place, composed), place + composedCaret);
        if (!IsFocused || text == "") first = 0;
        Label.Colour = text == "" ? PlaceholderColour : textColour;
        Label.Text = text == "" ? placeholder : InView(text, place);
        if (!IsFocused) return;
        caretShown = Host.Clock.Time;
        caret = Here(Label.CaretAt(place - first));
        Mark(composed == "" ? editor.From : editor.Caret, composed == "" ? editor.To : editor.Caret + composed.Length);
    }

    /// <summary>The part of a long line that fits the label and has the caret in it.</summary>
    string InView(string text, int place)
    {
        if (Label.Wrap) return text;
        var room = Label.Width;
        Label.MeasureLetters(text, places);
        first = Math.Min(first, place);
        while (first < place && places[place] - places[first] > room) first++;
        // After deleting, the text comes back to fill the field.
        while (first > 0 && places[^1] - places[first - 1] <= room) first--;
        var end = text.Length;
        while (end > place && places[end] - places[first] > room) end--;
        return text[first..end];
    }

    void Mark(int from, int to)
    {
        selection.Clear();
        Label.AddBoxes(from - first, to - first, selection);
        for (var i = 0; i < selection.Count; i++) selection[i] = Here(selection[i]);
    }

    /// <summary>From the label's coordinates to the field's.</summary>
    Box Here(in Box box) => Label.Node.PlacementIn(Node).Bounds(box);

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (!IsFocused) return;
        foreach (var box in selection) Fill(list, look, composed == "" ? box : box with { Top = box.Bottom + 2 }, SelectionColour);
        if ((Host.Clock.Time - caretShown) % (2 * Blink) < Blink) Fill(list, look, caret with { Right = caret.Left + 2 }, textColour);
    }

    void Fill(DrawList list, in Look look, in Box box, Colour colour) =>
        list.Add(Host.Sprites.White.Texture, look.At, box, 0, 0, 1, 1, new Ink(colour, look.Alpha));
}
