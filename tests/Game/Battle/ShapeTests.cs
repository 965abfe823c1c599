/*
 * Casts one skill of a chosen shape at five enemies in a row and compares whom it hit with a
 * string of their numbers. The listener added in the constructor gathers the targets of the blows.
 * A case runs twice, with a missile and without, and empties that set in between. The enemies must
 * stand there before the cast, since the caster looks for his target at that moment.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CharSkillRangeType;

namespace Hourgate.Tests.Game;

/// <summary>Whom each shape of a skill strikes, of five enemies in a row.</summary>
public sealed class ShapeTests : BattleTest
{
    readonly HashSet<K75Entity> struck = [];

    public ShapeTests() => K75UIActionManager.Instant.damage_action_event.Add(blow => struck.Add(blow.Target));

    /// <summary>The shapes that sweep need a missile that does it.</summary>
    [Theory]
    [InlineData(SINGLE_TARGET, "1", "1")]
    [InlineData(MULTI_TARGET, "15", "15")]
    [InlineData(SINGLE_TARGET_AREA, "12", "12")]
    [InlineData(WORLD_ENEMY_CNETER_AREA, "234", "234")]
    [InlineData(TARGET_ALL, "12345", "12345")]
    [InlineData(FRONT_PIERCING, "123", "")]
    [InlineData(SINGLE_TARGET_PIERCING, "123", "")]
    [InlineData(CHAIN_TARGET, "12", "12")]
    [InlineData(CHAIN_TARGET_AREA, "123", "123")]
    [InlineData(RANDOM_FRONT_LINE, "1", "")]
    [InlineData(RANDOM_FRONT_PIERCING, "123", "")]
    [InlineData(CAMERA_CENTER_AREA, "1", "1")]
    [InlineData(FRONT_TARGET_AREA, "123", "12")]
    [InlineData(MULTI_TARGET_AREA, "125", "125")]
    public void EachShapeStrikesItsOwn(CharSkillRangeType shape, string withMissile, string without)
    {
        foreach (var missile in (string?[])["shot-fire", null])
        {
            var seeker = new Seeker();
            var caster = Put(true, 0, data =>
            {
                data.table!.AttackDistance = 1000;
                // The area is 240 wide, so 120 to either side: around the first enemy, at 100, it
                // takes in the one at 180 but not the one at 280, hence "12". With two strikes
                // MULTI_TARGET hits the first and the fifth.
                data.tableSpecialSkill[0] = new()
                {
                    ASysEffectIndex = Effect(SysEffectType.DIRECT_DAMAGE), ARangeType = shape, AEffectValuePercent_Raw = [10], AEffectArea = [240, 140], AAttackCount = 2, AChainCount = 2,
                    AProjectileType = (CharSkillProjectileType)K75ProjectileType.Bullet, AProjectileName = missile, AProjectileSpeed = 9, ATargetPrefab = "hit-fire",
                };
            }, seeker);
            theirs.Clear();
            struck.Clear();
            foreach (var x in (float[])[100, 180, 280, 380, 700]) Put(false, x);
            seeker.Cast();
            Tick(2);
            // Places count from 0, so 1 is added: places 0 and 4 give "15". The missile stands on
            // both sides merely to be named when a case fails.
            Assert.Equal((missile, missile != null ? withMissile : without), (missile, string.Concat(theirs.Index().Where(enemy => struck.Contains(enemy.Item)).Select(enemy => enemy.Index + 1))));
        }
    }

    /// <summary>Looks for its target itself, as fighters do.</summary>
    sealed class Seeker : K75CharacterFSM
    {
        public void Cast()
        {
            Enemy = SearchSkillRuleTargetEntity(K75SkillType.Special1, false);
            Entity.UseSkill(K75SkillType.Special1, K75MonoSpine.EventType.Effect);
        }
    }
}
