using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>One line of an edited file, word by word.</summary>
sealed class Words(string line)
{
    readonly string[] words = WithoutComment(line).Split((char[])[' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
    int next;

    public bool IsIndented { get; } = line.Length > 0 && char.IsWhiteSpace(line[0]);
    public bool Any => next < words.Length;
    public string? Peek => Any ? words[next] : null;

    public string Take(string expected) => Any ? words[next++] : throw new MistakeException($"expected {expected} at the end of the line");

    public bool TryTake(string word)
    {
        if (Peek != word) return false;
        next++;
        return true;
    }

    public float Number(string expected = "a number")
    {
        var word = Take(expected);
        return Engine.Number.TryParse(word, out var number) ? number : throw new MistakeException($"expected {expected}, not \"{word}\"");
    }

    public Vec2 Point(string expected) => new(Number(expected), Number(expected));

    /// <summary>All that is left of the line.</summary>
    public string[] Rest()
    {
        var rest = words[next..];
        next = words.Length;
        return rest;
    }

    public void End()
    {
        if (Any) throw new MistakeException($"expected nothing more, not \"{Peek}\"");
    }

    /// <summary>Reads a file line by line. A mistake is reported with its place, and the next line goes on.</summary>
    public static void ReadFile(Work work, string file, Action<Words, int> read)
    {
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            var words = new Words(line);
            if (!words.Any) continue;
            try
            {
                read(words, number);
                words.End();
            }
            catch (MistakeException e)
            {
                work.Error(file, number, e.Message);
            }
        }
    }

    /// <summary>Reads only the lines that begin with one word, such as palettes, which count for all files wherever they stand.</summary>
    public static void ReadLines(Work work, IEnumerable<string> files, string start, Action<Words> read)
    {
        foreach (var file in files)
            ReadFile(work, file, (words, _) =>
            {
                if (words.TryTake(start)) read(words);
                else words.Rest();
            });
    }

    /// <summary>A comment starts after a space: "C#5" is a note.</summary>
    static string WithoutComment(string line) => line.StartsWith('#') ? "" : line.Split(" #")[0];
}
