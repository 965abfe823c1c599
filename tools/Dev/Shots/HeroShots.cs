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

    /// <summary>Far enough for a level, with an event on.</summary>
    [Shot("rebirth", After = 1)]
    static void Rebirth(Host host)
    {
        LobbyShots.Lobby(host);
        Give(3, stage: 230, repeat: 0);
        K75ModelManager.Instant.mlEvent.OnResponseEventData(SampleParty.Events(EventType.REBIRTH));
        PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_REBIRTH_POPUP);
    }

    /// <summary>No level in sight, and amounts as long as they get.</summary>
    [Shot("rebirth-late", After = 1)]
    static void Late(Host host)
    {
        LobbyShots.Lobby(host);
        Give(31, stage: 2888, repeat: 90);
        PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_REBIRTH_POPUP);
    }

    [Shot("rebirth-more", After = 1)]
    static void More(Host host)
    {
        Late(host);
        PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_DOUBLE_REBIRTH_INFO_POPUP);
    }

    [Shot("reborn", After = 0.3f, Frames = 4, Every = 0.5f)]
    static void Reborn(Host host)
    {
        LobbyShots.Lobby(host);
        Give(3, stage: 230, repeat: 0);
        var models = K75ModelManager.Instant;
        models.mlGame.SetHeroLevel(4);
        models.mlCityGold.preserveGoldLevelIndex = 7;
        PopupManager.Instant.RequestOpenPopUpUI<UI_PopupHeroRebirthSuccess>(UI_TYPE.UI_REBIRTH_SUCCESS_POPUP)!.SetData(new() { newlevel = 4, rewardamount = [123, 45_678] });
    }

    static void Give(int level, int stage, int repeat)
    {
        var models = K75ModelManager.Instant;
        (models.mlGame.HeroLevel, models.mlGame.PlayStage) = (level, stage);
        models.mlEvent.SetRepeat_Bonus(repeat);
        foreach (var (serial, god) in new[] { (101, 11000), (103, 13000) }) models.mlCharacter.Net_rs_knight_add(new() { serialno = serial, tableindex = god, promolevel = 1 });
    }
}
