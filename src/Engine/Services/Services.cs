namespace Hourgate.Engine;

/// <summary>
/// What phones get from other companies. Each has a stand-in for the desktop, and all of them answer in the same
/// way: exactly once, on the game's thread, in the next frame. Callers rely on it: an answer within the asking call
/// would be overwritten by it, and a missing one leaves a shop or a reward box locked.
/// </summary>
public sealed class Services(Host host) : IDisposable
{
    /// <summary>The account that the player may keep the progress under.</summary>
    public ISignIn Account { get; set; } = new LocalSignIn(host, "account");

    public IAchievements Achievements { get; set; } = new LocalAchievements(host);
    public IAdverts Adverts { get; set; } = new GrantedAdverts(host);
    public IStore Store { get; set; } = new FreeStore(host);
    public IAlarms Alarms { get; set; } = new TimedAlarms(host);
    public IAnalytics Analytics { get; set; } = new NoAnalytics();
    public IForum Forum { get; set; } = new NoForum(host);
    public IPush Push { get; set; } = new LocalPush(host);
    public IPermissions Permissions { get; set; } = new LocalPermissions(host);

    public void Dispose() => (Alarms as IDisposable)?.Dispose();
}
