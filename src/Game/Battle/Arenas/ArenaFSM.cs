using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A fighter in an arena: goes for the nearest enemy, and strikes him until he falls. Those who live there do the same, each
/// kind with habits of its own.
/// </summary>
public class ArenaFSM(ArenaScene scene) : K75CharacterFSM
{
    const float LookSeconds = 0.1f;

    /// <summary>The part of his reach that he leaves between himself and his enemy, so that a step of the latter doesn't end it.</summary>
    const float Nearness = 0.8f;

    const float ColumnWidth = 100, SameRow = 20, FarRow = 75;
    const int Columns = 100; // more than any field has
    const int OwnSideSkill = K75SkillType.Special2 - K75SkillType.Special1;

    K75SkillType planned;
    float ownRow = float.NaN;
    bool goesToRow; // of his enemy, in place of his own

    /// <summary>Whom he goes for.</summary>
    protected K75Character? Target { get; private set; }

    /// <summary>How far from the usual place before his enemy he stands, so that not all stand in one.</summary>
    protected Vec3 Offset { get; private set; }

    protected ArenaScene Scene => scene;
    protected bool IsMelee => K75CharacterUtil.isMeleeAttack(Entity.CharAttr.charData);

    public override void UpdateFrame(float elapsed, float speed)
    {
        base.UpdateFrame(elapsed, speed);
        if (Entity.CharAttr.charData.characterType == CharacterType.GOD && State is not (K75EntityState.None or K75EntityState.Spawn or K75EntityState.Die or K75EntityState.Delete))
            CheckGodSpecialSkill();
        switch (State)
        {
            case K75EntityState.Spawn when scene.SceneState == ArenaState.Battle:
                ChangeState(K75EntityState.Idle);
                break;
            case K75EntityState.Idle when stateTimer.isFinish:
                UpdateIdle();
                break;
            case K75EntityState.Move:
                UpdateMove(elapsed);
                break;
            case K75EntityState.March:
                UpdateMarch(elapsed);
                break;
            case K75EntityState.AttackWait when stateTimer.isFinish:
                UpdateAttackWait();
                break;
            // Blows and confusion don't drive anybody off the field.
            case K75EntityState.Knockback or K75EntityState.Confusion:
                Entity.SetPosition(ArenaScene.Hold(Entity.GetPosition(), Entity.isAirEntity()));
                break;
            case K75EntityState.Die:
                UpdateDie(elapsed);
                break;
        }
    }

    protected override void Begin(K75EntityState next)
    {
        base.Begin(next);
        if (next == K75EntityState.Idle) Target = null;
        if (next is K75EntityState.Idle or K75EntityState.March) stateTimer.StartTimer(scene.IsOpen ? LookSeconds : 0);
        if (next == K75EntityState.Move) planned = UseSkillType;
    }

    /// <summary>Goes for somebody, whatever he was about to do.</summary>
    internal void TurnOn(K75Character enemy)
    {
        (Target, Offset) = (enemy, OffsetFrom(enemy));
        if (float.IsNaN(ownRow)) ownRow = Entity.GetPosition().Y;
        // What flies or falls in a line must be aimed; other shots find their way from his own row. Decided once: on the way
        // he comes near enough to turn back, and would tremble between the two.
        goesToRow = IsMelee || Math.Abs(enemy.GetPosition().Y - Entity.GetPosition().Y) > FarRow
            || Entity.GetSkill(K75SkillType.Active) is { } skill && (skill.Sweeps || skill.RangeType == CharSkillRangeType.FRONT_TARGET_AREA);
        if (State is K75EntityState.Idle or K75EntityState.March or K75EntityState.Move or K75EntityState.AttackWait) ChangeState(K75EntityState.Move);
    }

    protected virtual void UpdateIdle()
    {
        if (FindTarget() is { } target) TurnOn(target); else stateTimer.Reset();
    }

    /// <summary>Walks without an enemy in mind.</summary>
    protected virtual void UpdateMarch(float elapsed) { }

    protected virtual void UpdateAttackWait()
    {
        if (Target is { } target && K75BattleLogic.isAttackDistancePossible(Entity, target, K75SkillType.Normal, isAttackWaitState: true))
        {
            Enemy = target;
            if (UseSkillType == K75SkillType.Normal)
            {
                ChangeState(K75EntityState.Attack);
                return;
            }
            if (SearchSkillRuleTargetEntity(K75SkillType.Active, false) is { } best)
            {
                Enemy = best;
                ChangeState(K75EntityState.Skill);
                return;
            }
        }
        ChangeState(K75EntityState.Idle);
    }

