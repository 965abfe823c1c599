using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Further names for drawings, lines "name other-name = drawing". A star stands for any text, the same on both sides:
/// "gem_*_icon = gem-*" names every drawing that begins with "gem-".
/// </summary>
sealed class SpriteNames(IReadOnlyCollection<string> drawings)
{
    public IEnumerable<(string Name, string Drawing)> Read(Words words)
    {
        var names = new List<string>();
        while (!words.TryTake("=")) names.Add(words.Take("\"name = drawing\""));
        var wanted = words.Take("a drawing");
        if (names.Count == 0) throw new MistakeException("expected a name before \"=\"");
        if (names.Any(name => name.Contains('*') != wanted.Contains('*'))) throw new MistakeException("expected a star on both sides, or none");

        var star = wanted.IndexOf('*');
        if (star < 0) return drawings.Contains(wanted) ? names.Select(name => (name, wanted)) : throw Missing(wanted);

        string start = wanted[..star], end = wanted[(star + 1)..];
        var found = drawings.Where(d => d.Length > start.Length + end.Length && d.StartsWith(start, StringComparison.Ordinal) && d.EndsWith(end, StringComparison.Ordinal)).ToList();
        if (found.Count == 0) throw Missing(wanted);
        return found.SelectMany(drawing => names.Select(name => (name.Replace("*", drawing[start.Length..^end.Length]), drawing)));
    }

    MistakeException Missing(string wanted) => new($"there is no drawing \"{wanted}\"{Guess.Near(wanted, drawings)}");
}
