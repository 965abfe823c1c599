using Hourgate.Engine;
using static Hourgate.Game.DamagePointType;

namespace Hourgate.Game;

/// <summary>The god of each people behind a tab: how strong it is, what it can do, and what cores and medals make of it.</summary>
public sealed class UI_PopUpGodDetail : UI_PopupBase
{
    [Sprite] static readonly Choice<string> emblems = new(1,
        "ui_group_icon_big_human", "ui_group_icon_big_velishty", "ui_group_icon_big_wolf", "god_afri_big") { Fallback = "" };

    // Bound by name from the layout.
    public UIToggleController? godTabToggleCon;
    public Figure? godFigure;
    public UISprite? godIconSprite, exSkillIcon;
    public UILabel? godNameLabel, damageValueLabel, godHpAndDamageIncreaseRate, godSkillCooltimeReduce, sealObtainAmountPercent;
    public UILabel? exSkillNameLabel, exSkillExplainLabel, godLevelLabel, godUpgradeLevelLabel;
    public UIProgressBar? godLevelBar;
    public SkillIconViewEx[] skillIconViews = [];
    public UIButtonLayoutController? levelUpBtn, upgradeBtn;
    public UILevelUpButtonContoller? levelUpBtnCon, upgradeController;
    public UIEffectPlayer? coreLevelUpEffectPlayer, upgradeEffectPlayer;

    K75CharacterData? godData;

    static K75CharacterModel Characters => K75ModelManager.Instant.mlCharacter;

    /// <param name="isReset">The popup shows already, and its tabs stay as they are.</param>
    public void SetData(K75CharacterData god, bool isReset)
    {
        var hasGrown = godData == god && isReset;
        godData = god;
        if (!isReset) godTabToggleCon?.Set((int)god.godArea - 1, report: false);
        ShowGod(god, hasGrown);
        ShowSkills(god);
        ShowPrices(god);
    }

    protected override void OnStartUI()
    {
        if (godTabToggleCon != null) Events.Add(godTabToggleCon.Changed, HandleOnClickGodTab);
        if (godFigure != null) Events.Add(godFigure.Completed, animation => { if (animation != "idle") godFigure.Play("idle", true); });
    }

    protected override void OnEnableUI()
    {
        Events.Add(NetworkEvent.Instance.On<rs_god_levelup_core>(), GodLevelUp);
        Events.Add(NetworkEvent.Instance.On<rs_char_levelup_dragonstone>(), GodUpgrade);
        Events.Add(K75ModelManager.Instant.mlMoney.money_update_event, OnMoney);
        // Unless whoever opens it asks for another.
        if (Characters.GodCharData is { } active) SetData(active, isReset: false);
    }

    void ShowGod(K75CharacterData god, bool hasGrown)
    {
        if (godFigure != null) godFigure.FigureName = god.prefabName;
        godIconSprite.SetSprite(emblems[(int)god.godArea]);
        godNameLabel.SetText(K75Text.Get(god.table?.LocalNameIndex ?? 0));
        Show(damageValueLabel, K75CharacterUtil.GetUIDisplayDamage(god));
        Show(godHpAndDamageIncreaseRate, $"+{god.godAreaKightHpAndDamageIncreaseRate}%");
        Show(godSkillCooltimeReduce, $"-{K75CommonUtil.GetUIDisplay1000Mark(-god.godSkillCooltimeReduce, Point2, needOnlyNaturalNum: false)}%");
        Show(sealObtainAmountPercent, $"{god.artifactObtainAmountPercent:f2}%");
        godLevelLabel.SetText($"Lv.{god.godLv:n0}");
        godLevelBar.SetValue(god.godLv, K75PAM.Instant.GodMaxLevel);
        godUpgradeLevelLabel.SetText($"Lv.{god.upgradeLv:n0}");
        godUpgradeLevelLabel.Show(god.upgradeLv != 0);

        // Whoever has paid sees what it was for.
        void Show(UILabel? label, string text)
        {
            if (label == null || label.Text == text) return;
            label.Text = text;
            if (hasGrown) label.Node.GetOrAdd<UIScaleEffecter>().Play();
        }
    }

    void ShowSkills(K75CharacterData god)
    {
        for (var i = 0; i < skillIconViews.Length; i++)
            if (god.tableSpecialSkill[i] is { } skill) skillIconViews[i].SetData(skill, GodSkills.isLockGodSpecialSkill(god, i));
        if (CSpecialSkill_Manager.Instance.GetInfo(god.table?.ExSpecialSkillIndex ?? 0) is not { } extra) return;
        exSkillIcon.SetSprite(extra.AIconName);
        exSkillNameLabel.SetText(K75Text.Get(extra.SpSkillEXTitleLocalIndex));
        exSkillExplainLabel.SetText(K75Text.Get(extra.SpSkillEXDescLocalIndex));
    }

