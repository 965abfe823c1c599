using System.Net;
using System.Net.Sockets;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>A client that only talks: it asks, and waits for the answer.</summary>
sealed class ServerLine : IDisposable
{
    readonly AutoResetEvent news = new(false);
    readonly Connection connection;
    readonly uint[] key;
    readonly string serial;
    readonly List<sbyte> device;

    /// <summary>Knocks, and has its device registered.</summary>
    public ServerLine(int port, string serial)
    {
        this.serial = serial;
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        socket.Connect(IPAddress.Loopback, port);
        connection = new(socket, () => news.Set());
        key = [.. Hear<rs_welcome>().key, .. PlayerSetting.Instant.Server.KeyWords];
        device = Ask<rs_register_device>(new rq_register_device { machineid = Encipher(serial) }).deviceid;
    }

    /// <summary>Opens the named session, or a new one. The answer is the user's id; none if the server refuses.</summary>
    public string? Open(string session)
    {
        var setting = PlayerSetting.Instant;
        var answer = Ask<rs_open_session>(new rq_open_session
        {
            clientMajorVer = setting.MajorVersion, clientMinorVer = setting.MinorVersion,
            deviceid = device, machineid = Encipher(serial), snskey = Encipher(session), passcode = Encipher(setting.Server.Passcode),
        });
        if (answer.result != 0) return null;
        Hear<rs_login_complete>();
        return XTEASTRING.DecodeAsString(answer.userid, key);
    }

    /// <summary>Gives the session another name, which the server has to keep.</summary>
    public void Rename(string session)
    {
        if (Ask<rs_set_sns_account>(new rq_set_sns_account { snsType = 1, snskey = Encipher(session) }).result != 0) throw new InvalidDataException("refused");
    }

    /// <summary>Asks again and again, as long as the server listens, and takes no answer.</summary>
    public void Pester(XProtocol request)
    {
        for (var i = 0; i < 100 && connection.End == null && connection.SentCount == connection.WrittenCount; i++) connection.Send(request.ToPacket());
    }

    public void Dispose() => connection.Dispose();

    public T Ask<T>(XProtocol request) where T : XProtocol, new()
    {
        connection.Send(request.ToPacket());
        return Hear<T>();
    }

    /// <summary>Waits for a message and drops all others.</summary>
    T Hear<T>() where T : XProtocol, new()
    {
        while (true)
        {
            while (connection.TryTake(out var packet))
            {
                var message = new T();
                var isMeant = packet.Cmd == message.ProtocolID;
                if (isMeant) message.Read(packet);
                packet.Free();
                if (isMeant) return message;
            }
            if (connection.End is { } reason && !connection.HasReceived) throw new IOException(reason);
            news.WaitOne(1000);
        }
    }

    List<sbyte> Encipher(string text) => XTEASTRING.EncodeString(text, key);
}
