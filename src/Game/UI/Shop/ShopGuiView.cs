/*
 * Fills a shop card from a product and passes taps on its button to ShopPurchase. SetData writes
 * what stays the same for a product, then ShowOffer writes what can change. UITabMenu_Shop calls
 * SetData as its list fills a card, and ShowOffer about once a second on the active ones, so
 * ShowOffer does nothing while the offer is unchanged.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A product on its card, with the button that buys it.</summary>
public sealed class ShopGuiView : UIViewBase
{
    [Sprite] static readonly Choice<string> badges = new(1, "ui_icon_oneplusone", "ui_icon_special", "", "ui_icon_event") { Fallback = "" };

    static readonly Colour ink = Colour.FromRgb(0x241b2f), faint = Colour.FromRgb(0x574a7e);

    // Bound by name from the layout.
    public UISprite? Picture, EventIcon, ExtraIcon;
    public Node? Post, Info, Extra;
    public UIButton? Detail;
    public UILabel? TitleLabel, DescLabel, CountLabel, ExtraLabel, Caption; // of the button, above a price
    public UIButtonLayoutController? Buy;

    BS_BASE_SHOP? product;
    ShopOffer? shown;

    /// <summary>
    /// Clears the remembered offer, so that a card reused for another product is written anew even
    /// if both offers are equal.
    /// </summary>
    public void SetData(BS_BASE_SHOP next)
    {
        (product, dataIndex, shown) = (next, next.Index, null);
        Picture.SetSprite(next.IconName);
        Post.Show(next.SendType == ShopSendType.MAIL);
        var hasDetail = next.ShopType is ShopKindType.PACKAGE or ShopKindType.SUPPORTER;
        Info.Show(hasDetail);
        Detail.SetEnabled(hasDetail);
        TitleLabel.SetText(K75Text.Get(next.TitleLocalIndex));
        ShowOffer();
    }

    /// <summary>What changes by itself, too: times that run out.</summary>
    public void ShowOffer()
    {
        // Offers are compared by value, texts included, so a countdown passes here only when its
        // written time changes.
        if (product == null || ShopOffer.Of(product) is var offer && offer == shown) return;
        shown = offer;
        DescLabel.SetText(Description(product));
        CountLabel.SetText(offer.Count);
        ExtraLabel.SetText(offer.Extra);
        Extra.Show(offer.Sign != "");
        if (offer.Sign != "") ExtraIcon.SetSprite(offer.Sign);
        offer.ShowOn(Buy);
        Caption.Show(offer.Verb != "");
        Caption.SetText(offer.Verb);
        Caption.SetColour(offer.CanPay ? ink : faint);
        var badge = badges[(int)offer.Badge];
        EventIcon.Show(badge != "");
        if (badge != "") EventIcon.SetSprite(badge);
    }

    /// <summary>
    /// The first arm that fits wins, so premium products never reach the plain list of amounts. The
    /// diamond arm reads two amounts and needs both to exist.
    /// </summary>
    static string Description(BS_BASE_SHOP product) => K75Text.Get($"{product.DescLocalIndex}", product switch
    {
        { ShopType: ShopKindType.PREMIUM } => Worth(product),
        { Index: Products.DoubleSpeed or Products.TripleSpeed } => [K75PAM.Instant.GameSpeedTotalSec / 60],
        { ShopType: ShopKindType.DIAMOND, BonusAmount: > 0 } => [product.GoodsAmount[0], product.GoodsAmount[1], product.BonusAmount],
        _ => [.. product.GoodsAmount.Cast<object>()],
    });

    /// <summary>What its levels bring, and what a supporter pack adds.</summary>
    static object[] Worth(BS_BASE_SHOP product)
    {
        // With 5 added, level 0 gives a coloured "5" alone; a level worth 30 gives "30" and a
        // coloured "+5".
        var (level, more) = (K75ShopUtil.TimesBought(product.Index), K75ShopUtil.GetShopLevelAmountSupporterPackAdd(null, product.Index));
        if (more == 0) return [product.AmountAtLevel(level), more];
        return [level == 0 ? $"[45814a]{more}[-]" : $"{product.AmountAtLevel(level)}[45814a]+{more}[-]", more];
    }

    void HandleOnClickPurchaseProducts() => ShopPurchase.PurchaseProductByTableIndex(dataIndex);

    void HandleOnClickItemDetail()
    {
        // The popup gets the same purchase method, so buying there passes the same checks.
        if (product != null)
            Popups.RequestOpenPopUpUI<UI_PopupShopDetail>(UI_TYPE.UI_POPUP_SHOP_DETAIL)?.SetData(product, ShopPurchase.PurchaseProductByTableIndex);
    }
}
