/*
 * Shows one god at a time: her figure, numbers, skills, core price and medal row. SetData is the
 * way in for opening, tab changes and finished upgrades alike; it keeps the god in godData, which
 * the later handlers read, and then repaints each part. A click on the level-up button only sends
 * a request, and the screen changes when GodLevelUp gets the answer and repaints through
 * Celebrate. A change in the stock of cores repaints the price alone.
 */
using Hourgate.Engine;
using static Hourgate.Game.DamagePointType;

namespace Hourgate.Game;

/// <summary>The god of each people behind a tab: how strong she is, what she can do, and what cores and medals make of it.</summary>
public sealed class UI_PopUpGodDetail : UI_PopupBase
{
    [Sprite] static readonly Choice<string> emblems = new(1,
        "ui_group_icon_big_human", "ui_group_icon_big_velishty", "ui_group_icon_big_wolf", "god_afri_big") { Fallback = "" };

    // Bound by name from the layout.
    public UIToggleController? godTabToggleCon;
    public UISpineCharacterController? godFigure;
    public UISprite? godIconSprite, exSkillIcon;
    public UILabel? godNameLabel, damageValueLabel, godHpAndDamageIncreaseRate, godSkillCooltimeReduce, sealObtainAmountPercent;
    public UILabel? exSkillNameLabel, exSkillExplainLabel, godLevelLabel;
    public UIProgressBar? godLevelBar;
    public SkillIconViewEx[] skillIconViews = [];
    public UIButtonLayoutController? levelUpBtn;
    public UILevelUpButtonContoller? levelUpBtnCon;
    public UIEffectPlayer? coreLevelUpEffectPlayer;
    public MedalUpgradeView? upgradeView;

    /// <summary>
    /// Null until the first SetData, so handlers that need a god check it first.
    /// </summary>
    K75CharacterData? godData;

    /// <param name="isReset">The popup shows already, and its tabs stay as they are.</param>
    public void SetData(K75CharacterData god, bool isReset)
    {
        // Must be worked out before godData is overwritten. A tab change also passes isReset, but
        // with another god, so only an upgrade of the god already shown makes her numbers bounce.
        var hasGrown = godData == god && isReset;
        godData = god;
        // Tabs count from 0 and areas from 1, so area 3 lights tab 2. HandleOnClickGodTab adds the
        // 1 back.
        if (!isReset) godTabToggleCon?.Set((int)god.godArea - 1, report: false);
        ShowGod(god, hasGrown);
        ShowSkills(god);
        ShowPrice(god);
        upgradeView?.SetData(god);
    }

    protected override void OnStartUI()
    {
        if (godTabToggleCon != null) Events.Add(godTabToggleCon.Changed, HandleOnClickGodTab);
        // Medals change more than their own row, so the whole popup is painted again.
        if (upgradeView != null) Events.Add(upgradeView.Raised, () => Celebrate(sound: 2));
    }

    protected override void OnEnableUI()
    {
        Events.Add(NetworkEvent.Instance.On<rs_god_levelup_core>(), GodLevelUp);
        Events.Add(Money.money_update_event, OnMoney);
        // Unless whoever opens it asks for another.
        if (Characters.GodCharData is { } active) SetData(active, isReset: false);
    }

    void ShowGod(K75CharacterData god, bool hasGrown)
    {
        godFigure?.SetSpineCharacter(god);
        godFigure?.Stand();
        godIconSprite.SetSprite(emblems[(int)god.godArea]);
        godNameLabel.SetText(K75Text.Get(god.table?.LocalNameIndex ?? 0));
        Show(damageValueLabel, K75CharacterUtil.GetUIDisplayDamage(god));
        Show(godHpAndDamageIncreaseRate, $"+{god.godAreaKightHpAndDamageIncreaseRate}%");
        // The value is negated for the formatter and the text puts the sign back: a stored -5 goes
        // in as 5 and reads as a reduction of 5.
        Show(godSkillCooltimeReduce, $"-{K75CommonUtil.GetUIDisplay1000Mark(-god.godSkillCooltimeReduce, Point2, needOnlyNaturalNum: false)}%");
        Show(sealObtainAmountPercent, $"{god.artifactObtainAmountPercent:f2}%");
        godLevelLabel.SetText($"Lv.{god.godLv:n0}");
        godLevelBar.SetValue(god.godLv, K75PAM.Instant.GodMaxLevel);

        // Whoever has paid sees what it was for.
        void Show(UILabel? label, string text)
        {
            // Only a number whose text differs is written and bounces; the others stay still.
            if (label == null || label.Text == text) return;
            label.Text = text;
            if (hasGrown) label.Node.GetOrAdd<UIScaleEffecter>().Play();
        }
    }

