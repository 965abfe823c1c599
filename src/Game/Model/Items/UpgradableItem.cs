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

    /// <summary>How many parts of its set must be worn for the first effect, the second and so on.</summary>
    public abstract ReadOnlySpan<int> SetSteps { get; }

    /// <summary>What the set does to which it belongs, if to any.</summary>
    public abstract SetEffects? SetEffects { get; }
}

/// <summary>Rows of effects, and their values. There is one of each for a set, so two parts have the same.</summary>
public readonly record struct SetEffects(int[] Effects, float[] Values);

/// <summary>An item in the player's hands.</summary>
public interface IOwnedItem
{
    const int Loadouts = 5;

    /// <summary>The server's number of it.</summary>
    long SerialID { get; set; }

    /// <summary>Whether it is worn, by loadout.</summary>
    bool[] IsEquipped { get; }

    /// <summary>The loadout in which it was last put on; not used.</summary>
    int EquippedSlotIndex { get; set; }

    /// <summary>Further copies, which promotions use up.</summary>
    int EffectiveCount { get; set; }

    /// <summary>Whether the player hasn't looked at it yet.</summary>
    bool IsNew { get; set; }

    /// <summary>The server counts the item itself too.</summary>
    void SetEffectiveCount(int held) => EffectiveCount = Math.Max(0, held - 1);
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
