using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// The game's server: takes connections, lets the <see cref="Answers"/> of each subject answer, and keeps what they
/// change before anybody hears of it. All of that happens on one thread, which owns a host with tables and clock.
/// </summary>
public sealed class GameServer : IDisposable
{
    readonly TcpListener listener;
    readonly ConcurrentQueue<Socket> arrived = new();
    readonly AutoResetEvent wake = new(false);
    readonly List<Visitor> visitors = [];
    Thread? thread;
    bool isEnding;
    long day;

    /// <param name="content">The built content, whose tables say what things cost.</param>
    /// <param name="folder">Keeps the accounts.</param>
    /// <param name="address">Who may connect: by default this machine alone. Port 0 takes any that is free.</param>
    public GameServer(string content, string folder, IPEndPoint? address = null, Clock? clock = null)
    {
        listener = new(address ?? new(IPAddress.Loopback, 0));
        listener.Start();
        Host = new(clock, Random.Shared.Next());
        Host.Assets.Root = content;
        Storage = new(folder, Host.Log);
        day = Today;
        _ = Accept();
    }

    public Host Host { get; }
    public Storage Storage { get; }
    public World World => Storage.World;
    public Mischief Mischief { get; } = new();
    public IReadOnlyList<Visitor> Visitors => visitors;
    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>Seconds since 1970, as in stamps.</summary>
    public long Now => new DateTimeOffset(Host.Clock.UtcNow).ToUnixTimeSeconds();

    /// <summary>Days since 1970 by the servers' clock, which is nine hours ahead of UTC.</summary>
    public long Today => (Now + 9 * 3600) / (24 * 3600);

    /// <summary>Weeks since 1970. They begin on Mondays.</summary>
    public long Week => (Today + 3) / 7;

    /// <summary>Works on a thread of its own from now on. Others reach it through <c>Host.Post</c>.</summary>
    public void Start()
    {
        thread = new(Work) { IsBackground = true, Name = "Server" };
        thread.Start();
    }

    /// <summary>Answers all that has come.</summary>
    public void Step(float seconds = 0)
    {
        Host.Step(seconds);
        while (arrived.TryDequeue(out var socket)) visitors.Add(new(this, new(socket, () => wake.Set())));
        for (var i = visitors.Count - 1; i >= 0; i--)
        {
            visitors[i].Work();
            if (visitors[i].HasGone) visitors.RemoveAt(i);
        }
        if (Today != day) ChangeDay();
    }

    void ChangeDay()
    {
        day = Today;
        foreach (var visitor in visitors)
            if (visitor.Account != null) visitor.Send(new rs_change_day());
        Publish();
    }

    /// <summary>Keeps what has changed, then lets everybody hear of it.</summary>
    internal void Publish()
    {
        Storage.Save();
        foreach (var visitor in visitors) visitor.SendAll();
    }

    public void Dispose()
    {
        isEnding = true;
        listener.Dispose();
        wake.Set();
        thread?.Join();
        foreach (var visitor in visitors) visitor.Dispose();
        while (arrived.TryDequeue(out var socket)) socket.Dispose();
        Host.Dispose();
    }

    void Work()
    {
        Host.Enter();
        var last = Host.Clock.RealSeconds;
        while (!isEnding)
        {
            // Late answers and the change of day come without a message.
            wake.WaitOne(50);
            var now = Host.Clock.RealSeconds;
            Step((float)(now - last));
            last = now;
        }
    }

    async Task Accept()
    {
        try
        {
            while (true)
            {
                arrived.Enqueue(await listener.AcceptSocketAsync().ConfigureAwait(false));
                wake.Set();
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The server ends.
        }
    }
}
