using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What is told of a knight. It is the same of all.</summary>
public sealed class UI_PopupCharacterStory : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? titleLabel, StoryTitleLabel, StoryDescLabel;
    public KnightCardView? Portrait;

    public void SetData(K75CharacterData character)
    {
        titleLabel.SetText(K75Text.Get(character.table?.LocalNameIndex ?? 0));
        StoryTitleLabel.SetText(K75Text.Get("스토리"));
        StoryDescLabel.SetText(K75Text.Get("이야기이야기이야기이야기이야기이야기 이야기이야기이야기"));
        Portrait?.SetData(character);
    }
}
