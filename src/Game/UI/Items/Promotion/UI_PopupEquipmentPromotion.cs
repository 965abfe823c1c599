/*
 * Does for equipment what the base popups leave open: the model, windows, texts, sound and the
 * request to the server. The promotion popup collects table indexes in the model's Picked, which
 * the picker also reads to mark what is chosen. Leaving the promotion popup empties them.
 */
namespace Hourgate.Game;

/// <summary>The next promotion of a piece of equipment.</summary>
public sealed class UI_PopupEquipmentPromotion : ItemPromotionPopup<MyEquipment>
{
    protected override K75InventoryModel<MyEquipment> Items => Models.mlEquipmentInventory;
    protected override (UI_TYPE, UI_TYPE) Windows => (UI_TYPE.UI_EQUIPMENT_PROMOTION_SELECT_MATERIAL_POPUP, UI_TYPE.UI_EQUIPMENT_PROMOTION_SUCCESS_POPUP);

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Busy<rq_equipment_promote>(Promote?.Button);
        // If the relisted item still has the rank shown, only its materials are redrawn; otherwise
        // OnList closes the popup.
        Events.Add(NetworkEvent.Instance.On<rs_equipment_list>(), _ => OnList());
    }

    protected override int SetName(MyEquipment item) => item.EquipmentSetData?.SetLocalIndex ?? 0;
    protected override string EmptyPlace(int type) => GeneralUtils.EquipmentTabOffIconSprite(type);
    /// <summary>
    /// OnPromote comes here only when WhatLacks finds nothing, so each wanted place has a pick with
    /// enough spare copies.
    /// </summary>
    protected override void Ask(MyEquipment item, int[] materials) => Session.On_rq_equipment_promote(item, materials);
}

/// <summary>What gives its spare copies for it.</summary>
public sealed class UI_PopupSelectEquipmentPromotionMaterial : ItemMaterialPopup<MyEquipment>
{
    protected override K75InventoryModel<MyEquipment> Items => Models.mlEquipmentInventory;
}

/// <summary>It has worked.</summary>
public sealed class UI_PopupEquipmentPromotionSuccess : ItemPromotionSuccessPopup<MyEquipment>
{
    protected override K75InventoryModel<MyEquipment> Items => Models.mlEquipmentInventory;
    protected override UI_TYPE[] Below => [UI_TYPE.UI_EQUIPMENT_PROMOTION_POPUP, UI_TYPE.UI_EQUIPMENT_UPGRADE_POPUP];
    protected override int Sound => 7;
}
