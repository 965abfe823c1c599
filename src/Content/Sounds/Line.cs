using System.Globalization;

namespace Hourgate.Content;

/// <summary>One line of a recipe, cut into words, comments left out.</summary>
sealed record Line(string File, int Number, string[] Words)
{
    public string First => Words[0];

    public static IEnumerable<Line> Read(string file)
    {
        var number = 0;
        foreach (var text in System.IO.File.ReadLines(file))
        {
            number++;
            // A comment starts after a space: "C#5" is a note.
            var comment = text.StartsWith('#') ? 0 : text.IndexOf(" #", StringComparison.Ordinal);
            var words = (comment < 0 ? text : text[..comment]).Split((char[])[' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0) yield return new(file, number, words);
        }
    }

    /// <summary>The word at a place, or a mistake that says what was expected there.</summary>
    public string Word(int at, string expected) => at < Words.Length ? Words[at] : throw new MistakeException($"expected {expected} after \"{Words[^1]}\"");

    public float Value(int at) => Parse(Word(at, "a number"));

    public static float Parse(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value
            : throw new MistakeException($"expected a number, found \"{word}\"");
}
