using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A product in full: all that is in it, and how often it can be had.</summary>
public sealed class UI_PopupShopDetail : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? kTitleLabel, kProductCountLabel, kEmptyLabel;
    public UISprite? kProductIcon;
    public UIButtonLayoutController? Buy;
    public UIWrapContentController? List;

    BS_BASE_SHOP? shopData;
    Action<int>? purchaseCallback;

    /// <param name="purchaseCallback">Buys it.</param>
    public void SetData(BS_BASE_SHOP shopData, Action<int> purchaseCallback)
    {
        (this.shopData, this.purchaseCallback) = (shopData, purchaseCallback);
        var offer = ShopOffer.Of(shopData);
        kTitleLabel.SetText(K75Text.Get(shopData.TitleLocalIndex));
        kProductIcon.SetSprite(shopData.IconName);
        var note = Note(shopData);
        kEmptyLabel.SetText(note);
        kEmptyLabel.Show(note != "");
        offer.ShowOn(Buy);
        var goods = shopData.GoodsType.Count(static kind => kind != ShopGoodsType.NONE);
        kProductCountLabel.SetText(K75Text.Get("1300407", goods));
        List?.Reset(goods);
    }

    protected override void OnStartUI() => List?.SetOnItemUpdate<ShopDetailFrame>((view, index) => view.SetData(shopData!, index));

    void OnClickPurchase()
    {
        Close();
        if (shopData != null) purchaseCallback?.Invoke(shopData.Index);
    }

    /// <summary>How often it can be had, or until when; of what lasts for a time, what it does or brings.</summary>
    static string Note(BS_BASE_SHOP product) => product.PurchaseType switch
    {
        ShopPurchaseType.DAILYLIMIT => K75Text.Get("170801"),
        ShopPurchaseType.WEEKLY => K75Text.Get("170802"),
        ShopPurchaseType.MONTHLY => K75Text.Get("170803"),
        ShopPurchaseType.LIMIT or ShopPurchaseType.MONTHLYEVENT or ShopPurchaseType.SPECIALEVENT
            when ShopOffer.EventOf(product) is { param3: (int)ShopEventType.LIMIT or (int)ShopEventType.SPECIAL } found && TimeSpan.FromSeconds(found.remainTime) is var left
            => K75Text.Get("170804", left.Days, left.Hours, left.Minutes),
        // What they are bought for is none of their goods.
        ShopPurchaseType.WEEKEND3X or ShopPurchaseType.RAIDSTONE2X => K75Text.Get(product.DescLocalIndex),
        _ when product.GoodsEffectiveDate > 0 => K75Text.Get($"{product.DescLocalIndex}", product.GoodsAmount[0]),
        _ => "",
    };
}

/// <summary>One of the goods in a product.</summary>
public sealed class ShopDetailFrame : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? ProductIcon;
    public UILabel? ProductName, ProductCount;
    public UIButton? SupporterDetailBtn;

    SupporterPackage_Info? pack;

    public void SetData(BS_BASE_SHOP product, int place)
    {
        var (kind, what, amount) = (product.GoodsType[place], product.GoodsParam[place], product.GoodsAmount[place]);
        pack = kind == ShopGoodsType.BUFF ? CSupporterPackage_Manager.Instance.GetInfo(what) : null;
        var good = GeneralUtils.RewardString((MailType)kind, what);
        ProductIcon.SetSprite(good.Icon);
        ProductName.SetText(good.NameWithRank);
        ProductCount.SetText(K75Text.Get(pack != null ? "shop.days" : "1300406", amount));
        SupporterDetailBtn.Show(pack != null);
    }

    void OnSupporterDetail()
    {
        if (pack != null) Popups.RequestOpenPopUpUI<UI_PopupShopSupporterBenefitInfo>(UI_TYPE.UI_POPUP_SHOP_SUPPORTER_BENEFIT_INFO)?.SetData(pack);
    }
}
