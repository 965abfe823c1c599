/*
 * Checks which supporter pack is in force, what packs and premium products do to percentages, and
 * the texts and lists of the shop. Packs sit in a dictionary shared through K75TableUtil, where
 * Own puts them, and After lets time pass for them and reads the state that results. Tests about a
 * pack's buffs skip that and set the current pack directly.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Tests.Game;

public sealed class K75ShopUtilTests : IDisposable
{
    readonly TestTables tables = new();

    static Dictionary<int, K75ShopPurchaseSupporterPackData> Packs => K75TableUtil.Instant.dicShopPurchaseSupporterPackData;

    public void Dispose() => tables.Dispose();

    [Fact]
    public void TheBestPackRunsFirstAndTheNextWaitsForIt()
    {
        Own(1, priority: 1, seconds: 100);
        Own(2, priority: 2, seconds: 100);
        Own(3, priority: 2, seconds: 0); // has run out, and changes nothing
        // Each number of seconds is taken off what the call before has left. The pack of priority
        // 2 goes from 100 to 70; the 500 seconds end it at 0 without touching the next one, which
        // then starts with its full 100 and shows 90. When nothing is left, the priority is 0.
        Assert.Equal([(2, 70), (2, 0), (1, 90), (1, 0), (0, 0)], new[] { 30, 500, 10, 90, 1 }.Select(seconds => After(seconds)));

        Own(4, priority: 1, seconds: 5);
        Assert.Equal((1, 4), After(1));
        // Zero seconds read the state without using up time.
        Assert.Equal(4, K75ShopUtil.GetSupporterCurrentPriorityValue(0).Package!.Index);
    }

    /// <summary>
    /// Levels bought and levels from the pack are added: the first gives 10 %, each further one 5
    /// %. 3 + 2 levels make 10 + 4 × 5 = 30 %, so 1.3 or 0.7. 23 levels make 120 %, which raises to
    /// 2.2 but can't shorten below 0.05.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 1.3f, 0.7f)]
    [InlineData(0, 2, 1.15f, 0.85f)] // the pack's levels alone
    [InlineData(21, 2, 2.2f, 0.05f)]
    [InlineData(0, 0, 1, 1)]
    public void PremiumProductsRaiseAndShorten(int bought, int byPack, float raised, float shortened)
    {
        tables.Put(new BS_BASE_SHOP { Index = 1007, ShopType = ShopKindType.PREMIUM, LevelFirstAmount = 10, LevelAmount = 5 });
        K75TableUtil.Instant.dicShopPurchaseData[1007] = new() { tableShop = CShop_Manager.Instance.GetInfo(1007), buycount = bought };
        var pack = new SupporterPackage_Info { Buffs = [new() { Buff_Sys_Index = (int)INCREASE_GAME_SPEED, Buff_Sys_Value = 2.5f }, new() { Buff_Sys_Index = (int)INCREASE_PREMIUM_LEVEL, Buff_Sys_Value = byPack }] };
        K75ShopUtil.mSupporterPackageCurrentValue = new(1, pack, 60);
        Assert.Equal(raised, K75ShopUtil.GetShopLevelAmountSupporterPackAddPercent(1007, decrease: false), 1e-6f);
        Assert.Equal(shortened, K75ShopUtil.GetShopLevelAmountSupporterPackAddPercent(1007, decrease: true), 1e-6f);
        Assert.Equal(2.5f, K75ShopUtil.GetIncreaseGameSpeedSupporterPackData());

        // The same pack with no time left gives neither speed nor levels.
        K75ShopUtil.mSupporterPackageCurrentValue = new(1, pack, 0);
        Assert.Equal((0, 0), (K75ShopUtil.GetIncreaseGameSpeedSupporterPackData(), K75ShopUtil.GetShopLevelAmountSupporterPackLevel()));
    }

    [Fact]
    public void AProductNamesItsPackAmongItsGoods()
    {
        // Types and parameters belong together by position: product 1 has pack 2 as its buff,
        // whereas the 2 of product 2 is a property and names no pack. Product 3 has no row at all.
        tables.Put(
            new BS_BASE_SHOP { Index = 1, GoodsType = [ShopGoodsType.PROPERTY, ShopGoodsType.BUFF], GoodsParam = [1, 2] },
            new BS_BASE_SHOP { Index = 2, GoodsType = [ShopGoodsType.PROPERTY], GoodsParam = [2] });
        Own(2, priority: 1, seconds: 60);
        Assert.Equal(2, K75ShopUtil.GetShopPurchaseSupporterPackData(1)?.tableIndex);
        Assert.All([2, 3], product => Assert.Null(K75ShopUtil.GetShopPurchaseSupporterPackData(product)));
    }

    /// <summary>
    /// Level 3 is worth 10 + 2 × 5 = 20. The product decides the sign and the unit, and level 0 has
    /// no text.
    /// </summary>
    [Theory]
    [InlineData(1001, 3, "+20%")]
    [InlineData(1007, 1, "-10%")]
    [InlineData(1008, 3, "-20s")]
    [InlineData(1001, 0, "")]
    public void ALevelSaysWhatItDoes(int product, int level, string text)
    {
        // The unit for seconds comes from the text table, so it is set here to be known.
        tables.Host.Texts.Set("3000056", "s");
        Assert.Equal(text, K75ShopUtil.GetShopLevelString(new() { Index = product, LevelFirstAmount = 10, LevelAmount = 5 }, level));
    }

    /// <summary>
    /// 90061 seconds are a day, an hour, a minute and a second; the day and the second are left
    /// out. Negative times read as zero.
    /// </summary>
    [Theory]
    [InlineData(90061, "01 : 01")] // and a day
    [InlineData(86399, "23 : 59")]
    [InlineData(59, "00 : 00")]
    [InlineData(-3600, "00 : 00")]
    public void DaysStandApart(long seconds, string text) => Assert.Equal(text, K75ShopUtil.GetParseRemainingHoursMinutes(seconds));

    [Fact]
    public void AShelfMayShowOneCategory()
    {
        (Shop.mShopItemList, Shop.mShopSupporterList) = ([new() { Index = 1, Category = 1 }, new() { Index = 2, Category = 2 }], [new() { Index = 3 }]);
        // Without a category the whole list comes back.
        Assert.Equal([1, 2], Shop.GoodsOf(ShopKindType.ITEM).Select(product => product.Index));
        Assert.Equal([2], Shop.GoodsOf(ShopKindType.ITEM, 2).Select(product => product.Index));
        Assert.Equal([3], Shop.GoodsOf(ShopKindType.SUPPORTER).Select(product => product.Index));
    }

    /// <summary>
    /// Overwrites the entry if the pack is already there, and starts it with the given time.
    /// </summary>
    static void Own(int pack, int priority, long seconds) =>
        Packs[pack] = new() { tableIndex = pack, tableSupporterPackage = new() { Index = pack, priority = priority }, remainexpiretime = seconds };

    /// <summary>
    /// Moves the packs' time forward, so the order of calls matters.
    /// </summary>
    static (int, long) After(long seconds)
    {
        var state = K75ShopUtil.GetSupporterCurrentPriorityValue(seconds);
        return (state.Priority, state.RemainingSeconds);
    }
}
