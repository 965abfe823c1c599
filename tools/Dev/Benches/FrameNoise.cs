using System.Collections;
using System.Globalization;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Frames as a faulty or hostile client might send them, the same in every run: some whole, most spoilt somewhere.</summary>
public sealed class FrameNoise(int seed)
{
    readonly Random random = new(seed);
    readonly IReadOnlyList<MessageKind> kinds = MessageKind.All;
    readonly byte[] frame = new byte[MDPacket.SIZE];

    /// <summary>The next one. Only its length field may be wrong, its end never is.</summary>
    public ReadOnlySpan<byte> Next()
    {
        var packet = Filled().ToPacket();
        packet.Frame.Span.CopyTo(frame);
        var (length, opcode) = (packet.Size, packet.Cmd);
        packet.Free();
        switch (random.Next(6))
        {
            case 0: break;
            case 1: // as a whole frame, but with nonsense for fields
                Spoil(MDPacket.HEADER_SIZE, length - 1);
                Seal(length, opcode);
                break;
            case 2: // the same, cut off
                length = random.Next(MDPacket.Least, length + 1);
                Seal(length, opcode);
                break;
            case 3: Spoil(MDPacket.HEADER_SIZE, length); break;
            case 4: Spoil(0, MDPacket.HEADER_SIZE); break;
            default:
                length = random.Next(MDPacket.Least, 300);
                random.NextBytes(frame.AsSpan(0, length));
                break;
        }
        return frame.AsSpan(0, length);
    }

    XProtocol Filled()
    {
        var kind = kinds[random.Next(kinds.Count)];
        var message = kind.Make();
        foreach (var field in kind.Type.GetFields())
        {
            if (field.GetValue(message) is IList and not Array and var list)
                for (var count = random.Next(5); count > 0; count--) list.Add(One(field.FieldType.GetGenericArguments()[0]));
            else if (!field.FieldType.IsArray) field.SetValue(message, One(field.FieldType));
        }
        return message;
    }

    object One(Type type) => type == typeof(string) ? new string('x', random.Next(20)) : Convert.ChangeType(random.Next(100), type, CultureInfo.InvariantCulture);

    void Spoil(int from, int to)
    {
        for (var count = random.Next(1, 5); count > 0 && to > from; count--) frame[random.Next(from, to)] = (byte)random.Next(256);
    }

    /// <summary>Gives the frame the length and the checksum of a good one.</summary>
    void Seal(int length, ushort opcode)
    {
        (frame[0], frame[1]) = ((byte)length, (byte)(length >> 8));
        Span<byte> plain = stackalloc byte[MDPacket.SIZE];
        var fields = frame.AsSpan(MDPacket.HEADER_SIZE, length - MDPacket.Least);
        fields.CopyTo(plain);
        var sum = SCRAMBLE.Mix(plain[..fields.Length], opcode, isPlain: false);
        frame[length - 1] = (byte)(sum ^ SCRAMBLE.Data[(byte)(opcode + fields.Length)]);
    }
}
