namespace Hourgate.Game;

// The markets whose goods change.
public sealed partial class K75NetData
{
    void HearMarkets()
    {
        Hear<rs_market_list>(answer => Models.mlMarket.MarketInit(answer));
        Hear<rs_market_refresh>(answer => Models.mlMarket.MarketRefresh(answer));
        Hear<rs_market_refresh_buy>(Net_rs_market_refresh_buy);
        Hear<rs_market_buy>(answer => Models.mlMarket.MarketPurchase(answer));
        Hear<rs_market_buy_list>(answer => Models.mlMarket.MarketPurchase(answer));
    }

    void Net_rs_market_refresh_buy(rs_market_refresh_buy answer)
    {
        if (!PacketResults.Succeeds(answer.result)) return;
        Models.mlMoney.SetValue(CurrencyType.PT_DIAMOND, answer.remainDiaAmount, permitSetGold: false);
        if (K75MarketModel.TicketOf((MarketType)answer.marketType) is var ticket and not CurrencyType.NONE)
            Models.mlMoney.SetValue(ticket, answer.remainRefreshCount, permitSetGold: false);
        Models.mlMarket.MarketRefreshPurchase(answer);
    }
}
