namespace Hourgate.Game;

/// <summary>What one place of a market offers. It is there once, until the offers change.</summary>
public sealed class MarketItem
{
    public MarketItemType ItemType;
    public int TableIndex; // a knight, a currency, a summon or an item, by the type
    public int ItemAmount;
    public CurrencyType Currency;
    public double CoinValue; // the price in that currency
    public MarketPurchaseLimitType PurchaseLimitType = MarketPurchaseLimitType.Unlimited;
    public int PurchaseLimitCount;
    public int PurchaseCount; // towards that limit
    public int TitleIndex, DescIndex;
    public bool IsSold;
    public bool IsHidden; // its place isn't open yet, or no table knows it

    /// <summary>Whether the player can see and buy it.</summary>
    public bool IsLeft => !IsSold && !IsHidden;

    /// <summary>The piece of equipment or the artifact, if it is one.</summary>
    public UpgradableItem? Thing => ItemType switch
    {
        MarketItemType.Equipment => K75TableUtil.Instant.GetAllEquipmentByIndex(TableIndex),
        MarketItemType.Artifact => K75TableUtil.Instant.GetAllArtifactByIndex(TableIndex),
        _ => null,
    };

    public bool IsAtLimit => PurchaseLimitType != MarketPurchaseLimitType.Unlimited && PurchaseCount >= PurchaseLimitCount;

    /// <summary>What mails call the kind of thing that it is.</summary>
    public MailType Kind => ItemType switch
    {
        MarketItemType.SoulStone => MailType.MSGTYPE_CHARACTER_SOUL,
        MarketItemType.Summon => MailType.MSGTYPE_SUMMON_CURRENCY, // or any other summon
        MarketItemType.Character => MailType.MSGTYPE_CHARACTER,
        MarketItemType.Equipment => MailType.MSGTYPE_HERO_ITEM,
        MarketItemType.Artifact => MailType.MSGTYPE_ARTIFACT,
        MarketItemType.Rune => MailType.MSGTYPE_RUNE,
        _ => MailType.MSGTYPE_PROPERTY,
    };

    /// <summary>What the player is asked about before he buys it. Of soul stones the table has a sentence: whose, and how many.</summary>
    public string Title => ItemType switch
    {
        MarketItemType.SoulStone => K75Text.Get($"{TitleIndex}", K75Text.Get(CCharacter_Manager.Instance.GetInfo(TableIndex)?.LocalNameIndex ?? 0), ItemAmount),
        MarketItemType.Currency => K75Text.Get(TitleIndex),
        _ => Text.Name,
    };

    /// <summary>How it is called and shown.</summary>
    public RewardText Text => GeneralUtils.RewardString(Kind, TableIndex);
}
