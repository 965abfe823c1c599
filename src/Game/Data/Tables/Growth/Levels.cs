namespace Hourgate.Game;

/// <summary>What the hero's levels add. The table has one row, 1.</summary>
public sealed class BS_BASE_HERO_LV_UP_DATA : BS_BASE_DATA
{
    public int LevelUpGoldPercent; // compounding
    public int FirstLvUpKnightStatPercent; // at level 2
    public int LevelUpKnightStatPercent; // for each further level
    public int LevelUpMedalPercent; // for each level above 1
    public int LevelUpCorePercent; // for each level above 1
    public int CityCostDCPercent; // for each level above 1
    public int LvUpMeleeStatPercent; // percent of hit points for those who fight at arm's length
    // How many gold levels the knights' promotions and awakenings add: at most, then for each knight of that step.
    public int KnightPromoLvmax;
    public int AdvancedLvUp;
    public int RareLvUp;
    public int EpicLvUp;
    public int LegendLvUp;
    public int MythLvUp;
    public int Aw1Lvup;
    public int Aw2Lvup;
    public int Aw3Lvup;
    public int Aw4Lvup;
    public int Aw5Lvup;
    public int RepeatBonus; // step of the bonus for repeated rebirths
    public int RepeatBonusMax; // not used
}

/// <summary>What a god's levels add. The table has one row, 1.</summary>
public sealed class GodLvUpData_Info : BS_BASE_DATA
{
    public int MaxLv; // not used
    public int DefaultLvExp; // growth of hit points and damage in percent a level, compounding
    public float LvUpExpPercent; // not used
    public int FirstLvUpBuffPercent; // for the knights of its people, at level 2
    public int LvUpBuffPercent; // for each further level
    public int AddUpgradePercent; // not used
    public int AddMaxUpgrade; // not used
    public int MaxGodStoneCore; // fills the gauge of god stones
    public int TimeSecCoreAmount; // not used
    public int MonsterCoreAmount; // not used
    public int RPCoreNormalAmount; // not used
    public int RPCoreSkillAmount; // not used
    public float SkillCoolTimeReduce; // percent that skills are ready sooner, for each level above 1
    public float ArtifactBuffPercent; // percent more relics, for each level above 1
    public float AddDGodCameoTime; // more time in the tower, in hundredths, for each level above 1

    /// <summary>What a god of that level adds to the knights of its people.</summary>
    public int BuffPercentAtLevel(int level) => level < 2 ? 0 : FirstLvUpBuffPercent + (level - 2) * LvUpBuffPercent;
}

/// <summary>The gold that a knight's level costs.</summary>
public sealed class BS_BASE_KNIGHT_LV_GOLD_STATUS : BS_BASE_DATA
{
    public int KnightLevel; // not used
    public BigDecimal LvUpCost;
}

/// <summary>The cores that a god's level costs.</summary>
public sealed class BS_BASE_GOD_CORE_LV_STATUS : BS_BASE_DATA
{
    public int UpgradeCount; // not used
    public double RequireCoreAmount;
}

/// <summary>The medals that a character's upgrade level costs.</summary>
public sealed class BS_BASE_CORE_STATUS : BS_BASE_DATA
{
    public int UpgradeCount; // not used
    public double RequireCoreAmount;
}

/// <summary>What a rebirth pays on the stage that is its key, before bonuses.</summary>
public sealed class BS_BASE_REBIRTH_DATA : BS_BASE_DATA
{
    public int StageNum;
    public int LevelWhenRebirth; // the hero's level afterwards
    public double MedalAmount;
    public double CoreAmount;
}
