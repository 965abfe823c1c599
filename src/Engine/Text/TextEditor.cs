using System.Globalization;

namespace Hourgate.Engine;

/// <summary>What is written in a text field, with caret and selection. Positions count UTF-16 units.</summary>
sealed class TextEditor
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>The other end of the selection; the caret's own place when nothing is selected.</summary>
    public int Anchor { get; private set; }

    /// <summary>0: no limit.</summary>
    public int Limit { get; set; }

    public int From => Math.Min(Caret, Anchor);
    public int To => Math.Max(Caret, Anchor);
    public string Selected => Text[From..To];
    public int Room => Limit > 0 ? Math.Max(0, Limit - Text.Length + To - From) : int.MaxValue;

    public void Set(string text)
    {
        Text = Cut(OneLine(text), Limit > 0 ? Limit : int.MaxValue);
        Caret = Anchor = Text.Length;
    }

    /// <summary>Puts text in place of the selection, as much as the limit allows.</summary>
    public void Insert(string text)
    {
        text = Cut(OneLine(text), Room);
        var from = From;
        Text = Text[..from] + text + Text[To..];
        Caret = Anchor = from + text.Length;
    }

    public void MoveTo(int place, bool selects)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!selects) Anchor = Caret;
    }

    /// <summary>A selection collapses to its end in the direction of the move.</summary>
    public void Move(int way, bool byWord, bool selects)
    {
        if (!selects && From != To) MoveTo(way < 0 ? From : To, false);
        else MoveTo(Beside(way, byWord), selects);
    }

    public void Erase(int way, bool byWord)
    {
        if (From == To) Caret = Beside(way, byWord);
        Insert("");
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    /// <summary>The word at the caret, without the marks around it. Between two blanks there is none.</summary>
    public void SelectWord()
    {
        Anchor = Caret;
        while (Anchor > 0 && IsOfWord(Text[Anchor - 1])) Anchor--;
        while (Caret < Text.Length && IsOfWord(Text[Caret])) Caret++;
    }

    int Beside(int way, bool byWord)
    {
        var place = Step(Caret, way);
        while (byWord && place > 0 && place < Text.Length && !(Text[place] != ' ' && Text[place - 1] == ' ')) place = Step(place, way);
        return place;
    }

    /// <summary>What looks like one letter counts as one, however many units it is stored in.</summary>
    int Step(int place, int way)
    {
        if (way > 0) return place + StringInfo.GetNextTextElementLength(Text.AsSpan(place));
        var before = 0;
        for (var next = 0; next < place; next += StringInfo.GetNextTextElementLength(Text.AsSpan(next))) before = next;
        return before;
    }

    static bool IsOfWord(char letter) => letter is '\'' or '’' or '_' || !char.IsWhiteSpace(letter) && !char.IsPunctuation(letter);

    static string OneLine(string text) => string.Concat(text.Select(c => char.IsControl(c) ? ' ' : c));

    /// <summary>Never leaves half of a character that takes two units.</summary>
    static string Cut(string text, int most)
    {
        if (text.Length <= most) return text;
        return text[..(most > 0 && char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)];
    }
}
