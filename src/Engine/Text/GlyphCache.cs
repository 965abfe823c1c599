namespace Hourgate.Engine;

/// <summary>
/// Pictures of glyphs at the sizes in use, packed into a few pages. When the pages are full all are dropped and
/// <see cref="Version"/> rises; labels then lay out anew.
/// </summary>
sealed class GlyphCache
{
    const int MostPages = 6;

    readonly record struct Key(FontFile Font, int Glyph, int Size, int Shift, int Stroke);

    readonly Dictionary<Key, Glyph> glyphs = [];
    readonly List<GlyphPage> pages = [];
    long frame;

    public int Version { get; private set; } = 1;
    public int Count => glyphs.Count;

    /// <summary>
    /// Called before a label draws. Pages are dropped between frames only: quads of this frame already point at them.
    /// </summary>
    public void Begin(long now)
    {
        if (frame == now) return;
        frame = now;
        if (pages.Count <= MostPages) return;
        foreach (var page in pages) page.Dispose();
        pages.Clear();
        glyphs.Clear();
        Version++;
    }

    /// <summary>Sends all letters to the graphics card once more.</summary>
    public void Renew()
    {
        foreach (var page in pages) page.Renew();
    }

    /// <summary>
    /// A glyph for a pen at <paramref name="x"/>, all in pixels. Small text is drawn for the nearest quarter of a
    /// pixel: on whole pixels its letters would stand unevenly.
    /// </summary>
    public Glyph Get(in Letter letter, float size, float stroke, float x, out float pen)
    {
        var steps = size < 40 ? 4 : 1;
        var place = MathF.Round(x * steps) / steps;
        pen = MathF.Floor(place);
        var key = new Key(letter.Font, letter.Glyph, (int)MathF.Round(size * 16), (int)((place - pen) * 4), (int)MathF.Round(stroke * 8));
        if (glyphs.TryGetValue(key, out var glyph)) return glyph;
        var mask = letter.Font.Draw(letter.Glyph, key.Size / 16f, key.Shift / 4f);
        if (key.Stroke > 0) mask = mask?.Grow(key.Stroke / 8f);
        return glyphs[key] = mask == null ? default : Store(mask);
    }

    Glyph Store(GlyphMask mask)
    {
        if (mask.Width > GlyphPage.Side - 2 || mask.Height > GlyphPage.Side - 2) return default;
        if (pages.Count == 0 || !pages[^1].TryAdd(mask, out var glyph))
        {
            pages.Add(new());
            pages[^1].TryAdd(mask, out glyph);
        }
        return glyph;
    }
}

/// <summary>Where a glyph's picture is, and its box in pixels from the pen, y up. No page: nothing to draw.</summary>
readonly record struct Glyph(Texture? Page, Box Box, float U0, float V0, float U1, float V1);
