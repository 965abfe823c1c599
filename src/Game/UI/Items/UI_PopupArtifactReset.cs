/*
 * Supplies the artifact side of the reset popup: the inventory it draws on, the price by grade and
 * level, and the request that goes out. OnEnableUI ties the list answer and the reset event to the
 * inherited handlers.
 */
namespace Hourgate.Game;

/// <summary>Takes the levels of an artifact back.</summary>
public sealed class UI_PopupArtifactReset : ItemResetPopup<MyArtifact>
{
    protected override K75InventoryModel<MyArtifact> Items => Models.mlArtifactInventory;

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Busy<rq_artifact_reset>(Reset);
        Events.Add(NetworkEvent.Instance.On<rs_artifact_list>(), _ => OnList());
        Events.Add(ReferenceManager.Instant.ArtifactReset, () => OnReset(isMuteCloseSound: false));
    }

    protected override double Price(int grade, int level) => GeneralUtils.GetLevelUpCurrencyAmount(grade, level, isEquipment: false);
    protected override void Ask(MyArtifact item, double refund) => Session.On_rq_artifact_reset(item, refund);
}
