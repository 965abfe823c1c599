namespace Hourgate.Game;

/// <summary>Rules about estates, for the player who is there.</summary>
public static partial class K75CityGoldUtil
{
    static BigDecimal Gold => Money.GetGold();

    /// <summary>Seconds between two payouts.</summary>
    public static float GetCityGoldRefreshTime() => K75PAM.Instant.CityGoldRefreshTime / (Estates.goldRefreshTimeRate > 0 ? Estates.goldRefreshTimeRate : 1);

    public static int GetGetCitySafeBoxMaxCount() => GetGetCitySafeBoxMaxCount(Journey.HeroLevel);

    /// <summary>How many safe boxes fill by themselves: one for each level of the hero, within limits.</summary>
    public static int GetGetCitySafeBoxMaxCount(int heroLevel) =>
        Math.Max(K75PAM.Instant.CitySafeBoxMinCount, Math.Min(heroLevel, K75PAM.Instant.CitySafeBoxMaxCount));

    /// <summary>Whether the estate before it must be opened first.</summary>
    public static bool isLock(K75CityGoldData? data) =>
        data == null || data.tableIndex != K75PAM.Instant.CityGoldStartTableIndex && Estates.FindK75CityGoldDataByIndex(data.tableIndex - 1) is { upgradeLv: 0 };

    /// <summary>Whether more gold is there than the levels cost.</summary>
    public static bool isPossibleLevelUp(K75CityGoldData data, int levelUpCount) => Gold > GetGoldByLevelUpCount(data, levelUpCount);

    public static BigDecimal GetGoldByLevelUpCount(K75CityGoldData data, int levelUpCount) =>
        K75Formula.GetCityGoldByLevelUpCount(data.needLevelUp, levelUpCount, data.upgradeLv);

    /// <inheritdoc cref="K75Formula.CanCityLevelUp"/>
    public static int GetCanLevelUpCount(K75CityGoldData data) => K75Formula.CanCityLevelUp(data.needLevelUp, data.upgradeLv, Gold);

    /// <inheritdoc cref="K75Formula.GetMaxCityLevelUpStep"/>
    public static BigDecimal GetMaxCityGoldLevelUpStep(K75CityGoldData data, int step, out int levelUpCount) =>
        K75Formula.GetMaxCityLevelUpStep(step, data.needLevelUp, data.upgradeLv, Gold, out levelUpCount);

    /// <summary>What it earns in one period, or would once it is open.</summary>
    public static BigDecimal GetGoldPer3SecondValue(K75CityGoldData data) => data.goldPerSec3 * Math.Max(1, data.upgradeLv);

    /// <summary>
    /// What a newcomer had better do next: open the next estate or raise the last one, whichever brings the next one
    /// sooner, or empty the safe for it. Neither if he had better wait, or knows his way by now.
    /// </summary>
    public static (K75CityGoldData? Estate, bool IsSafeBox) Advise()
    {
        var (last, income, gold) = (Estates.LastOpenCityIndex, Estates.totalincGold, Gold);
        if (!Journey.IsNewcomer || income <= 0) return default;
        if (Estates.FindK75CityGoldDataByIndex(last) is not { } current || Estates.FindK75CityGoldDataByIndex(last + 1) is not { } next) return default;
        var (opening, raising) = (GetGoldByLevelUpCount(next, 1), GetGoldByLevelUpCount(current, 1));
        if (gold > opening) return (next, false);
        // Payouts until the next one opens.
        var isRaisingFaster = (opening - gold) / income > (opening - gold + raising) / (income + current.goldPerSec3);
        if (isRaisingFaster && gold > raising) return (current, false);
        if (Estates.SafeBoxData.safeBoxCount < 1) return default;
        var payout = Estates.SafeBoxGold;
        return (null, isRaisingFaster ? GetGoldByLevelUpCount(current, 3) > payout : opening >= (payout + gold) * 0.5);
    }

    /// <summary>Whether the last open estate or the next one is worth waiting for: it would soon have paid for itself.</summary>
    public static bool IsWorthSaving(float seconds)
    {
        var last = Estates.LastOpenCityIndex;
        return SecondsToProfit(Estates.FindK75CityGoldDataByIndex(last)) < seconds || SecondsToProfit(Estates.FindK75CityGoldDataByIndex(last + 1)) < seconds;
    }

    /// <summary>Until there is the gold for its next level, and from then until that has paid for itself.</summary>
    static double SecondsToProfit(K75CityGoldData? data)
    {
        if (data == null || Estates.totalincGold <= 0) return double.MaxValue;
        var cost = GetGoldByLevelUpCount(data, 1);
        var payouts = cost / data.goldPerSec3;
        if (cost > Gold) payouts += (cost - Gold) / Estates.totalincGold;
        return payouts.ToDouble() * GetCityGoldRefreshTime() / K75CityGoldModel.PayoutRate;
    }
}
