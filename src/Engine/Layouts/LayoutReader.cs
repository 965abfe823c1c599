/*
 * Builds the tree of lines in one pass over the text. Read keeps a stack of the lines that can
 * still hold others, and Line makes each new one: Words cuts it up, IsName decides whether the
 * second word is the name, and Setting sorts the rest by their form. Values stay text here, with
 * names in braces unfilled. Mistakes go to fault with file and line number, and reading continues.
 */
using System.Text;

namespace Hourgate.Engine;

/// <summary>
/// Reads the text of a layout into lines that hold each other by indentation. A line is
/// <code>kind Name 304x88 c,b24 "sample text" @text.key :boundField word setting=value</code>
/// Only the kind and the name have a fixed place.
/// </summary>
static class LayoutReader
{
    public static List<LayoutLine> Read(string file, string text, Action<string> fault)
    {
        var top = new List<LayoutLine>();
        var open = new Stack<LayoutLine>();
        var number = 0;
        foreach (var raw in text.EnumerateLines())
        {
            // Counted before anything is skipped, so that blank lines and comments don't shift the
            // numbers in messages.
            number++;
            var content = raw.Trim();
            if (content.IsEmpty || content[0] == '#') continue;
            // A tab anywhere drops the line, even within quotation marks.
            if (raw.Contains('\t'))
            {
                fault($"{file}:{number}: a tab; indent with two spaces");
                continue;
            }
            if (Line(file, number, raw.Length - raw.TrimStart().Length, content.ToString(), fault) is not { } line) continue;
            while (open.TryPeek(out var last) && last.Indent >= line.Indent) open.Pop();
            // What is left on the stack stands further left, the nearest on top. After indents 0,
            // 2, 4 a line at 2 removes the 4 and the 2 and goes below the 0.
            var beside = open.TryPeek(out var holder) ? holder.Lines : top;
            // Measured against the first line beside it. After indents 0 and 4, a line at 2 is
            // reported but still added below the 0.
            if (beside.Count > 0 && beside[0].Indent != line.Indent) fault($"{line.Place}: stands {line.Indent} from the left, but line {beside[0].Number} beside it {beside[0].Indent}");
            beside.Add(line);
            open.Push(line);
        }
        return top;
    }

    static LayoutLine? Line(string file, int number, int indent, string text, Action<string> fault)
    {
        if (Words(text) is not { } words)
        {
            fault($"{file}:{number}: a quotation mark without its partner");
            return null;
        }
        // The test for <= 0 catches both a missing "=" and one without a name before it.
        if (words[0] == "let" && words.Skip(1).Any(word => word.IndexOf('=') <= 0)) fault($"{file}:{number}: let takes names with values, as in ink=#fffaf0");
        var line = new LayoutLine { File = file, Number = number, Indent = indent, Kind = words[0] };
        var next = 1;
        // A bare word in second place is taken as the name, so a value there needs "-" before it.
        // "c,b24" also begins with a letter, but reads as a place and stays a setting.
        if (words.Count > 1 && IsName(words[1])) line.Name = words[next++];
        for (; next < words.Count; next++) line.Settings.Add(Setting(words[next]));
        return line;
    }

    /// <summary>Blanks part words, but not within quotation marks.</summary>
    static List<string>? Words(string text)
    {
        var words = new List<string>();
        var word = new StringBuilder();
        var quoted = false;
        for (var i = 0; i < text.Length; i++)
        {
            // Both characters are kept, so an escaped quotation mark doesn't end the text; Unquote
            // resolves them later.
            if (quoted && text[i] == '\\' && i + 1 < text.Length) word.Append(text[i++]).Append(text[i]);
            else if (quoted || text[i] != ' ')
            {
                if (text[i] == '"') quoted = !quoted;
                word.Append(text[i]);
            }
            else End();
        }
        End();
        return quoted ? null : words;

        void End()
        {
            if (word.Length == 0) return;
            // "+ UIButton" is the same as "+UIButton".
            if (words.Count > 0 && words[^1] == "+") words[^1] += word; else words.Add(word.ToString());
            word.Clear();
        }
    }

    /// <summary>"-" stands for a thing that nobody looks for by name.</summary>
    static bool IsName(string word) => word == "-" || (char.IsLetter(word[0]) || word[0] == '{') && Setting(word).Name == LayoutLine.Word;

    static (string Name, string Value) Setting(string word)
    {
        // The order matters: a quoted text may contain "=", so it is recognised before the word is
        // split. The split is at the first "=", which leaves later ones in the value.
        if (word == "{text}") return (LayoutLine.Caption, "");
        if (word[0] == '"') return ("text", Unquote(word));
        if (word[0] == '@') return ("key", word[1..]);
        if (word[0] == ':') return (LayoutLine.Bind, word[1..]);
        var equals = word.IndexOf('=');
        if (equals > 0) return (word[..equals], Unquote(word[(equals + 1)..]));
        if (IsSize(word)) return ("size", word);
        return IsPlace(word) ? ("at", word) : (LayoutLine.Word, word);
    }

    /// <summary>"304x88", "*x72", "*-48x-", "{size}".</summary>
    static bool IsSize(string word) => word == "{size}" || Length.TryParse(word, out (Length, Length) _);

    /// <summary>"24,64", "c,b24", "r-40,c+8", "{at}".</summary>
    static bool IsPlace(string word) => word == "{at}" || Edge.TryParse(word, out (Edge, Edge) _);

    static string Unquote(string word) =>
        word.Length < 2 || word[0] != '"' ? word : word[1..^1].Replace("\\n", "\n").Replace("\\\"", "\"").Replace("\\\\", "\\");
}
