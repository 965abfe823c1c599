namespace Hourgate.Game;

/// <summary>All sets of equipment. Those that can't be had any more come last.</summary>
public sealed class EquipmentLibrary : SetLibrary<MyEquipment>
{
    protected override K75InventoryModel<MyEquipment> Items => Models.mlEquipmentInventory;
    protected override IEnumerable<ItemSet> Sets => K75TableUtil.Instant.LibrarySortedAllEquipmentSets.OrderBy(set => set.EquipmentByType[0] is { IsSale: false });
    protected override int Count => CEquipmentItem_Manager.Instance.GetInfoList().Count;
    protected override void Open(UpgradableItem item) => UI_PopupEquipmentUpgrade.Open((Equipment)item);
}
