using System.Globalization;
using static StbTrueTypeSharp.StbTrueType;

namespace Hourgate.Engine;

/// <summary>
/// One font of the program, read once and shared by all hosts. All measures are parts of the font size, so they
/// hold at any size and any window scale.
/// </summary>
sealed unsafe class FontFile
{
    /// <summary>Latin first; behind it what it lacks: Hangul, stars and arrows.</summary>
    public static readonly FontFile[] Regular = [new("NotoSans-Regular"), new("NanumSquareRoundR")];
    public static readonly FontFile[] Bold = [new("NotoSans-Bold"), new("NanumSquareRoundB")];

    readonly Lazy<stbtt_fontinfo> font;

    FontFile(string name) => font = new(() => Open(name));

    // The fonts are inside the program: text is measured without content, and an error about missing content can be shown.
    static stbtt_fontinfo Open(string name)
    {
        using var stream = typeof(FontFile).Assembly.GetManifestResourceStream(name + ".ttf")!;
        var data = new byte[stream.Length];
        stream.ReadExactly(data);
        return CreateFont(data, 0) ?? throw new InvalidDataException($"{name}.ttf is no font");
    }

    /// <summary>The font's own number for a character; 0: it has none. For rare syllables of Hangul some have only a blank, which counts as none.</summary>
    public int Glyph(int character)
    {
        var glyph = stbtt_FindGlyphIndex(font.Value, character);
        return CharUnicodeInfo.GetUnicodeCategory(character) == UnicodeCategory.OtherLetter && stbtt_IsGlyphEmpty(font.Value, glyph) != 0 ? 0 : glyph;
    }

    public float Advance(int glyph)
    {
        int advance, bearing;
        stbtt_GetGlyphHMetrics(font.Value, glyph, &advance, &bearing);
        return advance * Scale(1);
    }

    public float Kerning(int glyph, int next) => stbtt_GetGlyphKernAdvance(font.Value, glyph, next) * Scale(1);

    /// <summary>The shape's opacity at a size in pixels, moved right by a part of a pixel; none for a blank.</summary>
    public GlyphMask? Draw(int glyph, float size, float shift)
    {
        int width, height, left, top;
        var pixels = stbtt_GetGlyphBitmapSubpixel(font.Value, Scale(size), Scale(size), shift, 0, glyph, &width, &height, &left, &top);
        if (pixels == null) return null;
        var mask = new GlyphMask(new Span<byte>(pixels, width * height).ToArray(), width, height, left, top);
        stbtt_FreeBitmap(pixels, null);
        return mask;
    }

    float Scale(float size) => stbtt_ScaleForMappingEmToPixels(font.Value, size);
}