    void ShowPrices(K75CharacterData god)
    {
        upgradeBtn?.SetPrice(Price(K75CharacterUtil.GetStoneByLevelUpCount(god, 1)), K75CharacterUtil.isPossibleStoneLevelUp(god, 1));
        var cores = K75Formula.GetGodCoreCostByLevelUpCount(god.godLv, 1);
        if (god.godLv >= K75PAM.Instant.GodMaxLevel) levelUpBtn?.SetBtnMax();
        else levelUpBtn?.SetPrice(Price(cores), K75ModelManager.Instant.mlMoney.GetValue(CurrencyType.PT_STONE_CORE) >= cores);

        static string Price(double amount) => K75CommonUtil.GetUIDisplay1000Mark(amount, Point2, needOnlyNaturalNum: true);
    }

    // Also when an answer comes after the player has gone on to the next god.
    void OnMoney(CurrencyType type, bool _)
    {
        if (type is CurrencyType.PT_STONE_CORE or CurrencyType.PT_STONE_MEDAL && godData != null) ShowPrices(godData);
    }

    void HandleOnClickGodTab(int index)
    {
        if (Characters.FindGodFromArea((CharacterArea)(index + 1)) is not { } god) return;
        levelUpBtnCon?.SetOpen(false, god.serialId, isInstantly: true);
        upgradeController?.SetOpen(false, god.serialId, isInstantly: true);
        SetData(god, isReset: true);
    }

    // The rule tells the player what is missing.
    void HandleOnClickLevelUpBtn() => LevelUp(godData?.serialId ?? 0, 1);
    void HandleOnClickUpgradeBtn() => Upgrade(godData?.serialId ?? 0, 1);

    void LevelUp(long serial, int count)
    {
        if (Characters.FindGodFromSerialId(serial) is { } god) K75CharacterUtil.Net_rq_god_levelup_core(god, count);
    }

    void Upgrade(long serial, int count)
    {
        if (Characters.FindGodFromSerialId(serial) is { } god) K75CharacterUtil.Net_Rq_CharacterDragonStone_Level_Up(god, count);
    }

    void HandleOnClickGodLevelBonusInfo()
    {
        if (godData != null) PopupButton.Open<UI_PopUpGodLevelBonusInfo>(UI_TYPE.UI_POPUP_GOD_LEVEL_UP_BONUS_INFO)?.SetData(godData);
    }

    void GodLevelUp(rs_god_levelup_core answer)
    {
        if (answer.result != 0 || godData is not { } god || answer.serialno != god.serialId) return;
        var count = Math.Min(K75CharacterUtil.GetCanGodLevelUpCount(god, out var price), K75PAM.Instant.GodMaxLevel - god.godLv);
        levelUpBtnCon?.SetOpen(true, god.serialId);
        levelUpBtnCon?.SetButtonConData(false, new LevelUpOffer(count, new(price)));
        Celebrate(god, coreLevelUpEffectPlayer, sound: 3);
    }

    void GodUpgrade(rs_char_levelup_dragonstone answer)
    {
        if (answer.result != 0 || godData is not { } god || answer.serialno != god.serialId) return;
        var step = K75CharacterUtil.GetCanStoneLevelUpCount(god, out _);
        upgradeController?.SetOpen(true, god.serialId);
        upgradeController?.SetButtonConData(false, Offer(K75PAM.Instant.MBCharacterDragonStoneUpgradeUnit), Offer(K75PAM.Instant.MBCharacterDragonStoneUpgradeUnit_v2));
        Celebrate(god, upgradeEffectPlayer, sound: 2);

        // The parameters are the least and the most levels of a button.
        LevelUpOffer Offer(Func<int, int> levels)
        {
            var price = K75CharacterUtil.GetMaxStoneLevelUpStep(god, step, out var count, levels(1));
            return new(count, new(price), levels(0));
        }
    }

    void Celebrate(K75CharacterData god, UIEffectPlayer? effect, int sound)
    {
        SetData(god, isReset: true);
        effect?.PlayEffect();
        godFigure?.Play("skill2", false);
        GeneralUtils.PlayUpgradePromotionSound(sound);
    }
}
