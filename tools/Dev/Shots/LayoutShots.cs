using Hourgate.Engine;

namespace Hourgate.Dev;

static class LayoutShots
{
    [Shot("layout-name")]
    static void Name(Host host) => Show(host, "GUI/GlobalUI/UI_PlayerNamePopup.prefab");

    [Shot("layout-lobby")]
    public static void Lobby(Host host) => Show(host, "GUI/LobbyUI/UI_LobbyMain.prefab");

    /// <summary>Screens by which the shared pieces are judged: each line should read like the picture.</summary>
    [Shot("layout-mock-knight")]
    static void MockKnight(Host host) => Draft(host, "Knight");

    [Shot("layout-mock-shop")]
    static void MockShop(Host host) => Draft(host, "Shop").Find<UIButton>("Goods/Good6/Buy").SetEnabled(false);

    [Shot("layout-mock-mail")]
    static void MockMail(Host host) => Draft(host, "Mail");

    [Shot("layout-mock-promotion")]
    static void MockPromotion(Host host) => Draft(host, "Promotion");

    [Shot("layout-mock-ranking")]
    static void MockRanking(Host host) => Draft(host, "Ranking");

    public static Node Draft(Host host, string name)
    {
        var lobby = Show(host, "GUI/LobbyUI/UI_LobbyMain.prefab");
        return Build(host, name, lobby.Find("Tabs")!);
    }

    /// <summary>A layout from beside this file.</summary>
    public static Node Build(Host host, string name, Node parent)
    {
        host.Layouts.Register(name, File.ReadAllText($"tools/Dev/Shots/{name}.prefab"));
        return host.Layouts.Find(name)!.Build(parent);
    }

    static Node Show(Host host, string path) => host.Layouts.Find(path)!.Build(host.SceneRoot);
}
