namespace Hourgate.Game;

// Packages that last for a time: triple speed at weekends, and twice the raid stones.
public sealed partial class K75ShopModel
{
    float sinceCheck;

    /// <summary>Whether a package that lasts for a time is in force.</summary>
    public bool Get_IsEnable_ContinuingShopItemPackage(ShopPurchaseType type) => Get_RemainTime_ContinuingShopItemPackage(type) > 0;

    /// <summary>Seconds that it has left; 0 for other kinds of products.</summary>
    public long Get_RemainTime_ContinuingShopItemPackage(ShopPurchaseType type) =>
        FindPackage(type) is { buycount: not 0 } package && (type == ShopPurchaseType.WEEKEND3X || package.isActive_Continuing) ? package.RemainingSeconds : 0;

    /// <summary>The guild knows how long raid stones stay doubled, and whether that time runs.</summary>
    public void Update_Purchase_RaidStone2XPackage(long remainTime, bool isActive)
    {
        if (FindPackage(ShopPurchaseType.RAIDSTONE2X) is { } package) (package.remainexpiretime, package.isActive_Continuing) = (remainTime, isActive);
    }

    /// <summary>Asks once a second for what is about to end: the player may have more of it by now.</summary>
    void UpdatePackages(float elapsed)
    {
        sinceCheck += elapsed;
        if (sinceCheck < 1) return;
        sinceCheck = 0;
        AskIfEnding(ShopPurchaseType.WEEKEND3X);
        AskIfEnding(ShopPurchaseType.RAIDSTONE2X);
    }

    void AskIfEnding(ShopPurchaseType type)
    {
        if (Get_RemainTime_ContinuingShopItemPackage(type) is 1 or 2) AskForPackage(type);
    }

    static void AskForPackage(ShopPurchaseType type)
    {
        if (IsOnline) Session.On_rq_shop_data_update(type);
    }

    // PERF: screens ask in every frame; no lambda, no enumerator.
    static K75ShopPurchaseData? FindPackage(ShopPurchaseType type)
    {
        if (type is not (ShopPurchaseType.WEEKEND3X or ShopPurchaseType.RAIDSTONE2X)) return null;
        var rows = CShop_Manager.Instance.GetInfoList();
        for (var i = 0; i < rows.Count; i++)
            if (rows[i].PurchaseType == type && IsSoldHere(rows[i])) return Purchases.GetValueOrDefault(rows[i].Index);
        return null;
    }
}
