using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The shelves of the shop, as its menu and those who send the player here count them.</summary>
public enum ShopShelf { Supporters, Premium, Items, Packages, Mileage, Diamonds }

/// <summary>The shop: a merchant with six shelves, and what lies on the one that is open.</summary>
public sealed class UITabMenu_Shop : UITabMenuMonoBase
{
    const float ClockSeconds = 1;

    /// <summary>With so many goods the shelf leaves the merchant room.</summary>
    const int FewGoods = 4;

    /// <summary>What stands on each shelf.</summary>
    static readonly ShopKindType[] kinds =
        [ShopKindType.SUPPORTER, ShopKindType.PREMIUM, ShopKindType.ITEM, ShopKindType.PACKAGE, ShopKindType.MILEAGE, ShopKindType.DIAMOND];

    static readonly string[] titles = ["3000026", "3000021", "3000022", "3000023", "3000025", "3000024"];
    static readonly string[] descriptions = ["3000036", "3000031", "", "", "3000035", "3000034"];

    // Bound by name from the layout.
    public Node? mMenuObj, mItemListObj, mItemSupporterInfoObj, Rest;
    public UIButton[] Shelves = [];
    public UILabel? mShopTitleLabel, mShopDescriptionLabel, mShelfLabel, mMainLevelLabel;
    public UISprite? mMainLevelIcon;
    public UIToggleController? Categories;
    public UIWrapContentController? List;

    ShopGuiView[] views = [];
    List<BS_BASE_SHOP> goods = [];
    ShopShelf? shelf;
    int category; // of the sort menu; 0 for all
    bool isWaiting; // for the events that bring packages

    /// <summary>Opens a shelf, and shows only one category where it has any.</summary>
    public void GoToSubMenu(int mode, int filter)
    {
        if (!Enum.IsDefined((ShopShelf)mode)) return;
        shelf = (ShopShelf)mode;
        var hasCategories = shelf is ShopShelf.Items or ShopShelf.Packages;
        category = hasCategories ? filter : 0;
        mMenuObj.Show(false);
        mItemListObj.Show();
        mItemSupporterInfoObj.Show(shelf == ShopShelf.Supporters);
        mShopTitleLabel.SetText(hasCategories ? "" : K75Text.Get(titles[mode])); // their place is taken, but for a small line
        mShelfLabel.SetText(hasCategories ? K75Text.Get(titles[mode]) : "");
        mShopDescriptionLabel.SetText(K75Text.Get(descriptions[mode]));
        Categories.Show(hasCategories);
        for (var i = 0; hasCategories && i < Categories?.Toggles.Length; i++) Categories.SetTabLabel(i, K75Text.Get($"{(shelf == ShopShelf.Items ? 3000310 : 3000300) + i}"));
        Categories?.Set(category, report: false);
        ReferenceManager.Instant.ActiveMileageShopCurrency.Call(this, shelf is ShopShelf.Mileage or ShopShelf.Diamonds);
        ShowGoods(isReset: true);
    }

    public override bool GoBack()
    {
        if (shelf == null) return false;
        HandleOnClickBackBtn();
        return true;
    }

    protected override void OnStartUI()
    {
        views = [.. Node.GetAllBelow<ShopGuiView>(hidden: true)];
        for (var i = 0; i < Shelves.Length; i++)
        {
            var mode = i;
            Shelves[i].OnClick(() => GoToSubMenu(mode, 0));
        }
        List?.SetOnItemUpdate<ShopGuiView>((view, index) => view.SetData(goods[index]));
        if (Categories != null) Events.Add(Categories.Changed, index =>
        {
            category = index;
            ShowGoods(isReset: true);
        });
        // Also what is bought elsewhere.
        Events.Add(NetworkEvent.Instance.On<rs_purchase_item>(), TellOfDelivery);
    }

