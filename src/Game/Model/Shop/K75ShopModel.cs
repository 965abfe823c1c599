using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the shop offers, and what the player has bought there.</summary>
public sealed partial class K75ShopModel : K75Model
{
    /// <summary>The shop's tab asks for its events anew after so many seconds.</summary>
    const double EventPause = 600;

    const string SpeedButtonKey = "ShopGameSpeedButtonClick";

    // The products of each kind, in the order of its shelf.
    public List<BS_BASE_SHOP> mShopPremiumList = [];
    public List<BS_BASE_SHOP> mShopItemList = [];
    public List<BS_BASE_SHOP> mShopPackageList = [];
    public List<BS_BASE_SHOP> mShopDiamondList = [];
    public List<BS_BASE_SHOP> mShopMileageList = [];
    public List<BS_BASE_SHOP> mShopSupporterList = [];

    int page;
    int paidFor; // a product whose film was watched to its end, until the server has given it
    double eventsAskedAt;
    Deadline eventsDue;

    /// <summary>Whether the server has told all that the player has bought. Before that the shop stays closed.</summary>
    public bool purchaseShopDataListEnd { get; private set; }

    /// <summary>Whether the answer about events, on which packages depend, is still on its way.</summary>
    public bool requestingEventData
    {
        get => eventsDue.Left > 0;
        set => eventsDue.Left = value ? Patience : 0;
    }

    static Dictionary<int, K75ShopPurchaseData> Purchases => K75TableUtil.Instant.dicShopPurchaseData;
    static long Now => (long)Host.Current.Clock.RealSeconds;

    /// <summary>Whether this client's store has a product.</summary>
    public static bool IsSoldHere(BS_BASE_SHOP product) => product.OSType is ShopOSType.BOTH or ShopOSType.ANDROID;

    public override void ResourceLoadComplete()
    {
        mShopPremiumList = Offers(ShopKindType.PREMIUM);
        mShopItemList = Offers(ShopKindType.ITEM);
        mShopPackageList = Offers(ShopKindType.PACKAGE);
        mShopDiamondList = Offers(ShopKindType.DIAMOND);
        mShopMileageList = Offers(ShopKindType.MILEAGE);
        mShopSupporterList = Offers(ShopKindType.SUPPORTER);
        DownloadImage();
    }

    /// <summary>Notes whether the player has tapped the shop's button for speed; answers whether that is news.</summary>
    public static bool SetShopGameSpeedButtonClick(bool isClicked)
    {
        var preferences = Host.Current.Preferences;
        if (isClicked == preferences.Get(SpeedButtonKey, false)) return false;
        preferences.Set(SpeedButtonKey, isClicked);
        return true;
    }

    public override void UpdateFrame(float elapsed)
    {
        UpdateSupporterPacks();
        UpdatePackages(elapsed);
    }

    public override void OnApplicationPause(bool paused)
    {
        if (!paused) AskForPackage(ShopPurchaseType.WEEKEND3X);
    }

    /// <summary>Whether the shop's tab, which has just been opened, is to ask for the events anew.</summary>
    public bool IsTimeForEventData()
    {
        if (requestingEventData || Now - eventsAskedAt <= EventPause) return false;
        eventsAskedAt = Now;
        return true;
    }

    /// <param name="category">Of the sort menu; 0 for all.</param>
    public List<BS_BASE_SHOP> GoodsOf(ShopKindType kind, int category = 0)
    {
        var goods = kind switch
        {
            ShopKindType.PREMIUM => mShopPremiumList,
            ShopKindType.ITEM => mShopItemList,
            ShopKindType.PACKAGE => mShopPackageList,
            ShopKindType.DIAMOND => mShopDiamondList,
            ShopKindType.MILEAGE => mShopMileageList,
            ShopKindType.SUPPORTER => mShopSupporterList,
            _ => [],
        };
        return category == 0 ? goods : goods.FindAll(product => product.Category == category);
    }

    /// <summary>Lists the packages that there are events for, except those of which one is enough.</summary>
    public void RefreshPackages() => mShopPackageList =
    [
        .. Models.mlEvent.GetEventDataList(EventType.PACKAGE).Concat(Models.mlEvent.GetEventDataList(EventType.WEEKEND3X))
            .Where(found => found is { isStart: true, remainTime: > 0 })
            .Select(found => CShop_Manager.Instance.GetInfo(found.param1)).OfType<BS_BASE_SHOP>()
            .Where(product => product.ShopType == ShopKindType.PACKAGE && IsSoldHere(product) && !HasEnough(product))
            .OrderBy(product => product.TapOrder),
    ];

