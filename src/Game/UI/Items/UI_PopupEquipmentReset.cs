/*
 * Supplies the equipment side of the reset popup: inventory, price by grade and level, and the
 * request that goes out. OnEnableUI ties the list answer and the reset event to the inherited
 * handlers.
 */
namespace Hourgate.Game;

/// <summary>Takes the levels of a piece of equipment back.</summary>
public sealed class UI_PopupEquipmentReset : ItemResetPopup<MyEquipment>
{
    protected override K75InventoryModel<MyEquipment> Items => Models.mlEquipmentInventory;

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Busy<rq_equipment_reset>(Reset);
        Events.Add(NetworkEvent.Instance.On<rs_equipment_list>(), _ => OnList());
        Events.Add(ReferenceManager.Instant.EquipmentReset, () =>
        {
            GeneralUtils.PlayButtonClickSound_Type2(5);
            // Muted, since the sound above already marks the reset.
            OnReset(isMuteCloseSound: true);
        });
    }

    protected override double Price(int grade, int level) => GeneralUtils.GetLevelUpCurrencyAmount(grade, level, isEquipment: true);
    protected override void Ask(MyEquipment item, double refund) => Session.On_rq_equipment_reset(item, refund);
}
