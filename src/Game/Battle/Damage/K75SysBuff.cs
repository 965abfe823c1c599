using Hourgate.Engine;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

/// <summary>Something that is to last on a fighter.</summary>
/// <param name="Value">Percent, for most effects.</param>
/// <param name="AttackId">The attack that brings it; the same one brings it only once.</param>
/// <param name="DotDamage">Of poison and the like, what each of its ticks takes.</param>
/// <param name="LeftToRight">Which way it pushes.</param>
public readonly record struct K75Buff(BS_BASE_SYS_EFFECT Effect, float LifeTime, double Value, int AttackId = 0, BigDecimal DotDamage = default, bool LeftToRight = false);

/// <summary>An effect that lasts on a fighter: a bonus, a state, poison. It shows what he has.</summary>
public sealed class K75SysBuff(K75EntityManager manager) : K75Entity(manager, K75EntityType.SysBuff)
{
    /// <summary>For as long newcomers show together.</summary>
    const float SettledSeconds = 0.2f;

    /// <summary>What shows is drawn for fighters of this height. It grows with larger ones; on small ones it must still be read.</summary>
    const float UsualHeight = 156;

    /// <summary>Giants don't need it any larger.</summary>
    const float LargestScale = 2;

    K75Character? bearer; // none once he has died or left
    K75Buff buff;
    float currLifeTime, createAfterTime;
    int ticks;
    float bearerScale; // before he grew; 0 for those who don't

    public SysEffectType SysType => buff.Effect.SysType;
    public int SeqAttackUniqueId => buff.AttackId;
    public float LifeTime => buff.LifeTime;
    public double Value => buff.Value;
    public bool isBenefitBuff => buff.Effect.statusType == SysEffectStatusType.BENEFIT;

    /// <summary>Whether it has come to bear; from its bearer's next turn on.</summary>
    public bool Counts { get; internal set; }

    /// <summary>Of these a bearer shows the newest only. The others always stay in sight.</summary>
    bool isCanHideBuff => SysType is not (>= PHYSICAL_DAMAGE_RESIST and <= WEREWOLF_DAMAGE_RESIST or PIERCING_INVALID or HP_LEECH_AURA or BERSERKER_MODE);

    internal void Enter(K75Character bearer, in K75Buff buff)
    {
        (this.bearer, this.buff, Counts) = (bearer, buff, false);
        (currLifeTime, createAfterTime, ticks) = (0, 0, 0);
        bearerScale = SysType == BERSERKER_MODE && bearer.FullScale <= 1 ? bearer.FullScale : 0;
        if (bearerScale > 0) bearer.Grow(Manager.Pam.MBCharBersekerScale);
        bearer.ChildEntities.Add(this);
        bearer.AddChildNotify(this);
        if (Manager.Field is not { } field) return;
        Show(K75ResourcePool.Instant.AcquireSysBuff(K75CharacterUtil.CommonEffectFolder, K75CharacterUtil.GetCommonEffPrefabName(SysType)), field.WeaponLayer);
        Follow(bearer);
    }

    /// <summary>Lasts anew. One attack does that only once.</summary>
    public void SetRefresh(float lifeTime, int attackId)
    {
        if (attackId == buff.AttackId) return;
        buff = buff with { LifeTime = lifeTime, AttackId = attackId };
        (currLifeTime, ticks) = (0, 0);
    }

    public override void UpdateFrame(float elapsed, GameSpeedType speedStep, float speed)
    {
        base.UpdateFrame(elapsed, speedStep, speed);
        if (elapsed == 0 || IsFinished || bearer == null) return;
        (currLifeTime, createAfterTime) = (currLifeTime + elapsed, createAfterTime + elapsed);
        // By the same clock as its end, so that the last tick of three seconds comes with the third.
        if (SysType is DOT_DAMAGE or POISON_DAMAGE or HP_LEECH_AURA && currLifeTime >= (ticks + 1) * Manager.Pam.MBDOTTime)
        {
            ticks++;
            if (SysType == HP_LEECH_AURA) Heal(bearer);
            else bearer.ActionDamageOfTime(buff.DotDamage);
        }
        if (currLifeTime >= buff.LifeTime) Finish();
        // That tick may have been his last.
        if (bearer == null) return;
        if (createAfterTime >= SettledSeconds && IsCovered(bearer) == EnableRendering) Render(!EnableRendering);
        Follow(bearer);
    }

    public override void Exit()
    {
        if (bearer is { } left)
        {
            left.ChildEntities.Remove(this);
            Leave();
            left.RemoveChildNotify(this);
        }
        base.Exit();
    }

    /// <summary>Its bearer is dead or gone.</summary>
    internal void Orphan()
    {
        Leave();
        Finish();
    }

    void Leave()
    {
        if (bearerScale > 0) bearer?.Grow(bearerScale);
        bearer = null;
    }

    /// <summary>Stays on its bearer, also when he leaps or grows.</summary>
    void Follow(K75Character bearer)
    {
        if (Resource?.monoEffect is not { } effect) return;
        var height = bearer.GetBodySize().Y;
        SetScale(Math.Clamp(height / UsualHeight, 1, LargestScale));
        // Some heads are far from the middle. Those without one have it there.
        SetPosition(effect.IsOnBone && bearer.Spine?.HasBone(effect.showBone!) == true
            ? bearer.GetBonePosition(effect.showBone!) + Vec3.Up * (effect.showOffset.Y * GetScale().Y)
            : bearer.GetCenterPosition() + Vec3.Up * (height * (effect.ShowHeight - 0.5f)));
        SortingOrder = effect.OrderOver(bearer);
    }

    /// <summary>Whether it makes room for a newer one. What nobody sees needs none.</summary>
    bool IsCovered(K75Character bearer)
    {
        if (!isCanHideBuff) return false;
        for (var i = bearer.ChildEntities.Count - 1; i >= 0 && bearer.ChildEntities[i] is var newer && newer != this; i--)
            if (newer is { isCanHideBuff: true, IsFinished: false, Resource.obj: not null }) return true;
        return false;
    }

    /// <summary>The aura heals its bearer and those of his side who stand near.</summary>
    void Heal(K75Character bearer)
    {
        if (Manager.Field is not { } field) return;
        foreach (var friend in field.GetMyTeam(bearer))
        {
            if (K75BattleLogic.isDie(friend)) continue;
            if (friend != bearer && (friend.isAirEntity() || Math.Abs(friend.GetPosition().X - bearer.GetPosition().X) > Manager.Pam.MBHpLeechDist)) continue;
            friend.ActionHeal(K75BattleLogic.GetTotalHP(friend) * (buff.Value / 100));
            Manager.CreateEffect(bearer, friend, friend.GetCenterPosition(), new(K75SkillType.Active), K75CharacterUtil.CommonEffectFolder, K75CharacterUtil.AbsorbEffect);
        }
    }
}
