namespace Hourgate.Game;

/// <summary>A stage of the endless battle. Its key is its number.</summary>
public sealed class BS_BASE_STAGE_INFO : BS_BASE_DATA
{
    public int StageCount; // the stage's number again
    public int LocalNameIndex; // not used
    public int GoldDrop; // what the gold of a kill is reckoned from
    public int GoldAmountDropMin; // pieces that a kill scatters
    public int GoldAmountDropMax;
    public StageMonsterInfo[] stageMonsterInfo = Groups<StageMonsterInfo>(6);
    [Row<CSysEffect_Manager>] public int immune_sysEffectIndex; // holds for everyone on the stage
    public double immune_value;
    // Percent more evasion for monsters of one grade: only the first of these that is above 0 holds.
    public float UnitAvoidBuff;
    public float MidBossAvoidBuff;
    public float BossAvoidBuff;
    [Row<CSysEffect_Manager>] public int BossImmuneSysEffect; // holds for the boss
    public double BossImmuneValue;
    [Row<CNoticeDirection_Manager>] public int NoticeDirectionStageIndex; // the boss's entrance
    [Row<CCharacter_Manager>] public int RewardCharIndex; // the knight whose soul stones reward reaching it
    public int Reward_CerrencyType; // not used
    public int Reward_CurrencyAmount; // not used

    /// <summary>That of its monsters.</summary>
    public int Level => stageMonsterInfo.Max(static group => group.MonsterLvl);

    public float AvoidBuff(StageMonsterGrade grade)
    {
        float[] buffs = [UnitAvoidBuff, MidBossAvoidBuff, BossAvoidBuff];
        return Array.FindIndex(buffs, buff => buff > 0) == (int)grade ? buffs[(int)grade] : 0;
    }
}

/// <summary>Some monsters of one kind.</summary>
public sealed class StageMonsterInfo
{
    [Row<CCharacter_Manager>] public int MonsterIndex;
    public StageMonsterGrade MonsterGrade;
    public int MonsterCount; // up to 10
    public int MonsterDamageBuff; // percent of the character's own; 0 and 100 change nothing
    public int MonsterHPBuff;
    public int MonsterUpgrade;
    public int MonsterLvl;
}

public enum StageMonsterGrade : sbyte { UNIT, MID_BOSS, BOSS }
