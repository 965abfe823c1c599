using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>The game never asks for it: the chances of summons stand with the summons.</summary>
sealed class ItemRankPercentTable : Table<BS_BASE_ITEM_RANK_PERCENT>
{
    protected override void Fill() { }
}

sealed class EquipmentLevelTable : Table<BS_BASE_EQUIPMENT_LV_UP_DATA>
{
    protected override void Fill()
    {
        for (var level = 1; level <= Growth.MaxLevel; level++) Add(new() { Index = level, EquipmentLv = level, RequireCurrencyAmount = Growth.LevelCosts(level, 8) });
    }
}

sealed class ArtifactLevelTable : Table<BS_BASE_ARTIFACT_LV_UP_DATA>
{
    protected override void Fill()
    {
        for (var level = 1; level <= Growth.MaxLevel; level++) Add(new() { Index = level, ArtifactLv = level, RequireCurrencyAmount = Growth.LevelCosts(level, 7) });
    }
}
