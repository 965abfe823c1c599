namespace Hourgate.Engine;

/// <summary>
/// Everything the game loads, by one relative path such as "Table/Character.bytes". Paths come from tables and
/// from the network too, so none may lead out of the root.
/// </summary>
public sealed class Assets
{
    /// <summary>The folder of the shipped files; none: nothing is shipped, as in most tests.</summary>
    public string? Root { get; set; }

    public bool Has(string path) => FileOf(path) is { } file && File.Exists(file);

    /// <summary>The whole content, or none where there is no such asset.</summary>
    public byte[]? Load(string path) => FileOf(path) is { } file && File.Exists(file) ? File.ReadAllBytes(file) : null;

    public string? LoadText(string path) => Load(path) is { } bytes ? System.Text.Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF') : null;

    /// <summary>The assets below a folder with an ending, as paths, in the order of their names.</summary>
    public IEnumerable<string> List(string folder, string ending)
    {
        if (Root == null || FileOf(folder) is not { } below || !Directory.Exists(below)) return [];
        return Directory.EnumerateFiles(below, "*" + ending, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Root, file).Replace('\\', '/')).Order(StringComparer.Ordinal);
    }

    string? FileOf(string path)
    {
        if (Root == null || path.Contains('\0')) return null;
        var root = Path.GetFullPath(Root);
        var file = Path.GetFullPath(Path.Combine(root, path));
        return file.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? file : null;
    }
}
