/*
 * Drives single fighters through volleys, states, walking and the search for a target, and notes
 * each blow with its time. Most tests call UseSkill directly on a fighter whose Puppet only holds
 * an aim, so nothing happens that the test didn't ask for. Where the rhythm or the choice of a
 * target matters, a Striker takes its place, which runs the real state machine and attacks again
 * whenever its wait is over. Time moves only through Run, so effects, shots and states advance in
 * equal steps.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CharSkillRangeType;
using static Hourgate.Game.CharSkillTargetSearchType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Tests.Game;

/// <summary>One fighter against a few who stand there: what he does, when, and to whom.</summary>
public sealed class FighterTests : BattleTest
{
    /// <summary>
    /// Filled by the listener in the constructor, in the order of the blows. Each carries the time
    /// at which its tick began, since Run advances the clock after the tick.
    /// </summary>
    readonly List<(float Time, K75Entity Target)> blows = [];
    float time;

    public FighterTests() => K75UIActionManager.Instant.damage_action_event.Add(blow => blows.Add((time, blow.Target)));

    void Run(float seconds)
    {
        // Ending half a step early keeps rounding errors of the summed floats from adding or
        // dropping a tick. With steps of 0.02, Run(0.1f) ticks at 0, 0.02, 0.04, 0.06 and 0.08:
        // five times.
        for (var end = time + seconds - Step / 2; time < end; time += Step) Tick();
    }

    K75SysBuff Give(K75Character to, SysEffectType what, double value = 100, float seconds = 1) => Battle.CreateSysBuff(to, new(EffectRow(what), seconds, value));

    /// <summary>Three missiles of one attack: on one enemy, on as many as there are, or from one to the next.</summary>
    [Theory]
    [InlineData(SINGLE_TARGET, 3, "0 0 0")]
    [InlineData(MULTI_TARGET, 1, "0 0 0")] // drawn by lot, the only one again and again
    [InlineData(CHAIN_TARGET, 1, "0")] // a chain never comes back
    [InlineData(CHAIN_TARGET, 3, "0 1 2")]
    [InlineData(CHAIN_TARGET, 5, "0 1 2")]
    public void AVolleyComesShotByShot(CharSkillRangeType range, int enemies, string struck)
    {
        // Three shots and three links are set together, so the range type alone decides which
        // number counts. An area of 500 holds even the fifth enemy at 340, so a chain that ends
        // after three ends by its count and not for want of reach.
        var archer = Put(true, change: data =>
        {
            (data.table!.AttackRangeType, data.table.AttackDistance) = (CharacterAttackRangeType.FAR, 400);
            (data.tableSkill!.NRangeType, data.tableSkill.NAttackCount, data.tableSkill.NChainCount, data.tableSkill.NEffectArea) = (range, 3, 3, [500, 100]);
        });
        for (var i = 0; i < enemies; i++) Put(false, 100 + 60 * i);
        ((Puppet)archer.FSM).Aim(theirs[0]);
        archer.UseSkill(K75SkillType.Normal, K75MonoSpine.EventType.Attack);
        Run(1);
        // Writes the blows as positions in the list of enemies, where 0 is the one aimed at: "0 1
        // 2" is a chain from the first to the third.
        Assert.Equal(struck, string.Join(" ", blows.Select(blow => theirs.IndexOf((K75Character)blow.Target))));
        // The gap proves that shots leave one after the other and not all in one frame. A single
        // blow has no gap to check.
        for (var i = 1; i < blows.Count; i++) Assert.InRange(blows[i].Time - blows[i - 1].Time, 0.03f, 0.07f);
    }

    /// <summary>An extra skill comes when its time has come, also while he is still on his way.</summary>
    [Theory]
    [InlineData(HEALING, SINGLE_TARGET, CharacterAttackRangeType.FAR, 600, 0)]
    [InlineData(DIRECT_DAMAGE, TARGET_ALL, CharacterAttackRangeType.NEAR, 500, 2)]
    [InlineData(DIRECT_DAMAGE, SINGLE_TARGET, CharacterAttackRangeType.FAR, 500, 0)]
    public void ASkillWithoutAnEnemyDoesWhatItCan(SysEffectType what, CharSkillRangeType range, CharacterAttackRangeType reach, int health, int struck)
    {
        var caster = Put(true, change: data =>
        {
            // The healing row goes from 500 to 600, so 10 percent is taken of the full 1000 and
            // not of what is left, which would give 550.
            data.table!.AttackRangeType = reach;
            (data.tableSkill!.ASysEffectIndex, data.tableSkill.ARangeType, data.tableSkill.AEffectValuePercent, data.tableSkill.AAttackCount) = (Effect(what, SysEffectTargetType.MY_SELF), range, 10, 1);
        });
        // Nobody is aimed at, and both enemies stand far off at 900. Only the skill for all
        // strikes them, which gives two blows; the one for a single target finds nobody.
        for (var i = 0; i < 2; i++) Put(false, 900);
        caster.CharAttr.currHp = new(500);
        caster.UseSkill(K75SkillType.Active, K75MonoSpine.EventType.Effect);
        Run(2);
        Assert.Equal((health, struck), ((int)Math.Round(caster.CharAttr.currHp.ToDouble()), blows.Count));
    }

    /// <summary>Whoever is knocked out of a volley doesn't finish it; whoever is only hurt does.</summary>
    [Theory]
    [InlineData(STUN_ATTACK, 1)]
    [InlineData(KNOCKBACK_ATTACK, 1)]
    [InlineData(POISON_DAMAGE, 5)]
    public void AStunStopsTheRestOfAVolley(SysEffectType state, int expected)
    {
        var (fighter, enemy) = (Put(true, change: data => (data.table!.AttackRangeType, data.tableSkill!.NAttackCount) = (CharacterAttackRangeType.FAR, 5)), Put(false, 100));
        ((Puppet)fighter.FSM).Aim(enemy);
        fighter.UseSkill(K75SkillType.Normal, K75MonoSpine.EventType.Attack);
        // The state comes after the first shot and before any tick. Hence one blow remains even
        // for the stunned, and the other four depend on whether the state breaks off the volley.
        K75BattleLogicDamage.ApplySkillDeBuff(fighter, new(EffectRow(state), 1, 100));
        Run(0.5f);
        Assert.Equal(expected, blows.Count);
    }

    /// <summary>The attack of a knight with a sword takes 0.72 seconds if nothing hurries it.</summary>
    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(0.5, 0, 0.37)] // a slow one also takes longer over the blow itself
    [InlineData(2, 0, 2)]
    [InlineData(1, 50, 0.5)]
    public void StrikesAsOftenAsHisPaceAllows(double pace, double slow, double perSecond)
    {
        // The target gets a billion health so that it outlives twenty seconds of blows, and the
        // slowness lasts 100 seconds for the same reason.
        var fighter = Put(true, change: data => data.mainStat.totalAttackSpeed = pace, fsm: new Striker());
        ((Striker)fighter.FSM).At(Put(false, 60, data => data.mainStat.totalHp = new(1e9)));
        if (slow > 0) Give(fighter, SLOW_ATTACK, slow, 100);
        Run(0.1f);
        fighter.FSM.ChangeState(K75EntityState.Attack);
        Run(20);
        // Counts the gaps between blows, not the blows: 21 blows from the first to the last in 20
        // seconds are one per second. Measuring from the first blow also leaves out the time
        // before it.
        Assert.Equal(perSecond, (blows.Count - 1) / (blows[^1].Time - blows[0].Time), 0.03);
    }

    [Fact]
    public void AStunEndsAKnockBackAtOnce()
    {
        var victim = Put(false, 100);
        KnockBack(victim);
        Run(0.1f);
        var hitAt = victim.GetPosition().X;
        // Somewhere between the start at 100 and the landing at 250, so the stun meets him in the
        // middle of the push.
        Assert.InRange(hitAt, 110, 240);
        Give(victim, STUN_ATTACK, seconds: 2);
        Assert.Equal(K75EntityState.Stun, victim.FSM.State);
        Run(1.9f);
        // Nearly two seconds later he is still stunned and on the very same spot: the rest of the
        // push is dropped, not put off.
        Assert.Equal((K75EntityState.Stun, hitAt), (victim.FSM.State, victim.GetPosition().X));
        Run(0.2f);
        Assert.Equal(K75EntityState.AttackWait, victim.FSM.State);
    }

    [Theory]
    [InlineData(false, K75EntityState.AttackWait)]
    [InlineData(true, K75EntityState.Confusion)] // he goes on from where he has landed
    public void AKnockBackEndsWhereHeWas(bool isConfused, K75EntityState expected)
    {
        var victim = Put(false, 100);
        // The confusion lasts longer than the knock-back, so it is still there to be taken up
        // again when he has landed.
        if (isConfused) Give(victim, CONFUSION_ATTACK, seconds: 3);
        KnockBack(victim);
        Run(0.9f);
        // The push carries him 150 from 100, and he has arrived before the state ends. At 0.9
        // seconds he still lies there, and by 1.1 the next state has begun.
        Assert.Equal((K75EntityState.Knockback, 250), (victim.FSM.State, victim.GetPosition().X));
        Run(0.2f);
        Assert.Equal(expected, victim.FSM.State);
    }

    [Fact]
    public void NothingSetsHimGoingAfterTheBattle()
    {
        var victim = Put(false, 100);
        Give(victim, STUN_ATTACK, seconds: 0.3f);
        // Leaves the battle with a stun still running. Neither its end after 0.3 seconds nor the
        // push that follows may wake or move him.
        victim.MBattleOut();
        KnockBack(victim);
        Run(0.5f);
        Assert.Equal((K75EntityState.None, 100), (victim.FSM.State, victim.GetPosition().X));
    }

    /// <summary>
    /// Pushes towards higher x, which the positions expected by the tests rely on.
    /// </summary>
    static void KnockBack(K75Character victim) => K75BattleLogicDamage.ApplySkillDeBuff(victim, new(EffectRow(KNOCKBACK_ATTACK), 0.5f, 100, LeftToRight: true));

    [Theory]
    [InlineData(999, false)]
    [InlineData(1000, true)] // nothing left is dead
    [InlineData(1001, true)]
    public void DiesWhenNothingIsLeft(int damage, bool dies)
    {
        var victim = Put(false);
        victim.ActionDamage(null, null, new(damage));
        Assert.Equal(dies, victim.isDie());
        // Death can be asked of the fighter or of the battle logic, and both must agree right at
        // the border of 1000.
        Assert.Equal(dies, K75BattleLogic.isDie(victim));
    }

    /// <summary>However fast he is, the way that his feet lead is the way that he goes.</summary>
    [Theory]
    [InlineData(1, 1, 0)]
    [InlineData(2.5f, 1, 0)]
    [InlineData(1.5f, 1.5f, 0)]
    [InlineData(2, 1, 40)]
    public void HisFeetKeepStepWithTheGround(float pace, float size, int slow)
    {
        var walker = Put(true, change: data => data.mainStat.totalMoveSpeed = pace, fsm: new Striker());
        walker.SetScale(size);
        if (slow > 0) Give(walker, SLOW_ATTACK, slow, 100);
        Run(0.1f);
        walker.FSM.ChangeState(K75EntityState.Move);
        Run(0.1f);
        var (x, figure) = (walker.GetPosition().X, walker.Spine!.GetSkeletonAnimation()!);
        Run(1);
        // A pace of 1 is 100 units a second, less the slowness: pace 2 slowed by 40 percent covers
        // 2 * 60 = 120.
        Assert.Equal(pace * (100 - slow), walker.GetPosition().X - x, 1f);
        // The stride of the figure, times its playing speed and its size, must give the same way.
        // A bigger figure covers more ground with each step, so it has to play more slowly for the
        // same pace.
        Assert.Equal(walker.GetPosition().X - x, figure.WalkingSpeed * figure.TimeScale * size, 1f);
    }

    /// <summary>Near and strong, far and weak, far and in line; all within reach.</summary>
    [Theory]
    [InlineData(NEAR_TARGET, K75ProjectileType.Normal, 0, 0)]
    [InlineData(LOW_HP_TARGET, K75ProjectileType.Normal, 0, 1)]
    [InlineData(HIGH_HP_TARGET, K75ProjectileType.Normal, 0, 0)]
    [InlineData(RANGE_TARGET, K75ProjectileType.Normal, 0, 2)]
    [InlineData(RANGE_TARGET, K75ProjectileType.Effect, 0, 1)]
    [InlineData(RANGE_TARGET, K75ProjectileType.Effect, 1, 2)]
    public void ASkillLooksForWhomItIsBest(CharSkillTargetSearchType search, K75ProjectileType missile, int draw, int expected)
    {
        var seeker = Put(true, change: data =>
        {
            data.table!.AttackDistance = 500;
            (data.tableSkill!.ARangeType, data.tableSkill.ATargetSearchType, data.tableSkill.ASkillRange, data.tableSkill.AProjectileType) = (SINGLE_TARGET, search, 1, (CharSkillProjectileType)missile);
        }, fsm: new Striker());
        // The order of creation gives the expected numbers: 0 is near with 5000 health, 1 is at
        // 200 but 40 off the line with 500, and 2 is at 300 in line with 900.
        Put(false, 100, data => data.mainStat.totalHp = new(5000));
        foreach (var (x, y, health) in new[] { (200, 40, 500), (300, 0, 900) })
        {
            Put(false, x, data => (data.table!.AttackRangeType, data.mainStat.totalHp) = (CharacterAttackRangeType.FAR, new(health)));
            theirs[^1].SetPosition(new(x, y));
        }
        // Matters only where several are equally fit. With an effect, both ranged enemies qualify
        // and the draw picks one, whereas a missile that flies takes the one in line.
        chance.Draw = draw;
        Assert.Same(theirs[expected], ((Striker)seeker.FSM).Search(K75SkillType.Active));
    }

    /// <summary>Nobody sees him, until he strikes. He is seen as he was before, and so is what lasts on him.</summary>
    [Fact]
    public void HidesUntilHisFirstBlow()
    {
        var (thief, guard) = (Put(true, fsm: new Striker()), Put(false, 60));
        Journey.MainBattleType = K75BattleType.MainBattle;
        // Hides him for five seconds, but the test is over after one, so it must be the blow that
        // reveals him and not the end of the effect.
        K75BattleLogicDamage.ApplySkillBenefitBuff(thief, new(EffectRow(HIDE, SysEffectTargetType.MY_SELF), 5, 1));
        Run(0.1f);
        Assert.False(K75BattleLogic.isAttackDistancePossible(guard, thief, K75SkillType.Normal));
        // He is drawn faintly and not left out, and the first blow must restore the full value.
        Assert.Equal(0.2f, thief.Spine!.GetSkeletonAnimation()!.Alpha);
        ((Striker)thief.FSM).At(guard);
        thief.FSM.ChangeState(K75EntityState.Attack);
        Run(0.9f);
        Assert.True(K75BattleLogic.isAttackDistancePossible(guard, thief, K75SkillType.Normal));
        Assert.Equal(1, thief.Spine.GetSkeletonAnimation()!.Alpha);
        Assert.Null(thief.GetSysEffect(HIDE));
    }

    /// <summary>Strikes the same enemy again and again.</summary>
    sealed class Striker : K75CharacterFSM
    {
        /// <summary>
        /// Opens to the tests what a state machine keeps to itself: its enemy here, and its search
        /// for a target below.
        /// </summary>
        public void At(K75Entity enemy) => Enemy = enemy;
        public K75Entity? Search(K75SkillType skill) => SearchSkillRuleTargetEntity(skill, buttonClick: false);

        public override void UpdateFrame(float elapsed, float speed)
        {
            // The base goes first, so that the timer and the state tested below are those of this
            // frame.
            base.UpdateFrame(elapsed, speed);
            // Walks without a goal and applies the slowness itself, so the distance covered
            // depends on pace, slowness and time alone.
            if (State == K75EntityState.Move) Walk(1, K75BattleLogic.GetPixelPerMoveSpeed(Entity) * elapsed * SlowRatio, elapsed);
            if (State == K75EntityState.AttackWait && stateTimer.isFinish) ChangeState(K75EntityState.Attack);
        }
    }
}
