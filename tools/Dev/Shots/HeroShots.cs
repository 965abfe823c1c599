using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class HeroShots
{
    [Shot("hero", After = 1)]
    internal static void Hero(Host host)
    {
        LobbyShots.Lobby(host);
        PopupManager.Instant.RequestOpenPopUpUI<UI_PopupInventory>(UI_TYPE.UI_INVENTORY_POPUP);
    }
}
