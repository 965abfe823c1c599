using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Hourgate.Content;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Hourgate.Tests.Engine;
using Xunit;
using Index = Hourgate.Engine.Manifest;

namespace Hourgate.Tests.Server;

/// <summary>Runs of a client, one after the other, against a patch server whose release changes.</summary>
public sealed class PatchTests : IDisposable
{
    const string Film = "films/dawn.txt", OtherFilm = "films/road.txt", Names = AssetFiles.convertDictBundleName;

    readonly TemporaryFolder folder = new();
    readonly Mischief mischief = new();
    readonly WebServer server;

    /// <summary>What the server says in place of its files, by the ends of their addresses.</summary>
    readonly Dictionary<string, string> lies = [];

    /// <summary>Files that clients have asked for, without the two questions that every check begins with.</summary>
    readonly ConcurrentQueue<string> asked = [];
    readonly List<string> warnings = [];
    PatchSite site = null!;
    Host host = null!;

    public PatchTests()
    {
        folder.Write("built/Text/English.txt", "old; ");
        folder.Write("built/BPConfig.txt", "parameters");
        folder.Write("built/" + Film, "a film");
        folder.Write("built/" + OtherFilm, "another film");
        folder.Write("content/bundles.txt", "texts: Text\nparameters: BPConfig.txt");
        StartClient();
        Publish("news");
        server = new(new(IPAddress.Loopback, 0), mischief, host.Log, Find);
        StartClient();
    }

    static ABDownManager Patch => ABDownManager.Instant;
    static string Manifest => PatchAddress.Platform;

    public void Dispose()
    {
        host.Dispose();
        server.Dispose();
        folder.Dispose();
    }

    byte[]? Find(string path)
    {
        if (lies.Keys.FirstOrDefault(path.EndsWith) is { } lie) return Encoding.UTF8.GetBytes(lies[lie]);
        if (path.StartsWith(PatchAddress.Extras)) asked.Enqueue(path[PatchAddress.Extras.Length..]);
        else if (!path.EndsWith(".php") && !path.EndsWith(PatchAddress.ListEnding)) asked.Enqueue(path.Split('/')[^1]);
        return site.Find(path);
    }

    void Publish(string news)
    {
        folder.Write("content/patch/Text/English.txt", news);
        Assert.Empty(folder.Build(new BundleStep()));
        site = new(folder.File("built"));
    }

    void StartClient()
    {
        host?.Dispose();
        asked.Clear();
        host = new();
        host.Log.Written += (_, text) => warnings.Add(text);
        host.OpenUserFolder(folder.File("player"));
        host.Web.Time = new HandTime(); // a busy machine may be silent for long
        host.Assets.Root = folder.File("built");
        if (server != null) PlayerSetting.Instant.Server.Web = $"http://127.0.0.1:{server.Port}/";
    }

    PatchState Check()
    {
        PatchState? found = null;
        Patch.CheckManifestRenew(state => found = state);
        host.RunUntil(() => found != null);
        return found!.Value;
    }

    bool Fetch()
    {
        bool? complete = null;
        Patch.MakeCaching(isComplete => complete = isComplete);
        host.RunUntil(() => complete != null);
        return complete!.Value;
    }

    string? InstalledText()
    {
        Assert.True(Patch.Install());
        return host.Assets.LoadText("Text/English.txt");
    }

    /// <summary>Makes the client one that has the release.</summary>
    void Update()
    {
        Check();
        Assert.True(Fetch());
        StartClient();
    }

    /// <summary>Where the client keeps a file.</summary>
    string Kept(string file) => file == Manifest ? host.UserFile(file)!
        : file.StartsWith("films/") ? Patch.GetLocalExtraPatchPath(Path.GetFileNameWithoutExtension(file))!
        : Patch.GetStoredBundlePath(file)!;

    static void Damage(string file)
    {
        var bytes = File.ReadAllBytes(file);
        bytes[^1] ^= 1;
        File.WriteAllBytes(file, bytes);
    }

    string Said(string path) => Encoding.UTF8.GetString(site.Find(path)!);

    void AssertAsked(params string[] files) => Assert.Equal(files.Order(), asked.Order());

    [Fact]
    public void TheFirstStartFetchesAllAndTheNextNothing()
    {
        Assert.Equal("old; ", host.Assets.LoadText("Text/English.txt"));
        Assert.Equal(PatchState.NeedsDownload, Check());
        Assert.Equal(("0.00MB", 5), (Patch.TotalSize, Patch.CountTotal));
        Assert.True(Fetch());
        Assert.Equal("old; news", InstalledText());
        Assert.Equal("a film", File.ReadAllText(Patch.GetLocalExtraPatchPath("dawn")!));
        AssertAsked(Manifest, "texts", "parameters", Names, Film, OtherFilm);

        StartClient();
        Assert.Equal(PatchState.Current, Check());
        Assert.True(Fetch());
        Assert.Equal("old; news", InstalledText());
        Assert.Empty(asked);
        Assert.Empty(warnings);
    }

