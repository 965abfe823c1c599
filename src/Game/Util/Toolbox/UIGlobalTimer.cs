using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Countdowns for screens: none skips a second, and whoever wants to know hears of their end.</summary>
public sealed class UIGlobalTimer : Countdowns<UIGlobalTimer>
{
    /// <summary>A countdown that doesn't repeat has run out; tells its name.</summary>
    public Handlers<string> Finished { get; } = new();

    /// <summary>Starts a countdown, in place of one of that name. Without any seconds it stands still.</summary>
    public void RegisterTimer(string timerName, int seconds, bool repeat) => Replace(new(timerName, seconds, repeat) { isPlaying = seconds > 0 });

    public void AdjustTimer(string timerName, int seconds)
    {
        if (GetTimerStruct(timerName) is { } timer) (timer.seconds, timer.isPlaying) = (seconds, seconds > 0);
    }

    /// <summary>Stops a countdown without a word.</summary>
    public void DisableTimer(string timerName) => AdjustTimer(timerName, 0);

    public int GetCountTimer(string containsName) => CountPlaying(containsName);
    public TimeSpan GetCurrentTimer(string timerName) => LeftOf(timerName);

    protected override int Count(int passed) => 1;
    protected override void Finish(string timerName) => Finished.Call(this, timerName);
}
