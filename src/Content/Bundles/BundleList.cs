/*
 * Turns each line of the list into an entry with the full paths of its built files, or with a
 * mistake and no files. A bad line throws nothing: the packing step reports it, while the step's
 * inputs merely gain no files from it. Reading is lazy and starts anew with each enumeration, and
 * the list must exist by then.
 */
using System.Text.RegularExpressions;

namespace Hourgate.Content;

/// <summary>The lines of content/bundles.txt: a name, a colon, then files and folders of the built content.</summary>
static partial class BundleList
{
    public sealed record Entry(int Line, string Name, IReadOnlyList<string> Files, string? Mistake = null);

    public static string PathIn(ContentFolders folders) => Path.Combine(folders.Content, "bundles.txt");

    public static IEnumerable<Entry> Read(ContentFolders folders)
    {
        var seen = new HashSet<string>();
        var number = 0;
        foreach (var line in File.ReadLines(PathIn(folders)))
        {
            // Blank lines and comments count too, so that a mistake names the line an editor
            // shows.
            number++;
            if (string.IsNullOrWhiteSpace(line) || line.StartsWith('#')) continue;
            yield return Read(folders, number, line, seen);
        }
    }

    static Entry Read(ContentFolders folders, int number, string line, HashSet<string> seen)
    {
        // Names go into addresses, and clients take one with a dot for another kind of file.
        var match = Line().Match(line);
        if (!match.Success) return new(number, "", [], "expected \"name: path path…\", the name of small letters, digits and hyphens");
        var name = match.Groups[1].Value;
        // A name is taken even if its paths then prove wrong, so a later line with it is a mistake
        // as well.
        if (!seen.Add(name)) return new(number, name, [], $"expected a new name; \"{name}\" stands above already");
        var files = new List<string>();
        foreach (var path in match.Groups[2].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var found = Files(folders, path).ToArray();
            // One path without files fails the whole line, whatever earlier paths found.
            if (found.Length == 0) return new(number, name, [], $"expected a file or folder of the built content; there is no \"{path}\"");
            files.AddRange(found);
        }
        return new(number, name, files);
    }

    static IEnumerable<string> Files(ContentFolders folders, string path)
    {
        if (Engine.Folders.Below(folders.Built, path) is not { } place) return [];
        return File.Exists(place) ? [place] : folders.FindBuilt(path, "");
    }

    [GeneratedRegex("^([a-z0-9-]+):(.+)$")]
    private static partial Regex Line();
}