    /// <summary>Shows a film, and at its end orders what it pays for. Without a line there is none, as it would be for nothing.</summary>
    public void OrderForFilm(int product)
    {
        // The game gives it itself, with a server or without.
        if (product == Products.DoubleSpeed) ProductFilm.Show(isWatched => { if (isWatched) Journey.ProcGameSpeed2X(); });
        else if (Session.IsTaken(Place.Order(product))) Toast("172014");
        else if (paidFor == product) Order(product);
        else if (Session.Keep(Place.Order(product))) ProductFilm.Show(isWatched =>
        {
            Session.Release(Place.Order(product));
            if (isWatched) Order(product);
        });
    }

    /// <summary>Fetches the picture of a mileage event ahead, if there is one.</summary>
    static void DownloadImage()
    {
        if (K75PAM.Instant.DownloadEventImages(0) is { Length: > 0 } picture) Host.Current.WebPictures.Get(K75PAM.Instant.DownloadEventImageUrl + picture);
    }

    public void GetShopDataList(rs_shop_data_list answer)
    {
        if (!Fits(answer, answer.tableindexs, answer.buycounts, answer.remainexpiretimes)) return;
        if (answer.pageIndex <= page) Purchases.Clear();
        page = answer.pageIndex;
        for (var i = 0; i < answer.tableindexs.Count; i++) Note(answer.tableindexs[i], answer.buycounts[i], answer.remainexpiretimes[i]);
    }

    public void GetShopDataListEnd(rs_shop_data_list_end _) => purchaseShopDataListEnd = true;

    /// <summary>Tells only of what is listed already.</summary>
    public void GetShopDataUpdate(rs_shop_data_update answer)
    {
        if (!Fits(answer, answer.tableindexs, answer.buycounts, answer.remainexpiretimes)) return;
        for (var i = 0; i < answer.tableindexs.Count; i++)
            if (Purchases.ContainsKey(answer.tableindexs[i])) Note(answer.tableindexs[i], answer.buycounts[i], answer.remainexpiretimes[i]);
    }

    /// <summary>Wherever something was bought: notes it, and lets begin what lasts for a time.</summary>
    public void Net_rs_purchase_item(rs_purchase_item answer)
    {
        if (answer.result != 0)
        {
            Toast(answer.result switch { 1 => "172046", 2 => "172047", 4 => "172016", _ => "172048" });
            return;
        }
        if (K75GachaModel.IsMileage2TicketIndex(answer.shopIndex))
        {
            Summons.ReceiveProcess_Mileage2Ticket(answer);
            return;
        }
        var product = CShop_Manager.Instance.GetInfo(answer.shopIndex);
        Note(answer.shopIndex, answer.param1, product is { PurchaseType: ShopPurchaseType.WEEKEND3X } ? product.CoolTime : answer.param2);
        if (product is { ShopType: ShopKindType.ITEM, SendType: ShopSendType.DIRECT }) TakeCurrencies(product);
        if (answer.shopIndex == Products.TripleSpeed) Journey.ProcGameSpeed3X();
        else if (answer.shopIndex == Products.AwayProgress) Session.On_rq_offline_status_info();
        else if (answer.purchaseItemType.Contains((int)ShopGoodsType.SAFEBOX)) Session.On_rq_city_safebox_count(-1);
        else if (product is { PurchaseType: ShopPurchaseType.WEEKEND3X }) Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_EVENT_WEEKEND3X_POPUP);
    }

    /// <summary>Adds what a product brings at once. Some servers leave that to the client; others tell afterwards what there is. Gold is counted apart.</summary>
    static void TakeCurrencies(BS_BASE_SHOP product)
    {
        for (var i = 0; i < product.GoodsType.Length; i++)
        {
            var currency = (CurrencyType)product.GoodsParam[i];
            if (product.GoodsType[i] == ShopGoodsType.PROPERTY && currency != CurrencyType.PT_GOLD) Money.AddValue(currency, product.GoodsAmount[i], characterUpdateCheck: true);
        }
    }

    void Order(int product)
    {
        paidFor = product;
        Session.On_rq_purchase_item(product);
    }

    void Note(int index, int count, long remaining)
    {
        if (CShop_Manager.Instance.GetInfo(index) is not { } product) return;
        var purchase = Purchases.TryGetValue(index, out var known) ? known : Purchases[index] = new() { tableIndex = index, tableShop = product };
        (purchase.buycount, purchase.remainexpiretime) = (count, remaining);
        if (index == paidFor && remaining > 0) paidFor = 0; // the next one has to be waited for, so this one has come
    }

    /// <summary>Whether the player has all of a package that he can have, so that nobody need offer it to him.</summary>
    internal static bool HasEnough(BS_BASE_SHOP product) =>
        (Products.IsForNewcomers(product.Index) || product.PurchaseType == ShopPurchaseType.WEEKEND3X) && K75ShopUtil.TimesBought(product.Index) > 0;

    static List<BS_BASE_SHOP> Offers(ShopKindType tab) =>
        [.. CShop_Manager.Instance.GetInfoList().Where(product => product.ShopType == tab && IsSoldHere(product)).OrderBy(product => product.TapOrder)];
}
