namespace Hourgate.Game;

// What comes is read, logged and told to all who listen. A few messages need more.
public sealed partial class NetworkSession
{
    /// <summary>Nobody uses these, so they aren't even read.</summary>
    static readonly Type[] dropped = [typeof(rs_announce), typeof(rs_messagetoast), typeof(rs_verify_iap_receipt)];

    void RegisterFunction()
    {
        // The first to be registered for a message stays.
        Relay<rs_open_session>(On_rs_open_session);
        Relay<rs_check_version>(version => Event.Call<rs_version>(version));
        Relay<rs_force_disconnect>(On_rs_force_disconnect);
        Relay<rs_unregister_game>(On_rs_unregister_game);
        foreach (var kind in MessageKind.All)
            if (kind.IsFromServer && !dropped.Contains(kind.Type))
                Socket.PacketHandler.AddFunction(kind.Opcode, packet =>
                {
                    var message = Read(packet, kind.Make());
                    Settle(message);
                    kind.Raise(Event, message);
                });
    }

    /// <summary>Lets a message be handled before, or in place of, telling all of it.</summary>
    void Relay<T>(Action<T> handle) where T : XProtocol, new() =>
        Socket.PacketHandler.AddFunction(new T().ProtocolID, packet => handle(Read(packet, new T())));

    static T Read<T>(MDPacket packet, T message) where T : XProtocol
    {
        message.Read(packet);
        LogFile.Write($"Received Packet : {message.Name}");
        return message;
    }

    void On_rs_open_session(rs_open_session answer)
    {
        Event.Call(answer);
        if (answer.result != 0) return;
        if (!IsFirstConnect) ReConnectDel.Call(this);
        IsFirstConnect = false;
    }
}
