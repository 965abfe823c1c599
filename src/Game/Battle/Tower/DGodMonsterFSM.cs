/*
 * Steers one monster of the tower through idling, marching, running away and dying, on top of what
 * ArenaFSM does. A blow leaves its owner in attacker, which the next idle or march step uses up,
 * to strike back or to run; without one, the monster looks for a target within its sight. Lethal
 * blows may start a flight instead of the usual fall, and UpdateDie then moves, turns and fades
 * the figure until it is deleted. A flightTime of NaN means that it isn't flying, and Row,
 * FallDown and UpdateDie depend on that.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A monster of the tower: sees only so far, turns on whoever strikes it, runs from those whom it can't reach, and may come to
/// meet the party. Some small ones fly far when they are felled.
/// </summary>
sealed class DGodMonsterFSM(DGodScene scene, bool marches) : ArenaFSM(scene)
{
    const float FlightSeconds = 0.8f, FadesAfter = 0.55f, FadeSeconds = 0.2f, FlightWay = 120, RunWay = 100;
    const int FliesOfTen = 3;

    K75Character? attacker;
    /// <summary>
    /// Set only while ActionDamageNotify runs its base, so that FallDown can ask the blow for its
    /// way of flying. At other times it is null, and chance alone decides.
    /// </summary>
    K75EntityDamageStuff? lastBlow;
    Vec3 refuge;

    Vec3 flightFrom, flightDirection; // of one who is thrown
    float flightTime = float.NaN, flightTurn;

    /// <summary>In the air it is still before those before whom it stood.</summary>
    internal override float Row => float.IsNaN(flightTime) ? base.Row : flightFrom.Y;

    public override void UpdateFrame(float elapsed, float speed)
    {
        base.UpdateFrame(elapsed, speed);
        // WalkTo moves it as well as telling whether it has arrived, so this runs in each frame of
        // the retreat. Blows taken on the way are forgotten on arrival, or they would start the
        // next reaction at once.
        if (State != K75EntityState.BackAway || !WalkTo(refuge, elapsed)) return;
        attacker = null;
        ChangeState(K75EntityState.Idle);
    }

    internal override void ActionDamageNotify(K75EntityDamageStuff? attack)
    {
        attacker = attack?.Owner;
        lastBlow = attack;
        base.ActionDamageNotify(attack);
        lastBlow = null;
    }

    protected override void Begin(K75EntityState next)
    {
        base.Begin(next);
        if (next == K75EntityState.Idle) UseSkillType = K75SkillType.Normal;
        if (next == K75EntityState.BackAway) ChangeAnim("move", true);
    }

    protected override void UpdateIdle()
    {
        // Nobody in such a party can be reached, so it neither seeks a target nor marches, and
        // only a living attacker makes it move.
        if (IsMelee && scene.Party.IsAirOnly)
        {
            if (!K75BattleLogic.isDie(attacker)) RunFrom(attacker!);
            attacker = null;
        }
        else if (StrikesBack()) { }
        else if (FindTarget() is not { } target) stateTimer.Reset();
        else if (Sees(target)) TurnOn(target);
        else if (marches) ChangeState(K75EntityState.March);
        else stateTimer.Reset();
    }

    protected override void UpdateMarch(float elapsed)
    {
        if (IsMelee && scene.Party.IsAirOnly)
        {
            ChangeState(K75EntityState.Idle);
            return;
        }
        // Asked before the timer, so that a blow is answered at once, while looking for a target
        // waits for stateTimer.
        if (StrikesBack()) return;
        if (stateTimer.isFinish)
        {
            stateTimer.Reset();
            if (FindTarget() is { } target && Sees(target))
            {
                TurnOn(target);
                return;
            }
        }
        // Taken anew each time, as the middle shifts when knights move or fall.
        var to = scene.Party.CentreX;
        Face(to);
        WalkTo(Entity.GetPosition().WithX(to), elapsed);
    }

    /// <summary>Those who strike from near by come nearer than they must, and spread around their enemy.</summary>
    protected override Vec3 OffsetFrom(K75Character enemy)
    {
        var (at, its) = (Entity.GetPosition(), enemy.GetPosition());
        // Less than 20 apart in height counts as the same line, and the usual offset does.
        // Otherwise each axis gets its own 20 to 50 pixels, drawn afresh at every call.
        if (!IsMelee || Math.Abs(at.Y - its.Y) < 20) return base.OffsetFrom(enemy);
        return new(its.X > at.X ? Some() : -Some(), at.Y > its.Y ? Some() : -Some());

        float Some() => 20 + 30 * Manager.Chance.NextSingle();
    }

    protected override void FallDown()
    {
        var way = lastBlow?.Skill.FlyOver ?? K75EntityFlyOverType.None;
        // Draws 0 to 9: 0, 1 and 2 pick one of three ways counted from Weak, the other seven leave
        // None. A way that the skill brings is kept without a draw.
        if (way == K75EntityFlyOverType.None && Manager.Chance.Next(10) is < FliesOfTen and var luck) way = K75EntityFlyOverType.Weak + luck;
        if (way == K75EntityFlyOverType.None || Entity.CharAttr.monsterGrade != StageMonsterGrade.UNIT)
        {
            base.FallDown();
            return;
        }
        ChangeAnim("hit", false);
        flightFrom = Entity.GetPosition();
        var power = way switch { K75EntityFlyOverType.Weak => 2, K75EntityFlyOverType.Mid => 2.5f, _ => 3 };
        // Mostly upwards, with a slight lean to either side. Weak gives 120 * 2 * 0.9 to 1.1, so
        // 216 to 264 pixels in all; the strongest gives 324 to 396.
        flightDirection = new Vec3(0.6f * Manager.Chance.NextSingle() - 0.3f, 1).Normalized * (FlightWay * power * (0.9f + 0.2f * Manager.Chance.NextSingle()));
        (flightTime, flightTurn) = (0, 360 * Manager.Chance.NextSingle() - 180);
    }

    protected override void UpdateDie(float elapsed)
    {
        if (float.IsNaN(flightTime))
        {
            base.UpdateDie(elapsed);
            return;
        }
        flightTime += elapsed;
        // Runs from 1 down to exactly 0, and its square slows the flight towards the end: after
        // 0.4 s left is 0.5, and 75% of the way is done. Fading ends at 0.75 s, just before the
        // figure is deleted at 0.8 s.
        var left = 1 - Math.Min(1, flightTime / FlightSeconds);
        Entity.SetPosition(flightFrom + flightDirection * (1 - left * left));
        Entity.Tumble(flightTurn * (1 - left));
        if (flightTime > FadesAfter) Entity.SetAlpha(Math.Max(0, 1 - (flightTime - FadesAfter) / FadeSeconds));
        if (left == 0) ChangeState(K75EntityState.Delete);
    }

    /// <summary>
    /// Without a table row the sight is 0.
    /// </summary>
    bool Sees(K75Character enemy) => Entity.GetDistanceBodyExclude(enemy, K75BattleType.DGodBattle) < (Entity.CharAttr.charData.table?.DMonsterAttr[0] ?? 0);

    /// <summary>Turns on whoever has struck last, if both stand on the ground.</summary>
    bool StrikesBack()
    {
        // True whenever there was an attacker, even if it is dead or flies and nothing follows;
        // that step is then used up, and the next one looks for a target.
        if (attacker is not { } enemy) return false;
        attacker = null;
        if (!K75BattleLogic.isDie(enemy) && !enemy.isAirEntity() && !Entity.isAirEntity()) TurnOn(enemy);
        return true;
    }

    void RunFrom(K75Character enemy)
    {
        var at = Entity.GetPosition();
        // At 50 with the enemy at 200 it makes for -50, as far as Hold lets it.
        refuge = ArenaScene.Hold(at.WithX(at.X + (enemy.GetPosition().X > at.X ? -RunWay : RunWay)), Entity.isAirEntity());
        Face(refuge.X);
        ChangeState(K75EntityState.BackAway);
    }
}
