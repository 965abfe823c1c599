using static Hourgate.Game.DamagePointType;

namespace Hourgate.Game;

// A character's stats as screens write them; empty for none.
public static partial class K75CharacterUtil
{
    static readonly Choice<string> wages = new(1, "300", "301", "302", "303", "304", "305", "306", "307", "308", "309") { Fallback = "" };

    public static string GetUIDisplayDamage(K75CharacterData? character) => Write(character?.mainStat.totalDamage);
    public static string GetUIDisplayHp(K75CharacterData? character) => Write(character?.mainStat.totalHp);
    public static string GetUIDisplayAttackSpeed(K75CharacterData? character) => Write(character?.mainStat.totalAttackSpeed, Point1, "/s");
    public static string GetUIDisplayMoveSpeed(K75CharacterData? character) => Write(character?.mainStat.totalMoveSpeed, Point1, "/s");
    public static string GetUIDisplayCriticalRatio(K75CharacterData? character) => Write(character?.mainStat.totalCriticalRatio, PointNone, "%");
    public static string GetUIDisplayCriticialDamage(K75CharacterData? character) =>
        character == null ? "" : K75CommonUtil.GetPercent(character.mainStat.totalCriticalDamage) + "%";
    public static string GetUIDisplayPhysicalDefense(K75CharacterData? character) => Write(character?.mainStat.totalPhysicalDef, PointNone);
    public static string GetUIDisplayMagicalDefense(K75CharacterData? character) => Write(character?.mainStat.totalMagicalDef, PointNone);
    public static string GetUIDisplayAvoidRatio(K75CharacterData? character) => Write(character?.mainStat.totalAvoidRatio, PointNone);
    public static string GetUIDisplayAttackDistance(K75CharacterData? character) => Write(character?.table?.AttackDistance, PointNone);

    /// <summary>A knight's gold level, and the one that its own promotions and awakenings allow.</summary>
    public static string GetUIDisplayCharLevel(K75CharacterData? knight) =>
        knight == null ? "" : K75Text.Get("142001", $"{knight.goldLv:n0}", $"{GetCurrentPromotionMaxLevel(knight):n0}");

    public static string GetWagesText(BS_BASE_CHARACTER knight) => wages[knight.Salary] is { Length: > 0 } word ? K75Text.Get("142025", K75Text.Get(word)) : "";

    /// <summary>What a passive skill does, how much and for whom.</summary>
    /// <param name="isUpgraded">Medals have raised the knight as far as his levels, and add to it.</param>
    public static string DescribePassive(PassiveSkillInfo skill, float value, bool isUpgraded)
    {
        if (CSysEffect_Manager.Instance.GetInfo(skill.SysEffectIndex) is not { } effect) return "";
        var bonus = isUpgraded ? $"(+{value * K75PAM.Instant.MBCharacterUpgradePassiveRatio / 100:0.##}%)" : "";
        var text = K75Text.Get($"{effect.PassiveLocalIndex}", value, bonus).TrimEnd();
        return GeneralUtils.GetSysTargetString(effect.Target) is { } whom ? $"{text} {K75Text.Get("20009", whom)}" : text;
    }

    /// <summary>What a promotion adds to a knight's gift, and for whom.</summary>
    public static string DescribePromotion(PromotionInfo promotion)
    {
        var text = K75Text.Get($"{promotion.Nalocalize}", promotion.Value, promotion.Percent);
        var isAimed = !K75PAM.Instant.IsPromoNotDisplayTargetSkills(promotion.SysEffect);
        return isAimed && CSysEffect_Manager.Instance.GetInfo(promotion.SysEffect) is { } effect && GeneralUtils.GetSysTargetString(effect.Target) is { } whom
            ? $"{text} {K75Text.Get("20009", whom)}" : text;
    }

    /// <summary>How many there are, and how many it takes: green if they are enough.</summary>
    public static string GetUIDisplayStock(int held, int needed) => Stock(held, needed, shown: held);

    /// <summary>The same for soul stones and tickets, of which there is no room for more than a thousand.</summary>
    public static string GetUIDisplayStones(int held, int needed) => Stock(held, needed, shown: GetUIDisplayStones(held));

    /// <summary>What is written of so many.</summary>
    public static int GetUIDisplayStones(int held) => held > 1000 ? 999 : held;

    static string Stock(int held, int needed, int shown) => K75Text.Get(held < needed ? "173209" : "173207", shown, needed);

    static string Write(BigDecimal? amount) => amount is { } known ? K75CommonUtil.GetUIDisplay1000Mark(known, Point2, needOnlyNaturalNum: true) : "";

    static string Write(double? value, DamagePointType type, string unit = "") =>
        value is { } known ? K75CommonUtil.GetUIDisplay1000Mark(known, type, needOnlyNaturalNum: false) + unit : "";
}
