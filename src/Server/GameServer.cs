using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// The game's server: takes connections, lets the <see cref="Answers"/> of each subject answer, and keeps what they
/// change before anybody hears of it. All of that happens on the thread that makes it and lets it <see cref="Run"/>.
/// </summary>
public sealed partial class GameServer : IDisposable
{
    /// <summary>Each may leave a quarter of a megabyte lying, and what one does passes all others.</summary>
    internal const int MostVisitors = 250;

    /// <summary>Milliseconds for each who had caught up, and for all together who ask without a pause: those get an answer each, by turns.</summary>
    const double Turn = 5;

    /// <summary>Bytes that each may ask before he is heard.</summary>
    const int MostAsked = 32 << 10;

    /// <summary>So many new ones are let in at once. Each has his turn before more of them may need his place.</summary>
    const int MostAtOnce = 40;

    readonly TcpListener listener;
    readonly AutoResetEvent wake = new(false);
    readonly List<Visitor> visitors = [];
    readonly Queue<Visitor> eager = [];

    Task<Socket> next; // who comes next
    Thread? thread;
    WebServer? web;
    volatile bool isEnding;

    /// <param name="content">The built content, whose tables say what things cost.</param>
    /// <param name="folder">Keeps the accounts.</param>
    /// <param name="address">Who may connect: by default this machine alone. Port 0 takes any that is free.</param>
    /// <param name="seed">Lets chance repeat itself.</param>
    /// <param name="patience">Seconds to wait for the accounts, if an open game has them.</param>
    public GameServer(string content, string folder, IPEndPoint? address = null, Clock? clock = null, int? seed = null, double patience = 0)
    {
        listener = new(address ?? new(IPAddress.Loopback, 0));
        listener.Start();
        try
        {
            Host = new(clock, seed ?? Random.Shared.Next());
            Host.Assets.Root = content;
            Storage = new(folder, Host.Log, patience);
            Site = new(content);
        }
        catch
        {
            Host?.Dispose();
            listener.Dispose();
            throw;
        }
        StartClock();
        TidyUp();
        next = Await();
    }

    public Host Host { get; }
    public Storage Storage { get; }
    public World World => Storage.World;
    public Mischief Mischief { get; } = new();
    internal Newcomers Newcomers { get; } = new(100);
    internal Newcomers NewGuilds { get; } = new(10);

    /// <summary>What clients find on the web before they log in.</summary>
    public PatchSite Site { get; }
    public IReadOnlyList<Visitor> Visitors => visitors;

    /// <summary>Those of the last seconds, by name, week, and the week in which they were made.</summary>
    internal Dictionary<(string Name, long Week, long MadeIn), Ranking> Rankings { get; } = [];
    internal GuildRanking GuildRanking => field ??= new(this);

    public IPEndPoint Address => (IPEndPoint)listener.LocalEndpoint;
    public int Port => Address.Port;

    /// <summary>
    /// Serves the patch on the web as well, and answers on which port. Now all is there that a game needs. Without an address
    /// it takes the port of last time if that is free: players keep links to its pages.
    /// </summary>
    public int ServeWeb(IPEndPoint? address = null)
    {
        web = address != null ? Open(address) : OpenAgain() ?? Open(new(IPAddress.Loopback, 0));
        Storage.Announce(new(Nearby(Address.Address).ToString(), Port, web.Port));
        return web.Port;

        WebServer Open(IPEndPoint address) => new(address, Mischief, Host.Log, Site.Find);

        WebServer? OpenAgain()
        {
            try
            {
                return Storage.LastPlace is { WebPort: > 0 and <= IPEndPoint.MaxPort and var port } ? Open(new(IPAddress.Loopback, port)) : null;
            }
            catch (SocketException)
            {
                return null;
            }
        }

        // Who listens everywhere is nowhere in particular.
        static IPAddress Nearby(IPAddress address) => address.Equals(IPAddress.Any) ? IPAddress.Loopback : address.Equals(IPAddress.IPv6Any) ? IPAddress.IPv6Loopback : address;
    }

    /// <summary>Works on a thread of its own from now on.</summary>
    public void Start()
    {
        thread = new(Run) { IsBackground = true, Name = "Server" };
        thread.Start();
    }

    /// <summary>Works until <see cref="Stop"/>.</summary>
    public void Run()
    {
        Host.Enter();
        var last = Host.Clock.RealSeconds;
        for (var isLast = false; !isLast;)
        {
            // Late answers and the change of day come without a message, and so does room for those who read slowly.
            wake.WaitOne(Mischief.Delay > 0 || visitors.Exists(visitor => visitor.IsBehind) ? 50 : 1000);
            // What has come by the end still counts: a game that closes reports its gold, then ends the server inside it.
            isLast = isEnding;
            var now = Host.Clock.RealSeconds;
            try
            {
                Step((float)(now - last));
            }
            catch (Exception e)
            {
                Host.Log.Error("the server stumbles, and goes on", e);
            }
            last = now;
        }
    }