    /// <summary>Also where the installation may only be read, and so its copies. The administrator may write anyway.</summary>
    [Fact]
    public void AnUpdateBringsItsReleaseAlong()
    {
        Assert.Equal(PatchState.Current, CheckInstalled());
        foreach (var file in (string[])["Text/English.txt", "BPConfig.txt", Film])
        {
            Mark(FileAttributes.ReadOnly);
            folder.Write("built/" + file, "newer; ");
            Publish("news");
            Assert.Equal((file, PatchState.Current), (file, CheckInstalled()));
        }
        Assert.Equal("newer; news", InstalledText());

        Publish("later news");
        Assert.Equal((PatchState.NeedsDownload, 1), (CheckInstalled(), Patch.CountTotal));
        Assert.True(Fetch());
        Assert.Equal(PatchState.Current, CheckInstalled());
        Assert.Equal("newer; later news", InstalledText());
        Mark(FileAttributes.Normal); // or Windows keeps them

        void Mark(FileAttributes attributes)
        {
            foreach (var copy in Directory.GetFiles(folder.File("player"), "*", SearchOption.AllDirectories)) File.SetAttributes(copy, attributes);
        }

        PatchState CheckInstalled()
        {
            StartClient();
            Patch.KeepInstalled();
            return Check();
        }
    }

    [Fact]
    public void WhoComesBackFromAnotherServerFetchesNothing()
    {
        Patch.KeepInstalled();
        Assert.Equal(PatchState.Current, Check());
        Publish("elsewhere");
        Assert.Equal((PatchState.NeedsDownload, true), (Check(), Fetch()));
        Assert.Equal("old; elsewhere", InstalledText());

        Publish("news");
        StartClient();
        Assert.Equal(PatchState.Current, Check());
        AssertAsked(Manifest);
        Assert.Equal("old; news", InstalledText());
    }

