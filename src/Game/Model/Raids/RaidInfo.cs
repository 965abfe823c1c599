namespace Hourgate.Game;

/// <summary>One of the guild's three raids: its boss, and what is known of the fight against him.</summary>
public sealed class RaidInfo(RaidRarityType rarity)
{
    BS_BASE_RAID_LEVEL_INFO? level;
    K75CharacterData? boss;
    Deadline closes, opens;

    public RaidRarityType RarityType => rarity;
    public BS_BASE_RAID_INFO? InfoTable => CRaidInfo_Manager.Instance.GetInfo((int)rarity + 1);

    /// <summary>Whether the hero's level lets the player fight.</summary>
    public bool IsHeroReady => Journey.HeroLevel >= (InfoTable?.HeroLevelLimit ?? 0);

    /// <summary>How strong the boss is now. He begins on the first level, and rises when the guild beats him soon.</summary>
    public BS_BASE_RAID_LEVEL_INFO? LevelTable
    {
        get => level ??= K75TableUtil.Instant.dicRaidLevelData.GetValueOrDefault(rarity)?.GetValueOrDefault(1);
        internal set
        {
            if (value != level) boss = null;
            level = value;
        }
    }

    public K75CharacterData? BossData => boss ??= Allocate(LevelTable?.BossIndex ?? 0);

    public BigDecimal MaxHP { get; internal set; }
    public BigDecimal CurrentHP { get; internal set; }

    /// <summary>Whether the guild fights him now.</summary>
    public bool IsOpen { get; internal set; }

    /// <summary>Seconds that it still may.</summary>
    public double RemainingOpenTime
    {
        get => closes.Left;
        internal set => closes.Left = value;
    }

    /// <summary>Seconds until the guild may open this raid again.</summary>
    public double raidopencoolremained
    {
        get => opens.Left;
        internal set => opens.Left = value;
    }

    /// <summary>The peoples who must stay at home this time.</summary>
    public IReadOnlySet<CharacterArea> BannedArea { get; internal set; } = new HashSet<CharacterArea>();

    /// <summary>What the boss hardly feels, and how many percent of it he doesn't feel at all.</summary>
    public SysEffectType ImmuneType { get; internal set; }
    public int ImmunePercent => LevelTable?.BossImmunePercent ?? 0;

    // What the player has done to him, and which place that is in the guild.
    public BigDecimal MyDamageScore { get; internal set; }
    public int MyDamageRank { get; internal set; }

    /// <summary>The raid stones that open it.</summary>
    public CurrencyType EntranceCurrencyType => CurrencyType.PT_RAID_STONE1 + (sbyte)rarity;
    public int EntranceCurrencyAmount => InfoTable?.RequireStoneAmount ?? 0;

    /// <summary>Whether the guild has them.</summary>
    public bool CanPay => (Guild.MyGuild?.RaidStoneAmounts[(int)rarity] ?? 0) >= EntranceCurrencyAmount;

    /// <summary>Blows that earn a point for upgrades.</summary>
    public int UpgradePointRequiredAttackCount => Math.Max(1, K75TableUtil.Instant.dicRaidUpgradePointData.GetValueOrDefault(rarity)?.RequiredAttackCount ?? 1);

    /// <summary>The boss, or one of those whom he calls, as strong as this level makes them; none if no table knows him.</summary>
    public K75CharacterData? Allocate(int character)
    {
        if (CCharacter_Manager.Instance.GetInfo(character) is not { } row || LevelTable is not { } level) return null;
        var fighter = new K75CharacterData { goldLv = level.BossGoldLvl, upgradeLv = level.BossUpgradeLvl };
        fighter.SetForm(row);
        var stat = fighter.mainStat;
        stat.totalCharacterSkillPercent = K75PAM.Instant.MBCharacterSkillPercent(row.Index);
        var isBoss = row.Type == CharacterType.RAID_BOSS;
        stat.totalDamage *= 1 + 0.01 * (isBoss ? level.BossDamageBuff : level.SummonPetDamageBuff);
        stat.totalHp *= 1 + 0.01 * (isBoss ? level.BossHPBuff : level.SummonPetHPBuff);
        // The server may have made him stronger than the tables say.
        if (isBoss && MaxHP > 0) stat.totalHp = MaxHP;
        return fighter;
    }
}
