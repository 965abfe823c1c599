namespace Hourgate.Engine;

/// <summary>Lets the game server reach a player whose game isn't running.</summary>
public interface IPush
{
    /// <summary>Answers with the token under which the server finds this device.</summary>
    void Register(Action<string> done);
}

/// <summary>Gives a token that leads nowhere.</summary>
public sealed class LocalPush(Host host) : IPush
{
    public void Register(Action<string> done) => host.Post(() => done("push-" + Folders.FileName("push " + host.Preferences.DeviceId)));
}
