using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the shop offers, and what the player's purchases still do.</summary>
public sealed class K75ShopModel : K75Model
{
    // The products of each tab, and those that the player has chosen by the sort menu.
    public List<BS_BASE_SHOP> mShopPremiumList = [];
    public List<BS_BASE_SHOP> mShopItemList = [], mShopItemCategoryList = [];
    public List<BS_BASE_SHOP> mShopPackageList = [], mShopPackageCategoryList = [];
    public List<BS_BASE_SHOP> mShopDiamondList = [];
    public List<BS_BASE_SHOP> mShopMileageList = [];
    public List<BS_BASE_SHOP> mShopSupporterList = [];

    /// <summary>Whether the player is being asked if he means it. Until then he can buy nothing else.</summary>
    public bool purchaseRequestRespond { get; set; }

    /// <summary>Another supporter pack is in force, or none any more.</summary>
    public readonly Handlers EventChangeSupporterPackage = new();

    public void GetShopDataList(rs_shop_data_list answer) => NotYet(answer);
    public void GetShopDataListEnd(rs_shop_data_list_end answer) => NotYet(answer);
    public void GetShopDataUpdate(rs_shop_data_update answer) => NotYet(answer);
    public void GetShopSupporterPackList(rs_shop_supporter_pack_list answer) => NotYet(answer);
    public void GetShopSupporterPackListEnd(rs_shop_supporter_pack_list_end answer) => NotYet(answer);
    public void GetSupporterPackAdd(rs_supporter_pack_add answer) => NotYet(answer);

    /// <summary>Whether a package that lasts for a time, for weekends or for raid stones, is in force.</summary>
    public bool Get_IsEnable_ContinuingShopItemPackage(ShopPurchaseType type) => Get_RemainTime_ContinuingShopItemPackage(type) > 0;

    /// <summary>Seconds that it has left; 0 for other kinds of products.</summary>
    public long Get_RemainTime_ContinuingShopItemPackage(ShopPurchaseType type)
    {
        if (type is not (ShopPurchaseType.WEEKEND3X or ShopPurchaseType.RAIDSTONE2X) || FindOffer(type) is not { } offer) return 0;
        if (K75TableUtil.Instant.dicShopPurchaseData.GetValueOrDefault(offer.Index) is not { buycount: not 0 } purchase) return 0;
        if (type == ShopPurchaseType.RAIDSTONE2X && !purchase.isActive_Continuing) return 0;
        return Math.Max(0, purchase.remainexpiretime + purchase.gettime - (long)Host.Current.Clock.RealSeconds);
    }

    /// <summary>The server counts how long raid stones stay doubled.</summary>
    public void Update_Purchase_RaidStone2XPackage(long remainTime, bool isActive) => NotYet();

    // PERF: screens ask in every frame; no lambda, no enumerator.
    static BS_BASE_SHOP? FindOffer(ShopPurchaseType type)
    {
        var rows = CShop_Manager.Instance.GetInfoList();
        for (var i = 0; i < rows.Count; i++)
            if (rows[i].PurchaseType == type && rows[i].OSType is ShopOSType.BOTH or ShopOSType.ANDROID) return rows[i];
        return null;
    }
}
