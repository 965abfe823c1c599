using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight's attack or skill, shown once on a small stage. It closes by itself.</summary>
public sealed class UI_PopupCharacterSkillPreview : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? titleLabel, mSkillTitleLabel, mSkillDescLabel;
    public SkillStage? Stage;

    /// <param name="name">Of the skill, and what it does.</param>
    public void SetData(K75CharacterData knight, CharacterSkillType type, string? name, string? description)
    {
        if (knight.table is not { } row) return;
        titleLabel.SetText(K75Text.Get(row.LocalNameIndex));
        mSkillTitleLabel.SetText(name);
        mSkillDescLabel.SetText(description);
        StopRoutines();
        Stage?.SetData(row, type == CharacterSkillType.NORMAL ? K75SkillType.Normal : K75SkillType.Active);
        Run(SkillPreviewAutoPlay());
    }

    internal override bool Swells => false;

    internal override void PlayOpenSound() => GeneralUtils.PlayButtonClickSound_Type2(1);

    protected override void OnEnableUI() => TweenAlpha.Start(Node, 0, 1);

    IEnumerator<Wait> SkillPreviewAutoPlay()
    {
        yield return Wait.Seconds(0.3f);
        Stage?.Perform();
        yield return Wait.Seconds(2.5f);
        TweenAlpha.Start(Node, 0.2f, 0);
        Stage?.SetAlpha(0.5f);
        yield return Wait.Seconds(0.2f);
        Popups.RequestClosePopUpUI(uiType, closeImmediately: true);
    }
}
