using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Asks before a market takes coins or diamonds.</summary>
public sealed class UI_PopupItemMarketPurchase : UI_PopupBase
{
    // Bound by name from the layout.
    public RewardView? Goods;
    public UILabel? PurchaseDescLabel;
    public AmountView? Price;

    Action? buy;
    bool isRinging; // like coins, in place of the closing sound

    /// <summary>Sells something that the player can pay for.</summary>
    public static void Buy(Market market, MarketItem item)
    {
        if (Open() is not { } popup) return;
        var place = market.Items.IndexOf(item);
        popup.Goods?.SetData(item.Text, item.ItemAmount);
        popup.Show(K75Text.Get("174141", item.Title), item.Currency, item.CoinValue, () => Models.mlMarket.Buy(market, place, item.TableIndex),
            isRinging: item.ItemType is MarketItemType.SoulStone or MarketItemType.Summon or MarketItemType.Currency);
        popup.Goods.Show();
    }

    /// <summary>Sells all that a market still has.</summary>
    public static void BuyAll(Market market, List<MarketItem> items) =>
        Open()?.Show(K75Text.Get("market.all", items.Count), items[0].Currency, items.Sum(item => item.CoinValue), () => Models.mlMarket.BuyAll(market));

    /// <summary>Brings other offers for a ticket, or sells one to whoever has none.</summary>
    public static void Refresh(Market market)
    {
        if (market.Items.Count == 0) return; // nobody knows yet what there is
        if (market.RemainUpdateCount > 0) Models.mlMarket.Refresh(market);
        else if (Money.GetValue(CurrencyType.PT_DIAMOND) < K75MarketModel.RefreshPrice) Toast("174123");
        else Open()?.Show(K75Text.Get("174120"), CurrencyType.PT_DIAMOND, K75MarketModel.RefreshPrice, () => Models.mlMarket.BuyRefresh(market), isRinging: true);
    }

    static UI_PopupItemMarketPurchase? Open() => Popups.RequestOpenPopUpUI<UI_PopupItemMarketPurchase>(UI_TYPE.UI_ITEM_MARKET_PURCHASE_POPUP);

    void Show(string question, CurrencyType currency, double price, Action buy, bool isRinging = false)
    {
        (this.buy, this.isRinging) = (buy, isRinging);
        Goods.Show(false);
        PurchaseDescLabel.SetText(question);
        Price?.SetData(currency, $"{price:n0}");
    }

    void OnClickConfirmBtn()
    {
        if (isRinging) GeneralUtils.PlayButtonClickSound_Type2(3);
        Popups.RequestClosePopUpUI(uiType, isMuteCloseSound: isRinging);
        buy?.Invoke();
        buy = null;
    }
}
