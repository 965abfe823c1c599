using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Desktop;

/// <summary>
/// Writes what a host logs to a folder, the player's or that of the accounts, and to the terminal. The log before this one stays beside it.
/// </summary>
sealed class RunningLog : IDisposable
{
    /// <summary>The game runs for days.</summary>
    const long MostBytes = 4 << 20;

    readonly Log log;
    readonly string file;
    readonly Lock writing = new();
    StreamWriter? writer;
    string? last;
    int repeats;

    public RunningLog(Log log, string folder)
    {
        this.log = log;
        file = Path.Combine(folder, "log.txt");
        Begin();
        log.Written += Write;
    }

    public void Write(LogLevel level, string text)
    {
        lock (writing)
        {
            // What fails in every frame would fill the file within the hour.
            if (text == last)
            {
                repeats++;
                return;
            }
            if (repeats > 0) Write($"The last line came {repeats} more times");
            (last, repeats) = (text, 0);
            Write($"{level}: {text}");
        }
    }

    void Write(string text)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {text}");
        try
        {
            writer?.WriteLine(line);
            if (writer?.BaseStream.Length > MostBytes) Begin();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The disk is full. The terminal still tells, and so does the file once there is room.
        }
        Terminal.Complain(line);
    }

    void Begin()
    {
        try
        {
            writer?.Dispose();
            writer = null;
            Folders.CreatePrivate(Path.GetDirectoryName(file)!);
            if (File.Exists(file)) SafeFile.Move(file, Path.ChangeExtension(file, ".before.txt"));
            // Without a buffer, in which lines would be stuck and cut while the disk is full.
            writer = new(new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0)) { AutoFlush = true };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Terminal.Complain($"{file}: can't write the log here ({e.Message})");
        }
    }

    public void Dispose()
    {
        log.Written -= Write;
        writer?.Dispose();
    }
}
