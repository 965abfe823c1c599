using Hourgate.Game;

namespace Hourgate.Content;

// A level beyond the last row would cost nothing, so these tables go on farther than anybody can pay.

/// <summary>
/// Gold for the levels that knights lose at each rebirth. A level adds as much strength as any other, and the prices
/// rise less and less: in a first life tenfold every ten levels, in a late one every seventy.
/// </summary>
sealed class KnightLevelTable : Table<BS_BASE_KNIGHT_LV_GOLD_STATUS>
{
    /// <summary>The cap of 2,000, and what promotions, dances and artifacts add to it.</summary>
    const int Levels = 3500;

    protected override void Fill()
    {
        for (var level = 1; level <= Levels; level++)
            Add(new() { Index = level, KnightLevel = level, LvUpCost = new(level == 1 ? 0 : Amounts.Neat(Price(level), 3)) });
    }

    static double Price(int level) => 10 * Math.Pow(10, 1.35 * (Math.Sqrt(level + 12) - Math.Sqrt(14)));
}

/// <summary>Medals for the levels that stay.</summary>
sealed class UpgradeTable : Table<BS_BASE_CORE_STATUS>
{
    protected override void Fill()
    {
        for (var level = 1; level <= 3000; level++)
            Add(new() { Index = level, UpgradeCount = level, RequireCoreAmount = Amounts.Neat(12 * (1 + 0.05 * level) * Math.Exp(0.0243 * level), 3) });
    }
}

/// <summary>Cores for the levels of gods.</summary>
sealed class GodLevelTable : Table<BS_BASE_GOD_CORE_LV_STATUS>
{
    protected override void Fill()
    {
        for (var level = 1; level <= K75PAM.Instant.GodMaxLevel; level++)
            Add(new() { Index = level, UpgradeCount = level, RequireCoreAmount = level == 1 ? 0 : Amounts.Neat(10 * Math.Exp(0.37 * (level - 2))) });
    }
}
