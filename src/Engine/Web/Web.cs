using System.Diagnostics.CodeAnalysis;
using System.Net.Sockets;

namespace Hourgate.Engine;

/// <summary>
/// Fetches over http in the background. Each request answers once, on the game's thread, and fails after a while
/// without progress, however long the whole takes.
/// </summary>
public sealed class Web(Host host) : IDisposable
{
    // Nearly all comes from the game's server, and the line to that takes no proxy either: Windows may look for one longer than
    // anybody waits. Our patience counts from the last byte; the client's own would end large downloads.
    readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false, ConnectCallback = Connect }) { Timeout = Timeout.InfiniteTimeSpan };
    readonly CancellationTokenSource ending = new();
    int running;

    /// <summary>How long a server may stay silent.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(5);

    /// <summary>And how long once it has begun to answer: a crowded line needs more to mend a loss, and the file would come anew.</summary>
    internal TimeSpan LongPatience => Patience == Timeout.InfiniteTimeSpan ? Patience : 4 * Patience;

    /// <summary>What the patience is measured by; tests bring a time of their own.</summary>
    internal TimeProvider Time { get; set; } = TimeProvider.System;

    /// <param name="limit">More bytes than these are an error, for what comes from anywhere.</param>
    public WebRequest Get(string url, Action<WebRequest>? done = null, long limit = long.MaxValue) => Start(new(url, done), async (request, cancel) =>
    {
        var content = new MemoryStream();
        await Fetch(request, content, cancel, limit);
        return content.ToArray();
    });

    /// <summary>
    /// Fetches into a file, which changes only once all has come and is found whole: what came lies beside it until then, and
    /// is looked at in the background.
    /// </summary>
    /// <param name="limit">As for <see cref="Get"/>.</param>
    public WebRequest Download(string url, string file, Func<string, bool>? isWhole = null, Action<WebRequest>? done = null, long limit = long.MaxValue) =>
        Start(new(url, done), async (request, cancel) =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            var part = file + ".part";
            var content = new FileStream(part, SafeFile.Private(FileMode.Create));
            try
            {
                await using (content)
                {
                    await Fetch(request, content, cancel, limit);
                    content.Flush(flushToDisk: true);
                }
                if (isWhole?.Invoke(part) == false) throw new InvalidDataException("damaged on the way, or another version");
                SafeFile.Move(part, file);
            }
            catch
            {
                File.Delete(part);
                throw;
            }
            return null;
        });

    /// <summary>What is underway ends first: it takes its half files away, and touches none later.</summary>
    public void Dispose()
    {
        ending.Cancel();
        SpinWait.SpinUntil(() => Volatile.Read(ref running) == 0, TimeSpan.FromSeconds(1));
        client.Dispose();
    }

    WebRequest Start(WebRequest request, Func<WebRequest, CancellationToken, Task<byte[]?>> work)
    {
        Interlocked.Increment(ref running);
        _ = Task.Run(async () =>
        {
            byte[]? content = null;
            Exception? error = null;
            try
            {
                content = await work(request, request.Cancelling.Token);
            }
            catch (Exception e)
            {
                error = e.GetBaseException(); // the outer ones only say that something went wrong
            }
            Interlocked.Decrement(ref running);
            host.Post(() => request.Finish(content, error));
        });
        return request;
    }

    async Task Fetch(WebRequest request, Stream to, CancellationToken cancel, long limit)
    {
        if (!IsWebAddress(request.Url, out var address)) throw new InvalidDataException("not an http address");
        using var silence = new CancellationTokenSource(Patience, Time);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(silence.Token, cancel, ending.Token);
        var patience = Patience;
        try
        {
            using var answer = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, end.Token);
            if (!answer.IsSuccessStatusCode) throw new InvalidDataException($"the server answers {(int)answer.StatusCode} {answer.ReasonPhrase}");
            request.Expect(answer.Content.Headers.ContentLength);
            await using var from = await answer.Content.ReadAsStreamAsync(end.Token);
            var buffer = new byte[64 * 1024];
            silence.CancelAfter(patience = LongPatience);
            for (int count; (count = await from.ReadAsync(buffer, end.Token)) > 0; request.Receive(count))
            {
                if (request.Received + count > limit) throw new InvalidDataException($"more than {limit:n0} bytes");
                silence.CancelAfter(patience);
                await to.WriteAsync(buffer.AsMemory(0, count), end.Token);
            }
        }
        catch (OperationCanceledException) when (!cancel.IsCancellationRequested && !ending.IsCancellationRequested)
        {
            throw new TimeoutException($"nothing came for {patience.TotalSeconds:0.#} s");
        }
    }

    static async ValueTask<Stream> Connect(SocketsHttpConnectionContext to, CancellationToken cancel) =>
        new NetworkStream(await Lines.Open(to.DnsEndPoint.Host, to.DnsEndPoint.Port, cancel), ownsSocket: true);

    /// <summary>Only http and https: other kinds of address open files and programs of this machine.</summary>
    internal static bool IsWebAddress(string url, [NotNullWhen(true)] out Uri? address) =>
        Uri.TryCreate(url, UriKind.Absolute, out address) && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps);
}
