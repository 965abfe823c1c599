/*
 * Takes a product's index through a chain of checks, of which the first that applies decides what
 * happens. Adverts and store payments leave the chain early; only a price in the game's own
 * currency reaches the affordability check and the confirming popup. The request for such a price
 * is sent from that popup's OK callback.
 */
namespace Hourgate.Game;

/// <summary>Buys products of the shop. Where one can't be had, the player is told why.</summary>
static class ShopPurchase
{
    /// <summary>
    /// An unknown index does nothing. IsAtTop must come before Refusal, which is also set at the
    /// top level and would give the general message instead.
    /// </summary>
    public static void PurchaseProductByTableIndex(int index)
    {
        if (CShop_Manager.Instance.GetInfo(index) is not { } product) return;
        if (ShopOffer.IsAtTop(product)) Tell("172015");
        else if (ShopOffer.Refusal(product) != null) Tell("172010");
        else if (product.PaymentType == ShopPaymentType.VIEW_AD) Shop.OrderForFilm(index);
        else if (Session.GetIsIAPurchasing || Session.IsTaken(Place.Order(index))) Toast("172014");
        else if (product.PaymentType != ShopPaymentType.PROPERTY) Session.On_rq_purchase_item(index);
        else if (!Money.CanAfford(product.PaymentTypeParam, product.PaymentCost)) TellWhatIsMissing(product.PaymentTypeParam);
        else if (Session.MayPay()) PurchasePopup(product);
    }

    /// <summary>Asks the player whether he means it, and shows what a further level changes.</summary>
    static void PurchasePopup(BS_BASE_SHOP product)
    {
        // At level 3 the title names level 4, and the text compares the amounts at levels 3 and 4.
        var (text, level) = (K75Text.Get(product.TitleLocalIndex), K75ShopUtil.TimesBought(product.Index));
        if (product.ShopType == ShopKindType.PREMIUM)
            text = K75Text.Get("shop.level", text, level + 1) + "\n" + K75Text.Get($"{product.ConditionLocalIndex}", product.AmountAtLevel(level), product.AmountAtLevel(level + 1));
        text += "\n" + K75Text.Get("172011");
        Popups.AddMsgBoxOkCancel(
            () =>
            {
                GeneralUtils.PlayButtonClickSound_Type2(7); // as for a reward, in place of the closing sound
                Session.On_rq_purchase_item(product.Index);
            },
            null, text, currencyType: product.PaymentTypeParam, currencyAmount: product.PaymentCost, isShop: true, isMuteCloseSound: true);
    }

    static void TellWhatIsMissing(CurrencyType currency)
    {
        // Missing diamonds lead to the diamond shelf; other currencies only get a message.
        if (currency == CurrencyType.PT_DIAMOND) Summons.GoToTabShop(K75Text.Get("shop.diamonds.missing"), (int)ShopShelf.Diamonds, 0, "", null);
        else Tell(currency == CurrencyType.PT_MILEAGE ? "3000206" : "172016");
    }

    /// <summary>
    /// Takes the key of a text, not its words.
    /// </summary>
    static void Tell(string text) => Popups.AddMsgBoxOk(null, K75Text.Get(text));
}
