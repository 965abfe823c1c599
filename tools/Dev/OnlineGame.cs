using System.Diagnostics;
using System.Net;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;

namespace Hourgate.Dev;

/// <summary>
/// A server and its clients over real connections, without a window. Time is the test's: a frame ends when all that was
/// sent has been answered, however busy the machine is.
/// </summary>
sealed class OnlineGame : IDisposable
{
    public readonly string folder;

    /// <summary>Warnings and errors of all servers and clients so far.</summary>
    public readonly List<string> complaints = [];

    readonly List<OnlineClient> clients = [];
    GameServer? server;
    int starts;
    double time; // at which the last server ended, and what has passed since

    /// <param name="folder">Keeps the accounts, and goes with the game. By default it is a new one on the disk.</param>
    /// <param name="time">What the server's clock shows: who goes on with accounts of another game begins where that is.</param>
    /// <param name="luck">Other numbers bring other things from chests and altars.</param>
    public OnlineGame(string? folder = null, double time = 0, int luck = 0)
    {
        (this.folder, this.time, starts) = (folder ?? Directory.CreateTempSubdirectory("hourgate-").FullName, time, luck);
        server = Start(0);
        Port = server.Port;
    }

    public GameServer Server => server ?? throw new InvalidOperationException("the server was stopped");
    public int Port { get; }

    /// <param name="home">Keeps what the client remembers, for those who come back.</param>
    public OnlineClient Join(string? home = null)
    {
        var client = new OnlineClient(this, home);
        clients.Add(client);
        return client;
    }

    public void Leave(OnlineClient client)
    {
        clients.Remove(client);
        client.Dispose();
    }

    /// <summary>Ends a client before it can write anything down.</summary>
    public void Kill(OnlineClient client)
    {
        var home = client.Host.UserFolder ?? throw new ArgumentException("a client without a folder keeps nothing anyway", nameof(client));
        var kept = Directory.GetFiles(home).ToDictionary(file => file, File.ReadAllBytes);
        Leave(client);
        foreach (var file in Directory.GetFiles(home)) File.Delete(file);
        foreach (var (file, content) in kept) File.WriteAllBytes(file, content);
    }

    /// <summary>Ends a client, and lets its player come back to his account with a new one.</summary>
    public OnlineClient Return(OnlineClient client, bool restart = false)
    {
        var session = Server.Storage.Find(client.Models.mlAccount.userid)!.SessionId;
        Leave(client);
        if (restart) Restart();
        client = Join();
        client.Mine(() => K75NetData.Instant).RegisterSessionID(session);
        return client.Login();
    }

    /// <summary>Ends the server as a kill does: without a word, and without a last save.</summary>
    public void Stop()
    {
        if (server == null) return;
        time = server.Host.Clock.Counted;
        server.Dispose();
        server = null;
    }

    public void Restart()
    {
        Stop();
        server = Start(Port);
    }

    /// <summary>Restarts it under a client, which finds it again by itself.</summary>
    public void Restart(OnlineClient client)
    {
        Restart();
        Until(() => !client.Session.GetLoginComplete);
        Until(() => client.Session.GetLoginComplete);
    }

    /// <summary>Types a line at the server's console.</summary>
    public string Type(string line) => new Commands(Server).Run(line);

    public void Run(float seconds)
    {
        for (var frames = (int)MathF.Round(seconds / Clock.Step); frames > 0; frames--) Step();
    }

    public void Step() => Step(Clock.Step);

    /// <param name="seconds">What passes in this one frame.</param>
    public void Step(float seconds)
    {
        foreach (var client in clients)
            if (!client.Host.IsPaused) client.Host.Step(seconds);
        foreach (var client in clients) Task.WhenAny(client.Line.Attempt ?? Task.CompletedTask).Wait();
        if (server == null) time += seconds;
        server?.Step(seconds);
        for (var watch = Stopwatch.StartNew(); !clients.TrueForAll(IsQuiet); Thread.Sleep(0))
        {
            if (watch.ElapsedMilliseconds > RealTime.Patience) throw RealTime.GiveUp("client and server don't come to rest");
            server?.Step();
        }
    }

    /// <summary>Lets time pass for everybody at once, without a frame.</summary>
    public void Skip(double seconds)
    {
        Server.Host.Clock.Skip(seconds);
        foreach (var client in clients) client.Host.Clock.Skip(seconds);
    }

    /// <summary>Steps until something is so; fails if it takes too many seconds of the game.</summary>
    public void Until(Func<bool> isSo, float seconds = 60)
    {
        for (var left = seconds; !isSo(); left -= Clock.Step)
        {
            if (left <= 0) throw new TimeoutException($"still not so after {seconds} s");
            Step();
        }
    }

    public void Dispose()
    {
        foreach (var client in clients) client.Dispose();
        Stop();
        Directory.Delete(folder, recursive: true);
    }

    bool IsQuiet(OnlineClient client)
    {
        if (client.Line.Connection is not { End: null } line) return true;
        var other = server?.Visitors.FirstOrDefault(visitor => visitor.Connection.RemotePort == line.LocalPort)?.Connection;
        // In this order: what comes between two looks would pass for answered.
        return other != null && other.ReceivedCount == line.SentCount && !other.HasReceived && line.ReceivedCount == other.SentCount;
    }

    GameServer Start(int port)
    {
        starts++;
        var started = RealTime.Reopen(() => new GameServer(BuiltGame.Content, folder, new(IPAddress.Loopback, port), NewClock(), seed: starts));
        Watch(started.Host);
        return started;
    }

    /// <summary>Whoever begins later finds that time has gone on.</summary>
    internal Clock NewClock()
    {
        var clock = new Clock();
        clock.Skip(server?.Host.Clock.Counted ?? time);
        return clock;
    }

    internal void Watch(Host host) => host.Log.Written += (level, text) =>
    {
        if (level != LogLevel.Info) complaints.Add(text);
    };
}
