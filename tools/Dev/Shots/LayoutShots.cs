using Hourgate.Engine;

namespace Hourgate.Dev;

static class LayoutShots
{
    [Shot("layout-name")]
    static void Name(Host host) => Show(host, "GUI/GlobalUI/UI_PlayerNamePopup.prefab");

    [Shot("layout-lobby")]
    public static void Lobby(Host host) => Show(host, "GUI/LobbyUI/UI_LobbyMain.prefab");

    /// <summary>A layout from beside this file.</summary>
    public static Node Build(Host host, string name, Node parent)
    {
        host.Layouts.Register(name, File.ReadAllText($"tools/Dev/Shots/{name}.prefab"));
        return host.Layouts.Find(name)!.Build(parent);
    }

    static Node Show(Host host, string path) => host.Layouts.Find(path)!.Build(host.SceneRoot);
}
