using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>All sets of artifacts, and how far those of the player raise the knights' highest level.</summary>
public sealed class ArtifactLibrary : SetLibrary<MyArtifact>
{
    public UILabel? ArtifactGoldMaxBonusLabel; // bound by name from the layout

    protected override K75InventoryModel<MyArtifact> Items => Models.mlArtifactInventory;
    protected override IEnumerable<ItemSet> Sets => K75TableUtil.Instant.LibrarySortedAllArtifactSets;
    protected override int Count => CArtifactItem_Manager.Instance.GetInfoList().Count;
    protected override void Open(UpgradableItem item) => UI_PopupArtifactUpgrade.Open((Artifact)item);

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        ArtifactGoldMaxBonusLabel.SetText($"+{Models.mlArtifactInventory.ArtifactTotalKnightBonusGoldLevelAmount:n0}");
    }
}
