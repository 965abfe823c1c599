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

    internal override void Complete() => SkillTreeInfoList =
    [
        .. from skill in passiveSkillInfo.Index()
           from level in skill.Item.ActiveLevels.Index()
           where level.Item != 0
           orderby level.Item
           select new SkillTreeInfo(skill.Item.SysEffectIndex, level.Item, skill.Index, level.Index + 1)
    ];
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
    public float GetValueByLevel(int level, int awakeLevel) => Reached(level, awakeLevel).Select(step => SysEffectValues[step]).LastOrDefault();

    public float GetValueByLevel(int level) => Reached(level).Select(step => SysEffectValues[step]).LastOrDefault();

    public int GetCurrentLevel(int level, int awakeLevel) => Reached(level, awakeLevel).Count();

    /// <summary>The level of the next step; after the fourth that of the fourth itself.</summary>
    public int GetCurrnetMaxActiveLevel(int level) => ActiveLevels[Reached(level).Count() switch { 4 => 3, var count => Math.Min(count, ActiveLevels.Length - 1) }];

    public bool IsLock(int level) => !Reached(level).Any();

    /// <summary>The last steps open with awakening, two a level.</summary>
    public static bool IsOpenedPassiveSkillForAwake(int awakeLevel, int skillIndex) =>
        K75PAM.Instant.KnightStandardPassiveMaxLevel + 2 * awakeLevel - 1 >= skillIndex;

    IEnumerable<int> Reached(int level) => Enumerable.Range(0, ActiveLevels.Length).Where(step => ActiveLevels[step] != 0 && ActiveLevels[step] <= level);
    IEnumerable<int> Reached(int level, int awakeLevel) => Reached(level).TakeWhile(step => IsOpenedPassiveSkillForAwake(awakeLevel, step));
}
