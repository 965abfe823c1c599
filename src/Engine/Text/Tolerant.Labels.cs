using System.Globalization;

namespace Hourgate.Engine;

/// <summary>Fills labels that a layout may leave out: a missing one is skipped.</summary>
public static class LabelCalls
{
    public static void SetText(this UILabel? label, string? text)
    {
        if (label != null) label.Text = text ?? "";
    }

    /// <summary>For texts put together in a buffer: nothing is allocated, and an unchanged text costs nothing.</summary>
    public static void SetText(this UILabel? label, ReadOnlySpan<char> text) => label?.Write(text);

    /// <summary>A counter or damage number, with an invariant format such as "n0"; nothing is allocated.</summary>
    public static void SetNumber<T>(this UILabel? label, T number, ReadOnlySpan<char> format = default) where T : ISpanFormattable
    {
        Span<char> buffer = stackalloc char[64];
        if (label == null) return;
        if (number.TryFormat(buffer, out var length, format, CultureInfo.InvariantCulture)) label.Write(buffer[..length]);
        else label.Text = number.ToString(format.ToString(), CultureInfo.InvariantCulture);
    }
}
