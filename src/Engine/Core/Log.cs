namespace Hourgate.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>
/// What goes wrong without stopping the game. Whoever runs the host listens: the game writes a file, tests look
/// for errors, <c>./dev check</c> lists them.
/// </summary>
public sealed class Log
{
    /// <summary>So many lines wait for the first listener: what is wrong at the start is found before anybody can listen.</summary>
    const int MostEarly = 100;

    readonly HashSet<string> once = [];
    readonly Lock listening = new();
    List<(LogLevel Level, string Text)>? early = [];
    Action<LogLevel, string>? written;

    public event Action<LogLevel, string>? Written
    {
        add
        {
            List<(LogLevel, string)>? missed;
            lock (listening) (written, missed, early) = (written + value, early, null);
            foreach (var (level, text) in missed ?? []) value?.Invoke(level, text);
        }
        remove
        {
            lock (listening) written -= value;
        }
    }

    /// <summary>Each error once more, with the exception behind it if there is one.</summary>
    public event Action<string, Exception?>? Failed;

    public void Info(string text) => Write(LogLevel.Info, text);
    public void Warning(string text) => Write(LogLevel.Warning, text);

    public void Error(string text, Exception? e = null)
    {
        Write(LogLevel.Error, e == null ? text : $"{text}: {e}");
        Failed?.Invoke(text, e);
    }

    /// <summary>A warning that would repeat every frame, such as a missing picture, is written the first time only.</summary>
    public void WarnOnce(string text)
    {
        if (IsNew(text)) Warning(text);
    }

    public void ErrorOnce(string text, Exception? e = null)
    {
        if (IsNew(text)) Error(text, e);
    }

    void Write(LogLevel level, string text)
    {
        lock (listening)
        {
            if (early is { Count: < MostEarly }) early.Add((level, text));
            if (early != null) return;
        }
        written?.Invoke(level, text);
    }

    bool IsNew(string text)
    {
        lock (once) return once.Add(text);
    }
}
