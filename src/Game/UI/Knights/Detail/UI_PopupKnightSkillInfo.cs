/*
 * Lists the skill steps of one character and describes the one that is tapped, with separate lists
 * for knights and gods. Open stores the character and shows the matching list. A knight's steps
 * are gathered by OnTab, which runs when the tab controller reports a change, while for a god
 * SkillOf works out skill and step from the index alone. Both ways lead to Choose, which redraws
 * the visible list and fills the labels. The row callbacks read the same charData, steps and
 * chosen as the labels do.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Every step of somebody's skills, and what opens it: of a knight those that work by themselves, of a god all three.
/// </summary>
public sealed class UI_PopupKnightSkillInfo : UI_PopupBase
{
    static readonly Colour reached = Colour.FromRgb(0xa3e07f), ahead = Colour.FromRgb(0xcfc8dc);

    // Bound by name from the layout.
    public UIToggleController? tabMenuCon;
    public Node? Hint; // in place of the tabs where there is only one
    public UIWrapContentController? knightSkills, godSkills;
    public UILabel? titleLabel, skillNameLabel, skillDescLabel, explainLabel1, explainLabel2;
    public Node? skillNoticeLabel;

    K75CharacterData? charData;
    SkillTreeInfo[] steps = []; // of a knight, on the open tab
    int chosen;

    UIWrapContentController? Shown => charData?.characterType == CharacterType.GOD ? godSkills : knightSkills;

    public void SetData(K75CharacterData knight)
    {
        Open(knight, "143010");
        ShowTabs(knight.CanEverAwaken);
        tabMenuCon?.Reset(0);
    }

    /// <summary>Shows every step of a god's three skills, and what opens it.</summary>
    public void SetSpecialSkillData(K75CharacterData god)
    {
        Open(god, "1300800");
        ShowTabs(false);
        // The first skill's number of steps stands for every skill, so the others need at least as
        // many levels: 5 levels and 3 skills make 15 cells. Without a first skill the list is
        // empty.
        godSkills?.Reset((god.tableSpecialSkill[0]?.AEffectActiveLevel_Raw.Length ?? 0) * BS_BASE_CHARACTER.SpecialSkillCount);
        Choose(0);
    }

    protected override void OnStartUI()
    {
        if (tabMenuCon != null) Events.Add(tabMenuCon.Changed, OnTab);
        knightSkills?.SetOnItemUpdate<SkillIconView>(ShowKnightStep);
        godSkills?.SetOnItemUpdate<SkillIconView>(ShowGodStep);
        // Icons in the hidden list are wired too, since either list may be shown later. The
        // handler reads dataIndex at the click, as an icon can be given another step by then.
        foreach (var view in Node.GetAllBelow<SkillIconView>(hidden: true))
            Events.Add(view.Node.GetOrAdd<UIButton>().Clicked, () => Choose(view.dataIndex));
    }

    void Open(K75CharacterData character, string title)
    {
        charData = character;
        titleLabel.SetText(K75Text.Get(title));
        var isGod = character.characterType == CharacterType.GOD;
        knightSkills.Show(!isGod);
        godSkills.Show(isGod);
    }

    void ShowTabs(bool shown)
    {
        tabMenuCon.Show(shown);
        Hint.Show(!shown);
    }

    void OnTab(int tab)
    {
        var standard = K75PAM.Instant.KnightStandardPassiveMaxLevel;
        // This compares (tab == 0) with (skillGrade <= standard), as <= binds tighter than ==. If
        // the standard maximum were 4, the first tab would keep grades up to 4 and the other those
        // from 5 on.
        steps = [.. (charData?.tablePassive?.SkillTreeInfoList ?? []).Where(step => tab == 0 == step.skillGrade <= standard)];
        chosen = 0;
        knightSkills?.Reset(steps.Length);
        Choose(0);
    }

    /// <summary>
    /// The awakening named for a sleeping step is rounded down: one and two grades past the
    /// standard maximum give (1 + 1) / 2 = 1 and (2 + 1) / 2 = 1, three and four give 2.
    /// </summary>
    void ShowKnightStep(SkillIconView view, int index)
    {
        if (charData is not { } knight || PassiveOf(index) is not { } passive) return;
        var step = steps[index];
        var effect = CSysEffect_Manager.Instance.GetInfo(passive.SysEffectIndex);
        var isAsleep = !PassiveSkillInfo.IsOpenedPassiveSkillForAwake(knight.awakeningLv, step.skillGrade - 1);
        // The flag is set while the awakening hasn't opened the step or goldLv is below its level.
        // The colour of the level text goes by upgradeLv instead, so the two can differ.
        view.SetData(effect?.UIPassiveImageIcon, step.skillGrade, isAsleep || knight.goldLv < step.requireLevel, effect?.Target ?? default);
        // Two steps to each awakening.
        view.Level.SetText(isAsleep
            ? K75Text.Get("630051", (step.skillGrade - K75PAM.Instant.KnightStandardPassiveMaxLevel + 1) / 2)
            : $"Lv.{step.requireLevel:n0}");
        view.Level.SetColour(knight.upgradeLv >= step.requireLevel ? reached : ahead);
        view.Chosen.Show(index == chosen);
    }

    void ShowGodStep(SkillIconView view, int index)
    {
        if (charData is not { } god || SkillOf(god, index, out var step) is not { } skill) return;
        // The step counts from 0 because it indexes the raw arrays; players see it from 1.
        var level = skill.AEffectActiveLevel_Raw[step];
        view.SetData(skill.AIconName, step + 1, god.godLv < level);
        view.Level.SetText($"Lv.{level:n0}");
        view.Level.SetColour(god.godLv >= level ? reached : ahead);
        view.Chosen.Show(index == chosen);
    }

    void Choose(int index)
    {
        if (charData is not { } character) return;
        // Stored before the list is renewed, because the row callbacks compare their index with it
        // to mark the chosen icon.
        chosen = index;
        Shown?.Renew();
        if (character.characterType == CharacterType.GOD) DescribeGodStep(character, index);
        else DescribeKnightStep(character, index);
    }

    void DescribeKnightStep(K75CharacterData knight, int index)
    {
        // On a tab without steps index 0 finds nothing, and the labels keep their text.
        if (PassiveOf(index) is not { } passive) return;
        var step = steps[index];
        var isUpgraded = knight.upgradeLv >= step.requireLevel;
        skillNameLabel.SetText($"{K75Text.Get(passive.NameLocalIndex)} {K75CommonUtil.GetRomanNumber(step.skillGrade)}");
        skillDescLabel.SetText(K75CharacterUtil.DescribePassive(passive, passive.GetValueByLevel(step.requireLevel), isUpgraded));
        explainLabel1.SetText(K75Text.Get("143011", step.requireLevel));
        explainLabel2.SetText(K75Text.Get("143012", step.requireLevel));
        explainLabel2.Show(!isUpgraded);
        skillNoticeLabel.Show(isUpgraded);
    }

    void DescribeGodStep(K75CharacterData god, int index)
    {
        if (SkillOf(god, index, out var step) is not { } skill) return;
        var buffs = skill.ABuffSysInfo;
        skillNameLabel.SetText($"{K75Text.Get(skill.ANameLocalIndex)} {K75CommonUtil.GetRomanNumber(step + 1)}");
        // The text takes the skill's own value and those of its first two buffs, so a god's skill
        // needs at least two buffs, each with a value for this step.
        skillDescLabel.SetText(K75Text.Get($"{skill.ADescLocalIndex}", skill.AEffectValuePercent_Raw[step], buffs[0].BuffSysValuePercent_Raw[step], buffs[1].BuffSysValuePercent_Raw[step]));
        explainLabel1.SetText(K75Text.Get("1300801", skill.AEffectActiveLevel_Raw[step]));
        explainLabel2.SetText(K75Text.Get("1300802"));
        explainLabel2.Show();
        skillNoticeLabel.Show(false);
    }

    PassiveSkillInfo? PassiveOf(int index) =>
        charData != null && index >= 0 && index < steps.Length ? K75CharacterUtil.GetCharacterPassiveSkillInfo(charData, steps[index].passvieIndex) : null;

    /// <summary>A column for each skill, and a row for each step.</summary>
    static BS_BASE_SPECIAL_SKILL? SkillOf(K75CharacterData god, int index, out int step)
    {
        (step, var column) = Math.DivRem(index, BS_BASE_CHARACTER.SpecialSkillCount);
        // With three columns, index 7 gives step 2 and column 1: the third step of the second
        // skill.
        return god.tableSpecialSkill[column];
    }
}
