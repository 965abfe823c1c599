using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A god who may go with the hero in his next life.</summary>
public sealed class GodSelectionToggle : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Icon;
    public UILabel? nameLabel, coreLabel, upgradeLabel;

    public void SetData(K75CharacterData god)
    {
        Icon.SetSprite(god.table?.UIListIconName);
        nameLabel.SetText(GeneralUtils.CharAreaName(god.godArea));
        coreLabel.SetText($"Lv.{god.godLv:n0}");
        upgradeLabel.SetText($"Lv.{god.upgradeLv:n0}");
    }
}
