using Hourgate.Engine;
using static Hourgate.Game.CharSkillRangeType;

namespace Hourgate.Game;

// How a fighter's blows set out: at once, or one after the other.
public sealed partial class K75Character
{
    const float AttackVolume = 0.5f, SkillVolume = 0.9f;

    /// <summary>A missile or a blow that is still to come.</summary>
    /// <param name="Effect">The effect that carries it; without one a missile does.</param>
    /// <param name="Bone">Where the missile leaves the figure.</param>
    readonly record struct PendingHit(float Delay, K75Entity Target, Vec3 Centre, K75Attack Attack, string? Effect, string? Bone);

    readonly List<PendingHit> pending = [];
    readonly List<K75Entity> tempTargets = [];
    readonly K75EntityDamageStuff blow = new(); // of skills that need no way to their target

    int aniSkillEventIndex; // blows that the present animation has dealt

    /// <summary>Lets a skill do its work, at a moment that an animation tells or at once.</summary>
    public void UseSkill(K75SkillType type, K75MonoSpine.EventType moment)
    {
        var skill = GetSkill(type);
        // Who helps his own, or strikes everyone, needs no enemy in reach for it.
        var (target, centre) = (FSM.Enemy ?? FSM.PointAt(FSM.EnemyCenterPos), FSM.EnemyCenterPos);
        var attack = new K75Attack(type, aniSkillEventIndex, skill.AttackCount, Id: Manager.AcquireAttackUniqueId());
        if (skill.ActionPrefab(leftToRight) is { Length: > 0 } action)
            Manager.CreateEffect(this, target, centre, new(type), CharAttr.charData.effectImagePath, action);

        var isMelee = K75CharacterUtil.isMeleeAttack(CharAttr.charData) && skill.ProjectileName(leftToRight) == "";
        if (!isMelee) Shoot(skill, attack, target, centre, moment);
        else Strike(skill, attack, target, centre, skill.TargetPrefab(leftToRight));
    }

    /// <summary>Gives himself what a skill has for its caster, without its blow.</summary>
    public void UseSkillForSelf(K75SkillType type)
    {
        foreach (var info in GetSkill(type).BuffSysInfo)
            if (CSysEffect_Manager.Instance.GetInfo(info.BuffSysEffectIndex) is { statusType: SysEffectStatusType.BENEFIT } effect)
                K75BattleLogicDamage.ApplySkillBenefitBuff(this, new(effect, CharAttr.charData.charExSpecialSKill.aSysCoolTime, info.BuffSysValuePercent, Manager.AcquireAttackUniqueId()));
    }

    public void PlaySkillSound(string name, float volume = SkillVolume)
    {
        if (name != "" && Manager.Field?.isPtInCameraArea(this) == true) JukeBox.Instant.PlayAudioSource(name, volume: volume);
    }

    void Strike(in K75Skill skill, in K75Attack attack, K75Entity target, Vec3 centre, string effect)
    {
        if (skill.RangeType is MULTI_TARGET or MULTI_TARGET_AREA && skill.AttackCount == 1)
        {
            // One blow, at somebody.
            if (FindTargets(attack.Skill, except: null) is { Count: > 0 } all) Release(new(0, all[Manager.Chance.Next(all.Count)], centre, attack, effect, null));
            return;
        }
        if (effect == "")
        {
            // Nothing to see, nothing to wait for.
            blow.Assign(this, target, attack);
            K75BattleLogicDamage.ProcSkillSysEffect(blow, this, target, centre, 0);
            return;
        }
        var first = Manager.CreateEffect(this, target, centre, attack, CharAttr.charData.effectImagePath, effect);
        Follow(skill, attack, target, centre, first.Effect?.projFireInterval, effect, null);
    }

    void Shoot(in K75Skill skill, in K75Attack attack, K75Entity target, Vec3 centre, K75MonoSpine.EventType moment)
    {
        var bone = moment switch
        {
            K75MonoSpine.EventType.Attack1 or K75MonoSpine.EventType.Skill1 => "fire1",
            K75MonoSpine.EventType.Attack2 or K75MonoSpine.EventType.Skill2 => "fire2",
            K75MonoSpine.EventType.Attack3 or K75MonoSpine.EventType.Skill3 => "fire3",
            K75MonoSpine.EventType.Attack4 or K75MonoSpine.EventType.Skill4 => "fire4",
            _ => null,
        };
        if (bone != null && Spine?.HasBone(bone) != true) bone = null;
        var first = Shoot(new(0, target, centre, attack, null, bone));
        Follow(skill, attack, target, centre, first.Effect?.projFireInterval, null, bone);
    }

    /// <summary>Lines up the rest of a volley: on the same target, or on others.</summary>
    void Follow(in K75Skill skill, K75Attack attack, K75Entity target, Vec3 centre, float? interval, string? effect, string? bone)
    {
        var others = skill.RangeType is MULTI_TARGET or CHAIN_TARGET or MULTI_TARGET_AREA ? FindTargets(attack.Skill, except: target) : null;
        var count = others == null ? skill.AttackCount - 1 : Math.Min(skill.AttackCount - 1, others.Count);
        for (var i = 1; i <= count; i++)
        {
            attack = attack with { Index = i };
            var next = others?[i - 1] ?? target;
            pending.Add(new((interval ?? 0.05f) * i, next, next == target ? centre : next.GetCenterPosition(), attack, effect, bone));
        }
    }

    List<K75Entity> FindTargets(K75SkillType type, K75Entity? except)
    {
        tempTargets.Clear();
        FSM.DetectMultiTarget(type, tempTargets);
        if (except != null) tempTargets.Remove(except);
        return tempTargets;
    }

    void ReleasePending(float elapsed)
    {
        for (var i = pending.Count - 1; i >= 0; i--)
        {
            var hit = pending[i];
            // A late blow lands where its target stands by then, or where he fell.
            hit = hit with { Delay = hit.Delay - elapsed, Centre = K75BattleLogic.isDie(hit.Target) ? hit.Centre : hit.Target.GetCenterPosition() };
            pending[i] = hit;
            if (hit.Delay > 0) continue;
            pending.RemoveAt(i);
            Release(hit);
        }
    }

    void Release(in PendingHit hit)
    {
        if (hit.Effect == null) Shoot(hit);
        else Manager.CreateEffect(this, hit.Target, hit.Centre, hit.Attack, CharAttr.charData.effectImagePath, hit.Effect);
    }

    K75Projectile Shoot(in PendingHit hit)
    {
        var projectile = Manager.CreateProjectile(this, hit.Target, hit.Centre, hit.Attack);
        if (hit.Bone != null) projectile.ResetStartPosition(hit.Bone);
        return projectile;
    }

    void OnAnimComplete(string animation)
    {
        aniSkillEventIndex = 0;
        FSM.AnimComplete(animation);
    }

    void OnAnimHandleEvent(K75MonoSpine.EventType moment)
    {
        if (moment == K75MonoSpine.EventType.Effect) return;
        if (!K75BattleLogic.isDie(this))
        {
            var isSkill = moment >= K75MonoSpine.EventType.Skill;
            if (isSkill) Manager.Field?.OnSkill(this);
            var type = isSkill ? FSM.UseSkillType : K75SkillType.Normal;
            UseSkill(type, moment);
            PlaySkillSound(GetSkill(type).SoundName, isSkill ? SkillVolume : AttackVolume);
        }
        aniSkillEventIndex++;
    }
}
