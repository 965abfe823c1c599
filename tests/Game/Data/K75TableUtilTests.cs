/*
 * Checks the lookups that K75TableUtil derives from table rows. Each test puts rows in a chosen
 * order, since that order often decides the result: the first row of a repeated key wins, and
 * upgrades are listed as the file has them. A reload followed by ApplyTable gives a new instance,
 * which is why Lookups asks for it at each use.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75TableUtilTests : IDisposable
{
    readonly TestTables tables = new();

    static K75TableUtil Lookups => K75TableUtil.Instant;

    public void Dispose() => tables.Dispose();

    [Fact]
    public void TheFirstRowOfAnEffectDecidesHowItAddsUp()
    {
        // HEALING stands in two rows, and the second has no say. HIDE has both flags, and there
        // NonPercentageType outweighs MultiplyType.
        tables.Put(
            new BS_BASE_SYS_EFFECT { Index = 1, SysType = SysEffectType.HEALING, MultiplyType = true },
            new BS_BASE_SYS_EFFECT { Index = 2, SysType = SysEffectType.HEALING, NonPercentageType = true },
            new BS_BASE_SYS_EFFECT { Index = 3, SysType = SysEffectType.HIDE, MultiplyType = true, NonPercentageType = true });
        Assert.True(GeneralUtils.IsEffectMultiplyType(SysEffectType.HEALING));
        Assert.False(GeneralUtils.IsEffectMultiplyType(SysEffectType.HIDE)); // plain numbers add
        Assert.False(GeneralUtils.IsEffectMultiplyType(SysEffectType.STAGE_JUMP)); // in no row
    }

    [Fact]
    public void AHeroLevelIsReachedOnTheFirstStageThatGivesIt()
    {
        // Stages 100 and 200 both give level 10, so 100 is kept. Stage 400 gives 15, less than the
        // 20 already reached at 300, and makes no entry.
        tables.Put(new[] { 10, 10, 20, 15, 30 }.Select((level, i) => new BS_BASE_REBIRTH_DATA { Index = i + 1, StageNum = (i + 1) * 100, LevelWhenRebirth = level }));
        Assert.Equal([(10, 100), (20, 300), (30, 500)], Lookups.dicNextLevelStage.Select(entry => (entry.Key, entry.Value)));
    }

    /// <summary>A key that comes twice costs the second row, and one line; all that follows is still made.</summary>
    [Fact]
    public void RepeatedKeysLeaveTheFirstRow()
    {
        tables.Put(
            new BS_BASE_GUILD_LV_DATA { Index = 1, GuildLv = 1, RequireRebirthPoint = 10, TotalRebirthPoint = 100 },
            new BS_BASE_GUILD_LV_DATA { Index = 2, GuildLv = 1, RequireRebirthPoint = 20, TotalRebirthPoint = 200 });
        // A raid level is known by type and level together, so Legend 1 doesn't repeat Epic 1.
        tables.Put(
            new BS_BASE_RAID_LEVEL_INFO { Index = 1, RaidType = RaidRarityType.Epic, RaidLevel = 1 },
            new BS_BASE_RAID_LEVEL_INFO { Index = 2, RaidType = RaidRarityType.Epic, RaidLevel = 1 },
            new BS_BASE_RAID_LEVEL_INFO { Index = 3, RaidType = RaidRarityType.Legend, RaidLevel = 1 });
        // Both guild lookups must take the same row, or the points required and the total would
        // belong to different rows.
        Assert.Equal((10, 100), (Lookups.dicGuildRequiredRebirthPointByLevel[1], Lookups.dicGuildTotalRebirthPointByLevel[1]));
        Assert.Equal((1, 3), (Lookups.dicRaidLevelData[RaidRarityType.Epic][1].Index, Lookups.dicRaidLevelData[RaidRarityType.Legend][1].Index));
        // The repeated guild row would clash in two lookups but is reported once.
        Assert.Collection(tables.Errors,
            error => Assert.StartsWith("Table/GuildLvData.bytes: row 2: ", error),
            error => Assert.StartsWith("Table/RaidLevelInfo.bytes: row 2: ", error));
    }

    [Fact]
    public void RaidUpgradesCountInTheOrderOfTheFile()
    {
        // All three have level 9, so nothing but their order in the file can put row 1 before row
        // 3. Each raid type has a list of its own.
        tables.Put(new[] { (1, RaidRarityType.Rare), (2, RaidRarityType.Epic), (3, RaidRarityType.Rare) }
            .Select(row => new BS_BASE_RAID_CORE_LEVELUP { Index = row.Item1, Level = 9, RaidType = row.Item2 }));
        Assert.Equal([1, 3], Lookups.dicRaidUpgradePointLevelData[RaidRarityType.Rare].Select(row => row.Index));
        Assert.Equal([2], Lookups.dicRaidUpgradePointLevelData[RaidRarityType.Epic].Select(row => row.Index));
    }

    [Fact]
    public void AnEmptyWordForbidsNothing()
    {
        // An empty word is contained in any text, so keeping one would forbid everything.
        tables.Put(new[] { "", null, "troll", "troll" }.Select((word, i) => new BS_BASE_BLOCK_WORD_DATA { Index = i, BlockWord = word }));
        Assert.Equal(["troll"], Lookups.hashBlockWord);
    }

    [Fact]
    public void AReloadRenewsTheLookupsButNotWhatTheShopKeepsThere()
    {
        tables.Put(new BS_BASE_EQUIPMENT_ITEM { Index = 1, Rank = 1 });
        var before = Lookups;
        before.dicShopPurchaseData[7] = new() { buycount = 2 };
        // Nothing was reloaded since the lookups were made, so ApplyTable keeps the same instance.
        K75TableUtil.ApplyTable();
        Assert.Same(before, Lookups);

        tables.Put(new BS_BASE_EQUIPMENT_ITEM { Index = 1, Rank = 2 });
        // The table managers reload first, then ApplyTable makes new lookups from them. The old
        // instance keeps grade 1, while the purchases written into it must still be found in the
        // new one.
        CDataManagerNavigator.ReLoad();
        K75TableUtil.ApplyTable();
        Assert.Equal((1, 2), (before.dicAllEquipment[1].Grade, Lookups.dicAllEquipment[1].Grade));
        Assert.Equal(2, Lookups.dicShopPurchaseData[7].buycount);
    }

    [Theory]
    [InlineData(7, 0, 20)]
    [InlineData(50, 0, 30)]
    [InlineData(51, 0, 0)]
    [InlineData(0, 0.03f, 40)]
    [InlineData(0, 0.05f, 40)]
    [InlineData(0, 0.06f, 0)]
    public void FindsTheRewardOfAPlaceOrARate(int place, float rate, int row)
    {
        // Positive bounds are places and include both ends: 50 finds row 30, and 51 finds nothing
        // and gives 0. Negative bounds are percentages, used here when the place is 0: -1 to -5
        // takes in 0.03 as 3 and 0.05 as 5, but not 0.06.
        tables.Put(new[] { (10, 1, 1), (20, 2, 10), (30, 11, 50), (40, -1, -5) }
            .Select(band => new BS_BASE_DESTROY_RANKING_DATA { Index = band.Item1, RankStart = band.Item2, RankEnd = band.Item3 }));
        Assert.Equal(row, K75TableUtil.GetDesroyRankinIndex(place, rate));
    }
}
