using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>The five colours that a figure puts into the drawings of its parts.</summary>
sealed record Colours(string Main, string Trim, string Accent, string? Skin, string? Hair)
{
    /// <summary>The drawings' classes with their new fills.</summary>
    public IEnumerable<(string Class, string Fill)> Fills()
    {
        yield return ("main", Main);
        yield return ("trim", Trim);
        yield return ("accent", Accent);
        if (Skin != null) yield return ("skin", Skin);
        if (Hair != null) yield return ("hair", Hair);
    }

    public static Colour Parse(string text) => Colour.TryParse(text, out var colour) ? colour : throw new MistakeException($"expected a colour such as 4a8fe7, not \"{text}\"");

    /// <summary>The next word as a fill.</summary>
    public static string Take(Words words, string expected)
    {
        var word = words.Take(expected);
        Parse(word);
        return "#" + word;
    }

    /// <summary>A palette's name or three colours, then skin and hair for those who have them.</summary>
    public static Colours Read(Words words, IReadOnlyDictionary<string, string[]> palettes)
    {
        if (palettes.TryGetValue(words.Peek ?? "", out var palette)) words.Take("");
        else palette = [Next(), Next(), Next()];
        return new(palette[0], palette[1], palette[2], words.Any ? Next() : null, words.Any ? Next() : null);

        string Next() => Take(words, "a palette or a colour");
    }
}
