namespace Hourgate.Engine;

/// <summary>Pause, resume, quit and restart: the window tells the host, the host tells the game.</summary>
public sealed partial class Host
{
    /// <summary>No frame takes so many real seconds: the computer has slept, or the program was held.</summary>
    const double Sleep = 60;

    /// <summary>
    /// Nor is a date put right by so many: those of some virtual machines lag behind by a minute or two an hour. These don't count
    /// the time in which the computer beneath them has slept, and only their date tells of it.
    /// </summary>
    const double Leap = 300;

    (double Seconds, DateTime Date) lastSeen; // the last frame, or the end of a pause

    /// <summary>True while the game is minimised: its frames stand still.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>Told true when the game is minimised and false when it returns.</summary>
    public Handlers<bool> PauseChanged { get; } = new();

    /// <summary>Told before all else in the first frame after the computer has slept with the game open. No pause tells of that.</summary>
    public Handlers Woken { get; } = new();

    /// <summary>
    /// Told when a new scene is all there but still behind its curtain: the moment for what would hold up the picture.
    /// </summary>
    public Handlers Settled { get; } = new();

    /// <summary>The last chance to store something: the preferences are saved right after.</summary>
    public Handlers Quitting { get; } = new();

    /// <summary>The window closes when it sees this.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>Whether whoever runs the window starts the program anew once this host has ended.</summary>
    public bool StartsAgain { get; private set; }

    public void SetPaused(bool paused)
    {
        if (IsPaused == paused || HasQuit) return;
        IsPaused = paused;
        Look();
        PauseChanged.Call(paused ? "pausing" : "resuming", paused);
        if (paused) Preferences.Save();
    }

    public void Quit()
    {
        if (HasQuit) return;
        HasQuit = true;
        Quitting.Call("quitting");
        Preferences.Save();
    }

    /// <summary>
    /// Quits, then starts the program anew. Not before this one has ended: two at once would overwrite each
    /// other's preferences.
    /// </summary>
    public void Restart()
    {
        StartsAgain = true;
        Quit();
    }

    void TellOfSleep()
    {
        if (Look() >= Sleep) Woken.Call("waking");
    }

    /// <summary>The real seconds since the last look.</summary>
    double Look()
    {
        var (before, date) = (lastSeen, Clock.UtcNow);
        var uncounted = (date - before.Date).TotalSeconds - (Clock.RealSeconds - before.Seconds);
        if (uncounted >= Leap) Clock.AddUncounted(uncounted);
        lastSeen = (Clock.RealSeconds, date);
        return lastSeen.Seconds - before.Seconds;
    }
}
