/*
 * Shows one piece of equipment through the shared upgrade popup, giving it the equipment
 * inventory, texts, set, price and level request. Open asks for the window and hands it the item.
 * While it is enabled, a level-up goes to OnLevelUp with its sound; promotions, resets and changes
 * to the list only redraw.
 */
namespace Hourgate.Game;

/// <summary>A piece of equipment and its levels.</summary>
public sealed class UI_PopupEquipmentUpgrade : ItemUpgradePopup<MyEquipment>
{
    protected override K75InventoryModel<MyEquipment> Items => Models.mlEquipmentInventory;
    protected override (UI_TYPE, UI_TYPE) Windows => (UI_TYPE.UI_EQUIPMENT_RESET_POPUP, UI_TYPE.UI_EQUIPMENT_PROMOTION_POPUP);
    protected override (string, string, string) Refusals => ("173511", "173512", "173516");

    /// <summary>Opens it for a piece of the player's, or for one of the tables, which can only be looked at.</summary>
    public static void Open(Equipment? item)
    {
        if (item != null) Popups.RequestOpenPopUpUI<UI_PopupEquipmentUpgrade>(UI_TYPE.UI_EQUIPMENT_UPGRADE_POPUP)?.Set(item);
    }

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Add(ReferenceManager.Instant.EquipmentLevelUp, () => OnLevelUp(sound: 6));
        Events.Add(ReferenceManager.Instant.EquipmentPromote, Refresh);
        Events.Add(ReferenceManager.Instant.EquipmentReset, Refresh);
        Events.Add(NetworkEvent.Instance.On<rs_equipment_list>(), _ => Refresh());
        Events.Add(NetworkEvent.Instance.On<rs_equipment_add>(), _ => Refresh());
    }

    /// <summary>
    /// A piece without set data is looked up under index 0, and an index that the table lacks gives
    /// null. The steps are filled in either way. The cast needs an Equipment, whoever calls.
    /// </summary>
    protected override ItemSet? SetOf(UpgradableItem item, out ReadOnlySpan<int> steps)
    {
        steps = BS_DATA.EquipmentSetEffectCount;
        return K75TableUtil.Instant.dicAllEquipmentSet.GetValueOrDefault(((Equipment)item).EquipmentSetData?.Index ?? 0);
    }

    protected override double Price(UpgradableItem item) => GeneralUtils.GetLevelUpCurrencyAmount(item.Grade, item.Level, isEquipment: true);
    protected override void AskForLevel(MyEquipment mine) => Session.On_rq_equipment_levelup(mine);
}
