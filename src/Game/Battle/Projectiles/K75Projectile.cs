using Hourgate.Engine;
using static Hourgate.Game.K75ProjectileType;

namespace Hourgate.Game;

/// <summary>What carries a skill to its target. Each kind flies in its own way.</summary>
public enum K75ProjectileType { Effect, Normal, Arrow, Bullet, ArcArrow, LaserOrLightning, Laser2 }

/// <summary>An arrow, a spell, a ray on its way. It strikes when it has arrived, or whatever it passes.</summary>
public sealed partial class K75Projectile(K75EntityManager manager) : K75Entity(manager, K75EntityType.Projectile)
{
    readonly K75EntityDamageStuff damageStuff = new();
    readonly List<K75Entity> entityDamaged = []; // nobody is struck twice by what flies on

    K75Character source = null!;
    K75Entity target = null!;
    K75ProjectileType type;
    Vec3 startPos, prevPos, targetPos, damagePos;
    HitSchedule hits;
    float lead; // how far before its source it sets out
    string? bone; // which it leaves, if not the usual one of its layout
    bool arrive, isFlightOver;

    public K75MonoEffect? Effect => Resource?.monoEffect;

    /// <summary>Others stay where they are: rays, and what breaks out of the ground.</summary>
    bool IsFlying => type is Normal or Arrow or Bullet or ArcArrow;

    /// <summary>Strikes the ground before its source, wherever the target is.</summary>
    bool IsInFront => damageStuff.Skill.RangeType == CharSkillRangeType.FRONT_TARGET_AREA;

    Vec3 Forward => isLeftToRight() ? Vec3.Right : -Vec3.Right;

    public override bool isLeftToRight() => damageStuff.ownerLeftToRight;

    /// <param name="targetCentre">Where the target was when the attack began, for one who has died meanwhile.</param>
    internal void Enter(K75Character source, K75Entity target, Vec3 targetCentre, in K75Attack attack)
    {
        (this.source, this.target) = (source, target);
        (hits, bone, arrive, isFlightOver) = (default, null, false, false);
        entityDamaged.Clear();
        damageStuff.Assign(source, target, attack);
        var skill = damageStuff.Skill;
        type = skill.ProjectileType;
        Show(K75ResourcePool.Instant.AcquireProjectile(source.CharAttr.charData.effectImagePath, skill.ProjectileName(source.isLeftToRight())), Manager.Field!.WeaponLayer);
        SetScale(K75Effect.Tamed(source.GetScale()));
        // What flies turns to where it goes. The others are drawn for blows to the right.
        if (type == K75ProjectileType.Effect && View is { } still) still.Turn = isLeftToRight() ? 0 : 180;

        targetPos = damagePos = K75BattleLogic.isDie(target) ? targetCentre : target.GetCenterPosition();
        var start = Effect is { } view ? ShownOn(view) is { EnableRendering: true } shown ? shown.GetMonoEffectPosition(view) : targetCentre : source.GetCenterPosition();
        if (Effect is { showWithin: > 0 and var part } wide)
        {
            var (middle, within) = (Manager.Field!.GetBattleCenterPos().X, part * wide.Host.Screen.Width / 2);
            start = start.WithX(Math.Clamp(start.X, middle - within, middle + within));
        }
        Place(start);
        if (Effect is { } effect)
            SortingOrder = effect.OrderOver(type != K75ProjectileType.Effect && target.SortingOrder >= source.SortingOrder ? target : ShownOn(effect));
        SetOut();
    }

    /// <summary>Leaves from another bone after all: the second fist, a bow with several strings.</summary>
    internal void ResetStartPosition(string from)
    {
        if (Effect is not { } effect) return;
        bone = from;
        Place(source.GetMonoEffectPosition(effect, from));
        AimLasers();
    }

    public override void UpdateFrame(float elapsed, GameSpeedType speedStep, float speed)
    {
        base.UpdateFrame(elapsed, speedStep, speed);
        if (elapsed == 0) return;
        if (!isFlightOver)
        {
            prevPos = GetPosition();
            var arrived = arrive;
            isFlightOver = Fly(elapsed, speedStep);
            // What flies arrives as its flight ends; so does what can't be seen, which must still do its work.
            arrive |= isFlightOver;
            // Only a bullet strikes what it passes; the others do where they have arrived, for as long as they are there.
            var sweeps = damageStuff.Skill.Sweeps;
            if (sweeps && (arrive || type == Bullet)) K75BattleLogicDamage.ProcSkillSysEffect(damageStuff, this, target, GetPosition(), 0);
            else if (arrive && !arrived) hits.Start(damageStuff.Skill);
            if (damageStuff.Skill.RangeType == CharSkillRangeType.RANDOM_FRONT_LINE && entityDamaged.Count > 0) isFlightOver = true;
            if (type != K75ProjectileType.Effect && !sweeps && !IsInFront && !K75BattleLogic.isDie(target)) damagePos = target.GetCenterPosition();
        }
        hits.Advance(elapsed);
        while (hits.TryNext(out var number)) K75BattleLogicDamage.ProcSkillSysEffect(damageStuff, this, target, damagePos, number);
        // It has struck once and isn't seen any more, though some of its damage is still to come.
        if (isFlightOver && EnableRendering) Render(false);
        IsFinished = isFlightOver && hits.IsEmpty;
    }

    /// <summary>Adds those whom it has met since the last frame.</summary>
    internal void Sweep(List<K75Entity> struck)
    {
        var (area, at) = (damageStuff.Area, GetPosition());
        var (from, end) = IsFlying ? (prevPos, at.X) : (at, at.X + Forward.X * Reach());
        // It leaves the tip of a weapon, but whoever stands nearer is meant, too.
        var start = from == startPos ? from.X - lead : from.X;
        K75BattleLogic.DetectDamageEntity(source, new(Math.Min(start, end), from.Y - area.Y / 2, Math.Max(start, end), from.Y + area.Y / 2), struck);
        for (var i = struck.Count - 1; i >= 0; i--)
            if (entityDamaged.Contains(struck[i])) struck.RemoveAt(i); else entityDamaged.Add(struck[i]);
    }

    K75Entity ShownOn(K75MonoEffect effect) => effect is { showTarget: K75MonoEffect.ShowTarget.Target, projMoveAttach: false } ? target : source;

    void Place(Vec3 start)
    {
        // Those who fly have the ground far below them.
        if (IsInFront && source.isAirEntity()) start -= Vec3.Up * K75Character.FlightHeight;
        startPos = start;
        lead = start.X - source.GetPosition().X;
        SetPosition(start);
        if (IsInFront) damagePos = start + Forward * (damageStuff.Area.X / 2);
    }
}
