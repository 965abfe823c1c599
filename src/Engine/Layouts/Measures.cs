namespace Hourgate.Engine;

/// <summary>A width or height: a number, "*" for all of the parent's, "*-48" for that less some, "-" for its own.</summary>
readonly record struct Length(bool OfParent, float Value, bool Own)
{
    public static Length Natural => new(false, 0, true);
    public static Length Whole => new(true, 0, false);

    public static bool TryParse(ReadOnlySpan<char> text, out Length length)
    {
        length = Natural;
        if (text is "-") return true;
        var ofParent = text.Length > 0 && text[0] == '*';
        if (ofParent) text = text[1..];
        var value = 0f;
        if (text.Length > 0 ? !Number.TryParse(text, out value) : !ofParent) return false;
        length = new(ofParent, value, false);
        return true;
    }

    public static bool TryParse(string text, out (Length Width, Length Height) size)
    {
        size = default;
        var x = text.IndexOf('x');
        return x > 0 && TryParse(text.AsSpan(0, x), out size.Width) && TryParse(text.AsSpan(x + 1), out size.Height);
    }

    public float Of(float parent, float own) => Own ? own : OfParent ? parent + Value : Value;
}

/// <summary>
/// Where a box lies along one axis of its parent: "24" from the left or top, "r24" or "b24" from the right or
/// bottom edge to its own, "c" in the middle, "c+8" past it (to the right or down), "m24" with its own middle 24
/// from the left or top.
/// </summary>
readonly record struct Edge(char From, float Value)
{
    public static Edge Centre => new('c', 0);

    public static bool TryParse(ReadOnlySpan<char> text, out Edge edge)
    {
        edge = Centre;
        if (text.IsEmpty) return false;
        var from = 'l';
        if (text[0] is 'l' or 'r' or 't' or 'b' or 'c' or 'm')
        {
            from = text[0] switch { 't' => 'l', 'b' => 'r', var other => other };
            text = text[1..];
        }
        var value = 0f;
        if (text.Length > 0 && !Number.TryParse(text, out value)) return false;
        edge = new(from, value);
        return true;
    }

    public static bool TryParse(string text, out (Edge X, Edge Y) at)
    {
        at = default;
        var comma = text.IndexOf(',');
        return comma > 0 && TryParse(text.AsSpan(0, comma), out at.X) && TryParse(text.AsSpan(comma + 1), out at.Y);
    }

    /// <summary>How long a box at this place can be without leaving its parent.</summary>
    public float Room(float parent) => From switch
    {
        'm' => 2 * Math.Min(Value, parent - Value),
        'c' => parent - 2 * Math.Abs(Value),
        _ => parent - Value,
    };

    /// <summary>The middle of the box, from the parent's middle towards the right or down.</summary>
    public float Middle(float parent, float own) => From switch
    {
        'l' => Value + own / 2 - parent / 2,
        'r' => parent / 2 - Value - own / 2,
        'm' => Value - parent / 2,
        _ => Value,
    };
}
