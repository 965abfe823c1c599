/*
 * Checks how much damage one blow does and which notice it shows, by changing a single
 * circumstance before the blow. A row of Rules alters the attacker, the target or the drawn number
 * through the test instance, Strike sends a normal blow straight into the damage logic, and Lost
 * reads the result as missing health. With nothing changed, a blow takes 100 of the 1000 health
 * that Lost counts from, so expected damages read as percentages. Effects must be given before
 * Strike, because it advances the battle by one step before it hits.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.K75HitNotifyType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Tests.Game;

/// <summary>What is left of a blow of 100, rule by rule.</summary>
public sealed class DamageTests : BattleTest
{
    readonly K75Character attacker, target;

    public DamageTests() => (attacker, target) = (Put(isMine: true), Put(isMine: false, x: 50));

    /// <summary>
    /// Strength and Defence are the same kind of stat block on different fighters: Strength is the
    /// attacker's and Defence the target's. Setting the wrong one leaves the blow at 100.
    /// </summary>
    BS_BASE_CHARACTER Fighter => attacker.CharAttr.charData.table!;
    K75CharacterStat Strength => attacker.CharAttr.charData.mainStat;
    K75CharacterStat Defence => target.CharAttr.charData.mainStat;

    /// <summary>
    /// Each row holds the damage expected, the notice expected (null for none) and the change that
    /// leads there. The change takes the test as its argument because this property is static and
    /// has no fighters of its own. Bonuses of one kind add up before they multiply: defence 30
    /// raised by 30 and 20 percent is 30 * 1.5 = 45, which leaves 55. Attack bonuses of 30 and 20
    /// give 150, and the berserker's 20 multiplies that to 180.
    /// </summary>
    public static TheoryData<double, K75HitNotifyType?, Action<DamageTests>> Rules => new()
    {
        { 100, null, test => { } },

        // Avoidance, at a draw of 0 to 100.
        { 0, Miss, test => (test.Defence.totalAvoidRatio, test.chance.Draw) = (40, 40) },
        { 100, null, test => (test.Defence.totalAvoidRatio, test.chance.Draw) = (40, 41) },
        { 0, Miss, test => test.chance.Draw = 0 },
        { 100, null, test => (test.Defence.totalAvoidRatio, test.chance.Draw) = (300, 100) },
        { 0, Miss, test => test.Has(test.attacker, BLIND_ATTACK) },

        // Defence: each kind for its own attacks, and never all of them.
        { 70, null, test => (test.Defence.totalPhysicalDef, test.Defence.totalMagicalDef) = (30, 80) },
        { 20, null, test => (test.Defence.totalPhysicalDef, test.Defence.totalMagicalDef, test.Fighter.AttackType) = (30, 80, CharacterAttackType.MAGICAL) },
        { 1, null, test => test.Defence.totalPhysicalDef = 120 },
        { 55, null, test => { test.Defence.totalPhysicalDef = 30; test.Has(test.target, INCREASE_ALL_DEFENSE, 30); test.Has(test.target, INCREASE_PHYSICAL_DEFENSE, 20); } },
        { 100, null, test => { test.Defence.totalPhysicalDef = 30; test.Has(test.attacker, DEFENCE_PIERCING_DAMAGE); } },

        // Critical hits. Bonuses raise only what such a hit adds.
        { 150, Critical, test => (test.Strength.totalCriticalRatio, test.Strength.totalCriticalDamage, test.chance.Draw) = (40.9, 150, 40) },
        { 100, null, test => (test.Strength.totalCriticalRatio, test.Strength.totalCriticalDamage, test.chance.Draw) = (40.9, 150, 41) },
        { 200, Critical, test => { (test.Strength.totalCriticalRatio, test.Strength.totalCriticalDamage) = (100, 50); test.Has(test.attacker, INCREASE_CRITICAL_DAMAGE, 100); } },
        { 150, Critical, test => { (test.Strength.totalCriticalRatio, test.Strength.totalCriticalDamage) = (100, 150); test.Has(test.target, CRITICAL_DAMAGE_ONLY); } },
        { 1, NonCriImmune, test => test.Has(test.target, CRITICAL_DAMAGE_ONLY) },

        // How strong the attacker is.
        { 180, null, test => { test.Has(test.attacker, INCREASE_ATTACK_ABLITY, 30); test.Has(test.attacker, INCREASE_PHYSICAL_ATTACK_ABLITY, 20); test.Has(test.attacker, BERSERKER_MODE, 20); } },
        { 0, null, test => test.Has(test.attacker, DECREASE_ATTACK_ABLITY, 130) },
        { 1, null, test => test.Has(test.attacker, CURSE_ATTACK) },

        // Whoever is proof against it.
        { 0, null, test => test.Has(test.target, INVINCIBILITY) },
        { 0, PhysicalImmune, test => test.Has(test.target, PHYSICAL_IMMUNE) },
        { 100, null, test => test.Has(test.target, MAGICAL_IMMUNE) },

        // Resistances, each against its own attackers.
        { 70, PhysicalImmune, test => test.Has(test.target, PHYSICAL_DAMAGE_RESIST, 30) },
        { 70, MeleeImmune, test => test.Has(test.target, MELEE_DAMAGE_RESIST, 30) },
        { 70, HumanImmune, test => test.Has(test.target, HUMAN_DAMAGE_RESIST, 30) },
        { 100, null, test => { foreach (var other in (SysEffectType[])[MAGICAL_DAMAGE_RESIST, RANGE_DAMAGE_RESIST, VELISH_DAMAGE_RESIST, WEREWOLF_DAMAGE_RESIST]) test.Has(test.target, other, 30); } },
        { 70, MagicalImmune, test => { test.Fighter.AttackType = CharacterAttackType.MAGICAL; test.Has(test.target, MAGICAL_DAMAGE_RESIST, 30); } },
        { 70, RangeImmune, test => { test.Fighter.AttackRangeType = CharacterAttackRangeType.FAR; test.Has(test.target, RANGE_DAMAGE_RESIST, 30); } },
        { 70, VelishImmune, test => { test.Fighter.Area = CharacterArea.VELISHRY; test.Has(test.target, VELISH_DAMAGE_RESIST, 30); } },
        { 70, WerewolfImmune, test => { test.Fighter.Area = CharacterArea.WOLF; test.Has(test.target, WEREWOLF_DAMAGE_RESIST, 30); } },
        { 0, PhysicalImmune, test => test.Has(test.target, PHYSICAL_DAMAGE_RESIST, 130) },
        { 1, PhysicalImmune, test => { test.Strength.totalDamage = new(0.5); test.Has(test.target, PHYSICAL_DAMAGE_RESIST, 50); } },

        // Bosses, and those whose lasting bonuses make all damage less.
        { 150, null, test => { test.target.CharAttr.monsterGrade = StageMonsterGrade.MID_BOSS; test.Has(test.attacker, BOSS_ADD_DAMAGE, 50); } },
        { 100, null, test => test.Has(test.attacker, BOSS_ADD_DAMAGE, 50) },
        { 50, null, test => test.Declines(200) },
        { 25, null, test => { test.Declines(200); test.Has(test.target, INCREASE_DAMAGE_DECLINE, 100); } },

        // States that a skill makes use of.
        { 140, null, test => test.Exploits(FREEZING_ATTACK, FREEZING_ADD_DAMAGE) },
        { 140, null, test => test.Exploits(DOT_DAMAGE, DOT_ADD_DAMAGE) },
        { 140, null, test => test.Exploits(PARALYSIS_ATTACK, PARALYSIS_ADD_DAMAGE) },
        { 140, null, test => test.Exploits(CURSE_ATTACK, CURSE_ADD_DAMAGE) },
        { 140, null, test => test.Exploits(POISON_DAMAGE, POISON_ADD_DAMAGE) },
        { 100, null, test => test.Exploits(POISON_DAMAGE, DOT_ADD_DAMAGE) },
        { 120, null, test => test.Has(test.target, BOWING_ATTACK, 20) },
    };

    /// <summary>
    /// The rows carry delegates, which a test runner can't serialise, so they are enumerated when
    /// the test runs and not at discovery.
    /// </summary>
    [Theory, MemberData(nameof(Rules), DisableDiscoveryEnumeration = true)]
    public void EachRuleTakesOrAddsItsShare(double damage, K75HitNotifyType? notice, Action<DamageTests> rule)
    {
        // Stays null unless a notice comes, so a row that expects null also proves that nothing
        // was announced.
        K75HitNotifyType? seen = null;
        K75UIActionManager.Instant.show_hit_notify.Add(hit => seen = hit.Type);
        // The rule has to run before Strike, since the blow reads stats, effects and the drawn
        // number as they are at that moment.
        rule(this);
        Assert.Equal(damage, Strike(), 9);
        Assert.Equal(notice, seen);
    }

    /// <summary>Who strikes him strikes himself, but not with less than a real blow.</summary>
    [Theory]
    [InlineData(100, 50)]
    [InlineData(1, 0)]
    public void ReflectionsAddUpAndTakeNothingOff(double strength, double comesBack)
    {
        // Reflections of 30 and 20 percent add up to 50: a blow of 100 sends back 50. A blow of 1
        // would send back 0.5, which is less than 1, and so costs the attacker nothing. The target
        // loses the full strength in both cases.
        Strength.totalDamage = new(strength);
        Has(target, REFLECT_DAMAGE, 30);
        Has(target, REFLECT_DAMAGE, 20);
        Assert.Equal(strength, Strike(), 9);
        Assert.Equal(comesBack, Lost(attacker), 9);
    }

    /// <summary>Nobody has a bar over his corpse.</summary>
    [Fact]
    public void ABlowShowsTheHealthOfAllWhomItHurts()
    {
        // Collects, in order, whose health was shown over both blows, so that the final comparison
        // also catches a bar too many.
        List<K75Entity> shown = [];
        K75UIActionManager.Instant.show_hp.Add(health => shown.Add(health.Entity));
        Has(target, REFLECT_DAMAGE, 30);
        Strike();
        // Of 5000, 30 percent comes back, which is 1500 against the 970 that the attacker has left
        // after the first blow. Both die at once.
        Strength.totalDamage = new(5000);
        Strike();
        Assert.True(target.isDie() && attacker.isDie());
        // Both entries stem from the first blow, the attacker's for the reflection and then the
        // target's. The second blow adds none, as it leaves two corpses.
        Assert.Equal([attacker, target], shown);
    }

    /// <summary>
    /// Returns all the health the target has lost so far, not the share of this blow, so the result
    /// is the damage of one blow only on a fresh target.
    /// </summary>
    double Strike()
    {
        Battle.UpdateFrame(Step, GameSpeedType.X1, 1); // what lasts counts from the next turn on
        var blow = new K75EntityDamageStuff();
        blow.Assign(attacker, null, new(K75SkillType.Normal, Id: 1));
        K75BattleLogicDamage.ProcSkillSysEffect(blow, attacker, target, target.GetCenterPosition(), 0);
        return Lost(target);
    }

    /// <summary>
    /// Relies on fighters that start with 1000 health; a test that changes this can't use it.
    /// </summary>
    static double Lost(K75Character fighter) => 1000 - fighter.CharAttr.currHp.ToDouble();

    /// <summary>
    /// Lasts 60 seconds, far longer than the single step before a blow, so no effect runs out in a
    /// test.
    /// </summary>
    void Has(K75Character fighter, SysEffectType effect, double value = 10) => Battle.CreateSysBuff(fighter, new(EffectRow(effect), 60, value));

    /// <summary>
    /// Writes a finished total under the target's serial id, without any buff. A total of 200
    /// halves the blow to 50, and a buff of 100 on top halves it again to 25.
    /// </summary>
    void Declines(double percent)
    {
        var total = new K75SysEffect();
        total.SetFinalValue(INCREASE_DAMAGE_DECLINE, percent);
        K75SysEffectManager.Instant.DicTotalSysFinal[Journey.ConvertSysEffectFinalType][target.CharAttr.charData.serialId] = total;
    }

    /// <summary>
    /// Puts the state on the target but the bonus into the attacker's skill row, because the bonus
    /// belongs to the skill that exploits the state. A matching pair turns 100 into 140, while
    /// poison with the bonus for DOT_DAMAGE stays at 100.
    /// </summary>
    void Exploits(SysEffectType state, SysEffectType bonus)
    {
        Has(target, state);
        attacker.CharAttr.charData.tableSkill!.NBuffSysInfo = [new() { BuffSysEffectIndex = Effect(bonus), BuffSysValuePercent_Raw = [40] }];
    }
}