    void ShowSkills(K75CharacterData god)
    {
        // The layout sets how many skills are shown, so tableSpecialSkill needs an entry, even a
        // null one, for each view.
        for (var i = 0; i < skillIconViews.Length; i++)
            if (god.tableSpecialSkill[i] is { } skill) skillIconViews[i].SetData(skill, GodSkills.isLockGodSpecialSkill(god, i));
        // Leaves the method when she has no such skill, so anything meant for every god belongs
        // above this line.
        if (CSpecialSkill_Manager.Instance.GetInfo(god.table?.ExSpecialSkillIndex ?? 0) is not { } extra) return;
        exSkillIcon.SetSprite(extra.AIconName);
        exSkillNameLabel.SetText(K75Text.Get(extra.SpSkillEXTitleLocalIndex));
        exSkillExplainLabel.SetText(K75Text.Get(extra.SpSkillEXDescLocalIndex));
    }

    void ShowPrice(K75CharacterData god)
    {
        // The price of the next single level. A stock equal to it is enough: 120 cores pay for a
        // price of 120.
        var cores = K75Formula.GetGodCoreCostByLevelUpCount(god.godLv, 1);
        if (god.godLv >= K75PAM.Instant.GodMaxLevel) levelUpBtn?.SetBtnMax();
        else levelUpBtn?.SetPrice(K75CommonUtil.GetUIDisplay1000Mark(cores, Point2, needOnlyNaturalNum: true), Money.GetValue(CurrencyType.PT_STONE_CORE) >= cores);
    }

    // Also when an answer comes after the player has gone on to the next god.
    void OnMoney(CurrencyType type, bool _)
    {
        if (type == CurrencyType.PT_STONE_CORE && godData != null) ShowPrice(godData);
    }

    void HandleOnClickGodTab(int index)
    {
        if (Characters.FindGodFromArea((CharacterArea)(index + 1)) is not { } god) return;
        // Closed at once under the new serial, so that no offer made for the former god can still
        // be clicked.
        levelUpBtnCon?.SetOpen(false, god.serialId, isInstantly: true);
        SetData(god, isReset: true);
    }

    // The rule tells the player what is missing.
    void HandleOnClickLevelUpBtn() => LevelUp(godData?.serialId ?? 0, 1);

    /// <summary>
    /// Takes a serial and a count, just what the quick buttons report in Clicked. It only sends the
    /// request; GodLevelUp handles the outcome.
    /// </summary>
    void LevelUp(long serial, int count)
    {
        if (Characters.FindGodFromSerialId(serial) is { } god) K75CharacterUtil.Net_rq_god_levelup_core(god, count);
    }

    void HandleOnClickGodLevelBonusInfo()
    {
        if (godData != null) Popups.RequestOpenPopUpUI<UI_PopUpGodLevelBonusInfo>(UI_TYPE.UI_POPUP_GOD_LEVEL_UP_BONUS_INFO)?.SetData(godData);
    }

    void HandleOnClickSkillExplain()
    {
        if (godData != null) Popups.RequestOpenPopUpUI<UI_PopupKnightSkillInfo>(UI_TYPE.UI_POPUP_KNIGHT_SKILL_INFO)?.SetSpecialSkillData(godData);
    }

    void GodLevelUp(rs_god_levelup_core answer)
    {
        // Refusals are dropped, and so is an answer for a god the player has since left by another
        // tab.
        if (answer.result != 0 || godData is not { } god || answer.serialno != god.serialId) return;
        // Capped by the levels still left: with cores for 30 levels and 12 to go, 12 are offered.
        // With 8 to go the offer falls below LevelUpOffer's least of 10, and the button closes.
        var count = Math.Min(K75CharacterUtil.GetCanGodLevelUpCount(god, out var price), K75PAM.Instant.GodMaxLevel - god.godLv);
        // Has to come before SetButtonConData, which ignores offers while closed.
        levelUpBtnCon?.SetOpen(true, god.serialId);
        levelUpBtnCon?.SetButtonConData(false, new LevelUpOffer(count, new(price)));
        coreLevelUpEffectPlayer?.PlayEffect();
        Celebrate(sound: 3);
    }

    void Celebrate(int sound)
    {
        // The same god with isReset true counts as grown, so the changed numbers bounce.
        if (godData != null) SetData(godData, isReset: true);
        godFigure?.Play("bowing"); // skills reach beyond her frame
        GeneralUtils.PlayUpgradePromotionSound(sound);
    }
}
