/*
 * Puts effects on fighters in a bare battle and checks which are accepted, which replace or drive
 * out others, and what they do until they end. Most tests call Give, which sends an effect down
 * the benefit or the harmful path, then move time on with Tick or UpdateFrame and read the
 * bearer's child entities, health, scale or state. Others let a skill bring the effect, and the
 * last one builds the whole stage scene to see a buff reach fighters who arrive later.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Tests.Game;

/// <summary>What stays on fighters for a while: whether it comes, what it drives out, and when it goes.</summary>
public sealed class LastingTests : BattleTest
{
    /// <param name="given">Each with the seconds that it lasts, and the attack that brings it.</param>
    [Theory]
    [InlineData("INCREASE_ATTACK_ABLITY 5 #1, INCREASE_ATTACK_ABLITY 5 #1", "INCREASE_ATTACK_ABLITY 5")] // once an attack
    [InlineData("INCREASE_ATTACK_ABLITY 5 #1, INCREASE_ATTACK_ABLITY 5 #2", "INCREASE_ATTACK_ABLITY 5, INCREASE_ATTACK_ABLITY 5")]
    [InlineData("SILENCE_ATTACK 3 #1, SILENCE_ATTACK 5 #2", "SILENCE_ATTACK 5")] // refreshed
    [InlineData("SILENCE_ATTACK 5 #1, SILENCE_ATTACK 3 #2", "SILENCE_ATTACK 5")]
    [InlineData("STUN_IMMUNE 3 #1, STUN_IMMUNE 5 #2", "STUN_IMMUNE 5")]
    [InlineData("BERSERKER_MODE 3 #1, BERSERKER_MODE 5 #2", "BERSERKER_MODE 3")] // only one
    [InlineData("STUN_ATTACK 3 #1, STUN_ATTACK 5 #2", "STUN_ATTACK 3")]
    [InlineData("CONFUSION_ATTACK 3 #1, CONFUSION_ATTACK 5 #2", "CONFUSION_ATTACK 3, CONFUSION_ATTACK 5")]
    [InlineData("SLOW_ATTACK 5 #1, SILENCE_ATTACK 5 #1, CURSE_ATTACK 5 #1, STUN_ATTACK 5 #2", "CURSE_ATTACK 5, STUN_ATTACK 5")] // driven out
    [InlineData("FREEZING_ATTACK 5 #1, BOWING_ATTACK 3 #2", "BOWING_ATTACK 3")]
    [InlineData("BOWING_ATTACK 3 #1, STUN_ATTACK 5 #2, SLOW_ATTACK 5 #2", "BOWING_ATTACK 3")] // refused
    [InlineData("STUN_ATTACK 3 #1, CONFUSION_ATTACK 5 #2", "STUN_ATTACK 3")]
    [InlineData("PARALYSIS_IMMUNE 3 #1, PARALYSIS_ATTACK 5 #2, FREEZING_ATTACK 5 #2", "PARALYSIS_IMMUNE 3, FREEZING_ATTACK 5")]
    [InlineData("INVINCIBILITY 3 #1, POISON_DAMAGE 5 #2, DECREASE_ATTACK_ABLITY 5 #2", "INVINCIBILITY 3")]
    [InlineData("INCREASE_MAGICAL_ATTACK_ABLITY 5 #1", "")] // nothing for a swordsman
    [InlineData("INCREASE_ATTACK_ABLITY 5 #1, SLOW_ATTACK 5 #2, BUFF_OFF 0 #3", "SLOW_ATTACK 5")]
    [InlineData("INCREASE_ATTACK_ABLITY 5 #1, SLOW_ATTACK 5 #2, DEBUFF_OFF 0 #3", "INCREASE_ATTACK_ABLITY 5")]
    public void EachHasItsRule(string given, string left)
    {
        var bearer = Put(isMine: false);
        foreach (var words in given.Split(", ").Select(one => one.Split(' ')))
        {
            // The number after # tells attacks apart: the same buff twice from #1 counts once, but
            // from #1 and #2 it stacks.
            Give(bearer, Enum.Parse<SysEffectType>(words[0]), int.Parse(words[1]), attack: int.Parse(words[2][1..]));
            Tick();
        }
        // LifeTime is the span an effect was given, not what is left of it, so the ticks in
        // between do not change the numbers compared here.
        Assert.Equal(left, string.Join(", ", bearer.ChildEntities.Select(buff => $"{buff.SysType} {buff.LifeTime}")));
    }

    /// <summary>However fast the battle runs: at 6 a frame is 0.12 seconds.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(6)]
    public void PoisonOfThreeSecondsHurtsThreeTimes(int speed)
    {
        var bearer = Put(isMine: false);
        Give(bearer, POISON_DAMAGE, 3, value: 10);
        // Even at speed 1 this is 200 * 0.02 = 4 seconds, enough for the poison to run out. Higher
        // speeds take longer steps and must neither skip a hurt nor add one.
        for (var i = 0; i < 200; i++) Battle.UpdateFrame(Step * speed, GameSpeedType.X1, speed);
        // Each hurt is 10 percent of the 100 in DotDamage, so three of them take 30 from 1000.
        Assert.Equal((970, 0), (bearer.CharAttr.currHp.ToInt(), bearer.ChildEntities.Count));
    }

    [Fact]
    public void WhoDiesLosesAllOfItAndIsRebornAsHeWas()
    {
        var bearer = Put(isMine: false);
        Give(bearer, BERSERKER_MODE, 60);
        // 1000 percent of 100 is 1000, the whole health, so the first hurt kills. It comes between
        // 0.9 and 1.1 seconds, which is why the scale is read before and the death after.
        Give(bearer, POISON_DAMAGE, 60, value: 1000);
        Tick(0.9f);
        Assert.Equal(K75PAM.Instant.MBCharBersekerScale, bearer.GetScale().X);
        Tick(0.2f);
        Assert.Equal((true, 0), (bearer.isDie(), Battle.Count(K75EntityType.SysBuff)));
        bearer.Spawn(new(1000));
        Assert.Equal(1, bearer.GetScale().X);
        // Longer than the poison needs for a hurt, so anything left over from the first life would
        // show in health or scale.
        Tick(1.5f);
        Assert.Equal((1000, 1), (bearer.CharAttr.currHp.ToInt(), bearer.GetScale().X));
    }

    [Fact]
    public void WhoIsStunnedInTheIceStaysInIt()
    {
        var bearer = Put(isMine: false);
        Give(bearer, FREEZING_ATTACK, 3);
        // The stun takes over the state but does not end the ice. After 1.5 seconds the stun is
        // over and the ice still has half its time; after 3.5 seconds both are gone.
        Give(bearer, STUN_ATTACK, 1, attack: 2);
        Assert.Equal(K75EntityState.Stun, bearer.FSM.State);
        Tick(1.5f);
        Assert.Equal(K75EntityState.Freezing, bearer.FSM.State);
        Tick(2);
        Assert.Equal(K75EntityState.AttackWait, bearer.FSM.State);
    }

    /// <summary>Of those that make room for each other only the newest shows; what a fighter resists shows beside it.</summary>
    [Fact]
    public void TheNewestStateIsTheOneSeen()
    {
        var bearer = Put(isMine: false);
        // All last 60 seconds, so nothing is missing from the result because it ran out. The
        // slowing comes after the poison and takes its place in the picture.
        foreach (var state in (SysEffectType[])[POISON_DAMAGE, SLOW_ATTACK, PHYSICAL_DAMAGE_RESIST, STUN_IMMUNE]) Give(bearer, state, 60);
        Tick(0.5f);
        Assert.Equal([SLOW_ATTACK, PHYSICAL_DAMAGE_RESIST], bearer.ChildEntities.Where(buff => buff is { EnableRendering: true, Resource: not null }).Select(buff => buff.SysType));
    }

    /// <summary>A chance of 30 comes true at a draw of 30, and at each attack anew.</summary>
    [Theory]
    [InlineData(30, 2)]
    [InlineData(31, 0)]
    public void WhatComesWithABlowComesWithEachAttack(int draw, int times)
    {
        // The puppet stands in for the fighter's own state machine, so the only blows are those
        // that the test asks for.
        var puppet = new Puppet();
        var attacker = Put(isMine: true, fsm: puppet, change: data => data.tableSkill!.NBuffSysInfo =
            [new() { BuffSysEffectIndex = Effect(DECREASE_ATTACK_ABLITY), BuffSysEffectPercent = 30, BuffSysValuePercent_Raw = [10], BuffSysEffectTime = 5 }]);
        var target = Put(isMine: false, x: 50);
        puppet.Aim(target);
        chance.Draw = draw;
        // Each call is an attack of its own, so at a draw of 30 the effect stacks to two. At 31
        // neither call brings it.
        for (var i = 0; i < 2; i++) attacker.UseSkill(K75SkillType.Normal, K75MonoSpine.EventType.Attack);
        Assert.Equal(times, target.ChildEntities.Count);
    }

    /// <summary>Their number is that of its percent. The fallen take nobody's place.</summary>
    [Fact]
    public void AHealForTheWeakestFindsThem()
    {
        int[] health = [900, 500, 0, 600];
        foreach (var left in health)
        {
            var friend = Put(isMine: true);
            // Everyone starts with 1000, so this leaves just the health wanted; the third takes
            // all 1000 and falls.
            friend.ActionDamageOfTime(new(1000 - left));
        }
        mine[0].CharAttr.charData.tableSkill = new() { NSysEffectIndex = Effect(HEALING, SysEffectTargetType.LOW_HP), NEffectValuePercent = 2, NEffectTime = 1 };
        mine[0].UseSkill(K75SkillType.Normal, K75MonoSpine.EventType.Attack);
        // The 2 serves twice: two friends are healed, each by 2 percent of 1000. Those with 500
        // and 600 gain 20, while the fallen one is passed over and the healer with 900 is not weak
        // enough.
        Assert.Equal([900, 520, 0, 620], mine.Select(friend => friend.CharAttr.currHp.ToInt()));
    }

    /// <summary>Also on those who come later, for the rest of its time.</summary>
    [Fact]
    public void ASkillForTheWholeStageReachesOneSide()
    {
        SampleParty.Fill(stage: 12, level: 12);
        host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot);
        host.Run(1.5f);
        var group = MBattleScene.Instant!.Group;
        var early = Assert.IsType<K75Character>(group.MyGroupAttr.ActiveCharacters[0]);
        // At this point only those already on the field can take the buff; the next 1.5 seconds
        // bring in the others.
        Battle.Field!.AddGodSkillBuff(new(EffectRow(INCREASE_ATTACK_ABLITY), 60, 20, AttackId: 1), myTeam: true);
        host.Run(1.5f);
        var left = group.MyGroupAttr.ActiveCharacters.Select(knight => Assert.Single(knight.ChildEntities, buff => buff.SysType == INCREASE_ATTACK_ABLITY).LifeTime).ToList();
        Assert.Equal(60, early.ChildEntities[0].LifeTime);
        // Latecomers get a shorter LifeTime, since the buff's clock started before they came. The
        // early knight keeps the full 60.
        Assert.Contains(left, seconds => seconds < 59.5f);
        Assert.DoesNotContain(group.EnemyGroupAttr.ActiveCharacters, enemy => enemy.SumOf(INCREASE_ATTACK_ABLITY) > 0);
    }

    static void Give(K75Character bearer, SysEffectType type, float seconds, double value = 10, int attack = 1)
    {
        // DotDamage is fixed at 100, so for poison the value is also the health lost at each hurt.
        var buff = new K75Buff(EffectRow(type), seconds, value, attack, DotDamage: new(100));
        // The status in the effect's row picks the path, so a test need only name the type.
        if (buff.Effect.statusType == SysEffectStatusType.BENEFIT) K75BattleLogicDamage.ApplySkillBenefitBuff(bearer, buff);
        else K75BattleLogicDamage.ApplySkillDeBuff(bearer, buff);
    }
}
