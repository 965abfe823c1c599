namespace Hourgate.Engine;

/// <summary>The window on a host: what the player sees, hears nothing of MonoGame, and closes.</summary>
public static class GameWindow
{
    /// <summary>
    /// Opens it and runs the host's frames until the player closes it or the host quits. The named sprite becomes
    /// the window's icon.
    /// </summary>
    public static void Run(Host host, string title, string? icon = null)
    {
        using var loop = new GameLoop(host, title, icon);
        loop.Run();
    }
}
