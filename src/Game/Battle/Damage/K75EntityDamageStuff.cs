using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

/// <summary>
/// An attack as it set out: how strong its fighter was at that moment. What befalls him while it is on its way changes
/// nothing of it.
/// </summary>
public sealed class K75EntityDamageStuff
{
    /// <summary>Later leaps of a chain lose no more.</summary>
    const int LongestChain = 30;

    public K75Character Owner { get; private set; } = null!;

    /// <summary>Whom it was aimed at. It may strike others, too.</summary>
    public K75Entity? Target { get; private set; }

    public K75Attack Attack { get; private set; }
    public K75Skill Skill { get; private set; }
    public bool ownerLeftToRight { get; private set; }

    /// <summary>Before anything that the struck have against it.</summary>
    public BigDecimal totalDamage { get; private set; }

    /// <summary>What the last one struck had to bear of it. Poison and the like go by that.</summary>
    public BigDecimal finalTargetDamage;

    public double criticalPercent { get; private set; }
    public double criticalAmountPercent { get; private set; } // 150 is half as much again
    public double damageBossPercent { get; private set; }

    // What lasts on the attacker.
    public bool isBlind { get; private set; }
    public bool isCursed { get; private set; }
    public bool defencePiercing { get; private set; }

    /// <summary>Somebody has stopped it, and whoever stands behind him is safe.</summary>
    public bool piercingInvalid;

    /// <summary>What comes with the skill besides its damage has come.</summary>
    public bool procAfterSysEff;

    public BS_BASE_CHARACTER? Attacker => Owner.CharAttr.charData.table;

    /// <summary>How wide and high it strikes.</summary>
    public Engine.Vec2 Area => Skill.EffectArea is [var width, var height, ..] ? new(width, height) : Engine.Vec2.Zero;

    public void Assign(K75Character owner, K75Entity? target, in K75Attack attack)
    {
        var (data, stat) = (owner.CharAttr.charData, owner.CharAttr.charData.mainStat);
        (Owner, Target, Attack, Skill, ownerLeftToRight) = (owner, target, attack, K75CharacterUtil.GetSkill(data, attack.Skill), owner.isLeftToRight());
        var factor = Skill.EffectValuePercent / 100.0 / Math.Max(1, Skill.DamageSplitCount);
        if (Skill.RangeType is CharSkillRangeType.CHAIN_TARGET or CharSkillRangeType.CHAIN_TARGET_AREA && Skill.ChainCount >= 1 && attack.Index >= 1)
        {
            Attack = attack with { Index = Math.Min(attack.Index, LongestChain) };
            factor *= Math.Pow((100 - Math.Min(Skill.EffectReduce, 100)) / 100.0, Attack.Index);
        }
        var strength = owner.SumOf(INCREASE_ATTACK_ABLITY) - owner.SumOf(DECREASE_ATTACK_ABLITY)
            + owner.SumOf(K75CharacterUtil.isChar_PhysicalAttack(data) ? INCREASE_PHYSICAL_ATTACK_ABLITY : INCREASE_MAGICAL_ATTACK_ABLITY);
        factor *= Math.Max(0, 1 + strength / 100) * Math.Max(0, 1 + owner.SumOf(BERSERKER_MODE) / 100);
        totalDamage = finalTargetDamage = stat.totalDamage * factor;

        criticalPercent = Raise(stat.totalCriticalRatio, owner.SumOf(INCREASE_CRITICAL_RATIO) - owner.SumOf(DECREASE_CRITICAL_RATIO));
        // Only what a critical hit adds is raised. Below 100 the value is that alone.
        var added = stat.totalCriticalDamage < 100 ? stat.totalCriticalDamage : stat.totalCriticalDamage - 100;
        criticalAmountPercent = 100 + Raise(added, owner.SumOf(INCREASE_CRITICAL_DAMAGE) - owner.SumOf(DECREASE_CRITICAL_DAMAGE));
        damageBossPercent = owner.SumOf(BOSS_ADD_DAMAGE);
        isBlind = owner.GetSysEffect(BLIND_ATTACK) != null;
        isCursed = owner.GetSysEffect(CURSE_ATTACK) != null;
        defencePiercing = owner.GetSysEffect(DEFENCE_PIERCING_DAMAGE) != null;
        piercingInvalid = procAfterSysEff = false;
    }

    /// <summary>By a percentage; one below 0 divides, so that nothing is ever left.</summary>
    internal static double Raise(double value, double percent) => percent >= 0 ? value * (1 + percent / 100) : value / (1 - percent / 100);
}
