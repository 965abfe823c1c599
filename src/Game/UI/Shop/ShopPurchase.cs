namespace Hourgate.Game;

/// <summary>Buys products of the shop, one at a time. Where one can't be had, the player is told why.</summary>
public sealed class ShopPurchase
{
    readonly RequestLock request = new();

    static K75ModelManager Models => K75ModelManager.Instant;
    static NetworkSession Session => NetworkSession.Instant;

    /// <summary>Hears of the answers for as long as a screen shows.</summary>
    public void Listen(Subscriptions events)
    {
        events.Unlock<rs_purchase_item>(request);
        events.Add(NetworkEvent.Instance.On<rs_open_transaction>(), _ => request.Unlock()); // the player is at the store
    }

    public void PurchaseProductByTableIndex(int index)
    {
        if (request.IsLocked || Session.GetIsIAPurchasing || CShop_Manager.Instance.GetInfo(index) is not { } product) return;
        if (ShopOffer.IsAtTop(product)) Tell("172015");
        else if (ShopOffer.Refusal(product) != null) Tell("172010");
        else if (index == Products.DoubleSpeed) ShowFilm(index);
        else if (product.PaymentType == ShopPaymentType.PROPERTY && Models.mlMoney.GetValue(product.PaymentTypeParam) < product.PaymentCost) TellWhatIsMissing(product.PaymentTypeParam);
        else if (!Session.MayPay()) { } // which has told him, and before he watches a film for nothing
        else if (product.PaymentType == ShopPaymentType.VIEW_AD) ShowFilm(index);
        else if (product.PaymentType == ShopPaymentType.PROPERTY) PurchasePopup(product);
        else Buy(index);
    }

    /// <summary>Asks the player whether he means it, and shows what a further level changes.</summary>
    void PurchasePopup(BS_BASE_SHOP product)
    {
        var (text, level) = (K75Text.Get(product.TitleLocalIndex), K75ShopUtil.TimesBought(product.Index));
        if (product.ShopType == ShopKindType.PREMIUM) text += "\n" + K75Text.Get($"{product.ConditionLocalIndex}", product.AmountAtLevel(level), product.AmountAtLevel(level + 1));
        text += "\n" + K75Text.Get("172011");
        PopupManager.Instant.AddMsgBoxOkCancel(() => Buy(product.Index), null, text, currencyType: product.PaymentTypeParam, currencyAmount: product.PaymentCost, isShop: true);
    }

    void Buy(int index)
    {
        if (request.Lock()) Models.mlShop.SetPurchaseItem(index);
    }

    void ShowFilm(int index)
    {
        request.Lock(isSent: true);
        ProductFilm.Show(isWatched =>
        {
            request.Unlock();
            // Double speed comes from the game itself, with a server or without.
            if (isWatched && index == Products.DoubleSpeed) Models.mlShop.SetPurchaseItem(index);
            else if (isWatched) Buy(index);
        });
    }

    static void TellWhatIsMissing(CurrencyType currency)
    {
        if (currency == CurrencyType.PT_DIAMOND) Models.mGacha.GoToTabShop(K75Text.Get("shop.diamonds.missing"), (int)ShopShelf.Diamonds, 0, "", null);
        else Tell(currency == CurrencyType.PT_MILEAGE ? "3000206" : "172016");
    }

    static void Tell(string text) => PopupManager.Instant.AddMsgBoxOk(null, K75Text.Get(text));
}
