using System.Buffers.Binary;

namespace Hourgate.Game;

/// <summary>A message is longer than a frame can be.</summary>
public sealed class FullFrameException() : InvalidOperationException("Buffer is full now.");

/// <summary>
/// A frame on its way out or in: two bytes of length, two of the opcode, then the scrambled fields and their
/// checksum. Frames are used again and again: whoever has one passes it on or frees it.
/// </summary>
public sealed partial class MDPacket
{
    public const int SIZE = 0x4000, HEADER_SIZE = 4, Least = HEADER_SIZE + ChecksumSize;
    const int ChecksumSize = 1, MostFree = 256;

    static readonly Stack<MDPacket> free = [];

    // PERF: most frames are used again by the thread that frees them, without a lock.
    [ThreadStatic] static MDPacket? spare;

    readonly byte[] m_Buffer = new byte[SIZE];
    int m_Offset; // of the next field
    int fieldsEnd;
    bool isReceived;

    MDPacket() { }

    /// <summary>The length of the whole frame.</summary>
    public int Size { get; private set; }

    public ushort Cmd => BinaryPrimitives.ReadUInt16LittleEndian(m_Buffer.AsSpan(2));

    public ReadOnlyMemory<byte> Frame => m_Buffer.AsMemory(0, Size);

    /// <summary>An empty frame, to be filled.</summary>
    public static MDPacket Take()
    {
        ref var mine = ref spare;
        var packet = mine;
        mine = null;
        if (packet == null)
            lock (free) packet = free.Count > 0 ? free.Pop() : new();
        (packet.m_Offset, packet.Size, packet.fieldsEnd, packet.isReceived) = (HEADER_SIZE, HEADER_SIZE, SIZE - ChecksumSize, false);
        return packet;
    }

    /// <summary>A copy of a frame that has come.</summary>
    public static MDPacket Receive(ReadOnlySpan<byte> frame)
    {
        var packet = Take();
        frame.CopyTo(packet.m_Buffer);
        (packet.Size, packet.fieldsEnd, packet.isReceived) = (frame.Length, frame.Length - ChecksumSize, true);
        return packet;
    }

    public void Free()
    {
        ref var mine = ref spare;
        if (mine == null)
        {
            mine = this;
            return;
        }
        lock (free)
            if (free.Count < MostFree) free.Push(this);
    }

    /// <summary>The length that a frame states at its beginning.</summary>
    public static int LengthOf(ReadOnlySpan<byte> frame) => BinaryPrimitives.ReadUInt16LittleEndian(frame);

    /// <summary>Ends a frame whose fields are written.</summary>
    internal void Close(ushort opcode)
    {
        Size = m_Offset + ChecksumSize;
        BinaryPrimitives.WriteUInt16LittleEndian(m_Buffer, (ushort)Size);
        BinaryPrimitives.WriteUInt16LittleEndian(m_Buffer.AsSpan(2), opcode);
        var fields = m_Buffer.AsSpan(HEADER_SIZE, m_Offset - HEADER_SIZE);
        m_Buffer[m_Offset] = (byte)(SCRAMBLE.Mix(fields, opcode, isPlain: true) ^ SCRAMBLE.Data[(byte)(opcode + fields.Length)]);
    }

    /// <summary>Makes the fields of a received frame readable, once. Answers whether they have come as they were sent.</summary>
    public bool Open()
    {
        var fields = m_Buffer.AsSpan(HEADER_SIZE, fieldsEnd - HEADER_SIZE);
        var checksum = (byte)(m_Buffer[fieldsEnd] ^ SCRAMBLE.Data[(byte)(Cmd + fields.Length)]);
        return SCRAMBLE.Mix(fields, Cmd, isPlain: false) == checksum;
    }
}
