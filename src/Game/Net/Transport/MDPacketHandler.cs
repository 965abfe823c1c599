namespace Hourgate.Game;

/// <summary>Who takes which message.</summary>
public sealed class MDPacketHandler
{
    readonly Dictionary<ushort, Action<MDPacket>> m_Map = [];

    /// <summary>The first to be added for an opcode stays.</summary>
    public void AddFunction(ushort opcode, Action<MDPacket> function) => m_Map.TryAdd(opcode, function);

    public Action<MDPacket>? GetFunction(ushort opcode) => m_Map.GetValueOrDefault(opcode);
}
