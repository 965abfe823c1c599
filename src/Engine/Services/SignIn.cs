namespace Hourgate.Engine;

/// <summary>An account that the player has elsewhere.</summary>
public interface ISignIn
{
    bool IsSignedIn { get; }

    /// <summary>Names the player to the game server; empty while signed out.</summary>
    string Id { get; }

    /// <summary>Answers with the id, or with none where the player or the service refused.</summary>
    void SignIn(Action<string?> done);
    void SignOut();
}

/// <summary>Signs everyone in, as the owner of this installation.</summary>
public sealed class LocalSignIn(Host host, string kind) : ISignIn
{
    public bool IsSignedIn
    {
        get => host.Preferences.Get($"SignedIn-{kind}", false);
        private set => host.Preferences.Set($"SignedIn-{kind}", value);
    }

    public string Id => IsSignedIn ? $"{kind}-{host.Preferences.DeviceId}" : "";

    public void SignIn(Action<string?> done) => host.Post(() =>
    {
        IsSignedIn = true;
        done(Id);
    });

    public void SignOut() => IsSignedIn = false;
}
