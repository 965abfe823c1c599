using Hourgate.Game;
using static Hourgate.Game.ShopPurchaseType;

namespace Hourgate.Server;

/// <summary>How often the shop sells something, and for how long that counts.</summary>
static class ShopRules
{
    /// <summary>What the player finds above the battle. He finds one at a time.</summary>
    public static bool IsBox(int product) => product is >= Products.BoxGold and <= Products.BoxManyDiamonds;

    /// <summary>Seconds until the next box at the least. Clocks differ by a little.</summary>
    public static long BoxPause => Math.Max(0, K75PAM.Instant.RewardBoxAppearDisappearTime(0) - 5);

    public static int MostTimes(BS_BASE_SHOP product) => product switch
    {
        { ShopType: ShopKindType.PREMIUM } => product.MaxLevel,
        { PurchaseCount: > 0 } => product.PurchaseCount,
        { CoolTime: > 0 } => 1,
        _ => int.MaxValue,
    };

    /// <summary>When a purchase no longer counts: the product can be had again, or its time is over.</summary>
    public static long Ends(BS_BASE_SHOP product, long boughtAt)
    {
        var date = GeneralUtils.GetDate(boughtAt);
        return product switch
        {
            { PurchaseType: DAILYLIMIT } => At(date.Date.AddDays(1)),
            { PurchaseType: WEEKLY } => Weeks.Start(boughtAt) + Weeks.Length,
            { PurchaseType: MONTHLY } => At(new DateTime(date.Year, date.Month, 1).AddMonths(1)),
            { CoolTime: > 0 } => boughtAt + product.CoolTime,
            _ => long.MaxValue,
        };

        long At(DateTime end) => boughtAt + (long)(end - date).TotalSeconds;
    }
}
