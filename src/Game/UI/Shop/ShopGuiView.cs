using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A product on its card, with the button that buys it.</summary>
public sealed class ShopGuiView : UIViewBase
{
    [Sprite] static readonly Choice<string> badges = new(1, "ui_icon_oneplusone", "ui_icon_special", "", "ui_icon_event") { Fallback = "" };

    // Bound by name from the layout.
    public UISprite? Picture, EventIcon, ExtraIcon;
    public Node? Post, Info, Extra;
    public UIButton? Detail;
    public UILabel? TitleLabel, DescLabel, CountLabel, ExtraLabel;
    public UIButtonLayoutController? Buy;

    BS_BASE_SHOP? product;
    ShopOffer? shown;

    /// <summary>Who buys it.</summary>
    public ShopPurchase? Purchase { get; set; }

    public void SetData(BS_BASE_SHOP next)
    {
        (product, dataIndex, shown) = (next, next.Index, null);
        Picture.SetSprite(next.IconName);
        Post.Show(next.SendType == ShopSendType.MAIL);
        var hasDetail = next.ShopType is ShopKindType.PACKAGE or ShopKindType.SUPPORTER;
        Info.Show(hasDetail);
        Detail.SetEnabled(hasDetail);
        TitleLabel.SetText(K75Text.Get(next.TitleLocalIndex));
        DescLabel.SetText(next.ShopType == ShopKindType.PREMIUM ? Worth(next) : K75Text.Get($"{next.DescLocalIndex}", [.. next.GoodsAmount.Cast<object>()]));
        ShowOffer();
    }

    /// <summary>What changes by itself, too: times that run out.</summary>
    public void ShowOffer()
    {
        if (product == null || ShopOffer.Of(product) is var offer && offer == shown) return;
        shown = offer;
        CountLabel.SetText(offer.Count);
        ExtraLabel.SetText(offer.Extra);
        Extra.Show(offer.Sign != "");
        if (offer.Sign != "") ExtraIcon.SetSprite(offer.Sign);
        Buy?.Label.SetText(offer.Caption);
        Buy?.Icon.Show(offer.Icon != "");
        if (offer.Icon != "") Buy?.Icon.SetSprite(offer.Icon);
        Buy?.Button.SetEnabled(offer.IsOpen);
        var badge = badges[(int)offer.Badge];
        EventIcon.Show(badge != "");
        if (badge != "") EventIcon.SetSprite(badge);
    }

    /// <summary>What its levels bring, and what a supporter pack adds.</summary>
    static string Worth(BS_BASE_SHOP product)
    {
        var (own, more) = (product.AmountAtLevel(K75ShopUtil.TimesBought(product.Index)), K75ShopUtil.GetShopLevelAmountSupporterPackAdd(null, product.Index));
        return K75Text.Get($"{product.DescLocalIndex}", more > 0 ? $"{own}[45814a]+{more}[-]" : own, more);
    }

    void HandleOnClickPurchaseProducts() => Purchase?.PurchaseProductByTableIndex(dataIndex);

    void HandleOnClickItemDetail()
    {
        if (product != null && Purchase != null)
            PopupButton.Open<UI_PopupShopDetail>(UI_TYPE.UI_POPUP_SHOP_DETAIL)?.SetData(product, Purchase.PurchaseProductByTableIndex);
    }
}
