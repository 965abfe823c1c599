/*
 * Checks what levels of an estate cost and how many of them a given amount of gold buys at once.
 * The base price is 100 throughout, and level 300 is the last.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class EstateFormulaTests : IDisposable
{
    static readonly BigDecimal hundred = new(100);

    readonly Host host = new();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The next level costs the base price times its number, so from level 4 it is 5 × 100. From
    /// level 0 the count is ignored.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 100)]
    [InlineData(0, 3, 100)] // it opens, and no more
    [InlineData(4, 1, 500)]
    [InlineData(4, 3, 1800)] // 500, 600 and 700
    public void EachLevelCostsMoreThanTheLast(int level, int count, double price) =>
        Assert.Equal(price, K75Formula.GetCityGoldByLevelUpCount(hundred, count, level).ToDouble(), 1e-9);

    /// <summary>
    /// The step is 1, 10 or 100, and as many whole steps are bought as the gold pays. From level 4,
    /// twenty levels cost 29000, but thirty would cost 58500, more than 50000.
    /// </summary>
    [Theory]
    [InlineData(4, 499, 0, 0, 0)]
    [InlineData(4, 501, 1, 1, 500)]
    [InlineData(4, 9501, 10, 10, 9500)]
    [InlineData(4, 50000, 10, 20, 29000)]
    [InlineData(60, 5080927, 100, 200, 3210000)] // 240 are left, but that isn't a whole step
    [InlineData(296, 1e9, 100, 4, 119400)] // up to the last level and no further
    [InlineData(300, 1e9, 100, 0, 0)]
    public void TheQuickButtonBuysWhatTheGoldPays(int level, double gold, int step, int count, double price)
    {
        Assert.Equal(step, K75Formula.CanCityLevelUp(hundred, level, new(gold)));
        Assert.Equal(price, K75Formula.GetMaxCityLevelUpStep(step, hundred, level, new(gold), out var levels).ToDouble(), 1e-6);
        Assert.Equal(count, levels);
    }
}
