/*
 * Hands the market's messages to its model, unchecked, so the model's methods also meet failed
 * results.
 */
namespace Hourgate.Game;

// The markets whose goods change.
public sealed partial class K75NetData
{
    void HearMarkets()
    {
        Hear<rs_market_list>(answer => Models.mlMarket.MarketInit(answer));
        Hear<rs_market_refresh>(answer => Models.mlMarket.MarketRefresh(answer));
        Hear<rs_market_refresh_buy>(answer => Models.mlMarket.MarketRefreshPurchase(answer));
        Hear<rs_market_buy>(answer => Models.mlMarket.MarketPurchase(answer));
        // Buying one item and buying a list both end in MarketPurchase.
        Hear<rs_market_buy_list>(answer => Models.mlMarket.MarketPurchase(answer));
    }
}
