/*
 * Fills three tables: how many percent fall to each of six ranks by level, and what the levels of
 * equipment and of artifacts cost. The percents are worked out here from a falling series; the two
 * cost tables only lay out what ItemGrowth computes, a row for each level with one cost per grade.
 */
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>Each rank is a third as common as the one below, and half as common at the last level. The game never asks for it.</summary>
sealed class ItemRankPercentTable : Table<BS_BASE_ITEM_RANK_PERCENT>
{
    const int Levels = 10;

    protected override void Fill()
    {
        foreach (var kind in (ItemRankPercentContentType[])[ItemRankPercentContentType.EQUIPMENT, ItemRankPercentContentType.ARTIFACT])
            for (var level = 1; level <= Levels; level++)
            {
                // The ratio between neighbouring ranks climbs by 1/54 a level, from 1/3 at level 1
                // to 1/3 + 9/54 = 1/2 at level 10.
                var shares = Enumerable.Range(0, 6).Select(rank => Math.Pow(1.0 / 3 + (level - 1) / 54.0, rank)).ToArray();
                // Rounded one by one, the shares can miss 100: level 1 gives 67, 22, 7, 2, 1 and
                // 0, which is 99.
                var percent = Array.ConvertAll(shares, share => (int)Math.Round(100 * share / shares.Sum()));
                // The commonest rank takes up the difference, here becoming 68, so that each row
                // adds up to 100.
                percent[0] += 100 - percent.Sum();
                Add(new()
                {
                    Index = (int)kind * 100 + level,
                    ContentType = kind,
                    Level = level,
                    Rank1 = percent[0],
                    Rank2 = percent[1],
                    Rank3 = percent[2],
                    Rank4 = percent[3],
                    Rank5 = percent[4],
                    Rank6 = percent[5],
                });
            }
    }
}

sealed class EquipmentLevelTable : Table<BS_BASE_EQUIPMENT_LV_UP_DATA>
{
    protected override void Fill()
    {
        // Grade 1 comes first in the array: level 1 costs 20, 40, 80 and so on.
        for (var level = 1; level <= ItemGrowth.MaxLevel; level++)
            Add(new() { Index = level, EquipmentLv = level, RequireCurrencyAmount = ItemGrowth.LevelCosts(level, EquipmentSets.Grades) });
    }
}

sealed class ArtifactLevelTable : Table<BS_BASE_ARTIFACT_LV_UP_DATA>
{
    protected override void Fill()
    {
        for (var level = 1; level <= ItemGrowth.MaxLevel; level++)
            Add(new() { Index = level, ArtifactLv = level, RequireCurrencyAmount = ItemGrowth.LevelCosts(level, ArtifactSets.Grades) });
    }
}
