using Hourgate.Server;

namespace Hourgate.Tests.Server;

/// <summary>A test of clients and their server together.</summary>
public abstract class OnlineTest : IDisposable
{
    private protected readonly OnlineGame game = new();

    /// <summary>What the server has of the player, where only one has logged in.</summary>
    private protected Account Account => game.Server.Visitors.Single(visitor => visitor.Account != null).Account!;

    public virtual void Dispose() => game.Dispose();
}
