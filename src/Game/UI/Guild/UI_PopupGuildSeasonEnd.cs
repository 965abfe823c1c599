using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How the guild has done last week, and what that pays the player once he has seen it.</summary>
public sealed class UI_PopupGuildSeasonEnd : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? m_rankText;
    public RewardView[] Rewards = [];
    public UIButton? confirm_Button;

    /// <param name="rankRate">The guild's share of the ranking: 0.05 are the best 5 %.</param>
    public void SetData(int rank, float rankRate, sbyte[] currencies, double[] amounts)
    {
        if (K75GuildModel.FindRankData(rank, rankRate) is { } band) m_rankText.SetText(GuildRewardView.BandText(band.RankStart, band.RankEnd));
        for (var i = 0; i < Rewards.Length; i++)
        {
            var isPaid = i < Math.Min(currencies.Length, amounts.Length);
            Rewards[i].Show(isPaid);
            if (isPaid) Rewards[i].SetData(MailType.MSGTYPE_PROPERTY, currencies[i], amounts[i]);
        }
    }

    protected override void OnEnableUI()
    {
        Events.Unlock<rs_gd_confirm_week_result>(confirm_Button);
        K75ModelManager.Instant.mlGuild.onSeasonResultConfirm = OnSeasonResultConfirm;
    }

    void OnConfirm()
    {
        if (confirm_Button.Lock()) NetworkSession.Instant.On_rq_guild_confirm_week_result();
    }

    void OnSeasonResultConfirm(int result)
    {
        Close();
        if (!PacketResults.Succeeds(result)) return;
        GeneralUtils.PlayRewardSound();
        PopupManager.Instant.AddToastMsg(null, K75Text.Get("185029"));
    }
}
