namespace Hourgate.Engine;

public enum PermissionAnswer { Granted, Refused, RefusedForGood }

/// <summary>What the system lets a game do only once the player has agreed.</summary>
public interface IPermissions
{
    /// <summary>Whether the player has yet to agree to anything.</summary>
    bool AreNeeded { get; }

    void Request(Action<PermissionAnswer> done);

    /// <summary>Leads a player who has refused for good to the system's own page; answers when he comes back.</summary>
    void OpenSettings(Action<PermissionAnswer> done);
}

/// <summary>Desktops allow everything; asked once all the same, the player knows what the game does outside its window.</summary>
public sealed class LocalPermissions(Host host) : IPermissions
{
    const string Key = "Permissions";

    public bool AreNeeded => !host.Preferences.Get(Key, false);

    public void Request(Action<PermissionAnswer> done)
    {
        host.Preferences.Set(Key, true);
        host.Post(() => done(PermissionAnswer.Granted));
    }

    public void OpenSettings(Action<PermissionAnswer> done) => Request(done);
}
