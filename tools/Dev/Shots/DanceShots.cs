using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The hero's dances.</summary>
static class DanceShots
{
    [Shot("dances-none", After = 1)]
    static void None(Host host)
    {
        HeroShots.Hero(host);
        PopupManager.Instant.OpenPopupList.OfType<UI_PopupInventory>().First().Pages!.SelectTabMenu(3);
    }

    [Shot("dances", After = 1)]
    static void Some(Host host)
    {
        SampleParty.Fill(stage: 27, level: 27);
        var dances = K75ModelManager.Instant.mlHeroDance;
        dances.UpdateUnlockInfo(HeroDanceUnlockType.HERO_LEVEL, 5);
        dances.UpdateUnlockInfo(HeroDanceUnlockType.MAX_DGOD_FLOOR, 20);
        dances.UpdateUnlockInfoForGuild(true, 1);
        None(host);
    }

    [Shot("dance", After = 1)]
    static void Dance(Host host)
    {
        LobbyShots.Lobby(host);
        PopupManager.Instant.RequestOpenPopUpUI<UI_PopupHeroDance>(UI_TYPE.UI_POPUP_HERO_DANCE)!.SetData(K75HeroDanceModel.DanceInfoList.ElementAt(7));
    }

    [Shot("dances-about", After = 1)]
    static void About(Host host)
    {
        LobbyShots.Lobby(host);
        PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_DANCE_INFOMATION);
    }

    [Shot("bonuses", After = 1)]
    static void Bonuses(Host host)
    {
        LobbyShots.Lobby(host);
        PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_STATUS_POPUP);
    }
}
