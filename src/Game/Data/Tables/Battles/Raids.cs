namespace Hourgate.Game;

/// <summary>A guild raid. Its key is its rarity plus one.</summary>
public sealed class BS_BASE_RAID_INFO : BS_BASE_DATA
{
    public RaidRarityType RaidType;
    public int TitleLocalIndex; // not used
    public int BossNameLocalIndex; // not used
    public int RequireStoneAmount; // raid stones that opening it costs
    public int BanContinentCount; // not used
    public int ImmuneCount; // not used
    public int HeroLevelLimit; // hero level from which a player may fight it
    public int RewardGuildCoin; // a visit pays a twentieth of it, if the raid isn't won
    public int PlayMaxNum; // not used
}

/// <summary>A level of a raid's boss.</summary>
public sealed class BS_BASE_RAID_LEVEL_INFO : BS_BASE_DATA
{
    public RaidRarityType RaidType;
    public int RaidLevel;
    public RaidRewardType RaidRewardType1;
    public int RewardAmount1;
    [Sprite] public string? RewardImage1;
    public RaidRewardType RaidRewardType2; // shown only for soul stones
    public int RewardAmount2;
    [Sprite] public string? RewardImage2;
    [Row<CCharacter_Manager>] public int BossIndex;
    public double BossDamageBuff; // percent added to the character's own, as those below
    public double BossHPBuff;
    public int BossUpgradeLvl;
    public int BossGoldLvl;
    public float BossAvoidBuff; // not used
    public double SummonPetDamageBuff; // for the pets that it summons
    public double SummonPetHPBuff;
    [Row<CSysEffect_Manager>] public int[] StateImmuneSysEffect = new int[10]; // not used
    public int[] StateImmunePercent = new int[10]; // not used
    public double UltimateMaxGauge; // fills the gauge of its rage
    // What charges it: a second, a normal attack, an active skill, the special skills, a failed upgrade.
    public double[] UltimateChardeAttr = new double[10];
    public int UltimateBoost; // not used
    public int UltimateBoostPercent; // not used
    public int BossImmunePercent; // of what it hardly feels
    public int SummonUnitBasicCount; // pets at a time; always one at least
    public float SummonUnitLvCount; // not used
    public int SummonMethod; // not used
    public int SummonUltimatePercent; // not used
    public CurrencyType RewardCurrencyType; // of both rewards
    [Row<CCharacter_Manager>] public int AcquireBossSDIndex; // the knight whose soul stones it pays

    public RaidReward RaidReward1 => new(RaidRewardType1, RewardCurrencyType, RewardAmount1, RewardImage1, AcquireBossSDIndex);
    public RaidReward RaidReward2 => new(RaidRewardType2, RewardCurrencyType, RewardAmount2, RewardImage2, AcquireBossSDIndex);

    /// <summary>What victory pays.</summary>
    public IEnumerable<RaidReward> Rewards => new[] { RaidReward1, RaidReward2 }.Where(reward => reward.RaidRewardType != RaidRewardType.NONE);
}

/// <param name="Knight">Whose soul stones it is, if it is that.</param>
public sealed record RaidReward(RaidRewardType RaidRewardType, CurrencyType RaidRewardCurrencyType, int RewardAmount, string? RewardImage, int Knight = 0)
{
    // As mails and screens name it.
    public MailType Kind => RaidRewardType == RaidRewardType.SoulStone ? MailType.MSGTYPE_CHARACTER_SOUL : MailType.MSGTYPE_PROPERTY;
    public int What => RaidRewardType == RaidRewardType.SoulStone ? Knight : (int)RaidRewardCurrencyType;
}

/// <summary>A step by which a guild strengthens itself during a raid.</summary>
public sealed class BS_BASE_RAID_CORE_LEVELUP : BS_BASE_DATA
{
    public int Level; // the steps count in the order of the file instead
    public RaidRarityType RaidType;
    public int RequiredPoint;
    public float SuccessPercent;
    public int AT_Sys; // not used
    public int AT_Buff; // in ten-thousandths, as the next two
    public int HP_Sys; // not used
    public int HP_Buff;
    public int CRI_Sys; // not used
    public int CRI_Buff;

    /// <summary>For attack, hit points and critical hits.</summary>
    public int[] BuffAmounts => [AT_Buff, HP_Buff, CRI_Buff];
}

/// <summary>How many attacks earn a point for such a step.</summary>
public sealed class BS_BASE_RAID_POINTUP : BS_BASE_DATA
{
    public RaidRarityType RaidType;
    public int GetPoint; // not used
    public int RequiredAttackCount;
}

public enum RaidRarityType : byte { Rare, Epic, Legend }

public enum RaidRewardType : byte { NONE, Currency, SoulStone }
