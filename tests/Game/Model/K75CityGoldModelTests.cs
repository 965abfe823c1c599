/*
 * Checks what estates earn and cost and when screens are told about it. The constructor hands out
 * three estates, of which only the first has a level, and a purse of 10,000 gold. From there the
 * tests send level answers, change the hero or the supporter pack, or run frames, and compare
 * Estates with Money. Earnings start at 4, all from the first estate.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75CityGoldModelTests : BuiltTables
{
    public K75CityGoldModelTests()
    {
        Estates.Net_rs_city_property(new() { serialno = [11, 12, 13], tableindex = [1, 2, 3], level = [1, 0, 0] });
        Money.SetGold(new(10_000), permitSetGold: true);
    }

    [Fact]
    public void APurchaseThatNamesAnUnknownEstateCountsForTheOthers()
    {
        // Amounts arrive divided by 1e300. Of 10,000 gold 100 and 200 are taken, which leaves
        // 9700; the 7 for unknown estate 99 is not charged. Level 999 is cut to 300.
        var answer = new rs_city_levelup_list { serialnos = [12, 99, 13], levels = [1, 1, 999], decgolds = [100e-300, 7e-300, 200e-300] };
        Estates.Net_rs_city_levelup_list(answer);
        Assert.Equal([1, 1, 300], Estates.Cities.Select(city => city.upgradeLv));
        Assert.Equal(300, answer.levels[2]); // what screens read
        Assert.Equal(9700, Money.GetGold().ToDouble(), 1e-6);
        // Each level earns 4, 80 or 1600, depending on the estate: 1 × 4 + 1 × 80 + 300 × 1600.
        Assert.Equal(4 + 80 + 300 * 1600, Estates.totalincGold.ToDouble(), 1e-6);
    }

    [Fact]
    public void AHeroOfHigherLevelEarnsMoreAndPaysLess()
    {
        // Both values are read before the level changes, to compare with later.
        // RefreshGoldPerSec3Rate has to follow the new hero level, as it works out earnings and
        // prices again.
        var (earned, price) = (Estates.totalincGold, Estates.Cities[1].needLevelUp);
        Journey.HeroLevel = 10;
        Estates.RefreshGoldPerSec3Rate();
        Assert.True(Estates.totalincGold > earned);
        Assert.Equal(price.ToDouble() / 1.27, Estates.Cities[1].needLevelUp.ToDouble(), 1e-4);
    }

    [Fact]
    public void ALongFramePaysOnce()
    {
        // The purse grows by 4, a single payment, and not by one for each unit of the frame's
        // length.
        Estates.UpdateFrame(10);
        Assert.Equal(10_004, Money.GetGold().ToDouble(), 1e-6);
    }

    [Theory]
    [InlineData(1, 1.1)]
    [InlineData(2, 1.2)]
    [InlineData(3, 1.35)]
    public void ASupporterGetsTheGoldThatHisPackPromises(int pack, double times)
    {
        var row = CSupporterPackage_Manager.Instance.GetInfo(pack)!;
        // The text on the pack and the gold paid below must agree: 1.1 reads as 110% and turns 4
        // gold into 4.4.
        Assert.Equal($"{times * 100:0}%", new SupporterBenefit(SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT).Worth(row));
        K75ShopUtil.mSupporterPackageCurrentValue = new(pack, row, 100);
        Estates.UpdateFrame(10);
        Assert.Equal(4 * times, Money.GetGold().ToDouble() - 10_000, 1e-5);
        // Monsters drop a share of what estates earn.
        Assert.Equal(4 * times, Estates.totalincGold.ToDouble() * K75ShopUtil.GetRateParTenThousandSupporterPackData(SysEffectType.INCREASE_MONSTER_GOLD_AMOUNT), 1e-5);
    }

    [Fact]
    public void ScreensHearOfChangesOnceAFrameAndNotBeforeTheLogin()
    {
        var told = 0;
        Estates.citygold_update_all.Add(() => told++);
        Models.LateUpdateData();
        Assert.Equal(0, told);
        Estates.Initialize();
        Models.ResourceLoadCompleteNotify();
        Estates.RefreshGoldPerSec3Rate();
        Models.LateUpdateData();
        // The second call finds nothing new and stays silent.
        Models.LateUpdateData();
        Assert.Equal(1, told);
        K75SysEffectManager.Instant.SetDirtyFlags(K75SysEffectGroup.Equipment);
        Models.LateUpdateData();
        Assert.Equal(2, told); // not a frame late
    }

    [Fact]
    public void EarningAllocatesNothing()
    {
        Models.ResourceLoadCompleteNotify();
        Assert.Equal(0, Allocated.By(() =>
        {
            // The frames add up to 10, the time that brings a payment in ALongFramePaysOnce.
            for (var frame = 0; frame < 500; frame++)
            {
                Models.UpdateFrame(0.02f);
                Models.LateUpdateData();
            }
        }));
    }

    [Fact]
    public void ARebirthLeavesTheFirstEstateAndRemembersHowFarThePlayerWas()
    {
        Estates.Net_rs_city_levelup(new() { serialno = 12, level = 5 });
        Estates.Net_rs_city_levelup(new() { serialno = 13, level = 2 });
        // Has to be read before the rebirth: with levels 1, 5 and 2 it is 1, and once they are
        // down to 1, 0 and 0 it is 0.
        Assert.Equal(1, Estates.GetRebirthPreserveGoldLevelIndex());
        Estates.ResetCityByRebirth();
        Assert.Equal([1, 0, 0], Estates.Cities.Select(city => city.upgradeLv));
        Assert.Equal(4, Estates.totalincGold.ToDouble(), 1e-9);
        Assert.True(Money.GetGold() == 0);
        Assert.Equal(0, Estates.GetRebirthPreserveGoldLevelIndex());
    }
}
