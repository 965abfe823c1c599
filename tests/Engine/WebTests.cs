using System.Security.Cryptography;
using System.Text;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class WebTests : IDisposable
{
    static readonly byte[] Picture = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAMAAAACCAYAAACddGYaAAAAEUlEQVR4nGP4z8DQAMMMyBwAeUMI+1ncJ2gAAAAASUVORK5CYII=");

    readonly TemporaryFolder folder = new();
    readonly SmallWebServer server = new();
    readonly List<WebRequest> answers = [];
    Host host = new();

    // A machine that is busy with other tests must not look like a silent server.
    public WebTests() => host.Web.Patience = TimeSpan.FromSeconds(15);

    public void Dispose()
    {
        host.Dispose();
        server.Dispose();
        folder.Dispose();
    }

    void RunUntil(Func<bool> condition)
    {
        var end = DateTime.UtcNow.AddSeconds(20);
        while (!condition())
        {
            Assert.True(DateTime.UtcNow < end, "nothing happened for too long");
            host.Step();
            Thread.Sleep(1);
        }
        host.Run(0.1f);
    }

    [Fact]
    public void AnAnswerLongerInComingThanThePatienceArrivesOnceOnTheGamesThread()
    {
        host.Web.Patience = TimeSpan.FromSeconds(1.5);
        server.Answer("/slow", 8, send =>
        {
            foreach (var part in "abcdefgh")
            {
                send(part.ToString());
                Thread.Sleep(250);
            }
        });
        var thread = 0;
        var request = host.Web.Get(server.Url("/slow"), answer =>
        {
            answers.Add(answer);
            thread = Environment.CurrentManagedThreadId;
        });
        var seen = new HashSet<float>();
        RunUntil(() =>
        {
            seen.Add(request.Progress);
            return request.IsDone;
        });
        Assert.Equal(("abcdefgh", null, 1f), (request.Text, request.Error, request.Progress));
        Assert.Equal(request, Assert.Single(answers));
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
        Assert.Contains(0.5f, seen);
    }

    [Theory]
    [InlineData("/missing", "404")]
    [InlineData("/silent", "nothing came")]
    [InlineData("/cut", "")]
    [InlineData("file:///etc/hostname", "not an http address")]
    [InlineData("http://127.0.0.1:1/", "")]
    public void AFailureIsAnsweredOnceWithItsReason(string url, string reason)
    {
        if (url == "/silent") host.Web.Patience = TimeSpan.FromSeconds(0.3);
        server.Answer("/silent", 8, send => { send("ab"); Thread.Sleep(1000); });
        server.Answer("/cut", 8, send => send("ab"));
        var request = host.Web.Get(url[0] == '/' ? server.Url(url) : url, answers.Add);
        RunUntil(() => request.IsDone);
        Assert.Contains(reason, Assert.Single(answers).Error);
        Assert.Empty(request.Content);
    }

    [Fact]
    public void ACancelledRequestIsDoneAtOnceAndAnswersNobody()
    {
        server.Answer("/", 8, send => { Thread.Sleep(50); send("abcdefgh"); });
        var request = host.Web.Get(server.Url("/"), answers.Add);
        request.Cancel();
        Assert.True(request.IsDone);
        Thread.Sleep(100);
        host.Run(0.1f);
        Assert.Empty(answers);
    }

    [Theory]
    [InlineData("new", 3, true)]
    [InlineData("new", 4, false)]
    [InlineData("other", 3, false)]
    public void ADownloadReplacesTheFileOnlyWhenItFits(string hashed, long size, bool replaces)
    {
        server.Answer("/file", 3, send => send("new"));
        var file = folder.File("file");
        File.WriteAllText(file, "old");
        foreach (var hash in (byte[][])[MD5.HashData(Encoding.UTF8.GetBytes(hashed)), SHA256.HashData(Encoding.UTF8.GetBytes(hashed))])
        {
            var request = host.Web.Download(server.Url("/file"), file, Convert.ToHexString(hash), size);
            RunUntil(() => request.IsDone);
            Assert.Equal(replaces, request.Error == null);
            Assert.Equal(replaces ? "new" : "old", File.ReadAllText(file));
            Assert.Single(Directory.GetFiles(folder.Path));
        }
    }

    [Fact]
    public void APictureIsWhiteUntilItCameAndThenStaysForLaterRuns()
    {
        host.OpenUserFolder(folder.Path);
        server.Answer("/a.png", Picture);
        var url = server.Url("/a.png");
        Texture? told = null;
        Assert.Equal(host.Sprites.White.Texture, host.WebPictures.Get(url));
        host.WebPictures.Load(url, picture => told = picture);
        RunUntil(() => told != null);
        Assert.Equal((3, 2), (told!.Width, told.Height));
        Assert.Equal(told, host.WebPictures.Get(url));
        Assert.Equal(1, server.Requests);

        NextRun();
        RunUntil(() => host.WebPictures.Get(url).Width == 3);
        Assert.Equal(1, server.Requests);

        File.WriteAllText(Directory.GetFiles(folder.File("Pictures")).Single(), "damaged");
        NextRun();
        RunUntil(() => host.WebPictures.Get(url).Width == 3);
        Assert.Equal(2, server.Requests);
    }

    [Fact]
    public void ABrokenPictureStaysWhiteAndIsFetchedAgainOnlyOnRequest()
    {
        server.Answer("/b.png", Picture[..50]);
        var url = server.Url("/b.png");
        var answered = 0;
        host.WebPictures.Load(url, picture => answered += picture == null ? 1 : 100);
        RunUntil(() => answered > 0);
        Assert.Equal(host.Sprites.White.Texture, host.WebPictures.Get(url));
        host.Run(0.1f);
        Assert.Equal(1, server.Requests);
        host.WebPictures.Load(url, _ => answered++);
        RunUntil(() => answered == 2);
        Assert.Equal(2, server.Requests);
    }

    void NextRun()
    {
        host.Dispose();
        host = new();
        host.OpenUserFolder(folder.Path);
    }
}
