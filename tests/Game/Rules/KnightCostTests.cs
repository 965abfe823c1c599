using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Each level of a knight costs ten times its number, up to level 30.</summary>
public sealed class KnightCostTests : IDisposable
{
    readonly TestTables tables = new();

    public KnightCostTests()
    {
        tables.Put(Enumerable.Range(1, 30).Select(level => new BS_BASE_KNIGHT_LV_GOLD_STATUS { Index = level, LvUpCost = new(10 * level) }));
        tables.Put(Enumerable.Range(1, 30).Select(level => new BS_BASE_CORE_STATUS { Index = level, RequireCoreAmount = 10 * level }));
    }

    public void Dispose() => tables.Dispose();

    [Theory]
    [InlineData(1, 3, 1, 90)] // 20 + 30 + 40
    [InlineData(1, 3, 1.2f, 75)]
    [InlineData(1, 2, 1000, 2)] // no level is free
    [InlineData(1, -1, 1, 0)]
    [InlineData(29, 5, 1, 300)] // the table ends
    public void LevelsCostTheirSumOverTheBonus(int level, int count, float ratio, double price) =>
        Assert.Equal(price, K75Formula.GetCharacterGoldByLevelUpCount(count, level, ratio).ToDouble(), 1e-4);

    // From level 1 on: 1 level costs 20, 5 cost 200, 10 cost 650.
    [Theory]
    [InlineData(1, 20, 0)] // the purse must hold more than the price
    [InlineData(1, 21, 1)]
    [InlineData(5, 199, 0)]
    [InlineData(5, 651, 10)]
    [InlineData(5, 649, 5)]
    [InlineData(5, -1, 0)]
    [InlineData(0, 649, 0)]
    public void BuysTheMostWholeStepsThatThePursePays(int step, double money, int levels)
    {
        var gold = K75Formula.GetMaxGoldLevelUpStep(step, 1, new(money), out var byGold);
        var medals = K75Formula.GetMaxStoneLevelUpStep(step, 1, money, out var byMedals, 20);
        Assert.Equal((levels, levels), (byGold, byMedals));
        Assert.Equal(medals, gold.ToDouble(), 1e-9);
        Assert.Equal(medals, K75Formula.GetCharacterDragonStoneByLevelUpCount(levels, 1));
    }

    [Theory]
    [InlineData(900, 12)] // all that the button allows, for their exact price
    [InlineData(899, 7)] // else a step less
    [InlineData(600, 5)] // which needn't be a step less than all
    public void AButtonsLimitNeedntBeWholeSteps(double medals, int levels)
    {
        K75Formula.GetMaxStoneLevelUpStep(5, 1, medals, out var count, 12);
        Assert.Equal(levels, count);
    }

    [Theory]
    [InlineData(650, 5)]
    [InlineData(651, 10)]
    public void ThePurseMustHoldMoreThanThePriceAlsoOfTheLastLevels(double money, int levels)
    {
        K75PAM.Instant.MBChracterMaxGoldLevel = 10;
        K75Formula.GetMaxGoldLevelUpStep(5, 1, new(money), out var count);
        Assert.Equal(levels, count);
    }

    [Theory]
    [InlineData(649, 1)]
    [InlineData(650, 10)] // here the exact price will do
    public void TheQuickButtonBuysTenOrOne(double money, int step)
    {
        Assert.Equal(step, K75Formula.CanGoldLevelUp(1, new(money), out _));
        Assert.Equal(step, K75Formula.CanStoneLevelUp(1, money, out _));
    }
}
