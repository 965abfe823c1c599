namespace Hourgate.Game;

/// <summary>The markets whose goods change.</summary>
public sealed class K75MarketModel : K75Model
{
    /// <summary>What changes the offers of a market; nothing does in most.</summary>
    public static CurrencyType TicketOf(MarketType market) => market switch
    {
        MarketType.Honor => CurrencyType.PT_MARKET_TICKET_HONOR,
        MarketType.Guild => CurrencyType.PT_MARKET_TICKET_GUILD,
        _ => CurrencyType.NONE,
    };

    public void MarketInit(rs_market_list answer) => NotYet(answer);
    public void MarketRefresh(rs_market_refresh answer) => NotYet(answer);
    public void MarketRefreshPurchase(rs_market_refresh_buy answer) => NotYet(answer);
    public void MarketPurchase(rs_market_buy answer) => NotYet(answer);
    public void MarketPurchase(rs_market_buy_list answer) => NotYet(answer);
}
