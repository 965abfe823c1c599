using System.Globalization;

namespace Hourgate.Engine;

/// <summary>Numbers as people write them: in layouts, curves, films and whatever else content is made of.</summary>
public static class Number
{
    public static bool TryParse(ReadOnlySpan<char> text, out float value) =>
        float.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);
}
