using Microsoft.Xna.Framework;

namespace Hourgate.Engine;

/// <summary>Where the window is, upright and turned, and where it opens the next time.</summary>
sealed partial class GameLoop
{
    /// <summary>Seconds from one look at the window's place to the next.</summary>
    const double PlaceCheck = 0.25;

    /// <summary>The most seconds that a turn hides the picture.</summary>
    const double TurnSeconds = 0.5;

    /// <summary>Seconds that few pictures take where somebody sees them.</summary>
    const double SlowPictures = 0.1;

    /// <summary>Keeps where the player had the upright window. Wayland tells no places, and X would open it in the corner after that.</summary>
    static string PlaceKey => $"window {Sdl.Driver}";

    (Rectangle Place, Rectangle Room)? upright; // where the window was before it turned, and the room that it had there
    bool isLandscape; // the window, when it was last free to turn
    WindowPlace? former; // of the last time, if it is in sight
    Rectangle seen, kept; // at the last look, and when the player last left it
    double placeChecked;
    double? hidden; // since when a turn hides the picture

    /// <summary>As the player had it, else as large as his screen allows.</summary>
    Point FirstSize()
    {
        // His folder opens meanwhile, and is done sooner than the window system.
        SpinWait.SpinUntil(() => host.UserFolder != null || host.StorageFailure != null || beginning.IsCompleted);
        former = WindowPlace.Read(host.Preferences.GetLasting(PlaceKey));
        if (former?.IsInSight(Sdl.UsableScreen(former.Frame.Center)) != true) former = null;
        if (former != null) return former.Size;
        var largest = Placement.Largest(host.Screen, Sdl.UsableScreen());
        return new(largest.Width, largest.Height);
    }

    /// <summary>Before the window shows, so that nobody sees it jump.</summary>
    void ReturnToPlace()
    {
        if (former == null) return;
        // X knows no borders yet, and takes the place for the frame's.
        var borders = Sdl.RoomFor(Window.Handle).Location - Sdl.UsableScreen(Window.Handle).Location;
        Sdl.Move(Window.Handle, new(former.Frame.Location + borders, former.Size));
    }

    /// <summary>
    /// Keeps the place soon after the window has come to rest, since many end the game with the computer. Where it opened by itself
    /// was nobody's choice. One that fills the screen or a part of it has no place of its own: the last one counts.
    /// </summary>
    void KeepPlace(bool isLast)
    {
        placeChecked = Now;
        var place = Sdl.PlaceOf(Window.Handle);
        var rests = place == seen || isLast;
        seen = place;
        if (!rests || place == kept || isLandscape || !isSized || !Sdl.IsFree(Window.Handle)) return;
        kept = place;
        host.Preferences.SetLasting(PlaceKey, new WindowPlace(Sdl.FrameOf(Window.Handle), place.Size, Sdl.UsableScreen(Window.Handle)).ToString());
    }

    /// <summary>
    /// The window turns with the virtual screen, but not before it leaves a part of the real one free. Upright it has its old place
    /// again, unless it has come to another screen meanwhile: the old one may have been pulled off.
    /// </summary>
    void Turn()
    {
        if (!Sdl.IsFree(Window.Handle)) return;
        isLandscape = host.Screen.IsLandscape;
        var (place, room) = (Sdl.PlaceOf(Window.Handle), Sdl.RoomFor(Window.Handle));
        var turned = !isLandscape && upright is { } before && Placement.IsStillInSight(before.Place, before.Room, room)
            ? before.Place
            : Placement.Turn(host.Screen, place, Sdl.UsableScreen(Window.Handle), room);
        upright = isLandscape ? (place, room) : null; // or a later turn, begun in full screen, would end there
        var began = Now;
        ShowNight(); // or the old picture would lie in a corner of the turned window until the next one is drawn
        Sdl.Move(Window.Handle, turned);
        // The first one still has the old size, with whatever the system shows beside it. Unseen, each may take a second, which battles would lose.
        for (var i = 0; i < 2 && Now - began < SlowPictures; i++) ShowNight();
        hidden = Now;
    }

    void ShowNight()
    {
        GraphicsDevice.Clear(Renderer.Night);
        GraphicsDevice.Present();
    }

    /// <summary>The first pictures of a turned window still have the old size, and then lack what has yet to be unpacked.</summary>
    void HideTurn()
    {
        var size = new Point(GraphicsDevice.Viewport.Width, GraphicsDevice.Viewport.Height);
        var isDone = size == Sdl.PlaceOf(Window.Handle).Size && !host.Sprites.AreComing;
        if (isDone || Now - hidden > TurnSeconds) hidden = null;
        else GraphicsDevice.Clear(Renderer.Night);
    }
}
