using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Hourgate.Engine;

namespace Hourgate.Server;

/// <summary>
/// Serves files over http, one request a connection. It knows only what <paramref name="find"/> finds, so no path leads
/// anywhere else: for none at all that is the first page, and where nothing is the one that says so.
/// </summary>
public sealed class WebServer : IDisposable
{
    /// <summary>How many are served at once. All who play may want a new release in the same moment.</summary>
    internal const int Places = GameServer.MostVisitors;

    const int LongestHead = 8192, Piece = 1 << 16;

    const string FirstPage = "pages/download.html", MissingPage = "pages/missing.html";

    /// <summary>So long somebody may take to ask, and to take each piece of the answer: some of ten friends who share a slow line need half of it.</summary>
    internal static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    readonly TcpListener listener;
    readonly CancellationTokenSource ending = new();
    readonly List<Guest> guests = [];
    readonly Func<string, byte[]?> find;
    readonly Mischief mischief;
    readonly Log log;
    readonly TimeProvider time;
    readonly Task work;

    public WebServer(IPEndPoint address, Mischief mischief, Log log, Func<string, byte[]?> find, TimeProvider? time = null)
    {
        (this.find, this.mischief, this.log, this.time) = (find, mischief, log, time ?? TimeProvider.System);
        listener = new(address);
        listener.Start();
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        work = Work();
    }

    public int Port { get; }

    public void Dispose()
    {
        ending.Cancel();
        listener.Dispose();
        work.Wait();
        lock (guests)
            foreach (var guest in guests) guest.Dispose();
    }

    /// <summary>Lets in one after the other.</summary>
    async Task Work()
    {
        while (!ending.IsCancellationRequested)
        {
            try
            {
                var guest = new Guest(await listener.AcceptSocketAsync(ending.Token).ConfigureAwait(false));
                bool hasRoom;
                lock (guests)
                {
                    hasRoom = guests.MakeRoom(guest.Home, Places);
                    if (hasRoom) guests.Add(guest);
                }
                if (hasRoom) _ = Task.Run(() => Serve(guest)); else guest.Dispose();
            }
            catch (Exception)
            {
                // He has gone, or we go. Without any handle left, others may need a moment to give theirs back.
                if (!ending.IsCancellationRequested) await Task.Delay(100).ConfigureAwait(false);
            }
        }
    }

    async Task Serve(Guest guest)
    {
        try
        {
            await Answer(guest).ConfigureAwait(false);
        }
        catch (Exception)
        {
            // He has gone, was too slow, or had to make room.
        }
        lock (guests) guests.Remove(guest);
        guest.Dispose();
    }

    async Task Answer(Guest guest)
    {
        using var silence = new CancellationTokenSource(Patience, time);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(silence.Token, ending.Token);
        var request = await ReadRequest(guest.Stream, end.Token).ConfigureAwait(false);
        guest.IsSettled = true;
        silence.CancelAfter(Timeout.Infinite);
        if (mischief.Delay > 0) await Task.Delay(TimeSpan.FromSeconds(mischief.Delay), ending.Token).ConfigureAwait(false);

        var (status, path, content) = Choose(request);
        await Send(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\n{TypeOf(path)}Content-Length: {content?.Length ?? 0}\r\nConnection: close\r\n\r\n")).ConfigureAwait(false);
        if (content is not { Length: var length } || request is ["HEAD", ..]) return;
        if (path != MissingPage && mischief.Cuts(request[1])) length /= 2;
        for (var sent = 0; sent < length; sent += Piece) await Send(content.AsMemory(sent, Math.Min(Piece, length - sent))).ConfigureAwait(false);

        async Task Send(ReadOnlyMemory<byte> bytes)
        {
            silence.CancelAfter(Patience);
            guest.HeardAt = Stopwatch.GetTimestamp();
            await guest.Stream.WriteAsync(bytes, end.Token).ConfigureAwait(false);
        }
    }

    (string Status, string Path, byte[]? Content) Choose(string[] request)
    {
        if (request is not ["GET" or "HEAD", ['/', .. var asked], ..]) return ("400 Bad Request", "", null);
        var path = asked.Split('?')[0] is { Length: > 0 } name ? Uri.UnescapeDataString(name) : FirstPage;
        return Find(path) is { } content ? ("200 OK", path, content) : ("404 Not Found", MissingPage, Find(MissingPage));
    }

    /// <summary>Browsers want to know; the game doesn't ask.</summary>
    static string TypeOf(string path) => Path.GetExtension(path) switch
    {
        ".html" => "Content-Type: text/html\r\n",
        ".css" => "Content-Type: text/css\r\n",
        ".svg" => "Content-Type: image/svg+xml\r\n",
        ".ttf" => "Content-Type: font/ttf\r\nCache-Control: max-age=604800\r\n", // half a megabyte, for each page
        _ => "",
    };

    byte[]? Find(string path)
    {
        try
        {
            return find(path);
        }
        catch (Exception e)
        {
            log.Error("a file for the web can't be had", e);
            return null;
        }
    }

    /// <summary>The words of the first line, which say what is wanted; none if the rest of the request never ends.</summary>
    static async Task<string[]> ReadRequest(NetworkStream stream, CancellationToken cancel)
    {
        var head = new byte[LongestHead];
        for (var length = 0; length < LongestHead;)
        {
            var count = await stream.ReadAsync(head.AsMemory(length), cancel).ConfigureAwait(false);
            if (count == 0) throw new EndOfStreamException();
            length += count;
            if (head.AsSpan(0, length).IndexOf("\r\n\r\n"u8) >= 0) return Encoding.ASCII.GetString(head, 0, head.AsSpan().IndexOf((byte)'\r')).Split(' ');
        }
        return [];
    }

    /// <summary>Who has asked is served to the end, but in a full house with too many from where he comes.</summary>
    sealed class Guest(Socket socket) : IGuest
    {
        public NetworkStream Stream { get; } = new(socket, ownsSocket: true);
        public IPAddress? Home { get; } = Guests.HomeOf(socket);
        public bool IsSettled { get; set; }

        /// <summary>When he took the last piece.</summary>
        public long HeardAt { private get; set; } = Stopwatch.GetTimestamp();
        public double Silence => Stopwatch.GetElapsedTime(HeardAt).TotalSeconds;
        public void Dispose() => Stream.Dispose();
    }
}
