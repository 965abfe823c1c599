namespace Hourgate.Dev;

/// <summary>The game's own built content, for tests that look at all of it.</summary>
static class BuiltGame
{
    /// <summary>The checkout.</summary>
    public static string Root { get; } = Find();

    public static string Content { get; } = Path.Combine(Root, "build", "content");

    /// <summary>What people edit.</summary>
    public static string Source { get; } = Path.Combine(Root, "content");

    static string Find()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Hourgate.slnx")))
            folder = folder.Parent ?? throw new DirectoryNotFoundException("expected the tests below the solution");
        return folder.FullName;
    }
}
