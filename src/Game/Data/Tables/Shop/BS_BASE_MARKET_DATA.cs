namespace Hourgate.Game;

/// <summary>A place in one of the markets. The server's offers take price and limit from the row at the same place.</summary>
public sealed class BS_BASE_MARKET_DATA : BS_BASE_DATA
{
    public MarketType MarketType;
    // What the server offers there.
    public MarketItemType ItemType;
    public int ItemPos; // not used
    [Row<CSummonData_Manager>] public int SummonDataIndex; // for soul stones its draws say how many, for a currency its box
    public int CurrencyIndex; // one of it, if no summon says how many
    public int CoinValue; // in the market's coin
    public MarketPurchaseLimitType MarketPurchaseLimitType;
    public int PurchaseCount; // how often, where there is a limit
    [Text] public int TitleLocalizationIndex;
    [Text] public int DescLocalizationIndex;
}

public enum MarketType : sbyte { Equipment, Honor, Guild, Chest, Artifact, Rune }

public enum MarketItemType : sbyte { SoulStone = 1, Summon, Character, Currency, Equipment, Artifact, Rune }

public enum MarketPurchaseLimitType : sbyte { Unlimited = 1, WeeklyLimit, MonthlyLimit, FixedLimit }
