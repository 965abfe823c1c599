namespace Hourgate.Engine;

/// <summary>
/// Game time in fixed steps, and real time. With a window real time comes from the system; without one it
/// follows the steps, so that days of play pass in seconds and a run repeats exactly.
/// </summary>
public sealed class Clock(bool followsSystem = false)
{
    public const float Step = 0.02f;

    /// <summary>Seconds from frame to frame while the player lets the game idle in deep power saving.</summary>
    const float SavingFrame = 0.05f;

    /// <summary>
    /// What is due this soon counts as due: sums of 0.02 s miss their mark by rounding, which would cost a whole frame.
    /// </summary>
    internal const float Tolerance = Step / 2;

    /// <summary>Whether the window makes fewer frames, since nobody watches.</summary>
    public bool SavesPower { get; set; }

    /// <summary>Seconds from one frame of the window to the next.</summary>
    public float FrameLength => SavesPower ? SavingFrame : Step;

    static readonly DateTime HandStart = new(2026, 1, 5, 9, 0, 0, DateTimeKind.Utc);

    readonly double start = Uptime.Seconds;
    double hand, dateAhead, uncounted;

    /// <summary>Length of the current frame in seconds.</summary>
    public float Delta { get; private set; } = Step;

    /// <summary>Seconds of game time since the start.</summary>
    public double Time { get; private set; }

    public long Frame { get; private set; }

    /// <summary>Real seconds since the start; they pass during pauses too, and while the computer sleeps.</summary>
    public double RealSeconds => Counted + uncounted;

    /// <summary>Without those of which only the date has told. Whoever looks whether that is right goes by these.</summary>
    public double Counted => followsSystem ? Uptime.Seconds - start : hand;

    public DateTime UtcNow => followsSystem ? DateTime.UtcNow : HandStart.AddSeconds(hand + dateAhead);

    /// <summary>The player's own time zone; UTC where nobody sets another for a clock without a window.</summary>
    public TimeZoneInfo Zone { get; set; } = followsSystem ? TimeZoneInfo.Local : TimeZoneInfo.Utc;

    public DateTime Now => ToLocal(UtcNow);

    public DateTime ToLocal(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(utc, Zone);

    /// <summary>When clocks first show a local time. One that they leave out, as summer begins, comes when they are put forward.</summary>
    public DateTime ToUtc(DateTime local)
    {
        local = DateTime.SpecifyKind(local, DateTimeKind.Unspecified);
        var ahead = Zone.IsAmbiguousTime(local) ? Zone.GetAmbiguousTimeOffsets(local).Max() : Zone.GetUtcOffset(local);
        return DateTime.SpecifyKind(local - ahead, DateTimeKind.Utc);
    }

    /// <summary>Lets real time pass without frames, as while the game is minimised. Hand-set clocks only.</summary>
    public void Skip(double seconds) => hand += seconds;

    /// <summary>Somebody puts the computer's date forward, or back, while no time passes. Hand-set clocks only.</summary>
    public void ShiftDate(double seconds) => dateAhead += seconds;

    /// <summary>A virtual machine doesn't count what the computer beneath it has slept.</summary>
    internal void AddUncounted(double seconds) => uncounted += seconds;

    internal void Advance(float delta)
    {
        Delta = delta;
        Time += delta;
        hand += delta;
        Frame++;
    }
}
