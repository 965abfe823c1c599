namespace Hourgate.Engine;

/// <summary>A games service: what the player has achieved and how that compares.</summary>
public interface IAchievements : ISignIn
{
    bool IsUnlocked(string id);
    void Unlock(string id, Action<bool>? done = null);
    void Report(string board, long score, Action<bool>? done = null);

    /// <summary>Shows the service's own screens; false where it has none.</summary>
    bool ShowAchievements();
    bool ShowBoards();
}

/// <summary>Keeps achievements in the preferences. It knows no other players, so it has nothing to show.</summary>
public sealed class LocalAchievements(Host host) : IAchievements
{
    const string Key = "Achievements";
    readonly LocalSignIn player = new(host, "player");

    public bool IsSignedIn => player.IsSignedIn;
    public string Id => player.Id;
    public void SignIn(Action<string?> done) => player.SignIn(done);
    public void SignOut() => player.SignOut();

    public bool IsUnlocked(string id) => host.Preferences.Get<string[]>(Key, []).Contains(id);

    public void Unlock(string id, Action<bool>? done = null)
    {
        if (!IsUnlocked(id)) host.Preferences.Set(Key, [.. host.Preferences.Get<string[]>(Key, []), id]);
        if (done != null) host.Post(() => done(true));
    }

    public void Report(string board, long score, Action<bool>? done = null)
    {
        if (done != null) host.Post(() => done(true));
    }

    public bool ShowAchievements() => false;
    public bool ShowBoards() => false;
}
