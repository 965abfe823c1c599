/*
 * Compares what the enums of skills offer with what the skills in the tables use, so that a new
 * enum value fails here until some skill has it. Skills gathers the rows of both tables, and
 * AssertUsed asks each of them through a function.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Content;

/// <summary>Battles can do much that players only see if somebody does it.</summary>
public sealed class SkillTests : BuiltTables
{
    /// <summary>
    /// A row of character skills is wrapped twice, once in each of the first two places, as it
    /// describes two skills.
    /// </summary>
    static IEnumerable<K75Skill> Skills =>
    [
        .. CCharacterSkill_Manager.Instance.GetInfoList().SelectMany(row => new[] { new K75Skill(row, null, null), new(null, row, null) }),
        .. CSpecialSkill_Manager.Instance.GetInfoList().Select(row => new K75Skill(null, null, row)),
    ];

    [Fact]
    public void SomebodyUsesAllThatSkillsCanDo()
    {
        AssertUsed(skill => [skill.RangeType], CharSkillRangeType.NONE);
        AssertUsed(skill => [skill.TargetSearchType], CharSkillTargetSearchType.NONE);
        // Nothing tells those for both sides from those for one.
        AssertUsed(skill => Extras(skill).Select(extra => extra.buffApplyType), CharSkillBuffApplyType.NONE, CharSkillBuffApplyType.BOTH, CharSkillBuffApplyType.BOTH_STAGE);
        Assert.Contains(Skills, skill => skill.DamageSplitCount > 1);
        Assert.Contains(Skills, skill => Extras(skill).Any(extra => extra.BuffSysEffectPercent < 100));
    }

    static IEnumerable<BuffSysInfo> Extras(K75Skill skill) => skill.BuffSysInfo.Where(extra => extra.BuffSysEffectIndex != 0);

    /// <summary>
    /// One skill may answer with several values. Whatever nobody names, and is not excused by the
    /// caller, remains and appears in the failure.
    /// </summary>
    static void AssertUsed<T>(Func<K75Skill, IEnumerable<T>> ask, params T[] without) where T : struct, Enum =>
        Assert.Empty(Enum.GetValues<T>().Except(without).Except(Skills.SelectMany(ask)));
}
