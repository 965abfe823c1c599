namespace Hourgate.Game;

/// <summary>The four passive skills of a knight, each in up to ten steps. The row has the knight's own key.</summary>
public sealed class BS_BASE_CHARACTER_PASSIVE_SKILL : BS_BASE_DATA
{
    public TableBuildType BuildType;
    public PassiveSkillInfo[] passiveSkillInfo = Groups<PassiveSkillInfo>(4);

    /// <summary>Every step of every skill, by the level that it needs.</summary>
    public IReadOnlyList<SkillTreeInfo> SkillTreeInfoList { get; private set; } = [];

    public SkillTreeInfo? GetSkillTreeInfo(int sysIndex) => SkillTreeInfoList.FirstOrDefault(step => step.sysIndex == sysIndex);

    internal override TableBuildType UsedIn => BuildType;

    internal override void Complete()
    {
        var steps = new List<SkillTreeInfo>();
        for (var skill = 0; skill < passiveSkillInfo.Length; skill++)
            for (var step = 0; step < passiveSkillInfo[skill].ActiveLevels.Length; step++)
                if (passiveSkillInfo[skill].ActiveLevels[step] is not 0 and var level) steps.Add(new(passiveSkillInfo[skill].SysEffectIndex, level, skill, step + 1));
        SkillTreeInfoList = [.. steps.OrderBy(step => step.requireLevel)];
    }
}

public sealed record SkillTreeInfo(int sysIndex, int requireLevel, int passvieIndex, int skillGrade);

/// <summary>A passive skill. A step is reached when the knight has its level; 0 marks a step that isn't there.</summary>
public sealed class PassiveSkillInfo
{
    [Row<CSysEffect_Manager>] public int SysEffectIndex;
    [Text] public int NameLocalIndex;
    public int[] ActiveLevels = new int[10];
    public float[] SysEffectValues = new float[10];

    public float GetStandardValue() => SysEffectValues[0];

    /// <summary>The value of the last step that level and awakening open.</summary>
    public float GetValueByLevel(int level, int awakeLevel) => Reached(level, OpenSteps(awakeLevel)).Value;

    /// <summary>The value of the last step that a level opens, for a knight whose awakening opens all.</summary>
    public float GetValueByLevel(int level) => Reached(level).Value;

    public int GetCurrentLevel(int level, int awakeLevel) => Reached(level, OpenSteps(awakeLevel)).Count;

    /// <summary>The level of the next step; after the fourth that of the fourth itself.</summary>
    public int GetCurrnetMaxActiveLevel(int level) => ActiveLevels[Reached(level).Count switch { 4 => 3, var count => Math.Min(count, ActiveLevels.Length - 1) }];

    public bool IsLock(int level) => Reached(level).Count == 0;

    public static bool IsOpenedPassiveSkillForAwake(int awakeLevel, int skillIndex) => skillIndex < OpenSteps(awakeLevel);

    /// <summary>The last steps open with awakening, two a level.</summary>
    static int OpenSteps(int awakeLevel) => K75PAM.Instant.KnightStandardPassiveMaxLevel + 2 * awakeLevel;

    /// <summary>How many of the first steps a level reaches, and the value of the last of them.</summary>
    (int Count, float Value) Reached(int level, int steps = int.MaxValue)
    {
        var (count, value) = (0, 0f);
        for (var step = 0; step < Math.Min(steps, ActiveLevels.Length); step++)
            if (ActiveLevels[step] != 0 && ActiveLevels[step] <= level) (count, value) = (count + 1, SysEffectValues[step]);
        return (count, value);
    }
}
