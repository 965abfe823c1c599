/*
 * Checks the binary form of messages, both against bytes written out by hand and by sending them
 * to and fro. Sent takes a message through the whole way: packet, frame, received packet, Open,
 * Read. The helper Read instead puts bare fields into a frame and skips Open, so that tests can
 * give bytes that no client of this kind would write.
 */
using System.Collections;
using System.Globalization;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game.Net;

/// <summary>Messages as other clients and servers write them.</summary>
public class MessageTests
{
    /// <summary>
    /// Numbers are written low byte first. A text has its length in two bytes, then its bytes and a
    /// closing 00. A list of numbers states its bytes and not its entries: two ints give 0800.
    /// </summary>
    public static TheoryData<XProtocol, string> Written() => new()
    {
        { new rx_base_breath(), "00" },
        { new rq_check_version { osType = 1, clientMajorVer = 2, clientMinorVer = -2 }, "01 02000000 FEFFFFFF" },
        { new rs_welcome { key = [0x1234, 0xABCD], stringindex = 5 }, "3412 CDAB 05" }, // no count before an array
        { new rq_guild_chat { message = "abc" }, "0300 616263 00" },
        { new rq_guild_chat { message = "é" }, "0200 C3A9 00" }, // bytes are counted, not letters
        { new rq_guild_chat { message = null! }, "0000 00" },
        { new rs_currency_data { type = [1, -1], propertyAmount = [1.0], remainTime = [2], remainBuyCount = [1, 2] },
            "0200 01FF 0800 000000000000F03F 0800 0200000000000000 0800 01000000 02000000" },
        { new rs_mail_list_v2 { titles = ["a", ""] }, "00 0000 0000 0000 0000 0200 0100 61 00 0000 00 0000 0000 0000" }, // texts are counted
    };

    [Theory, MemberData(nameof(Written))]
    public void AreWrittenByteByByte(XProtocol message, string expected)
    {
        var packet = message.ToPacket();
        var frame = packet.Frame.ToArray();
        Assert.Equal(frame.Length, MDPacket.LengthOf(frame));
        Assert.Equal(message.ProtocolID, packet.Cmd);
        // Cuts off the header and the closing byte. The range makes a copy, which Mix then turns
        // back into plain fields in place.
        var fields = frame[MDPacket.HEADER_SIZE..^1];
        SCRAMBLE.Mix(fields, message.ProtocolID, isPlain: false);
        Assert.Equal(expected.Replace(" ", ""), Convert.ToHexString(fields));
    }

    [Fact]
    public void AllArriveAsTheyWereSent()
    {
        var (count, number) = (0, 0);
        foreach (var kind in MessageKind.All)
        {
            var sent = kind.Make();
            foreach (var field in kind.Type.GetFields()) field.SetValue(sent, Fill(field.FieldType, field.GetValue(sent)));
            var arrived = Sent(sent);
            foreach (var field in kind.Type.GetFields()) Assert.Equal(Text(field.GetValue(sent)), Text(field.GetValue(arrived)));
            count++;
        }
        // Without this the test would pass even if there were no kinds at all.
        Assert.NotEqual(0, count);

        object Fill(Type type, object? empty)
        {
            // The number rises with each call, so neighbouring fields differ and a mixed-up order
            // shows. The remainder by 120 keeps it within the smallest number type, an sbyte.
            number++;
            if (type == typeof(string)) return $"text {number}";
            if (empty is Array array)
            {
                // An array's length belongs to the format, so its places are filled and none are
                // added; lists get three entries.
                for (var i = 0; i < array.Length; i++) array.SetValue(Fill(type.GetElementType()!, array.GetValue(i)), i);
                return array;
            }
            if (empty is not IList list) return Convert.ChangeType(number % 120, type, CultureInfo.InvariantCulture);
            for (var i = 0; i < 3; i++) list.Add(Fill(type.GetGenericArguments()[0], 0));
            return list;
        }

        static string Text(object? value) => value is IEnumerable and not string ? "[" + string.Join(", ", ((IEnumerable)value).Cast<object>().Select(Text)) + "]" : $"{value}";
    }

    [Fact]
    public void FieldsThatAnOlderServerDoesntSendAreEmpty()
    {
        // Its greeting ends within the second word.
        var greeting = Read(new rs_welcome(), 0x34, 0x12, 0xCD);
        // Of the second word only the low byte 0xCD came, and the missing half counts as 0.
        Assert.Equal([0x1234, 0x00CD], greeting.key);
        Assert.Equal(0, greeting.stringindex);
        Assert.Equal("", Read(new rs_send_chat()).strArgs.FirstOrDefault(""));
    }

    /// <summary>
    /// Two ints follow, but the stated length rules: 6 bytes hold one whole int, and a negative
    /// length gives an empty list.
    /// </summary>
    [Theory]
    [InlineData(6, 1)] // a number that has only begun doesn't count
    [InlineData(0, 0)]
    [InlineData(-4, 0)]
    public void AListGoesByTheBytesThatItStates(short stated, int count)
    {
        // The three zeros are the lengths of the lists that come before remainBuyCount.
        var list = Read(new rs_currency_data(), [.. BitConverter.GetBytes((short)0), .. BitConverter.GetBytes((short)0), .. BitConverter.GetBytes((short)0),
            .. BitConverter.GetBytes(stated), 1, 0, 0, 0, 2, 0, 0, 0]).remainBuyCount;
        Assert.Equal(Enumerable.Range(1, count), list);
    }

    /// <summary>
    /// A negative length is refused here, unlike that of a list.
    /// </summary>
    [Theory]
    [InlineData(4, 0)] // a text longer than the frame
    [InlineData(0x7FFF, 0)]
    [InlineData(-1, 0)]
    public void WhatStatesMoreThanThereIsIsRefused(short stated, byte next) =>
        Assert.Throws<InvalidDataException>(() => Read(new rq_guild_chat(), [.. BitConverter.GetBytes(stated), next]));

    [Fact]
    public void AFrameHoldsSixteenKilobytesAndNoMore()
    {
        // The 3 are the two bytes of the text's length and its closing zero, so this text fills
        // the frame to the last byte.
        var most = new string('x', MDPacket.SIZE - MDPacket.Least - 3);
        Assert.Equal(most, ((rq_guild_chat)Sent(new rq_guild_chat { message = most })).message);
        Assert.Throws<FullFrameException>(() => new rq_guild_chat { message = most + "x" }.ToPacket());
    }

    [Fact]
    public void FramesAreUsedAgain()
    {
        var (request, answer) = (new rq_city_levelup { serialno = 1 }, new rq_city_levelup());
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                var packet = request.ToPacket();
                var arrived = MDPacket.Receive(packet.Frame.Span);
                arrived.Open();
                answer.Read(arrived);
                // Both packets are given back in each round; without that the next round would
                // have to allocate new ones.
                arrived.Free();
                packet.Free();
            }
        }));
        Assert.Equal(1, answer.serialno);
    }

    static XProtocol Sent(XProtocol message)
    {
        var packet = message.ToPacket();
        var arrived = MDPacket.Receive(packet.Frame.Span);
        Assert.True(arrived.Open());
        var read = MessageKind.Of(message).Make();
        read.Read(arrived);
        return read;
    }

    /// <summary>Reads a message whose fields somebody else has written.</summary>
    static T Read<T>(T message, params byte[] fields) where T : XProtocol
    {
        // Four bytes stand for the header and the last 0 for the closing byte. The fields aren't
        // scrambled, so the packet is read without Open.
        message.Read(MDPacket.Receive([0, 0, 0, 0, .. fields, 0]));
        return message;
    }
}
