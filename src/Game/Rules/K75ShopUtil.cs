using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The supporter pack that is in force and how long it lasts; none at priority 0.</summary>
public sealed record SupporterPackageState(int Priority = 0, SupporterPackage_Info? Package = null, long RemainingSeconds = 0)
{
    public bool IsActive => Priority >= 1 && Package != null && RemainingSeconds >= 1;
}

/// <summary>Rules about what the player has bought.</summary>
public static class K75ShopUtil
{
    /// <summary>The pack as the shop's model last found it.</summary>
    public static SupporterPackageState mSupporterPackageCurrentValue
    {
        get => Host.Current.Single<SupporterPackageState>(() => new());
        set => Host.Current.SetSingle(value);
    }

    /// <summary>
    /// Counts the pack of the highest priority down by some seconds, and says which one it is. Those below it keep their
    /// time until their turn comes.
    /// </summary>
    public static SupporterPackageState GetSupporterCurrentPriorityValue(long updateTime)
    {
        var packs = K75TableUtil.Instant.dicShopPurchaseSupporterPackData.Values;
        var best = packs.Where(pack => pack.remainexpiretime >= 1).Max(pack => pack.tableSupporterPackage?.priority) ?? 0;
        var state = new SupporterPackageState();
        if (best < 1) return state;
        foreach (var pack in packs)
        {
            if (pack.tableSupporterPackage?.priority != best || pack.remainexpiretime < 1) continue;
            pack.remainexpiretime = Math.Max(0, pack.remainexpiretime - updateTime);
            state = new(best, pack.tableSupporterPackage, pack.remainexpiretime);
        }
        return state;
    }

    /// <summary>How often the player has bought a product, as far as that still counts: a new day brings new offers.</summary>
    public static int TimesBought(int shopTableIndex) =>
        K75TableUtil.Instant.dicShopPurchaseData.GetValueOrDefault(shopTableIndex) is { } purchase && !(purchase.remainexpiretime > 0 && purchase.RemainingSeconds == 0) ? purchase.buycount : 0;

    /// <summary>Seconds for which a purchase still counts or works, as what lasts for a time and what can be had again later; else 0.</summary>
    public static long SecondsLeft(int shopTableIndex) => K75TableUtil.Instant.dicShopPurchaseData.GetValueOrDefault(shopTableIndex)?.RemainingSeconds ?? 0;

    /// <summary>The levels that the pack in force adds to every premium product.</summary>
    public static int GetShopLevelAmountSupporterPackLevel() => (int)(SupporterPackValue(SysEffectType.INCREASE_PREMIUM_LEVEL) ?? 0);

    /// <summary>How fast the game runs with the pack in force; 0 if that is none of its business.</summary>
    public static float GetIncreaseGameSpeedSupporterPackData() => SupporterPackValue(SysEffectType.INCREASE_GAME_SPEED) ?? 0;

    /// <summary>What the pack in force multiplies gold of a kind with.</summary>
    public static double GetRateParTenThousandSupporterPackData(SysEffectType type) => SupporterPackValue(type) * 0.000001 ?? 1;

    /// <summary>What a premium product is worth at the level that the player has bought; 0 without any.</summary>
    public static int GetShopLevelAmount(K75ShopPurchaseData? purchase) =>
        purchase?.tableShop is { ShopType: ShopKindType.PREMIUM } product ? product.AmountAtLevel(purchase.buycount) : 0;

    /// <summary>What a premium product is worth at the level that the player has bought, with that of the pack; 0 without any.</summary>
    public static int GetShopLevelAmountSupporterPackAdd(K75ShopPurchaseData? purchase, int shopTableIndex)
    {
        var level = GetShopLevelAmountSupporterPackLevel() + (purchase is { tableShop.ShopType: ShopKindType.PREMIUM } ? purchase.buycount : 0);
        return CShop_Manager.Instance.GetInfo(shopTableIndex)?.AmountAtLevel(level) ?? 0;
    }

    public static int GetShopLevelAmountSupporterPackAdd(int shopTableIndex) =>
        GetShopLevelAmountSupporterPackAdd(K75TableUtil.Instant.dicShopPurchaseData.GetValueOrDefault(shopTableIndex), shopTableIndex);

    /// <summary>What a premium product is worth as a factor on what it raises, or on a time that it shortens: a twentieth of that always stays.</summary>
    public static float GetShopLevelAmountSupporterPackAddPercent(int shopTableIndex, bool decrease)
    {
        var share = GetShopLevelAmountSupporterPackAdd(shopTableIndex) * 0.01f;
        return decrease ? Math.Max(1 - share, 0.05f) : 1 + share;
    }

    /// <summary>The supporter pack that a product brings, if the player owns it.</summary>
    public static K75ShopPurchaseSupporterPackData? GetShopPurchaseSupporterPackData(int shopTableIndex)
    {
        if (CShop_Manager.Instance.GetInfo(shopTableIndex) is not { } product) return null;
        var buff = Array.IndexOf(product.GoodsType, ShopGoodsType.BUFF);
        return buff < 0 ? null : K75TableUtil.Instant.dicShopPurchaseSupporterPackData.GetValueOrDefault(product.GoodsParam[buff]);
    }

    /// <summary>What a premium product does at a level: "+30%", or "-30%" of a time; empty below the first.</summary>
    public static string GetShopLevelString(BS_BASE_SHOP? product, int level) => product switch
    {
        null => "",
        _ when level < 1 => "",
        { Index: Products.SkillRest } => $"-{product.AmountAtLevel(level)}%",
        { Index: Products.SafeBoxTime } => $"-{product.AmountAtLevel(level)}{K75Text.Get("3000056")}",
        _ => $"+{product.AmountAtLevel(level)}%",
    };

    /// <summary>What stands beside the days that are left: "05 : 30".</summary>
    public static string GetParseRemainingHoursMinutes(long seconds)
    {
        var minutes = Math.Max(0, seconds) / 60;
        return $"{minutes / 60 % 24:00} : {minutes % 60:00}";
    }

    static float? SupporterPackValue(SysEffectType type) => mSupporterPackageCurrentValue is { IsActive: true, Package: { } package } ? package.ValueOf(type) : null;
}
