using Hourgate.Engine;

namespace Hourgate.Game;

public static class GameContent
{
    /// <summary>Makes a fresh host this game: loads its built content, and lets layouts name the game's own components.</summary>
    public static void LoadGame(this Host host, string root)
    {
        host.Layouts.AddComponents(typeof(GameContent).Assembly);
        host.LoadContent(root);
    }
}
