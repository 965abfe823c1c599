namespace Hourgate.Game;

/// <summary>A piece of equipment.</summary>
public sealed class BS_BASE_EQUIPMENT_ITEM : BS_BASE_DATA
{
    [Text] public int EquipmentLocalIndex;
    [Row<CSetEquipmentItem_Manager>] public int EquipmentSetIndex;
    public sbyte Rank; // 1 to 8
    public sbyte TypeCell; // the type plus one
    [Row<CSysEffect_Manager>] public int SysEffectIndex; // while worn
    public float SysEffectPercent;
    public float StatPerLvlUp; // more with each level
    [Row<CSysEffect_Manager>] public int OwnSysEffectIndex; // for owning it
    public int OwnContentsIndex; // not used
    public float OwnSysEffectPercent;
    public CurrencyType MoneyCurrencyType;
    public double MoneyBuyAmount;
    // What each promotion takes: items, and how many of each.
    [Row<CEquipmentItem_Manager>] public int[] RequireRareItem = new int[10];
    public int[] RequireRareItemAmount = new int[10];
    [Row<CEquipmentItem_Manager>] public int[] RequireEpicItem = new int[10];
    public int[] RequireEpicItemAmount = new int[10];
    [Row<CEquipmentItem_Manager>] public int[] RequireLegendItem = new int[10];
    public int[] RequireLegendItemAmount = new int[10];
    public CurrencyType[] LevelUpCurrencyType = new CurrencyType[10]; // the first two count
    public int[] PromoMaxLevel = new int[10]; // the highest level before the first promotion, after it, and so on
    public int PromoSysEffectPercent; // percent of what owning it gives, more with each promotion
    [Sprite] public string? IconName;
    public int FixedMaterialCell; // 1: the first material of every promotion is the piece itself
    public int UniqueCell;
    [Text] public int UniqueDescription;
    public int NotForSaleCell;

    public EquipmentType EquipmentType
    {
        get => (EquipmentType)(TypeCell - 1);
        set => TypeCell = (sbyte)(value + 1);
    }

    public bool HasFixedMaterial => FixedMaterialCell != 0;
    public bool IsUnique => UniqueCell != 0;
    public bool IsSale => NotForSaleCell == 0;

    internal override void Complete()
    {
        (RequireRareItem, RequireRareItemAmount) = Used(RequireRareItem, RequireRareItemAmount, (item, _) => item != 0);
        (RequireEpicItem, RequireEpicItemAmount) = Used(RequireEpicItem, RequireEpicItemAmount, (item, _) => item != 0);
        (RequireLegendItem, RequireLegendItemAmount) = Used(RequireLegendItem, RequireLegendItemAmount, (item, _) => item != 0);
        LevelUpCurrencyType = LevelUpCurrencyType[..2];
    }
}

public enum EquipmentType : sbyte { Helmet, Armor, Boot, Weapon, Amulet, Ring }
