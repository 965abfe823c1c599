/*
 * Opens the ranking popups over the lobby and feeds them made-up answers through the handlers and
 * events of Models.mlRanking. Knights and Stages share Open, which has Page build both lists and
 * hands back the popup for further switching. Player raises the model's events itself, and Points
 * needs no data. In each case the lobby comes first, then the popup, then the data.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>As if a server had told who is the best.</summary>
static class RankingShots
{
    static readonly string[] names = ["Marigold/3/Second Breakfast", "Rye", "Wolfgang/7/The Wandering Wardens", "Timo/1/Nightwatch"];

    /// <summary>
    /// Place 12 lies within the listed places 1 to 100, while the 101 of Stages is the first one
    /// beyond them.
    /// </summary>
    [Shot("ranking", After = 1)]
    static void Knights(Host host) => Open(host, place: 12);

    /// <summary>With scores as high as they get, and a player far behind.</summary>
    [Shot("ranking-stages", After = 1)]
    static void Stages(Host host) => Open(host, place: 101).Kinds!.Set(1);

    [Shot("ranking-player", After = 1)]
    static void Player(Host host)
    {
        LobbyShots.Lobby(host);
        Popups.RequestOpenPopUpUI<UI_PopupRankingDetailInfo>(UI_TYPE.UI_RANKING_DETAIL_INFO_POPUP)!.SetData(7, names[2], RankingView.Type.Knight, 0);
        // The model would wait for the last answer, which nobody here gives.
        var model = Models.mlRanking;
        model.onUpdateGuildSummaryInfo.Call(model, new() { guildSerial = 1, name = "The Wandering Wardens", level = 12, membercount = 28, maxMembercount = 30, emblem = 7 });
        var counts = new KnightCounts(0x05_0C_14_28_30_3C, 0x01_02);
        // The numbers run from 10 to 19: the first gives 123 * 0 = 0 and 1 + 10 % 6 = 5, the last
        // 1107 and 2.
        model.onUpdateRankingDetailList.Call(model, 12, [.. Enumerable.Range(10, 10).Select(number => new RankingDetail(SampleParty.Knight(number).tableIndex, 123 * (number - 10), 1 + number % 6) { Counts = counts })]);
    }

    [Shot("ranking-points", After = 1)]
    static void Points(Host host)
    {
        LobbyShots.Lobby(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_RANKING_INFO);
    }

    static UI_PopupRanking Open(Host host, int place)
    {
        LobbyShots.Lobby(host);
        var popup = Popups.RequestOpenPopUpUI<UI_PopupRanking>(UI_TYPE.UI_RANKING_POPUP)!;
        // Start 0 brings places 1 to 100, and -1 a page with the player's place alone.
        foreach (var start in new[] { 0, -1 })
        {
            int[] places = start < 0 ? [place] : [.. Enumerable.Range(1, 100)];
            Models.mlRanking.OnResponseKnightRankingList(Page<rs_ranklist>(places, start, _ => 0x14_28_30_3C_05));
            Models.mlRanking.OnResponseStageRankingList(Page<rs_stageranklist>(places, start, at => 1_234_567 - 9 * at));
        }
        return popup;
    }

    static T Page<T>(int[] places, int start, Func<int, long> score) where T : rs_ranking_page, new()
    {
        // The arrays run parallel, one entry for each place. Names repeat after four places: 1 is
        // Rye, 4 is Marigold.
        var page = new T
        {
            totalRanker = 1000, start = start, userId = [.. places.Select(at => (long)at)], rank = [.. places],
            userNick = [.. places.Select(at => names[at % names.Length])], rankScore = [.. places.Select(score)],
        };
        if (page is rs_ranklist knights) knights.rankScoreAw = [.. places.Select(_ => 0L)];
        return page;
    }
}
