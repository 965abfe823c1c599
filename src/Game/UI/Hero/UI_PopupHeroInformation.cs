using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the hero's level is good for, and how far he gets alone.</summary>
public sealed class UI_PopupHeroInformation : UI_PopupBase
{
    const float UpdateTime = 1; // seconds

    // Bound by name from the layout.
    public UILabel? HeroLevelLabel, NextHeroLevelStage, MaxHeroLevelStage, MaxProgressStageLabel, ProgressSpeedLabel;
    public HeroBonuses? Bonuses;

    protected override void OnEnableUI()
    {
        Events.Add(NetworkEvent.Instance.On<rs_offline_status_info>(), _ => Show());
        Events.Add(NetworkEvent.Instance.On<rs_accumulation_info>(), _ => Show());
        Run(Refresh());
        Session.On_rq_offline_status_info(); // the server has last told of it at the login
    }

    /// <summary>The road goes on behind it.</summary>
    IEnumerator<Wait> Refresh()
    {
        while (true)
        {
            Show();
            yield return Wait.Seconds(UpdateTime);
        }
    }

    void Show()
    {
        var level = Journey.HeroLevel;
        HeroLevelLabel.SetText(K75Text.Get("rebirth.level", level));
        NextHeroLevelStage.SetText(Journey.NextLevelStage is { } stage ? K75Text.Get("175003", stage) : K75Text.Get("rebirth.last"));
        var patience = GeneralUtils.BonusIncreaseRepeatMedalCurrentTxt;
        Bonuses?.Show(level, level, patience, patience);
        MaxHeroLevelStage.SetNumber(Account.MyInfo.topStageNo, "n0");
        MaxProgressStageLabel.SetNumber(K75Formula.MaxStageAway(level, Account.MyInfo.topStageNo), "n0");
        ProgressSpeedLabel.SetText(K75Text.Get("174215", Journey.OfflineRewardInfoData.progressspeed));
    }
}
