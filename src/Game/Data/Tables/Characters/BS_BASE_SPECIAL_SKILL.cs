namespace Hourgate.Game;

/// <summary>A skill of a god or a raid boss, or the extra skill of a knight.</summary>
public sealed class BS_BASE_SPECIAL_SKILL : BS_BASE_DATA
{
    const int Steps = 10;

    [Text] public int ANameLocalIndex;
    [Text] public int ADescLocalIndex;
    [Row<CSysEffect_Manager>] public int ASysEffectIndex; // Index of the skill's system effect
    public float ASysCoolTime; // cool-down of the skill, seconds, before the god's cool-down reduction
    public CharSkillAAttackPos[] AAttackPos = new CharSkillAAttackPos[10]; // unit positions the skill can hit
    public CharSkillDamagePos[] ADamagePos = new CharSkillDamagePos[10]; // not used
    public CharSkillRangeType ARangeType; // shape of the skill's reach
    public CharSkillTargetSearchType ATargetSearchType; // how the target is chosen
    public int[] AEffectArea = new int[10]; // area sizes
    // It grows with the god of this people, from step to step; 0 has one strength only.
    public int AEffectActiveLevel_type;
    public int[] AEffectActiveLevel_Raw = new int[Steps]; // the god levels, rising: zeros at the end lock the skill
    public int[] AEffectValuePercent_Raw = new int[Steps];
    public float AEffectTime; // life time of the skill's effect
    public int AEffectReduce; // chain damage fall-off percent
    public CharSkillProjectileType AProjectileType;
    [Sprite] public string? AProjectileName;
    public float AProjectileSpeed;
    public int AAttackCount;
    public int AChainCount; // number of chain hits
    public int ADamageSplitCount; // number of hits the damage is split into
    public float ADamageSplitTime; // time between split hits
    public float ASkillRange; // range weight
    [Effect] public string? AStartPrefab;
    [Effect] public string? ATargetPrefab; // effect on the target (the table has no action effect)
    public float ATargetCameraShake; // camera shake when the skill hits
    public BuffSysInfo[] ABuffSysInfo = [new(Steps), new(Steps)];
    [Sprite] public string? AIconName;
    public string? ASoundPath; // not used
    [Sound] public string? ASoundName;
    [Sound] public string? ACastSoundName;
    // Key of the notice direction (cut-in presentation) played when the skill is used.
    [Row<CNoticeDirection_Manager>] public int NoticeDirectionIndex;
    [Text] public int SpSkillEXTitleLocalIndex;
    [Text] public int SpSkillEXDescLocalIndex;
    [Sprite] public string? SpSkillEXImagePath; // image shown in the extra-skill detail

    /// <summary>The step that the god's level has reached.</summary>
    public int Step => AEffectActiveLevel_type is >= 1 and <= 5 ? Math.Max(0, Array.IndexOf(AEffectActiveLevel_Raw, ReachedLevel)) : 0;

    public int AEffectValuePercent => AEffectValuePercent_Raw[Step];
    public bool IsOpen => ReachedLevel > 0;

    /// <summary>The god level of the present step; while the skill is locked, the one that opens it.</summary>
    public int AEffectActiveLevel => ReachedLevel is not 0 and var level ? level : AEffectActiveLevel_Raw[0];

    int ReachedLevel => Array.FindLast(AEffectActiveLevel_Raw, level => level <= TechLevel);

    int TechLevel => AEffectActiveLevel_type is >= 1 and <= 5 && K75ModelManager.Instant.mlCharacter?.FindGodFromArea((CharacterArea)AEffectActiveLevel_type) is { } god ? god.godLv : 1;

    internal override void Complete()
    {
        foreach (var buff in ABuffSysInfo) buff.Skill = this;
    }
}
