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

    /// <summary>A palette's name or three colours, then skin and hair for those who have them.</summary>
    public static Colours Read(Words words, IReadOnlyDictionary<string, string[]> palettes)
    {
        var (main, trim, accent) = palettes.TryGetValue(words.Peek ?? "", out var palette) ? Take(palette) : (Colour(), Colour(), Colour());
        return new(main, trim, accent, words.Any ? Colour() : null, words.Any ? Colour() : null);

        string Colour()
        {
            var word = words.Take("a palette or a colour");
            Parse(word);
            return "#" + word;
        }

        (string, string, string) Take(string[] from)
        {
            words.Take("");
            return (from[0], from[1], from[2]);
        }
    }
}
