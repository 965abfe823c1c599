using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>The colours that a figure puts into the drawings of its parts: a fill for each of these classes.</summary>
static class Colours
{
    static readonly string[] Persons = ["skin", "hair"];

    /// <summary>What a palette colours, in its order; in sprites as in figures.</summary>
    public static string[] Palette { get; } = ["main", "trim", "accent"];

    /// <summary>All that a figure may recolour. What glows is coloured only by the form that makes it glow.</summary>
    public static string[] Names { get; } = [.. Palette, .. Persons, "glow"];

    public static Colour Parse(string text) => Colour.TryParse(text, out var colour) ? colour : throw new MistakeException($"expected a colour such as 4a8fe7, not \"{text}\"");

    public static string Fill(string text)
    {
        Parse(text);
        return "#" + text;
    }

    /// <summary>The next word as a fill.</summary>
    public static string Take(Words words, string expected) => Fill(words.Take(expected));

    /// <summary>A palette's name or three colours, then skin and hair for those who have them.</summary>
    public static Dictionary<string, string> Read(Words words, IReadOnlyDictionary<string, string[]> palettes)
    {
        if (palettes.TryGetValue(words.Peek ?? "", out var palette)) words.Take("");
        else palette = [.. Palette.Select(_ => Take(words, "a palette or a colour"))];
        var colours = Palette.Zip(palette).ToDictionary();
        foreach (var name in Persons)
            if (words.Any && !words.Peek!.Contains('=')) colours[name] = Fill(words.Take(""));
        return colours;
    }
}
