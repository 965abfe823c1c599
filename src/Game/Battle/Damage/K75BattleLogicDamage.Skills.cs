using Hourgate.Engine;
using static Hourgate.Game.CharSkillRangeType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

// Whom a skill strikes, and what comes with it.
public static partial class K75BattleLogicDamage
{
    /// <summary>Something that comes with a skill: of the skill itself, or of a promotion.</summary>
    readonly record struct Extra(BS_BASE_SYS_EFFECT Effect, CharSkillBuffApplyType Apply, double Chance, double Value, float Time);

    /// <summary>A skill does its work: it strikes, or it helps.</summary>
    /// <param name="carrier">What has brought it to its target: effect, missile, or the fighter himself.</param>
    /// <param name="position">The middle of what it strikes.</param>
    /// <param name="split">Which of several blows this is that share the damage, from 0.</param>
    public static void ProcSkillSysEffect(K75EntityDamageStuff attack, K75Entity carrier, K75Entity? target, Vec3 position, int split)
    {
        if (attack.Skill.SysEffect is not { } effect) return;
        if (effect.SysType is DIRECT_DAMAGE or CHAIN_DAMAGE or DOT_DAMAGE or POISON_DAMAGE) Strike(attack, carrier, target, position, split);
        else Help(attack, effect);
    }

    static void Help(K75EntityDamageStuff attack, BS_BASE_SYS_EFFECT effect)
    {
        if (effect.statusType == SysEffectStatusType.BENEFIT) ProcSkillBenefitBuff(attack, effect, attack.Skill.EffectTime, attack.Skill.EffectValuePercent);
        foreach (var buff in attack.Skill.BuffSysInfo)
        {
            if (ExtraOf(buff) is not { } extra || !Fires(attack, extra.Chance)) continue;
            if (extra.Effect.statusType == SysEffectStatusType.BENEFIT) ProcSkillBenefitBuff(attack, extra.Effect, extra.Time, extra.Value);
            SpreadOverStage(attack, extra);
        }
        if (PromotionOf(attack) is { Effect.statusType: SysEffectStatusType.BENEFIT } promotion)
            ProcSkillBenefitBuff(attack, promotion.Effect, promotion.Time, promotion.Value);
    }

    static void Strike(K75EntityDamageStuff attack, K75Entity carrier, K75Entity? target, Vec3 position, int split)
    {
        if (target == null) return;
        var struck = attack.Owner.Manager.Struck;
        struck.Clear();
        Collect(attack, carrier, target, position, struck);
        // Nothing but usual attacks is meant for gates.
        if (attack.Attack.Skill == K75SkillType.Normal && target is K75TimeStone && !struck.Contains(target)) struck.Add(target);
        if (struck.Count == 0) return;
        if (!attack.piercingInvalid)
        {
            ShowHit(attack, carrier, target, struck);
            ProcTargetDamage(attack, struck);
            if (!attack.procAfterSysEff && split == 0 && attack.Attack.Index == 0)
            {
                attack.procAfterSysEff = true;
                foreach (var buff in attack.Skill.BuffSysInfo)
                    if (ExtraOf(buff) is { } extra) ProcExtra(attack, extra, struck);
                if (PromotionOf(attack) is { } promotion && ProcExtra(attack, promotion, struck)) ShowPromotion(attack.Owner, promotion.Effect);
            }
        }
        if (attack.Skill.CameraShake is > 0 and var shake) attack.Owner.Manager.Events.camera_shake.Call(attack.Owner, shake);
    }

    static void Collect(K75EntityDamageStuff attack, K75Entity carrier, K75Entity target, Vec3 position, List<K75Entity> struck)
    {
        var (owner, area) = (attack.Owner, attack.Area);
        if (attack.Skill.Sweeps)
        {
            (carrier as K75Projectile)?.Sweep(struck);
            // Each of them is struck for the first time.
            attack.procAfterSysEff = false;
            return;
        }
        switch (attack.Skill.RangeType)
        {
            case SINGLE_TARGET or MULTI_TARGET or CHAIN_TARGET:
                struck.Add(target);
                break;
            case TARGET_ALL:
                K75BattleLogic.DetectDamageEntity(owner, K75BattleLogic.Everywhere, struck);
                if (!struck.Contains(target)) struck.Add(target);
                break;
            case CHAIN_TARGET_AREA:
                // Whoever stands behind the one it was meant for, the last of them first.
                struck.Add(target);
                var (from, side) = (target.GetCenterPosition(), target.GetCenterPosition().X > owner.GetPosition().X ? 0.5f : -0.5f);
                K75BattleLogic.DetectDamageEntity(owner, Box.Around(new Vec2(from.X + area.X * side, from.Y), new Vec2(area.X, area.X)), struck);
                struck.Reverse(1, struck.Count - 1);
                break;
            case SINGLE_TARGET_AREA or WORLD_ENEMY_CNETER_AREA or CAMERA_CENTER_AREA or FRONT_TARGET_AREA or MULTI_TARGET_AREA:
                K75BattleLogic.DetectDamageEntity(owner, Box.Around((Vec2)position, area), struck);
                break;
        }
    }

