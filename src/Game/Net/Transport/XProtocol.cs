namespace Hourgate.Game;

/// <summary>
/// A message between client and server. Its public fields are what travels, in this order, and there is no other list
/// of them: both ends write and read by it. Names begin with rq_ towards the server, rs_ towards the client, rx_ both ways.
/// </summary>
public abstract class XProtocol(int opcode)
{
    public ushort ProtocolID { get; } = (ushort)opcode;

    /// <summary>The name as logs have it.</summary>
    public string Name => MessageKind.Of(this).Name;

    /// <summary>The frame of this message. Its taker owns it.</summary>
    public MDPacket ToPacket()
    {
        var packet = MDPacket.Take();
        MessageKind.Of(this).Sync(this, packet);
        packet.Close(ProtocolID);
        return packet;
    }

    /// <summary>Fills this message from a frame that has come.</summary>
    public void Read(MDPacket packet) => MessageKind.Of(this).Sync(this, packet);
}
