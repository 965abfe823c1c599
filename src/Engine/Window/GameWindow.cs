using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>The window on a host: what the player sees, hears nothing of MonoGame, and closes.</summary>
public static class GameWindow
{
    /// <summary>Tells why there is no window to whoever has no terminal to read it in.</summary>
    public static void Tell(string title, string text) => Sdl.Tell(title, text);

    /// <summary>
    /// Opens it and runs the host's frames until the player closes it or the host quits. The named sprite becomes
    /// the window's icon. Answers false, and says why, where no window can be opened.
    /// </summary>
    /// <param name="begin">Loads the game and starts it, on another thread while the window opens.</param>
    public static bool Run(Host host, string title, string icon, Action begin)
    {
        NativeHeap.KeepNoPictures();
        // The thread ends with it: whatever else ran there would take itself for the game.
        var beginning = Task.Factory.StartNew(Begin, TaskCreationOptions.LongRunning);
        Sdl.HeedFirstClick();
        try
        {
            using var loop = new GameLoop(host, title, icon, beginning);
            if (!Sdl.HasScreen)
            {
                host.Log.Error("no display can be reached, so there is no window");
                return false;
            }
            loop.Run();
            return true;
        }
        catch (NoSuitableGraphicsDeviceException e)
        {
            host.Log.Error($"this display offers no OpenGL, so there is no window: {e.Message}");
            // The loop has gone, so whoever stops the program from a terminal needn't close this first.
            Tell(title, $"{title} needs OpenGL, which this display doesn't offer.\nA newer driver for the graphics card may bring it.");
            return false;
        }

        void Begin()
        {
            host.Enter();
            begin();
        }
    }
}
