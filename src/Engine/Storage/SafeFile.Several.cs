using System.Text;

namespace Hourgate.Engine;

/// <summary>
/// Several files that change as one. When all new contents are on the disk, a list that names them decides the change: a kill before
/// that leaves all old, and after it whoever opens the folder next puts the rest in place.
/// </summary>
public static partial class SafeFile
{
    const string List = "change";

    /// <summary>Replaces files of one folder, all or none. Only for whoever has the folder's lock, after <see cref="Finish"/>.</summary>
    public static void Write(IReadOnlyCollection<(string Path, byte[] Content)> files) => Write(files, waits: true);

    static void Write(IReadOnlyCollection<(string Path, byte[] Content)> files, bool waits)
    {
        if (files.Count == 0) return;
        try
        {
            foreach (var _ in Steps(files, waits)) { }
        }
        catch
        {
            TryToSettle(ListBeside(files.First().Path));
            throw;
        }
    }

    /// <summary>Finishes what a kill has broken off. Whoever opens a folder does so before he reads anything there.</summary>
    public static void Finish(string folder)
    {
        var list = Path.Combine(folder, List);
        if (!File.Exists(list)) return;
        foreach (var _ in Replace([.. Named(list).Where(path => File.Exists(path + Fresh))], waits: true)) { }
        TryToSettle(list);
    }

    /// <summary>Writes files, and tells which it has just touched. A kill may come after each, or within.</summary>
    internal static IEnumerable<string> Steps(IReadOnlyCollection<(string Path, byte[] Content)> files, bool waits = true)
    {
        var list = ListBeside(files.First().Path);
        Settle(list); // if it stayed, the next start would take what is written now for its files
        foreach (var (path, content) in files)
        {
            WriteWhole(path + Fresh, content, waits);
            yield return path + Fresh;
        }
        if (files.Count > 1) // one alone is whole without
        {
            WriteWhole(list + Fresh, Encoding.UTF8.GetBytes(string.Join('\n', files.Select(file => Path.GetFileName(file.Path)))), waits);
            yield return list + Fresh;
            Move(list + Fresh, list);
            yield return list;
        }
        foreach (var step in Replace([.. files.Select(file => file.Path)], waits)) yield return step;
        TryToSettle(list);
        yield return list;
    }

    static IEnumerable<string> Replace(string[] paths, bool waits)
    {
        foreach (var path in paths)
        {
            // One alone never has to go back to what the disk may not have.
            if (File.Exists(path) && (paths.Length > 1 || !IsPending(path)))
            {
                // Between these two renames the file is missing, and a reader takes the previous one: nothing stored is lost.
                Flush(path);
                Move(path, path + Previous);
                yield return path + Previous;
            }
            Move(path + Fresh, path);
            Note(path, waits);
            yield return path;
        }
    }

    /// <summary>Deletes the list of a change that is over. If a file was refused, and so is still to come, all go back first.</summary>
    static void Settle(string list)
    {
        if (!File.Exists(list)) return;
        var paths = Named(list);
        if (paths.Any(path => File.Exists(path + Fresh)))
        {
            foreach (var path in paths)
            {
                if (!File.Exists(path + Fresh)) Move(path, path + Fresh);
                if (!File.Exists(path) && File.Exists(path + Previous)) Move(path + Previous, path);
            }
        }
        Insist(list, () => Remove(list));
    }

    static void TryToSettle(string list)
    {
        try
        {
            Settle(list);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The next change has to, before it writes anything.
        }
    }

    static string ListBeside(string path) => Path.Combine(Path.GetDirectoryName(path)!, List);

    static string[] Named(string list) => [.. File.ReadAllLines(list).Select(name => Path.Combine(Path.GetDirectoryName(list)!, name))];
}
