/*
 * Puts lasting effects of skills and promotions on fighters and takes them off again. Helpful ones
 * enter through ProcSkillBenefitBuff, which picks the friends and hands each to
 * ApplySkillBenefitBuff; harmful ones reach ApplySkillDeBuff one target at a time. Both turn away
 * whoever the effect doesn't apply to, then choose by SysType whether to act at once, add a buff
 * or prolong one. What a fighter already has decides much of this, so states that exclude each
 * other are released before the new one is created.
 */
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

// What lasts on fighters: who gets it, who is spared, and what drives out what.
public static partial class K75BattleLogicDamage
{
    /// <summary>Gives something good to the attacker's own side, as far as it is meant for them.</summary>
    static void ProcSkillBenefitBuff(K75EntityDamageStuff attack, BS_BASE_SYS_EFFECT effect, float time, double value)
    {
        var buff = BuffOf(attack, effect, time, value);
        // Without a field there is no team to ask for, so the attacker alone gets it, whatever the
        // effect's target says.
        if (effect.Target == SysEffectTargetType.MY_SELF || attack.Owner.Manager.Field is not { } field)
        {
            if (!K75BattleLogic.isDie(attack.Owner)) ApplySkillBenefitBuff(attack.Owner, buff);
            return;
        }
        // This list belongs to the manager and is filled anew by each call, so nobody may keep it.
        var team = attack.Owner.Manager.Helped;
        team.Clear();
        // Nobody heals the fallen, who would be the weakest of all.
        foreach (var friend in field.GetMyTeam(attack.Owner))
            if (!K75BattleLogic.isDie(friend)) team.Add(friend);
        var count = team.Count;
        // With a value of 3.7 and five living friends, the cast leaves 3: the three at the chosen
        // end of the order are healed, by 3.7 percent each. A value below 1 heals nobody. Other
        // effects go to the whole team.
        if (effect is { SysType: HEALING, Target: SysEffectTargetType.LOW_HP or SysEffectTargetType.HIGH_HP })
        {
            // How much it heals is also how many.
            count = Math.Min(count, (int)value);
            K75BattleLogic.SortByHP(team, lowFirst: effect.Target == SysEffectTargetType.LOW_HP);
        }
        for (var i = 0; i < count; i++) ApplySkillBenefitBuff(team[i], buff);
    }

    /// <summary>Whether an effect is meant for somebody. The people of the whole earth count as any.</summary>
    static bool IsFor(K75Character target, SysEffectTargetType whom)
    {
        // Who has no table row can't be sorted by area or range, and passes every filter. So do
        // targets like MY_SELF or LOW_HP, through the last arm below, as they are settled before
        // this is asked.
        if (target.CharAttr.charData.table is not { } row) return true;
        return whom switch
        {
            SysEffectTargetType.HUMAN => row.Area is CharacterArea.HUMAN or CharacterArea.NOT_USE_EARTH,
            SysEffectTargetType.VELISHRY => row.Area is CharacterArea.VELISHRY or CharacterArea.NOT_USE_EARTH,
            SysEffectTargetType.WOLF => row.Area is CharacterArea.WOLF or CharacterArea.NOT_USE_EARTH,
            SysEffectTargetType.NOT_USE_AFRICA => row.Area is CharacterArea.NOT_USE_AFRICA or CharacterArea.NOT_USE_EARTH,
            SysEffectTargetType.NEAR_UNIT => row.AttackRangeType == CharacterAttackRangeType.NEAR,
            SysEffectTargetType.FAR_UNIT => row.AttackRangeType == CharacterAttackRangeType.FAR,
            _ => true,
        };
    }

