using System.Diagnostics;
using System.Runtime.InteropServices;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;

namespace Hourgate.Dev;

/// <summary>The game in a real window: how soon it is seen, and what it takes while nobody looks.</summary>
static class WindowBench
{
    const string Session = "returning";

    [Bench("window")]
    static IEnumerable<Reading> Measure()
    {
        // What was there before the player started the game isn't part of its start.
        var preparing = Stopwatch.StartNew();
        using (var before = Process.Start(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0], "title"])) before.WaitForExit();
        var visit = Open(preparing);
        yield return new("start to title", visit.Title - preparing.Elapsed.TotalSeconds, "s", 0.7);
        yield return new("title to lobby, nothing to download", visit.Lobby - visit.Title, "s", 1.8);
        yield return new("memory in the lobby, a minute after the start", visit.InLobby, "MB", 350);
        yield return new("memory after each tab was opened", visit.AfterTabs, "MB", 450);
        yield return new("most memory until then", visit.Most, "MB", 600);
        if (visit.Minimised is { } use) yield return new("processor use minimised", use, "% of a core", 1);
        else Console.Error.WriteLine("processor use minimised: not measured, since this display minimises no windows");
    }

    /// <summary>Opens the game up to its title. The first time on a machine the graphics driver compiles what draws it, and keeps that for later.</summary>
    public static int OpenTitle()
    {
        Open(new(), onlyTitle: true);
        return 0;
    }

    static Visit Open(Stopwatch preparing, bool onlyTitle = false)
    {
        using var manager = StartWindowManager();
        var folder = Directory.CreateTempSubdirectory("hourgate-").FullName;
        var player = Path.Combine(folder, "player");
        using (var lastTime = new Host()) PlayBefore(lastTime, player);
        preparing.Stop();
        using var host = new Host(new Clock(followsSystem: true));
        host.Log.Written += (level, text) => Console.Error.WriteLine($"{level}: {text}");
        var accounts = Path.Combine(folder, "server");
        HomeServer? server = null;
        Visit? visit = null;
        GameWindow.Run(host, "Hourgate", icon: "helmet", Begin);
        manager?.Kill();
        server!.Dispose();
        Directory.Delete(folder, recursive: true);
        return visit!;

        void Begin()
        {
            var device = Task.Run(host.Sounds.OpenDevice); // music takes memory, too
            host.OpenUserFolder(player);
            host.LoadGame(Scenes.BuiltContent);
            device.Wait();
            PlayerSetting.Instant.OwnServer.IsOpen = false;
            server = new HomeServer(host, accounts, OpenServer);
            visit = new Node("Visit", host.GlobalRoot).Add<Visit>();
            visit.EndsWithTitle = onlyTitle;
            host.StartGame();
        }

        GameServer OpenServer()
        {
            var opened = new GameServer(Scenes.BuiltContent, accounts, clock: new Clock(followsSystem: true));
            var account = opened.Storage.Create();
            (account.SessionId, account.Nickname) = (Session, "Rowan");
            opened.ServeWeb();
            return opened;
        }
    }

    /// <summary>Leaves behind what somebody has who has played here.</summary>
    static void PlayBefore(Host host, string folder)
    {
        host.Assets.Root = Scenes.BuiltContent;
        host.OpenUserFolder(folder);
        host.Preferences.Prefix = PlayerSetting.Instant.PreferencesPrefix;
        foreach (var (key, value) in ((string, bool)[])[("Permissions", true), ("StoryOpenType_OPENING", false), ("LocalFirstOpenKey", false), (UI_Terms_of_Service.AcceptedKey, true)])
            host.Preferences.Set(key, value);
        K75NetData.Instant.RegisterSessionID(Session);
        foreach (var bundle in Directory.GetFiles(Path.Combine(Scenes.BuiltContent, "Patch")))
            Keep(bundle, Path.GetFileName(bundle) is var name && name == Manifest.Path ? host.UserFile(PatchAddress.Platform) : ABDownManager.Instant.GetStoredBundlePath(name));
        foreach (var film in Directory.GetFiles(Path.Combine(Scenes.BuiltContent, "films")))
            Keep(film, ABDownManager.Instant.GetLocalExtraPatchPath(Path.GetFileNameWithoutExtension(film)));

        static void Keep(string file, string? place)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(file, place!);
        }
    }

    /// <summary>A virtual screen has none; where there is one already, this one leaves at once.</summary>
    static Process? StartWindowManager()
    {
        try
        {
            return Process.Start(new ProcessStartInfo("openbox") { RedirectStandardOutput = true, RedirectStandardError = true });
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return null; // not installed
        }
    }

    /// <summary>Looks at the first picture and at each tab, minimises the window, and quits after a while.</summary>
    sealed unsafe class Visit : Component
    {
        const int Seconds = 5;

        public bool EndsWithTitle { get; set; }
        public double Title { get; private set; }
        public double Lobby { get; private set; }
        public double InLobby { get; private set; }
        public double AfterTabs { get; private set; }
        public double Most { get; private set; }
        public double? Minimised { get; private set; }

        long hidden;

        static double SinceStart => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

        protected override void OnStarted() => Host.PauseChanged.Add(OnPause);

        protected override void OnFrame()
        {
            var scene = AGSceneManager.Instant.CurrScene;
            // Until its curtain rises nothing is seen of a scene, and then only in the next picture.
            if (Host.SceneRoot.GetBelow<SceneCurtain>() is not { Enabled: false, Node.IsActive: true }) hidden = Host.Picture.Drawn;
            if (Host.Picture.Drawn == hidden) return;
            if (Title == 0 && scene == SceneType.TitleScene)
            {
                Title = SinceStart;
                if (EndsWithTitle) Host.Quit();
            }
            if (Lobby == 0 && scene == SceneType.LobbyScene)
            {
                Lobby = SinceStart;
                Run(LookAround());
                After(70, Host.Quit); // if it can't be minimised, or something fails
            }
        }

        IEnumerator<Wait> LookAround()
        {
            // At this pace the battles bring as many pictures in 20 seconds as else in a minute, and what the title showed has gone.
            Journey.ProcGameSpeed6X();
            yield return Wait.Seconds(20);
            InLobby = Megabytes(Process.GetCurrentProcess().WorkingSet64);
            Journey.GameSpeedOn = false;
            var lobby = Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!;
            for (var tab = UI_LobbyMain.MainLobbyMenuType.MAIN; tab <= UI_LobbyMain.MainLobbyMenuType.SHOP; tab++)
            {
                lobby.GoToNeedTab(tab);
                yield return Wait.Seconds(1);
            }
            var process = Process.GetCurrentProcess();
            (AfterTabs, Most) = (Megabytes(process.WorkingSet64), Megabytes(process.PeakWorkingSet64));
            Minimise();
            yield return Wait.Seconds(5);
            Host.Quit();
        }

        static double Megabytes(long bytes) => bytes / 1048576d;

        static void Minimise()
        {
            var window = ((delegate* unmanaged<nint>)NativeLibrary.GetExport(Sdl.Library, "SDL_GL_GetCurrentWindow"))();
            ((delegate* unmanaged<nint, void>)NativeLibrary.GetExport(Sdl.Library, "SDL_MinimizeWindow"))(window);
        }

        void OnPause(bool paused) => Task.Run(() =>
        {
            Thread.Sleep(1000);
            var before = Process.GetCurrentProcess().TotalProcessorTime;
            Thread.Sleep(Seconds * 1000);
            Minimised = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds / Seconds * 100;
            Host.Quit();
        });
    }
}
