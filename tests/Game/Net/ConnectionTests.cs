/*
 * Checks that a Connection loses nothing, whether it is closed early or read late. Both ends are
 * real sockets on the loopback address, joined in the constructor; Take empties the receiving
 * side.
 */
using System.Net;
using System.Net.Sockets;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game.Net;

public sealed class ConnectionTests : IDisposable
{
    readonly Socket near = new(SocketType.Stream, ProtocolType.Tcp), far;

    public ConnectionTests()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // This returns before anybody accepts, because the system completes the connection for a
        // listening socket. So one thread can do both.
        near.Connect(listener.LocalEndpoint);
        far = listener.AcceptSocket();
    }

    public void Dispose()
    {
        // The switch is static and would otherwise stay on for later tests.
        Connection.ReadWhenAsked = false;
        near.Dispose();
        far.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AllThatWasSentArrivesBeforeTheEnd(bool readsWhenAsked)
    {
        Connection.ReadWhenAsked = readsWhenAsked;
        const int count = 200;
        far.ReceiveBufferSize = 1 << 16;
        using Connection from = new(near), to = new(far);
        // More than the system keeps for a slow reader.
        for (var i = 0; i < count; i++) from.Send(new rq_guild_chat { message = new('x', 1000) }.ToPacket());
        // Closing comes before the first read, so about 200 kB must still get through a buffer of
        // 64 kB.
        from.Close();
        Assert.Equal(count, Take(to, count));
        Assert.True(SpinWait.SpinUntil(() => !to.HasReceived && to.End != null, RealTime.Patience));
        Assert.False(to.IsBroken);
    }

    [Fact]
    public void AFloodWaitsOutside()
    {
        const int count = 30_000;
        using var to = new Connection(near);
        var frame = new rx_base_breath().ToPacket().Frame.ToArray();
        far.Send([.. Enumerable.Repeat(frame, count).SelectMany(bytes => bytes)]);
        Assert.True(SpinWait.SpinUntil(() => to.HasReceived, RealTime.Patience));
        // Gives the connection time to take in too much. At most half may be waiting inside, and
        // yet none may be lost.
        Thread.Sleep(100);
        Assert.InRange(to.ReceivedCount, 1, count / 2);
        Assert.Equal(count, Take(to, count));
    }

    /// <summary>
    /// Returns what it got even when patience runs out, so that a failed test shows the number.
    /// </summary>
    static int Take(Connection connection, int count)
    {
        var taken = 0;
        SpinWait.SpinUntil(() =>
        {
            for (; connection.TryTake(out var packet); taken++) packet.Free();
            return taken == count;
        }, RealTime.Patience);
        return taken;
    }
}
