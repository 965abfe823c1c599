using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How far the player has climbed in the ranking of last week, and what he gets for it when he has seen it.</summary>
public sealed class UI_PopupDgodSeasonReward : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? RewardInfoLabel;
    public RewardView[] rewards = []; // the last one is a knight's soul stones
    public UILabel[] names = [];

    protected override bool ComesByItself => true;

    public void SetData(rs_dst_weekresult answer, int rewardIndex)
    {
        RewardInfoLabel.SetText(CDestroyRankingData_Manager.Instance.GetInfo(rewardIndex) is { } band ? BandView.BandText(band.RankStart, band.RankEnd) : "");
        for (var i = 0; i < rewards.Length - 1; i++)
        {
            var isPaid = i < Math.Min(answer.mymoneytypes.Count, answer.mymoneyamounts.Count);
            rewards[i].Node.Parent.Show(isPaid); // with its name
            if (!isPaid) continue;
            rewards[i].SetData(MailType.MSGTYPE_PROPERTY, answer.mymoneytypes[i], answer.mymoneyamounts[i]);
            names[i].SetText(K75CommonUtil.GetCurrencyName((CurrencyType)answer.mymoneytypes[i]));
        }
        var knight = CCharacter_Manager.Instance.GetInfo(answer.myrewardcharindex.FirstOrDefault());
        rewards[^1].Node.Parent.Show(knight != null);
        if (knight == null) return;
        rewards[^1].SetData(MailType.MSGTYPE_CHARACTER_SOUL, knight.Index, answer.myrewardcharsoul.FirstOrDefault());
        names[^1].SetText(K75Text.Get(knight.LocalNameIndex));
    }

    public override void UI_Close()
    {
        var hasSeen = Node.ActiveSelf;
        base.UI_Close();
        if (hasSeen) Session.On_rq_dst_confirm_weekresult();
    }
}
