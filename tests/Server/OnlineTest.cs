using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>A test of clients and their server together.</summary>
public abstract class OnlineTest : IDisposable
{
    private protected readonly OnlineGame game = new();

    /// <summary>For what a client keeps. It goes after the last client, which writes there to its end.</summary>
    private protected string Home => Path.Combine(game.folder, "home");

    /// <summary>What the server has of the player, where only one has logged in.</summary>
    private protected Account Account => game.Server.Visitors.Single(visitor => visitor.Account != null).Account!;

    /// <summary>Something happens at the server, of which the client hears unasked.</summary>
    private protected void Serve<T>(Action<T> action) where T : Answers
    {
        game.Server.Host.Enter();
        game.Server.Storage.Find(Account.UserId);
        action(game.Server.Visitors.Single().Subject<T>());
        game.Server.Publish();
        game.Run(0.1f);
    }

    /// <summary>Somebody puts the date of the server's computer wrong, or right: no time passes.</summary>
    private protected void ShiftDate(double seconds)
    {
        game.Server.Host.Clock.ShiftDate(seconds);
        game.Run(0.1f);
    }

    /// <summary>Takes out of the complaints that the server has failed at requests, where a test wants that. Else it fails for that.</summary>
    private protected List<string> TakeFailures()
    {
        var failures = game.complaints.FindAll(text => text.Contains(" has no answer to "));
        game.complaints.RemoveAll(failures.Contains);
        return failures;
    }

    public virtual void Dispose()
    {
        game.Dispose();
        Assert.Empty(TakeFailures());
    }
}
