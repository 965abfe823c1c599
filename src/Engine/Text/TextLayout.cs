using System.Text;

namespace Hourgate.Engine;

/// <summary>
/// How a text is fitted into a box. A width or height of 0 is no limit. Even lines are about equally long, so that no
/// word stands alone in the last.
/// </summary>
readonly record struct TextRules(float Size, float Width, float Height, bool Wrap, TextOverflow Overflow, bool Even = false);

/// <summary>
/// Splits a text into letters, lines and colours, and finds the size at which it fits. Sizes are parts of the font
/// size until the end, so that the result is the same at every window scale. One instance serves all labels.
/// </summary>
sealed class TextLayout(Fonts fonts)
{
    /// <summary>From one line's middle to the next, as part of the font size. A single line is as tall as the font size.</summary>
    const float LineStep = 1.2f;

    public const int UnitColour = -4;

    const float SmallestSize = 6, LargestSize = 1000, SizeStep = 0.5f;

    public struct Item
    {
        public Letter Letter;
        public int Character;

        /// <summary>The index in the text as written, markup included.</summary>
        public int Source;

        /// <summary>The place in <see cref="Colours"/>; -1: the label's own colour; <see cref="UnitColour"/>: a weaker one.</summary>
        public int Colour;

        /// <summary>From the start of the line, as part of the font size.</summary>
        public float X;

        public readonly float Right => X + Letter.Advance;
    }

    public record struct Line(int Start, int End, float Width);

    readonly Stack<int> outerColours = [];
    Item[] items = new Item[256];
    TextRules rules;

    public int Count { get; private set; }
    public ReadOnlySpan<Item> Items => items.AsSpan(0, Count);
    public List<Line> Lines { get; } = [];
    public List<Colour> Colours { get; } = [];

    /// <summary>The font size that the text got.</summary>
    public float Size { get; private set; }

    /// <summary>Whether some of the text was left out.</summary>
    public bool IsCut { get; private set; }

    public float Width => Widest * Size;
    public float Height => Count == 0 ? 0 : HeightOf(Lines.Count, Size);

    /// <summary>The distance from one line to the next.</summary>
    public float Pitch => Size * LineStep;

    float Widest
    {
        get
        {
            var widest = 0f;
            foreach (var line in Lines) widest = Math.Max(widest, line.Width);
            return widest;
        }
    }

    public void Arrange(ReadOnlySpan<char> text, bool bold, bool markup, in TextRules by)
    {
        rules = by;
        // A size that went wrong in somebody's sum must not keep the search below busy for ever.
        Size = by.Size is > 0 and <= LargestSize ? by.Size : SmallestSize;
        IsCut = false;
        Read(text, bold, markup);
        if (by.Overflow == TextOverflow.Shrink) Shrink();
        else Break(Size, out _);
        if (by.Overflow == TextOverflow.Clamp) Cut(bold);
        if (by.Even && by.Width > 0 && Lines.Count > 1 && !IsCut) Even();
    }

    void Read(ReadOnlySpan<char> text, bool bold, bool markup)
    {
        Count = 0;
        Colours.Clear();
        outerColours.Clear();
        var (colour, unit) = (-1, 0); // the end of the last unit
        for (var i = 0; i < text.Length;)
        {
            if (markup && text[i] == '[' && Markup.Read(text[i..], out var mark) is > 0 and var length)
            {
                i += length;
                if (mark is { } next)
                {
                    outerColours.Push(colour);
                    colour = Colours.Count;
                    Colours.Add(next);
                }
                else if (!outerColours.TryPop(out colour)) colour = -1;
                continue;
            }
            if (markup && i > 0 && char.IsAsciiDigit(text[i - 1])) unit = i + UnitAt(text[i..]);
            Rune.DecodeFromUtf16(text[i..], out var rune, out var used);
            if (Count == items.Length) Array.Resize(ref items, Count * 2);
            var drawn = i < unit && rune.Value == 'l' ? 'ℓ' : rune.Value;
            items[Count++] = new() { Letter = fonts.Find(drawn, bold && i >= unit), Character = rune.Value, Source = i, Colour = i < unit && colour < 0 ? UnitColour : colour };
            i += used;
        }
    }

    /// <summary>
    /// The length of the letters that belong to a number before them, such as those of thousands and millions: few, and then no
    /// more. They are thin and faint, and an l is written by hand, or 1.6l would pass for 1.61.
    /// </summary>
    static int UnitAt(ReadOnlySpan<char> text)
    {
        const int longest = 2;
        var length = 0;
        while (length < text.Length && char.IsAsciiLetterLower(text[length])) length++;
        return length <= longest && !(length < text.Length && char.IsLetterOrDigit(text[length])) ? length : 0;
    }

