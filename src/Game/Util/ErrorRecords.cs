using System.Diagnostics;
using System.Text;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Writes each error, with the stack it came from, to the folder "Log" of the player's data, a file for each second
/// that had any. The running log has everything in short; these are what a player sends when something went wrong.
/// </summary>
public sealed class ErrorRecords : IDisposable
{
    // The game runs for days, and what fails in one frame fails in the next.
    const int MostAnHour = 60, MostFiles = 100;

    const string Name = "OrrinStackTrace_";

    readonly Host host;
    readonly Lock writing = new();
    DateTime hour;
    int written;

    ErrorRecords(Host host)
    {
        this.host = host;
        host.Log.Failed += Record;
    }

    public static void Keep(Host host) => host.Single(() => new ErrorRecords(host));

    public void Dispose() => host.Log.Failed -= Record;

    // Runs on whichever thread the error came from, and must log nothing itself.
    void Record(string condition, Exception? e)
    {
        lock (writing)
        {
            var now = host.Clock.Now;
            if ((now - hour).Duration().TotalHours >= 1) (hour, written) = (now, 0);
            if (written >= MostAnHour || host.UserFile($"Log/{Name}{now:yyyyMMddHHmmss}.txt") is not { } file) return;
            written++;
            // Who reads these files searches them for this wording, spelling included.
            WriteFile(file, now, $"\n[Orrin Log Event - {(e == null ? "Error" : "Exception")}]\nConditon : {condition}\nStackTrace :\n{e?.ToString() ?? Stack()}");
        }
    }

    /// <summary>Adds a record to a file.</summary>
    internal static void WriteFile(string file, DateTime now, string text)
    {
        try
        {
            if (!File.Exists(file)) MakeRoom(Path.GetDirectoryName(file)!);
            File.AppendAllText(file, $"({now:hh:mm/ss.fff}){text}\n", Encoding.UTF8);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // The disk is full or the folder locked; the running log still tells.
        }
    }

    static void MakeRoom(string folder)
    {
        Folders.CreatePrivate(folder);
        // Their names are their times.
        var files = Directory.GetFiles(folder, Name + "*.txt").Order(StringComparer.Ordinal).ToArray();
        foreach (var old in files.SkipLast(MostFiles - 1)) SafeFile.Delete(old);
    }

    /// <summary>Who logged the error, innermost first.</summary>
    static string Stack()
    {
        var text = new StringBuilder();
        try
        {
            var frames = new StackTrace(fNeedFileInfo: true).GetFrames();
            foreach (var frame in frames.SkipWhile(f => f.GetMethod()?.DeclaringType is { } type && (type == typeof(ErrorRecords) || type == typeof(Log))))
                text.Append($"\nDeclaringType : {frame.GetMethod()?.DeclaringType?.Name}\n{frame.GetMethod()}\n[{frame.ToString().Trim()}]\n");
        }
        catch (Exception e)
        {
            text.Append($"\nThe rest can't be read: {e.Message}\n");
        }
        return text.Append("-------- --------").ToString();
    }
}
