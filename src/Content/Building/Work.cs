using System.Text;
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>One run of a step: what it wrote and what it found wrong. Safe to use from several threads.</summary>
public sealed class Work
{
    internal const string Unfinished = ".new";

    readonly ContentFolders folders;
    readonly StepRecord record;
    readonly HashSet<string> fresh;
    readonly SortedSet<string> written = new(StringComparer.Ordinal);
    readonly List<Problem> problems = [];

    /// <param name="fresh">Takes every file that any step of this build writes or keeps.</param>
    internal Work(ContentFolders folders, StepRecord record, HashSet<string> fresh) => (this.folders, this.record, this.fresh) = (folders, record, fresh);

    public ContentFolders Folders => folders;
    internal IEnumerable<string> Written => written;
    internal IEnumerable<string> Problems => problems.OrderBy(p => p.File, StringComparer.Ordinal).ThenBy(p => p.Line).Select(p => p.ToString());

    /// <summary>
    /// For files that take long to make: true if an earlier build wrote this one from the same source. It then stays.
    /// </summary>
    public bool Keep(string path, string source)
    {
        lock (fresh)
            if (record.SourceOf(path) != source || !File.Exists(Path.Combine(folders.Built, path))) return false;
        Note(path, source);
        return true;
    }

    /// <summary>Writes a built file, whole or not at all: a game may be reading the old one.</summary>
    /// <param name="source">What <see cref="Keep"/> will know it by: a hash of all it is made from.</param>
    public void Write(string path, byte[] bytes, string source = "")
    {
        Note(path, "");
        var file = Path.Combine(folders.Built, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        Replace(file, unfinished => File.WriteAllBytes(unfinished, bytes));
        Note(path, source);
    }

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Whoever reads the file, even after a kill, meets the old one or the new one, never a part.</summary>
    internal static void Replace(string file, Action<string> write)
    {
        write(file + Unfinished);
        SafeFile.Move(file + Unfinished, file);
    }

    /// <summary>Reports a mistake in an edited file: say what was expected.</summary>
    public void Error(string file, int line, string expected)
    {
        lock (problems) problems.Add(new(folders.Shown(file), Math.Max(1, line), expected.ReplaceLineEndings(" ")));
    }

    void Note(string path, string source)
    {
        lock (fresh)
        {
            fresh.Add(path);
            written.Add(path);
            record.Add(path, source);
        }
    }

    readonly record struct Problem(string File, int Line, string Expected)
    {
        public override string ToString() => $"{File}:{Line}: {Expected}";
    }
}