    /// <summary>The mark that a blow leaves. If an effect has dealt it, that is the mark.</summary>
    static void ShowHit(K75EntityDamageStuff attack, K75Entity carrier, K75Entity target, List<K75Entity> struck)
    {
        if (carrier is K75Effect || attack.Skill.TargetPrefab(attack.ownerLeftToRight) is not { Length: > 0 } name) return;
        // A missile that flies on marks those whom it passes.
        var shown = struck.Contains(target) ? target : struck[0];
        if (K75BattleLogic.isDie(shown)) return;
        attack.Owner.Manager.CreateEffect(attack.Owner, shown, shown.GetCenterPosition(), new(attack.Attack.Skill), attack.Owner.CharAttr.charData.effectImagePath, name);
    }

    /// <summary>Answers whether it has come to bear.</summary>
    static bool ProcExtra(K75EntityDamageStuff attack, in Extra extra, List<K75Entity> struck)
    {
        if (!Fires(attack, extra.Chance)) return false;
        foreach (var target in struck)
        {
            if (target is not K75Character character || K75BattleLogic.isDie(character)) continue;
            if (extra.Effect.SysType == DEBUFF_OFF) ReleaseDeBuff(character);
            else if (extra.Effect.SysType == BUFF_OFF) ReleaseBenefitBuff(character);
            else if (extra.Effect.statusType == SysEffectStatusType.HARM) ApplySkillDeBuff(character, BuffOf(attack, extra.Effect, extra.Time, extra.Value));
        }
        if (extra.Effect.statusType != SysEffectStatusType.HARM) ProcSkillBenefitBuff(attack, extra.Effect, extra.Time, extra.Value);
        SpreadOverStage(attack, extra);
        return true;
    }

    /// <summary>Lets a whole side have it for a while, also those who come later.</summary>
    static void SpreadOverStage(K75EntityDamageStuff attack, in Extra extra)
    {
        if (extra.Apply is not (CharSkillBuffApplyType.OUR_STAGE or CharSkillBuffApplyType.ENEMY_STAGE)) return;
        var myTeam = attack.Owner.CharAttr.myChar == (extra.Apply == CharSkillBuffApplyType.OUR_STAGE);
        attack.Owner.Manager.Field?.AddGodSkillBuff(BuffOf(attack, extra.Effect, extra.Time, extra.Value), myTeam);
    }

    static void ShowPromotion(K75Character owner, BS_BASE_SYS_EFFECT effect)
    {
        owner.Manager.Events.character_promo_skill_notify.Call(owner, owner, effect);
        if (effect.SysType == BOWING_ATTACK)
            owner.Manager.CreateEffect(owner.GetCenterPosition(), K75CharacterUtil.CommonEffectFolder, K75CharacterUtil.BowingEffect);
    }

    /// <summary>A chance of 1 comes true twice in a hundred times, one of 99 always.</summary>
    static bool Fires(K75EntityDamageStuff attack, double percent) => percent >= 100 || attack.Owner.Manager.Chance.Next(100) <= percent;

    static Extra? ExtraOf(BuffSysInfo buff) => buff.BuffSysEffectPercent != 0 && CSysEffect_Manager.Instance.GetInfo(buff.BuffSysEffectIndex) is { } effect
        ? new(effect, buff.buffApplyType, buff.BuffSysEffectPercent, buff.BuffSysValuePercent, buff.BuffSysEffectTime) : null;

    /// <summary>What the fighter's promotions add to his skills; nothing to usual attacks.</summary>
    static Extra? PromotionOf(K75EntityDamageStuff attack) =>
        attack.Attack.Skill != K75SkillType.Normal && attack.Owner.CharAttr.charData.promotionSkill is { Effect.PromoSkillApplyRule: SysEffectPromoSkillRule.ACTIVE_SKILL } skill
            ? new(skill.Effect, skill.BuffApply, skill.Percent, skill.Value, skill.LifeTime) : null;

    static K75Buff BuffOf(K75EntityDamageStuff attack, BS_BASE_SYS_EFFECT effect, float time, double value) =>
        new(effect, time, value, attack.Attack.Id, attack.finalTargetDamage, attack.ownerLeftToRight);
}
