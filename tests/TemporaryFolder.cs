using Hourgate.Content;

namespace Hourgate.Tests;

/// <summary>A folder that a test may fill; gone afterwards.</summary>
sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("hourgate-").FullName;

    public string File(string name) => System.IO.Path.Combine(Path, name);

    /// <summary>Writes a file, making the folders on the way, and answers where it is.</summary>
    public string Write(string name, string text)
    {
        var file = File(name);
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
        System.IO.File.WriteAllText(file, text);
        return file;
    }

    /// <summary>Builds what lies in "content" into "built", and answers the mistakes.</summary>
    public IReadOnlyList<string> Build(params Step[] steps) => new ContentBuild(new(File("content"), File("built")), steps).Run();

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