    public static void ApplySkillBenefitBuff(K75Character target, in K75Buff buff)
    {
        if (!IsFor(target, buff.Effect.Target)) return;
        switch (buff.Effect.SysType)
        {
            case HEALING:
                // The healing itself isn't bound to CreateOnce: a second call from the same attack
                // heals again, though it adds no second buff.
                target.ActionHeal(GetHealValue(target, buff.Value));
                CreateOnce(target, buff);
                break;
            case INCREASE_STAMINA:
                target.ActionAddHP(GetHealValue(target, buff.Value));
                CreateOnce(target, buff);
                break;
            case >= STUN_IMMUNE and <= PARALYSIS_IMMUNE or PHYSICAL_IMMUNE or MAGICAL_IMMUNE or PIERCING_IMMUNE or PIERCING_INVALID or DEFENCE_PIERCING_DAMAGE or INVINCIBILITY:
                RefreshOrCreate(target, buff);
                break;
            // These guards stand ahead of the wide pattern below, so that a bonus to a kind of
            // attack he doesn't make is dropped. Whoever makes it falls through to that pattern.
            case INCREASE_PHYSICAL_ATTACK_ABLITY when !K75CharacterUtil.isChar_PhysicalAttack(target.CharAttr.charData):
            case INCREASE_MAGICAL_ATTACK_ABLITY when !K75CharacterUtil.isChar_MagicalAttack(target.CharAttr.charData):
                break;
            // The ranges go by the numeric order of SysEffectType, so moving or inserting a member
            // there changes what is handled here.
            case >= PHYSICAL_DAMAGE_RESIST and <= WEREWOLF_DAMAGE_RESIST or REFLECT_DAMAGE or >= INCREASE_ATTACK_ABLITY and <= INCREASE_AVOID_RATIO or INCREASE_ALL_DEFENSE or BOSS_ADD_DAMAGE or PRIORITY_SPAWN:
                CreateOnce(target, buff);
                break;
            case DEBUFF_OFF:
                ReleaseDeBuff(target);
                break;
            case HP_LEECH_AURA or BERSERKER_MODE:
                // One of a kind is enough, whichever attack brings it; the one that runs is not
                // prolonged.
                if (!target.HasAny(buff.Effect.SysType)) target.Manager.CreateSysBuff(target, buff);
                break;
            case SUMMON_PET:
                target.Manager.Field?.CreateSummonPet(buff.Value, buff.LifeTime);
                break;
            case HIDE:
                CreateOnce(target, buff);
                // Hiding also fades the marks of the buffs he carries, so the buff is created
                // first.
                target.FSM.Hide();
                break;
        }
    }

    public static void ApplySkillDeBuff(K75Character target, in K75Buff buff)
    {
        var type = buff.Effect.SysType;
        // Invincibility stops everything here. The target filter holds only for the range of
        // decreases, without DECREASE_MOVE_SPEED: a lowered attack meant for WOLF passes a HUMAN
        // by, but a stun meant for WOLF would still take him.
        if (target.HasAny(INVINCIBILITY) || type is >= DECREASE_ATTACK_ABLITY and <= DECREASE_AVOID_RATIO and not DECREASE_MOVE_SPEED && !IsFor(target, buff.Effect.Target)) return;
        switch (type)
        {
            case DOT_DAMAGE or POISON_DAMAGE:
                // DotDamage arrives as the damage of the blow and Value is a percentage of it: 200
                // with a value of 30 becomes 60.
                CreateOnce(target, buff with { DotDamage = buff.DotDamage * (buff.Value / 100) });
                break;
            case STUN_ATTACK or FREEZING_ATTACK or PARALYSIS_ATTACK:
                if (IsSpared(target, type) || target.HasAny(type)) break;
                // Must come before the creation: the list names STUN_ATTACK and PARALYSIS_ATTACK
                // too, and would otherwise end the state just given.
                Release(target, SILENCE_ATTACK, SLOW_ATTACK, BLIND_ATTACK, CONFUSION_ATTACK, STUN_ATTACK, PARALYSIS_ATTACK, BOWING_ATTACK);
                target.Manager.CreateSysBuff(target, buff);
                break;
            case KNOCKBACK_ATTACK:
                // No buff is made for this; the state machine moves him and times it by itself.
                if (IsMovable(target, type)) target.FSM.ActionKnockbackNotify(buff.LeftToRight, buff.LifeTime);
                break;
            case CONFUSION_ATTACK:
                if (!IsMovable(target, type)) break;
                Release(target, SILENCE_ATTACK, SLOW_ATTACK, BLIND_ATTACK);
                target.Manager.CreateSysBuff(target, buff);
                break;
            case BOWING_ATTACK:
                if (IsSpared(target, type)) break;
                // Bowing overrides the other states, and IsSpared then keeps them off, a second
                // bowing included, while it lasts.
                Release(target, STUN_ATTACK, SILENCE_ATTACK, SLOW_ATTACK, CONFUSION_ATTACK, PARALYSIS_ATTACK, FREEZING_ATTACK);
                target.Manager.CreateSysBuff(target, buff);
                break;
            case SILENCE_ATTACK or SLOW_ATTACK or BLIND_ATTACK or CURSE_ATTACK:
                if (!IsSpared(target, type)) RefreshOrCreate(target, buff);
                break;
            case >= DECREASE_ATTACK_ABLITY and <= DECREASE_AVOID_RATIO:
                CreateOnce(target, buff);
                break;
            case BUFF_OFF:
                ReleaseBenefitBuff(target);
                break;
        }
    }

    public static void ReleaseDeBuff(K75Character target)
    {
        foreach (var buff in target.ChildEntities)
            if (!buff.isBenefitBuff) buff.Finish();
    }

