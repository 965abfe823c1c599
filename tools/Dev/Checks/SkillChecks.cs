using System.Globalization;
using System.Text.RegularExpressions;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Compares the numbers that descriptions of skills give with the rows that they describe.</summary>
static partial class SkillChecks
{
    [Check("skills")]
    static IEnumerable<string> Skills(Host host)
    {
        var rows = CCharacterSkill_Manager.Instance.GetInfoList();
        return
        [
            .. rows.DistinctBy(row => row.NDescLocalIndex).SelectMany(row => Wrong(host, row.NDescLocalIndex, new(row, null, null))),
            .. rows.DistinctBy(row => row.ADescLocalIndex).SelectMany(row => Wrong(host, row.ADescLocalIndex, new(null, row, null))),
            .. CSpecialSkill_Manager.Instance.GetInfoList().SelectMany(row => Wrong(host, row.ADescLocalIndex, new(null, null, row))),
        ];
    }

    /// <summary>A longer leap than the live server takes would be none at all.</summary>
    [Check("leaps")]
    static IEnumerable<string> Leaps(Host host)
    {
        var most = K75PAM.Instant.MBIncMaxStageCount - 1; // the won stage counts too
        return Written.Wrong<BS_BASE_PROMOTION_INFO>(row => row.promotionInfo
            .Where(step => step.SysEffect == (int)SysEffectType.STAGE_JUMP && step.Value > most)
            .Select(step => $"a leap of {step.Value} stages, expected at most {most}"));
    }

    static IEnumerable<string> Wrong(Host host, int text, K75Skill skill)
    {
        if (text == 0) yield break;
        var said = Number().Matches(host.Texts.Get($"{text}")).Select(number => float.Parse(number.Value, CultureInfo.InvariantCulture)).ToList();
        var extras = skill.BuffSysInfo.Where(extra => extra.BuffSysEffectIndex != 0).ToList();
        float[] numbers =
        [
            skill.EffectValuePercent, skill.AttackCount, skill.EffectReduce, skill.EffectTime, skill.DamageSplitCount, skill.DamageSplitTime,
            .. extras.SelectMany(extra => new[] { extra.BuffSysValuePercent, extra.BuffSysEffectTime, extra.BuffSysEffectPercent }),
        ];
        foreach (var number in said.Except(numbers))
            yield return $"{Written.Text(text)}: says {number}: expected one of {string.Join(", ", numbers.Where(number => number != 0).Distinct())}";
        // Whoever isn't told waits for what seldom comes, and wonders where the rest of a blow is.
        foreach (var extra in extras)
            if (extra.BuffSysEffectPercent < 100 && !said.Contains(extra.BuffSysEffectPercent)) yield return $"{Written.Text(text)}: doesn't say that something comes with a chance of {extra.BuffSysEffectPercent}%";
        if (skill.DamageSplitCount > 1 && !said.Contains(skill.DamageSplitCount)) yield return $"{Written.Text(text)}: doesn't say that the damage comes in {skill.DamageSplitCount} blows";
    }

    // What stands in braces is filled in by the game.
    [GeneratedRegex(@"(?<!\{)\b\d+(\.\d+)?")]
    private static partial Regex Number();
}
