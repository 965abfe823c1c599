namespace Hourgate.Game;

// What the levels of knights and gods cost. A level that no table knows costs nothing.
public static partial class K75Formula
{
    /// <summary>The gold that a knight's next level costs. Bonuses divide it, but no level is free.</summary>
    public static BigDecimal GetChracterLvCostByGoldLevel(int goldLevel, float costRatio = 1)
    {
        if (CKnightLvGoldStatus_Manager.Instance.GetInfo(goldLevel) is not { } row) return BigDecimal.ZERO;
        var cost = row.LvUpCost / costRatio;
        return cost < BigDecimal.ONE ? BigDecimal.ONE : cost;
    }

    public static double GetChracterLvCostByDragonStoneLevel(int dragonStoneLevel) => CCoreStatus_Manager.Instance.GetInfo(dragonStoneLevel)?.RequireCoreAmount ?? 0;
    public static double GetGodCoreCost(int level) => CGodCoreLvStatus_Manager.Instance.GetInfo(level)?.RequireCoreAmount ?? 0;

    public static BigDecimal GetCharacterGoldByLevelUpCount(int levelUpCount, int curLevel, float costRatio = 1)
    {
        var sum = BigDecimal.ZERO;
        for (var i = 1; i <= levelUpCount; i++) sum += GetChracterLvCostByGoldLevel(curLevel + i, costRatio);
        return sum;
    }

    public static double GetCharacterDragonStoneByLevelUpCount(int levelUpCount, int curLevel)
    {
        var sum = 0.0;
        for (var i = 1; i <= levelUpCount; i++) sum += GetChracterLvCostByDragonStoneLevel(curLevel + i);
        return sum;
    }

    public static double GetGodCoreCostByLevelUpCount(int currentLevel, int levelUpCount)
    {
        var sum = 0.0;
        for (var i = 1; i <= levelUpCount; i++) sum += GetGodCoreCost(currentLevel + i);
        return sum;
    }

    /// <summary>How many levels a press of the quick button buys: 10, 100 or 1000, whatever the gold can pay; 1, whose price isn't asked here, if it can pay none.</summary>
    public static int CanGoldLevelUp(int curLevel, BigDecimal haveMoney, out BigDecimal needMoney, float costRatio = 1)
    {
        (var steps, needMoney) = (1, BigDecimal.ZERO);
        for (var next = 10; next <= 1000 && next < K75PAM.Instant.MBChracterMaxGoldLevel; next *= 10)
        {
            var cost = GetCharacterGoldByLevelUpCount(next, curLevel, costRatio);
            if (cost > haveMoney) break;
            (steps, needMoney) = (next, cost);
        }
        return steps;
    }

    /// <summary>How many levels a press of the quick button buys for medals: 10 or 1.</summary>
    public static int CanStoneLevelUp(int curLevel, double haveMoney, out double needMoney)
    {
        needMoney = GetCharacterDragonStoneByLevelUpCount(10, curLevel);
        if (needMoney <= haveMoney) return 10;
        needMoney = 0;
        return 1;
    }

    /// <summary>Gods rise by ten levels at once or one by one: 10, or 0 if the cores don't pay for so many.</summary>
    public static int CanGodLevelUp(int currentLevel, double haveMoney, out double needMoney)
    {
        needMoney = GetGodCoreCostByLevelUpCount(currentLevel, 10);
        if (needMoney <= haveMoney) return 10;
        needMoney = 0;
        return 0;
    }

    /// <summary>The most levels, in whole steps, that cost less than the gold that there is; and what they cost.</summary>
    public static BigDecimal GetMaxGoldLevelUpStep(int step, int curLevel, BigDecimal haveMoney, out int levelUpCount, float costRatio = 1)
    {
        var most = step <= 0 ? 0 : (int)K75PAM.Instant.MBChracterMaxGoldLevel / step * step;
        return BigDecimal.FromDoubleNoScale(MostLevels(step, most, haveMoney.ToDoubleNoScale(), spendsAll: false, out levelUpCount,
            i => GetChracterLvCostByGoldLevel(curLevel + i, costRatio).ToDoubleNoScale()));
    }

    /// <summary>
    /// The most levels that the medals pay for, and what they cost. The most there are needn't be whole steps, and for those the
    /// exact price will do. Who can't pay for them, but for the last whole step before, gets a step less than that number.
    /// </summary>
    public static double GetMaxStoneLevelUpStep(int step, int curLevel, double haveMoney, out int levelUpCount, int maxLvUp) =>
        MostLevels(step, maxLvUp, haveMoney, spendsAll: true, out levelUpCount, i => GetChracterLvCostByDragonStoneLevel(curLevel + i));

    static double MostLevels(int step, int most, double money, bool spendsAll, out int count, Func<int, double> priceOf)
    {
        // A running sum: summing anew for each candidate takes seconds at high levels.
        (count, var (sum, cost, stepLess)) = (0, (0.0, 0.0, 0.0));
        for (var i = 1; step > 0 && i <= most && sum <= money; i++)
        {
            sum += priceOf(i);
            if (i == most - step) stepLess = sum;
            if ((i % step == 0 || i == most) && (sum < money || spendsAll && i == most && sum == money)) (count, cost) = (i, sum);
        }
        if (count > 0 && count < most && count > most - step) (count, cost) = (most - step, stepLess);
        return cost;
    }
}
