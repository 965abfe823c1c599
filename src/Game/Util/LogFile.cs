using System.Runtime.CompilerServices;
using System.Text;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// What developers read while they look for a fault: packets, steps, missing assets. Nobody reads it until
/// <see cref="Print"/> is set. What players or testers must hear of goes to <c>host.Log</c> instead.
/// </summary>
public static class LogFile
{
    sealed class State
    {
        public readonly Dictionary<object, bool> Views = new(ReferenceEqualityComparer.Instance);
        public readonly StringBuilder Buffer = new();
        public bool ViewsAll = true;
        public object? Focused;
        public Action<string>? Print;
        public string? File;
    }

    /// <summary>Takes the lines, as in <c>LogFile.Print = Console.WriteLine</c>.</summary>
    public static Action<string>? Print
    {
        get => Now?.Print;
        set => Host.Current.Single<State>().Print = value;
    }

    /// <summary>A file of one's own for what goes wrong. Nobody has one: <see cref="ErrorRecords"/> keeps all errors.</summary>
    public static string? FilePath
    {
        get => Now?.File;
        set => Host.Current.Single<State>().File = value;
    }

    public static string GetLogFileName => Path.GetFileName(FilePath) ?? "";

    /// <summary>Whether lines without a source are read.</summary>
    internal static bool IsRead => Now is { Print: not null, ViewsAll: true };

    // Other threads have no game; what they write is lost.
    static State? Now => Host.IsRunning ? Host.Current.FindSingle<State>() : null;

    /// <summary>Lets an object write under the name of its class.</summary>
    public static void Register(object? source)
    {
        if (source != null) Host.Current.Single<State>().Views.TryAdd(source, true);
    }

    public static void Unregister(object? source)
    {
        if (source != null) Now?.Views.Remove(source);
    }

    /// <summary>Shows or hides the lines of one registered object.</summary>
    public static void SetConsoleView(object? source, bool consoleView)
    {
        if (source != null && Now is { } now && now.Views.ContainsKey(source)) now.Views[source] = consoleView;
    }

    /// <summary>From now on only the lines of this object are shown.</summary>
    public static void SetConsoleFocus(object? source)
    {
        if (source == null) return;
        var now = Host.Current.Single<State>();
        (now.Focused, now.ViewsAll) = (source, false);
    }

    public static void Write(string? message, bool consoleView = true)
    {
        if (consoleView && IsRead) Now!.Print!(message ?? "");
    }

    public static void Write(LogText message)
    {
        if (IsRead) Now!.Print!(message.Take());
    }

    public static void Write(object? source, string? message)
    {
        if (source == null || Now is not { Print: { } print } now) return;
        if (now.Views.GetValueOrDefault(source) && (now.ViewsAll || now.Focused == source)) print($"{source.GetType()} : {message}");
    }

    /// <summary>Keeps a piece of a message for <see cref="WriteBuffer"/>.</summary>
    public static void PushBuffer(string? message) => Host.Current.Single<State>().Buffer.Append(message);

    public static void WriteBuffer(object? source = null)
    {
        if (Now is not { Buffer: { Length: > 0 } buffer }) return;
        var message = buffer.ToString();
        buffer.Clear();
        if (source == null) Write(message); else Write(source, message);
    }

    public static void Log(string? message) => Now?.Print?.Invoke(message ?? "");
    public static void Warning(string? message) => Now?.Print?.Invoke($"Warning: {message}");
    public static void Error(string? message) => Now?.Print?.Invoke($"Error: {message}");
    public static void Exception(Exception e) => Now?.Print?.Invoke($"Exception: {e}");

    public static void WriteFileExceptionErrorLog(string text)
    {
        if (FilePath is { } file) ErrorRecords.WriteFile(file, Host.Current.Clock.Now, text);
    }
}

/// <summary>A line such as <c>$"Send Packet : {packet}"</c>.</summary>
// PERF: hundreds of places write such lines; while nobody reads them they aren't put together.
[InterpolatedStringHandler]
public ref struct LogText
{
    DefaultInterpolatedStringHandler text;

    public LogText(int literalLength, int formattedCount, out bool isRead)
    {
        isRead = LogFile.IsRead;
        if (isRead) text = new(literalLength, formattedCount);
    }

    public void AppendLiteral(string piece) => text.AppendLiteral(piece);
    public void AppendFormatted<T>(T value, string? format = null) => text.AppendFormatted(value, format);

    internal string Take() => text.ToStringAndClear();
}
