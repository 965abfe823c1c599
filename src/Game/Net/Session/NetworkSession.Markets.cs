/*
 * Asks for a market's list, which waits for an open session, and spends on its offers through Buy,
 * where each market has one place of its own.
 */
namespace Hourgate.Game;

// The markets whose goods change. The server knows their prices.
public sealed partial class NetworkSession
{
    public void On_rq_market_list(int market) => Ask(new rq_market_list { marketType = (sbyte)market });
    public bool On_rq_market_refresh(int market) => Buy(new rq_market_refresh { marketType = (sbyte)market }, Place.Market(market));
    public bool On_rq_market_refresh_buy(int market) => Buy(new rq_market_refresh_buy { marketType = (sbyte)market }, Place.Market(market));
    /// <summary>
    /// Shares its place with the refreshes, as the row counts only for the offers shown; market 1
    /// doesn't hold up market 2.
    /// </summary>
    public bool On_rq_market_buy(int market, int row, int place) =>
        Buy(new rq_market_buy { marketType = (sbyte)market, tableIndex = row, itemPos = (sbyte)place }, Place.Market(market));
    public bool On_rq_market_buy_list(int market) => Buy(new rq_market_buy_list { marketType = (sbyte)market }, Place.Market(market));
}
