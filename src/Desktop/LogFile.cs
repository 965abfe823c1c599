using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Desktop;

/// <summary>
/// Writes what the host logs to the player's folder and to the console. The log before this one stays beside it.
/// </summary>
sealed class LogFile : IDisposable
{
    /// <summary>The game runs for days, and one fault may repeat all the while.</summary>
    const long MostBytes = 4 << 20;

    readonly Log log;
    readonly string file;
    readonly Lock writing = new();
    StreamWriter? writer;

    public LogFile(Log log, string folder)
    {
        this.log = log;
        file = Path.Combine(folder, "log.txt");
        Begin();
        log.Written += Write;
    }

    void Write(LogLevel level, string text)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {level}: {text}");
        lock (writing)
        {
            Console.Error.WriteLine(line);
            try
            {
                writer?.WriteLine(line);
                if (writer?.BaseStream.Length > MostBytes) Begin();
            }
            catch (IOException)
            {
                writer = null; // the disk is full; the console still tells
            }
        }
    }

    void Begin()
    {
        try
        {
            writer?.Dispose();
            writer = null;
            Folders.CreatePrivate(Path.GetDirectoryName(file)!);
            if (File.Exists(file)) File.Move(file, Path.ChangeExtension(file, ".before.txt"), overwrite: true);
            writer = new(file) { AutoFlush = true };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{file}: can't write the log here ({e.Message})");
        }
    }

    public void Dispose()
    {
        log.Written -= Write;
        writer?.Dispose();
    }
}
