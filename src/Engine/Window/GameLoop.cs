using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>
/// Runs a host in a window: steps of fixed length, each followed by one picture, and nothing at all while the
/// window is minimised.
/// </summary>
sealed partial class GameLoop : Game
{
    /// <summary>How often a minimised window looks whether it came back.</summary>
    const int MinimisedNap = 100;

    /// <summary>Pixels of the smallest window, either way, since the screen turns.</summary>
    const int LeastSize = 240;

    /// <summary>A screen saver hardly moves, so only one frame in so many is shown.</summary>
    const int SavingPictures = 10;

    /// <summary>Seconds from one look at the battery to the next.</summary>
    const double BatteryCheck = 60;

    readonly Host host;
    readonly Feeder feeder;
    readonly DrawList list = new();
    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly Pacer pacer = new();
    readonly Action frame, draw;
    readonly Task beginning;
    readonly PosixSignalRegistration[] signals;
    volatile bool wasStopped;
    string? icon;
    Renderer? renderer;
    ITypist? typist;
    DrawList? shown; // with all its pixels, until the game runs here
    bool hasBegun, isSized;
    int frames;
    double pictureBegan, batteryChecked, slept;

    /// <param name="beginning">Loads the game and starts it, on another thread. Until it has ended the host is that thread's.</param>
    public GameLoop(Host host, string title, string icon, Task beginning)
    {
        this.host = host;
        this.icon = icon;
        this.beginning = beginning;
        feeder = new(host);
        frame = host.Frame;
        draw = () => feeder.Box = renderer!.Draw(host, list);
        isLandscape = host.Screen.IsLandscape;
        slept = Slept;
        // Whoever logs out or stops the program from a terminal loses nothing either.
        signals = [.. from signal in (PosixSignal[])[PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP] select PosixSignalRegistration.Create(signal, Stop)];
        var size = FirstSize();
        _ = new GraphicsDeviceManager(this) { GraphicsProfile = GraphicsProfile.HiDef, PreferredBackBufferWidth = size.X, PreferredBackBufferHeight = size.Y };
        // The pacing is our own: MonoGame's wakes a thousand times a second, and sleeps in windows without focus.
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        Window.AllowUserResizing = true;
        Window.ClientSizeChanged += (_, _) => shown = null;
        Window.Title = title;
        // Pictures are unpacked as large as the window will show them.
        host.Screen.PixelsPerUnit = Letterbox.Fit(host.Screen, size.X, size.Y).PixelsPerUnit;
    }

    protected override void LoadContent()
    {
        renderer = new(GraphicsDevice);
        Sdl.Window = Window.Handle;
        Sdl.LimitSize(Window.Handle, LeastSize);
        Sdl.SetGround(Renderer.Night);
        ReturnToPlace();
        Sdl.Write(null);
    }

    protected override void Update(GameTime time)
    {
        if (!hasBegun)
        {
            if (!beginning.IsCompleted)
            {
                if (isSized && shown == Opening) SuppressDraw();
                Thread.Sleep(1);
                return;
            }
            TakeOver();
        }
        if (wasStopped) host.Quit();
        if (host.HasQuit) Exit();
        host.SetPaused(Sdl.IsMinimised(Window.Handle));
        if (host.IsPaused)
        {
            SuppressDraw();
            Thread.Sleep(MinimisedNap);
            pacer.Restart(Now);
            return;
        }
        var due = pacer.Due(Now, host.Clock.FrameLength);
        if (due == 0)
        {
            // The next call reads the events that came meanwhile, and only then steps.
            SuppressDraw();
            Thread.Sleep((int)Math.Ceiling(pacer.Wait(Now) * 1000));
            return;
        }
        for (; due > 0; due--, frames++) host.Guard(frame, "the frame");
        if (host.Picture.IsSaving && frames % SavingPictures != 0) SuppressDraw();
        if (host.Screen.IsLandscape != isLandscape) Turn();
        if (Now - placeChecked >= PlaceCheck) KeepPlace(isLast: false);
        if (host.Input.Typist != typist || host.Input.IsCutShort) FollowTypist();
        if (Now - batteryChecked >= BatteryCheck) MindSleep(isPaused: false);
    }

