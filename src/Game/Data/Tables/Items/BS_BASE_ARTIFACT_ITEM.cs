namespace Hourgate.Game;

/// <summary>An artifact.</summary>
public sealed class BS_BASE_ARTIFACT_ITEM : BS_BASE_DATA
{
    [Text] public int ArtifactLocalIndex;
    [Row<CSetArtifactItem_Manager>] public int ArtifactSetIndex;
    public sbyte Rank; // 1 to 7
    public sbyte TypeCell; // the type plus one
    public sbyte SaleOption; // not used
    [Row<CSysEffect_Manager>] public int SysEffectIndex; // while worn
    public float SysEffectPercent;
    public float StatPerLvlUp; // more with each level
    [Row<CSysEffect_Manager>] public int OwnSysEffectIndex; // for owning it
    public int OwnContentsIndex; // not used
    public float OwnSysEffectPercent;
    public CurrencyType MoneyCurrencyType;
    public long MoneyBuyAmount;
    // What each promotion takes: items, and how many of each.
    [Row<CArtifactItem_Manager>] public int[] RequireRareItem = new int[10];
    public int[] RequireRareItemAmount = new int[10];
    [Row<CArtifactItem_Manager>] public int[] RequireEpicItem = new int[10];
    public int[] RequireEpicItemAmount = new int[10];
    [Row<CArtifactItem_Manager>] public int[] RequireLegendItem = new int[10];
    public int[] RequireLegendItemAmount = new int[10];
    public CurrencyType[] LevelUpCurrencyType = new CurrencyType[10]; // the first two count
    public int[] PromoMaxLevel = new int[10]; // the highest level before the first promotion, after it, and so on
    public int PromoSysEffectPercent; // percent of what owning it gives, more with each promotion
    [Sprite] public string? IconName;
    public int KnightBonusGoldLevelAmount; // gold levels that it adds to the knights' cap

    public ArtifactType ArtifactType
    {
        get => (ArtifactType)(TypeCell - 1);
        set => TypeCell = (sbyte)(value + 1);
    }

    internal override void Complete()
    {
        (RequireRareItem, RequireRareItemAmount) = Used(RequireRareItem, RequireRareItemAmount, (item, _) => item != 0);
        (RequireEpicItem, RequireEpicItemAmount) = Used(RequireEpicItem, RequireEpicItemAmount, (item, _) => item != 0);
        (RequireLegendItem, RequireLegendItemAmount) = Used(RequireLegendItem, RequireLegendItemAmount, (item, _) => item != 0);
        LevelUpCurrencyType = LevelUpCurrencyType[..2];
    }
}

public enum ArtifactType : sbyte { Support1, Support2, Main, Support3, Support4 }
