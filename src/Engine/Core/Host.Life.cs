namespace Hourgate.Engine;

/// <summary>Pause, resume, quit and restart: the window tells the host, the host tells the game.</summary>
public sealed partial class Host
{
    /// <summary>True while the game is minimised: its frames stand still.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>Told true when the game is minimised and false when it returns.</summary>
    public Handlers<bool> PauseChanged { get; } = new();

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
}
