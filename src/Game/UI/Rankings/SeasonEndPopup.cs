using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How a week in a ranking has ended, and what that pays the player once he has seen it.</summary>
public abstract class SeasonEndPopup : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? m_rankText;
    public RewardView[] Rewards = [];
    public UIButton? confirm_Button;

    protected override bool ComesByItself => true;

    /// <param name="band">Its first and last place. A server may pay for a place that no table here has a band for: none.</param>
    protected void ShowWeek(SeasonResult season, (int Start, int End)? band)
    {
        var (currencies, amounts) = (season.Currencies, season.Amounts);
        m_rankText.SetText(band is var (start, end) ? BandView.BandText(start, end) : "");
        for (var i = 0; i < Rewards.Length; i++)
        {
            var isPaid = i < Math.Min(currencies.Length, amounts.Length);
            Rewards[i].Show(isPaid);
            if (isPaid) Rewards[i].SetData(MailType.MSGTYPE_PROPERTY, currencies[i], amounts[i]);
        }
    }

    /// <summary>Asks for the rewards.</summary>
    protected abstract void OnConfirm();

    /// <summary>The server tells of the week anew when the line is back: perhaps it has paid, and nobody has heard of it.</summary>
    protected void OnSeasonResult(SeasonResult season)
    {
        if (season.IsRewarded) Close();
    }

    /// <param name="result">0, or why there are none.</param>
    protected void OnSeasonResultConfirm(int result)
    {
        Close();
        if (!PacketResults.Succeeds(result)) return;
        GeneralUtils.PlayRewardSound();
        Toast("185029");
    }
}
