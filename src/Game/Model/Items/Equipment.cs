/*
 * Turns rows of the equipment table into items, and adds to them what is the player's own. The
 * Equipment constructor copies a row and looks up its set and effects by index. MyEquipment adds
 * the serial, the count and the loadouts, which K75InventoryModel changes as answers come in.
 */
namespace Hourgate.Game;

/// <summary>A piece of equipment as the tables describe it. Everybody shares the one in <see cref="K75TableUtil"/>.</summary>
public class Equipment : UpgradableItem
{
    public EquipmentType EquipmentType;
    public BS_BASE_SET_EQUIPMENT_ITEM? EquipmentSetData;
    public bool IsSale; // still to be had; only known of parts of a set
    public bool IsUnique;
    public string UniqueDescription = ""; // not used

    public override ReadOnlySpan<int> SetSteps => BS_DATA.EquipmentSetEffectCount;
    public override SetEffects? SetEffects => EquipmentSetData is { } set ? new(set.SetSysEffectIndex, set.SetSysEffectPercent) : null;

    public Equipment() { }

    public Equipment(BS_BASE_EQUIPMENT_ITEM row)
    {
        Name = K75Text.Get(row.EquipmentLocalIndex);
        TableIndex = row.Index;
        EquipmentType = row.EquipmentType;
        EquipmentSetData = CSetEquipmentItem_Manager.Instance.GetInfo(row.EquipmentSetIndex);
        EquipEffectData = CSysEffect_Manager.Instance.GetInfo(row.SysEffectIndex);
        EquipEffectBaseAmount = row.SysEffectPercent;
        EquipEffectLevelupAmount = row.StatPerLvlUp;
        OwnEffectData = CSysEffect_Manager.Instance.GetInfo(row.OwnSysEffectIndex);
        OwnEffectBaseAmount = row.OwnSysEffectPercent;
        Grade = row.Rank;
        // A row without an icon gives an empty name, not null.
        Icon = row.IconName ?? "";
        (Level, Rarity) = (1, 1);
        PromotionEffectPercent = row.PromoSysEffectPercent;
        PromotionMaxLevel = row.PromoMaxLevel;
        // CanPromote picks the entry at Rarity - 1: a piece of rarity 2 needs RequireEpicItem, in
        // the amounts of RequireEpicItemAmount.
        RequireUpgradeItem = [row.RequireRareItem, row.RequireEpicItem, row.RequireLegendItem];
        RequireUpgradeItemAmount = [row.RequireRareItemAmount, row.RequireEpicItemAmount, row.RequireLegendItemAmount];
        // With 1, the first place takes copies of the piece itself. With 0, all places are filled
        // with other pieces, of the grade of the material named.
        RequireFixedItemCount = row.HasFixedMaterial ? 1 : 0;
        LevelUpCurrencyType = row.LevelUpCurrencyType;
        PurchaseCurrencyType = row.MoneyCurrencyType;
        PurchaseCurrencyAmount = row.MoneyBuyAmount;
        IsUnique = row.IsUnique;
        UniqueDescription = K75Text.Get(row.UniqueDescription);
    }
}

/// <summary>A piece that the player owns. Its owner sets the level.</summary>
public sealed class MyEquipment : Equipment, IOwnedItem
{
    public long SerialID { get; set; }
    /// <summary>
    /// One flag per loadout. PutOn changes it together with Worn, and the two must agree.
    /// </summary>
    public bool[] IsEquipped { get; } = new bool[IOwnedItem.Loadouts];
    public int EquippedSlotIndex { get; set; }
    /// <summary>
    /// CanPromote compares this with the amount that a place requires.
    /// </summary>
    public int EffectiveCount { get; set; }
    public bool IsNew { get; set; }

    public MyEquipment() { }
    /// <summary>
    /// Replaces the level 1 that the base constructor gives, until the server's level is set.
    /// </summary>
    public MyEquipment(BS_BASE_EQUIPMENT_ITEM row) : base(row) => Level = 0;
}

public sealed class EquipmentSet : ItemSet
{
    /// <summary>
    /// A place may be null, so whoever goes through Parts must expect gaps.
    /// </summary>
    public Equipment?[] EquipmentByType = [];

    public override IReadOnlyList<UpgradableItem?> Parts => EquipmentByType;
}
