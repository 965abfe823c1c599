using System.Net;
using System.Net.Sockets;

namespace Hourgate.Engine;

/// <summary>
/// Opens lines to other computers. A name may have several addresses, and for a server at home often one that nobody has
/// opened. Firewalls leave a try there without an answer, so whichever answers counts.
/// </summary>
public static class Lines
{
    /// <summary>How long an address may stay silent before the next one is tried beside it.</summary>
    static readonly TimeSpan HeadStart = TimeSpan.FromSeconds(0.3);

    public static async Task<Socket> Open(string host, int port, CancellationToken cancel) =>
        await Open(await Dns.GetHostAddressesAsync(host, cancel).ConfigureAwait(false), (address, cancel) => Connect(address, port, cancel), cancel).ConfigureAwait(false);

    /// <summary>Tries the short addresses first: servers listen to those unless they are told otherwise.</summary>
    internal static Task<Socket> Open(IPAddress[] addresses, Func<IPAddress, CancellationToken, Task<Socket>> connect, CancellationToken cancel) =>
        Race([.. addresses.OrderBy(address => address.AddressFamily != AddressFamily.InterNetwork)], connect, cancel);

    /// <summary>The first against all others. If none of them answers, the first one's reason is told.</summary>
    static async Task<Socket> Race(IPAddress[] addresses, Func<IPAddress, CancellationToken, Task<Socket>> connect, CancellationToken cancel)
    {
        if (addresses.Length == 1) return await connect(addresses[0], cancel).ConfigureAwait(false);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        var first = connect(addresses[0], end.Token);
        await Task.WhenAny(first, Task.Delay(HeadStart, cancel)).ConfigureAwait(false);
        if (first.IsCompletedSuccessfully) return first.Result;

        var others = Race(addresses[1..], connect, end.Token);
        var done = await Task.WhenAny(first, others).ConfigureAwait(false);
        if (!done.IsCompletedSuccessfully) await Task.WhenAny(done == first ? others : first).ConfigureAwait(false);
        var (made, late) = others.IsCompletedSuccessfully ? (others, first) : (first, others);
        end.Cancel();
        _ = late.ContinueWith(static late => late.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        return await made.ConfigureAwait(false);
    }

    static async Task<Socket> Connect(IPAddress address, int port, CancellationToken cancel)
    {
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(address, port, cancel).ConfigureAwait(false);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
