using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Whom the boss of a raid has called: guards his place, and goes back there when nobody is near. Some only stand in the way.</summary>
sealed class RaidMonsterFSM(RaidScene scene, Vec3 home, bool isObstacle) : ArenaFSM(scene)
{
    const float GuardedWay = 450, StrayWay = 50;

    public override void UpdateFrame(float elapsed, float speed)
    {
        base.UpdateFrame(elapsed, speed);
        if (State != K75EntityState.BackAway) return;
        if (FindTarget() == null && !WalkTo(home, elapsed)) return;
        Entity.SetLeftToRight(false);
        ChangeState(K75EntityState.Idle);
    }

    protected override void Begin(K75EntityState next)
    {
        base.Begin(next);
        if (next == K75EntityState.Idle) UseSkillType = K75SkillType.Normal;
        if (next == K75EntityState.BackAway) ChangeAnim("move", true);
    }

    protected override bool CanTarget(K75Character enemy) => base.CanTarget(enemy) && Math.Abs(enemy.GetPosition().X - home.X) < GuardedWay;

    protected override void UpdateIdle()
    {
        if (isObstacle) return;
        if (FindTarget() is { } target) TurnOn(target);
        else if ((Entity.GetPosition() - home).Length <= StrayWay) stateTimer.Reset();
        else
        {
            Face(home.X);
            ChangeState(K75EntityState.BackAway);
        }
    }
}
