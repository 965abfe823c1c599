using System.Globalization;

namespace Hourgate.Engine;

/// <summary>Red, green, blue and opacity, each from 0 to 1, not premultiplied.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static Colour White => new(1, 1, 1);
    public static Colour Black => new(0, 0, 0);

    /// <summary>The house ink, of outlines and of text on light ground.</summary>
    public static Colour Ink => FromRgb(0x241b2f);

    public static Colour FromRgb(int rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);

    /// <summary>Reads "rrggbb" or "rrggbbaa", with or without "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        if (text.StartsWith("#")) text = text[1..];
        colour = White;
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        colour = text.Length == 6 ? FromRgb((int)value) : FromRgb((int)(value >> 8)) with { A = (value & 255) / 255f };
        return true;
    }

    public Colour Fade(float alpha) => this with { A = A * alpha };

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Colour Lerp(Colour a, Colour b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }
}
