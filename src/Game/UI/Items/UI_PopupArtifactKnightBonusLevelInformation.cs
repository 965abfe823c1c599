using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How far artifacts raise the highest level that gold can buy for knights.</summary>
public sealed class UI_PopupArtifactKnightBonusLevelInformation : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? ArtifactBonusLevelLabel, TotalBonusLevelLabel;

    protected override void OnEnableUI()
    {
        var artifacts = Models.mlArtifactInventory;
        ArtifactBonusLevelLabel.SetText($"{artifacts.dicIndexMyArtifact.Count:n0}");
        TotalBonusLevelLabel.SetText($"+Lv.{artifacts.ArtifactTotalKnightBonusGoldLevelAmount}/{K75ArtifactModel.MAX_ARTIFACT_KNIGHT_BONUS_GOLD_LEVEL}");
    }
}
