/*
 * Ties the three promotion windows of an artifact to one model, whose Open item and Picked
 * materials they share. The promotion popup opens the picker, which hands a choice back through
 * Promotions.Picked. Promotions.Done then leads to the success window, unless the item's rank is
 * still the same.
 */
namespace Hourgate.Game;

/// <summary>The next promotion of an artifact.</summary>
public sealed class UI_PopupArtifactPromotion : ItemPromotionPopup<MyArtifact>
{
    protected override K75InventoryModel<MyArtifact> Items => Models.mlArtifactInventory;
    /// <summary>
    /// The base class reads these by position: first the picker, then the success window.
    /// </summary>
    protected override (UI_TYPE, UI_TYPE) Windows => (UI_TYPE.UI_ARTIFACT_PROMOTION_SELECT_MATERIAL_POPUP, UI_TYPE.UI_ARTIFACT_PROMOTION_SUCCESS_POPUP);

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Busy<rq_artifact_promote>(Promote?.Button);
        Events.Add(NetworkEvent.Instance.On<rs_artifact_list>(), _ => OnList());
    }

    protected override int SetName(MyArtifact item) => item.ArtifactSetData?.SetLocalIndex ?? 0;
    protected override string EmptyPlace(int type) => GeneralUtils.ArtifactTabOffIconSprite(type);
    protected override void Ask(MyArtifact item, int[] materials) => Session.On_rq_artifact_promote(item, materials);
}

/// <summary>What gives its spare copies for it.</summary>
public sealed class UI_PopupSelectArtifactPromotionMaterial : ItemMaterialPopup<MyArtifact>
{
    protected override K75InventoryModel<MyArtifact> Items => Models.mlArtifactInventory;
}

/// <summary>It has worked.</summary>
public sealed class UI_PopupArtifactPromotionSuccess : ItemPromotionSuccessPopup<MyArtifact>
{
    protected override K75InventoryModel<MyArtifact> Items => Models.mlArtifactInventory;
    /// <summary>
    /// Closing the success window closes these too, at once and without their sound.
    /// </summary>
    protected override UI_TYPE[] Below => [UI_TYPE.UI_ARTIFACT_PROMOTION_POPUP, UI_TYPE.UI_ARTIFACT_UPGRADE_POPUP];
    protected override int Sound => 5;
}
