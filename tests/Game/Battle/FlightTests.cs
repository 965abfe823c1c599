/*
 * Sends out missiles and effects and checks whom they strike, when and for how much, until they
 * are gone from the battle. Shooter prepares a fighter with the wanted kind of missile, Shoot aims
 * and releases it, and Pass moves the host and the battle on in frames of a chosen length. The
 * constructor's listener enters the blows in one list with the time that Pass keeps. Tests of
 * looks and places read the nodes on the weapon layer instead, some of them with small layouts
 * registered on the spot.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CharSkillRangeType;

namespace Hourgate.Tests.Game;

/// <summary>Missiles and effects from the moment they set out to their last blow, also in long frames, as high speed makes them.</summary>
public sealed class FlightTests : BattleTest
{
    const string Missile = "shot-fire";

    /// <summary>
    /// Damage is rounded to six places so that it can be compared exactly with 100; At is the end
    /// of the frame in which the blow fell.
    /// </summary>
    readonly List<(K75Entity Struck, double Damage, float At)> blows = [];
    float now;

    public FlightTests() => K75UIActionManager.Instant.damage_action_event.Add(blow => blows.Add((blow.Target, Math.Round(blow.Damage.ToDouble(), 6), now)));

    [Theory]
    [InlineData(K75ProjectileType.Effect)]
    [InlineData(K75ProjectileType.Normal)]
    [InlineData(K75ProjectileType.Arrow)]
    [InlineData(K75ProjectileType.Bullet)]
    [InlineData(K75ProjectileType.ArcArrow)]
    [InlineData(K75ProjectileType.LaserOrLightning)]
    [InlineData(K75ProjectileType.Laser2)]
    public void EachKindStrikesOnceAndIsGone(K75ProjectileType kind)
    {
        // Long frames let a missile cover its whole way in one or two steps, where it could fly
        // past its target or strike twice. Both directions are tried, as enemies shoot towards
        // lower x.
        foreach (var frame in (float[])[0.02f, 0.07f, 0.5f])
            foreach (var isMine in (bool[])[true, false])
            {
                var (shooter, target) = (Shooter(isMine, 0, kind), Put(!isMine, isMine ? 300 : -300));
                // The battle goes on through all six rounds, so the blows of the round before have
                // to go first.
                blows.Clear();
                Shoot(shooter, target);
                Pass(6, frame);
                Assert.Equal((target, 100), (Assert.Single(blows).Struck, blows[0].Damage));
                // A missile must also leave the battle after its blow; one that stays would go
                // unnoticed in the list of blows.
                Assert.Equal(0, Battle.Count(K75EntityType.Projectile));
            }
    }

    /// <summary>Art that is missing must cost a fighter nothing.</summary>
    [Theory]
    [InlineData(K75ProjectileType.Normal, SINGLE_TARGET)]
    [InlineData(K75ProjectileType.Arrow, SINGLE_TARGET)]
    [InlineData(K75ProjectileType.LaserOrLightning, SINGLE_TARGET)]
    [InlineData(K75ProjectileType.Bullet, FRONT_PIERCING)]
    [InlineData(K75ProjectileType.Laser2, FRONT_PIERCING)]
    public void WhatCantBeSeenStrikesAtOnce(K75ProjectileType kind, CharSkillRangeType range)
    {
        var shooter = Shooter(true, 0, kind, range, "no-such-missile");
        var target = Put(false, 300);
        Shoot(shooter, target);
        // A single frame is enough, so the blow doesn't wait for a flight that nobody could see.
        Pass(Step);
        Assert.Equal(target, Assert.Single(blows).Struck);
        // The missing art is reported once and by name. The list is then emptied, as this
        // complaint was expected.
        Assert.Contains("no-such-missile", Assert.Single(complaints));
        complaints.Clear();
    }

    [Theory]
    [InlineData(K75ProjectileType.Bullet, 0.02f)]
    [InlineData(K75ProjectileType.Bullet, 0.3f)]
    [InlineData(K75ProjectileType.Laser2, 0.02f)]
    public void WhatGoesThroughACrowdStrikesEachOnceAsFarAsItReaches(K75ProjectileType kind, float frame)
    {
        var shooter = Shooter(true, 0, kind, FRONT_PIERCING);
        // One stands behind the shooter, three within the reach of 500 and one beyond it. The shot
        // is aimed at the middle one, so striking the first shows that it doesn't skip those on
        // the way.
        var (behind, first, second, third, beyond) = (Put(false, -200), Put(false, 150), Put(false, 250), Put(false, 400), Put(false, 900));
        Shoot(shooter, second);
        Pass(6, frame);
        // Sorted by place, because in a frame of 0.3 seconds several can be struck at the same
        // time. The order of the blows is checked below, for short frames only.
        Assert.Equal([first, second, third], blows.Select(blow => blow.Struck).OrderBy(struck => struck.GetPosition().X));
        if (frame == Step && kind == K75ProjectileType.Bullet) Assert.True(blows[0].At < blows[1].At && blows[1].At < blows[2].At);
    }

    [Fact]
    public void ARayAlongTheGroundStrikesWhomItComesToFirst()
    {
        var shooter = Shooter(true, 0, K75ProjectileType.Laser2, FRONT_PIERCING, "sweep-light");
        // The far one is created and aimed at first, so the order near, far can come only from the
        // way of the ray.
        var (far, near) = (Put(false, 400), Put(false, 200));
        Shoot(shooter, far);
        Pass(1);
        Assert.Equal([near, far], blows.Select(blow => blow.Struck));
        // The ray needs time for the 200 between them; striking both in the same frame would fail
        // here.
        Assert.InRange(blows[1].At - blows[0].At, 0.1f, 0.3f);
    }

    /// <summary>Whoever strikes with both fists shoots from both, and what hangs on a fist goes with it.</summary>
    [Theory]
    [InlineData(K75MonoSpine.EventType.Attack, "fire")]
    [InlineData(K75MonoSpine.EventType.Attack2, "fire2")]
    [InlineData(K75MonoSpine.EventType.Attack4, "fire")] // a bone that this one lacks
    public void ARayStaysOnTheBoneThatItHasLeft(K75MonoSpine.EventType moment, string bone)
    {
        var shooter = Shooter(true, 0, K75ProjectileType.LaserOrLightning, missile: "ray-light", figure: "boss-moss");
        ((Puppet)shooter.FSM).Aim(Put(false, 300));
        shooter.UseSkill(K75SkillType.Normal, moment);
        Pass(0.1f);
        // Moves the shooter while the ray is out, so a ray that had only copied the place of the
        // bone at the start would now be off.
        shooter.SetPosition(new(-40, 0));
        Pass(0.1f);
        Assert.Equal((Vec2)shooter.GetBonePosition(bone), (Vec2)WeaponLayer.GetBelow<LaserEffect>()!.Node.WorldPosition);
    }

    /// <summary>Whatever else its layout says of its place and its life.</summary>
    [Fact]
    public void AMissileCanGoWithWhoeverHasCastIt()
    {
        // The layout asks for nine seconds and for a place at the target, and neither holds for a
        // missile that goes with its caster: it is at his centre, still there after 0.9 seconds
        // and gone by 1.1.
        host.Layouts.Register("effects/escort.prefab", "sprite - white +K75MonoEffect lifeTime=9 showTarget=Target projMoveAttach=yes");
        var shooter = Shooter(true, 0, K75ProjectileType.Effect, missile: "escort");
        Shoot(shooter, Put(false, 300));
        Pass(0.1f);
        shooter.SetPosition(new(-40, 0));
        Pass(0.1f);
        Assert.Equal(shooter.GetCenterPosition().X, WeaponLayer.Children[0].Position.X);
        Pass(0.7f);
        Assert.Equal(1, Battle.Count(K75EntityType.Projectile));
        Pass(0.2f);
        Assert.Equal(0, Battle.Count(K75EntityType.Projectile));
    }

    /// <summary>Whom it was for comes first, then the others from behind.</summary>
    [Fact]
    public void WhatGetsThoseBehindItsTargetComesBack()
    {
        var shooter = Shooter(true, 0, K75ProjectileType.Normal, CHAIN_TARGET_AREA);
        // All three stand in one row, so the order first, third, second shows that after its
        // target the missile goes to the farthest and works its way back.
        var (first, second, third) = (Put(false, 150), Put(false, 250), Put(false, 350));
        Shoot(shooter, first);
        Pass(2);
        Assert.Equal([first, third, second], blows.Select(blow => blow.Struck));
    }

    /// <summary>The first blow falls one frame after an effect has arrived, the others by the clock, several in one frame if need be.</summary>
    [Theory]
    [InlineData(0.25f, 0.75f, 1, 1.5f)]
    [InlineData(0.4f, 1.2f, 1.6f, 2)]
    [InlineData(3, 6, 6, 6)]
    public void SplitDamageFallsByTheClock(float frame, float first, float second, float third)
    {
        // The effect arrives in the first frame that reaches 0.5 seconds, and the second and third
        // blows are due 0.5 and 1 second after that. Frames of 0.4 bring it in at 0.8: the first
        // blow falls a frame later at 1.2, the others are due at 1.3 and 1.8 and fall at 1.6 and
        // 2. With frames of 3 seconds all three fall at 6.
        host.Layouts.Register("effects/late.prefab", "sprite - white +K75MonoEffect lifeTime=0.6 damageDelayTime=0.5");
        var fighter = Put(true, change: data => (data.tableSkill!.NTargetPrefab, data.tableSkill.NDamageSplitCount, data.tableSkill.NDamageSplitTime) = ("late", 3, 0.5f));
        Shoot(fighter, Put(false, 60));
        Pass(7, frame);
        Assert.Equal([first, second, third], blows.Select(blow => MathF.Round(blow.At, 2)));
        // Splitting must not change the sum: the three parts together are still one blow of 100.
        Assert.Equal(100, blows.Sum(blow => blow.Damage), 3);
        Assert.Equal(0, Battle.Count(K75EntityType.Effect));
    }

    [Fact]
    public void AGateCountsAttacksHoweverManyBlowsTheyHave()
    {
        var gate = Battle.CreateTimeStone(new(300, 0), new Node("Gate", host.SceneRoot), myChar: false);
        var shooter = Shooter(true, 0, K75ProjectileType.Normal);
        (shooter.CharAttr.charData.tableSkill!.NDamageSplitCount, shooter.CharAttr.charData.tableSkill.NDamageSplitTime) = (4, 0.1f);
        // Each attack has four blows, 0.1 seconds apart. If the gate counted blows it would fall
        // too early, and the check at the start of a round would fail.
        for (var attacks = 0; attacks < K75PAM.Instant.MBTimeStoneLoseCount; attacks++)
        {
            Assert.False(gate.isDie());
            Shoot(shooter, gate);
            // Long enough for the flight and all four blows, so that no attack overlaps the next.
            Pass(2);
        }
        Assert.True(gate.isDie());
    }

    [Fact]
    public void WhoeverFallsMeanwhileIsStillAimedAtWhereHeStood()
    {
        var (shooter, target) = (Shooter(true, 0, K75ProjectileType.Normal, SINGLE_TARGET_AREA), Put(false, 300));
        var neighbour = Put(false, 340);
        Shoot(shooter, target);
        Pass(0.1f);
        // Kills the target while the missile is in the air. This damage isn't entered in the list
        // of blows, where the neighbour must be the only one at the end.
        target.ActionDamageOfTime(new(5000));
        Assert.True(target.isDie());
        // Takes the corpse far away. A missile that still followed it would miss the neighbour at
        // 340, who is within the area around the old place at 300.
        target.SetPosition(new(2000, 0));
        Pass(2);
        Assert.Equal(neighbour, Assert.Single(blows).Struck);
    }

    [Fact]
    public void WhatRunsOverTheGroundStrikesThoseBelowWhoeverFlies()
    {
        var shooter = Shooter(true, 0, K75ProjectileType.Effect, FRONT_TARGET_AREA);
        shooter.CharAttr.charData.table!.PositionType = CharacterPositionType.AIR;
        // Only the shooter is up in the air. What he sends over the ground must look for targets
        // at ground level and not at his own height.
        shooter.SetPosition(new(0, K75Character.FlightHeight));
        var target = Put(false, 200);
        Shoot(shooter, target);
        Pass(2);
        Assert.Equal(target, Assert.Single(blows).Struck);
    }

    /// <summary>Effects come back from their pool, where a figure would stay at its end.</summary>
    [Fact]
    public void AFigureInAnEffectPlaysAnewEachTime()
    {
        host.Layouts.Register("effects/herald.prefab", "node - +K75MonoEffect lifeTime=2\n  figure - knight-01");
        var ends = 0;
        for (var times = 1; times <= 3; times++)
        {
            Battle.CreateEffect(Vec3.Zero, "effects/", "herald");
            // Listens and plays only the first time. In later rounds the figure comes from the
            // pool and must start again by itself, and the same listener counts it.
            if (times == 1)
            {
                var figure = WeaponLayer.GetBelow<Figure>()!;
                figure.Completed.Add(_ => ends++);
                figure.Play("victory", loop: false);
            }
            // A little more than the effect's life of two seconds, so it is back in the pool
            // before the next round asks for it.
            Pass(2.1f);
            Assert.Equal(times, ends);
        }
    }

    /// <summary>Also before giants, below those who fly, and under those who have died of the blow.</summary>
    [Theory]
    [InlineData(CharacterPositionType.EARTH, false)]
    [InlineData(CharacterPositionType.EARTH, true)]
    [InlineData(CharacterPositionType.AIR, false)]
    [InlineData(CharacterPositionType.AIR, true)]
    public void WhatBreaksOutOfTheGroundDoesntHangInTheAir(CharacterPositionType place, bool isDead)
    {
        var (fighter, giant) = (Put(true), Put(false, 300, data => (data.table!.ImageName, data.table.PositionType) = ("elder", place)));
        if (place == CharacterPositionType.AIR) giant.SetPosition(new(300, K75Character.FlightHeight));
        giant.SetScale(K75PAM.Instant.MBEnemyCharBossScale);
        if (isDead) giant.ActionDamageOfTime(new(5000));
        // Passes the centre of the giant as the place, which is far above the ground; the effect
        // has to find its way down from there.
        Battle.CreateEffect(fighter, giant, giant.GetCenterPosition(), new(K75SkillType.Active), K75ResourcePool.EffectFolder, "burst-earth");
        Assert.InRange(WeaponLayer.Children.Single(burst => burst.Name.StartsWith("burst-earth")).Position.Y, 0, 80);
        // Makes sure that the giant is really tall. Beside a small figure the centre would be low
        // anyway, and the limit of 80 would prove nothing.
        Assert.True(giant.GetBodySize().Y > 350);
    }

    /// <summary>What fills the picture must be seen there, even if it is for somebody outside.</summary>
    [Fact]
    public void AnEffectOfTheWholeFieldStaysInThePicture()
    {
        host.Layouts.Register("effects/wide.prefab", "sprite - white +K75MonoEffect lifeTime=0.6 showWithin=0.5");
        var (shooter, target) = (Shooter(true, 0, K75ProjectileType.Effect, missile: "wide"), Put(false, 900));
        Shoot(shooter, target);
        // showWithin=0.5 keeps the effect within half of the way from the middle to the edge,
        // which is a quarter of the width, although its target stands at 900.
        Assert.Equal(host.Screen.Width / 4, Assert.Single(WeaponLayer.Children).Position.X);
        Pass(1);
        // Only the picture is held back: the blow still reaches the one it was meant for.
        Assert.Equal(target, Assert.Single(blows).Struck);
    }

    /// <summary>What one sees of a missile stands still with it, and keeps step with a faster battle.</summary>
    [Fact]
    public void AMissileHoldsWhileTheBattlePauses()
    {
        var (shooter, target) = (Shooter(true, 0, K75ProjectileType.Normal), Put(false, 600));
        Shoot(shooter, target);
        Pass(0.2f);
        var (shown, before) = (WeaponLayer.GetBelow<Trail>()!, WeaponLayer.Children[0].Position);
        // Frames without elapsed time are what a pause looks like to the battle. Fifty of them
        // would add up to a visible shift if anything moved by the frame and not by the time.
        for (var i = 0; i < 50; i++) Battle.UpdateFrame(0, GameSpeedType.X1, 1);
        Assert.Equal((0, before), (shown.Speed, WeaponLayer.Children[0].Position));
        Battle.UpdateFrame(Step, GameSpeedType.X3, 3);
        // The trail takes on the speed of the battle, so that it fits a missile that flies three
        // times as fast.
        Assert.Equal(3, shown.Speed);
        Assert.NotEqual(before, WeaponLayer.Children[0].Position);
    }

    /// <summary>
    /// Sets only the normal attack (the fields with N), which is the one that Shoot releases. The
    /// area of 500 by 140 is the reach that the piercing tests count on.
    /// </summary>
    K75Character Shooter(bool isMine, float x, K75ProjectileType kind, CharSkillRangeType range = SINGLE_TARGET, string missile = Missile, string figure = "knight-01") => Put(isMine, x, data =>
    {
        (data.table!.AttackRangeType, data.table.ImageName) = (CharacterAttackRangeType.FAR, figure);
        var skill = data.tableSkill!;
        (skill.NProjectileType, skill.NProjectileName, skill.NProjectileSpeed) = ((CharSkillProjectileType)kind, missile, kind == K75ProjectileType.Arrow ? 0.3f : 6);
        (skill.NRangeType, skill.NEffectArea) = (range, [500, 140]);
    });

    /// <summary>
    /// Needs a fighter with the Puppet as its state machine, as Shooter and a plain Put provide;
    /// with another one the cast would throw.
    /// </summary>
    static void Shoot(K75Character shooter, K75Entity target)
    {
        ((Puppet)shooter.FSM).Aim(target);
        shooter.UseSkill(K75SkillType.Normal, K75MonoSpine.EventType.Attack);
    }

    void Pass(float seconds, float frame = Step)
    {
        // The time is worked out from the start and the number of frames, not summed up, so it
        // doesn't drift. Taking 0.01 off before rounding up keeps a quotient such as 5.0001 at
        // five frames. Otherwise a frame once begun is played to its end: seven seconds in frames
        // of three take three frames and end at nine.
        for (var (start, frames) = (now, 1); frames <= MathF.Ceiling(seconds / frame - 0.01f); frames++)
        {
            // Set before the battle moves, so that blows in this frame are entered with the time
            // at its end.
            now = start + frames * frame;
            host.Step();
            Battle.UpdateFrame(frame, GameSpeedType.X1, 1);
        }
    }
}
