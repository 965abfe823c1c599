using Hourgate.Engine;

namespace Hourgate.Dev;

static class LayoutShots
{
    [Shot("layout-name")]
    static void Name(Host host) => Show(host, "GUI/GlobalUI/UI_PlayerNamePopup.prefab");

    [Shot("layout-lobby")]
    static void Lobby(Host host) => Show(host, "GUI/LobbyUI/UI_LobbyMain.prefab");

    [Shot("layout-mail", Height = 300)]
    static void Mail(Host host) => Show(host, "GUI/LobbyUI/MailRow.prefab");

    [Shot("layout-shop", Height = 300)]
    static void Shop(Host host) => Show(host, "GUI/LobbyUI/ShopRow.prefab");

    static void Show(Host host, string path) => host.Layouts.Find(path)!.Build(host.SceneRoot);
}
