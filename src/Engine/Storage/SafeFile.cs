namespace Hourgate.Engine;

/// <summary>
/// Files that a kill at any moment leaves whole: written beside the old one, flushed, then renamed. The content
/// before the last one stays as a second copy, for the day on which a disk breaks the first.
/// </summary>
public static class SafeFile
{
    const string Fresh = ".new", Previous = ".previous", Damaged = ".damaged";

    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        WriteThrough(path + Fresh, content);
        Replace(path);
    }

    /// <summary>The same for several. If the disk can't take one of them, none changes.</summary>
    public static void Write(IReadOnlyCollection<(string Path, byte[] Content)> files)
    {
        foreach (var (path, content) in files) WriteThrough(path + Fresh, content);
        foreach (var (path, _) in files) Replace(path);
    }

    /// <summary>
    /// The newest copy that <paramref name="open"/> accepts; it throws <see cref="InvalidDataException"/> for a
    /// damaged one, which is logged and set aside. None where there is no good copy. One that this player may not
    /// read, as after a run by the administrator, is no damaged one: <see cref="UnauthorizedAccessException"/>.
    /// </summary>
    public static T? Read<T>(string path, Func<byte[], T> open, Log log) where T : class
    {
        foreach (var copy in (string[])[path, path + Previous])
        {
            try
            {
                if (File.Exists(copy)) return open(File.ReadAllBytes(copy));
            }
            catch (Exception e) when (e is InvalidDataException or IOException)
            {
                log.Error($"{copy}: {e.Message}; {(copy == path ? "using the copy before it" : "starting anew")}");
                SetAside(copy);
            }
        }
        return null;
    }

    /// <summary>Writes a file that only its owner can read, and waits until the disk has it.</summary>
    internal static void WriteThrough(string path, ReadOnlySpan<byte> content)
    {
        using var file = new FileStream(path, Private(FileMode.Create));
        file.Write(content);
        file.Flush(flushToDisk: true);
    }

    /// <summary>Options of a file that only its owner can read.</summary>
    internal static FileStreamOptions Private(FileMode mode, FileAccess access = FileAccess.Write)
    {
        var options = new FileStreamOptions { Mode = mode, Access = access, Share = FileShare.None };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }

    static void Replace(string path)
    {
        // Between these two the file is missing, and a reader takes the previous one: nothing stored is lost.
        if (File.Exists(path)) File.Move(path, path + Previous, overwrite: true);
        File.Move(path + Fresh, path, overwrite: true);
    }

    // Left in its place, the next write would put the damaged copy over the good one.
    static void SetAside(string copy)
    {
        try
        {
            File.Move(copy, copy + Damaged, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Whoever can't rename here can't write here either, and hears of it then.
        }
    }
}
