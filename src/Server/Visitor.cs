using System.Globalization;
using System.Security.Cryptography;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>A connected client. Without an account it may only log in.</summary>
public sealed class Visitor : IDisposable
{
    readonly Connection connection;
    bool isRefused;
    readonly Dictionary<Type, Answers> subjects = [];
    readonly Queue<XProtocol> outgoing = [];
    readonly Queue<(double Due, XProtocol Message)> late = [];

    internal Visitor(GameServer server, Connection connection)
    {
        (Server, this.connection) = (server, connection);
        var greeting = new rs_welcome { key = [Word(), Word()] };
        Key = [.. greeting.key, .. PlayerSetting.Instant.KeyWords];
        Send(greeting);
        SendAll();

        static ushort Word() => (ushort)RandomNumberGenerator.GetInt32(1, ushort.MaxValue);
    }

    public GameServer Server { get; }

    /// <summary>The cipher of this connection's login.</summary>
    public uint[] Key { get; }

    /// <summary>Whom the client plays; none before the login.</summary>
    public Account? Account { get; internal set; }

    public string Name => Account == null ? "somebody" : Account.Nickname != "" ? Account.Nickname : "guest " + Account.UserId.ToString(CultureInfo.InvariantCulture);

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
    public void Close() => connection.Close();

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

    internal void Work()
    {
        while (!isRefused && connection.TryTake(out var packet))
        {
            var request = Read(packet);
            packet.Free();
            if (request == null) return;
            if (Account != null) Server.Storage.Find(Account.UserId)?.Grow(Server.Now);
            Answer(request);
            Server.Publish();
        }
        while (late.TryPeek(out var next) && next.Due <= Server.Host.Clock.RealSeconds) SendNow(late.Dequeue().Message);
    }

    internal void SendAll()
    {
        while (outgoing.TryDequeue(out var message))
        {
            var delay = Server.Mischief.Delay;
            if (delay > 0 || late.Count > 0) late.Enqueue((Server.Host.Clock.RealSeconds + delay, message));
            else SendNow(message);
        }
    }

    void SendNow(XProtocol message)
    {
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
        LogFile.Write($"{Name} -> {request.Name}");
        try
        {
            if (Server.Mischief.Refuses(request)) Send(Refusal.Of(request, PACKET_RESULT.eFAIL));
            else if (request is rx_base_breath) Send(new rx_base_breath());
            else AnswerBook.Answer(this, request);
        }
        catch (InvalidDataException e)
        {
            Refuse(request.Name, e);
        }
        catch (Exception e)
        {
            Server.Host.Log.Error($"{Name} has no answer to {request.Name}", e);
            Send(Refusal.Of(request, PACKET_RESULT.eServerError));
        }
    }
}
