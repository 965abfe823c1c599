namespace Hourgate.Game;

/// <summary>
/// A short text that is put together anew again and again, as in the rows of a list. It reaches the label without a
/// string: <c>level.SetText(text.Clear().Append("Lv. ").Append(12).value)</c>
/// </summary>
public sealed class StringBuilderBinder(int capacity = 64)
{
    char[] letters = new char[capacity];
    int length;

    /// <summary>The text so far; good until the next change.</summary>
    public ReadOnlySpan<char> value => letters.AsSpan(0, length);

    public StringBuilderBinder Clear()
    {
        length = 0;
        return this;
    }

    public StringBuilderBinder Append(ReadOnlySpan<char> text)
    {
        while (!text.TryCopyTo(letters.AsSpan(length))) Grow();
        length += text.Length;
        return this;
    }

    /// <summary>A number, on request in a format such as "n0".</summary>
    public StringBuilderBinder Append<T>(T number, ReadOnlySpan<char> format = default) where T : ISpanFormattable
    {
        int written;
        while (!number.TryFormat(letters.AsSpan(length), out written, format, null)) Grow();
        length += written;
        return this;
    }

    void Grow() => Array.Resize(ref letters, Math.Max(16, letters.Length * 2));
}
