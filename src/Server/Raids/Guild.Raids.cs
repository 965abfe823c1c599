using Hourgate.Game;

namespace Hourgate.Server;

// The raids of a guild, and the stones that open them. All lists of three go by rarity.
public sealed partial class Guild
{
    /// <summary>The level of the next boss of each rarity.</summary>
    public int[] RaidLevels { get; set; } = [1, 1, 1];

    /// <summary>The last of each rarity, the latest last. It may be open.</summary>
    public List<Raid> Raids { get; set; } = [];

    /// <summary>What members had given when they left, and what raids have cost.</summary>
    public double[] StonesOfThoseGone { get; set; } = new double[3];
    public double[] SpentStones { get; set; } = new double[3];

    internal Raid? LastRaid => Raids.LastOrDefault();
    internal Raid? OpenRaid => LastRaid is { IsOpen: true } raid ? raid : null;
    internal Raid? LastOf(RaidRarityType rarity) => Raids.FindLast(raid => raid.Level.RaidType == rarity);

    internal BS_BASE_RAID_LEVEL_INFO RaidLevel(RaidRarityType rarity)
    {
        var levels = K75TableUtil.Instant.dicRaidLevelData[rarity];
        return levels[Math.Min(RaidLevels[(int)rarity], levels.Keys.Max())];
    }

    internal Raid Open(int serial, BS_BASE_RAID_LEVEL_INFO level, CharacterArea banned, long now)
    {
        var number = (LastOf(level.RaidType)?.Number ?? 0) + 1;
        Raids.RemoveAll(raid => raid.Level.RaidType == level.RaidType);
        Raids.Add(new() { Serial = serial, LevelIndex = level.Index, Number = number, Banned = banned, OpenedAt = now });
        return Raids[^1];
    }
}

/// <summary>A boss whom a guild fights, or has fought.</summary>
public sealed class Raid
{
    /// <summary>So long a raid is open, and so long after its opening the next of its kind may follow. Who plays once a day finds yesterday's, though he comes an hour later.</summary>
    internal const int Length = 25 * 3600, Rest = 22 * 3600;

    /// <summary>So long earlier servers left one open.</summary>
    internal const int EarlierLength = 20 * 3600;

    public int Serial { get; set; }
    public int LevelIndex { get; set; }

    /// <summary>How many of its kind the guild has opened.</summary>
    public int Number { get; set; }

    /// <summary>A people who must stay at home; none for those who take everybody.</summary>
    public CharacterArea Banned { get; set; }

    public Moment OpenedAt { get; set; }

    /// <summary>0 while it is open.</summary>
    public Moment EndedAt { get; set; }
    public bool IsWon { get; set; }

    /// <summary>What players have done to the boss, and those of the invented who have left. That of the others follows from their habits.</summary>
    public Dictionary<long, double> Damages { get; set; } = [];

    /// <summary>What an invented member has done since he joined. Else a few who come in the night would end the raid before its guild has had any of it.</summary>
    internal double DamageOf(InventedPlayer player, long joinedAt, long now)
    {
        now = IsOpen ? Math.Min(now, OpenedAt + Length) : EndedAt;
        return Math.Max(0, player.RaidDamage(this, now) - player.RaidDamage(this, Math.Max(joinedAt, OpenedAt)));
    }

    /// <summary>Somebody invented leaves, and his blows stay.</summary>
    internal void Note(InventedPlayer player, long joinedAt, long now) => Damages[player.UserId] = Damages.GetValueOrDefault(player.UserId) + DamageOf(player, joinedAt, now);

    internal bool IsOpen => EndedAt == 0;
    internal BS_BASE_RAID_LEVEL_INFO Level => CRaidLevelInfo_Manager.Instance.GetInfo(LevelIndex)!;
    internal double Health => HealthOf(Level);

    internal static double HealthOf(BS_BASE_RAID_LEVEL_INFO level) => CCharacter_Manager.Instance.GetInfo(level.BossIndex)!.HP * (1 + level.BossHPBuff / 100);
    internal static double DamageOf(BS_BASE_RAID_LEVEL_INFO level) => CCharacter_Manager.Instance.GetInfo(level.BossIndex)!.Damage * (1 + level.BossDamageBuff / 100);
}
