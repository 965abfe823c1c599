namespace Hourgate.Game;

/// <summary>
/// Lasting bonuses summed up by kind: what each source adds for each target, in percent points, and what comes of it
/// in the end, in percent, where 100 changes nothing.
/// </summary>
public sealed class K75SysEffect
{
    const double Unchanged = 100;

    // Each fighter has one of these for each kind of battle, and most changes sum all of them up anew: so arrays, by the
    // place of a kind among all kinds.
    static readonly SysEffectType[] types = Enum.GetValues<SysEffectType>();
    static readonly byte[] places = new byte[(int)types[^1] + 1];

    readonly double[]?[] byTarget = new double[]?[types.Length];
    readonly double[] final = new double[types.Length];
    readonly bool[] isActive = new bool[types.Length];
    readonly List<SysEffectType> active = [];

    static K75SysEffect()
    {
        for (var place = 0; place < types.Length; place++) places[(int)types[place]] = (byte)place;
    }

    public K75SysEffect() => Array.Fill(final, Unchanged);

    public static IReadOnlyList<SysEffectType> AllTypes => types;

    /// <summary>The kinds touched since the last reset, in that order.</summary>
    public IReadOnlyList<SysEffectType> ActiveEffects => active;

    public void ResetAll()
    {
        // What SetFinalValue wrote for an untouched kind stays.
        foreach (var type in active)
        {
            var place = places[(int)type];
            if (byTarget[place] is { } values) Array.Clear(values);
            (final[place], isActive[place]) = (Unchanged, false);
        }
        active.Clear();
    }

    public void AddValue(SysEffectType effectType, SysEffectTargetType targetType, double value)
    {
        var place = Activate(effectType);
        if (effectType == SysEffectType.INCREASE_ATTACK_ABLITY)
        {
            // Attack is physical or magical; a bonus for both counts as one for each.
            AddValue(SysEffectType.INCREASE_PHYSICAL_ATTACK_ABLITY, targetType, value);
            AddValue(SysEffectType.INCREASE_MAGICAL_ATTACK_ABLITY, targetType, value);
        }
        else (byTarget[place] ??= new double[(int)SysEffectTargetType.MAX])[(int)targetType] += value;
    }

    /// <summary>Adds an effect of the tables; nothing for one that they don't know.</summary>
    public void AddValue(BS_BASE_SYS_EFFECT? effect, double value)
    {
        if (effect != null) AddValue(effect.SysType, effect.Target, value);
    }

    public double GetValue(SysEffectType effectType, SysEffectTargetType targetType) => byTarget[places[(int)effectType]]?[(int)targetType] ?? 0;

    /// <summary>What a fighter has of what is for all, for a people, or for those who fight near or far.</summary>
    public double GetValueFor(SysEffectType effectType, BS_BASE_CHARACTER fighter)
    {
        if (byTarget[places[(int)effectType]] is not { } values) return 0;
        // The hero belongs to those whom he leads.
        var people = fighter.Type is CharacterType.UNIT or CharacterType.GOD ? fighter.Area : Characters.ActiveArea;
        return values[(int)SysEffectTargetType.ALL]
            + people switch
            {
                CharacterArea.NONE => 0,
                CharacterArea.NOT_USE_EARTH => Of(CharacterArea.HUMAN) + Of(CharacterArea.VELISHRY) + Of(CharacterArea.WOLF) + Of(CharacterArea.NOT_USE_AFRICA),
                _ => Of(people),
            }
            + fighter.AttackRangeType switch
            {
                CharacterAttackRangeType.NEAR => values[(int)SysEffectTargetType.NEAR_UNIT],
                CharacterAttackRangeType.FAR => values[(int)SysEffectTargetType.FAR_UNIT],
                _ => 0,
            };

        double Of(CharacterArea area) => values[(int)SysEffectTargetType.HUMAN + (area - CharacterArea.HUMAN)];
    }

    public void SetFinalValue(SysEffectType effectType, double value) => final[places[(int)effectType]] = value;

    /// <summary>Adds a further source to the final value: some kinds compound, others add up. One that no table has does nothing.</summary>
    public void MultiplyOrAddToFinalValue(SysEffectType effectType, double value)
    {
        if (!K75TableUtil.Instant.dicSysEffectMultiplyType.ContainsKey(effectType)) return;
        var place = Activate(effectType);
        if (GeneralUtils.IsEffectMultiplyType(effectType)) final[place] *= (value + 100) * 0.01;
        else final[place] += value;
    }

    /// <summary>In percent: 120 is a fifth more.</summary>
    public double GetFinalValue(SysEffectType effectType) => final[places[(int)effectType]];

    /// <summary>As a factor: 1.2 is a fifth more.</summary>
    public double GetFinalRatioValue(SysEffectType effectType) => GetFinalValue(effectType) * 0.01;

    /// <summary>The change alone: 20 is a fifth more.</summary>
    public double GetFinalIncreaseOnlyValue(SysEffectType effectType) => GetFinalValue(effectType) - Unchanged;

    int Activate(SysEffectType type)
    {
        var place = places[(int)type];
        if (!isActive[place]) active.Add(type);
        isActive[place] = true;
        return place;
    }
}
