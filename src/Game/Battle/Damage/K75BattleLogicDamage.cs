/*
 * Works out what is left of an attack for each target in a list and passes that on.
 * ProcTargetDamage has CalcTargetDamage make a Blow, stores its damage on the attack, shows the
 * notice that NoticeOf picks, and hurts the target if anything is left. The attacker's strength
 * and percentages are those that K75EntityDamageStuff.Assign took, so it must have run before; the
 * target's effects are read at the moment of the blow. Protections that stop a blow come first,
 * then avoidance, defence, critical hits, bonuses, resistance and decline, each working on what
 * the step before left.
 */
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

/// <summary>What one blow does to one target: how hard it hits, and what lasts. Everything that fights goes through here.</summary>
public static partial class K75BattleLogicDamage
{
    /// <summary>What became of a blow on its way through somebody's defences.</summary>
    /// <param name="Immune">The protection that it met, if any.</param>
    readonly record struct Blow(BigDecimal Damage, bool Critical = false, bool Miss = false, SysEffectType Immune = NONE);

    /// <summary>States that some skills make use of, and what their bonus is called.</summary>
    static readonly (SysEffectType State, SysEffectType Bonus)[] weaknesses =
    [
        (FREEZING_ATTACK, FREEZING_ADD_DAMAGE), (DOT_DAMAGE, DOT_ADD_DAMAGE), (PARALYSIS_ATTACK, PARALYSIS_ADD_DAMAGE),
        (CURSE_ATTACK, CURSE_ADD_DAMAGE), (POISON_DAMAGE, POISON_ADD_DAMAGE),
    ];

    static bool IsPiercing(CharSkillRangeType range) => range is CharSkillRangeType.FRONT_PIERCING or CharSkillRangeType.SINGLE_TARGET_PIERCING or CharSkillRangeType.RANDOM_FRONT_PIERCING;

