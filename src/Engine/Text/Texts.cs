using System.Globalization;
using System.Text;

namespace Hourgate.Engine;

/// <summary>The sentences that players read, by key.</summary>
public sealed class Texts(Host host)
{
    public const string File = "Text/English.txt";

    readonly Dictionary<string, string> byKey = [];

    public IReadOnlyCollection<string> Keys => byKey.Keys;

    /// <summary>An unknown key shows itself: some keys are sentences already.</summary>
    public string Get(string? key) => key == null ? "" : byKey.GetValueOrDefault(key, key);

    public string Get(string? key, params object?[] arguments) => Format(Get(key), arguments);

    public bool Has(string key) => byKey.ContainsKey(key);

    public void Set(string key, string text) => byKey[key] = text;

    /// <summary>Reads lines of <c>key = text</c>, in which <c>\n</c> breaks a line and <c>\s</c> is a blank at an end.</summary>
    internal void Load()
    {
        if (host.Assets.LoadText(File) is not { } all)
        {
            host.Log.Warning($"{File} is missing: texts show their keys");
            return;
        }
        // A patch may come from a server of another version, which lacks some: those of the installation stay.
        var number = 0;
        foreach (var line in all.AsSpan().EnumerateLines())
        {
            number++;
            if (line.IsWhiteSpace() || line[0] == '#') continue;
            var equals = line.IndexOf('=');
            if (equals <= 0) host.Log.Error($"{File}:{number}: expected \"key = text\", found \"{line}\"");
            else byKey[line[..equals].Trim().ToString()] = line[(equals + 1)..].Trim().ToString().Replace("\\n", "\n").Replace("\\s", " ");
        }
    }

    /// <summary>
    /// Puts arguments into a pattern, always in the same notation whatever the machine's language. Never throws: what
    /// can't be filled in stays as it is written.
    /// </summary>
    public static string Format(string pattern, params object?[] arguments) =>
        TryFill(pattern, arguments, out var filled) ? filled : FormatLeniently(pattern, arguments);

    static string FormatLeniently(string pattern, object?[] arguments)
    {
        var result = new StringBuilder();
        for (var i = 0; i < pattern.Length; i++)
        {
            var end = pattern[i] == '{' ? pattern.IndexOf('}', i) : -1;
            if (end < 0 || !TryFill(pattern[i..(end + 1)], arguments, out var filled)) result.Append(pattern[i]);
            else
            {
                result.Append(filled);
                i = end;
            }
        }
        return result.ToString();
    }

    static bool TryFill(string pattern, object?[] arguments, out string filled)
    {
        try
        {
            filled = string.Format(CultureInfo.InvariantCulture, pattern, arguments);
            return true;
        }
        catch (Exception)
        {
            filled = "";
            return false;
        }
    }
}
