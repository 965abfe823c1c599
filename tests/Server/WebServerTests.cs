/*
 * Talks to a real WebServer over loopback sockets and compares the bytes it answers. Say opens a
 * connection and sends raw text, and Hear reads until the server closes it. The server's clock is
 * a HandTime that the tests move on themselves, while the sockets work in real time, so tests that
 * wait for a connection to be given up repeat both steps until it happens.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Hourgate.Engine;
using Hourgate.Server;
using Hourgate.Tests.Engine;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class WebServerTests : IDisposable
{
    static readonly byte[] large = new byte[20_000_000]; // more than lies on the line

    readonly Host host = new();
    readonly HandTime time = new();
    readonly PatchSite site = new(BuiltGame.Content);
    readonly WebServer server;

    /// <summary>
    /// Port 0 lets the system choose a free one, which Say reads from server.Port. Only the path
    /// "large" is answered here, and others go to the site.
    /// </summary>
    public WebServerTests() => server = new(new(IPAddress.Loopback, 0), new(), host.Log, path => path == "large" ? large : site.Find(path), time);

    public void Dispose()
    {
        server.Dispose();
        host.Dispose();
    }

    TcpClient Say(string words)
    {
        var line = new TcpClient();
        line.Connect(IPAddress.Loopback, server.Port);
        line.GetStream().Write(Encoding.ASCII.GetBytes(words));
        return line;
    }

    /// <summary>All that comes until the line ends; none if nothing comes for long.</summary>
    static string? Hear(TcpClient line, int? patience = null)
    {
        // Counts for one read and not for the whole answer. An empty string means that the server
        // closed without a word, null that the line was still open when the time ran out, and the
        // tests below rely on the difference.
        line.ReceiveTimeout = patience ?? RealTime.Patience;
        try
        {
            return new StreamReader(line.GetStream()).ReadToEnd();
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>
    /// The JSON text is 30 bytes long. HEAD must announce the same 30 and send no content.
    /// </summary>
    [Theory]
    [InlineData("GET /corvanta/ConnectInfo/any.php?p=1 HTTP/1.1\r\nHost: here\r\nConnection: keep-alive\r\n\r\n", "200 OK", 30, "{\"maintenance\":0,\"message\":\"\"}")]
    [InlineData("HEAD /corvanta/ConnectInfo/any.php HTTP/1.1\r\n\r\n", "200 OK", 30, "")]
    [InlineData("GET\r\n\r\n", "400 Bad Request", 0, "")]
    [InlineData("POST /corvanta/ConnectInfo/any.php HTTP/1.1\r\n\r\n", "400 Bad Request", 0, "")]
    public void GivesWhatItHasAndNothingElse(string request, string status, int length, string content)
    {
        using var line = Say(request);
        Assert.Equal($"HTTP/1.1 {status}\r\nContent-Length: {length}\r\nConnection: close\r\n\r\n{content}", Hear(line));
    }

    /// <summary>
    /// Unknown pages and paths with dots, plain or encoded, get a page too, under status 404. Its
    /// base element makes relative links start from /pages/ whatever address was asked for.
    /// </summary>
    [Theory]
    [InlineData("/", "200 OK", "An idle game")]
    [InlineData("/?from=a-friend", "200 OK", "An idle game")]
    [InlineData("/pages/hlep.html", "404 Not Found", "no such page")]
    [InlineData("/corvanta/ExtraPatch/films/../server.txt", "404 Not Found", "no such page")]
    [InlineData("/corvanta/ExtraPatch/%2e%2e/%2e%2e/server.txt", "404 Not Found", "no such page")]
    [InlineData("//etc/passwd", "404 Not Found", "no such page")]
    public void EveryAddressHasAPageWithLinks(string address, string status, string text)
    {
        using var line = Say($"GET {address} HTTP/1.1\r\n\r\n");
        var answer = Hear(line)!;
        Assert.StartsWith($"HTTP/1.1 {status}\r\nContent-Type: text/html\r\n", answer);
        Assert.Contains(text, answer);
        Assert.Contains("""<base href="/pages/">""", answer);
    }

    [Fact]
    public void ARequestWithoutAnEndIsRefused()
    {
        // "GET /" and 8187 letters make 8192 bytes without the empty line that would end the
        // request. No time is passed by hand, so the length alone must bring the answer.
        using var line = Say("GET /" + new string('a', 8187));
        Assert.StartsWith("HTTP/1.1 400", Hear(line));
    }

    [Fact]
    public void HalfAQuestionKeepsNobodyWaiting()
    {
        // Fifty more than there are places, all with an unfinished request, and yet the complete
        // one that follows is answered before any time is passed.
        var dawdlers = Enumerable.Range(0, WebServer.Places + 50).Select(_ => Say("GET /lar")).ToArray();
        using var line = Say("GET /nothing HTTP/1.1\r\n\r\n");
        Assert.StartsWith("HTTP/1.1 404", Hear(line));
        string? end = null;
        // Moving the clock and closing the line happen on different threads, so this is repeated
        // until the last dawdler hears the end with no bytes before it.
        RealTime.Until(() => end == "", () =>
        {
            time.Pass(WebServer.Patience.TotalSeconds);
            end = Hear(dawdlers[^1], 100);
        });
        foreach (var dawdler in dawdlers) dawdler.Dispose();
    }

    [Fact]
    public void WhoeverNeverTakesHisAnswerMakesRoomForOthers()
    {
        // Nobody reads these answers, and they are too large to be buffered, so every place stays
        // taken until the server's patience ends.
        var dawdlers = Enumerable.Range(0, WebServer.Places).Select(_ => Say("GET /large HTTP/1.1\r\n\r\n")).ToArray();
        string? answer = null;
        RealTime.Until(() => answer != null, () =>
        {
            time.Pass(WebServer.Patience.TotalSeconds);
            // A new line each round, as the one before may have been given up unanswered after 100
            // milliseconds.
            using var line = Say("GET /nothing HTTP/1.1\r\n\r\n");
            answer = Hear(line, 100);
        });
        Assert.StartsWith("HTTP/1.1 404", answer);
        foreach (var dawdler in dawdlers) dawdler.Dispose();
    }

    [Fact]
    public void EndsUnderItsVisitorsAndLeavesTheAddressToTheNext()
    {
        using var half = Say("GET /lar");
        using var slow = Say("GET /large HTTP/1.1\r\n\r\n");
        // One byte received proves that the large answer is on its way when the server is disposed
        // of. Dispose() does that once more after the test, so it must bear being called twice.
        slow.GetStream().ReadByte();
        server.Dispose();
        using var next = RealTime.Reopen(() => new WebServer(new(IPAddress.Loopback, server.Port), new(), host.Log, _ => []));
    }
}
