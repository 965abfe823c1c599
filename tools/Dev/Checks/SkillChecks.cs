using System.Globalization;
using System.Text.RegularExpressions;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Compares the numbers that descriptions of skills give with the rows that they describe.</summary>
static partial class SkillChecks
{
    [Check("skills")]
    static IEnumerable<string> Skills(Host host) =>
    [
        .. from row in CCharacterSkill_Manager.Instance.GetInfoList().DistinctBy(row => row.NDescLocalIndex)
           where row.NDescLocalIndex != 0
           from wrong in Wrong(host, row.NDescLocalIndex, [row.NEffectValuePercent, row.NAttackCount, row.NEffectReduce, .. Lasting(row.NBuffSysInfo)])
           select wrong,
        .. from row in CCharacterSkill_Manager.Instance.GetInfoList().DistinctBy(row => row.ADescLocalIndex)
           where row.ADescLocalIndex != 0
           from wrong in Wrong(host, row.ADescLocalIndex, [row.AEffectValuePercent, row.AAttackCount, row.AEffectReduce, row.AEffectTime, .. Lasting(row.ABuffSysInfo)])
           select wrong,
        .. from row in CSpecialSkill_Manager.Instance.GetInfoList()
           from wrong in Wrong(host, row.ADescLocalIndex, [row.AEffectValuePercent_Raw[0], row.AAttackCount, row.AEffectReduce, row.AEffectTime, .. Lasting(row.ABuffSysInfo)])
           select wrong,
    ];

    /// <summary>A longer leap than the live server takes would be none at all.</summary>
    [Check("leaps")]
    static IEnumerable<string> Leaps(Host host)
    {
        var most = K75PAM.Instant.MBIncMaxStageCount - 1; // the won stage counts too
        return Written.Wrong<BS_BASE_PROMOTION_INFO>(row => row.promotionInfo
            .Where(step => step.SysEffect == (int)SysEffectType.STAGE_JUMP && step.Value > most)
            .Select(step => $"a leap of {step.Value} stages, expected at most {most}"));
    }

    static IEnumerable<float> Lasting(BuffSysInfo[] buffs) => buffs.SelectMany(buff => new[] { buff.BuffSysValuePercent_Raw[0], buff.BuffSysEffectTime });

    static IEnumerable<string> Wrong(Host host, int text, float[] numbers)
    {
        foreach (Match said in Number().Matches(host.Texts.Get($"{text}")))
            if (!numbers.Contains(float.Parse(said.Value, CultureInfo.InvariantCulture)))
                yield return $"{Written.Text(text)}: says {said.Value}: expected one of {string.Join(", ", numbers.Where(number => number != 0).Distinct())}";
    }

    // What stands in braces is filled in by the game.
    [GeneratedRegex(@"(?<!\{)\b\d+(\.\d+)?")]
    private static partial Regex Number();
}
