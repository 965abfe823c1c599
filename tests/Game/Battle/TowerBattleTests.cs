/*
 * Plays a floor of the tower in the arena scene, from entering to the result, and checks rewards,
 * leaving, placing and the choice of enemies. Enter fills the party, chooses floor and god, builds
 * the scene and starts it, but returns before the fight: tests that need fighters in place step on
 * until the state is Battle. Results announced by the scene gather in one list, which also shows
 * when none was announced. Some tests then place fighters by hand to force a situation.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The battle for a floor of the tower, from its first moment to its last.</summary>
public sealed class TowerBattleTests : GameTest
{
    readonly List<ArenaResult> results = [];

    [Fact]
    public void AWonFloorPaysForEachMonsterAndForTheTimeLeft()
    {
        var scene = Enter(floor: 2, level: 200);
        var floor = Tower.CurrFloor!.tableFloor!;
        for (var frame = 0; frame < 3000 && results.Count == 0; frame++) host.Step();
        // Read as soon as the result is told; that it is unchanged after running on shows that the
        // clock has stopped.
        var left = scene.CurrentBattleTime;
        host.Run(3);
        Assert.Equal([ArenaResult.Win], results);
        Assert.Equal((ArenaState.BattleFinish, left), (scene.SceneState, scene.CurrentBattleTime));
        Assert.InRange(left, 1, 59);
        // The points grow with the share of the 60 seconds left. With 100 points, 50 percent and
        // 30 seconds left it is 100 * (1 + 0.5 * 30 / 60) = 125.
        Assert.Equal(floor.FloorKillPoint * (1 + K75PAM.Instant.DGodTimeSavePercent / 100.0 * left / 60), Tower.KillPoint, 3);
    }

    [Fact]
    public void WhoeverLeavesHearsNothingMoreAndTheFieldIsClear()
    {
        var scene = Enter(floor: 2, level: 1);
        host.Run(5);
        scene.OnUIForceBattleGiveUp();
        host.Run(1);
        // Giving up sets the result to Lose, but it is not announced, so the list stays empty.
        Assert.Equal((ArenaResult.Lose, 0), (scene.BattleResult, results.Count));
        scene.UI_Close();
        foreach (var kind in Enum.GetValues<K75EntityType>()) Assert.Equal(0, K75EntityManager.Instant.Count(kind));

        // The same scene is opened again and must start afresh, without the old result.
        scene.UI_Open();
        scene.Enter();
        host.Run(3);
        Assert.Equal((ArenaState.Battle, ArenaResult.None), (scene.SceneState, scene.BattleResult));
    }

    /// <summary>The result tells what the monsters have lost, also of somebody who turns back as he comes in.</summary>
    [Fact]
    public void BeforeTheFightNobodyHasLostHealth()
    {
        var scene = Enter(floor: 2, level: 1);
        for (; scene.SceneState != ArenaState.Battle; host.Step()) Assert.Equal(scene.Monsters.SumCurrHP, scene.Monsters.SumTotalHP);
        // Two sums of 0 would be equal as well, so the monsters must have health at all.
        Assert.True(scene.Monsters.SumTotalHP > 1000);
    }

    [Fact]
    public void SomeRoomsSurroundTheParty()
    {
        var scene = Enter(floor: 4, level: 1);
        while (scene.SceneState != ArenaState.Battle) host.Step();
        var (party, monsters) = (scene.Party.ActiveCharacters.Select(knight => knight.GetPosition().X).ToList(), scene.Monsters.ActiveCharacters);
        Assert.Contains(monsters, monster => monster.GetPosition().X < party.Min());
        Assert.Contains(monsters, monster => monster.GetPosition().X > party.Max());
        // Whoever stands left of the whole party looks right, and the others look left, so that
        // everybody faces it.
        Assert.All(monsters, monster => Assert.Equal(monster.GetPosition().X < party.Min(), monster.isLeftToRight()));
    }

    [Fact]
    public void TheGodsSkillsRestByTheClock()
    {
        SampleParty.NobodyFalls();
        ArenaRules.SkillsRestByTheClock(host, Enter(floor: 2, level: 1), Tower.GodSkills);
    }

    /// <summary>A tap on his buttons would come to nothing.</summary>
    [Fact]
    public void AGodWhoFallsIsGoneAtOnce()
    {
        var scene = Enter(floor: 2, level: 1);
        while (scene.SceneState != ArenaState.Battle) host.Step();
        // Shows that the skill can be cast while the god stands, so that the refusal below is due
        // to his fall.
        Assert.True(scene.OnUIGodSpecialSkillCkick(0));
        scene.Party.God!.ActionDamage(null, null, new(1e200));
        host.Step();
        Assert.Null(scene.Party.God);
        Assert.False(scene.OnUIGodSpecialSkillCkick(0));
    }

    /// <summary>Left of the middle places are below 0, and must not count for nearer than his own.</summary>
    [Fact]
    public void AKnightStrikesWhoStandsBesideHim()
    {
        SampleParty.NobodyFalls();
        var scene = Enter(floor: 2, level: 1, 1);
        while (scene.SceneState != ArenaState.Battle) host.Step();
        // From the knight at -450 these are 20, 120 and 240 away. Compared by their distance from
        // the middle, -210 would wrongly seem the nearest.
        float[] places = [-430, -330, -210];
        foreach (var (i, monster) in scene.Monsters.ActiveCharacters.Index())
        {
            // Without a state they stay where they are put; those beyond the three places are sent
            // far off.
            monster.FSM.ChangeState(K75EntityState.None);
            monster.SetPosition(new(i < places.Length ? places[i] : 2000, -150));
        }
        var knight = scene.Party.ActiveCharacters.Single(one => one != scene.Party.God);
        knight.SetPosition(new(-450, -150));
        while (knight.FSM.Enemy == null) host.Step();
        Assert.Same(scene.Monsters.ActiveCharacters[0], knight.FSM.Enemy);
    }

    /// <summary>On his way to an enemy far above him he comes near enough to shoot from his own row, and must not turn back.</summary>
    [Fact]
    public void AnArcherMakesUpHisMindOnce()
    {
        SampleParty.NobodyFalls();
        var scene = Enter(floor: 6, level: 1, 25);
        while (scene.SceneState != ArenaState.Battle) host.Step();
        var archer = scene.Party.ActiveCharacters.Single(knight => knight != scene.Party.God);
        Assert.False(K75CharacterUtil.isMeleeAttack(archer.CharAttr.charData));
        archer.SetPosition(new(-200, -230));
        foreach (var (i, monster) in scene.Monsters.ActiveCharacters.Index())
        {
            monster.FSM.ChangeState(K75EntityState.None);
            monster.SetPosition(new(i == 0 ? 900 : 2300, -110));
        }
        // A turn is a step up or down against the last one. Standing still keeps the last
        // direction, so up, still, down counts as one turn.
        var (height, way, turns) = (archer.GetPosition().Y, 0, 0);
        for (var i = 0; i < 250; i++)
        {
            host.Step();
            var step = Math.Sign(archer.GetPosition().Y - height);
            if (step != 0 && step == -way) turns++;
            (height, way) = (archer.GetPosition().Y, step == 0 ? way : step);
        }
        Assert.InRange(turns, 0, 1); // he may choose anew after a blow
    }

    [Fact]
    public void WhoeverIsThrownIsDrawnByTheRowThatHeHasLeft()
    {
        var scene = Enter(floor: 6, level: 1);
        while (scene.SceneState != ArenaState.Battle) host.Step();
        K75EntityManager.Instant.Chance = new FixedChance { Draw = 0 }; // which throws everybody
        var (front, behind) = (scene.Monsters.ActiveCharacters[0], scene.Monsters.ActiveCharacters[1]);
        behind.FSM.ChangeState(K75EntityState.None);
        // The lower row is nearer to the viewer, so the one at -230 is drawn before the one at
        // -210.
        front.SetPosition(new(2000, -230));
        behind.SetPosition(new(2000, -210));
        front.ActionDamage(null, null, new(1e300));
        host.Run(0.3f);
        // Makes sure that he is high in the air; by his height alone he would now be drawn behind
        // the other.
        Assert.True(front.GetPosition().Y > behind.GetPosition().Y + 50);
        Assert.True(front.SortingOrder > behind.SortingOrder);
    }

    /// <summary>Hounds can't fly. They run from whoever strikes them from above, once nobody is left on the ground.</summary>
    [Fact]
    public void NobodyGetsAtThoseWhoFlyFromNearBy()
    {
        SampleParty.NobodyFalls();
        var scene = Enter(floor: 6, level: 1, 2, 29, 53);
        while (scene.SceneState != ArenaState.Battle) host.Step();
        // The god is removed, so that only the flying knights remain as targets.
        scene.Party.God!.ActionDamage(null, null, new(1e300));
        HashSet<K75EntityState> states = [];
        for (var i = 0; i < 400; i++, host.Step()) states.UnionWith(scene.Monsters.ActiveCharacters.Select(monster => monster.FSM.State));
        Assert.Contains(K75EntityState.BackAway, states);
        // Full health shows that nothing on the ground has hit them in all those frames.
        Assert.All(scene.Party.ActiveCharacters, knight => Assert.True(knight.isAirEntity() && knight.CharAttr.currHp == knight.CharAttr.totalHp));
    }

    /// <summary>
    /// The listener is added before the scene is entered, so that no result can be missed.
    /// </summary>
    DGodScene Enter(int floor, int level, params int[] knights)
    {
        SampleParty.Fill(stage: 60, level, knights);
        Tower.Net_rs_dgod_info(new() { floorindex = floor, godlevel = 1, remainseason = 1000 });
        Tower.SetSelectGod(CharacterArea.VELISHRY);
        var scene = host.Layouts.Find("GUI/Scene/DGodScene.prefab")!.Build(host.SceneRoot).Get<DGodScene>()!;
        scene.BattleResultNotice.Add(results.Add);
        host.Step();
        scene.Enter();
        return scene;
    }
}
