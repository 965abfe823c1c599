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
    Market? seller;
    CurrencyType currency;
    double price;
    bool isRinging; // like coins, in place of the closing sound

    /// <summary>Sells something that the player can pay for.</summary>
    public static void Buy(Market market, MarketItem item)
    {
        if (Open() is not { } popup) return;
        var place = market.Items.IndexOf(item);
        popup.Goods?.SetData(item.Text, item.ItemAmount);
        popup.Show(market, K75Text.Get("174141", item.Title), item.Currency, item.CoinValue, () => Models.mlMarket.Buy(market, place, item.TableIndex),
            isRinging: item.ItemType is MarketItemType.SoulStone or MarketItemType.Summon or MarketItemType.Currency);
        popup.Goods.Show();
    }

    /// <summary>Sells all that a market still has, or tells at least what that costs.</summary>
    public static void BuyAll(Market market, List<MarketItem> items)
    {
        // All of a market costs the same currency, unless a patch has changed that. What the player hasn't enough of comes first, in red.
        var prices = Market.PriceOf(items).OrderBy(price => Money.CanAfford(price.Currency, price.Amount)).ToList();
        var (first, others) = (prices[0], prices.Skip(1));
        Open()?.Show(market, K75Text.Get("market.all", items.Count) + string.Concat(others.Select(price => $"\n+ {price.Amount:n0} {K75CommonUtil.GetCurrencyName(price.Currency)}")),
            first.Currency, first.Amount, () => Models.mlMarket.BuyAll(market, items));
    }

    /// <summary>Brings other offers for a ticket, or sells one to whoever has none.</summary>
    public static void Refresh(Market market)
    {
        if (market.Items.Count == 0 || market.IsChanging) return; // nobody knows yet what there is, or will be
        if (market.RemainUpdateCount > 0) Models.mlMarket.Refresh(market);
        else Open()?.Show(market, K75Text.Get("174120"), CurrencyType.PT_DIAMOND, K75MarketModel.RefreshPrice, () => Models.mlMarket.BuyRefresh(market), isRinging: true);
    }

    static UI_PopupItemMarketPurchase? Open() => Popups.RequestOpenPopUpUI<UI_PopupItemMarketPurchase>(UI_TYPE.UI_ITEM_MARKET_PURCHASE_POPUP);

    void Show(Market seller, string question, CurrencyType currency, double price, Action buy, bool isRinging = false)
    {
        (this.seller, this.buy, this.isRinging, this.currency, this.price) = (seller, buy, isRinging, currency, price);
        Goods.Show(false);
        PurchaseDescLabel.SetText(question);
        Price?.SetData(currency, $"{price:n0}");
        Price?.Value.SetColour(UIButtonLayoutController.PriceColour(Money.CanAfford(currency, price)));
    }

    void OnClickConfirmBtn()
    {
        if (buy is not { } order) return; // a second click, while it closes
        var canPay = Money.CanAfford(currency, price);
        if (canPay && IsRefusedForNow()) return; // the question stays: the next tap would ask for what lies below it
        buy = null;
        if (canPay && isRinging) GeneralUtils.PlayButtonClickSound_Type2(3);
        Popups.RequestClosePopUpUI(uiType, isMuteCloseSound: canPay && isRinging);
        if (canPay) order();
        else Popups.AddToastMsg(null, K75MarketModel.PoorText(currency));
    }

    /// <summary>The player is told why.</summary>
    bool IsRefusedForNow()
    {
        if (!Session.MayPay()) return true;
        if (seller is not { IsChanging: true }) return false;
        Toast("172014"); // what he has bought before is on its way
        return true;
    }
}