    /// <summary>Takes away what is good, or only one kind of it. Bosses keep theirs where they are at home.</summary>
    public static void ReleaseBenefitBuff(K75Character target, SysEffectType type = NONE)
    {
        // A raid boss keeps his in any battle, a main battle boss only on a boss floor.
        if (isRaidBossMonster(target) || isMainBattleBossMonster(target) && target.Manager.Game.IsBossFloor()) return;
        foreach (var buff in target.ChildEntities)
            if (buff.isBenefitBuff && (type == NONE || buff.SysType == type)) buff.Finish();
    }

    static bool isMainBattleBossMonster(K75Character target) =>
        !target.CharAttr.myChar && target.CharAttr.monsterGrade == StageMonsterGrade.BOSS && target.Manager.Game is
            { BattleType: K75BattleType.MainBattle, MainBattleType: K75BattleType.MainBattle or K75BattleType.DungeonBattle };

    static bool isRaidBossMonster(K75Character target) => target.CharAttr.charData.table?.Type == CharacterType.RAID_BOSS;
    static bool isObstacleMonster(K75Character target) => target.CharAttr.charData.table?.Type == CharacterType.RAID_SUMMON_OBSTACLE;

    /// <summary>Whoever bows can't be put in any other state; bosses of raids shrug most states off.</summary>
    static bool IsSpared(K75Character target, SysEffectType state) => target.HasAny(BOWING_ATTACK) || target.HasAny(ImmunityAgainst(state))
        || isRaidBossMonster(target) && target.Manager.Chance.Next(100) > target.Manager.Pam.RaidBossImmunePercent;

    /// <summary>Whether a state can drive somebody from his place.</summary>
    static bool IsMovable(K75Character target, SysEffectType state) =>
        !isMainBattleBossMonster(target) && !isRaidBossMonster(target) && !isObstacleMonster(target) && !IsSpared(target, state)
        && !target.HasAny(STUN_ATTACK) && !target.HasAny(FREEZING_ATTACK) && !target.HasAny(PARALYSIS_ATTACK);

    /// <summary>
    /// Throws for a state without a row, so whatever ApplySkillDeBuff passes to IsSpared or
    /// IsMovable needs one. A bowing target hides the lack, since IsSpared answers before it asks
    /// here.
    /// </summary>
    static SysEffectType ImmunityAgainst(SysEffectType state) => state switch
    {
        STUN_ATTACK => STUN_IMMUNE,
        SILENCE_ATTACK => SILENCE_IMMUNE,
        KNOCKBACK_ATTACK => KNOCKBACK_IMMUNE,
        SLOW_ATTACK => SLOW_IMMUNE,
        BLIND_ATTACK => BLIND_IMMUNE,
        CONFUSION_ATTACK => CONFUSION_IMMUNE,
        FREEZING_ATTACK => FREEZING_IMMUNE,
        CURSE_ATTACK => CURSE_IMMUNE,
        PARALYSIS_ATTACK => PARALYSIS_IMMUNE,
        BOWING_ATTACK => BOWING_IMMUNE,
        _ => throw new ArgumentOutOfRangeException(nameof(state), state, "no immunity against it"),
    };

    /// <summary>Percent of the full health. More than all of it leaves a little to wish for.</summary>
    static BigDecimal GetHealValue(K75Character target, double percent)
    {
        // 100 still heals everything, while 120 becomes 99. The raid's share is taken afterwards:
        // 50 with a RaidCharHealPercent of 40 gives 20.
        if (percent > 100) percent = 99;
        if (target.Manager.Game.IsRaidBattle) percent *= target.Manager.Pam.RaidCharHealPercent * 0.01;
        return K75BattleLogic.GetTotalHP(target) * (percent / 100);
    }

    /// <summary>
    /// Once for each attack, not for each type: several blows of one attack leave one buff, while
    /// another attack adds its own beside it.
    /// </summary>
    static void CreateOnce(K75Character target, in K75Buff buff)
    {
        if (!target.isExistSysEffect(buff.Effect.SysType, buff.AttackId)) target.Manager.CreateSysBuff(target, buff);
    }

    static void RefreshOrCreate(K75Character target, in K75Buff buff)
    {
        var has = false;
        foreach (var known in target.ChildEntities)
        {
            // Finished buffs can still be in the list, and must not pass for running ones, or the
            // new buff would be lost.
            if (known.SysType != buff.Effect.SysType || known.IsFinished) continue;
            has = true;
            // A running 3 seconds gives way to 5, but a running 5 is not cut to 3. In both cases
            // no second buff is created.
            if (known.LifeTime <= buff.LifeTime) known.SetRefresh(buff.LifeTime, buff.AttackId);
        }
        if (!has) target.Manager.CreateSysBuff(target, buff);
    }

    static void Release(K75Character target, params ReadOnlySpan<SysEffectType> types)
    {
        foreach (var type in types) target.ReleaseSysEffect(type);
    }
}
