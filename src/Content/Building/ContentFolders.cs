using System.Security.Cryptography;
using System.Text;

namespace Hourgate.Content;

/// <summary>Where the content build reads and writes.</summary>
public sealed class ContentFolders(string content, string built)
{
    public string Content { get; } = Path.GetFullPath(content);
    public string Built { get; } = Path.GetFullPath(built);

    /// <summary>Files that people edit, in the order of their names.</summary>
    public IEnumerable<string> Find(string folder, string ending) => Below(Path.Combine(Content, folder), ending);

    /// <summary>Files that an earlier step built.</summary>
    public IEnumerable<string> FindBuilt(string folder, string ending) => Below(Path.Combine(Built, folder), ending);

    /// <summary>
    /// Source files below a file or folder of src/, so that a step runs again when its code changes. The sources
    /// lie beside the content; elsewhere, as in tests, there are none.
    /// </summary>
    public IEnumerable<string> Code(params string[] places) => places.SelectMany(place =>
    {
        var path = Path.Combine(Content, "..", "src", place);
        if (File.Exists(path)) return [Path.GetFullPath(path)];
        // The compiler's own files differ with every commit.
        return Below(Path.GetFullPath(path), ".cs").Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"));
    });

    /// <summary>Of names and contents, since a checkout touches files without changing them.</summary>
    public string Hash(IEnumerable<string> files)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Shown(file)));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    /// <summary>A path as people read it in an error, from the folder that holds the content.</summary>
    public string Shown(string path) => Path.GetRelativePath(Path.GetDirectoryName(Content)!, path).Replace('\\', '/');

    // Hidden files are those of editors and file managers, such as the locks ".#texts.txt", which Windows shows.
    static IEnumerable<string> Below(string folder, string ending) => !Directory.Exists(folder) ? [] :
        Directory.EnumerateFiles(folder, "*" + ending, new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = false })
            .Where(file => !Path.GetFileName(file).StartsWith('.')).Order(StringComparer.Ordinal);
}
