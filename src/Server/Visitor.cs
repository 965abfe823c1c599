using System.Security.Cryptography;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>A connected client. Without an account it may only log in.</summary>
public sealed class Visitor : IDisposable
{
    const int MostInTurn = 20;

    readonly Connection connection;
    bool isRefused;
    readonly Dictionary<Type, Answers> subjects = [];
    // No message ends the connection.
    readonly Queue<XProtocol?> outgoing = [];
    readonly Queue<(double Due, XProtocol? Message)> late = [];

    internal Visitor(GameServer server, Connection connection)
    {
        (Server, this.connection) = (server, connection);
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

    /// <summary>Tells the client something, once all that the present request changes is kept.</summary>
    public void Send(XProtocol message) => outgoing.Enqueue(message);

    /// <summary>Ends the connection after what was sent.</summary>
    public void Close() => outgoing.Enqueue(null);

    public void Dispose() => connection.Dispose();

    internal T Subject<T>() where T : Answers => (T)Subject(typeof(T));

    internal Answers Subject(Type type)
    {
        if (subjects.GetValueOrDefault(type) is { } known) return known;
        var made = (Answers)Activator.CreateInstance(type, nonPublic: true)!;
        made.Visitor = this;
        subjects.Add(type, made);
        return made;
    }

    internal bool IsWaiting => !isRefused && connection.HasReceived;

    /// <summary>Answers some of what has come; the others want their turn, however much this one asks.</summary>
    internal void Work()
    {
        for (var count = 0; count < MostInTurn && !isRefused && connection.TryTake(out var packet); count++)
        {
            var request = Read(packet);
            packet.Free();
            if (request == null) return;
            LogFile.Write($"{Name} -> {request.Name}");
            switch (Server.Do(() => Answer(request)))
            {
                case null: continue;
                case InvalidDataException e:
                    Refuse(request.Name, e);
                    return;
                case var e:
                    Server.Host.Log.Error($"{Name} has no answer to {request.Name}", e);
                    Send(Refusal.Of(request, PACKET_RESULT.eServerError));
                    SendAll();
                    break;
            }
        }
        if (late.Count > 0) SendAll();
    }

    internal void SendAll()
    {
        var (now, delay) = (Server.Host.Clock.RealSeconds, Server.Mischief.Delay);
        while (outgoing.TryDequeue(out var message)) late.Enqueue((now + delay, message));
        while (late.TryPeek(out var next) && next.Due <= now) SendNow(late.Dequeue().Message);
    }

    /// <summary>Takes back what wasn't said yet.</summary>
    internal void Forget(Account? player)
    {
        outgoing.Clear();
        Account = player;
    }

    void SendNow(XProtocol? message)
    {
        if (message == null)
        {
            connection.Close();
            return;
        }
        LogFile.Write($"{Name} <- {message.Name}");
        connection.Send(message.ToPacket());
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
        isRefused = true; // whatever else has come is nonsense too
        Dispose();
    }

    void Answer(XProtocol request)
    {
        if (Account != null) Server.Storage.Find(Account.UserId)?.Grow(Server.Now);
        if (Server.Mischief.Refuses(request)) Send(Refusal.Of(request, PACKET_RESULT.eFAIL));
        else if (request is rx_base_breath) Send(new rx_base_breath());
        else AnswerBook.Answer(this, request);
    }
}
