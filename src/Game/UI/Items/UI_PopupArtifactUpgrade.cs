/*
 * Shows one artifact through the shared upgrade popup, giving it the artifact inventory, texts,
 * set, price and level request. Open asks for the window and hands it the item. While it is
 * enabled, a level-up goes to OnLevelUp with its sound; promotions, resets and changes to the list
 * only redraw.
 */
namespace Hourgate.Game;

/// <summary>An artifact and its levels.</summary>
public sealed class UI_PopupArtifactUpgrade : ItemUpgradePopup<MyArtifact>
{
    protected override K75InventoryModel<MyArtifact> Items => Models.mlArtifactInventory;
    protected override (UI_TYPE, UI_TYPE) Windows => (UI_TYPE.UI_ARTIFACT_RESET_POPUP, UI_TYPE.UI_ARTIFACT_PROMOTION_POPUP);
    protected override (string, string, string) Refusals => ("173514", "173515", "173517");

    /// <summary>Opens it for an artifact of the player's, or for one of the tables, which can only be looked at.</summary>
    public static void Open(Artifact? item)
    {
        if (item != null) Popups.RequestOpenPopUpUI<UI_PopupArtifactUpgrade>(UI_TYPE.UI_ARTIFACT_UPGRADE_POPUP)?.Set(item);
    }

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Add(ReferenceManager.Instant.ArtifactLevelUp, () => OnLevelUp(sound: 4));
        Events.Add(ReferenceManager.Instant.ArtifactPromote, Refresh);
        Events.Add(ReferenceManager.Instant.ArtifactReset, Refresh);
        Events.Add(NetworkEvent.Instance.On<rs_artifact_list>(), _ => Refresh());
        Events.Add(NetworkEvent.Instance.On<rs_artifact_add>(), _ => Refresh());
    }

    /// <summary>
    /// An artifact without set data is looked up under index 0, and an index that the table lacks
    /// gives null. The steps are filled in either way. The cast needs an Artifact, whoever calls.
    /// </summary>
    protected override ItemSet? SetOf(UpgradableItem item, out ReadOnlySpan<int> steps)
    {
        steps = BS_DATA.ArtifactSetEffectCount;
        return K75TableUtil.Instant.dicAllArtifactSet.GetValueOrDefault(((Artifact)item).ArtifactSetData?.Index ?? 0);
    }

    protected override double Price(UpgradableItem item) => GeneralUtils.GetLevelUpCurrencyAmount(item.Grade, item.Level, isEquipment: false);
    protected override void AskForLevel(MyArtifact mine) => Session.On_rq_artifact_levelup(mine);
}
