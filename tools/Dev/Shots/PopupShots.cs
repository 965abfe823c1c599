using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class PopupShots
{
    [Shot("popup-message", After = 1)]
    static void Message(Host host)
    {
        LayoutShots.Lobby(host);
        PlayerSetting.Instant.ServerType = PlayerSetting.ServerTypes.Test;
        GeneralUtils.DebugPopup("Area 값 에러");
    }

    [Shot("popup-toast", After = 1)]
    static void Toast(Host host)
    {
        LayoutShots.Lobby(host);
        PopupManager.Instant.AddToastMsg(null, "Your party is on the move. Try again in a moment.");
    }
}
