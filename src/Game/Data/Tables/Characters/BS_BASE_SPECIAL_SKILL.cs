namespace Hourgate.Game;

/// <summary>
/// A skill of a god or a raid boss, or the extra skill of a knight. Cells that a character's active skill has too mean
/// the same.
/// </summary>
public sealed class BS_BASE_SPECIAL_SKILL : BS_BASE_DATA
{
    const int Steps = 10;

    [Text] public int ANameLocalIndex;
    [Text] public int ADescLocalIndex;
    [Row<CSysEffect_Manager>] public int ASysEffectIndex;
    public float ASysCoolTime; // seconds, before what the levels of its god take off
    public CharSkillAAttackPos[] AAttackPos = new CharSkillAAttackPos[10];
    public CharSkillDamagePos[] ADamagePos = new CharSkillDamagePos[10]; // not used
    public CharSkillRangeType ARangeType;
    public CharSkillTargetSearchType ATargetSearchType;
    public int[] AEffectArea = new int[10];
    public int AEffectActiveLevel_type; // the people whose god it grows with; 0: it has one strength only
    // The level of that god at which each step begins. They rise to the last one: a 0 there locks the skill.
    public int[] AEffectActiveLevel_Raw = new int[Steps];
    public int[] AEffectValuePercent_Raw = new int[Steps]; // of each step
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
    [Effect] public string? ATargetPrefab;
    public float ATargetCameraShake;
    public BuffSysInfo[] ABuffSysInfo = [new(Steps), new(Steps)];
    [Sprite] public string? AIconName;
    public string? ASoundPath; // not used
    [Sound] public string? ASoundName;
    [Sound] public string? ACastSoundName;
    [Row<CNoticeDirection_Manager>] public int NoticeDirectionIndex; // its cut-in
    [Text] public int SpSkillEXTitleLocalIndex;
    [Text] public int SpSkillEXDescLocalIndex;
    [Sprite] public string? SpSkillEXImagePath;

    /// <summary>The step that the god's level has reached, from 0.</summary>
    public int Order_AEffectValuePercent => Grows ? Math.Max(0, Array.IndexOf(AEffectActiveLevel_Raw, ReachedLevel)) : 0;

    public int AEffectValuePercent => AEffectValuePercent_Raw[Order_AEffectValuePercent];
    public bool IsOpen => ReachedLevel > 0;

    /// <summary>The god level of the present step; while the skill is locked, the one that opens it.</summary>
    public int AEffectActiveLevel => ReachedLevel is not 0 and var level ? level : AEffectActiveLevel_Raw[0];

    bool Grows => AEffectActiveLevel_type is >= 1 and <= 5;

    // PERF: a loop, since every hit asks how strong its buffs are.
    int ReachedLevel
    {
        get
        {
            var godLevel = Grows && Characters.FindGodFromArea((CharacterArea)AEffectActiveLevel_type) is { } god ? god.godLv : 1;
            for (var step = AEffectActiveLevel_Raw.Length - 1; step >= 0; step--)
                if (AEffectActiveLevel_Raw[step] <= godLevel) return AEffectActiveLevel_Raw[step];
            return 0;
        }
    }

    internal override void Complete()
    {
        foreach (var buff in ABuffSysInfo) buff.Skill = this;
    }
}
