namespace Hourgate.Game;

// What the levels of estates cost.
public static partial class K75Formula
{
    /// <summary>The price of some levels on top of a level: each costs as many times the first as its own number says. Opening is always one level.</summary>
    public static BigDecimal GetCityGoldByLevelUpCount(BigDecimal levelUpCost, int levelUpCount, int curLevel) =>
        curLevel == 0 ? levelUpCost : levelUpCost * levelUpCount * (2.0 * curLevel + 1 + levelUpCount) * 0.5;

    /// <summary>How many levels a press of the quick button buys at a time: 1, 10, 100…, the most that the gold can pay; 0 if it can pay none.</summary>
    public static int CanCityLevelUp(BigDecimal levelUpCost, int curLevel, BigDecimal haveMoney)
    {
        var step = 0;
        for (var next = 1; next <= K75PAM.Instant.CityMaxLevel && GetCityGoldByLevelUpCount(levelUpCost, next, curLevel) <= haveMoney; next *= 10) step = next;
        return step;
    }

    /// <summary>The most levels, in whole steps, that cost less than the gold that there is, or those up to the last level if that comes before; and what they cost.</summary>
    public static BigDecimal GetMaxCityLevelUpStep(int step, BigDecimal levelUpCost, int curLevel, BigDecimal haveMoney, out int levelUpCount)
    {
        var (count, most) = (0, K75PAM.Instant.CityMaxLevel);
        while (step > 0 && count + step <= most && GetCityGoldByLevelUpCount(levelUpCost, count + step, curLevel) < haveMoney) count += step;
        levelUpCount = Math.Min(count, most - curLevel);
        return GetCityGoldByLevelUpCount(levelUpCost, levelUpCount, curLevel);
    }
}
