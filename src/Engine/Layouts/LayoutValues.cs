/*
 * Chooses a parser by the type of the property, and gives null for text that doesn't fit instead
 * of throwing. LayoutSettings then builds its message from Describe, which says what is expected,
 * and Near, which suggests a name. IsLong keeps those two in step: an enumeration is either listed
 * in full or searched for a near name.
 */
using System.Globalization;

namespace Hourgate.Engine;

/// <summary>Turns what a layout says into the values that properties take.</summary>
static class LayoutValues
{
    /// <summary>None when the text doesn't fit the type.</summary>
    public static object? Read(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return text is "yes" or "true" ? true : text is "no" or "false" ? false : null;
        // Only digits with an optional sign pass; blanks, separators and numbers too big for the
        // type give null.
        if (type == typeof(int)) return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole) ? whole : null;
        if (type == typeof(long)) return long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var big) ? big : null;
        if (type == typeof(float)) return Number.TryParse(text, out var number) ? number : null;
        if (type == typeof(double)) return Number.TryParse(text, out var wide) ? (double)wide : null;
        if (type == typeof(Colour)) return Colour.TryParse(text, out var colour) ? colour : null;
        // "top-left" finds TopLeft, as dashes and case don't count. TryParse would also take a
        // number such as "3", hence the test for a letter; empty text has failed before text[0] is
        // read.
        if (type.IsEnum) return Enum.TryParse(type, text.Replace("-", ""), true, out var member) && char.IsLetter(text[0]) ? member : null;
        if (type == typeof(string[])) return text.Split(',');
        if (type == typeof(KeyCurve)) return KeyCurve.TryParse(text);
        // What remains is made of numbers between commas. NaN marks a part that can't be read, and
        // one such part refuses the whole text.
        var numbers = text.Split(',').Select(part => Number.TryParse(part, out var n) ? n : float.NaN).ToArray();
        if (numbers.Any(float.IsNaN)) return null;
        if (type == typeof(float[])) return numbers;
        // The cast cuts off fractions: 2.7 becomes 2.
        if (type == typeof(int[])) return numbers.Select(n => (int)n).ToArray();
        // The count must suit the type. For a Vec3, "3,4" gives 3, 4, 0, while a single "2" gives
        // 2, 2, 1.
        return numbers.Length switch
        {
            2 when type == typeof(Vec2) => new Vec2(numbers[0], numbers[1]),
            2 or 3 when type == typeof(Vec3) => new Vec3(numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : 0),
            1 when type == typeof(Vec3) => new Vec3(numbers[0], numbers[0], 1),
            4 when type == typeof(Box) => new Box(numbers[0], numbers[1], numbers[2], numbers[3]),
            4 when type == typeof(Borders) => new Borders(numbers[0], numbers[1], numbers[2], numbers[3]),
            _ => null,
        };
    }

    /// <summary>So many names of an enumeration are listed. Of more, only the nearest helps.</summary>
    const int MostListed = 10;

    /// <summary>What should have been written.</summary>
    public static string Describe(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Has to come before the test for any enumeration, or the long ones would be listed too.
        if (IsLong(type)) return "a name of " + type.Name;
        if (type.IsEnum) return "one of " + string.Join(", ", Enum.GetNames(type).Select(n => n.ToLowerInvariant()));
        if (type == typeof(bool)) return "yes or no";
        if (type == typeof(Colour)) return "a colour such as #f2b84b";
        if (type == typeof(KeyCurve)) return "keys such as \"0 0, 0.6 1.2, 1 1\"";
        if (type == typeof(Vec2) || type == typeof(Vec3)) return "numbers such as 12,-4";
        return type == typeof(int) || type == typeof(long) ? "a whole number" : type == typeof(float) || type == typeof(double) ? "a number" : type.Name;
    }

    /// <summary>"; did you mean …?" for a slip in a name that <see cref="Describe"/> doesn't list.</summary>
    public static string Near(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Empty for a short enumeration, since Describe has already listed its names.
        return IsLong(type) ? Guess.Near(text, Enum.GetNames(type)) : "";
    }

    static bool IsLong(Type type) => type.IsEnum && Enum.GetNames(type).Length > MostListed;
}
