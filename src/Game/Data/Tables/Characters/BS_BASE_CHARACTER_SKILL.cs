namespace Hourgate.Game;

/// <summary>What a character does by itself: its normal attack (N) and its active skill (A). The row has the character's own key.</summary>
public sealed class BS_BASE_CHARACTER_SKILL : BS_BASE_DATA
{
    public TableBuildType BuildType;
    [Text] public int NNameLocalIndex;
    [Text] public int NDescLocalIndex;
    [Row<CSysEffect_Manager>] public int NSysEffectIndex; // Index of the attack's system effect
    public CharSkillAAttackPos[] NAttackPos = new CharSkillAAttackPos[10]; // which unit positions the attack can hit
    public CharSkillDamagePos[] NDamagePos = new CharSkillDamagePos[10]; // not used
    public CharSkillRangeType NRangeType; // shape of the attack's reach
    public CharSkillTargetSearchType NTargetSearchType; // how the target is chosen
    public int[] NEffectArea = new int[10]; // area sizes
    public int NEffectValuePercent; // damage of the attack in percent of the attacker's damage
    public float NEffectTime; // life time of the attack's effect, seconds
    public int NEffectReduce; // for chain attacks: percent by which each further hit's damage falls (at most 100)
    public CharSkillProjectileType NProjectileType;
    [Sprite] public string? NProjectileName;
    public float NProjectileSpeed;
    public int NAttackCount;
    public int NChainCount; // number of chain hits
    public int NDamageSplitCount; // damage is divided into this many hits (0: one hit)
    public float NDamageSplitTime; // time between the split hits
    public float NSkillRange; // range weight of the attack
    [Effect] public string? NStartPrefab;
    [Effect] public string? NActionPrefab;
    [Effect] public string? NTargetPrefab;
    public BuffSysInfo[] NBuffSysInfo = [new()];
    [Sprite] public string? NIconName;
    // Fly-over code applied to monsters that are hit: its last decimal digit counts when below 4, otherwise 0.
    public int NDirectionValue;
    [Sound] public string? NSoundName;

    [Text] public int ANameLocalIndex;
    [Text] public int ADescLocalIndex;
    [Row<CSysEffect_Manager>] public int ASysEffectIndex;
    public CharSkillAAttackPos[] AAttackPos = new CharSkillAAttackPos[10];
    public CharSkillDamagePos[] ADamagePos = new CharSkillDamagePos[10];
    public CharSkillRangeType ARangeType;
    public CharSkillTargetSearchType ATargetSearchType;
    public int[] AEffectArea = new int[10];
    public int AChance; // chance that an attack fires the active skill, in tenths of a percent
    public int AChanceUpValue; // increase of that chance per promotion step, in tenths of a percent
    public int AEffectValuePercent;
    public float AEffectTime;
    public int AEffectReduce;
    public CharSkillProjectileType AProjectileType;
    [Sprite] public string? AProjectileName;
    public float AProjectileSpeed;
    public int AAttackCount;
    public int AChainCount;
    public int ADamageSplitCount;
    public float ADamageSplitTime;
    public float ASkillRange;
    [Effect] public string? AStartPrefab;
    [Effect] public string? AActionPrefab;
    [Effect] public string? ATargetPrefab;
    public float ATargetCameraShake; // strength of the camera shake when the skill hits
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
    public int BuffSysEffectPercent; // its chance
    public int[] BuffSysValuePercent_Raw = new int[steps]; // its strength; of special skills one for each step
    public float BuffSysEffectTime; // seconds
    [Effect] public string? BuffSysEffectPrefab;

    /// <summary>The special skill that it comes with.</summary>
    internal BS_BASE_SPECIAL_SKILL? Skill;

    /// <summary>How strong it is now.</summary>
    public int BuffSysValuePercent
    {
        get => BuffSysValuePercent_Raw[Skill?.Step ?? 0];
        set => BuffSysValuePercent_Raw = [value];
    }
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
