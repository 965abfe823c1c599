using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>What the markets offer the player, until he asks for other offers.</summary>
    public Dictionary<MarketType, List<MarketOffer>> Markets { get; set; } = [];

    /// <summary>What he has bought there, by row of the table.</summary>
    public Dictionary<int, Purchase> MarketPurchases { get; set; } = [];

    /// <summary>
    /// How long it takes until the player can change the offers of markets without tickets as often as ever. Each change adds to it. It begins
    /// anew with whatever lies there, so it also tells of which day that is.
    /// </summary>
    public Dictionary<MarketType, Term> MarketWaits { get; set; } = [];

    /// <summary>How often yet, as far as that still counts. Rows without a number are all one, and aren't counted.</summary>
    internal int TimesBought(BS_BASE_MARKET_DATA product, long now) =>
        product.Index > 0 && MarketPurchases.GetValueOrDefault(product.Index) is { } purchase
            ? purchase.CountAt(now, ShopRules.PeriodOf(product, now), ShopRules.Ends(product, purchase.At)) : 0;
}

/// <summary>What one place of a market holds.</summary>
public sealed class MarketOffer
{
    /// <summary>A knight, a currency or a summon.</summary>
    public int What { get; set; }
    public int Amount { get; set; }
    public bool IsSold { get; set; }
}
