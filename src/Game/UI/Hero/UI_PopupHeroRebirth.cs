/*
 * Previews a rebirth at the current stage and starts either the free request or the popup for the
 * paid one. Enabling pauses the battle, fills the god toggles and starts Refresh, which redraws
 * offer and event each second; disabling resumes the battle. Both kinds of request go through
 * RebirthRequest.Send, and the outcome comes back through the HeroRebirth event. OnRebirth then
 * closes the popups involved and hands the answer to the success popup.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Offers the hero a new life: what it pays, what it makes of him, what goes and what stays, and whether it is worth it
/// now. The battle waits meanwhile.
/// </summary>
public sealed class UI_PopupHeroRebirth : UI_PopupBase
{
    const float UpdateTime = 1; // seconds

    // Bound by name from the layout.
    public UILabel? adviceLabel, CurrentStageLabel, lostLabel, EarnMedalLabel, EarnCoreLabel, BonusMedalLabel, BonusCoreLabel, RebirthCostLabel, eventLabel;
    public HeroBonuses? Bonuses;
    public UIToggleController? Gods;
    public GodSelectionToggle[] godSelectionToggles = [];
    public UIButtonLayoutController? RebirthBtn, DoubleRebirthBtn;
    public Node? rebirthGuide;

    protected override void OnStartUI()
    {
        // For good: the answer may come when the player has closed the popup.
        Events.Add(ReferenceManager.Instant.HeroRebirth, OnRebirth);
        if (Gods != null) Events.Add(Gods.Changed, static _ => GeneralUtils.PlayButtonClickSound_Type2(6));
    }

    protected override void OnEnableUI()
    {
        Events.Busy<rq_warrior_rebirth>(RebirthBtn?.Button);
        Journey.PauseGame();
        GodSelectionToggle.ShowGods(godSelectionToggles);
        // Comes after the toggles are filled. Toggle positions count from 0 and gods from 1, so
        // active god 3 selects toggle 2; with no active god the choice is random.
        GodSelectionToggle.ChooseActive(Gods);
        Run(Refresh());
    }

    /// <summary>
    /// Pairs with PauseGame in OnEnableUI, so closing without a rebirth lets the battle go on.
    /// </summary>
    protected override void OnDisableUI() => Journey.ResumeGame();

    IEnumerator<Wait> Refresh()
    {
        while (true)
        {
            ShowOffer();
            ShowEvent();
            yield return Wait.Seconds(UpdateTime);
        }
    }

    void ShowOffer()
    {
        // Stores the stage in Journey too, before anything is sent.
        var stage = Journey.BeforeRebirthPlayStage = Journey.PlayStage;
        var (level, next) = (Journey.HeroLevel, K75Formula.LevelAfterRebirth(stage));
        adviceLabel.SetText(Advice(level, next));
        CurrentStageLabel.SetText(K75Text.Get("100001", stage));
        lostLabel.SetText(K75Text.Get("rebirth.lost.what", K75Formula.RebirthStartStage(stage)));
        // The same bonuses at the present level and at the one this stage would give. The streak
        // percentages come ready as text, as they don't follow from the level alone.
        Bonuses?.Show(level, next, GeneralUtils.BonusIncreaseRepeatMedalCurrentTxt, GeneralUtils.BonusIncreaseRepeatMedalNextTxt(level, next));

        // The event multiplier raises medals only; cores are shown without it. The paid offer
        // multiplies both.
        EarnMedalLabel.SetText(GeneralUtils.GetRebirthEarnMedal(stage, RebirthRequest.MedalTimes));
        EarnCoreLabel.SetText(GeneralUtils.GetRebirthEarnCore(stage));
        ShowBonus(BonusMedalLabel, "173321", K75Formula.RebirthBonusEarnMedalAmount(stage), GeneralUtils.GetBeforeBonusRebirthEarnMedal(stage), GeneralUtils.GetRebirthMedalIncreasePercent(stage));
        ShowBonus(BonusCoreLabel, "173322", K75Formula.RebirthBonusEarnCoreAmount(stage), GeneralUtils.GetBeforeBonusRebirthEarnCore(stage), GeneralUtils.GetRebirthCoreIncreasePercent());
        RebirthBtn?.Button.SetEnabled(!RebirthRequest.IsTooEarly);
        DoubleRebirthBtn?.Button.SetEnabled(!RebirthRequest.IsTooEarly);
        rebirthGuide.Show(GeneralUtils.IsNeedHeroRebrithGuide());
    }

    /// <summary>
    /// A bonus under 1 shows just the text for name; from 1 on, the amount before the bonus and its
    /// percentage.
    /// </summary>
    static void ShowBonus(UILabel? label, string name, double bonus, string before, string percent) =>
        label.SetText(bonus < 1 ? K75Text.Get(name) : K75Text.Get("rebirth.bonus", before, percent));

    /// <summary>Whether it is worth it now.</summary>
    static string Advice(int level, int next)
    {
        // The order matters: too early wins over everything, then the last stage, then a level
        // gain. Only when a rebirth gains no level does it name the next goal: at level 5 with
        // next 5 and goal 300, it tells of level 6 at stage 300.
        if (RebirthRequest.IsTooEarly) return K75Text.Get("rebirth.early", Journey.FirstStage);
        if (Journey.PlayStage >= K75PAM.Instant.MBMaxStageCount) return K75Text.Get("rebirth.end");
        if (next > level) return K75Text.Get("rebirth.now", next);
        return Journey.NextLevelStage is { } goal ? K75Text.Get("rebirth.wait", level + 1, goal) : K75Text.Get("rebirth.last");
    }

    void ShowEvent()
    {
        var (isEvent, times) = (GeneralUtils.IsRebirthEventActive(), RebirthRequest.MedalTimes);
        eventLabel.SetText($"×{times}");
        if (eventLabel != null) eventLabel.Node.Parent.Show(times > 1);
        RebirthCostLabel.Show(isEvent);
        // Rebirths left out of the event's total: with param2 at 3 and 1 completed, it shows 2 and
        // 3.
        if (isEvent && Models.mlEvent.GetEventData(EventType.REBIRTH, 0) is { } running)
            RebirthCostLabel.SetText(K75Text.Get("rebirth.event", running.param2 - Models.mlEvent.RebirthEventCompletedCount, running.param2));
        RebirthBtn?.Label.SetText(times > 1 ? K75Text.Get("173336", times) : K75Text.Get("173318"));
        DoubleRebirthBtn?.Label.SetText(K75Text.Get("173336", RebirthRequest.DoubleTimes));
    }

    /// <summary>
    /// Without a toggle controller the first god, 0, is sent.
    /// </summary>
    void OnClickRebirth() => RebirthRequest.Send(Gods?.Selected ?? 0, isDouble: false);

    void OnClickDoubleRebirth() =>
        Popups.RequestOpenPopUpUI<UI_PopupHeroDoubleRebirthInfo>(UI_TYPE.UI_DOUBLE_REBIRTH_INFO_POPUP)?.SetData(Gods?.Selected ?? 0);

    /// <summary>The new life begins under the popup that celebrates it.</summary>
    void OnRebirth(rs_warrior_rebirth answer)
    {
        // The rebirth can come from the paid popup or from this one, so both are closed along with
        // the inventory, at once and without their closing sounds.
        foreach (var type in new[] { UI_TYPE.UI_DOUBLE_REBIRTH_INFO_POPUP, UI_TYPE.UI_REBIRTH_POPUP, UI_TYPE.UI_INVENTORY_POPUP })
            Popups.RequestClosePopUpUI(type, closeImmediately: true, isMuteCloseSound: true);
        // Called here as well as in OnDisableUI, because the answer may arrive when this popup is
        // already closed.
        Journey.ResumeGame();
        Popups.RequestOpenPopUpUI<UI_PopupHeroRebirthSuccess>(UI_TYPE.UI_REBIRTH_SUCCESS_POPUP)?.SetData(answer);
    }
}
