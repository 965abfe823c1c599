namespace Hourgate.Game;

/// <summary>A place in one of the markets. The server's offers take price and limit from the row at the same place.</summary>
public sealed class BS_BASE_MARKET_DATA : BS_BASE_DATA
{
    public MarketType MarketType; // market the slot belongs to
    public MarketItemType ItemType; // not used
    public int ItemPos; // not used
    public int SummonDataIndex; // not used
    public int CurrencyIndex; // not used
    public int CoinValue; // price in the market's coin
    public MarketPurchaseLimitType MarketPurchaseLimitType;
    public int PurchaseCount; // number of purchases allowed by the limit
    [Text] public int TitleLocalizationIndex;
    [Text] public int DescLocalizationIndex;
}

public enum MarketType : sbyte { Honor = 1, Guild, Chest }

public enum MarketItemType : sbyte { SoulStone = 1, Summon, Character, Currency, Equipment, Artifact }

public enum MarketPurchaseLimitType : sbyte { Unlimited = 1, WeeklyLimit, MonthlyLimit, FixedLimit }