    /// <summary>
    /// Call it just once for each blow: it draws from Chance, may mark the attack as stopped, and
    /// sends reflected damage back before the target itself is hurt.
    /// </summary>
    static Blow CalcTargetDamage(K75EntityDamageStuff attack, K75Entity entity)
    {
        var (chance, attacker) = (attack.Owner.Manager.Chance, attack.Attacker);
        // Asked before blindness, so that a blind attacker shows no miss on the invincible, for
        // whom NoticeOf has no notice.
        if (Has(INVINCIBILITY)) return new(default, Immune: INVINCIBILITY);
        if (attack.isBlind) return new(default, Miss: true);
        var immunity = attacker?.AttackType == CharacterAttackType.PHYSICAL ? PHYSICAL_IMMUNE : MAGICAL_IMMUNE;
        if (Has(immunity)) return new(default, Immune: immunity);
        if (IsPiercing(attack.Skill.RangeType))
        {
            if (Has(PIERCING_IMMUNE)) return new(default, Immune: PIERCING_IMMUNE);
            if (Has(PIERCING_INVALID))
            {
                // PIERCING_IMMUNE spares its bearer and leaves the attack as it is; this marks the
                // attack itself, until Assign clears it.
                attack.piercingInvalid = true;
                return new(default, Immune: PIERCING_IMMUNE);
            }
        }
        if (entity is not K75Character target) return new(attack.totalDamage);

        // A chance of 0 still comes true when 0 is drawn, here and below; only one below 0 never does.
        var stat = target.CharAttr.charData.mainStat;
        // The raw ratio is tested first because Percent lifts anything negative to 0, which could
        // still come true.
        if (stat.totalAvoidRatio >= 0 && Percent(stat.totalAvoidRatio, INCREASE_AVOID_RATIO, DECREASE_AVOID_RATIO) >= chance.Next(101)) return new(default, Miss: true);
        var damage = attack.totalDamage;
        if (!attack.defencePiercing)
        {
            var all = target.SumOf(INCREASE_ALL_DEFENSE);
            // Both increases are added up before they scale the stat: a defence of 40 with 15 and
            // 10 becomes 50, which halves the damage.
            damage *= 1 - (attacker?.AttackType == CharacterAttackType.MAGICAL
                ? Percent(stat.totalMagicalDef, INCREASE_MAGICAL_DEFENSE, DECREASE_MAGICAL_DEFENSE, all)
                : Percent(stat.totalPhysicalDef, INCREASE_PHYSICAL_DEFENSE, DECREASE_PHYSICAL_DEFENSE, all)) / 100;
        }
        var critical = chance.Next(101) <= (int)attack.criticalPercent;
        // Without a critical hit, CRITICAL_DAMAGE_ONLY ends the reckoning at exactly 1, so no
        // bonus, resistance or reflection below touches it.
        if (critical) damage *= attack.criticalAmountPercent / 100;
        else if (Has(CRITICAL_DAMAGE_ONLY)) return new(BigDecimal.ONE, Immune: CRITICAL_DAMAGE_ONLY);

        // The state is the target's, the bonus the skill's. Several multiply: 20 and 50 percent
        // make 1.2 * 1.5 = 1.8 times the damage.
        foreach (var (state, bonus) in weaknesses)
            if (Has(state)) damage *= 1 + BonusOf(attack.Skill, bonus) / 100.0;
        if (target.GetSysEffect(BOWING_ATTACK) is { Value: > 0 } bowing) damage *= 1 + bowing.Value / 100;
        if (!target.CharAttr.myChar && target.CharAttr.monsterGrade != StageMonsterGrade.UNIT) damage *= 1 + attack.damageBossPercent / 100;

        var resist = ResistanceOf(target, attacker);
        // One kind of resistance applies, but all effects of that kind add up. With 30 resisted
        // and a decline of 1.4, 200 becomes 140 and then 100; a full 100 leaves nothing.
        var resisted = resist == NONE ? 0 : Math.Clamp(target.SumOf(resist), 0, 100);
        damage *= 1 - resisted / 100;
        damage /= Decline(target);
        // Who resists only a part never escapes unhurt; and the cursed can't do more than scratch.
        if (resisted is > 0 and < 100 && damage < 1 || attack.isCursed) damage = BigDecimal.ONE;
        // Taken from the final damage: of 200 with 30 percent, 60 goes back. A blow cut down to 1
        // reflects nothing.
        if (damage > 1 && target.SumOf(REFLECT_DAMAGE) is > 0 and var reflected) attack.Owner.ActionReflectDamage(damage * (reflected / 100));
        return new(damage, critical, Immune: resist);

        bool Has(SysEffectType type) => entity.GetSysEffect(type) != null;

        // Percent, of which 1 always remains.
        double Percent(double own, SysEffectType increase, SysEffectType decrease, double more = 0)
        {
            var value = own * (1 + (entity.SumOf(increase) + more - entity.SumOf(decrease)) / 100);
            // 120 becomes 99 and -10 becomes 0, so defence can neither swallow a blow whole nor
            // add to it.
            return value >= 100 ? 99 : Math.Max(0, value);
        }
    }

    /// <summary>What a skill does more to those in a certain state, in percent.</summary>
    static int BonusOf(in K75Skill skill, SysEffectType bonus)
    {
        var sum = 0;
        foreach (var buff in skill.BuffSysInfo)
            if (CSysEffect_Manager.Instance.GetInfo(buff.BuffSysEffectIndex)?.SysType == bonus) sum += buff.BuffSysValuePercent;
        // A negative total counts as none, so a bonus can't weaken the blow.
        return Math.Max(0, sum);
    }

