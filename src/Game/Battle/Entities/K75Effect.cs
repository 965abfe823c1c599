using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Something seen for a while on a fighter or at a place: the cut of a blade, a spell being cast. One that carries an
/// attack strikes when it has arrived, and lives until its last blow has fallen.
/// </summary>
public sealed class K75Effect(K75EntityManager manager) : K75Entity(manager, K75EntityType.Effect)
{
    readonly K75EntityDamageStuff damageStuff = new();

    K75Entity? source, target;
    Vec3 damagePos, shownAt;
    HitSchedule hits;
    float currTime;
    bool strikes, arrived;

    public K75MonoEffect? Effect => Resource?.monoEffect;

    K75Entity? ShownOn => Effect?.showTarget == K75MonoEffect.ShowTarget.Source ? source : target;

    /// <param name="targetCentre">Where the target was when the attack began, for one who has died meanwhile.</param>
    internal void Enter(K75Entity source, K75Entity? target, Vec3 targetCentre, in K75Attack attack, string? path, string? name)
    {
        (this.source, this.target, strikes, arrived, currTime, hits) = (source, target, attack.Strikes, false, 0, default);
        if (strikes) damageStuff.Assign((K75Character)source, target, attack);
        damagePos = shownAt = K75BattleLogic.isDie(target) ? targetCentre : target!.GetCenterPosition();
        Enter(path, name);
        SetScale(Tamed(source.GetScale()));
        // They are drawn for blows to the right.
        if (View is { } view) view.Turn = source.isLeftToRight() ? 0 : 180;
        Follow();
    }

    internal void Enter(Vec3 position, string? path, string? name)
    {
        (source, target, strikes, arrived, currTime, hits) = (null, null, false, false, 0, default);
        SetPosition(shownAt = position);
        Enter(path, name);
        SortingOrder = GameRenderLayer.K75ProjectileLOrder;
    }

    public override void UpdateFrame(float elapsed, GameSpeedType speedStep, float speed)
    {
        base.UpdateFrame(elapsed, speedStep, speed);
        if (elapsed == 0) return;
        currTime += elapsed;
        if (arrived)
        {
            hits.Advance(elapsed);
            while (hits.TryNext(out var number)) K75BattleLogicDamage.ProcSkillSysEffect(damageStuff, this, target, damagePos, number);
        }
        if (Effect?.moveFollowAttach == true) Follow();
        if (!arrived && currTime >= (Effect?.damageDelayTime ?? 0))
        {
            arrived = true;
            if (strikes) hits.Start(damageStuff.Skill);
        }
        // Not before its blows have fallen: at high speed its life may be over as it arrives.
        IsFinished = currTime >= (Effect?.lifeTime ?? 0) && (!strikes || arrived && hits.IsEmpty);
    }

    /// <summary>Whoever is larger has larger effects and missiles, by half of what he has more.</summary>
    internal static Vec3 Tamed(Vec3 scale)
    {
        return new(Tame(scale.X), Tame(scale.Y), Tame(scale.Z));
        static float Tame(float value) => value > 1 ? 1 + (value - 1) / 2 : value;
    }

    void Enter(string? path, string? name) => Show(K75ResourcePool.Instant.AcquireEffect(path, name), Manager.Field!.WeaponLayer);

    void Follow()
    {
        if (Effect is not { } effect) return;
        if (ShownOn is { EnableRendering: true } shown) // also who dies of the blow
        {
            shownAt = shown.GetMonoEffectPosition(effect);
            SortingOrder = effect.OrderOver(shown);
        }
        else if (SortingOrder == 0) SortingOrder = effect.OrderOver(null);
        SetPosition(shownAt);
    }
}
