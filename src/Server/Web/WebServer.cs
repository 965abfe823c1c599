using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Hourgate.Server;

/// <summary>Serves files over http, one request a connection. It knows only what <paramref name="find"/> finds.</summary>
public sealed class WebServer : IDisposable
{
    const int LongestHead = 8192;

    /// <summary>So long somebody may take to ask, or to take the next piece of an answer.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly TcpListener listener;
    readonly CancellationTokenSource ending = new();
    readonly Func<string, byte[]?> find;
    readonly Mischief mischief;

    public WebServer(IPEndPoint address, Mischief mischief, Func<string, byte[]?> find)
    {
        (this.find, this.mischief) = (find, mischief);
        listener = new(address);
        listener.Start();
        _ = Accept();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public void Dispose()
    {
        ending.Cancel();
        listener.Dispose();
    }

    async Task Accept()
    {
        while (!ending.IsCancellationRequested)
        {
            try
            {
                _ = Serve(await listener.AcceptTcpClientAsync(ending.Token).ConfigureAwait(false));
            }
            catch (Exception e) when (e is SocketException or InvalidOperationException)
            {
                // Somebody has gone before his turn, as some systems tell.
                if (!ending.IsCancellationRequested) await Task.Delay(100).ConfigureAwait(false);
            }
            catch (OperationCanceledException) { }
        }
    }

    async Task Serve(TcpClient visitor)
    {
        using var _ = visitor;
        using var waiting = CancellationTokenSource.CreateLinkedTokenSource(ending.Token);
        waiting.CancelAfter(patience);
        try
        {
            var stream = visitor.GetStream();
            if (await ReadPath(stream, waiting.Token).ConfigureAwait(false) is not { } path) return;
            if (mischief.Delay > 0) await Task.Delay(TimeSpan.FromSeconds(mischief.Delay), ending.Token).ConfigureAwait(false);
            var content = find(path);
            var length = content?.Length ?? 0;
            var head = $"HTTP/1.1 {(content == null ? "404 Not Found" : "200 OK")}\r\nContent-Length: {length}\r\nConnection: close\r\n\r\n";
            await stream.WriteAsync(Encoding.ASCII.GetBytes(head), ending.Token).ConfigureAwait(false);
            for (var rest = content.AsMemory(0, length > 0 && mischief.Cuts() ? length / 2 : length); rest.Length > 0;)
            {
                waiting.CancelAfter(patience);
                var piece = rest[..Math.Min(rest.Length, 1 << 16)];
                await stream.WriteAsync(piece, waiting.Token).ConfigureAwait(false);
                rest = rest[piece.Length..];
            }
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException or InvalidOperationException)
        {
            // He has gone, or we go.
        }
    }

    /// <summary>What is asked for, without its question mark and what follows; none for anything but a request to read.</summary>
    static async Task<string?> ReadPath(NetworkStream stream, CancellationToken cancel)
    {
        var head = new byte[LongestHead];
        for (var length = 0; length < LongestHead;)
        {
            var count = await stream.ReadAsync(head.AsMemory(length), cancel).ConfigureAwait(false);
            if (count == 0) return null;
            length += count;
            if (head.AsSpan(0, length).IndexOf("\r\n\r\n"u8) < 0) continue;
            return Encoding.ASCII.GetString(head, 0, head.AsSpan().IndexOf((byte)'\r')).Split(' ') is ["GET", ['/', .. var path], ..] ? Uri.UnescapeDataString(path.Split('?')[0]) : null;
        }
        return null;
    }
}
