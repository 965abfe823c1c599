using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The boss whom the guild fights: how long it still may, what the player has done, and what victory pays him.</summary>
public sealed class RaidOpenFrame : RaidFrame
{
    // Bound by name from the layout.
    public UILabel? RaidRemainingTimeLabel, RaidRankLabel;
    public RewardView? RaidReward1GO, RaidReward2GO;
    public UIButtonLayoutController? RaidEnterBtn;

    int shownTime = -1;

    public override void SetRaidData(RaidInfo raid)
    {
        base.SetRaidData(raid);
        RaidEnterBtn?.SetBtnEnable(raid.IsHeroReady); // a tap tells whom it wants
        RaidRankLabel.SetText(raid.MyDamageRank > 0 ? K75Text.Get("{0} ({1}위)", Short(raid.MyDamageScore), raid.MyDamageRank) : "-");
        if (raid.LevelTable is not { } level) return;
        RaidReward1GO.Show(level.RaidRewardType1 == RaidRewardType.Currency);
        RaidReward1GO?.SetData(MailType.MSGTYPE_PROPERTY, (int)level.RewardCurrencyType, level.RewardAmount1, isWrittenOut: true);
        RaidReward2GO.Show(level.RaidRewardType2 == RaidRewardType.SoulStone);
        RaidReward2GO?.SetData(MailType.MSGTYPE_CHARACTER_SOUL, level.AcquireBossSDIndex, level.RewardAmount2);
    }

    protected override void OnLateFrame()
    {
        if (Raid == null || (int)Math.Ceiling(Raid.RemainingOpenTime) is var time && time == shownTime) return;
        shownTime = time;
        RaidRemainingTimeLabel.SetText(GeneralUtils.ParseTimeEvent(time));
    }

    void OnClickRaidBossBtn() => UI_PopUpRaidBossDetail.Open(Raid);
}
