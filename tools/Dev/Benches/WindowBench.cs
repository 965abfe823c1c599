using System.Diagnostics;
using System.Runtime.InteropServices;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;

namespace Hourgate.Dev;

/// <summary>The game in a real window: how soon it is seen, and what it takes while nobody looks.</summary>
static class WindowBench
{
    [Bench("window")]
    static IEnumerable<Reading> Measure()
    {
        using var manager = StartWindowManager();
        using var host = Scenes.Load(clock: new Clock(followsSystem: true));
        var folder = Directory.CreateTempSubdirectory("hourgate-").FullName;
        var server = new HomeServer(host, OpenServer, () => new Node("Login", host.GlobalRoot).Add<ShowroomLogin>());
        ShowroomScreen.Open(host);
        var visit = new Node("Visit", host.SceneRoot).Add<Visit>();
        GameWindow.Run(host, "Hourgate");
        manager?.Kill();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
        yield return new("start to first picture", visit.FirstPicture, "s", 2);
        if (visit.Minimised is { } use) yield return new("processor use minimised", use, "% of a core", 1);
        else Console.Error.WriteLine("processor use minimised: not measured, since this display minimises no windows");

        GameServer OpenServer()
        {
            var opened = new GameServer(Scenes.BuiltContent, folder, clock: new Clock(followsSystem: true));
            host.Post(() => PlayerSetting.Instant.Server.Port = opened.Port);
            return opened;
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

    /// <summary>Looks at the first picture, minimises the window, and quits after a while.</summary>
    sealed unsafe class Visit : Component
    {
        const int Seconds = 5;

        public double FirstPicture { get; private set; }
        public double? Minimised { get; private set; }

        protected override void OnStarted() => Host.PauseChanged.Add(OnPause);

        protected override void OnFrame()
        {
            // The picture is whole once the largest drawing has its pixels and a frame has shown them.
            if (FirstPicture == 0 && Host.Sprites.Find("bg-meadow-sky")!.Texture.IsReady)
                FirstPicture = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
            if (Host.Clock.Frame == 400) Minimise();
            if (Host.Clock.Frame == 600) Host.Quit();
        }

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
