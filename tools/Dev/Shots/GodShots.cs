/*
 * Shows the god's popup at different stages of growth, along with the stone on the road and the
 * bonus list. All but Stone go through Open, which starts the lobby, sees to it that the people
 * has a god, sets his level, upgrades and money through the handlers for server answers, and opens
 * the popup. Open returns the god, so that Grown can raise him further and Bonus can open a second
 * popup for him.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class GodShots
{
    [Shot("god", After = 1)]
    static void Beginner(Host host) => Open(host, CharacterArea.HUMAN, level: 1, cores: 9, medals: 11);

    /// <summary>Nothing left to learn, and a price as long as they get.</summary>
    [Shot("god-highest", After = 1)]
    static void Highest(Host host) => Open(host, CharacterArea.VELISHRY, K75PAM.Instant.GodMaxLevel, cores: 1e6, medals: 1e9, upgrades: 2900);

    /// <summary>Right after a level and an upgrade, while many more are on offer.</summary>
    [Shot("god-grown", After = 0.2f)]
    static void Grown(Host host)
    {
        var god = Open(host, CharacterArea.WOLF, level: 2, cores: 1e6, medals: 1e7, upgrades: 7);
        // The popup has to be up and settled at level 2 with 7 upgrades before the answers below
        // raise him to 3 and 8; otherwise there would be no change to see.
        host.Run(1);
        var news = NetworkEvent.Instance;
        var level = new rs_god_levelup_core { serialno = god.serialId, count = 1, corelevel = 3, havecore = 1e6 };
        var upgrade = new rs_char_levelup_dragonstone { serialno = god.serialId, count = 1, dragonstonelevel = 8, dragonstone = 1e7 };
        // Characters takes in both answers before NetworkEvent passes them on, so that whoever
        // listens there finds the new figures already in the model.
        Characters.Net_rs_god_levelup_core(level);
        Characters.Net_rs_char_levelup_dragonstone(upgrade);
        news.Call(level);
        news.Call(upgrade);
    }

    /// <summary>The stone on the road, when it has gathered all that it can hold.</summary>
    [Shot("god-stone", After = 1)]
    static void Stone(Host host)
    {
        LobbyShots.Lobby(host);
        // Raises the event by hand, so the stone needn't gather anything first.
        Journey.ml_god_core_full.Call(host);
    }

    [Shot("god-bonus", After = 1)]
    static void Bonus(Host host)
    {
        var god = Open(host, CharacterArea.HUMAN, level: 12, cores: 0, medals: 0);
        Popups.RequestOpenPopUpUI<UI_PopUpGodLevelBonusInfo>(UI_TYPE.UI_POPUP_GOD_LEVEL_UP_BONUS_INFO)!.SetData(god);
    }

    static K75CharacterData Open(Host host, CharacterArea people, int level, double cores, double medals, int upgrades = 0)
    {
        LobbyShots.Lobby(host);
        // A people may have no god yet. Then one is added by the answer for a new knight, and the
        // second search has to find him.
        if (Characters.FindGodFromArea(people) is not { } god)
        {
            // Serial and table row follow from the people's number: a value of 3 gives serial 103
            // and row 13000. HeroShots.Give uses the same pairs.
            Characters.Net_rs_knight_add(new() { serialno = 100 + (int)people, tableindex = 10_000 + 1000 * (int)people, promolevel = 1 });
            god = Characters.FindGodFromArea(people)!;
        }
        // Levels and money come as totals and not as gains, so these calls set the state whether
        // the god is new or was there before.
        Characters.Net_rs_god_levelup_core(new() { serialno = god.serialId, corelevel = level, havecore = cores });
        Characters.Net_rs_char_levelup_dragonstone(new() { serialno = god.serialId, dragonstonelevel = upgrades, dragonstone = medals });
        host.Run(0.1f);
        Popups.RequestOpenPopUpUI<UI_PopUpGodDetail>(UI_TYPE.UI_GOD_DETAIL_POPUP)!.SetData(god, isReset: false);
        return god;
    }
}
