using System.Globalization;

namespace Hourgate.Engine;

public static partial class Tolerant
{
    public static void SetText(this UILabel? label, string? text)
    {
        if (label.Exists()) label.Text = text ?? "";
    }

    /// <summary>For texts put together in a buffer: nothing is allocated, and an unchanged text costs nothing.</summary>
    public static void SetText(this UILabel? label, ReadOnlySpan<char> text) => label.OrNone()?.Write(text);

    /// <summary>A counter or damage number, with an invariant format such as "n0"; nothing is allocated.</summary>
    public static void SetNumber<T>(this UILabel? label, T number, ReadOnlySpan<char> format = default) where T : ISpanFormattable
    {
        if (!label.Exists()) return;
        Span<char> buffer = stackalloc char[64];
        if (number.TryFormat(buffer, out var length, format, CultureInfo.InvariantCulture)) label.Write(buffer[..length]);
        else label.Text = number.ToString(format.ToString(), CultureInfo.InvariantCulture);
    }
}
