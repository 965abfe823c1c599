/*
 * Checks how FrameCutter.Cut splits a stream of bytes into packets. It hands each whole frame to
 * the callback and returns how many bytes it has used up; the caller keeps the rest for the next
 * piece.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game.Net;

public class FrameCutterTests
{
    static readonly List<MDPacket> none = [];

    [Fact]
    public void FramesArriveHoweverTheStreamIsCut()
    {
        var random = new Random(7);
        // Chats of growing length lie between the stage messages, so that cuts fall on ever
        // different places of a frame.
        byte[] stream = [.. Enumerable.Range(1, 200).SelectMany(i => Frame(new rq_stage_no { stageno = i }).Concat(Frame(new rq_guild_chat { message = new('x', i) })))];
        var (held, stages) = (new List<byte>(), new List<int>());
        for (var at = 0; at < stream.Length;)
        {
            var count = Math.Min(random.Next(1, 300), stream.Length - at);
            held.AddRange(stream.AsSpan(at, count));
            held.RemoveRange(0, FrameCutter.Cut(held.ToArray(), packet =>
            {
                if (packet.Cmd != new rq_stage_no().ProtocolID) return;
                var message = new rq_stage_no();
                message.Read(packet);
                stages.Add(message.stageno);
            }));
            at += count;
        }
        Assert.Empty(held);
        Assert.Equal(Enumerable.Range(1, 200), stages);
    }

    /// <summary>
    /// The length is written low byte first. The one above SIZE is refused at once, though only six
    /// bytes have come.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(MDPacket.SIZE + 1)]
    public void ALengthThatNoFrameHasEndsTheStream(int length) =>
        Assert.Throws<InvalidDataException>(() => FrameCutter.Cut([(byte)length, (byte)(length >> 8), 1, 1, 0, 0], none.Add));

    [Fact]
    public void ADamagedFrameEndsTheStreamAfterTheGoodOnes()
    {
        byte[] stream = [.. Frame(new rq_stage_no()), .. Frame(new rq_stage_no { stageno = 2 })];
        // Flips one bit in the second frame. The first has already been handed over when the
        // exception comes.
        stream[^3] ^= 4;
        var good = new List<MDPacket>();
        Assert.Throws<InvalidDataException>(() => FrameCutter.Cut(stream, good.Add));
        Assert.Single(good);
    }

    static byte[] Frame(XProtocol message) => message.ToPacket().Frame.ToArray();
}