    protected override bool BeginDraw()
    {
        pictureBegan = Now;
        return base.BeginDraw();
    }

    protected override void Draw(GameTime time)
    {
        if (!isSized)
        {
            // The first frame still has the size with which the window was born. In black nobody sees that.
            isSized = true;
            GraphicsDevice.Clear(Color.Black);
            kept = Sdl.PlaceOf(Window.Handle);
            return;
        }
        if (!hasBegun)
        {
            // Its pixels come one after the other, behind the night that the start scene shows.
            var opening = Opening;
            shown = opening.IsReady ? opening : null;
            renderer!.Draw(opening, Letterbox.Fit(host.Screen, GraphicsDevice.Viewport.Width, GraphicsDevice.Viewport.Height), Renderer.Night);
            return;
        }
        if (icon != null && frames > 1) SetIcon(host.Sprites.Find(icon)); // the first picture comes before it
        if (OperatingSystem.IsLinux() && Slept - slept > 1) Renew();
        host.Guard(draw, "drawing");
        if (hidden != null) HideTurn();
    }

    /// <summary>Some drivers wait for the screen here, others as soon as the next picture begins.</summary>
    protected override void EndDraw()
    {
        base.EndDraw();
        pacer.Show(Now - pictureBegan);
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        Task.WaitAny(beginning); // the host quits on one thread
        KeepPlace(isLast: true);
        Sdl.Watch(null);
        Sdl.Window = 0;
        host.Quit();
    }

    double Now => watch.Elapsed.TotalSeconds;

    /// <summary>Grows by what the computer sleeps, on Linux: one of the two clocks stands still then. Else they go alike, however they are put right.</summary>
    double Slept => Uptime.Seconds - Now;

    /// <summary>Only the night, until there is more to show.</summary>
    DrawList Opening => host.Picture.Opening ?? list;

    /// <summary>From now on the game runs here. What it took until then is no time to catch up with.</summary>
    void TakeOver()
    {
        beginning.GetAwaiter().GetResult(); // fails as loading has failed
        hasBegun = host.Picture.HasWindow = true;
        shown = host.Picture.Opening = null;
        host.Settled.Add(CollectGarbage);
        host.PauseChanged.Add(MindSleep);
        Sdl.Watch(feeder.Take);
        pacer.Restart(Now);
    }

    /// <summary>Frames leave none behind, so what loading left would lie there all day. It takes as long as some frames.</summary>
    void CollectGarbage()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        pacer.Restart(Now);
    }

    /// <summary>With some drivers for Linux the graphics card forgets what lies there while the computer sleeps, however short.</summary>
    void Renew()
    {
        slept = Slept;
        renderer!.Renew();
        host.Sprites.Renew();
        host.Fonts.Glyphs.Renew();
        host.FindSingle<WebPictures>()?.Renew();
    }

    /// <summary>A laptop that stayed awake for the game alone would run empty, with all that is open in other programs.</summary>
    void MindSleep(bool isPaused)
    {
        batteryChecked = Now;
        Sdl.AllowSleep(isPaused || Sdl.IsOnBattery);
    }

    void Stop(PosixSignalContext signal)
    {
        signal.Cancel = true;
        wasStopped = true;
    }

    void FollowTypist()
    {
        (typist, host.Input.IsCutShort) = (host.Input.Typist, false);
        var box = typist is Drawable field ? host.Picture.Seen(field) : default;
        var place = feeder.Box.ToPixels(box);
        Sdl.Write(typist == null ? null : (place.X, place.Y, place.Width, place.Height));
    }

    void SetIcon(Sprite? sprite)
    {
        sprite?.Texture.Want();
        if (sprite is { Texture.IsReady: false }) return; // its page is still being unpacked
        if (sprite != null) Sdl.SetIcon(Window.Handle, Icon.Paint(GraphicsDevice, renderer!, sprite), Icon.Size);
        icon = null;
    }

    protected override void Dispose(bool disposing)
    {
        Task.WaitAny(beginning); // without a display, too, the host ends next
        foreach (var signal in signals) signal.Dispose();
        renderer?.Dispose();
        // MonoGame would wait for a stuck sound service. Then the window closes with the program.
        if (host.Sounds.EndDevice()) base.Dispose(disposing);
    }
}
