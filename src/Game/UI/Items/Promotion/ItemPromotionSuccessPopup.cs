using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Celebrates a promotion of equipment or of an artifact. It stands on the layout piece "item-promoted".</summary>
public abstract class ItemPromotionSuccessPopup<TMine> : UI_PopupBase where TMine : UpgradableItem, IOwnedItem
{
    // Bound by name from the layout piece.
    public ItemView? Frame;
    public UILabel? NameLabel, EquipEffect, OwnEffect;
    public RankView? Before, Now;
    public ChangeView? MaxLevel;
    public UIEffectPlayer? Burst;

    protected abstract K75InventoryModel<TMine> Items { get; }

    /// <summary>What lies below and has nothing more to say.</summary>
    protected abstract UI_TYPE[] Below { get; }
    protected abstract int Sound { get; }

    protected override void OnEnableUI()
    {
        Popups.Add_CloseCallbackDict(uiType, () =>
        {
            foreach (var type in Below) Popups.RequestClosePopUpUI(type, closeImmediately: true, isMuteCloseSound: true);
        });
        if (Items.Open is not { Rarity: > 1 } item) return;
        Frame?.SetData(item);
        NameLabel.SetText(item.Name);
        Before?.SetData(item.Rarity - 1);
        Now?.SetData(item.Rarity);
        MaxLevel?.SetData($"{item.PromotionMaxLevel[item.Rarity - 2]}", $"{item.PromotionMaxLevel[item.Rarity - 1]}");
        EquipEffect.SetText(GeneralUtils.EquipEffectString(item));
        OwnEffect.SetText(GeneralUtils.OwnEffectString(item));
        Burst?.PlayEffect();
        GeneralUtils.PlayUpgradePromotionSound(Sound);
    }
}
