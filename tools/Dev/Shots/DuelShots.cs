/*
 * Plays the server's part in duels by handing made-up answers straight to the game's response
 * handlers. Open brings up the lobby on the duel tab, Tell gives the player's standing, and
 * Entrance joins the two for the shots that build on it. Battle and Full go on to Start, End lets
 * Battle run and answers with a result, and OpenRanking fills the ranking popup. A party has to be
 * loaded before the lobby opens, which Open sees to.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Duels, as if a server had told of them.</summary>
static class DuelShots
{
    static readonly string[] names = ["Marigold/3/Second Breakfast", "Rye", "Two Left Feet/7/The Wandering Wardens", "Thunderpants"];

    static UITabMenu_PvP Page => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.pvpUI!;

    /// <summary>Nothing has been fought this week, and there is no ticket.</summary>
    [Shot("duels-fresh", After = 0.5f)]
    static void Fresh(Host host)
    {
        Open(host);
        Duels.PvPInfo(new() { remainseasontime = 3605, challengecounttime = 4000 });
    }

    [Shot("duels", After = 0.5f)]
    static void Entrance(Host host)
    {
        Open(host);
        Tell(fought: 17, won: 13);
    }

    [Shot("duel", After = 7)]
    static void Battle(Host host)
    {
        Entrance(host);
        SampleParty.Raise();
        Start(host, 5, "Two Left Feet/7/The Wandering Wardens/12");
    }

    [Shot("duel-full", After = 5)]
    static void Full(Host host)
    {
        // This party is filled in before Entrance, because Open fills in its default one only
        // while the models are not loaded.
        SampleParty.Fill(stage: 27, level: 27, 17, 2, 22, 4, 25, 7, 9, 12, 14, 20);
        Entrance(host);
        Start(host, 10, "Rye/11");
    }

    [Shot("duel-won", After = 1)]
    static void Won(Host host) => End(host, isWin: true);

    [Shot("duel-lost", After = 1)]
    static void Lost(Host host) => End(host, isWin: false);

    [Shot("duel-season", After = 1)]
    static void Season(Host host)
    {
        Entrance(host);
        Models.mlPvpRanking.OnResponseWeekResult(new() { userId = [Models.mlAccount.userid], rank = [12], rankRate = [0.1f], mymoneytypes = [2, 14], mymoneyamounts = [750, 500] });
    }

    [Shot("duel-rules", After = 1)]
    static void Rules(Host host)
    {
        Entrance(host);
        Popups.RequestOpenPopUpUI<UI_PopupRankingInfo>(UI_TYPE.UI_POPUP_RANKING_INFO)!.SwitchMode(1);
    }

    [Shot("duellists", After = 1)]
    static void Ranking(Host host)
    {
        Entrance(host);
        OpenRanking();
    }

    [Shot("duellists-rewards", After = 1)]
    static void Rewards(Host host)
    {
        Entrance(host);
        OpenRanking().Kinds!.Set(1);
    }

    [Shot("duellists-places", After = 1)]
    static void Places(Host host)
    {
        Entrance(host);
        Models.mlEvent.OnResponseEventData(SampleParty.Events(EventType.PVP));
        OpenRanking().Kinds!.Set(2);
    }

    static void Open(Host host)
    {
        if (!Models.loadComplete) SampleParty.Fill(stage: 27, level: 27);
        SampleParty.OpenLobby(host);
        Models.mlAccount.nickName = "Captain Sock";
        Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.MAIN, UITabMenu_WorldMap.SubMenu.PvP);
        host.Run(0.1f);
    }

    /// <summary>
    /// The season has 5 days, 3 hours, 25 minutes and 45 seconds left, as 12,345 seconds make up
    /// all but the days.
    /// </summary>
    static void Tell(int fought, int won) => Duels.PvPInfo(new()
    {
        remainchallengecount = 2, remainseasontime = 5 * 86400 + 12_345, challengecounttime = 12_345, gamecount = fought, wincount = won, straightwin = 4, rank = 12, rankrate = 0.1f,
        achievementrewardedindex = [1, 2, 3, 4],
    });

    static void Start(Host host, int knights, string name)
    {
        // Five knights are numbers 30 to 34, ten are 30 to 39. The three lists sent below run
        // parallel, one entry a knight. Promotion levels go from 1 to 6 and begin again, so the
        // seventh knight has 1.
        var rows = Enumerable.Range(30, knights).Select(number => SampleParty.Knight(number).tableIndex).ToList();
        Duels.PvPBattleStart(new()
        {
            opponentid = 7, nickname = name, heroLv = 12, remainchallengecount = 1, tableindexs = rows, dragonstonelevels = rows.ConvertAll(_ => 10), promolevels = [.. rows.Select((_, i) => (sbyte)(1 + i % 6))],
        });
        host.Run(0.1f);
    }

    static void End(Host host, bool isWin)
    {
        Battle(host);
        host.Run(8);
        // One duel more than the 17 that Entrance told of, and one place up from 12.
        Duels.PvPBattleEnd(new() { iswin = (sbyte)(isWin ? 1 : 0), gamecount = 18, rank = 11 });
    }

    static UI_PopupPvpRanking OpenRanking()
    {
        var popup = Popups.RequestOpenPopUpUI<UI_PopupPvpRanking>(UI_TYPE.UI_PVP_RANKING_POPUP)!;
        // The list comes in two answers: the first hundred places, and then, with start at -1,
        // only place 12, the rank that Tell gave.
        foreach (var start in new[] { 0, -1 })
        {
            int[] places = start < 0 ? [12] : [.. Enumerable.Range(1, 100)];
            // Place 12 gets names[0], since 12 % 4 is 0, and a record made from 118 and 144. Up to
            // place 100 both numbers stay above zero, as the casts to uint need.
            Models.mlPvpRanking.OnResponseRankingList(new()
            {
                totalRanker = 1000, start = start, userId = [.. places.Select(at => (long)at)], rank = [.. places], userNick = [.. places.Select(at => names[at % names.Length])],
                rankScore = [.. places.Select(at => new DuelRecord((uint)(130 - at), (uint)(150 - at / 2)).Score)],
            });
        }
        return popup;
    }
}
