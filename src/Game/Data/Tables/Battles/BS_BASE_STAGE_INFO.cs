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
    public double immune_value; // value of that stage buff
    public float UnitAvoidBuff; // avoid rate added to the monsters of grade UNIT
    public float MidBossAvoidBuff; // avoid rate added to the monsters of grade MID_BOSS
    public float BossAvoidBuff; // avoid rate added to the monsters of grade BOSS
    [Row<CSysEffect_Manager>] public int BossImmuneSysEffect; // holds for the boss
    public double BossImmuneValue; // value of the boss buff
    [Row<CNoticeDirection_Manager>] public int NoticeDirectionStageIndex; // the boss's entrance
    [Row<CCharacter_Manager>] public int RewardCharIndex; // a knight for whoever gets here
    public int Reward_CerrencyType; // not used
    public int Reward_CurrencyAmount; // not used
}

/// <summary>Some monsters of one kind.</summary>
public sealed class StageMonsterInfo
{
    [Row<CCharacter_Manager>] public int MonsterIndex;
    public StageMonsterGrade MonsterGrade; // unit, mid-boss or boss
    public int MonsterCount; // number of monsters of the group
    public int MonsterDamageBuff; // percent of the character's own; 0 and 100 change nothing
    public int MonsterHPBuff;
    public int MonsterUpgrade; // upgrade level given to the group's monsters
    public int MonsterLvl; // level given to the group's monsters
}

public enum StageMonsterGrade : sbyte { UNIT, MID_BOSS, BOSS }
