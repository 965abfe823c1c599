namespace Hourgate.Game;

/// <summary>What equipment and artifacts have in common: an effect while worn, another for owning them, levels and promotions.</summary>
public abstract class UpgradableItem
{
    public string Name = "";
    public int TableIndex;

    public BS_BASE_SYS_EFFECT? EquipEffectData; // while worn
    public float EquipEffectBaseAmount; // at level 1
    public float EquipEffectLevelupAmount; // with each level: a factor for attack and hit points, a sum for all else
    public BS_BASE_SYS_EFFECT? OwnEffectData; // for owning it
    public float OwnEffectBaseAmount; // before promotions

    public int Grade;
    public string Icon = "";
    public int Level;
    public int Rarity; // promotion rank, from 1
    public int MaxRarity => Math.Min(Grade, 4);
    public int PromotionEffectPercent; // of the owning effect, added by each promotion
    public int[] PromotionMaxLevel = []; // by promotion rank

    // For each promotion: which items it takes, and how many of each.
    public int[][] RequireUpgradeItem = [];
    public int[][] RequireUpgradeItemAmount = [];
    public int RequireFixedItemCount; // 1 if the first of them is the item itself

    public CurrencyType[] LevelUpCurrencyType = [];
    public CurrencyType PurchaseCurrencyType;
    public double PurchaseCurrencyAmount;
}

/// <summary>Items that do more when worn together.</summary>
public abstract class ItemSet
{
    public string Name = "";
    public int TableIndex;
    public int SetEffectCount;
    public string?[] SetEffectString = []; // none for an effect that no table knows

    /// <summary>The parts by type; none where the tables don't know the item.</summary>
    public abstract IReadOnlyList<UpgradableItem?> Parts { get; }
}
