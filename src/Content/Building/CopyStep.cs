namespace Hourgate.Content;

/// <summary>Files that the game reads as people wrote them, with their paths below a folder of the built content.</summary>
public sealed class CopyStep(string name, string from, string ending, string to) : Step
{
    public override string Name => name;
    public override IEnumerable<string> Inputs(ContentFolders folders) => folders.Find(from, ending);

    public override void Run(Work work)
    {
        var root = Path.Combine(work.Folders.Content, from);
        foreach (var file in Inputs(work.Folders))
            work.Write(Path.Combine(to, Path.GetRelativePath(root, file)).Replace('\\', '/'), File.ReadAllBytes(file));
    }
}
