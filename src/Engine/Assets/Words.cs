namespace Hourgate.Engine;

/// <summary>One line of an edited file, word by word.</summary>
public sealed class Words(string line)
{
    readonly string[] words = WithoutComment(line).Split((char[])[' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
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

    /// <summary>Reads line by line. A mistake is told with the number of its line, and the next line goes on.</summary>
    public static void ReadLines(IEnumerable<string> lines, Action<Words, int> read, Action<int, string> complain)
    {
        var number = 0;
        foreach (var line in lines)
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
                complain(number, e.Message);
            }
        }
    }

    /// <summary>A comment starts after a space: "C#5" is a note.</summary>
    static string WithoutComment(string line) => line.StartsWith('#') ? "" : line.Split(" #")[0];
}

/// <summary>Somebody has written what makes no sense. The message says what was expected; whoever reads the file adds the place.</summary>
public sealed class MistakeException(string expected) : Exception(expected);
