/*
 * Fetches texts, files and pictures from a small local web server and checks that each request
 * ends properly, whether it is answered, cut, refused, cancelled or too long. The host's web code
 * measures patience with a hand-moved time, while RunUntil steps the host in real time until the
 * network has delivered. Answers collect in a list, so that a second answer to one request would
 * be noticed. NextRun replaces the host but keeps folder and server, which shows what survives on
 * disk.
 */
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
    readonly HandTime time = new();
    /// <summary>
    /// Holds the server's handler between parts: it waits here until the test releases it, so the
    /// test decides when bytes come.
    /// </summary>
    readonly SemaphoreSlim more = new(0);
    Host host = new();

    public WebTests() => host.Web.Time = time;

    public void Dispose()
    {
        host.Dispose();
        server.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// The limit is real time, because the server's bytes don't follow the hand-moved clock. The
    /// frames run after the condition is met give a wrong second answer the chance to show itself
    /// before the test counts.
    /// </summary>
    void RunUntil(Func<bool> condition)
    {
        var end = DateTime.UtcNow.AddMilliseconds(RealTime.Patience);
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
        // Four bytes are promised and sent one by one, with a wait after each.
        server.Answer("/slow", 4, send =>
        {
            foreach (var part in "abcd")
            {
                send(part.ToString());
                more.Wait();
            }
        });
        var thread = 0;
        var request = host.Web.Get(server.Url("/slow"), answer =>
        {
            answers.Add(answer);
            thread = Environment.CurrentManagedThreadId;
        });
        for (var part = 1; part <= 4; part++)
        {
            RunUntil(() => request.Received == part);
            Assert.Equal(part / 4f, request.Progress);
            // Each pause is 0.8 of the patience, 3.2 times it in all. The request survives because
            // each part that comes starts the count anew.
            time.Pass(0.8 * host.Web.LongPatience.TotalSeconds);
            more.Release();
        }
        RunUntil(() => request.IsDone);
        Assert.Equal(("abcd", null), (request.Text, request.Error));
        Assert.Equal(request, Assert.Single(answers));
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    /// <summary>
    /// Eight bytes are promised and two come. When the whole patience has passed without more, the
    /// request fails and its partial content is dropped.
    /// </summary>
    [Fact]
    public void AServerThatFallsSilentIsGivenUp()
    {
        server.Answer("/silent", 8, send => { send("ab"); more.Wait(); });
        var request = host.Web.Get(server.Url("/silent"), answers.Add);
        RunUntil(() => request.Received == 2);
        time.Pass(host.Web.LongPatience.TotalSeconds);
        RunUntil(() => request.IsDone);
        // Frees the server's handler, which would otherwise go on waiting.
        more.Release();
        Assert.Contains("nothing came", Assert.Single(answers).Error);
        Assert.Empty(request.Content);
    }

    /// <summary>
    /// An address that begins with "/" is asked of the local server, the others are used as they
    /// stand. "/cut" promises eight bytes but ends after two, and those two must not remain as
    /// content.
    /// </summary>
    [Theory]
    [InlineData("/missing", "404")]
    [InlineData("/cut", "")]
    [InlineData("file:///etc/hostname", "not an http address")]
    [InlineData("http://127.0.0.1:1/", "")]
    public void AFailureIsAnsweredOnceWithItsReason(string url, string reason)
    {
        server.Answer("/cut", 8, send => send("ab"));
        var request = host.Web.Get(url[0] == '/' ? server.Url(url) : url, answers.Add);
        RunUntil(() => request.IsDone);
        Assert.Contains(reason, Assert.Single(answers).Error);
        Assert.Empty(request.Content);
    }

    /// <summary>
    /// The request is done without a further frame. The server answers only after 50 ms, so the
    /// test sleeps past that and runs some frames to let a late answer show up.
    /// </summary>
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

    /// <summary>
    /// The check reads the downloaded part before it takes the place of the old file. If it says
    /// no, the request ends with an error and "old" stays. In both cases a single file remains in
    /// the folder, so the part is cleaned up.
    /// </summary>
    [Theory]
    [InlineData("new", true)]
    [InlineData("other", false)]
    public void ADownloadReplacesTheFileOnlyWhenItIsWhole(string expected, bool replaces)
    {
        server.Answer("/file", 3, send => send("new"));
        var file = folder.File("file");
        File.WriteAllText(file, "old");
        var request = host.Web.Download(server.Url("/file"), file, part => File.ReadAllText(part) == expected);
        RunUntil(() => request.IsDone);
        Assert.Equal(replaces, request.Error == null);
        Assert.Equal(replaces ? "new" : "old", File.ReadAllText(file));
        Assert.Single(Directory.GetFiles(folder.Path));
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
        // Get already began the fetch, and Load for the same address joined it.
        Assert.Equal(1, server.Requests);

        NextRun();
        RunUntil(() => host.WebPictures.Get(url).Width == 3);
        Assert.Equal(1, server.Requests);

        // A kept file that can't be read as a picture must not end in white for good: it is
        // fetched anew, which is the second request.
        File.WriteAllText(Directory.GetFiles(folder.File("Pictures")).Single(), "damaged");
        NextRun();
        RunUntil(() => host.WebPictures.Get(url).Width == 3);
        Assert.Equal(2, server.Requests);
    }

    [Fact]
    public void TheOldestPicturesMakeRoomOnTheDisk()
    {
        host.OpenUserFolder(folder.Path);
        // One picture more than is kept, each awaited before the next, so one has to go.
        for (var i = 0; i <= WebPictures.MostKept; i++)
        {
            var (url, isThere) = (server.Url($"/{i}.png"), false);
            server.Answer($"/{i}.png", Picture);
            host.WebPictures.Load(url, _ => isThere = true);
            RunUntil(() => isThere);
        }
        Assert.Equal(WebPictures.MostKept, Directory.GetFiles(folder.File("Pictures")).Length);
    }

    /// <summary>
    /// The picture is cut after 50 bytes. Load answers with null, and a picture would add 100 and
    /// spoil the count. After the failure Get stays white without asking again until 60 s have
    /// passed, while Load asks at once.
    /// </summary>
    [Fact]
    public void ABrokenPictureStaysWhiteAndIsFetchedAgainOnRequestOrLater()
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

        host.Clock.Skip(60);
        host.WebPictures.Get(url);
        RunUntil(() => server.Requests == 3);
    }

    /// <summary>
    /// The limit itself is still allowed: four bytes pass at 4. At 3 the answer is an error with no
    /// text, not the first three letters.
    /// </summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(3, false)]
    public void WhatIsLongerThanAllowedIsDropped(int limit, bool comes)
    {
        server.Answer("/long", "four"u8.ToArray());
        host.Web.Get(server.Url("/long"), answers.Add, limit);
        RunUntil(() => answers.Count > 0);
        Assert.Equal(comes ? "four" : "", answers[0].Text);
        Assert.Equal(comes, answers[0].Error == null);
    }

    /// <summary>
    /// The address alone decides, whatever the case of its letters: one ending in ".GIF" gets null
    /// without a request, although the server would send a proper picture. The handler sets
    /// answered only if the outcome is the expected one, so a wrong one runs into RunUntil's limit.
    /// </summary>
    [Theory]
    [InlineData("/BANNER.PNG", true)]
    [InlineData("/picture?id=7", true)]
    [InlineData("/a.png.GIF", false)]
    public void OnlyMovingPicturesAreRefused(string path, bool isFetched)
    {
        server.Answer(path, Picture);
        var answered = false;
        host.WebPictures.Load(server.Url(path), picture => answered = picture != null == isFetched);
        RunUntil(() => answered);
        Assert.Equal(isFetched ? 1 : 0, server.Requests);
    }

    /// <summary>
    /// The new host has no pictures in memory and must find them in the same user folder. Its web
    /// time has to be set again, as that belonged to the old host.
    /// </summary>
    void NextRun()
    {
        host.Dispose();
        host = new();
        host.Web.Time = time;
        host.OpenUserFolder(folder.Path);
    }
}
