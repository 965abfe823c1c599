using System.Diagnostics;
using System.Net;
using System.Security.Cryptography;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>A connected client. Without an account it may only log in.</summary>
public sealed class Visitor : IGuest
{
    /// <summary>Whoever leaves so many answers lying gets no more until he reads them.</summary>
    const int MostUnread = 32;

    /// <summary>Seconds for the first word, which may be a sign of life after 30, and for taking anything of what waits for him.</summary>
    const double ToSpeak = 40, ToRead = 30;

    readonly Connection connection;
    readonly Dictionary<Type, Answers> subjects = [];
    // No frame ends the connection.
    readonly Queue<MDPacket?> outgoing = [];
    readonly Queue<(double Due, MDPacket? Frame)> late = [];
    bool isRefused;
    int written;
    double since; // when he last did what he is waited for
    double? heardAt; // when he last said anything; none before his first word

    internal Visitor(GameServer server, Connection connection, IPAddress? home)
    {
        (Server, this.connection, Home, since) = (server, connection, home, server.Host.Clock.RealSeconds);
        var greeting = new rs_welcome { key = [Word(), Word()] };
        Key = [.. greeting.key, .. PlayerSetting.Instant.Server.KeyWords];
        Send(greeting);
        SendAll();

        static ushort Word() => (ushort)RandomNumberGenerator.GetInt32(1, ushort.MaxValue);
    }

    public GameServer Server { get; }

    /// <summary>The cipher of this connection's login.</summary>
    public uint[] Key { get; }

    /// <summary>Whom the client plays; none before the login.</summary>
    public Account? Account { get; internal set; }

    public string Name => Account?.ShownName ?? "somebody";

    /// <inheritdoc cref="Guests.HomeOf"/>
    public IPAddress? Home { get; }

    bool IGuest.IsSettled => Account != null;

    double IGuest.Silence => Server.Host.Clock.RealSeconds - (heardAt ?? since);

    internal bool HasGone
    {
        get
        {
            if (isRefused) return true;
            if (connection.End == null || connection.HasReceived) return false;
            if (connection.IsBroken) Server.Host.Log.Warning($"{Name} sends {connection.End}: connection closed");
            return true;
        }
    }

    /// <summary>For those who wait until both ends agree.</summary>
    public Connection Connection => connection;

    /// <summary>
    /// Tells the client something, once all that the present request changes is kept. What is too long for a frame fails
    /// here, and so does the request.
    /// </summary>
    public void Send(XProtocol message) => outgoing.Enqueue(message.ToPacket());

    /// <summary>Ends the connection after what was sent.</summary>
    public void Close() => outgoing.Enqueue(null);

    public void Dispose() => connection.Dispose();

    internal T Subject<T>() where T : Answers => (T)Subject(typeof(T));

    internal Answers Subject(Type type)
    {
        if (subjects.GetValueOrDefault(type) is { } known) return known;
        var made = (Answers)Activator.CreateInstance(type, nonPublic: true)!;
        (made.Visitor, made.Server) = (this, Server);
        subjects.Add(type, made);
        return made;
    }

    /// <summary>Whether he has asked for what he may have now.</summary>
    internal bool IsWaiting => !isRefused && !IsBehind && connection.HasReceived;

    /// <summary>Whether he has to read first.</summary>
    internal bool IsBehind => connection.End == null && connection.SentCount - connection.WrittenCount > MostUnread;

    /// <summary>Whether he had more to ask when his last turn was over. He comes after those who hadn't.</summary>
    internal bool IsEager { get; set; }

    /// <summary>Answers a request and, as long as he has milliseconds left, the next.</summary>
    internal void Work(double milliseconds)
    {
        var start = Stopwatch.GetTimestamp();
        while (!isRefused && !IsBehind && connection.TryTake(out var packet))
        {
            heardAt = Server.Host.Clock.RealSeconds;
            Take(packet);
            if (Stopwatch.GetElapsedTime(start).TotalMilliseconds >= milliseconds) break;
        }
        if (late.Count > 0) SendAll();
        if (IsLost) Leave();
    }

