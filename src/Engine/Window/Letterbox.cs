using Microsoft.Xna.Framework;

namespace Hourgate.Engine;

/// <summary>Where the virtual screen lies among the pixels of a window: whole, centred, as large as fits.</summary>
public readonly record struct Letterbox(int Left, int Top, int Width, int Height, float PixelsPerUnit)
{
    public static Letterbox Fit(Screen screen, int width, int height)
    {
        var scale = Math.Min(width / (float)screen.Width, height / (float)screen.Height);
        int w = (int)MathF.Round(screen.Width * scale), h = (int)MathF.Round(screen.Height * scale);
        return new((width - w) / 2, (height - h) / 2, w, h, scale);
    }

    /// <summary>The place on the virtual screen of a pixel, such as the one under the pointer.</summary>
    public Vec2 ToUnits(float x, float y) =>
        PixelsPerUnit > 0 ? new((x - Left - Width / 2f) / PixelsPerUnit, (Height / 2f - (y - Top)) / PixelsPerUnit) : Vec2.Zero;

    /// <summary>The pixels that a clip box covers; none: the whole virtual screen, without the bars.</summary>
    internal Rectangle ToPixels(in Box? clip)
    {
        if (clip is not { } box) return new(Left, Top, Width, Height);
        // The ends are rounded, not the size: boxes that touch leave no gap and share no row of pixels.
        int left = Across(box.Left), right = Across(box.Right), top = Down(box.Top), bottom = Down(box.Bottom);
        return new(left, top, Math.Max(0, right - left), Math.Max(0, bottom - top));
    }

    /// <summary>Turns units, y up from the centre, into pixels, y down from the corner.</summary>
    internal Matrix Transform => new(
        PixelsPerUnit, 0, 0, 0,
        0, -PixelsPerUnit, 0, 0,
        0, 0, 1, 0,
        Left + Width / 2f, Top + Height / 2f, 0, 1);

    int Across(float x) => Left + (int)MathF.Round(Math.Clamp(Width / 2f + x * PixelsPerUnit, 0, Width));
    int Down(float y) => Top + (int)MathF.Round(Math.Clamp(Height / 2f - y * PixelsPerUnit, 0, Height));
}
