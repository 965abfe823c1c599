using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A stopwatch on game time; nobody has to move it on.</summary>
public sealed class SimpleTimer
{
    double start;
    float current;

    public bool isPlaying { get; set; }

    public void Start() => (start, isPlaying) = (Host.Current.Clock.Time, true);

    /// <summary>Keeps what was read last, which is not the time of stopping.</summary>
    public void Stop() => isPlaying = false;

    public float GetTime()
    {
        // The clock is a double: after days of play a float would skip frames.
        if (isPlaying) current = (float)(Host.Current.Clock.Time - start);
        return current;
    }

    /// <summary>Whether so many seconds have passed; 0 have on one that never started.</summary>
    public bool IsExpired(float seconds) => GetTime() >= seconds;
}
