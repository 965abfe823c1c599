namespace Hourgate.Engine;

/// <summary>Lays the text out when something changed, and draws the kept result in every other frame.</summary>
public sealed partial class UILabel
{
    /// <summary>Half the height of a capital, as part of the font size.</summary>
    const float HalfCapital = 0.357f;

    /// <summary>What a quad belongs to, instead of a place among the colours of the text.</summary>
    const int OwnColour = -1, OutlineInk = -2, ShadowInk = -3;

    struct Quad
    {
        public Glyph Glyph;
        public Box Box;
        public int Colour, Letter;
    }

    // What the kept layout was made for. Colours aren't part of it: tinting a text costs nothing.
    record struct Made(Box Area, float Scale, int Glyphs, TextAlign Align, TextVertical Vertical, float Outline, Vec2 Shadow);

    /// <summary>What came of the text in a box of that width and height.</summary>
    record struct Fitted(float Width, float Height, Vec2 Size, float FontSize, bool IsCut, int Letters);

    bool isFitted, isBuilt;
    Fitted fitted;

    Quad[] quads = [];
    int quadCount;
    Colour[] colours = [];
    Made made;

    /// <summary>A text in a row breaks its line before its letters get smaller than this part of their size.</summary>
    const float LeastInOneLine = 0.9f;

    float MostWidth => maxWidth > 0 && rowRoom.X > 0 ? Math.Min(maxWidth, rowRoom.X) : Math.Max(maxWidth, rowRoom.X);

    TextRules Rules => overflow == TextOverflow.Grow && !wrap ? new(fontSize, MostWidth, 0, false, TextOverflow.Shrink)
        : overflow == TextOverflow.Grow && maxLines > 0 ? new(fontSize, base.Width, TextLayout.HeightOf(maxLines, fontSize), true, TextOverflow.Clamp, IsCentred)
        : new(fontSize, base.Width, base.Height, wrap, overflow, IsCentred);

    bool IsCentred => Align == TextAlign.Centre || Align == TextAlign.Auto && Pivot.X == 0.5f;

    ref readonly Fitted Fit()
    {
        if (!isFitted || fitted.Width != base.Width || fitted.Height != base.Height) Keep(Arrange());
        return ref fitted;
    }

    TextLayout Arrange()
    {
        var layout = Host.Fonts.Layout;
        layout.Arrange(text.AsSpan(0, length), bold, markup, Rules);
        if (rowRoom.Y > 0 && layout.Size < fontSize * LeastInOneLine)
            layout.Arrange(text.AsSpan(0, length), bold, markup, new(fontSize, MostWidth, rowRoom.Y, true, TextOverflow.Shrink, IsCentred));
        return layout;
    }

    void Keep(TextLayout layout)
    {
        isFitted = true;
        fitted = new(base.Width, base.Height, new(layout.Width, layout.Height), layout.Size, layout.IsCut, layout.Count);
    }

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (length == 0 || look.Alpha <= 0) return;
        var glyphs = Host.Fonts.Glyphs;
        glyphs.Begin(Host.Clock.Frame);
        Follow(look.At);
        var wanted = new Made(Area, scale * Host.Screen.PixelsPerUnit, glyphs.Version, Align, Vertical, Outline, Shadow);
        if (!isBuilt || wanted != made) Build(glyphs, wanted);

        var at = OnPixels(look.At);
        var current = int.MinValue;
        Ink ink = default;
        for (var i = 0; i < quadCount; i++)
        {
            ref var quad = ref quads[i];
            if (quad.Letter >= VisibleLetters) continue;
            if (quad.Colour != current)
            {
                current = quad.Colour;
                ink = new(ColourOf(current), look.Alpha);
            }
            list.Add(quad.Glyph.Page!, at, quad.Box, quad.Glyph.U0, quad.Glyph.V0, quad.Glyph.U1, quad.Glyph.V1, ink);
        }
    }

    /// <summary>The label's own opacity fades marked letters, outline and shadow as well.</summary>
    Colour ColourOf(int colour) => colour switch
    {
        OwnColour => Colour,
        TextLayout.UnitColour => Colour.Fade(0.65f),
        OutlineInk => OutlineColour.Fade(Colour.A),
        ShadowInk => ShadowColour.Fade(Colour.A),
        _ => colours[colour].Fade(Colour.A),
    };

    void Build(GlyphCache glyphs, in Made wanted)
    {
        var layout = Arrange();
        Keep(layout);
        if (colours.Length < layout.Colours.Count) colours = new Colour[layout.Colours.Count];
        layout.Colours.CopyTo(colours);
        quadCount = 0;
        // Back to front. The shadow is that of the outline where there is one.
        if (Shadow != Vec2.Zero) Put(layout, glyphs, wanted, Outline, Shadow, ShadowInk);
        if (Outline > 0) Put(layout, glyphs, wanted, Outline, Vec2.Zero, OutlineInk);
        Put(layout, glyphs, wanted, 0, Vec2.Zero, null);
        made = wanted;
        isBuilt = true;
    }

    void Put(TextLayout layout, GlyphCache glyphs, in Made wanted, float stroke, Vec2 offset, int? colour)
    {
        var area = wanted.Area;
        var size = layout.Size;
        var y = FirstLine(layout, area) - HalfCapital * size + offset.Y;
        foreach (var line in layout.Lines)
        {
            var x = Start(line.Width * size, area) + offset.X;
            for (var i = line.Start; i < line.End; i++)
            {
                var item = layout.Items[i];
                if (item.Letter.IsBlank) continue;
                var glyph = glyphs.Get(item.Letter, size * wanted.Scale, stroke * wanted.Scale, (x + item.X * size) * wanted.Scale, out var pen);
                if (glyph.Page == null) continue;
                if (quadCount == quads.Length) Array.Resize(ref quads, Math.Max(8, quadCount * 2));
                var baseline = MathF.Round(y * wanted.Scale);
                var pixels = glyph.Box.Offset(new(pen, baseline));
                var box = new Box(pixels.Left / wanted.Scale, pixels.Bottom / wanted.Scale, pixels.Right / wanted.Scale, pixels.Top / wanted.Scale);
                quads[quadCount++] = new() { Glyph = glyph, Box = box, Colour = colour ?? item.Colour, Letter = i };
            }
            y -= layout.Pitch;
        }
    }

    /// <summary>The left end of a line.</summary>
    float Start(float width, in Box area)
    {
        var align = Align != TextAlign.Auto ? Align : Pivot.X < 0.25f ? TextAlign.Left : Pivot.X > 0.75f ? TextAlign.Right : TextAlign.Centre;
        return align switch
        {
            TextAlign.Left => area.Left,
            TextAlign.Right => area.Right - width,
            _ => (area.Left + area.Right - width) / 2,
        };
    }

    /// <summary>The middle of the first line.</summary>
    float FirstLine(TextLayout layout, in Box area)
    {
        var vertical = Vertical != TextVertical.Auto ? Vertical : Pivot.Y > 0.75f ? TextVertical.Top : Pivot.Y < 0.25f ? TextVertical.Bottom : TextVertical.Middle;
        var top = vertical switch
        {
            TextVertical.Top => area.Top,
            TextVertical.Bottom => area.Bottom + layout.Height,
            _ => (area.Top + area.Bottom + Math.Max(layout.Height, layout.Size)) / 2,
        };
        return top - layout.Size / 2;
    }
}
