/*
 * Runs several games in one process, each with a HomeServer that opens a GameServer over a folder
 * of accounts, and checks who opens one, who finds one already running and what the player reads
 * on failure. Start puts a game on a shared list, and Until steps the listed games until a
 * condition holds. Games started with the same account name work on the same folder and compete
 * for it. Dispose ends the listed games before it lets go of the folder.
 */
using System.Net.Sockets;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>Games with a server inside, each on its way to the title.</summary>
public sealed class HomeServerTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    /// <summary>
    /// Until steps these and Dispose closes them, so a test that closes a game early has to take it
    /// off the list first.
    /// </summary>
    readonly List<Game> games = [];

    sealed class Game : IDisposable
    {
        public readonly Host host = new();
        readonly HomeServer server;

        /// <summary>What keeps the server from opening.</summary>
        public Exception? trouble;

        public Game(string accounts)
        {
            host.LoadGame(BuiltGame.Content);
            (Own.IsOpen, Own.Accounts) = (false, accounts);
            host.Preferences.Prefix = PlayerSetting.Instant.PreferencesPrefix;
            host.Preferences.Set("Permissions", true);
            AssetFiles.LoadLevel(AGSceneManager.TemplateOf(SceneType.ApplicationStartScene), isAdditive: true);
            // Looks at trouble on each call: a test can make opening fail, clear the field and let
            // a later try of the same game succeed.
            server = new(host, accounts, () =>
            {
                if (trouble != null) throw trouble;
                var opened = new GameServer(BuiltGame.Content, accounts);
                opened.ServeWeb();
                return opened;
            });
        }

        public ServerSetting Setting => Settings.Server;
        public OwnServer Own => Settings.OwnServer;

        PlayerSetting Settings
        {
            get
            {
                // PlayerSetting.Instant is static while each host has settings of its own, so the
                // host is entered before each read; otherwise the settings of another game could
                // come back.
                host.Enter();
                return PlayerSetting.Instant;
            }
        }

        public void Dispose()
        {
            server.Dispose();
            host.Dispose();
        }
    }

    public void Dispose()
    {
        foreach (var game in games) game.Dispose();
        folder.Dispose();
    }

    Game Start(string accounts)
    {
        games.Add(new(folder.File(accounts)));
        return games[^1];
    }

    void Until(Func<bool> isSo) => RealTime.Until(isSo, () =>
    {
        foreach (var game in games) game.host.Step();
    });

    /// <summary>The message before the title, of the game that ran last.</summary>
    static GenericPopup? Box => BackButtonManager.Instant.GlobalPopups.LastOrDefault();

    /// <summary>
    /// Tries a real connection, since a port in the settings doesn't show that anybody still
    /// listens there.
    /// </summary>
    static bool Answers(int port)
    {
        using var line = new TcpClient();
        try
        {
            line.Connect("127.0.0.1", port);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    [Fact]
    public void GamesOfOnePlayerShareAServerAndThoseOfTwoDoNot()
    {
        var (first, second, other) = (Start("his"), Start("his"), Start("hers"));
        Until(() => games.TrueForAll(game => game.Own.IsOpen));
        Assert.Equal((first.Setting.Port, first.Setting.WebPort), (second.Setting.Port, second.Setting.WebPort));
        Assert.NotEqual(first.Setting.Port, other.Setting.Port);
        Assert.All(games, game => Assert.True(Answers(game.Setting.Port) && Answers(game.Setting.WebPort)));
    }

    [Fact]
    public void TheNextGameTakesOverAndTheThirdFindsIt()
    {
        var first = Start("his");
        Until(() => first.Own.IsOpen);
        var (second, third) = (Start("his"), Start("his"));
        Until(() => second.Own.IsOpen && third.Own.IsOpen);
        games.Remove(first);
        first.Dispose();
        // Both may still name the first game's port here, so equality alone could hold at once;
        // only the connection shows that a successor listens.
        Until(() => second.Setting.Port == third.Setting.Port && Answers(third.Setting.Port)); // it may be the same again
    }

    /// <summary>His own games would keep his friends out: one of them takes over while he restarts their server.</summary>
    [Fact]
    public void GamesMakeRoomForAServerThatRunsAlone()
    {
        Start("his");
        Start("his");
        Until(() => games.TrueForAll(game => game.Own.IsOpen));
        // No game is stepped while this constructor runs, as both happen on the same thread, so
        // making room can't wait for a step.
        using (var alone = new GameServer(BuiltGame.Content, folder.File("his"), patience: RealTime.Patience / 1000))
        {
            alone.ServeWeb();
            Until(() => games.TrueForAll(game => game.Setting.Port == alone.Port));
        }
        Until(() => games.TrueForAll(game => Answers(game.Setting.Port)));
    }

    /// <summary>Others may just have taken the port, but not time and again.</summary>
    [Fact]
    public void LinksToTheServersPagesOutliveTheGame()
    {
        var ports = new List<int>();
        for (var start = 0; start < 10; start++)
        {
            using var server = RealTime.Reopen(() => new GameServer(BuiltGame.Content, folder.File("his")));
            ports.Add(server.ServeWeb());
        }
        // Ten starts give nine neighbouring pairs, and one equal pair is enough: ports 5000, 5001,
        // 5001 would pass by the last two.
        Assert.Contains(ports.Zip(ports.Skip(1)), pair => pair.First == pair.Second);
    }

    /// <summary>As with "serve --listen 192.0.2.7:20450".</summary>
    [Fact]
    public void AServerThatListensElsewhereIsFoundThereAndIsThePlayersOwn()
    {
        var accounts = folder.File("his");
        // While the test holds the lock it plays the running server: the game can't open the
        // folder and goes by the whereabouts written there. Once the lock is released, the same
        // whereabouts count for nothing.
        using (FolderLock.Take(accounts))
        {
            new Whereabouts("192.0.2.7", 20450, 20451).Write(accounts);
            Assert.True(Whereabouts.IsAt(accounts, 20450));
            Assert.False(Whereabouts.IsAt(accounts, 20460)); // somebody else's, or a tunnel
            var game = Start("his");
            Until(() => game.Own.IsOpen);
            Assert.Equal(("192.0.2.7", 20450, "http://192.0.2.7:20451/", true), (game.Setting.Address, game.Setting.Port, game.Setting.Web, game.Setting.IsOwn));
        }
        Assert.False(Whereabouts.IsAt(accounts, 20450)); // it was killed
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // which was still open when this one came to the title
    public void WhoseAccountsANewerGameKeepsIsToldToStartThatOne(bool wasOpen)
    {
        Game game;
        using (var newer = wasOpen ? FolderLock.Take(folder.File("his")) : null)
        {
            if (wasOpen) new Whereabouts("127.0.0.1", 1, 1).Write(folder.File("his"));
            game = Start("his");
            if (wasOpen) Until(() => Box?.PopupText!.Text == K75Text.Get("186202"));
            // Written while the lock is still held, so whoever gets the folder next finds the
            // higher version. For a Storage.Version of 7 the file would say {"Version":8}.
            folder.Write("his/keeper.json", $$"""{"Version":{{Storage.Version + 1}}}""");
        }
        if (wasOpen)
        {
            // The lock is gone now, and the game's own try fails on the version. The earlier
            // message is confirmed only after that and gives way to the one about the newer game.
            Until(() => game.Own.Failure != null);
            Box!.ConfirmButton!.Click();
        }
        Until(() => Box?.PopupText!.Text == K75Text.Get("server.newer"));
        Box!.ConfirmButton!.Click();
        Until(() => game.host.HasQuit);
    }

    /// <summary>
    /// The second argument of IOException is its HResult, which tells errors of one type apart: 28
    /// and 0x80070070 lead to disk.full, 30 to server.refused. The cast needs unchecked because
    /// 0x80070070 is beyond the range of int.
    /// </summary>
    public static TheoryData<Exception, string> Troubles => new()
    {
        { new ArgumentException("nobody has thought of that"), "server.fails" },
        { new IOException("No space left on device", 28), "disk.full" },
        { new IOException("There is not enough space on the disk", unchecked((int)0x80070070)), "disk.full" },
        { new IOException("Read-only file system", 30), "server.refused" },
        { new UnauthorizedAccessException(), "server.refused" },
    };

    /// <summary>
    /// Exceptions can't be serialized as test cases, so the rows are read when the test runs and
    /// not at discovery.
    /// </summary>
    [Theory, MemberData(nameof(Troubles), DisableDiscoveryEnumeration = true)]
    public void AGameWhoseServerFailsSaysWhyAndGoesOnTrying(Exception trouble, string text)
    {
        var game = Start("his");
        game.trouble = trouble;
        Until(() => Box?.PopupText!.Text == K75Text.Get(text, folder.File("his")));
        game.trouble = null;
        // Trying goes on behind the message: the server opens while the box still waits to be
        // confirmed.
        Until(() => game.Own.IsOpen);
        Box!.ConfirmButton!.Click();
        Until(() => TitleScene.Instant!.CurrentPrepareStep != TitleScene.PrepareStep.None);
    }
}
