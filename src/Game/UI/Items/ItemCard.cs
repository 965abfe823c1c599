using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>An item in the list of those that the player has: what it does, and a button that puts it on. It stands on the layout piece "gear-row".</summary>
public sealed class ItemCard : UIViewBase
{
    // Bound by name from the layout piece.
    public ItemView? Frame;
    public UILabel? NameLabel, CountLabel, EquipEffect, OwnEffect;
    public Node? EquipBtn, Equipped, Promotion;

    public void SetData<T>(T item, K75InventoryModel<T> items) where T : UpgradableItem, IOwnedItem
    {
        Frame?.SetData(item);
        Frame?.Count.SetText($"Lv.{item.Level}");
        Frame?.New.Show(item.IsNew);
        NameLabel.SetText(item.Name);
        NameLabel.SetColour(ItemView.NameColour(item));
        CountLabel.SetText(GeneralUtils.CountString(item.EffectiveCount));
        EquipEffect.SetText(GeneralUtils.EquipEffectString(item));
        OwnEffect.SetText(GeneralUtils.OwnEffectString(item));
        EquipBtn.Show(!item.IsEquipped[items.Loadout]);
        Equipped.Show(item.IsEquipped[items.Loadout]);
        Promotion.Show(items.CanPromote(item, isMine: true));
    }
}