    internal void SendAll()
    {
        if (outgoing.Count + late.Count == 0) return; // as for most, whenever anybody is answered
        var (now, delay) = (Server.Host.Clock.RealSeconds, Server.Mischief.Delay);
        while (outgoing.TryDequeue(out var frame)) late.Enqueue((now + delay, frame));
        while (late.TryPeek(out var next) && next.Due <= now) SendNow(late.Dequeue().Frame);
    }

    /// <summary>Takes back what wasn't said yet.</summary>
    internal void Forget(Account? player)
    {
        while (outgoing.TryDequeue(out var frame)) frame?.Free();
        Account = player;
    }

    /// <summary>Ends the connection, whatever else has come on it.</summary>
    internal void Leave()
    {
        isRefused = true;
        Dispose();
    }

    /// <summary>
    /// Whether he only holds a place: he has come without a word, or takes nothing of what he was told. Who has spoken may be
    /// silent as long as he likes, since a minimised game is.
    /// </summary>
    bool IsLost
    {
        get
        {
            var now = Server.Host.Clock.RealSeconds;
            if (heardAt == null) return now - since > ToSpeak;
            if (connection.WrittenCount != written || connection.SentCount == written) (written, since) = (connection.WrittenCount, now);
            return now - since > ToRead;
        }
    }

    void Take(MDPacket packet)
    {
        var request = Read(packet);
        packet.Free();
        if (request == null) return;
        LogFile.Write($"{Name} -> {request.Name}");
        switch (Server.Do(() => Answer(request)))
        {
            case null: break;
            case InvalidDataException e:
                Refuse(request.Name, e);
                break;
            case var e:
                var isFull = SafeFile.IsFull(e);
                // Anybody can ask for too much at once, as often as he likes. That isn't worth a page each time, nor is a disk that stays full.
                if (e is FullFrameException) Server.Host.Log.Warning($"{Name} has no answer to {request.Name}: it would be longer than a frame");
                else if (isFull) Server.Host.Log.Error($"{Name} has no answer to {request.Name}: {e.Message}");
                else Server.Host.Log.Error($"{Name} has no answer to {request.Name}", e);
                Send(Refusal.Of(request, isFull ? PACKET_RESULT.eDiskFull : PACKET_RESULT.eServerError));
                SendAll();
                break;
        }
    }

    void SendNow(MDPacket? frame)
    {
        if (frame == null)
        {
            connection.Close();
            return;
        }
        LogFile.Write($"{Name} <- {MessageKind.Find(frame.Cmd)!.Name}");
        connection.Send(frame);
    }

    XProtocol? Read(MDPacket packet)
    {
        // Nobody who plays by the rules sends what can't be read.
        try
        {
            if (MessageKind.Find(packet.Cmd) is not { } kind) throw new InvalidDataException("no such message");
            var request = kind.Make();
            request.Read(packet);
            return request;
        }
        catch (InvalidDataException e)
        {
            Refuse($"message 0x{packet.Cmd:X4}", e);
            return null;
        }
    }

    void Refuse(string message, InvalidDataException e)
    {
        Server.Host.Log.Warning($"{Name} sends an unreadable {message}, {e.Message}: connection closed");
        Leave(); // whatever else has come is nonsense too
    }

    void Answer(XProtocol request)
    {
        if (Account != null && Server.Storage.Find(Account.UserId) is { } player)
        {
            player.Grow(Server.Now);
            player.Hear();
        }
        if (Server.Mischief.Refuses(request)) Send(Refusal.Of(request, PACKET_RESULT.eFAIL));
        else if (request is rx_base_breath) Send(new rx_base_breath());
        else
        {
            AnswerBook.Answer(this, request);
            if (Account != null) Subject<KnightAnswers>().RaiseHero();
        }
    }
}
