/*
 * Draws the knight's skill icons and describes the chosen one. ShowSkills fills the icons from his
 * tables and levels; SelectSkill marks one and writes the labels itself for the attack and the
 * active skill, or leaves them to DescribePassive. The choice is kept in chosen, so that Refresh
 * can write the same skill anew after his levels change. The knight comes from charData, which the
 * whole popup shares.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The numbers are indices into skillIconViews, and the order is relied on: whatever lies above
/// ACTIVE is a passive. Its place is the index less PASSIVE1, so icon 4 is passive 2, counted from
/// 0.
/// </summary>
public enum CharacterSkillType { NONE = -1, NORMAL, ACTIVE, PASSIVE1, PASSIVE2, PASSIVE3, PASSIVE4 }

// His attack, his skill and four that work by themselves; below them what the chosen one does.
public sealed partial class UI_PopUpCharacterDetail
{
    // Bound by name from the layout.
    public SkillIconView[] skillIconViews = []; // by CharacterSkillType
    public UILabel? skillNameLabel, skillExplainLabel, skillOpensLabel;
    public Node? skillEffectLabel, skillPreviewBtn, exSkillInfoBtnObj;
    public UISprite? exSkillIcon;

    CharacterSkillType chosen = CharacterSkillType.NONE;

    void ShowSkills(K75CharacterData knight)
    {
        if (knight.tableSkill is not { } skills) return;
        for (var i = 0; i < skillIconViews.Length; i++)
        {
            var view = skillIconViews[i];
            if (i == (int)CharacterSkillType.NORMAL) view.SetData(skills.NIconName, 0, isLock: false);
            else if (i == (int)CharacterSkillType.ACTIVE) view.SetData(skills.AIconName, 0, isLock: false);
            else if (K75CharacterUtil.GetCharacterPassiveSkillInfo(knight, i - (int)CharacterSkillType.PASSIVE1) is { } passive)
            {
                var effect = CSysEffect_Manager.Instance.GetInfo(passive.SysEffectIndex);
                var isLock = passive.IsLock(knight.goldLv);
                view.SetData(effect?.UIPassiveImageIcon, passive.GetCurrentLevel(knight.goldLv, knight.awakeningLv), isLock, effect?.Target ?? default);
                // Replaces the grade with the first level at which the passive becomes active.
                if (isLock) view.SetGrade($"Lv.{passive.ActiveLevels[0]}");
            }
        }
        var extra = ExtraSkill(knight);
        exSkillInfoBtnObj.Show(extra != null);
        exSkillIcon.SetSprite(extra?.AIconName);
    }

    void SelectSkill(int index)
    {
        if (charData is not { tableSkill: { } skills } knight) return;
        chosen = (CharacterSkillType)index;
        for (var i = 0; i < skillIconViews.Length; i++) skillIconViews[i].Chosen.Show(i == index);
        // Passives have no preview.
        skillPreviewBtn.Show(chosen <= CharacterSkillType.ACTIVE);
        if (chosen > CharacterSkillType.ACTIVE)
        {
            if (K75CharacterUtil.GetCharacterPassiveSkillInfo(knight, index - (int)CharacterSkillType.PASSIVE1) is { } passive) DescribePassive(knight, passive, index - (int)CharacterSkillType.PASSIVE1);
            return;
        }
        // Nobody reckons the stats of those who are only looked at.
        var chance = isShowOnlySoulStone ? K75PAM.Instant.MBCharacterSkillPercent(knight.tableIndex) : knight.mainStat.totalCharacterSkillPercent;
        var (name, text) = chosen == CharacterSkillType.ACTIVE ? (skills.ANameLocalIndex, skills.ADescLocalIndex) : (skills.NNameLocalIndex, skills.NDescLocalIndex);
        skillNameLabel.SetText(K75Text.Get(name));
        skillExplainLabel.SetText(K75Text.Get($"{text}", chance));
        // Clears what DescribePassive may have left from the skill chosen before.
        skillOpensLabel.SetText("");
        skillEffectLabel.Show(false);
    }

    void DescribePassive(K75CharacterData knight, PassiveSkillInfo passive, int place)
    {
        var step = passive.GetCurrentLevel(knight.goldLv, knight.awakeningLv);
        // Upgrades that have come as far as the levels make it worth more.
        var isUpgraded = passive.GetCurrentLevel(knight.upgradeLv, knight.awakeningLv) >= Math.Max(1, step);
        var value = step == 0 ? passive.GetStandardValue() : passive.GetValueByLevel(knight.goldLv, knight.awakeningLv);
        skillNameLabel.SetText($"{K75Text.Get(passive.NameLocalIndex)} {K75CommonUtil.GetRomanNumber(Math.Max(1, step))}");
        skillExplainLabel.SetText(K75CharacterUtil.DescribePassive(passive, value, isUpgraded));
        skillEffectLabel.Show(isUpgraded);

        // Takes the first match in the table's order, so the entries of a place must stand by
        // rising grade for this to be the nearest step.
        var next = knight.tablePassive?.SkillTreeInfoList.FirstOrDefault(entry => entry.passvieIndex == place && entry.skillGrade > step);
        // Empty when no step is left, or when the next one needs an awakening that he can never
        // have. If he can, the awakening is named; otherwise the level required, worded
        // differently for the first step and later ones.
        skillOpensLabel.SetText(next == null ? ""
            : !PassiveSkillInfo.IsOpenedPassiveSkillForAwake(knight.awakeningLv, step) ? knight.CanEverAwaken ? K75Text.Get("skill.awakens") : ""
            : K75Text.Get(step == 0 ? "skill.opens" : "skill.next", next.requireLevel));
    }

    void HandleOnClickCharSkillPreviewBtn()
    {
        // Passes on the label texts as SelectSkill last wrote them, so they match the chosen
        // skill.
        if (charData != null) Popups.RequestOpenPopUpUI<UI_PopupCharacterSkillPreview>(UI_TYPE.UI_POPUP_CHARACTER_SKILL_PREVIEW)?.SetData(charData, chosen, skillNameLabel?.Text, skillExplainLabel?.Text);
    }

    /// <summary>
    /// Null when he has no such skill, which hides the button and makes its click do nothing.
    /// </summary>
    static BS_BASE_SPECIAL_SKILL? ExtraSkill(K75CharacterData knight) => CSpecialSkill_Manager.Instance.GetInfo(knight.table?.ExSpecialSkillIndex ?? 0);

    void HandleOnClickSkillDetailInfo()
    {
        if (charData != null) Popups.RequestOpenPopUpUI<UI_PopupKnightSkillInfo>(UI_TYPE.UI_POPUP_KNIGHT_SKILL_INFO)?.SetData(charData);
    }

    void HandleOnClickExSkillDetailInfo()
    {
        if (charData != null && ExtraSkill(charData) is { } skill) Popups.RequestOpenPopUpUI<UI_PopupExSkillDetailInfo>(UI_TYPE.UI_POPUP_EX_SKILL_DETAIL_INFO)?.SetData(skill);
    }
}