    void Shrink()
    {
        if (!rules.Wrap)
        {
            Break(Size, out _);
            if (rules.Width > 0 && Width > rules.Width) Size = rules.Width / Widest;
            if (rules.Height > 0 && Height > rules.Height) Size = rules.Height / HeightOf(Lines.Count, 1);
            // Few sizes mean few different glyphs to keep.
            if (Size < rules.Size) Size = Math.Max(SmallestSize, MathF.Floor(Size / SizeStep) * SizeStep);
            return;
        }
        while (true)
        {
            Break(Size, out var splitWord);
            var fits = !splitWord && (rules.Height <= 0 || Height <= rules.Height);
            if (fits || Size - SizeStep < SmallestSize) return;
            Size -= SizeStep;
        }
    }

    /// <summary>Finds the narrowest box that takes no more lines.</summary>
    void Even()
    {
        const int Steps = 6;
        var lines = Lines.Count;
        var (tooNarrow, width) = (0f, rules.Width);
        for (var i = 0; i < Steps; i++)
        {
            rules = rules with { Width = (tooNarrow + width) / 2 };
            Break(Size, out var splitWord);
            if (splitWord || Lines.Count > lines) tooNarrow = rules.Width; else width = rules.Width;
        }
        rules = rules with { Width = width };
        Break(Size, out _);
    }

    /// <summary>Leaves out what doesn't fit, with an ellipsis in its place.</summary>
    void Cut(bool bold)
    {
        var most = rules.Height > 0 ? Math.Max(1, 1 + (int)((rules.Height - Size) / Pitch + 0.001f)) : int.MaxValue;
        var isTooLong = Lines.Count > most;
        if (isTooLong) Lines.RemoveRange(most, Lines.Count - most);
        var width = rules.Width > 0 ? rules.Width / Size : float.MaxValue;
        for (var i = 0; i < Lines.Count; i++)
        {
            if (Lines[i].Width <= width + 0.001f && !(isTooLong && i == most - 1)) continue;
            Lines[i] = End(Lines[i], width, fonts.Find('…', bold));
            IsCut = true;
        }
    }

    Line End(Line line, float width, in Letter ellipsis)
    {
        var end = line.End;
        // The ellipsis takes the place of the first letter left out, so there must be one.
        if (end == Count) end--;
        while (end > line.Start && (items[end - 1].Right + ellipsis.Advance > width || items[end - 1].Letter.IsBlank)) end--;
        var x = end > line.Start ? items[end - 1].Right : 0;
        items[end] = items[end] with { Letter = ellipsis, Character = '…', X = x, Colour = items[Math.Max(line.Start, end - 1)].Colour };
        return new(line.Start, end + 1, x + ellipsis.Advance);
    }

    /// <summary>Fills <see cref="Lines"/>; a word longer than a line is split.</summary>
    void Break(float size, out bool splitWord)
    {
        Lines.Clear();
        splitWord = false;
        var width = rules.Wrap && rules.Width > 0 ? rules.Width / size + 0.001f : float.MaxValue;
        int start = 0, wordStart = -1;
        for (var i = 0; i < Count; i++)
        {
            ref var item = ref items[i];
            if (item.Character == '\n')
            {
                Lines.Add(new(start, i, i > start ? items[i - 1].Right : 0));
                (start, wordStart) = (i + 1, -1);
                continue;
            }
            item.X = i > start ? items[i - 1].Right + fonts.Kerning(items[i - 1].Letter, item.Letter) : 0;
            if (item.Right > width && !item.Letter.IsBlank && i > start)
            {
                splitWord |= wordStart < 0;
                var next = wordStart < 0 ? i : wordStart;
                var end = next;
                while (end > start && items[end - 1].Letter.IsBlank) end--;
                Lines.Add(new(start, end, end > start ? items[end - 1].Right : 0));
                (start, wordStart) = (next, -1);
                i = next - 1;
                continue;
            }
            if (EndsWord(item.Character)) wordStart = i + 1;
        }
        if (Count > 0) Lines.Add(new(start, Count, Count > start ? items[Count - 1].Right : 0));
    }

    /// <summary>Hangul is written with spaces and breaks at them; Chinese and Japanese break anywhere.</summary>
    static bool EndsWord(int c) => c is ' ' or '\t' or '-' or 0x200B or >= 0x3000 and <= 0x30FF or >= 0x4E00 and <= 0x9FFF;

    public static float HeightOf(int lines, float size) => lines * size + (lines - 1) * size * (LineStep - 1);
}
