namespace Hourgate.Engine;

/// <summary>Finds the letters of a text in the fonts and keeps their pictures for drawing.</summary>
public sealed class Fonts
{
    readonly Dictionary<int, Letter> regular = [], bold = [];
    readonly Dictionary<(FontFile, int, int), float> kerning = [];

    internal GlyphCache Glyphs { get; } = new();

    /// <summary>Shared by all labels of the host: laying out a text leaves nothing behind but its result.</summary>
    internal TextLayout Layout { get; }

    public Fonts() => Layout = new(this);

    /// <summary>Whether a text can be drawn. Any letter that no font has is the same box.</summary>
    public static bool Have(string text) => text.EnumerateRunes().All(letter => Array.Exists(FontFile.Regular, font => font.Glyph(letter.Value) != 0));

    /// <summary>A character no font has becomes the first font's empty box.</summary>
    internal Letter Find(int character, bool isBold)
    {
        var known = isBold ? bold : regular;
        return known.TryGetValue(character, out var letter) ? letter : known[character] = Look(character, isBold);
    }

    static Letter Look(int character, bool isBold)
    {
        var files = isBold ? FontFile.Bold : FontFile.Regular;
        var font = Array.Find(files, f => f.Glyph(character) != 0) ?? files[0];
        var glyph = font.Glyph(character);
        // Zero-width spaces and joiners steer line breaks and markup; they are never seen.
        var isHidden = character is >= 0x200B and <= 0x200F or 0x2060 or 0xFEFF or < ' ';
        return isHidden ? new(font, 0, 0, true) : new(font, glyph, font.Advance(glyph), character is ' ' or 0xA0 or 0x3000);
    }

    internal float Kerning(in Letter letter, in Letter next)
    {
        if (letter.Font != next.Font || letter.IsBlank || next.IsBlank) return 0;
        var pair = (letter.Font, letter.Glyph, next.Glyph);
        if (!kerning.TryGetValue(pair, out var gap)) kerning[pair] = gap = letter.Font.Kerning(letter.Glyph, next.Glyph);
        return gap;
    }
}

/// <summary>A character as some font shows it. The advance is a part of the font size.</summary>
readonly record struct Letter(FontFile Font, int Glyph, float Advance, bool IsBlank);
