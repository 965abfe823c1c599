/*
 * Fills a draw list with the quads of one sprite widget, choosing between three ways of drawing. A
 * clockwise or anticlockwise fill becomes a pie and ignores borders; otherwise a sprite with
 * borders is cut into nine pieces, and one without becomes a single piece. Straight fills are cut
 * in one place, where each piece is clipped to the shown part of the widget. No state is kept
 * between calls.
 */
namespace Hourgate.Engine;

/// <summary>Turns a stretched, mirrored, partly filled sprite into quads.</summary>
static class SpriteDrawing
{
    public static void Draw(DrawList list, Sprite sprite, UISprite widget, in Affine at, Ink ink)
    {
        var area = widget.Area;
        var place = at;
        if (widget.FlipX || widget.FlipY)
        {
            float sx = widget.FlipX ? -1 : 1, sy = widget.FlipY ? -1 : 1;
            // Mirrors about the middle of the area, so the widget stays in place: with sides at 10
            // and 30, x = 10 lands on -10 + 40 = 30. Fills are worked out before this, so they are
            // mirrored too.
            place = at * new Affine(sx, 0, 0, sy, widget.FlipX ? area.Left + area.Right : 0, widget.FlipY ? area.Bottom + area.Top : 0);
        }
        if (widget.Fill is FillKind.Clockwise or FillKind.Anticlockwise) Round(list, sprite, widget, place, Covered(sprite, area), ink);
        else if (sprite.Borders.Any) Sliced(list, sprite, widget, place, area, ink);
        else Scaled(list, sprite, widget, place, area, ink);
    }

    static void Scaled(DrawList list, Sprite sprite, UISprite widget, in Affine at, in Box area, Ink ink)
    {
        Piece(list, sprite, at, Covered(sprite, area), sprite.U0, sprite.V0, sprite.U1, sprite.V1, Shown(widget, area), ink);
    }

    /// <summary>Where the drawing itself lies, without its empty margins.</summary>
    static Box Covered(Sprite sprite, in Box area)
    {
        // The sprite's area is measured from its centre. A left edge at -40 in a sprite 100 wide,
        // drawn 200 wide, lies 80 left of the middle.
        float sx = area.Width / sprite.Width, sy = area.Height / sprite.Height;
        var c = area.Centre;
        return new(c.X + sprite.Area.Left * sx, c.Y + sprite.Area.Bottom * sy, c.X + sprite.Area.Right * sx, c.Y + sprite.Area.Top * sy);
    }

    /// <summary>
    /// Nine pieces: corners keep their size, edges stretch one way, the middle both. A widget smaller than its
    /// corners squeezes them.
    /// </summary>
    static void Sliced(DrawList list, Sprite sprite, UISprite widget, in Affine at, in Box area, Ink ink)
    {
        var b = sprite.Borders;
        var shown = Shown(widget, area);
        // Borders of 20 and 20 in a width of 30 give 0.75, so each takes 15 and nothing is left
        // for the middle. The inner Max avoids dividing by zero without borders.
        float kx = Math.Min(1, area.Width / Math.Max(1, b.Left + b.Right)), ky = Math.Min(1, area.Height / Math.Max(1, b.Top + b.Bottom));
        // Where a pair of borders is 0 that side is drawn as one stretched piece.
        Span<float> x = [area.Left, area.Left + b.Left * kx, area.Right - b.Right * kx, area.Right];
        // From top to bottom, in step with v, which grows downwards while y grows upwards.
        Span<float> y = [area.Top, area.Top - b.Top * ky, area.Bottom + b.Bottom * ky, area.Bottom];
        float du = (sprite.U1 - sprite.U0) / sprite.Width, dv = (sprite.V1 - sprite.V0) / sprite.Height;
        Span<float> u = [sprite.U0, sprite.U0 + b.Left * du, sprite.U1 - b.Right * du, sprite.U1];
        Span<float> v = [sprite.V0, sprite.V0 + b.Top * dv, sprite.V1 - b.Bottom * dv, sprite.V1];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (x[column + 1] > x[column] && y[row] > y[row + 1])
                    Piece(list, sprite, at, new(x[column], y[row + 1], x[column + 1], y[row]), u[column], v[row], u[column + 1], v[row + 1], shown, ink);
    }

    static void Piece(DrawList list, Sprite sprite, in Affine at, in Box box, float u0, float v0, float u1, float v1, in Box shown, Ink ink)
    {
        var cut = box.Intersect(shown);
        if (cut.IsEmpty) return;
        // Texture coordinates shrink with the cut, so a partial fill hides the rest instead of
        // squeezing the picture: a quarter of a box shows a quarter of its u range.
        float du = (u1 - u0) / box.Width, dv = (v1 - v0) / box.Height;
        list.Add(sprite.Texture, at, cut,
            u0 + (cut.Left - box.Left) * du, v0 + (box.Top - cut.Top) * dv,
            u1 - (box.Right - cut.Right) * du, v1 - (cut.Bottom - box.Bottom) * dv, ink);
    }

    static Box Shown(UISprite widget, in Box area)
    {
        // Measured on the whole widget, so a sprite's empty margins count towards the amount.
        var part = Math.Clamp(widget.FillAmount, 0, 1);
        return widget.Fill switch
        {
            FillKind.Right => area with { Right = area.Left + area.Width * part },
            FillKind.Left => area with { Left = area.Right - area.Width * part },
            FillKind.Up => area with { Top = area.Bottom + area.Height * part },
            FillKind.Down => area with { Bottom = area.Top - area.Height * part },
            _ => area,
        };
    }

    /// <summary>A pie that starts at twelve o'clock, in eighths so that each wedge ends on a corner or a side.</summary>
    static void Round(DrawList list, Sprite sprite, UISprite widget, Affine place, Box area, Ink ink)
    {
        var part = Math.Clamp(widget.FillAmount, 0, 1);
        var way = widget.Fill == FillKind.Clockwise ? 1 : -1;
        var middle = Corner(0, 0);
        // At 0.3 this makes three wedges, ending at 0.125, 0.25 and 0.3; at 0 none. The middle
        // given twice turns a quad into a triangle.
        for (var i = 0; i < 8 && i / 8f < part; i++)
            list.Add(sprite.Texture, middle, Edge(i / 8f), Edge(Math.Min((i + 1) / 8f, part)), middle);

        Corner Edge(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * way * MathF.Tau);
            // Dividing by the larger one moves the point from the circle out to the square: an
            // eighth of a turn gives (1, 1), a corner.
            var reach = Math.Max(Math.Abs(sin), Math.Abs(cos));
            return Corner(sin / reach, cos / reach);
        }

        Corner Corner(float x, float y)
        {
            var c = area.Centre;
            return new(place.Apply(c.X + x * area.Width / 2, c.Y + y * area.Height / 2),
                (sprite.U0 + sprite.U1) / 2 + x * (sprite.U1 - sprite.U0) / 2, (sprite.V0 + sprite.V1) / 2 - y * (sprite.V1 - sprite.V0) / 2, ink);
        }
    }
}
