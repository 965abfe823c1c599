namespace Hourgate.Game;

/// <summary>A piece of equipment.</summary>
public sealed class BS_BASE_EQUIPMENT_ITEM : BS_BASE_DATA
{
    [Text] public int EquipmentLocalIndex;
    [Row<CSetEquipmentItem_Manager>] public int EquipmentSetIndex;
    public sbyte Rank; // grade, 1 to 8
    public sbyte TypeCell; // the type plus one
    [Row<CSysEffect_Manager>] public int SysEffectIndex; // while worn
    public float SysEffectPercent;
    public float StatPerLvlUp; // amount added per item level
    [Row<CSysEffect_Manager>] public int OwnSysEffectIndex; // granted by owning it
    public int OwnContentsIndex;
    public float OwnSysEffectPercent; // amount of the owning effect
    public CurrencyType MoneyCurrencyType;
    public double MoneyBuyAmount;
    // What each promotion takes: items, then how many of each. Items come first, zeros last.
    [Row<CEquipmentItem_Manager>] public int[] RequireRareItem = new int[10];
    public int[] RequireRareItemAmount = new int[10];
    [Row<CEquipmentItem_Manager>] public int[] RequireEpicItem = new int[10];
    public int[] RequireEpicItemAmount = new int[10];
    [Row<CEquipmentItem_Manager>] public int[] RequireLegendItem = new int[10];
    public int[] RequireLegendItemAmount = new int[10];
    public CurrencyType[] LevelUpCurrencyType = new CurrencyType[10]; // the first two count
    public int[] PromoMaxLevel = new int[10]; // the highest level after each promotion
    public int PromoSysEffectPercent; // more with each promotion
    [Sprite] public string? IconName;
    public int FixedMaterialCell;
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
        ItemPromotion.Cut(ref RequireRareItem, ref RequireRareItemAmount);
        ItemPromotion.Cut(ref RequireEpicItem, ref RequireEpicItemAmount);
        ItemPromotion.Cut(ref RequireLegendItem, ref RequireLegendItemAmount);
        LevelUpCurrencyType = LevelUpCurrencyType[..2];
    }
}

public enum EquipmentType : sbyte { Helmet, Armor, Boot, Weapon, Amulet, Ring }
