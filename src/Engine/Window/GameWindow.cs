using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>The window on a host: what the player sees, hears nothing of MonoGame, and closes.</summary>
public static class GameWindow
{
    /// <summary>Tells why there is no window to whoever has no terminal to read it in.</summary>
    public static void Tell(string title, string text) => Sdl.Tell(title, text);

    /// <summary>
    /// Opens it and runs the host's frames until the player closes it or the host quits. The named sprite becomes
    /// the window's icon. Answers why no window can be opened, if so.
    /// </summary>
    /// <param name="begin">Loads the game and starts it, on another thread while the window opens.</param>
    public static string? Run(Host host, string title, string icon, Action begin)
    {
        NativeHeap.KeepNoPictures();
        Sdl.Prepare(title); // changes the environment, which no other thread may read meanwhile
        // The thread ends with it: whatever else ran there would take itself for the game.
        var beginning = Task.Factory.StartNew(Begin, TaskCreationOptions.LongRunning);
        using var loop = new GameLoop(host, title, icon, beginning);
        if (!Sdl.HasScreen) return Fail("No display can be reached, so there is no window.");
        try
        {
            loop.Run();
            return null;
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            return Fail($"{title} needs OpenGL, which this display doesn't offer.\nA newer driver for the graphics card may bring it, or a restart of the computer if it has just got one.");
        }

        string Fail(string reason)
        {
            host.Log.Error(reason);
            return reason;
        }

        void Begin()
        {
            host.Enter();
            begin();
        }
    }
}
