/*
 * Shows the guild's result for a week with the reward band found for its rank, and sends the
 * player's confirmation to the server.
 */
namespace Hourgate.Game;

/// <summary>How the guild has done last week.</summary>
public sealed class UI_PopupGuildSeasonEnd : SeasonEndPopup
{
    /// <summary>
    /// A band from 11 to 20 is handed on as (11, 20); if none fits the rank, ShowWeek gets null.
    /// </summary>
    public void SetData(SeasonResult season) =>
        ShowWeek(season, K75GuildModel.FindRankData(season.Rank, season.RankRate) is { } band ? (band.RankStart, band.RankEnd) : null);

    protected override void OnEnableUI()
    {
        Events.Busy<rq_gd_confirm_week_result>(confirm_Button);
        Events.Add(Guild.onSeasonResult, OnSeasonResult);
        Events.Add(Guild.onSeasonResultConfirm, OnSeasonResultConfirm);
    }

    protected override void OnConfirm() => Session.On_rq_guild_confirm_week_result();
}
