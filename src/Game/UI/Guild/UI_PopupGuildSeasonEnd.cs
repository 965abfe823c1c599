namespace Hourgate.Game;

/// <summary>How the guild has done last week.</summary>
public sealed class UI_PopupGuildSeasonEnd : SeasonEndPopup
{
    /// <param name="rankRate">The guild's share of the ranking: 0.05 are the best 5 %.</param>
    public void SetData(int rank, float rankRate, sbyte[] currencies, double[] amounts)
    {
        if (K75GuildModel.FindRankData(rank, rankRate) is { } band) ShowBand(band.RankStart, band.RankEnd, currencies, amounts);
    }

    protected override void OnEnableUI()
    {
        Events.Unlock<rs_gd_confirm_week_result>(confirm_Button);
        K75ModelManager.Instant.mlGuild.onSeasonResultConfirm = OnSeasonResultConfirm;
    }

    protected override void Confirm() => NetworkSession.Instant.On_rq_guild_confirm_week_result();
}