    protected override void OnEnableUI()
    {
        BackButtonManager.Instant.ActiveTab = this;
        Events.Add(NetworkEvent.Instance.On<rs_purchase_item>(), _ => ShowGoods());
        Events.Add(Summons.GoToSubTab, GoToSubMenu);
        Events.Add(ReferenceManager.Instant.EventDataUpdate, () => ShowGoods());
        Events.Add(Journey.ml_change_game_speed_event, _ => ShowOffers()); // so that a second tap finds double speed taken
        Events.Add(Shop.EventChangeSupporterPackage, () =>
        {
            ShowSupporter();
            ShowGoods();
        });
        ShowSupporter();
        HandleOnClickBackBtn();
        if (Shop.IsTimeForEventData()) Models.mlEvent.RequestEventData();
        Run(KeepTime());
    }

    protected override void OnDisableUI() => ReferenceManager.Instant.ActiveMileageShopCurrency.Call(this, false);

    void HandleOnClickBackBtn()
    {
        shelf = null;
        ShowGifts();
        mMenuObj.Show();
        mItemListObj.Show(false);
        ReferenceManager.Instant.ActiveMileageShopCurrency.Call(this, false);
    }

    void HandleOnClickCurrentSupporterBtn() => SupporterMark.ShowBenefit();

    IEnumerator<Wait> KeepTime()
    {
        while (true)
        {
            yield return Wait.Seconds(ClockSeconds);
            if (isWaiting) ShowGoods();
            ShowOffers();
            if (shelf == null) ShowGifts();
        }
    }

    /// <summary>Here the player sees what the tab's red dot tells of.</summary>
    void ShowGifts()
    {
        for (var i = 0; i < Shelves.Length; i++) Shelves[i].Node.Find("Free").Show(Shop.HasGifts(kinds[i]));
        if (!isActive) return; // the lobby begins by opening each tab for a moment
        K75ShopModel.NoteVisit();
        NoticeManager.Instant.SetActive(NoticeManager.NoticeType.ShopGift, false);
    }

    void ShowOffers()
    {
        foreach (var view in views)
            if (view.Node.IsActive) view.ShowOffer();
    }

    void ShowGoods(bool isReset = false)
    {
        if (shelf is not { } open) return;
        isWaiting = open == ShopShelf.Packages && Shop.requestingEventData;
        if (isWaiting)
        {
            Rest.Show(false);
            List?.ShowLoading();
            return;
        }
        if (open == ShopShelf.Packages) Shop.RefreshPackages();
        goods = Shop.GoodsOf(kinds[(int)open], category);
        List?.Reset(goods.Count, isReset);
        Rest.Show(goods.Count <= FewGoods);
    }

    void ShowSupporter()
    {
        var pack = K75ShopUtil.mSupporterPackageCurrentValue.Package;
        mMainLevelIcon.SetSprite(pack?.LevelIconName ?? "ui_icon_supporter_normal");
        mMainLevelLabel.SetText(K75Text.Get(pack == null ? "3000010" : $"{pack.LevelLocalIndex}"));
    }

    /// <summary>The store tells itself of what it has sold, and whoever gives gifts or speed shows them.</summary>
    static void TellOfDelivery(rs_purchase_item answer)
    {
        if (answer.result != 0 || answer.shopIndex is Products.DoubleSpeed or Products.AdvertGift || Products.IsBox(answer.shopIndex)) return;
        if (K75GachaModel.IsMileage2TicketIndex(answer.shopIndex) || CShop_Manager.Instance.GetInfo(answer.shopIndex) is not { } product) return;
        if (product.SendType == ShopSendType.DIRECT) Toast("172012");
        else if (product.PurchaseType == ShopPurchaseType.WEEKEND3X) Popups.Add_CloseCallbackDict(UI_TYPE.UI_POPUP_EVENT_WEEKEND3X_POPUP, () => Toast("172004")); // it would cover the popup's words
        else if (product.PaymentType != ShopPaymentType.CASH) Toast("172004");
    }
}
