using System.Diagnostics;

namespace Hourgate.Engine;

/// <summary>Keeps a folder for one running program, until that ends in whatever way.</summary>
public sealed class FolderLock : IDisposable
{
    readonly FileStream file;

    FolderLock(FileStream file) => this.file = file;

    /// <summary>Creates the folder if need be. None if another program has it, and keeps it for so many seconds.</summary>
    public static FolderLock? Take(string folder, double patience)
    {
        var watch = Stopwatch.StartNew();
        while (true)
        {
            if (Take(folder) is { } mine) return mine;
            if (watch.Elapsed.TotalSeconds >= patience) return null;
            Thread.Sleep(50);
        }
    }

    /// <summary>Takes the folder without waiting; none if another program has it.</summary>
    public static FolderLock? Take(string folder)
    {
        Folders.CreatePrivate(folder);
        var path = FileIn(folder);
        // To hold it is enough, and some backups put files back that may only be read.
        var access = new FileInfo(path) is { Exists: true, IsReadOnly: true } ? FileAccess.Read : FileAccess.ReadWrite;
        try
        {
            return new(new(path, SafeFile.Private(FileMode.OpenOrCreate, access)));
        }
        catch (IOException e) when (File.Exists(path) && !SafeFile.IsRefused(e))
        {
            return null;
        }
    }

    /// <summary>Whether a program has the folder. Who only looks is in nobody else's way who does.</summary>
    public static bool IsTaken(string folder)
    {
        var path = FileIn(folder);
        if (!File.Exists(path)) return false;
        try
        {
            using var look = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read);
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return SafeFile.IsHeld(e);
        }
    }

    /// <summary>Leaves a time there for other programs that look. What it tells is up to them.</summary>
    public void Note(DateTime time)
    {
        try
        {
            File.SetLastWriteTimeUtc(file.SafeFileHandle, time);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A backup has put it back so that it may only be read.
        }
    }

    /// <summary>That time. Long ago if there is none.</summary>
    public static DateTime NotedAt(string folder) => File.GetLastWriteTimeUtc(FileIn(folder));

    public void Dispose() => file.Dispose();

    static string FileIn(string folder) => Path.Combine(folder, "lock");
}
