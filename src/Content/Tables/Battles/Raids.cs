using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>What concerns a raid as a whole, by rarity.</summary>
sealed record Raid(RaidRarityType Rarity, int Stones, int HeroLevel, int HitsForPoint, double AngerASecond, int GuildCoins, int SoulStones)
{
    public const int Levels = 50;

    public static readonly Raid[] All =
    [
        new(RaidRarityType.Rare, 60, 3, 50, 1.5, 100, 3),
        new(RaidRarityType.Epic, 100, 4, 60, 2, 200, 5),
        new(RaidRarityType.Legend, 150, 10, 75, 2.5, 400, 8),
    ];
}

sealed class RaidInfoTable : Table<BS_BASE_RAID_INFO>
{
    protected override void Fill()
    {
        foreach (var raid in Raid.All)
            Add(new()
            {
                Index = (int)raid.Rarity + 1,
                RaidType = raid.Rarity,
                TitleLocalIndex = Keys.Name(Keys.RaidBoss(raid.Rarity)),
                BossNameLocalIndex = Keys.Name(Keys.RaidBoss(raid.Rarity)),
                RequireStoneAmount = raid.Stones,
                HeroLevelLimit = raid.HeroLevel,
                RewardGuildCoin = raid.GuildCoins,
            });
    }
}

/// <summary>
/// Each boss has a fifth more health than the one before him, and strikes a tenth harder. Level 30 has 200 times the health of the
/// first, and the last 7,500 times: that takes thirty people who have come every day for months.
/// </summary>
sealed class RaidLevelTable : Table<BS_BASE_RAID_LEVEL_INFO>
{
    protected override void Fill()
    {
        foreach (var raid in Raid.All)
            for (var level = 1; level <= Raid.Levels; level++)
                Add(Row(raid, level));
    }

    static BS_BASE_RAID_LEVEL_INFO Row(Raid raid, int level)
    {
        var (damage, health) = (Added(1.1, level), Added(1.2, level));
        // Beyond this he only gets stronger.
        var tricks = Math.Min(level, 30);
        return new()
        {
            // 0 says that no raid is open.
            Index = ((int)raid.Rarity + 1) * 100 + level,
            RaidType = raid.Rarity,
            RaidLevel = level,
            RaidRewardType1 = RaidRewardType.Currency,
            RewardAmount1 = raid.GuildCoins + raid.GuildCoins / 10 * (level - 1),
            RewardImage1 = "guild-coin",
            RaidRewardType2 = RaidRewardType.SoulStone,
            RewardAmount2 = raid.SoulStones + level / 3,
            RewardImage2 = "soul-stone",
            RewardCurrencyType = CurrencyType.PT_GUILD_COIN,
            BossIndex = Keys.RaidBoss(raid.Rarity),
            BossDamageBuff = damage,
            BossHPBuff = health,
            BossGoldLvl = level,
            SummonPetDamageBuff = damage,
            SummonPetHPBuff = health,
            // It acts every three seconds or so: angry once a visit, twice on higher levels.
            UltimateMaxGauge = 100,
            UltimateChardeAttr = [raid.AngerASecond + tricks / 10 * 0.5, 3, 5, 8, 8, 10],
            // Each boss keeps another of the knights who are found in raids only.
            AcquireBossSDIndex = Knights.All.Where(knight => knight.IsFromRaids).ElementAt((int)raid.Rarity).Key,
            BossImmunePercent = 10 + tricks,
            SummonUnitBasicCount = 1 + tricks / 10,
        };
    }

    /// <summary>Percent on top of the first level.</summary>
    static double Added(double growth, int level) => Math.Round(100 * (Math.Pow(growth, level - 1) - 1));
}

/// <summary>
/// What a player may add to everybody's strength during a visit. The first row is where it begins; each says what the
/// step after it takes.
/// </summary>
sealed class RaidUpgradeTable : Table<BS_BASE_RAID_CORE_LEVELUP>
{
    const int Steps = 10;

    protected override void Fill()
    {
        foreach (var raid in Raid.All)
            for (var step = 0; step <= Steps; step++)
                Add(new()
                {
                    Index = ((int)raid.Rarity + 1) * 100 + step,
                    Level = step,
                    RaidType = raid.Rarity,
                    RequiredPoint = 1 + step / 2,
                    // After the last there is nothing to win.
                    SuccessPercent = step == Steps ? 0 : 100 - 6 * step,
                    AT_Buff = 10_000 + 1500 * step,
                    HP_Buff = 10_000 + 2000 * step,
                    CRI_Buff = 10_000 + 1000 * step,
                });
    }
}

sealed class RaidPointTable : Table<BS_BASE_RAID_POINTUP>
{
    protected override void Fill()
    {
        foreach (var raid in Raid.All) Add(new() { Index = (int)raid.Rarity + 1, RaidType = raid.Rarity, GetPoint = 1, RequiredAttackCount = raid.HitsForPoint });
    }
}
