using System.Collections.Concurrent;

namespace Hourgate.Engine;

/// <summary>
/// Files that change too often to wait for the disk each time. A killed program loses nothing of them, a power cut at most half a
/// minute: the copy before is always one that the disk has.
/// </summary>
public static partial class SafeFile
{
    const int FlushDelay = 30_000;

    static readonly object onDisk = new();

    /// <summary>Whether the disk has what this program has written. What it may not have is marked, each content with a mark of its own.</summary>
    static readonly ConcurrentDictionary<string, object> marks = new();

    static readonly Timer flushing = new(_ =>
    {
        Interlocked.Exchange(ref isDue, 0);
        FlushAll();
    });
    static int isDue;

    /// <summary>Replaces a file without waiting for the disk, which has it half a minute later.</summary>
    public static void WriteSoon(string path, byte[] content) => Write([(path, content)], waits: false);

    /// <summary>Waits until the disk has all of a file, or of those in a folder. For whoever ends.</summary>
    public static void FlushAll(string place = "")
    {
        foreach (var path in marks.Keys.Where(path => path.StartsWith(place, StringComparison.Ordinal) && IsPending(path)))
        {
            try
            {
                Flush(path);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (File.Exists(path)) FlushLater(); else marks.TryRemove(path, out _);
            }
        }
    }

    static bool IsPending(string path) => marks.TryGetValue(path, out var mark) && mark != onDisk;

    static void Note(string path, bool isOnDisk)
    {
        marks[path] = isOnDisk ? onDisk : new();
        if (!isOnDisk) FlushLater();
    }

    static void FlushLater()
    {
        if (Interlocked.Exchange(ref isDue, 1) == 0) flushing.Change(FlushDelay, Timeout.Infinite);
    }

    /// <summary>Waits until the disk has a file. Of those that an earlier run has written nobody knows.</summary>
    static void Flush(string path)
    {
        var mark = marks.GetOrAdd(path, _ => new());
        if (mark == onDisk) return;
        Insist(path, () =>
        {
            MakeWritable(path);
            var access = OperatingSystem.IsWindows() ? FileAccess.ReadWrite : FileAccess.Read; // Windows alone wants to write for that
            using var file = File.OpenHandle(path, FileMode.Open, access, FileShare.ReadWrite | FileShare.Delete);
            RandomAccess.FlushToDisk(file);
        });
        marks.TryUpdate(path, onDisk, mark); // unless it was replaced meanwhile
    }
}
