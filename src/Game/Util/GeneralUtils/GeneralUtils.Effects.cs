using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

// What items do and what their levels cost, and how lasting bonuses add up.
static partial class GeneralUtils
{
    /// <summary>What an item does while worn; empty if nothing.</summary>
    public static string EquipEffectString(UpgradableItem item) =>
        item.EquipEffectData is { } effect ? EffectLine(K75Text.Get("173415") + " ", effect, K75Formula.EquipEffectValue(item)) : "";

    /// <summary>What owning an item does; empty if nothing.</summary>
    public static string OwnEffectString(UpgradableItem item) =>
        item.OwnEffectData is { } effect ? EffectLine(K75Text.Get("173416") + " ", effect, K75Formula.OwnEffectValue(item)) : "";

    /// <summary>What a rune does, or several of a set. Their values are round.</summary>
    public static string RuneEffectString(int effect, double value)
    {
        if (CSysEffect_Manager.Instance.GetInfo(effect) is not { } row) return "";
        var line = EffectLine("", row, value, "#,0.##");
        return row.SysType is SysEffectType.INCREASE_ATTACK_SPEED or SysEffectType.INCREASE_MOVE_SPEED ? K75Text.Get("rune.pace", line.TrimEnd()) : line;
    }

    /// <summary>An effect as items name it, with its value and, where that isn't plain, whom it reaches.</summary>
    internal static string EffectLine(string prefix, BS_BASE_SYS_EFFECT effect, double value, string format = "N2")
    {
        var target = effect.ShowTargetDescription ? K75Text.Get("20009", K75Text.Get(effect.GroupLocalIndex)) : "";
        return Texts.Format(prefix + K75Text.Get(effect.ItemLocalIndex), EffectInWords(effect.SysType, value).ToString(format, CultureInfo.InvariantCulture), target);
    }

    /// <summary>Whether prices or times are divided by bonuses of a kind, and texts say what that takes off.</summary>
    public static bool IsDiscount(SysEffectType type) =>
        type is SysEffectType.DECREASE_PART_TIMER_HIRE_LEVEL_UP_COST or SysEffectType.DECREASE_KNIGHT_LEVELUP_COST or SysEffectType.DECREASE_PART_TIME;

    /// <summary>The number that a text about a bonus names.</summary>
    public static double EffectInWords(SysEffectType type, double value) => IsDiscount(type) ? K75CommonUtil.ConvertBonusToDiscount(value) : value;

    /// <summary>What a level costs an item of that grade. Beyond the table no money is enough, since a level without a price must not be free.</summary>
    public static double GetLevelUpCurrencyAmount(int grade, int level, bool isEquipment)
    {
        var costs = isEquipment
            ? CEquipmentLvUpData_Manager.Instance.GetInfo(level)?.RequireCurrencyAmount
            : CArtifactLvUpData_Manager.Instance.GetInfo(level)?.RequireCurrencyAmount;
        return costs != null && grade >= 1 && grade <= costs.Length ? costs[grade - 1] : double.PositiveInfinity;
    }

    /// <summary>What a level costs an item, in short; empty where there is no further level.</summary>
    public static string LevelUpCurrencyAmountString(int grade, int level, bool isEquipment) =>
        GetLevelUpCurrencyAmount(grade, level, isEquipment) is var cost && double.IsFinite(cost) ? K75CommonUtil.GetUIDisplay1000Mark(cost, DamagePointType.Point1, false) : "";

    /// <summary>Whether several values of a kind multiply. Plain numbers always add, and so does what no table has.</summary>
    public static bool IsEffectMultiplyType(SysEffectType type) =>
        K75TableUtil.Instant.dicSysEffectMultiplyType.GetValueOrDefault(type) && !K75TableUtil.Instant.dicSysEffectNonPercentageType.GetValueOrDefault(type);

    /// <summary>Adds all values of a set to another one, and takes over its final values.</summary>
    public static K75SysEffect DeepCopySysEffect(K75SysEffect target, K75SysEffect source)
    {
        foreach (var type in source.ActiveEffects)
        {
            for (var group = SysEffectTargetType.NONE; group < SysEffectTargetType.MAX; group++) target.AddValue(type, group, source.GetValue(type, group));
            target.SetFinalValue(type, source.GetFinalValue(type));
        }
        return target;
    }
}
