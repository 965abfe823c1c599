/*
 * Fills a popup with one raid boss: name, level, hint, traits, combat figures and a row of skill
 * icons. Open passes the raid to SetData, which keeps the boss in a field and draws everything
 * with the attack chosen. A tap on an icon calls only SetSkillDesc, which reads the kept boss, so
 * SetData has to come before a tap can show his texts.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>The boss of a raid in full: who he is, how he fights, and what he can do.</summary>
public sealed class UI_PopUpRaidBossDetail : UI_PopupBase
{
    /// <summary>
    /// Positions in the row of icons, on which ShowSkills, SetSkillDesc and Special all rely; a
    /// change here must suit the order of the views in the layout.
    /// </summary>
    const int Attack = 0, Skill = 1; // then come the special skills

    // Bound by name from the layout.
    public RaidBossView? Boss;
    public TraitsView? Traits;
    public UISprite? damageIconSprite;
    public UILabel? raidTypeLabel, godNameLabel, godLevelLabel, Hint;
    public UILabel? damageValueLabel, hpValueLabel, attackSpeedLabel, moveSpeedLabel, criticalRatioLabel, criticalDamageLabel;
    public UILabel? physicalDefLabel, magicalDefLabel, avoidRatioLabel;
    public SkillIconView[] skillIconViews = [];
    public UILabel? skillNameLabel, skillExplainLabel;

    K75CharacterData? boss;

    public static void Open(RaidInfo? raid)
    {
        if (raid != null) Popups.RequestOpenPopUpUI<UI_PopUpRaidBossDetail>(UI_TYPE.UI_RAID_BOSS_DETAIL_POPUP)?.SetData(raid);
    }

    public void SetData(RaidInfo raid)
    {
        boss = raid.BossData;
        // Without boss data or its table row nothing is drawn, and the labels keep what they had.
        if (boss?.table is not { } row) return;
        Boss?.SetData(raid);
        raidTypeLabel.SetText(GeneralUtils.RaidRarityTypeName(raid.RarityType));
        raidTypeLabel.SetColour(GeneralUtils.RaidRarityTypeColor(raid.RarityType));
        godNameLabel.SetText(K75Text.Get(row.LocalNameIndex));
        godLevelLabel.SetText(K75Text.Get("260222", raid.LevelTable?.RaidLevel));
        Hint.SetText(RaidBossInfo.Hint(raid, 0));
        Traits?.SetData(row);
        ShowStats(boss, row);
        ShowSkills(boss);
        // Chosen anew for each boss, or the text and the mark would stay with the skill looked at
        // before.
        SetSkillDesc(Attack);
    }

    protected override void OnStartUI()
    {
        // The loop variable is a fresh one in each pass, so each handler keeps the position of its
        // own icon.
        foreach (var (i, view) in skillIconViews.Index()) Events.Add(view.Node.GetOrAdd<UIButton>().Clicked, () => SetSkillDesc(i));
    }

    void ShowStats(K75CharacterData boss, BS_BASE_CHARACTER row)
    {
        damageIconSprite.SetSprite(GetCharacterAttackDamageTypeSpriteName(row));
        damageValueLabel.SetText(GetUIDisplayDamage(boss));
        hpValueLabel.SetText(GetUIDisplayHp(boss));
        attackSpeedLabel.SetText(GetUIDisplayAttackSpeed(boss));
        moveSpeedLabel.SetText(GetUIDisplayMoveSpeed(boss));
        criticalRatioLabel.SetText(GetUIDisplayCriticalRatio(boss));
        criticalDamageLabel.SetText(GetUIDisplayCriticialDamage(boss));
        physicalDefLabel.SetText(GetUIDisplayPhysicalDefense(boss));
        magicalDefLabel.SetText(GetUIDisplayMagicalDefense(boss));
        avoidRatioLabel.SetText(GetUIDisplayAvoidRatio(boss));
    }

    void ShowSkills(K75CharacterData boss)
    {
        // The first two icons come from the same tableSkill row, the normal one from NIconName and
        // the other from AIconName; the rest have a row each.
        foreach (var (i, view) in skillIconViews.Index())
            view.SetData(i == Attack ? boss.tableSkill?.NIconName : i == Skill ? boss.tableSkill?.AIconName : Special(boss, i)?.AIconName, 0, isLock: false);
    }

    void SetSkillDesc(int index)
    {
        foreach (var (i, view) in skillIconViews.Index()) view.Chosen.Show(i == index);
        var (name, text) = index switch
        {
            Attack => (boss?.tableSkill?.NNameLocalIndex, boss?.tableSkill?.NDescLocalIndex),
            Skill => (boss?.tableSkill?.ANameLocalIndex, boss?.tableSkill?.ADescLocalIndex),
            _ => (Special(boss, index)?.ANameLocalIndex, Special(boss, index)?.ADescLocalIndex),
        };
        skillNameLabel.SetText(K75Text.Get(name ?? 0));
        // The boss's total skill percent goes along as the argument for the text, so the
        // description can name his present figure.
        skillExplainLabel.SetText(K75Text.Get($"{text}", boss?.mainStat.totalCharacterSkillPercent));
    }

    /// <summary>
    /// Takes the two fixed icons off the position: 2 gives entry 0, and 3 gives entry 1. Anything
    /// below 2 would be negative, so callers deal with Attack and Skill first.
    /// </summary>
    static BS_BASE_SPECIAL_SKILL? Special(K75CharacterData? boss, int index) => boss?.tableSpecialSkill[index - Skill - 1];
}
