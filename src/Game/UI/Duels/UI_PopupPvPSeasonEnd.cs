/*
 * Passes last week's result and its reward band to the shared season popup, and sends the server
 * the player's confirmation.
 */
namespace Hourgate.Game;

/// <summary>How the player did in last week's duels.</summary>
public sealed class UI_PopupPvPSeasonEnd : SeasonEndPopup
{
    /// <summary>
    /// A rank that fits no band passes null instead of a range.
    /// </summary>
    public void SetData(SeasonResult season) =>
        ShowWeek(season, K75PvpRankingModel.FindRankData(season.Rank, season.RankRate) is { } band ? (band.RankStart, band.RankEnd) : null);

    protected override void OnEnableUI()
    {
        Events.Busy<rq_pvp_confirm_weekresult>(confirm_Button);
        Events.Add(Models.mlPvpRanking.onSeasonResult, OnSeasonResult);
        Events.Add(Models.mlPvpRanking.onSeasonResultConfirm, OnSeasonResultConfirm);
    }

    protected override void OnConfirm() => Session.On_rq_pvp_confirm_weekresult();
}
