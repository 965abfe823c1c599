/*
 * Turns rows of the artifact table into items, and adds to them what is the player's own. The
 * Artifact constructor copies a row and looks up its set and effects by index. MyArtifact builds
 * on that with a serial, a count and the loadouts it is worn in, which K75InventoryModel keeps up
 * to date.
 */
namespace Hourgate.Game;

/// <summary>An artifact as the tables describe it. Everybody shares the one in <see cref="K75TableUtil"/>.</summary>
public class Artifact : UpgradableItem
{
    public ArtifactType ArtifactType;
    /// <summary>
    /// Without a set this is null, and so is SetEffects.
    /// </summary>
    public BS_BASE_SET_ARTIFACT_ITEM? ArtifactSetData;
    public int KnightBonusGoldLevelAmount; // gold levels that it adds to the knights' cap

    public override ReadOnlySpan<int> SetSteps => BS_DATA.ArtifactSetEffectCount;
    public override SetEffects? SetEffects => ArtifactSetData is { } set ? new(set.SetSysEffectIndex, set.SetSysEffectPercent) : null;

    public Artifact() { }

    public Artifact(BS_BASE_ARTIFACT_ITEM row)
    {
        Name = K75Text.Get(row.ArtifactLocalIndex);
        TableIndex = row.Index;
        ArtifactType = row.ArtifactType;
        ArtifactSetData = CSetArtifactItem_Manager.Instance.GetInfo(row.ArtifactSetIndex);
        EquipEffectData = CSysEffect_Manager.Instance.GetInfo(row.SysEffectIndex);
        EquipEffectBaseAmount = row.SysEffectPercent;
        EquipEffectLevelupAmount = row.StatPerLvlUp;
        OwnEffectData = CSysEffect_Manager.Instance.GetInfo(row.OwnSysEffectIndex);
        OwnEffectBaseAmount = row.OwnSysEffectPercent;
        Grade = row.Rank;
        Icon = row.IconName ?? "";
        (Level, Rarity) = (1, 1);
        PromotionEffectPercent = row.PromoSysEffectPercent;
        PromotionMaxLevel = row.PromoMaxLevel;
        // One entry per promotion: CanPromote reads the one at Rarity - 1, so an artifact of
        // rarity 1 needs RequireRareItem. The amounts below must keep the same order.
        RequireUpgradeItem = [row.RequireRareItem, row.RequireEpicItem, row.RequireLegendItem];
        RequireUpgradeItemAmount = [row.RequireRareItemAmount, row.RequireEpicItemAmount, row.RequireLegendItemAmount];
        // The first place of each promotion takes copies of the artifact itself, the others take
        // different ones.
        RequireFixedItemCount = 1;
        LevelUpCurrencyType = row.LevelUpCurrencyType;
        PurchaseCurrencyType = row.MoneyCurrencyType;
        PurchaseCurrencyAmount = row.MoneyBuyAmount;
        KnightBonusGoldLevelAmount = row.KnightBonusGoldLevelAmount;
    }
}

/// <summary>An artifact that the player owns. Its owner sets the level.</summary>
public sealed class MyArtifact : Artifact, IOwnedItem
{
    public long SerialID { get; set; }
    public bool[] IsEquipped { get; } = new bool[IOwnedItem.Loadouts];
    /// <summary>
    /// Set by PutOn and not reset when the artifact is taken off, so IsEquipped tells what is worn.
    /// </summary>
    public int EquippedSlotIndex { get; set; }
    public int EffectiveCount { get; set; }
    public bool IsNew { get; set; }

    public MyArtifact() { }
    /// <summary>
    /// The base constructor has set level 1; this runs after it.
    /// </summary>
    public MyArtifact(BS_BASE_ARTIFACT_ITEM row) : base(row) => Level = 0;
}

public sealed class ArtifactSet : ItemSet
{
    public Artifact?[] ArtifactByType = [];

    public override IReadOnlyList<UpgradableItem?> Parts => ArtifactByType;
}
