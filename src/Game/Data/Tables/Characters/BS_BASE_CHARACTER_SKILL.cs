namespace Hourgate.Game;

/// <summary>
/// What a character does by itself: its normal attack (N) and its active skill (A), with the same cells. The row has the
/// character's own key. An effect or missile may have two names with a comma between them: facing right, then left.
/// </summary>
public sealed class BS_BASE_CHARACTER_SKILL : BS_BASE_DATA
{
    public TableBuildType BuildType;
    [Text] public int NNameLocalIndex;
    [Text] public int NDescLocalIndex;
    [Row<CSysEffect_Manager>] public int NSysEffectIndex; // what it does; harm and healing are effects too
    public CharSkillAAttackPos[] NAttackPos = new CharSkillAAttackPos[10]; // it reaches those who fly if one of the first two is FLIGHT
    public CharSkillDamagePos[] NDamagePos = new CharSkillDamagePos[10]; // not used
    public CharSkillRangeType NRangeType;
    public CharSkillTargetSearchType NTargetSearchType;
    public int[] NEffectArea = new int[10]; // pixels. 0: width, along the line of attack, 1: height
    public int NEffectValuePercent; // of the fighter's damage
    public float NEffectTime; // seconds
    public int NEffectReduce; // percent that each further hit of a chain loses
    public CharSkillProjectileType NProjectileType;
    [Layout(K75ResourcePool.EffectFolder)] public string? NProjectileName;
    public float NProjectileSpeed; // of an ARROW the seconds that it flies
    public int NAttackCount; // blows, or enemies that are hit
    public int NChainCount;
    public int NDamageSplitCount; // hits that share the damage; 0 for one
    public float NDamageSplitTime; // seconds between them
    public float NSkillRange; // times the reach of the character; 0 counts as 1
    [Effect] public string? NStartPrefab;
    [Effect] public string? NActionPrefab;
    [Effect] public string? NTargetPrefab;
    public BuffSysInfo[] NBuffSysInfo = [new()];
    [Sprite] public string? NIconName;
    public int NDirectionValue; // how far it throws monsters: the last digit counts, up to 3
    [Sound] public string? NSoundName;

    [Text] public int ANameLocalIndex;
    [Text] public int ADescLocalIndex;
    [Row<CSysEffect_Manager>] public int ASysEffectIndex; // 0: it has no active skill
    public CharSkillAAttackPos[] AAttackPos = new CharSkillAAttackPos[10];
    public CharSkillDamagePos[] ADamagePos = new CharSkillDamagePos[10]; // not used
    public CharSkillRangeType ARangeType;
    public CharSkillTargetSearchType ATargetSearchType;
    public int[] AEffectArea = new int[10];
    public int AChance; // that an attack becomes the skill, in tenths of a percent
    public int AChanceUpValue; // more with each promotion, likewise
    public int AEffectValuePercent;
    public float AEffectTime;
    public int AEffectReduce;
    public CharSkillProjectileType AProjectileType;
    [Layout(K75ResourcePool.EffectFolder)] public string? AProjectileName;
    public float AProjectileSpeed;
    public int AAttackCount;
    public int AChainCount;
    public int ADamageSplitCount;
    public float ADamageSplitTime;
    public float ASkillRange;
    [Effect] public string? AStartPrefab;
    [Effect] public string? AActionPrefab;
    [Effect] public string? ATargetPrefab;
    public float ATargetCameraShake; // 0 for none
    public BuffSysInfo[] ABuffSysInfo = [new(), new()];
    [Sprite] public string? AIconName;
    public int ADirectionValue;
    [Sound] public string? ASoundName;
    [Sound] public string? ACastSoundName;

    internal override TableBuildType UsedIn => BuildType;
}

/// <summary>A buff that comes with a skill.</summary>
public sealed class BuffSysInfo(int steps)
{
    public BuffSysInfo() : this(1) { }

    [Row<CSysEffect_Manager>] public int BuffSysEffectIndex;
    public CharSkillBuffApplyType buffApplyType;
    public int BuffSysEffectPercent; // its chance; 100 always comes
    public int[] BuffSysValuePercent_Raw = new int[steps]; // its strength; of special skills one for each step
    public float BuffSysEffectTime; // seconds
    [Effect] public string? BuffSysEffectPrefab; // not used

    /// <summary>The special skill that it comes with.</summary>
    internal BS_BASE_SPECIAL_SKILL? Skill;

    /// <summary>How strong it is now.</summary>
    public int BuffSysValuePercent => BuffSysValuePercent_Raw[Skill?.Order_AEffectValuePercent ?? 0];
}

public enum CharSkillAAttackPos : sbyte { NONE, GROUND, FLIGHT }

public enum CharSkillDamagePos : sbyte { NONE, EARTH, FLY }

public enum CharSkillRangeType : sbyte
{
    NONE, SINGLE_TARGET, MULTI_TARGET, SINGLE_TARGET_AREA, WORLD_ENEMY_CNETER_AREA, TARGET_ALL, FRONT_PIERCING, SINGLE_TARGET_PIERCING,
    CHAIN_TARGET, CHAIN_TARGET_AREA, RANDOM_FRONT_LINE, RANDOM_FRONT_PIERCING, CAMERA_CENTER_AREA, FRONT_TARGET_AREA, MULTI_TARGET_AREA
}

public enum CharSkillTargetSearchType : sbyte { NONE, NEAR_TARGET, RANGE_TARGET, LOW_HP_TARGET, HIGH_HP_TARGET }

public enum CharSkillProjectileType : sbyte { NONE = -1, EFFECT, STANDARD, ARROW, BULLET, LIGHTING }

public enum CharSkillBuffApplyType : sbyte { NONE, OUR, ENEMY, BOTH, OUR_STAGE, ENEMY_STAGE, BOTH_STAGE }
