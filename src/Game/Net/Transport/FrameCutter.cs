namespace Hourgate.Game;

/// <summary>Cuts a stream of bytes into the frames that were sent.</summary>
public static class FrameCutter
{
    const int LengthSize = sizeof(ushort);

    /// <summary>
    /// Hands over each whole frame, readable, and answers how many bytes that were. A stream that holds anything but
    /// frames can't be read on: <see cref="InvalidDataException"/>.
    /// </summary>
    public static int Cut(ReadOnlySpan<byte> held, Action<MDPacket> take)
    {
        var cut = 0;
        while (held.Length - cut >= LengthSize)
        {
            var length = MDPacket.LengthOf(held[cut..]);
            if (length is < MDPacket.Least or > MDPacket.SIZE) throw new InvalidDataException($"a frame of {length} bytes");
            if (length > held.Length - cut) break;
            var packet = MDPacket.Receive(held.Slice(cut, length));
            if (!packet.Open())
            {
                var opcode = packet.Cmd;
                packet.Free();
                throw new InvalidDataException($"a damaged frame, 0x{opcode:X4}");
            }
            take(packet);
            cut += length;
        }
        return cut;
    }
}