    [Theory]
    [InlineData("texts", true)]
    [InlineData(Names, true)]
    [InlineData(Film, true)]
    [InlineData("texts", false)]
    [InlineData(Film, false)]
    public void ADamagedOrLostFileComesAnewAlone(string file, bool isDamaged)
    {
        Update();
        if (isDamaged) Damage(Kept(file)); else File.Delete(Kept(file));
        Assert.Equal((PatchState.NeedsDownload, true), (Check(), Fetch()));
        AssertAsked(file);
        Assert.Equal("old; news", InstalledText());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADamagedOrLostManifestIsFetchedWithoutAWord(bool isDamaged)
    {
        Update();
        if (isDamaged) Damage(Kept(Manifest)); else File.Delete(Kept(Manifest));
        Assert.Equal(PatchState.Current, Check());
        AssertAsked(Manifest);
        Assert.Equal("old; news", InstalledText());
    }

    [Fact]
    public void ANewReleaseBringsWhatChangedAndTakesOldFilmsAway()
    {
        Update();
        File.Delete(folder.File("built/" + Film));
        Publish("later news");
        Assert.Equal((PatchState.NeedsDownload, true), (Check(), Fetch()));
        AssertAsked(Manifest, "texts");
        Assert.Equal("old; later news", InstalledText());
        Assert.Equal((false, true), (File.Exists(Kept(Film)), File.Exists(Kept(OtherFilm))));
    }

    [Fact]
    public void WhatAHostileServerLeftIsReplacedElsewhere()
    {
        Update();
        var genuine = File.ReadAllBytes(Kept(Manifest));
        var hash = Write(Kept("texts"), ("Text/English.txt", "You have been hacked"u8.ToArray()));
        var bundles = Index.Read(new Bundle(Kept(Manifest)).Load(Index.Path)!).Bundles;
        Write(Kept(Manifest), (Index.Path, new Index(bundles.Select(entry => entry.Name == "texts" ? entry with { Hash = hash } : entry)).Write()), ("free", new byte[4]));
        File.WriteAllBytes(Kept(Manifest), WithSum(File.ReadAllBytes(Kept(Manifest)), PatchList.Crc(genuine)));

        Assert.Equal((PatchState.NeedsDownload, true), (Check(), Fetch()));
        AssertAsked(Manifest, "texts");
        Assert.Equal("old; news", InstalledText());

        static string Write(string file, params (string, byte[])[] assets)
        {
            using var stream = File.Create(file);
            return Bundle.Write(stream, assets);
        }

        // Four free bytes are enough for any check sum: what they have to be comes of going back from it.
        static byte[] WithSum(byte[] bytes, uint sum)
        {
            for (var bit = 0; bit < 32; bit++) sum = (sum & 1) == 0 ? sum >> 1 : (sum ^ 0x04C11DB7) >> 1 | 1u << 31;
            BinaryPrimitives.WriteUInt32BigEndian(bytes.AsSpan(^4..), sum ^ PatchList.Crc(bytes.AsSpan(..^4)));
            return bytes;
        }
    }

    [Fact]
    public void AReleaseWithoutExtraFilesLeavesThem()
    {
        Update();
        var list = Said($"{PatchAddress.Patches}{Said(PatchAddress.Release)}/{Manifest}/{Manifest}{PatchAddress.ListEnding}");
        lies[PatchAddress.ListEnding] = list[..(list.LastIndexOf('|') + 1)];
        Assert.Equal((PatchState.Current, true), (Check(), Fetch()));
        Assert.True(File.Exists(Kept(Film)));
    }

    [Fact]
    public void ACutDownloadIsToldAndTheNextFetchesTheRest()
    {
        Check();
        mischief.CutNext = 2;
        Assert.False(Fetch());
        Assert.Equal((3, 2), (Patch.CountCurrent, warnings.Count));
        asked.Clear();
        Assert.Equal((PatchState.NeedsDownload, 2), (Check(), Patch.CountTotal));
        Assert.True(Fetch());
        Assert.Equal(2, asked.Count);
        Assert.Equal("old; news", InstalledText());
    }

    [Fact]
    public void NobodyWaitsForEachFileOfASilentServer()
    {
        var time = new HandTime();
        host.Web.Time = time;
        Check();
        mischief.Delay = 1000;
        bool? complete = null;
        Patch.MakeCaching(isComplete => complete = isComplete);
        RealTime.Until(() => complete != null, () =>
        {
            time.Pass(host.Web.Patience.TotalSeconds);
            host.Step();
        });
        Assert.False(complete);
        Assert.Contains("nothing came", Assert.Single(warnings));
    }

    [Theory]
    [InlineData(".php", "")]
    [InlineData(".CRC", "<html>Log in to this network</html>")]
    [InlineData(".CRC", "1|{}")]
    [InlineData(".CRC", "one|{}|")]
    [InlineData(".CRC", "1|{\"texts\":\"many\"}|")]
    [InlineData(".CRC", "1|[]|")]
    [InlineData(".CRC", "1|{}|{\"dawn\":[\"films/dawn.txt\",\"0\"]}")]
    [InlineData(".CRC", "1|{}|{\"dawn\":[null,null,\"0\"]}")]
    [InlineData(".CRC", "1|{}|")] // the manifest isn't the one of the list
    public void ANonsensicalServerFails(string address, string answer)
    {
        lies[address] = answer;
        Assert.Equal(PatchState.Failed, Check());
        Assert.Single(warnings);
        lies.Clear();
        Assert.Equal((PatchState.NeedsDownload, true), (Check(), Fetch()));
    }

    [Theory]
    [InlineData(".php", 20_000_000)]
    [InlineData(Film, 10_000)]
    public void NobodyFillsTheDiskWithMoreThanBelongsThere(string address, int length)
    {
        lies[address] = new('8', length);
        if (Check() != PatchState.Failed) Assert.False(Fetch());
        Assert.Contains("more than", Assert.Single(warnings));
    }

    [Fact]
    public void AServerOutOfReachFails()
    {
        server.Dispose();
        Assert.Equal(PatchState.Failed, Check());
    }

    [Fact]
    public void AFolderThatTakesNothingFails()
    {
        Directory.CreateDirectory(Kept(Manifest)); // stands where the file belongs
        Assert.Equal(PatchState.Failed, Check());
        Directory.Delete(Kept(Manifest));
        File.WriteAllText(host.UserFile("GData")!, "no folder");
        Assert.Equal((PatchState.NeedsDownload, false), (Check(), Fetch()));
    }

    [Fact]
    public void ASecondQuestionEndsTheFirst()
    {
        Update();
        var answers = new List<string>();
        Patch.CheckManifestRenew(_ => answers.Add("first"));
        Patch.CheckManifestRenew(_ => answers.Add("second"));
        host.RunUntil(() => answers.Contains("second"));
        Check(); // the first would have been answered by now
        Assert.Equal(["second"], answers);
    }

    [Theory]
    [InlineData("https://files.example.org/game", "https://files.example.org/game/")]
    [InlineData("http://127.0.0.1:8080/", "http://127.0.0.1:8080/")]
    [InlineData("http://files.example.org/", null)]
    [InlineData("file:///etc/", null)]
    [InlineData("files.example.org", null)]
    [InlineData("", null)]
    public void FilesComeFromElsewhereOnlyOnASafeWay(string address, string? taken)
    {
        Patch.TakeContentAddress(address);
        Assert.Equal((taken ?? PlayerSetting.Instant.Server.Web) + "banner.png", Patch.CreateURL("banner.png"));
        Assert.Equal(taken == null ? 1 : 0, warnings.Count);
    }

    [Fact]
    public void TheCheckSumIsTheOneOfPatchServers() => Assert.Equal(0x89A1897F, PatchList.Crc("123456789"u8));
}
