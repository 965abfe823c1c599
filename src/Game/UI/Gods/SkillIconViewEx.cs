using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One of a god's special skills: what it does at the god's present level, or which level opens it.</summary>
public sealed class SkillIconViewEx : UIViewBase
{
    static readonly Colour open = Colour.FromRgb(0xf2b84b), locked = Colour.FromRgb(0x9b91b3);

    // Bound by name from the layout.
    public UISprite? iconSprite, lockSprite;
    public UILabel? skillNameLabel, skillLevelLabel, skillDescLabel, skillConditionLabel;
    public UIEffectPlayer? effectPlayer;

    int step;

    public void SetData(BS_BASE_SPECIAL_SKILL skill, bool isLock)
    {
        var reached = isLock ? 0 : skill.Order_AEffectValuePercent + 1;
        // It has grown before the player's eyes.
        if (dataIndex == skill.Index && reached > step) effectPlayer?.PlayEffect();
        (dataIndex, step) = (skill.Index, reached);

        iconSprite.SetSprite(skill.AIconName);
        skillNameLabel.SetText(K75Text.Get(skill.ANameLocalIndex));
        skillNameLabel.SetColour(isLock ? locked : open);
        var buffs = skill.ABuffSysInfo;
        skillDescLabel.SetText(K75Text.Get($"{skill.ADescLocalIndex}", skill.AEffectValuePercent, buffs[0].BuffSysValuePercent, buffs[1].BuffSysValuePercent));
        skillLevelLabel.SetText(K75CommonUtil.GetRomanNumber(skill.Order_AEffectValuePercent + 1));
        skillLevelLabel.SetColour(isLock ? locked : open);
        lockSprite.Show(isLock);
        skillConditionLabel.Show(isLock);
        skillConditionLabel.SetText(K75Text.Get("skill.opens", skill.AEffectActiveLevel));
    }
}
