/*
 * Plays whole raid battles in the real scene, with a sample party against the boss. Enter fills
 * the party, starts the raid, builds the scene, listens for results and begins; the tests then run
 * the host, mostly with Wait, until something has happened. Results gather in one list, which
 * shows both how a battle ended and that it ended only once. Many tests kill with a blow of 1e200,
 * and several compare the boss's anger with the values in the raid's level table.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The minute against the boss of a raid, and what he and his do in it.</summary>
public sealed class RaidBattleTests : GameTest
{
    readonly List<ArenaResult> results = [];

    [Theory]
    [InlineData(0.01, 36_000, ArenaResult.Win)]
    [InlineData(1, 10, ArenaResult.TimeOut)] // the raid closes before the minute is over
    public void ItEndsWithTheBossOrWithTheTime(double healthLeft, int secondsLeft, ArenaResult result)
    {
        var scene = Enter(healthLeft: healthLeft, secondsLeft: secondsLeft);
        // Twelve seconds cover both cases: a boss with a hundredth of his health falls, and a raid
        // with ten seconds left closes.
        Wait(() => results.Count > 0, 12);
        // The battle is already decided, so the server's word must not add a second result or
        // change the first.
        ReferenceManager.Instant.RaidEnd.Call(this, true); // as the server says later
        host.Run(1);
        Assert.Equal([result], results);
        Assert.Equal((ArenaState.BattleFinish, result), (scene.SceneState, scene.BattleResult));
        Assert.Equal(result == ArenaResult.Win, Raids.CurrentRaid.CurrentHP <= 0);
    }

    [Fact]
    public void WhoeverGivesUpFightsOnUntilTheServerHasHeardOfIt()
    {
        var scene = Enter();
        host.Run(3);
        scene.OnUIForceBattleGiveUp();
        host.Run(1);
        Assert.Equal((ArenaState.Battle, 0), (scene.SceneState, results.Count));
        // Only this answer ends the battle, and it does so within the call: no step is made before
        // the result is checked.
        ReferenceManager.Instant.RaidEnd.Call(this, false);
        Assert.Equal([ArenaResult.Lose], results);

        // Retry plays whatever raid is current, so a new one has to be started first.
        SampleParty.StartRaid(RaidRarityType.Rare);
        scene.Retry();
        host.Run(3);
        Assert.Equal((ArenaState.Battle, ArenaResult.None, 1), (scene.SceneState, scene.BattleResult, scene.Monsters.ActiveCharacters.Count));
        // The time runs down from 60. Three seconds have passed, and the entry may have used up
        // some of them.
        Assert.InRange(scene.CurrentBattleTime, 57, 59);
    }

    /// <summary>Or the player would wait for him, with his ticket gone.</summary>
    [Fact]
    public void ABossWhomNoTableKnowsEndsTheBattle()
    {
        var scene = Enter();
        Raids.CurrentRaid.LevelTable!.BossIndex = 999_999;
        scene.Retry();
        host.Run(2);
        Assert.Equal((ArenaState.BattleFinish, ArenaResult.Lose), (scene.SceneState, Assert.Single(results)));
        Assert.Contains("no table knows its boss", Assert.Single(complaints));
        // This complaint is expected, so it is taken off the list again.
        complaints.Clear();
    }

    [Fact]
    public void TheFallenComeBackWhole()
    {
        var scene = Enter();
        host.Run(6);
        var count = scene.Party.ActiveCharacters.Count;
        var fallen = scene.Party.ActiveCharacters[0].CharAttr.charData;
        scene.Party.ActiveCharacters[0].ActionDamage(null, null, new(1e200));
        // The fall must be seen first, or the next wait would end at once with the count still
        // full.
        Wait(() => scene.Party.ActiveCharacters.Count < count, 3);
        Wait(() => scene.Party.ActiveCharacters.Count == count, K75PAM.Instant.RaidMyCharRespawnTime + 1);
        // He is found by his data, as the character on the field may be a different object by now.
        var back = scene.Party.ActiveCharacters.Single(knight => knight.CharAttr.charData == fallen);
        // Left of -400 he is still on his way in, so his health is read before the boss can have
        // hurt him much.
        Assert.True(back.GetPosition().X < -400 && back.CharAttr.currHp == fallen.mainStat.totalHp);
    }

    [Fact]
    public void TheBossLetsHisAngerOutAtOnce()
    {
        SampleParty.NobodyFalls();
        var scene = Enter();
        Wait(() => scene.Monsters.Boss?.FSM.State == K75EntityState.AttackWait, 5);
        var (before, feeds) = (scene.Monsters.Anger, Raids.CurrentRaid.LevelTable!);
        scene.Monsters.UIRaidBuffUpgradeFail();
        // Anger is a share of the full gauge, where 1 is full. One failed upgrade adds the sixth
        // entry of the table's gains.
        Assert.Equal(feeds.UltimateChardeAttr[5] / feeds.UltimateMaxGauge, scene.Monsters.Anger - before, 1e-4);
        while (scene.Monsters.Anger <= 1) scene.Monsters.UIRaidBuffUpgradeFail();
        // A set, so that someone struck several times by the skill counts once.
        HashSet<K75Entity> struck = [];
        K75UIActionManager.Instant.damage_action_event.Add(blow =>
        {
            if (blow.Skill == K75SkillType.Special3) struck.Add(blow.Target);
        });
        // The gauge was filled above 1, so a value under 0.1 means that he has spent it.
        Wait(() => scene.Monsters.Anger < 0.1f, 3);
        Assert.Equal(K75SkillType.Special3, scene.Monsters.Boss!.FSM.UseSkillType);
        host.Run(3);
        Assert.True(struck.Count >= 5);
    }

    /// <summary>By the battle's own time, however fast it goes.</summary>
    [Fact]
    public void BetweenHisSkillsTheBossRestsAndStrikes()
    {
        SampleParty.NobodyFalls();
        Journey.ProcGameSpeed3X();
        var scene = Enter();
        List<(K75SkillType Skill, float SecondsLeft)> deeds = [];
        var isBusy = false;
        Wait(() =>
        {
            var (wasBusy, boss) = (isBusy, scene.Monsters.Boss?.FSM);
            isBusy = boss?.State is K75EntityState.Attack or K75EntityState.Skill;
            // Only the change from resting to busy is noted, so a skill that takes many frames
            // makes one entry.
            if (isBusy && !wasBusy) deeds.Add((boss!.UseSkillType, scene.CurrentBattleTime));
            return scene.CurrentBattleTime < 5;
        }, 60);
        Assert.Contains(deeds, deed => deed.Skill == K75SkillType.Normal);
        var rest = scene.Monsters.Boss!.CharAttr.charData.tableSpecialSkill[0]!.ASysCoolTime;
        var calls = deeds.Where(deed => deed.Skill == K75SkillType.Special1).Select(deed => deed.SecondsLeft).ToList();
        Assert.True(calls.Count > 2);
        // Seconds left go down, so the earlier call has the larger number. Measured in battle time
        // the gap must be the full rest even at triple speed; 0.1 allows for the length of a
        // frame.
        Assert.All(calls.Zip(calls.Skip(1)), two => Assert.True(two.First - two.Second > rest - 0.1f));
    }

    [Fact]
    public void AGodWhoFliesTakesAnotherRowEachTimeHeComesBack()
    {
        var (lines, god) = (new ArenaLines(between: 18, isMixed: true), new K75CharacterData { characterType = CharacterType.GOD, table = new() { PositionType = CharacterPositionType.AIR } });
        Assert.Equal(35, lines.Next(god, new(1)), 1f);
        // Rounding to fives removes the small scatter. The order of the rows is free, but three
        // returns must take three different ones, none of them the first row at 35.
        Assert.Equal([60, 85, 110], Enumerable.Range(0, 3).Select(_ => 5 * Math.Round(lines.Next(god, new(1), isBack: true) / 5)).Order());
    }

    /// <summary>Whoever has bought speed would get them back in no time.</summary>
    [Fact]
    public void TheGodsSkillsRestByTheClock()
    {
        var scene = Enter();
        Journey.ProcGameSpeed3X();
        ArenaRules.SkillsRestByTheClock(host, scene, Raids.GodSkills);
    }

    /// <summary>Else a pause would be a way to rest from him.</summary>
    [Fact]
    public void APauseMakesTheBossAngrier()
    {
        var scene = Enter();
        host.Run(3);
        var before = scene.Monsters.Anger;
        scene.GamePause(true);
        // The host goes on while the battle is paused. The first entry of the gains is what each
        // second adds, so ten seconds add ten times that.
        host.Run(10);
        var feeds = Raids.CurrentRaid.LevelTable!;
        Assert.Equal(10 * feeds.UltimateChardeAttr[0] / feeds.UltimateMaxGauge, scene.Monsters.Anger - before, 1e-3);
    }

    [Fact]
    public void WhomHeCallsMustFallTooAndSomeOnlyStandInTheWay()
    {
        var scene = Enter(healthLeft: 0.2, bossLevel: 11);
        host.Run(6);
        var level = Raids.CurrentRaid.LevelTable!;
        Call(scene, CharacterType.RAID_SUMMON_PET);
        // The boss himself and the two he called make three.
        Assert.Equal((2, 3), (level.SummonUnitBasicCount, scene.Monsters.ActiveCharacters.Count));
        Call(scene, CharacterType.RAID_SUMMON_OBSTACLE);
        var obstacle = scene.Monsters.ActiveCharacters[^1];
        foreach (var monster in scene.Monsters.ActiveCharacters)
            if (monster != obstacle) monster.ActionDamage(null, null, new(1e200));
        host.Run(1.5f);
        // An obstacle stays idle even though knights are near.
        Assert.Equal((0, K75EntityState.Idle), (results.Count, obstacle.FSM.State));
        Assert.Equal(750, obstacle.GetPosition().X);
        obstacle.ActionDamage(null, null, new(1e200));
        host.Run(0.1f);
        Assert.Equal([ArenaResult.Win], results);
    }

    [Fact]
    public void APetWithoutEnemiesGoesBackToItsPlace()
    {
        var scene = Enter();
        host.Run(6);
        // With the party down the pet has nobody to go for, so walking home is all that is left to
        // it.
        foreach (var knight in scene.Party.ActiveCharacters) knight.ActionDamage(null, null, new(1e200));
        Call(scene, CharacterType.RAID_SUMMON_PET);
        // The boss holds place 0, so the first one called is at 1.
        var pet = scene.Monsters.ActiveCharacters[1];
        var home = pet.GetPosition();
        pet.SetPosition(home.WithX(home.X - 300));
        Wait(() => pet.GetPosition() == home && pet.FSM.State == K75EntityState.Idle, 6);
    }

    RaidScene Enter(double healthLeft = 1, int bossLevel = 1, int secondsLeft = 36_000)
    {
        SampleParty.Fill(stage: 60, level: 20);
        SampleParty.StartRaid(RaidRarityType.Rare, healthLeft, bossLevel, secondsLeft);
        var scene = host.Layouts.Find("GUI/Scene/RaidScene.prefab")!.Build(host.SceneRoot).Get<RaidScene>()!;
        scene.BattleResultNotice.Add(results.Add);
        // The new scene gets one step before Enter, and the listener is added earlier still so
        // that no result is missed.
        host.Step();
        scene.Enter();
        return scene;
    }

    /// <summary>
    /// Takes the first row of the type in the character table, whichever creature that is.
    /// </summary>
    static void Call(IBattlefield scene, CharacterType type) => scene.CreateSummonPet(CCharacter_Manager.Instance.GetInfoList().First(row => row.Type == type).Index, 1);

    /// <summary>
    /// Steps the host until the condition holds, for at most 50 frames a second: 12 seconds are 600
    /// steps. It is asked before the first step and once more at the end, so a condition that also
    /// records things must bear being called twice in the same frame.
    /// </summary>
    void Wait(Func<bool> until, float seconds)
    {
        for (var frames = (int)(seconds * 50); frames > 0 && !until(); frames--) host.Step();
        Assert.True(until());
    }
}