    /// <summary>The first protection that holds against an attacker.</summary>
    static SysEffectType ResistanceOf(K75Character target, BS_BASE_CHARACTER? attacker)
    {
        // PERF: most have none at all.
        if (target.ChildEntities.Count == 0 || attacker == null) return NONE;
        // The order decides: a target with both melee and human resistance meets a near human
        // attacker with the melee one alone.
        return Meets(PHYSICAL_DAMAGE_RESIST, attacker.AttackType == CharacterAttackType.PHYSICAL)
            ?? Meets(MAGICAL_DAMAGE_RESIST, attacker.AttackType == CharacterAttackType.MAGICAL)
            ?? Meets(MELEE_DAMAGE_RESIST, attacker.AttackRangeType == CharacterAttackRangeType.NEAR)
            ?? Meets(RANGE_DAMAGE_RESIST, attacker.AttackRangeType == CharacterAttackRangeType.FAR)
            ?? Meets(HUMAN_DAMAGE_RESIST, attacker.Area == CharacterArea.HUMAN)
            ?? Meets(VELISH_DAMAGE_RESIST, attacker.Area == CharacterArea.VELISHRY)
            ?? Meets(WEREWOLF_DAMAGE_RESIST, attacker.Area == CharacterArea.WOLF)
            ?? NONE;

        // Null lets the chain of ?? go on to the next kind; NONE would end it.
        SysEffectType? Meets(SysEffectType resist, bool isMeant) => isMeant && target.GetSysEffect(resist) != null ? resist : null;
    }

    /// <summary>What the damage is divided by. Only the player's own fighters can have it, from their lasting bonuses.</summary>
    static double Decline(K75Character target)
    {
        var kind = target.Manager.Game.ConvertSysEffectFinalType;
        if (!K75SysEffectManager.Instant.DicTotalSysFinal[kind].TryGetValue(target.CharAttr.charData.serialId, out var total)) return 1;
        var decline = Math.Max(1, total.GetFinalRatioValue(INCREASE_DAMAGE_DECLINE));
        // The buff multiplies the lasting value: 1.5 with a buff of 20 gives 1.8.
        return target.GetSysEffect(INCREASE_DAMAGE_DECLINE) is { Value: > 0 } buff ? decline * (1 + buff.Value / 100) : decline;
    }

    static void ProcTargetDamage(K75EntityDamageStuff attack, List<K75Entity> targets)
    {
        var events = attack.Owner.Manager.Events;
        foreach (var target in targets)
        {
            if (K75BattleLogic.isDie(target)) continue;
            var blow = CalcTargetDamage(attack, target);
            // Set before ActionDamage, which is handed the attack and so finds this target's share
            // in it, not the former one's. A miss overwrites it too.
            attack.finalTargetDamage = blow.Damage;
            // Comes before the test for damage, since misses and full immunities have none but
            // must still be shown.
            if (NoticeOf(blow) is { } notice) events.show_hit_notify.Call(attack.Owner, new(notice, target, attack.Attack.Index));
            if (blow.Damage <= 0) continue;
            target.ActionDamage(attack.Owner, attack, blow.Damage);
            if (target is K75Character struck) events.damage_action_event.Call(attack.Owner, new(attack.Owner, struck, attack.Attack.Skill, blow.Damage, blow.Critical, blow.Immune));
        }
    }

    /// <summary>
    /// Critical goes first, so a critical hit that was partly resisted shows as critical.
    /// Protections not named here give null, and no notice.
    /// </summary>
    static K75HitNotifyType? NoticeOf(in Blow blow) => blow switch
    {
        { Critical: true } => K75HitNotifyType.Critical,
        { Miss: true } => K75HitNotifyType.Miss,
        _ => blow.Immune switch
        {
            PHYSICAL_IMMUNE or PHYSICAL_DAMAGE_RESIST => K75HitNotifyType.PhysicalImmune,
            MAGICAL_IMMUNE or MAGICAL_DAMAGE_RESIST => K75HitNotifyType.MagicalImmune,
            MELEE_DAMAGE_RESIST => K75HitNotifyType.MeleeImmune,
            RANGE_DAMAGE_RESIST => K75HitNotifyType.RangeImmune,
            HUMAN_DAMAGE_RESIST => K75HitNotifyType.HumanImmune,
            VELISH_DAMAGE_RESIST => K75HitNotifyType.VelishImmune,
            WEREWOLF_DAMAGE_RESIST => K75HitNotifyType.WerewolfImmune,
            CRITICAL_DAMAGE_ONLY => K75HitNotifyType.NonCriImmune,
            _ => null,
        },
    };
}
