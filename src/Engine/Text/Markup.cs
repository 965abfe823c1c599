namespace Hourgate.Engine;

/// <summary>Colours within a text: <c>[ffd24a]gold[-]</c>, with opacity <c>[ffd24a80]</c>. Other brackets are text.</summary>
public static class Markup
{
    /// <summary>Makes what a player wrote safe to put into a text with markup: it is drawn letter by letter.</summary>
    // A word joiner, which is never seen, keeps any bracket from opening a mark.
    public static string Literal(string text) => text.Replace("[", "[\u2060");

    /// <summary>The length of the mark at the start of the text, 0 if there is none. No colour: back to the one before.</summary>
    internal static int Read(ReadOnlySpan<char> text, out Colour? colour)
    {
        colour = null;
        if (text.StartsWith("[-]")) return 3;
        foreach (var length in (ReadOnlySpan<int>)[8, 10])
            if (text.Length >= length && text[length - 1] == ']' && Colour.TryParse(text[1..(length - 1)], out var found))
            {
                colour = found;
                return length;
            }
        return 0;
    }
}
