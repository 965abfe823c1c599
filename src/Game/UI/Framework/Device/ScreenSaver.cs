using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the game does once nobody plays: go on as ever, show the screen saver, or save power behind it too.</summary>
public enum eSaveMode { None, Normal, Deep }

/// <summary>
/// Hides the game behind a few words on black when nobody has touched it for a while, if the player wants that. The
/// battle goes on unseen; any press or key brings the picture back, and so does restoring the window.
/// </summary>
public sealed class ScreenSaver : MonoSingleton<ScreenSaver>
{
    /// <summary>How far the words wander, so that they burn into no screen.</summary>
    const float Stray = 50;

    const string Dots = "...";

    // Bound by name from the layout.
    public Node? View;
    public Node? Words;
    public UILabel? Text;

    eSaveMode chosen;
    double since; // game time of the choice of a mode, of the saver's start or of its end
    double reclaimed; // real time

    /// <summary>The player's choice. The wait for his absence begins anew.</summary>
    public void SetSaveMode(eSaveMode mode) => (chosen, since) = (mode, Host.Clock.Time);

    protected override void OnCreated()
    {
        Host.Picture.Saver = View;
        Host.PauseChanged.Add(OnPause);
    }

    protected override void OnDestroyed() => Host.PauseChanged.Remove(OnPause);

    protected override void OnFrame()
    {
        var input = Host.Input;
        if (View is { ActiveSelf: true })
        {
            if (input.LastUse > since) Show(eSaveMode.None);
        }
        else if (chosen != eSaveMode.None && !input.IsDown && Host.Clock.Time - Math.Max(since, input.LastUse) >= K75PAM.Instant.ScreenSaverCheckTime)
            Show(chosen);
    }

    void Show(eSaveMode mode)
    {
        since = Host.Clock.Time;
        Host.Clock.SavesPower = mode == eSaveMode.Deep;
        View.Show(mode != eSaveMode.None);
        StopRoutines();
        if (mode != eSaveMode.None) Run(Wander());
    }

    /// <summary>Dots come one by one, while the words keep their place; after the last one they move on.</summary>
    IEnumerator<Wait> Wander()
    {
        Text.SetText(K75Text.Get("213000", Dots));
        for (var missing = Dots.Length - 1; ; missing = (missing + Dots.Length - 1) % Dots.Length)
        {
            if (missing == Dots.Length - 1) Words?.MoveTo(Host.Random.NextSingle() * 2 * Stray - Stray, Host.Random.NextSingle() * 2 * Stray - Stray);
            Text?.VisibleLetters = Text.LetterCount - missing;
            if (Host.Clock.RealSeconds - reclaimed > K75PAM.Instant.GCCheckTime) Reclaim();
            yield return Wait.Seconds(1);
        }
    }

    void OnPause(bool paused)
    {
        if (paused) return;
        Show(eSaveMode.None); // whoever fetches the window back wants to see the game
        Reclaim();
    }

    /// <summary>A game that runs for days hands back what it no longer needs while nobody minds the moment that takes.</summary>
    void Reclaim()
    {
        reclaimed = Host.Clock.RealSeconds;
        GC.Collect();
    }
}
