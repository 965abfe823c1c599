namespace Hourgate.Game;

/// <summary>
/// Lasting bonuses summed up by kind: what each source adds for each target, in percent points, and what comes of it
/// in the end, in percent, where 100 changes nothing.
/// </summary>
public sealed class K75SysEffect
{
    sealed class Total
    {
        public readonly double[] ByTarget = new double[(int)SysEffectTargetType.MAX];
        public double Final = Unchanged;
        public bool IsActive;
    }

    const double Unchanged = 100;

    readonly Dictionary<SysEffectType, Total> totals = [];
    readonly List<SysEffectType> active = [];

    /// <summary>The kinds touched since the last reset, in that order.</summary>
    public IReadOnlyList<SysEffectType> ActiveEffects => active;

    public void ResetAll()
    {
        // What SetFinalValue wrote for an untouched kind stays.
        foreach (var type in active)
        {
            var total = totals[type];
            Array.Clear(total.ByTarget);
            (total.Final, total.IsActive) = (Unchanged, false);
        }
        active.Clear();
    }

    public void AddValue(SysEffectType effectType, SysEffectTargetType targetType, double value)
    {
        var total = Activate(effectType);
        if (effectType == SysEffectType.INCREASE_ATTACK_ABLITY)
        {
            // Attack is physical or magical; a bonus for both counts as one for each.
            AddValue(SysEffectType.INCREASE_PHYSICAL_ATTACK_ABLITY, targetType, value);
            AddValue(SysEffectType.INCREASE_MAGICAL_ATTACK_ABLITY, targetType, value);
        }
        else total.ByTarget[(int)targetType] += value;
    }

    public double GetValue(SysEffectType effectType, SysEffectTargetType targetType) =>
        totals.TryGetValue(effectType, out var total) ? total.ByTarget[(int)targetType] : 0;

    public void SetFinalValue(SysEffectType effectType, double value) => Of(effectType).Final = value;

    /// <summary>Adds a further source to the final value: some kinds compound, others add up. One that no table has does nothing.</summary>
    public void MultiplyOrAddToFinalValue(SysEffectType effectType, double value)
    {
        if (!K75TableUtil.Instant.dicSysEffectMultiplyType.ContainsKey(effectType)) return;
        var total = Activate(effectType);
        if (GeneralUtils.IsEffectMultiplyType(effectType)) total.Final *= (value + 100) * 0.01;
        else total.Final += value;
    }

    /// <summary>In percent: 120 is a fifth more.</summary>
    public double GetFinalValue(SysEffectType effectType) => totals.TryGetValue(effectType, out var total) ? total.Final : Unchanged;

    /// <summary>As a factor: 1.2 is a fifth more.</summary>
    public double GetFinalRatioValue(SysEffectType effectType) => GetFinalValue(effectType) * 0.01;

    /// <summary>The change alone: 20 is a fifth more.</summary>
    public double GetFinalIncreaseOnlyValue(SysEffectType effectType) => GetFinalValue(effectType) - Unchanged;

    Total Activate(SysEffectType type)
    {
        var total = Of(type);
        if (!total.IsActive) active.Add(type);
        total.IsActive = true;
        return total;
    }

    Total Of(SysEffectType type)
    {
        if (!totals.TryGetValue(type, out var total)) totals.Add(type, total = new());
        return total;
    }
}