    /// <summary>Lets it end after what it does now. From any thread.</summary>
    public void Stop()
    {
        isEnding = true;
        wake.Set();
    }

    /// <summary>Hands work to the server's thread, from any other.</summary>
    public void Post(Action work)
    {
        Host.Post(work);
        wake.Set();
    }

    /// <summary>Gives every visitor a turn.</summary>
    public void Step(float seconds = 0)
    {
        Host.Step(seconds);
        FollowClock();
        for (var i = visitors.Count - 1; i >= 0; i--)
            if (!visitors[i].IsEager) Serve(visitors[i], Turn);
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalMilliseconds < Turn && eager.TryDequeue(out var visitor);)
            if (visitors.Contains(visitor)) Serve(visitor, 0);
        if (eager.Count > 0) wake.Set();
        Welcome();
    }

    void Serve(Visitor visitor, double milliseconds)
    {
        try
        {
            visitor.Work(milliseconds);
        }
        catch (Exception e)
        {
            Host.Log.Error($"{visitor.Name} can't be answered: connection closed", e);
            visitor.Leave();
        }
        visitor.IsEager = visitor.IsWaiting;
        if (visitor.HasGone) visitors.Remove(visitor);
        else if (visitor.IsEager) eager.Enqueue(visitor);
    }

    /// <summary>Lets in who has come. All others wait in the system's own queue, where they take no handle of ours.</summary>
    void Welcome()
    {
        for (var left = MostAtOnce; left > 0 && next.IsCompleted; left--)
        {
            var came = next;
            next = Await();
            if (!came.IsCompletedSuccessfully) return; // without a handle there is none a moment later either
            Admit(came.Result);
        }
    }

    void Admit(Socket socket)
    {
        try
        {
            var home = Guests.HomeOf(socket);
            if (visitors.MakeRoom(home, MostVisitors))
            {
                visitors.Add(new(this, new(socket, () => wake.Set(), MostAsked), home));
                return;
            }
        }
        catch (SocketException)
        {
            // He has gone before his turn.
        }
        socket.Dispose();
    }

    Task<Socket> Await()
    {
        var coming = listener.AcceptSocketAsync();
        coming.ContinueWith(_ => wake.Set(), TaskContinuationOptions.OnlyOnRanToCompletion);
        return coming;
    }

    /// <summary>What is to be done once a day, and before anybody is answered.</summary>
    void TidyUp()
    {
        PastWeek.Settle(this);
        if (Do(new LoginAnswers { Server = this }.DropUnplayed) is { } error) Host.Log.Error("accounts that nobody plays stay", error);
        // After it, or their chairs would stay taken for another day.
        if (Do(new GuildAnswers { Server = this }.LookAfterAll) is { } e) Host.Log.Error("nobody looks after the guilds today", e);
    }

    void ChangeDay(bool isNewWeek)
    {
        TidyUp();
        foreach (var visitor in visitors)
        {
            if (visitor.Account == null) continue;
            visitor.Send(new rs_change_day());
            Storage.Use(visitor.Account);
            visitor.Subject<ShopAnswers>().Deliver();
            visitor.Subject<DuelAnswers>().SendPay();
            visitor.Subject<GuildAnswers>().SendPay();
            if (!isNewWeek) continue;
            visitor.Send(new rs_dgod_season_reset { remaintime = Weeks.Left(Now) });
            visitor.Send(new rs_pvp_season_reset { remaintime = Weeks.Left(Now) });
        }
        Publish();
    }

    /// <summary>
    /// Keeps what some work changes, then lets everybody hear of it. Work that fails, or can't be kept, has never
    /// happened; the answer is why.
    /// </summary>
    internal Exception? Do(Action work)
    {
        var players = visitors.ConvertAll(visitor => visitor.Account);
        try
        {
            work();
            Storage.Save();
        }
        catch (Exception e)
        {
            Storage.Undo();
            for (var i = 0; i < players.Count; i++) visitors[i].Forget(players[i]);
            return e;
        }
        foreach (var visitor in visitors) visitor.SendAll();
        return null;
    }

    /// <summary>Keeps what has changed without a request, then lets everybody hear of it.</summary>
    internal void Publish()
    {
        if (Do(static () => { }) is { } e) Host.Log.Error("what the server changes by itself can't be kept", e);
    }

    /// <summary>Others may take the address and the accounts from now on.</summary>
    public void Dispose()
    {
        Stop();
        thread?.Join();
        web?.Dispose();
        foreach (var visitor in visitors) visitor.Dispose();
        Storage.Dispose();
        listener.Dispose();
        next.ContinueWith(static came => came.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        Host.Dispose();
    }
}
