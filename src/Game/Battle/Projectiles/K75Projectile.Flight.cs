using Hourgate.Engine;
using static Hourgate.Game.K75ProjectileType;

namespace Hourgate.Game;

// The ways in which missiles fly.
public sealed partial class K75Projectile
{
    const float ArcHeight = 70, ArcChange = 7, ArrowNear = 25, ArrowPace = 500; // pixels, and pixels a second
    const float ArcSpeedUp = 250, ArcTurn = 5;
    const float RayStart = 50; // before the feet of its source

    float speed, currTime, arcHeight;
    Vec3 heading;

    /// <summary>Pixels a second.</summary>
    float Pace => speed * Manager.Pam.MBPixelPerProjMoveSpeed;

    void SetOut()
    {
        (speed, currTime) = (damageStuff.Skill.ProjectileSpeed, 0);
        var way = targetPos - startPos;
        heading = way.Normalized;
        switch (type)
        {
            case Arrow:
                // Not a speed but the seconds that it flies, and more for a longer way.
                speed += way.Length / ArrowPace;
                arcHeight = ArcHeight + ArcChange * (2 * Manager.Chance.NextSingle() - 1);
                break;
            case Bullet:
                heading = Forward;
                targetPos = startPos + heading * damageStuff.Area.X;
                break;
            case ArcArrow:
                // Somewhere between straight ahead and straight up; it finds its way.
                var straight = 0.5f + 0.4f * Manager.Chance.NextSingle();
                heading = (heading * straight + Vec3.Up * (1 - straight)).Normalized;
                break;
        }
        if (Effect is { projRotateApply: true } && type is not K75ProjectileType.Effect) SetDir(heading);
        AimLasers();
    }

    /// <summary>One frame on its way; answers whether that is over.</summary>
    bool Fly(float elapsed, GameSpeedType speedStep)
    {
        if (Effect is not { } effect || View == null)
        {
            // Nobody sees it, so nobody can tell how long it takes.
            if (IsFlying) SetPosition(targetPos);
            return true;
        }
        if ((effect.moveFollowAttach || effect.projMoveAttach) && ShownOn(effect) is var shown && !K75BattleLogic.isDie(shown))
        {
            startPos = shown.GetMonoEffectPosition(effect, bone);
            SetPosition(startPos);
        }
        if (type != Bullet && type != Arrow && !K75BattleLogic.isDie(target)) targetPos = target.GetCenterPosition();
        currTime += elapsed;
        switch (type)
        {
            case Normal:
                return FlyStraight((targetPos - GetPosition()).Normalized, Pace * elapsed);
            case Bullet:
                return FlyStraight(heading, Pace * elapsed);
            case Arrow:
                return FlyArc(speed > 0 ? currTime / speed * (int)speedStep : 1);
            case ArcArrow:
                heading = (heading + (targetPos - GetPosition()).Normalized * (elapsed * ArcTurn)).Normalized;
                return FlyStraight(heading, (Pace + ArcSpeedUp * currTime) * elapsed);
            case LaserOrLightning:
                arrive = true;
                AimLasers();
                return currTime >= effect.MissileLife;
            default:
                arrive = currTime >= effect.damageDelayTime;
                if (type == Laser2) AimLasers();
                return currTime >= effect.MissileLife;
        }
    }

    bool FlyStraight(Vec3 direction, float step)
    {
        var next = GetPosition() + direction * step;
        // Past the target it has struck; so has one that stands in it, which has no direction.
        if (direction == Vec3.Zero || Vec3.Dot(direction, targetPos - next) <= 0)
        {
            SetPosition(targetPos);
            return true;
        }
        SetPosition(next);
        Turn(direction);
        return false;
    }

    /// <summary>Closes a growing part of the way that is left, over a bow.</summary>
    bool FlyArc(float part)
    {
        var (before, width) = (GetPosition(), targetPos.X - startPos.X);
        var x = float.Lerp(before.X, targetPos.X, Math.Min(1, part));
        var along = width == 0 ? 1 : (x - startPos.X) / width;
        var next = new Vec3(x, float.Lerp(startPos.Y, targetPos.Y, along) + 4 * arcHeight * along * (1 - along));
        SetPosition(next);
        Turn((next - before).Normalized);
        return (targetPos - next).Length < ArrowNear || part >= 1;
    }

    void Turn(Vec3 direction)
    {
        if (Effect!.projRotateApply) SetDir(direction);
    }

    /// <summary>How far what stays in its place has come by now. Rays run, whatever else there is fills its whole area.</summary>
    float Reach()
    {
        if (Effect is not { Lasers: { Length: > 0 } lasers }) return damageStuff.Area.X;
        var reach = 0f;
        foreach (var laser in lasers) reach = Math.Max(reach, Math.Abs(laser.EndAfter(currTime).X));
        return Math.Min(reach, damageStuff.Area.X);
    }

    /// <summary>Rays reach from here to their mark; those of the second kind sweep along the ground before their source.</summary>
    void AimLasers()
    {
        if (Effect is not { Lasers: { Length: > 0 } lasers } effect) return;
        var way = (Vec2)(targetPos - startPos);
        var reach = (Vec2)(Forward * damageStuff.Area.X);
        foreach (var laser in lasers)
        {
            if (laser.moveType == LaserEffect.MoveType.EffectTypeLocal) continue;
            laser.firstMoveDestination = type == Laser2
                ? new Vec2(Forward.X * RayStart, way.Y + effect.projSkillEventOffsetY.ElementAtOrDefault(damageStuff.Attack.EventIndex))
                : damageStuff.Skill.Sweeps ? reach : way;
            if (type == Laser2) laser.secondMove = reach;
        }
    }
}
