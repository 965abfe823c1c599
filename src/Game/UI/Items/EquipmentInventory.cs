/*
 * Fills in the inventory page for equipment: its model, texts, pictures, and the requests that
 * follow a change. Server answers and level events only mark the page as old; the base class
 * redraws it in its next late frame. A new loadout or a newly worn item goes into the model first,
 * then TellLoadout or TellWorn sends it.
 */
namespace Hourgate.Game;

/// <summary>The equipment of the hero.</summary>
public sealed class EquipmentInventory : InventoryPage<MyEquipment>
{
    protected override K75InventoryModel<MyEquipment> Items => Models.mlEquipmentInventory;
    protected override NoticeManager.NoticeType News => NoticeManager.NoticeType.NewEquipment;
    protected override string NothingWorn => "173412";
    protected override string EmptyPlace(int type) => GeneralUtils.EquipmentTabOffIconSprite(type);
    /// <summary>
    /// Text keys run on from 173418 by type, so type 2 gives "173420".
    /// </summary>
    protected override string NothingOf(int type) => $"{173418 + type}";

    protected override void OnEnableUI()
    {
        var (levels, news) = (ReferenceManager.Instant, NetworkEvent.Instance);
        Events.Add(levels.EquipmentLevelUp, Refresh);
        Events.Add(levels.EquipmentPromote, Refresh);
        Events.Add(levels.EquipmentReset, Refresh);
        Events.Add(news.On<rs_equipment_mounted>(), _ => Refresh());
        // RefreshList also sorts and returns to the top, while Refresh keeps the scroll position.
        Events.Add(news.On<rs_equipment_list>(), _ => RefreshList());
        Events.Add(news.On<rs_equipment_add>(), _ => RefreshList());
        base.OnEnableUI();
    }

    protected override void Open(MyEquipment item) => UI_PopupEquipmentUpgrade.Open(item);

    protected override void TellLoadout()
    {
        GeneralUtils.PlayButtonClickSound_Type1(4);
        Session.On_rq_equipment_activeslot();
    }

    protected override void TellWorn(MyEquipment item)
    {
        GeneralUtils.PlayEquipChangeSound();
        Session.On_rq_equipment_changemount(Items.Loadout, item.SerialID);
    }
}
