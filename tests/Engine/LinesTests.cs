/*
 * Checks how Lines.Open picks a line among several addresses, with no network in use. The test's
 * own Open makes up one address for each entry of ways and passes a callback that answers, refuses
 * or waits in its place. Each socket made is kept in opened with the place of its address, so
 * tests can ask which one won, and Dispose closes them.
 */
using System.Net;
using System.Net.Sockets;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public sealed class LinesTests : IDisposable
{
    public enum Does { Answer, Refuse, StaySilent, AnswerTooLate }

    /// <summary>
    /// Ends attempts that nobody answers, so that a waiting test doesn't hang.
    /// </summary>
    readonly CancellationTokenSource cancel = new(RealTime.Patience);
    readonly Dictionary<Socket, int> opened = [];

    public void Dispose()
    {
        foreach (var socket in opened.Keys) socket.Dispose();
        cancel.Dispose();
    }

    /// <param name="ways">What the addresses of a name do: a long one, which systems name first, and short ones.</param>
    Task<Socket> Open(params Does[] ways)
    {
        var addresses = ways.Select((_, place) => place == 0 ? IPAddress.IPv6Loopback : new([10, 0, 0, (byte)place])).ToArray();
        return Lines.Open(addresses, async (address, end) =>
        {
            var place = Array.IndexOf(addresses, address);
            if (ways[place] == Does.Refuse) throw new IOException($"{place} refuses");
            if (ways[place] == Does.StaySilent) await Task.Delay(Timeout.Infinite, end);
            // Swallows the cancellation, so the socket is made only after Open has given this
            // address up.
            if (ways[place] == Does.AnswerTooLate) await Task.Delay(Timeout.Infinite, end).ContinueWith(_ => { }, TaskScheduler.Default);
            var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            // Attempts may run at the same time, hence the lock.
            lock (opened) opened.Add(socket, place);
            return socket;
        }, cancel.Token);
    }

    [Theory]
    [InlineData(1, Does.Answer, Does.Answer)]
    [InlineData(1, Does.StaySilent, Does.Answer)]
    [InlineData(0, Does.Answer, Does.StaySilent)]
    [InlineData(0, Does.Answer, Does.Refuse)]
    [InlineData(3, Does.Refuse, Does.StaySilent, Does.Refuse, Does.Answer)]
    public async Task FindsTheAddressThatAnswers(int place, params Does[] ways) => Assert.Equal(place, opened[await Open(ways)]);

    [Fact]
    public async Task ClosesWhatOpensTooLate()
    {
        var line = await Open(Does.Answer, Does.AnswerTooLate);
        // Only the socket that came too late may be closed, not the winner.
        RealTime.Until(() => { lock (opened) return opened.Keys.Any(socket => socket != line && socket.SafeHandle.IsClosed); }, () => { });
        Assert.False(line.SafeHandle.IsClosed);
    }

    [Fact]
    public async Task TellsWhyTheFirstFailed() =>
        Assert.Equal("1 refuses", (await Assert.ThrowsAsync<IOException>(() => Open(Does.Refuse, Does.Refuse))).Message);

    [Fact]
    public async Task EndsWhenNobodyWaitsAnyLonger()
    {
        // Both stay silent, so only the cancelling can end this.
        var line = Open(Does.StaySilent, Does.StaySilent);
        cancel.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => line);
    }
}
