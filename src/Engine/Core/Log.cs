namespace Hourgate.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>
/// What goes wrong without stopping the game. Whoever runs the host listens: the game writes a file, tests look
/// for errors, <c>./dev check</c> lists them.
/// </summary>
public sealed class Log
{
    readonly HashSet<string> once = [];

    public event Action<LogLevel, string>? Written;

    /// <summary>Each error once more, with the exception behind it if there is one.</summary>
    public event Action<string, Exception?>? Failed;

    public void Info(string text) => Written?.Invoke(LogLevel.Info, text);
    public void Warning(string text) => Written?.Invoke(LogLevel.Warning, text);

    public void Error(string text, Exception? e = null)
    {
        Written?.Invoke(LogLevel.Error, e == null ? text : $"{text}: {e}");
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

    bool IsNew(string text)
    {
        lock (once) return once.Add(text);
    }
}
