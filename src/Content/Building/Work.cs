using System.Text;

namespace Hourgate.Content;

/// <summary>One run of a step: what it wrote and what it found wrong. Safe to use from several threads.</summary>
public sealed class Work
{
    internal const string Unfinished = ".new";

    readonly ContentFolders folders;
    readonly Action<string> writing;
    readonly SortedSet<string> written = new(StringComparer.Ordinal);
    readonly List<Problem> problems = [];

    /// <param name="writing">Told of every file before it is written.</param>
    internal Work(ContentFolders folders, Action<string> writing) => (this.folders, this.writing) = (folders, writing);

    public ContentFolders Folders => folders;
    internal IEnumerable<string> Written => written;
    internal IEnumerable<string> Problems => problems.OrderBy(p => p.File, StringComparer.Ordinal).ThenBy(p => p.Line).Select(p => p.ToString());

    /// <summary>Writes a built file, whole or not at all: a game may be reading the old one.</summary>
    public void Write(string path, byte[] bytes)
    {
        writing(path);
        var file = Path.Combine(folders.Built, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        Replace(file, unfinished => File.WriteAllBytes(unfinished, bytes));
        lock (written) written.Add(path);
    }

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Whoever reads the file, even after a kill, meets the old one or the new one, never a part.</summary>
    internal static void Replace(string file, Action<string> write)
    {
        write(file + Unfinished);
        File.Move(file + Unfinished, file, overwrite: true);
    }

    /// <summary>Reports a mistake in an edited file: say what was expected.</summary>
    public void Error(string file, int line, string expected)
    {
        lock (problems) problems.Add(new(folders.Shown(file), Math.Max(1, line), expected.ReplaceLineEndings(" ")));
    }

    readonly record struct Problem(string File, int Line, string Expected)
    {
        public override string ToString() => $"{File}:{Line}: {Expected}";
    }
}
