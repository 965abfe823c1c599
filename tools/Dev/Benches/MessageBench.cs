/*
 * Compares the time of a round trip through XProtocol and MDPacket with one through MessagePack.
 * Measure fills three messages and puts their values into Order, Roster and Chat, which are plain
 * MessagePack contracts; Compare then has Benches.Microseconds time both ways and returns their
 * ratio. A field added to one side has to be added to the other, or the two no longer carry the
 * same load.
 */
using System.Buffers;
using Hourgate.Game;
using MessagePack;

namespace Hourgate.Dev;

/// <summary>Writing and reading messages, against a fast general format, on the same values in one run.</summary>
static class MessageBench
{
    [Bench("messages")]
    static IEnumerable<Reading> Measure()
    {
        // Sizes differ with the values in MessagePack: 120 fits in one byte, 1005 takes three, and
        // a double takes nine whatever it holds.
        var order = new rq_city_levelup { serialno = 1005, tableindex = 5, currentlevel = 120, levelupcount = 10, havegold = 1.5e-290, decgold = 3e-291 };
        yield return Compare("a short message", order, new Order
        {
            A = order.serialno, B = order.tableindex, C = order.currentlevel, D = order.levelupcount, E = order.havegold, F = order.decgold,
        });

        // One list of 1 to 60 serves several fields, and six times in mountedrunes, which makes
        // 360 numbers there.
        var knights = Enumerable.Range(1, 60).ToList();
        var roster = new rs_char_list
        {
            serialnos = [.. knights.Select(i => 100000L + i)], tableindexs = [.. knights.Select(i => 1000 + i)],
            dragonstonelevels = [.. knights.Select(i => i * 7)], goldlevels = [.. knights.Select(i => i * 31)], promolevels = [.. knights.Select(i => (sbyte)(i % 6))],
            soulstonecounts = [.. knights.Select(i => i * 3)], transcendencelevel = knights, awakeninglevels = [.. knights.Select(i => (sbyte)(i % 3))],
            mountedrunes = [.. Enumerable.Repeat(knights, 6)],
        };
        yield return Compare("a roster of 60 knights", roster, new Roster
        {
            A = roster.order, B = roster.serialnos, C = roster.tableindexs, D = roster.dragonstonelevels, E = roster.goldlevels, F = roster.promolevels,
            G = roster.soulstonecounts, H = roster.transcendencelevel, I = roster.awakeninglevels, J = roster.mountedrunes,
        });

        var line = new rs_send_chat { intArgs = [0, 12], strArgs = ["Hesper", "The third estate pays for itself within the hour."], chatSerial = 77, userSerial = 1002 };
        yield return Compare("a line of chat", line, new Chat { A = line.chatType, B = line.chatIndex, C = line.intArgs, D = line.strArgs, E = line.chatSerial, F = line.userSerial });
    }

    /// <summary>How much longer ours take, checksum and scrambling included.</summary>
    static Reading Compare<TOther>(string name, XProtocol message, TOther other)
    {
        var kind = MessageKind.Of(message);
        var buffer = new ArrayBufferWriter<byte>(MDPacket.SIZE);
        var times = Benches.Microseconds(Ours, Theirs);
        // Below 1 ours are faster: 0.80 µs against 1.00 gives 0.8, which is within the limit of 1.
        return new($"{name}, to and fro, {times[0]:0.00} µs against MessagePack's {times[1]:0.00}", times[0] / times[1], "times", 1);

        void Ours()
        {
            // Both packets are freed within the round, the received one after Read has finished
            // with it; the sent one goes last, as its frame was the source.
            var packet = message.ToPacket();
            var arrived = MDPacket.Receive(packet.Frame.Span);
            if (!arrived.Open()) throw new InvalidOperationException("damaged");
            kind.Make().Read(arrived);
            arrived.Free();
            packet.Free();
        }

        void Theirs()
        {
            // Keeps the memory and resets just the count, so growing the buffer isn't part of
            // later rounds.
            buffer.ResetWrittenCount();
            MessagePackSerializer.Serialize(buffer, other);
            MessagePackSerializer.Deserialize<TOther>(buffer.WrittenMemory);
        }
    }
}

// The same fields as the messages, as this format wants them.

[MessagePackObject]
public sealed class Order
{
    /// <summary>
    /// Whole-number keys make MessagePack write an array in key order, without names; a gap in the
    /// numbers would cost a nil.
    /// </summary>
    [Key(0)] public long A;
    [Key(1)] public int B;
    [Key(2)] public int C;
    [Key(3)] public int D;
    [Key(4)] public double E;
    [Key(5)] public double F;
}

[MessagePackObject]
public sealed class Roster
{
    [Key(0)] public byte A;
    [Key(1)] public List<long>? B;
    [Key(2)] public List<int>? C;
    [Key(3)] public List<int>? D;
    [Key(4)] public List<int>? E;
    [Key(5)] public List<sbyte>? F;
    [Key(6)] public List<int>? G;
    [Key(7)] public List<int>? H;
    [Key(8)] public List<sbyte>? I;
    [Key(9)] public List<int>[]? J;
}

[MessagePackObject]
public sealed class Chat
{
    [Key(0)] public int A;
    [Key(1)] public int B;
    [Key(2)] public List<int>? C;
    [Key(3)] public List<string>? D;
    [Key(4)] public long E;
    [Key(5)] public long F;
}
