namespace Hourgate.Engine;

/// <summary>
/// Keeps text sharp: once it stands still it is drawn for its size on the screen and on whole pixels. While it moves
/// or grows it is stretched instead, smoothly and without a new glyph for every size on the way.
/// </summary>
public sealed partial class UILabel
{
    /// <summary>Frames without a change until a text counts as standing still. Several pictures may show one frame.</summary>
    const int Settled = 4;

    /// <summary>The size on the screen that the glyphs are made for.</summary>
    float scale = 1;
    float lastScale = 1;
    Vec2? lastPlace;
    long movedIn = -Settled, scaledIn = -Settled;

    void Follow(in Affine at)
    {
        var frame = Host.Clock.Frame;
        var place = new Vec2(at.X, at.Y);
        if (lastPlace != null && place != lastPlace) movedIn = frame;
        lastPlace = place;

        // What has no size yet is about to grow, and would be a blur as long as it does.
        if (at.ScaleY != lastScale || at.ScaleY == 0) scaledIn = frame;
        else if (frame - scaledIn >= Settled && Math.Clamp(at.ScaleY, 0.25f, 4) is var now && Math.Abs(now - scale) > 0.01f) scale = now;
        lastScale = at.ScaleY;
    }

    Affine OnPixels(in Affine at)
    {
        if (Host.Clock.Frame - movedIn < Settled || at is not { B: 0, C: 0 }) return at;
        var screen = Host.Screen;
        return at with { X = Whole(at.X, screen.Width, screen.PixelsPerUnit), Y = Whole(at.Y, screen.Height, screen.PixelsPerUnit) };
    }

    /// <summary>The origin is the screen's middle: half a pixel off where the number of pixels is odd.</summary>
    static float Whole(float place, int side, float pixels)
    {
        var middle = MathF.Round(side * pixels) / 2;
        return (MathF.Round(place * pixels + middle) - middle) / pixels;
    }
}
