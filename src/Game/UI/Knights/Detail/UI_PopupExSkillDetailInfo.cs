using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The extra skill of a knight, and whom it turns him into.</summary>
public sealed class UI_PopupExSkillDetailInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UISprite? skillImage;
    public UILabel? skillTitleLabel, skillDescLabel;

    public void SetData(BS_BASE_SPECIAL_SKILL skill)
    {
        skillImage.SetSprite(skill.SpSkillEXImagePath);
        skillTitleLabel.SetText(K75Text.Get(skill.SpSkillEXTitleLocalIndex));
        skillDescLabel.SetText(K75Text.Get(skill.SpSkillEXDescLocalIndex));
    }
}
