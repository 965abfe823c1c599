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

    public void SetPurchaseData(MarketItem item, Action buy)
    {
        Goods?.SetData(item.Text, item.ItemAmount, item.ItemType == MarketItemType.Currency);
        Show(K75Text.Get("174141", item.Text.Name), item.Currency, item.CoinValue, buy);
        Goods.Show();
    }

    /// <summary>For all that a market still has.</summary>
    public void SetAllData(List<MarketItem> items, Action buy) =>
        Show(K75Text.Get("market.all", items.Count), items[0].Currency, items.Sum(item => item.CoinValue), buy);

    /// <summary>For other offers, without a ticket.</summary>
    public void SetRefreshData(Action buy) => Show(K75Text.Get("174120"), CurrencyType.PT_DIAMOND, K75MarketModel.RefreshPrice, buy);

    void Show(string question, CurrencyType currency, double price, Action buy)
    {
        this.buy = buy;
        Goods.Show(false);
        PurchaseDescLabel.SetText(question);
        Price?.SetData(currency, $"{price:n0}");
    }

    void OnClickConfirmBtn()
    {
        Close();
        buy?.Invoke();
        buy = null;
    }
}
