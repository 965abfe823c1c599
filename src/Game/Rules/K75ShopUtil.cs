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

    /// <summary>The levels that the pack in force adds to every premium product.</summary>
    public static int GetShopLevelAmountSupporterPackLevel() => (int)(SupporterPackValue(SysEffectType.INCREASE_PREMIUM_LEVEL) ?? 0);

    /// <summary>What the pack in force multiplies gold of a kind with.</summary>
    public static double GetRateParTenThousandSupporterPackData(SysEffectType type) => SupporterPackValue(type) * 0.000001 ?? 1;

    /// <summary>What a premium product is worth at the level that the player has bought, with that of the pack; 0 without any.</summary>
    public static int GetShopLevelAmountSupporterPackAdd(K75ShopPurchaseData? purchase, int shopTableIndex)
    {
        var level = GetShopLevelAmountSupporterPackLevel() + (purchase is { tableShop.ShopType: ShopKindType.PREMIUM } ? purchase.buycount : 0);
        return CShop_Manager.Instance.GetInfo(shopTableIndex)?.AmountAtLevel(level) ?? 0;
    }

    static float? SupporterPackValue(SysEffectType type) => mSupporterPackageCurrentValue is { IsActive: true, Package: { } package } ? package.ValueOf(type) : null;
}
