using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Keeps the client's files as the patch server has them. There is no such server yet: what is installed is current.</summary>
public sealed class ABDownManager : ScriptSingleton<ABDownManager>
{
    /// <summary>Tells whether the installed files are current.</summary>
    public void CheckManifestRenew(Action<bool> done) => Host.Current.Post(() => done(true));
}