    protected virtual void UpdateDie(float elapsed)
    {
        if (stateTimer.isFinish) ChangeState(K75EntityState.Delete);
    }

    /// <summary>The nearest in the two nearest columns where there is anybody. He looks behind himself before he goes on.</summary>
    protected K75Character? FindTarget()
    {
        var (own, first, second) = (ColumnOf(Entity), int.MaxValue, int.MaxValue);
        foreach (var enemy in scene.Against(Entity).ActiveCharacters)
        {
            if (!CanTarget(enemy)) continue;
            var turn = TurnOf(enemy);
            if (turn < first) (first, second) = (turn, first);
            else if (turn > first && turn < second) second = turn;
        }
        var (nearest, least) = (default(K75Character), float.MaxValue);
        foreach (var enemy in scene.Against(Entity).ActiveCharacters)
        {
            if (!CanTarget(enemy) || TurnOf(enemy) > second || Entity.GetDistanceBodyExcludeXY(enemy) is var distance && distance >= least) continue;
            (nearest, least) = (enemy, distance);
        }
        return nearest;

        int TurnOf(K75Character enemy) => !scene.IsOpen ? 0 : ColumnOf(enemy) is var column && column > own ? Columns + column : own - column;
    }

    protected virtual bool CanTarget(K75Character enemy) =>
        !K75BattleLogic.isDie(enemy) && (!enemy.isAirEntity() || !IsMelee && Entity.GetSkill(K75SkillType.Normal).IsFlightAttackPossible);

    /// <summary>How he stands to an enemy: in his own row if that is near enough, else a little beside.</summary>
    protected virtual Vec3 OffsetFrom(K75Character enemy)
    {
        var above = Entity.GetPosition().Y - enemy.GetPosition().Y;
        return new(0, Math.Abs(above) < SameRow ? above : Math.Sign(above) * SameRow * Manager.Chance.NextSingle());
    }

    /// <summary>Walks towards a place, as far as the field reaches; answers whether he is there.</summary>
    protected bool WalkTo(Vec3 place, float elapsed)
    {
        place = ArenaScene.Hold(place, Entity.isAirEntity());
        var (left, way) = (place - Entity.GetPosition(), K75BattleLogic.GetPixelPerMoveSpeed(Entity) * elapsed * SlowRatio * scene.Pace);
        if (left.Length <= way)
        {
            Entity.SetPosition(place);
            return true;
        }
        Walk(left.Normalized, way, elapsed);
        return false;
    }

    protected void Face(float x)
    {
        var at = Entity.GetPosition().X;
        if (x != at && x > at != Entity.isLeftToRight()) Entity.SetLeftToRight(x > at);
    }

    /// <summary>He casts on himself what is for his own side.</summary>
    protected override K75Entity? TargetOfGodSkill(int skillIndex, bool isAsked) => skillIndex == OwnSideSkill ? Entity : base.TargetOfGodSkill(skillIndex, isAsked);

    void UpdateMove(float elapsed)
    {
        if (K75BattleLogic.isDie(Target))
        {
            ChangeState(K75EntityState.Idle);
            return;
        }
        var target = Target!;
        UseSkillType = K75SkillType.Normal;
        Face(target.GetPosition().X);
        var isThere = WalkTo(PlaceBefore(target), elapsed);
        // Whoever strikes from near by goes all the way, or a crowd would stand at the edge of its reach.
        if (!isThere && IsMelee) return;
        if (!K75BattleLogic.isAttackDistancePossible(Entity, target, K75SkillType.Normal))
        {
            if (isThere) Offset = Vec3.Zero;
            return;
        }
        Enemy = target;
        if (K75BattleLogic.isSkillValidTarget(Entity, target, planned, K75BattleType.MainBattle)) UseSkillType = planned;
        ChangeState(UseSkillType == K75SkillType.Active ? K75EntityState.Skill : K75EntityState.Attack);
    }

    Vec3 PlaceBefore(K75Character target)
    {
        var (at, its) = (Entity.GetPosition(), target.GetPosition());
        var x = at.X;
        if (!K75BattleLogic.isAttackDistancePossible(Entity, target, K75SkillType.Normal))
        {
            var distance = (Entity.GetBodySize().X + target.GetBodySize().X) / 2 + Nearness * Entity.AttackDistance;
            x = its.X + Offset.X + (at.X <= its.X ? -distance : distance);
        }
        if (!scene.IsOpen || Entity.isAirEntity()) return at.WithX(x);
        return new(x, goesToRow ? its.Y + Offset.Y : ownRow);
    }

    static int ColumnOf(K75Character fighter) => (int)MathF.Floor(fighter.GetPosition().X / ColumnWidth);
}
