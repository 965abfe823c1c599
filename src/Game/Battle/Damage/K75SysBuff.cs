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
    const float GrowthSeconds = 0.5f, SettledSeconds = 0.2f;

    K75Character? bearer; // also after his death, who must not stay a giant
    K75Buff buff;
    float currLifeTime, currEffTime, createAfterTime;
    float bearerScale; // before he grew; 0 for those who don't
    bool isOrphan;

    public K75Character? Bearer => isOrphan ? null : bearer;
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
        (this.bearer, this.buff, isOrphan, Counts) = (bearer, buff, false, false);
        (currLifeTime, currEffTime, createAfterTime) = (0, 0, 0);
        bearerScale = SysType == BERSERKER_MODE && bearer.GetScale().X <= 1 ? bearer.GetScale().X : 0;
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
        (currLifeTime, currEffTime) = (0, 0);
    }

    public override void UpdateFrame(float elapsed, GameSpeedType speedStep, float speed)
    {
        base.UpdateFrame(elapsed, speedStep, speed);
        if (elapsed == 0 || IsFinished || bearer == null) return;
        (currLifeTime, currEffTime, createAfterTime) = (currLifeTime + elapsed, currEffTime + elapsed, createAfterTime + elapsed);
        MakeRoom(bearer);
        if (currEffTime >= Manager.Pam.MBDOTTime && SysType is DOT_DAMAGE or POISON_DAMAGE or HP_LEECH_AURA)
        {
            // What is over counts on: ticks must not get rarer with longer frames.
            currEffTime -= Manager.Pam.MBDOTTime;
            if (SysType == HP_LEECH_AURA) Heal(bearer);
            else bearer.ActionDamageOfTime(buff.DotDamage);
        }
        if (bearerScale > 0 && createAfterTime < GrowthSeconds + elapsed)
            bearer.SetScale(float.Lerp(bearerScale, Manager.Pam.MBCharBersekerScale, Math.Min(1, createAfterTime / GrowthSeconds)));
        Follow(bearer);
        if (currLifeTime >= buff.LifeTime) Finish();
    }

    public override void Exit()
    {
        if (bearerScale > 0 && K75EntityManager.isValidEntity(bearer)) bearer!.SetScale(bearerScale);
        if (!isOrphan && bearer != null)
        {
            bearer.ChildEntities.Remove(this);
            bearer.RemoveChildNotify(this);
        }
        base.Exit();
        bearer = null;
    }

    /// <summary>Its bearer is dead or gone.</summary>
    internal void Orphan()
    {
        isOrphan = true;
        Finish();
    }

    /// <summary>Stays on its bearer, also when he leaps. On a large one it is not quite as large.</summary>
    void Follow(K75Character bearer)
    {
        if (isOrphan || Resource?.monoEffect is not { } effect) return;
        var (feet, scale) = (bearer.GetPosition(), bearer.GetScale().X);
        var place = bearer.GetMonoEffectPosition(effect) - feet;
        SetPosition(feet + Vec3.Up * bearer.Lift + (scale > 1 ? place * effect.buffPosWeight : place));
        SetScale(scale > 1 ? scale * effect.buffScaleWeight : 1);
        SortingOrder = effect.OrderOver(bearer);
    }

    /// <summary>Hides under newer ones.</summary>
    void MakeRoom(K75Character bearer)
    {
        if (createAfterTime < SettledSeconds || isOrphan) return;
        var isShown = !isCanHideBuff || bearer.ChildEntities[^1] == this;
        if (isShown != EnableRendering) Render(isShown);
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
            K75BattleLogicDamage.ShowHp(friend);
        }
    }
}
