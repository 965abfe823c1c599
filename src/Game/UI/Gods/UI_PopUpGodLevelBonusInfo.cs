/*
 * Fills a popup with one god's level and bonuses, read from her data once per SetData call; it
 * listens to no events, so a later level-up shows only when SetData is called again.
 */
using Hourgate.Engine;
using static Hourgate.Game.DamagePointType;

namespace Hourgate.Game;

/// <summary>What a god's levels and upgrades are good for.</summary>
public sealed class UI_PopUpGodLevelBonusInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? levelLabel, nextStageInfoLabel;
    public UILabel? ObtainAmountArtifactValueLabel, GodMaxLevelValueLabel, GodDamageHPValueLabel;
    public UILabel? AreaKnightDamageHPValueLabel, ReduceSkillCooltimeValueLabel, DestructionGodAsisitTimeValueLabel;
    public TraitsView? Traits;

    public void SetData(K75CharacterData god)
    {
        var highest = K75PAM.Instant.GodMaxLevel;
        levelLabel.SetText(K75Text.Get("175002", god.godLv, highest));
        // Without a next stage the line is emptied, so no text from an earlier call remains.
        nextStageInfoLabel.SetText(Journey.NextLevelStage is { } stage ? K75Text.Get("175003", stage) : "");

        GodMaxLevelValueLabel.SetNumber(highest);
        // A god counts among her people, and so gains what they do.
        GodDamageHPValueLabel.SetText($"+{god.godAreaKightHpAndDamageIncreaseRate}%");
        AreaKnightDamageHPValueLabel.SetText($"+{god.godAreaKightHpAndDamageIncreaseRate}%");
        // Negated for the formatter, with the minus written in the text, as in UI_PopUpGodDetail:
        // a stored -5 is passed as 5.
        ReduceSkillCooltimeValueLabel.SetText($"-{K75CommonUtil.GetUIDisplay1000Mark(-god.godSkillCooltimeReduce, Point2, needOnlyNaturalNum: false)}%");
        ObtainAmountArtifactValueLabel.SetText($"+{god.artifactObtainAmountPercent:f2}%");
        DestructionGodAsisitTimeValueLabel.SetText($"+{god.destroyGodTime}%");
        // Traits come from her table row; without one that part is left untouched.
        if (god.table is { } row) Traits?.SetData(row);
    }
}
