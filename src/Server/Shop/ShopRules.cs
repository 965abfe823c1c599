using Hourgate.Game;
using static Hourgate.Game.ShopPurchaseType;

namespace Hourgate.Server;

/// <summary>How often the shop sells something, and for how long that counts.</summary>
static class ShopRules
{
    /// <summary>Seconds until the next box above the battle at the least. Clocks differ by a little.</summary>
    public static long BoxPause => Math.Max(0, K75PAM.Instant.RewardBoxAppearDisappearTime(0) - 5);

    public static int MostTimes(BS_BASE_SHOP product) => product switch
    {
        { ShopType: ShopKindType.PREMIUM } => product.MaxLevel,
        { PurchaseCount: > 0 } => product.PurchaseCount,
        { CoolTime: > 0 } or { GoodsEffectiveDate: > 0 } => 1,
        _ => int.MaxValue,
    };

    /// <summary>When a purchase no longer counts: the product can be had again, or its time is over.</summary>
    public static long Ends(BS_BASE_SHOP product, long boughtAt) => product switch
    {
        { PurchaseType: DAILYLIMIT } => Days.Start(Days.Of(boughtAt) + 1),
        { PurchaseType: WEEKLY } => NextWeek(boughtAt),
        { PurchaseType: MONTHLY or MONTHLYEVENT } => NextMonth(boughtAt),
        { CoolTime: > 0 } => boughtAt + product.CoolTime,
        { GoodsEffectiveDate: > 0 } => Days.Start(Days.Of(boughtAt) + product.GoodsEffectiveDate),
        _ => long.MaxValue,
    };

    /// <inheritdoc cref="Ends(BS_BASE_SHOP, long)"/>
    public static long Ends(BS_BASE_MARKET_DATA product, long boughtAt) => product.MarketPurchaseLimitType switch
    {
        MarketPurchaseLimitType.WeeklyLimit => NextWeek(boughtAt),
        MarketPurchaseLimitType.MonthlyLimit => NextMonth(boughtAt),
        _ => long.MaxValue,
    };

    /// <summary>The number of the day, week or month for which a limit holds; none for other limits.</summary>
    public static long? PeriodOf(BS_BASE_SHOP product, long time) => product.PurchaseType switch
    {
        DAILYLIMIT => Days.Of(time),
        WEEKLY => Weeks.Of(time),
        MONTHLY or MONTHLYEVENT => MonthOf(time),
        _ => null,
    };

    /// <inheritdoc cref="PeriodOf(BS_BASE_SHOP, long)"/>
    public static long? PeriodOf(BS_BASE_MARKET_DATA product, long time) => product.MarketPurchaseLimitType switch
    {
        MarketPurchaseLimitType.WeeklyLimit => Weeks.Of(time),
        MarketPurchaseLimitType.MonthlyLimit => MonthOf(time),
        _ => null,
    };

    static long MonthOf(long time)
    {
        var date = Days.DateOf(time);
        return date.Year * 12 + date.Month;
    }

    static long NextWeek(long time) => Weeks.End(Weeks.Of(time));

    static long NextMonth(long time)
    {
        var date = Days.DateOf(time);
        return Days.When(date.AddDays(1 - date.Day).AddMonths(1));
    }
}
