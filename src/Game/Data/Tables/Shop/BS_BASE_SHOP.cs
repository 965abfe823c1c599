namespace Hourgate.Game;

/// <summary>A product of the shop.</summary>
public sealed class BS_BASE_SHOP : BS_BASE_DATA
{
    public TableBuildType BuildType;
    public sbyte Group; // not used
    public ShopOSType OSType;
    public ShopKindType ShopType; // the tab
    public int TapOrder; // its place within the tab
    public ShopSendType SendType; // at once, or by mail
    [Sprite] public string? IconName;
    [Text] public int TitleLocalIndex;
    [Text] public int DescLocalIndex;
    [Text] public int ConditionLocalIndex;
    [Text] public int ButtonLocalIndex;
    public ShopPurchaseType PurchaseType; // what limits it, or the kind of offer
    public int PurchaseCount; // how often, within that limit
    public int MaxLevel; // of a PREMIUM product, which is bought level by level
    public int LevelFirstAmount; // what its first level gives
    public int LevelAmount; // what each further one adds
    public ShopPaymentType PaymentType;
    public CurrencyType PaymentTypeParam; // what a PROPERTY product is paid with
    public int PaymentCost; // in that currency, or in won
    public ShopGoodsType[] GoodsType = new ShopGoodsType[10];
    // Of each good: a currency, a row of SummonData, Gacha or SupporterPackage, or the thing itself.
    public int[] GoodsParam = new int[10];
    public int[] GoodsAmount = new int[10]; // how many of each good; of gold, what the player earns in so many seconds
    public int CoolTime; // seconds that a product runs, or until it can be had again
    public int GoodsEffectiveDate; // days for which it brings its goods anew; 0 for once
    public int BonusAmount; // shown with DIAMOND products; 0 for none
    public int Category; // of the sort menu

    internal override TableBuildType UsedIn => BuildType;

    /// <summary>Whether it can be had only so many times.</summary>
    public bool IsLimited => PurchaseType is ShopPurchaseType.WEEKLY or ShopPurchaseType.MONTHLY or ShopPurchaseType.LIMIT
        or ShopPurchaseType.MONTHLYEVENT or ShopPurchaseType.SPECIALEVENT or ShopPurchaseType.DAILYLIMIT;

    /// <summary>How much of a currency is among its goods.</summary>
    public int AmountOf(CurrencyType currency)
    {
        for (var i = 0; i < GoodsType.Length; i++)
            if (GoodsType[i] == ShopGoodsType.PROPERTY && GoodsParam[i] == (int)currency) return GoodsAmount[i];
        return 0;
    }

    /// <summary>What a PREMIUM product gives at a level; nothing before the first.</summary>
    public int AmountAtLevel(int level) => level < 1 ? 0 : LevelFirstAmount + (level - 1) * LevelAmount;
}

public enum ShopOSType : sbyte { NONE = -1, ANDROID, IOS, BOTH }

public enum ShopKindType : sbyte { NONE, PREMIUM, ITEM, PACKAGE, DIAMOND, MILEAGE, SUPPORTER }

public enum ShopSendType : sbyte { NONE, DIRECT, MAIL }

public enum ShopPurchaseType : sbyte { NONE, ALWAYS, WEEKLY, MONTHLY, LIMIT, MONTHLYEVENT, SPECIALEVENT, WEEKEND3X, RAIDSTONE2X, DAILYLIMIT }

public enum ShopPaymentType : sbyte { NONE, PROPERTY, VIEW_AD, CASH }

public enum ShopGoodsType : sbyte
{
    NONE, PROPERTY, GACHA_HERO_ITEM, GACHA_ARTIFACT, GACHA_CHARACTER, HERO_ITEM, ARTIFACT, CHARACTER, SELECT_HERO_ITEM, SELECT_ARTIFACT,
    SELECT_CHARACTER, CHARACTER_SOUL, RUNE, GACHA_RUNE, SELECT_RUNE, BUFF, SUMMON, SAFEBOX = 20
}

/// <summary>What an event says of the product that it offers.</summary>
public enum ShopEventType { PlUSONE = 1, LIMIT, SPECIAL = 4 }
