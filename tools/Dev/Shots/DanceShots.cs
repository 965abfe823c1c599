/*
 * Stages the hero's dances for pictures: locked, partly unlocked, looked at one by one and
 * running. The shots build on the lobby or the hero's popup, which other shot classes open, and
 * then open a further popup or change the dance model. Some prepares the unlocks and hands over to
 * None, so both end on the same tab.
 */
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
        Popups.OpenPopupList.OfType<UI_PopupInventory>().First().Pages!.SelectTabMenu(3);
    }

    [Shot("dances", After = 1)]
    static void Some(Host host)
    {
        SampleParty.Fill(stage: 27, level: 27);
        var dances = Models.mlHeroDance;
        // The unlocks are told before None opens the popup, so that the tab comes up with them
        // already in the model.
        dances.UpdateUnlockInfo(HeroDanceUnlockType.HERO_LEVEL, 5);
        dances.UpdateUnlockInfo(HeroDanceUnlockType.MAX_DGOD_FLOOR, 20);
        dances.UpdateUnlockInfoForGuild(true, 1);
        None(host);
    }

    [Shot("dance", After = 1)]
    static void Dance(Host host)
    {
        LobbyShots.Lobby(host);
        Popups.RequestOpenPopUpUI<UI_PopupHeroDance>(UI_TYPE.UI_POPUP_HERO_DANCE)!.SetData(K75HeroDanceModel.DanceInfoList.ElementAt(7));
    }

    /// <summary>As many at once as there are pictures for. None is to be had at present.</summary>
    [Shot("dances-in-progress", After = 1)]
    static void InProgress(Host host)
    {
        LobbyShots.Lobby(host);
        SysEffectType[] effects =
        [
            SysEffectType.INCREASE_ATTACK_ABLITY, SysEffectType.INCREASE_STAMINA, SysEffectType.INCREASE_CRITICAL_RATIO, SysEffectType.INCREASE_PHYSICAL_DEFENSE,
            SysEffectType.INCREASE_MAGICAL_DEFENSE, SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT, SysEffectType.INCREASE_MONSTER_GOLD_AMOUNT,
        ];
        foreach (var (place, effect) in effects.Index())
        {
            host.Preferences.Set($"executeBuffSysType:{place + 1}", (int)effect);
            host.Preferences.Set($"executeBuffValue:{place + 1}", 25f);
            host.Preferences.Set($"executeBuffTime:{place + 1}", 300f);
            // The seven places get 290, 245, 200, 155, 110, 65 and 20 left of 300; an eighth would
            // fall to -25.
            host.Preferences.Set($"executeBuffRemainTime:{place + 1}", 290f - 45 * place);
        }
        // The preferences have to be written before this call. Half a second then passes before
        // the views are searched, and the click needs two of them: ElementAt(1) throws when there
        // are fewer.
        Models.mlHeroDance.ResourceLoadComplete();
        host.Run(0.5f);
        host.SceneRoot.GetAllBelow<DanceEffectView>().ElementAt(1).Node.Get<UIButton>()!.Click();
    }

    [Shot("dances-about", After = 1)]
    static void About(Host host)
    {
        LobbyShots.Lobby(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_DANCE_INFOMATION);
    }

    [Shot("bonuses", After = 1)]
    static void Bonuses(Host host)
    {
        LobbyShots.Lobby(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_STATUS_POPUP);
    }
}
