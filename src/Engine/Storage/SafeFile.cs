using System.Diagnostics;

namespace Hourgate.Engine;

/// <summary>
/// Files that a kill at any moment leaves whole: written beside the old one, flushed, then renamed. The content
/// before the last one stays as a second copy, for the day on which a disk breaks the first.
/// </summary>
public static partial class SafeFile
{
    const string Fresh = ".new", Previous = ".previous", Damaged = ".damaged";

    /// <summary>How long others may hold a file.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(1);

    public static void Write(string path, byte[] content) => Write([(path, content)]);

    /// <summary>Keeps what never changes, and mends whichever of its two copies isn't so.</summary>
    public static void Keep(string path, byte[] content)
    {
        if (Copies(path).All(copy => File.Exists(copy) && Load(copy).AsSpan().SequenceEqual(content))) return;
        Write(path, content);
        Write(path, content); // the first becomes the second copy
    }

    /// <summary>Whether there is a copy to read. What a kill has broken off, or a disk has broken, is none.</summary>
    public static bool Exists(string path) => Copies(path).Any(File.Exists);

    /// <summary>Deletes a file with its second copy. Where that is refused, some of it stays.</summary>
    public static void Delete(string path)
    {
        try
        {
            // The older one first: alone it would be taken for the last.
            foreach (var copy in Copies(path).Reverse()) Remove(copy);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Lets one file take the place of another, whole or not at all.</summary>
    public static void Move(string from, string to) => Insist(from, () =>
    {
        MakeWritable(to);
        File.Move(from, to, overwrite: true);
    });

    /// <summary>Copies a file over another. What may only be read passes that on, and nobody can write over such a copy.</summary>
    public static void Copy(string from, string to)
    {
        Remove(to);
        File.Copy(from, to);
    }

    /// <summary>
    /// The newest copy that <paramref name="open"/> accepts; it throws <see cref="InvalidDataException"/> for a damaged one, which
    /// is logged and set aside. None where there is no good copy. One that others hold, or that this player may not read, as after a
    /// run by the administrator, is no damaged one: <see cref="IOException"/>, <see cref="UnauthorizedAccessException"/>.
    /// </summary>
    public static T? Read<T>(string path, Func<byte[], T> open, Log log) where T : class
    {
        foreach (var copy in Copies(path))
        {
            try
            {
                if (File.Exists(copy)) return open(Load(copy));
            }
            catch (Exception e) when (e is InvalidDataException or EndOfStreamException || IsBroken(e))
            {
                log.Error($"{copy}: {e.Message}; {(copy == path && File.Exists(path + Previous) ? "using the copy before it" : "starting anew")}");
                SetAside(copy);
            }
        }
        return null;
    }

    /// <summary>Whether a write has failed for want of room, or of a player's share of it, by the numbers of Linux, macOS and Windows.</summary>
    public static bool IsFull(Exception e) => e is IOException { HResult: 28 or 122 or 69 or unchecked((int)0x80070070) or unchecked((int)0x80070027) };

    /// <summary>Whether a write was refused, as where a disk or a folder is for reading only.</summary>
    public static bool IsRefused(Exception e) => e is UnauthorizedAccessException or IOException { HResult: 30 or unchecked((int)0x80070013) };

    /// <summary>Whether a file didn't open since another program keeps it for itself, by the numbers of Linux, macOS and Windows.</summary>
    public static bool IsHeld(Exception e) => e is IOException { HResult: 11 or 35 or unchecked((int)0x80070020) };

    /// <summary>Writes a file that only its owner can read.</summary>
    /// <param name="waits">Until the disk has it.</param>
    static void WriteWhole(string path, byte[] content, bool waits)
    {
        MakeWritable(path);
        using var file = new FileStream(path, Private(FileMode.Create));
        file.Write(content);
        file.Flush(flushToDisk: waits);
    }

    /// <summary>Options of a file that only its owner can read.</summary>
    public static FileStreamOptions Private(FileMode mode, FileAccess access = FileAccess.Write)
    {
        var options = new FileStreamOptions { Mode = mode, Access = access, Share = FileShare.None };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }

    static void Remove(string path)
    {
        MakeWritable(path);
        File.Delete(path);
    }

    /// <summary>Some backups put files back that may only be read. Windows lets nobody replace or delete such a one.</summary>
    static void MakeWritable(string path)
    {
        if (OperatingSystem.IsWindows() && new FileInfo(path) is { Exists: true, IsReadOnly: true } file) file.IsReadOnly = false;
    }

    static string[] Copies(string path) => [path, path + Previous];

    static byte[] Load(string path)
    {
        byte[] content = [];
        Insist(path, () => content = File.ReadAllBytes(path));
        return content;
    }

    /// <summary>Whether the disk itself fails to read it, by the numbers of Unix and Windows.</summary>
    static bool IsBroken(Exception e) => e is IOException { HResult: 5 or unchecked((int)0x80070017) or unchecked((int)0x8007045D) };

    /// <summary>Others may hold a file for a moment, such as a virus scanner. Windows refuses even to rename it then.</summary>
    static void Insist(string path, Action work)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(10))
        {
            try
            {
                work();
                return;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException && File.Exists(path) && watch.Elapsed < Patience) { }
        }
    }

    // Left in its place, the next write would put the damaged copy over the good one.
    static void SetAside(string copy)
    {
        try
        {
            MakeWritable(copy + Damaged);
            File.Move(copy, copy + Damaged, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Whoever can't rename here can't write here either, and hears of it then.
        }
    }
}
