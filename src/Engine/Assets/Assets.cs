namespace Hourgate.Engine;

/// <summary>
/// Everything the game loads, by one exact relative path such as "Table/Character.bytes". Paths come from tables
/// and from the network too, so none may lead out of the root.
/// </summary>
public sealed class Assets(Log log)
{
    /// <summary>The folder of the shipped files; none: nothing is shipped, as in most tests.</summary>
    public string? Root { get; set; }

    public Bundles Bundles { get; } = new(log);

    /// <summary>Which bundle holds a path. All paths that it doesn't list are shipped files.</summary>
    public IReadOnlyDictionary<string, string>? BundleNames { get; set; }

    /// <summary>Whether bundles hold anything below a folder ("" for all) with an ending.</summary>
    public bool IsPatched(string folder, string ending = "") => InBundles(folder, ending).Any();

    /// <summary>
    /// The whole content: from its bundle, if that can be read, else from the shipped files. None, without an
    /// error, where there is no such asset.
    /// </summary>
    public byte[]? Load(string path)
    {
        if (Patched(path) is { } patched) return patched;
        try
        {
            return FileOf(path) is { } file && File.Exists(file) ? File.ReadAllBytes(file) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            log.Error($"{path}: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// What opens a large asset of which few parts are needed at once; none where there is no such asset. What came in a
    /// bundle stays in memory, since the next patch may replace that at any time.
    /// </summary>
    public Func<Stream>? Find(string path)
    {
        if (Patched(path) is { } patched) return () => new MemoryStream(patched);
        return FileOf(path) is { } file && File.Exists(file) ? () => File.OpenRead(file) : null;
    }

    /// <summary>UTF-8, or what the mark at the file's start says: some editors write others.</summary>
    public string? LoadText(string path) => Load(path) is { } bytes ? new StreamReader(new MemoryStream(bytes)).ReadToEnd() : null;

    /// <summary>
    /// The assets below a folder ("" for all) with an ending, as paths, in the order of their names. One that is
    /// listed may still fail to load.
    /// </summary>
    public IEnumerable<string> List(string folder, string ending) => InBundles(folder, ending).Union(Shipped(folder, ending)).Order(StringComparer.Ordinal);

    IEnumerable<string> InBundles(string folder, string ending) =>
        BundleNames?.Keys.Where(path => (folder == "" || path.StartsWith(folder + "/", StringComparison.Ordinal)) && path.EndsWith(ending, StringComparison.Ordinal)) ?? [];

    IEnumerable<string> Shipped(string folder, string ending)
    {
        var below = folder == "" ? Root : FileOf(folder);
        if (Root == null || !Directory.Exists(below)) return [];
        return Directory.EnumerateFiles(below, "*" + ending, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Root, file).Replace('\\', '/'));
    }

    byte[]? Patched(string path) => BundleNames?.GetValueOrDefault(path) is { } bundle ? Bundles.Load(bundle, path) : null;

    string? FileOf(string path) => Folders.Below(Root, path);
}
