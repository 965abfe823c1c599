/*
 * Runs the main battle scene frame by frame and checks how battles begin, end and follow each
 * other, and how fighters behave in between. A test calls Open, which fills the party, builds the
 * scene and waits for the battle; then it changes the field, with Fell for a gate or Kill for
 * fighters, and lets the host run on. Scene and the journey are shared state, so settings that a
 * battle reads as it starts must be made before it starts.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.K75BattleType;

namespace Hourgate.Tests.Game;

/// <summary>The scene behind the lobby, from one battle to the next.</summary>
public sealed class StageTests : GameTest
{
    static MBattleScene Scene => MBattleScene.Instant!;

    /// <summary>
    /// A win leads from 12 to 13 and a loss to 11. If both gates have fallen, the loss counts.
    /// Below stage 1 there is nothing, so a loss there repeats it.
    /// </summary>
    [Theory]
    [InlineData(12, false, true, 13)]
    [InlineData(12, true, false, 11)]
    [InlineData(12, true, true, 11)]
    [InlineData(1, true, false, 1)]
    public void AWonStageLeadsOnAndALostOneBack(int stage, bool myGateFalls, bool theirsFalls, int next)
    {
        Open(stage);
        if (myGateFalls) Fell(Scene.Group.MyGroupAttr);
        if (theirsFalls) Fell(Scene.Group.EnemyGroupAttr);
        Until(MBSceneState.BattleIn);
        Assert.Equal(next, Journey.PlayStage);
        Until(MBSceneState.Battle);
        // The new battle must start with both gates whole, or it would end at once.
        Assert.False(Scene.Group.isBattleFinish(out _));
    }

    /// <summary>Both once the field is dark, and no screen may undo it.</summary>
    [Fact]
    public void ARebirthOutweighsTheBattleAndAChosenStageItsGain()
    {
        // The win alone would lead to 61, but the rebirth sets 43. In the second half a win at 43
        // would lead to 44, but the stage chosen meanwhile, 30, is neither replaced nor raised by
        // one.
        Open(60);
        Fell(Scene.Group.EnemyGroupAttr);
        Journey.Net_rs_warrior_rebirth(new() { newlevel = 2, stageno = 43 });
        Scene.ProcRebirth();
        Until(MBSceneState.BattleIn);
        Assert.Equal(43, Journey.PlayStage);

        Until(MBSceneState.Battle);
        Fell(Scene.Group.EnemyGroupAttr);
        Journey.PlayStage = 30;
        Until(MBSceneState.BattleIn);
        Assert.Equal(30, Journey.PlayStage);
    }

    /// <summary>
    /// A win adds 1 and the leap comes on top: from 46 a leap of 2 gives 46 + 1 + 2 = 49. From 47
    /// it may land on 50 exactly. From 48 it would come to 51, past the boss, and is then dropped
    /// as a whole, not shortened: the result is 49.
    /// </summary>
    [Theory]
    [InlineData(1, 46, 48)]
    [InlineData(2, 46, 49)]
    [InlineData(2, 47, 50)]
    [InlineData(1, 48, 50)]
    [InlineData(2, 48, 49)]
    [InlineData(1, 49, 50)]
    [InlineData(2, 50, 51)]
    [InlineData(1, 50, 52)]
    public void NobodyLeadsPastABoss(int leap, int stage, int next)
    {
        PlayerSetting.Instant.ServerType = PlayerSetting.ServerTypes.Test; // the live server takes no leap of two
        Open(stage, 24);
        var ulfar = Characters.Knights.First();
        // The value of the fifth promotion is overwritten with the leap of the case, and the
        // knight is raised to that promotion so that it applies.
        ulfar.promotionLv = 5;
        ulfar.Promotions!.At(5)!.Value = leap;
        // A draw of 0 lets the chance of the leap succeed, so the result depends on the stage
        // alone.
        K75EntityManager.Instant.Chance = new FixedChance { Draw = 0 };
        Fell(Scene.Group.EnemyGroupAttr);
        Until(MBSceneState.BattleIn);
        Assert.Equal(next, Journey.PlayStage);
    }

    /// <summary>Those who lead past stages, on the server that players are on.</summary>
    [Theory]
    [InlineData(22)]
    [InlineData(24)]
    public void ALeapIsAsLongAsItIsSaidToBe(int knight)
    {
        PlayerSetting.Instant.ServerType = PlayerSetting.ServerTypes.Live;
        Open(46, knight);
        Characters.Knights.First().promotionLv = 2;
        K75EntityManager.Instant.Chance = new FixedChance { Draw = 0 };
        var promised = 0;
        // Must listen before the gate falls, since the leap is told as the stage changes. What it
        // promises is then held against the stage reached: 1 promised means 48.
        ReferenceManager.Instant.SkipStage.Add(leader => promised = (int)leader.StageJump.Stages);
        Fell(Scene.Group.EnemyGroupAttr);
        Until(MBSceneState.BattleIn);
        // The first part fails the case if no leap was told; otherwise a plain step to 47 would
        // pass with 0 promised.
        Assert.Equal((true, 47 + promised), (promised > 0, Journey.PlayStage));
    }

    /// <summary>
    /// At the last stage a win keeps the stage, and a leap must not even be announced, though the
    /// draw would grant it.
    /// </summary>
    [Fact]
    public void NobodyLeapsBeyondTheEndOfTheRoad()
    {
        var last = K75PAM.Instant.MBMaxStageCount;
        Open(last, 22);
        Characters.Knights.First().promotionLv = 2;
        K75EntityManager.Instant.Chance = new FixedChance { Draw = 0 };
        ReferenceManager.Instant.SkipStage.Add(_ => Assert.Fail("a leap was told"));
        Fell(Scene.Group.EnemyGroupAttr);
        Until(MBSceneState.BattleIn);
        Assert.Equal(last, Journey.PlayStage);
    }

    /// <summary>
    /// The order is drawn by chance, so twenty seeds are tried: even ones at stage 50, which has a
    /// boss, odd ones at 49, which has none. From seed 10 on the last knight has priority.
    /// </summary>
    [Fact]
    public void EachSideEntersInItsOrder()
    {
        Open(50);
        var came = new List<K75CharacterAttr>();
        K75UIActionManager.Instant.spawn_action.Add(entity => came.Add(((K75Character)entity).CharAttr));
        var urgent = Characters.Knights.Last();
        for (var seed = 0; seed < 20; seed++)
        {
            (Journey.PlayStage, urgent.charExSpecialSKill.prioritySpawn) = (seed % 2 == 0 ? 50 : 49, seed > 9);
            K75EntityManager.Instant.Chance = new(seed);
            // Emptied before the battle starts anew, so that the list holds this battle's arrivals
            // from the first one on.
            came.Clear();
            Scene.ChangeBattleType(MainBattle);
            Until(MBSceneState.Battle);
            host.Run(3);
            // Six are taken on our side, since whoever falls and returns would be listed again
            // behind them. The monsters' list is read only at its start.
            var (mine, theirs) = (came.Where(one => one.myChar).Take(6).ToList(), came.Where(one => !one.myChar).ToList());
            Assert.Equal(6, mine.Select(one => one.charData).Distinct().Count());
            if (seed > 9) Assert.Same(urgent, mine[0].charData);
            else Assert.NotEqual(CharacterType.HERO, mine[5].charData.characterType);
            Assert.Equal(seed % 2 == 0, theirs[0].monsterGrade == StageMonsterGrade.BOSS);
            Assert.All(theirs.Take(2), one => Assert.False(K75CharacterUtil.isAirCharacter(one.charData)));
        }
    }

    /// <summary>
    /// A knight is felled by exactly the health he has left, is gone from the field, and is back
    /// after his respawn time.
    /// </summary>
    [Fact]
    public void TheFallenReturnOnTheRoad()
    {
        K75PAM.Instant.MBTimeStoneLoseCount = 1000;
        Open(60);
        host.Run(1);
        var side = Scene.Group.MyGroupAttr;
        var knight = side.ActiveCharacters.First(one => one.CharAttr.charData.characterType == CharacterType.UNIT);
        knight.ActionDamage(null, null, knight.CharAttr.currHp);
        host.Run(2);
        Assert.DoesNotContain(knight, side.ActiveCharacters);
        // Battle time runs faster than the host's by the speed weight, so the wait is divided by
        // it: at a weight of 2 half the time is enough.
        host.Run(K75PAM.Instant.MBMyCharRespawnTime / K75PAM.Instant.MBDefaultSpeedWeight);
        Assert.Contains(knight, side.ActiveCharacters);
        // He must come back as the same pooled figure; a second one for the same data would show
        // here as 2.
        Assert.Equal(1, side.PoolCharacters.Count(one => one.CharAttr.charData == knight.CharAttr.charData));
    }

    /// <summary>Here the gates bear more than anybody can do in that time; else those who come back may keep the others from them.</summary>
    [Theory]
    [InlineData(12, 13)]
    [InlineData(700, 699)]
    public void WhoeverIsDrivenBackLosesABattleWithoutEnd(int stage, int next)
    {
        (K75PAM.Instant.MBTimeStoneLoseCount, K75PAM.Instant.MBDefaultSpeedWeight) = (100_000, 10);
        Open(stage);
        // After 55 the battle still goes on, and by 61 it is decided, so its limit lies between.
        // The party wins at stage 12 and loses at 700, with both gates standing.
        host.Run(55);
        Assert.Equal((MBSceneState.Battle, stage), (Scene.SceneState, Journey.PlayStage));
        host.Run(6);
        Assert.Equal(next, Journey.PlayStage);
    }

    /// <summary>He casts it at once, beside the blow, which must still find whom it was for.</summary>
    [Fact]
    public void AnExtraSkillRobsNoBlowOfItsTarget()
    {
        K75PAM.Instant.MBTimeStoneLoseCount = 1;
        Open(12, 17);
        host.Run(1);
        var (knight, gate) = (Scene.Group.MyGroupAttr.ActiveCharacters.Single(one => one.CharAttr.charData.characterType == CharacterType.UNIT), Scene.Group.EnemyGroupAttr.TimeStone!);
        // With the queue emptied and the others killed, the gate is the one enemy left for the
        // knight to turn to.
        Scene.Group.EnemyGroupAttr.SpawnQueue.Clear();
        Kill(Scene.Group.EnemyGroupAttr.ActiveCharacters);
        knight.SetPosition(gate.GetPosition() - new Vec3(120, 0));
        while (knight.FSM.Enemy != gate) host.Step();
        Assert.False(gate.isDie());
        // Queued just when he has turned to the gate, so that the extra skill comes in the middle
        // of his normal attack.
        knight.CharAttr.charData.tableExSpecialSkill.Enqueue(CSpecialSkill_Manager.Instance.GetInfoList()[0]);
        host.Step();
        // The cooldown runs after a single step, which shows that the skill was cast at once. The
        // blow already begun then has 40 frames to bring down the gate, for which one hit
        // suffices.
        Assert.True(knight.CharAttr.charData.charExSpecialSKill.aSysCoolTimeFlag);
        for (var frames = 0; frames < 40 && !gate.isDie(); frames++) host.Step();
        Assert.True(gate.isDie());
    }

    /// <summary>The hero casts for his god whatever he does: here he is still on his way.</summary>
    [Fact]
    public void AutomaticSkillsComeAsSoonAsTheyAreWorthIt()
    {
        Open(60);
        while (Scene.Group.EnemyGroupAttr.ActiveCharacters.Count(enemy => !enemy.isAirEntity()) < 4) host.Step();
        // Switched on only when four enemies stand on the ground, so that the skill is worth
        // casting from the first moment.
        Journey.IsAutoGodTrans = true;
        var (hero, cast) = (Scene.Group.FindMyK75Character(Characters.heroCharData.serialId)!, false);
        // Set far back, so that he is still walking when the cast comes; the state is asserted
        // together with it.
        hero.SetPosition(new(-200, hero.GetPosition().Y));
        K75UIActionManager.Instant.damage_action_event.Add(blow => cast |= blow.Source == hero && blow.Skill == K75SkillType.Special1);
        for (var frames = 0; frames < 100 && !cast; frames++) host.Step();
        Assert.Equal((K75EntityState.Move, true), (hero.FSM.State, cast));
    }

    /// <summary>Five blows drive the hero back, but not those that only came his way.</summary>
    [Theory]
    [InlineData(true, K75EntityState.BackAway)]
    [InlineData(false, K75EntityState.Move)]
    public void TheHeroBacksAwayFromWhatIsMeantForHim(bool isForHim, K75EntityState state)
    {
        Open(12);
        while (Scene.Group.EnemyGroupAttr.ActiveCharacters.Count == 0 || Scene.Group.MyGroupAttr.ActiveCharacters.Count < 6) host.Step();
        var hero = Scene.Group.FindMyK75Character(Characters.heroCharData.serialId)!;
        var blow = new K75EntityDamageStuff();
        // The second argument is whom the blow was meant for. With null it still hurts the hero,
        // but must not count towards driving him back.
        blow.Assign(Scene.Group.EnemyGroupAttr.ActiveCharacters[0], isForHim ? hero : null, new(K75SkillType.Normal, Id: 1));
        hero.FSM.ChangeState(K75EntityState.Move);
        for (var i = 0; i < 5; i++) hero.ActionDamage(blow.Owner, blow, BigDecimal.ONE);
        Assert.Equal(state, hero.FSM.State);
    }

    /// <summary>Some go nearer than they must, so that nobody hides them. Nobody strikes farther than he can.</summary>
    [Fact]
    public void NobodyReachesFartherThanHisWindowSays()
    {
        Open(12);
        Dictionary<K75Character, K75EntityState> before = [];
        var blows = 0;
        for (var i = 0; i < 1500; i++, host.Step())
            foreach (var fighter in Scene.Group.MyGroupAttr.ActiveCharacters.Concat(Scene.Group.EnemyGroupAttr.ActiveCharacters))
            {
                // Only the frame in which a fighter enters the attack is measured. Later in the
                // same attack the enemy may have moved away, which is no fault of his reach.
                if (fighter.FSM.State == K75EntityState.Attack && before.GetValueOrDefault(fighter) != K75EntityState.Attack && fighter.FSM.Enemy is { } enemy && !K75BattleLogic.isDie(enemy))
                {
                    blows++;
                    // The window is 1.3 times the attack distance, and 10 more are allowed for
                    // movement within the frame: a distance of 100 permits up to 140.
                    Assert.InRange(fighter.GetDistanceBodyExclude(enemy, MainBattle), 0, 1.3f * fighter.CharAttr.charData.table!.AttackDistance + 10);
                }
                before[fighter] = fighter.FSM.State;
            }
        // Without enough blows the range check above would prove nothing.
        Assert.True(blows > 50);
    }

    /// <summary>Also when he sneaks off, whom nobody sees.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThePictureGlidesToWhoIsFirstNow(bool sneaks)
    {
        K75PAM.Instant.MBTimeStoneLoseCount = 1000;
        Open(12);
        host.Run(2);
        Scene.Group.EnemyGroupAttr.SpawnQueue.Clear();
        Kill(Scene.Group.EnemyGroupAttr.ActiveCharacters);
        var (party, root) = (Scene.Group.MyGroupAttr.ActiveCharacters, Scene.objRoot!);
        // Places are set at 250, 190, 130 and so on, so that the first in the list is also the
        // foremost.
        foreach (var (place, knight) in party.Index()) knight.SetPosition(knight.GetPosition().WithX(250 - 60 * place));
        host.Run(1);
        var first = party[0];
        // The picture follows by moving the root against him: if he stands at 250, the root lies
        // at -250.
        Assert.Equal(-first.GetPosition().X, root.Position.X, 1);
        if (sneaks) Hide(first);
        else first.ActionDamage(null, null, first.CharAttr.currHp);
        for (var i = 0; i < 50; i++)
        {
            var before = root.Position.X;
            host.Step();
            // A jump to the next knight would show as one big step; at most 10 in a frame counts
            // as gliding.
            Assert.InRange(Math.Abs(root.Position.X - before), 0, 10);
        }
        // A hidden knight may still be in the list, so he is left out by comparison and not by
        // place.
        Assert.Equal(-party.First(knight => knight != first).GetPosition().X, root.Position.X, 1);
    }

    /// <summary>
    /// His state stays Move while he waits; only the figure changes from "move" to "idle". That he
    /// got beyond his start shows that he walked first and was stopped by the guard.
    /// </summary>
    [Fact]
    public void WhoSneaksStandsStillWhereAnEnemyBarsHisWay()
    {
        Open(12);
        host.Run(2);
        var thief = Scene.Group.MyGroupAttr.ActiveCharacters.First(knight => K75CharacterUtil.isMeleeAttack(knight.CharAttr.charData) && !knight.isAirEntity());
        var guard = Scene.Group.EnemyGroupAttr.ActiveCharacters.First(enemy => !enemy.isAirEntity());
        Hide(thief);
        thief.FSM.ChangeState(K75EntityState.Move);
        var (start, figure) = (thief.GetPosition().X, thief.Spine!.GetSkeletonAnimation()!);
        Assert.Equal("move", figure.Animation);
        for (var i = 0; i < 150 && figure.Animation == "move"; i++)
        {
            // Put back in each frame, or the guard would walk off and the distance would not be
            // that of a standing enemy.
            guard.SetPosition(guard.GetPosition().WithX(start + 300));
            host.Step();
        }
        Assert.Equal((K75EntityState.Move, "idle", true), (thief.FSM.State, figure.Animation, thief.GetPosition().X > start));
    }

    /// <summary>Two must still walk to the gate; one left alone needn't.</summary>
    [Fact]
    public void ADungeonIsWonWhenOneIsLeft()
    {
        K75PAM.Instant.MBTimeStoneLoseCount = 1000; // whoever gets that far must not decide it
        Open(12);
        OpenDungeon();
        host.Run(8);
        // Killing is repeated until the queue is empty too, since new monsters come in while Kill
        // lets the host run.
        var (mine, theirs) = (Scene.Group.MyGroupAttr, Scene.Group.EnemyGroupAttr);
        while (theirs.ActiveCharacters.Count > 0 || theirs.SpawnQueue.Count > 0) Kill(theirs.ActiveCharacters);
        Assert.True(mine.ActiveCharacters.Count > 1);
        Assert.False(Scene.Group.isBattleFinish(out _));
        Kill(mine.ActiveCharacters[1..]);
        Assert.Equal(MBSceneState.BattleOut, Scene.SceneState);
    }

    /// <summary>Nobody is left to reach a gate.</summary>
    [Theory]
    [InlineData(true, K75MBResult.Win)]
    [InlineData(false, K75MBResult.Fail)]
    public void ADuelIsLostByWhoDiesOutFirst(bool theyFirst, K75MBResult result)
    {
        Open(12);
        var rival = new K75CharacterData();
        rival.SetForm(SampleParty.Knight(1).table!);
        rival.mainStat.totalHp = new(1e9); // no last arrow fells him
        Duels.DicOpponentCharacterData.Add(0, rival);
        Scene.ChangeBattleType(PvPBattle);
        Until(MBSceneState.Battle);
        host.Run(2.5f); // until all have come
        var (mine, theirs) = (Scene.Group.MyGroupAttr.ActiveCharacters, Scene.Group.EnemyGroupAttr.ActiveCharacters);
        // Five of ours come to a duel, against the single rival set above. The count makes sure
        // that nobody arrives after the killing has begun.
        Assert.Equal((5, 1), (mine.Count, theirs.Count));
        Kill(theyFirst ? theirs : mine);
        // One side dying out does not end the duel yet; when the other is gone too, the side that
        // went first has lost.
        Assert.False(Scene.Group.isBattleFinish(out _));
        Kill(theyFirst ? mine : theirs);
        Assert.True(Scene.Group.isBattleFinish(out var end));
        Assert.Equal(result, end);
    }

    /// <summary>Nobody may strike while the battle pauses.</summary>
    [Fact]
    public void APausedBattleStandsStillAlsoAfterItWasHidden()
    {
        Open(12);
        host.Run(3);
        Journey.PauseGame();
        host.Step();
        // Hiding and showing the scene switches its nodes off and on, which must not set the
        // figures going again.
        foreach (var shown in new[] { false, true })
        {
            Scene.Node.SetActive(shown);
            host.Step();
        }
        var party = Scene.Group.MyGroupAttr.ActiveCharacters;
        // Assert.All passes on an empty list, so the party is checked first.
        Assert.NotEmpty(party);
        Assert.All(party, knight => Assert.Equal(0, knight.Spine!.GetSkeletonAnimation()!.TimeScale));
    }

    /// <summary>It is dark whenever the field changes, at any speed, and never during the battle.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCurtainHidesTheChange(bool isFast)
    {
        Open(12);
        if (isFast) Journey.ProcGameSpeed6X();
        host.Run(1);
        var curtain = host.Find("Curtain")!.Get<UISprite>()!;
        Assert.True(curtain.Alpha <= 0);
        Fell(Scene.Group.EnemyGroupAttr);
        Until(MBSceneState.BattleOut);
        // At normal speed the curtain has hardly begun to close in this frame. At the faster speed
        // it may already be further, so nothing is asserted of it.
        if (!isFast) Assert.InRange(curtain.Alpha, 0, 0.1f);
        Until(MBSceneState.BattleIn);
        Assert.InRange(curtain.Alpha, 0.8f, 1);
    }

    /// <summary>
    /// The party is filled before the scene is built, because the scene starts its battle from it.
    /// Without knights given, SampleParty chooses them.
    /// </summary>
    void Open(int stage, params int[] knights)
    {
        SampleParty.Fill(stage, level: 60, knights);
        host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot);
        host.Step();
        Until(MBSceneState.Battle);
    }

    /// <summary>
    /// Floor and dungeon are set before the battle type changes, as the new battle is made from
    /// them.
    /// </summary>
    void OpenDungeon()
    {
        var floor = CDungeonFloorData_Manager.Instance.GetInfoList()[0];
        (Journey.PlayDungeonStage, Dungeons.PlayDungeonInfoIndex) = (floor.Index, floor.DungeonInfoIndex);
        Scene.ChangeBattleType(DungeonBattle);
        Until(MBSceneState.Battle);
    }

    /// <summary>
    /// Steps until the scene is in that state and fails after 200 frames instead of hanging. If the
    /// state is there already, it returns without a step.
    /// </summary>
    void Until(MBSceneState state)
    {
        for (var frames = 0; Scene.SceneState != state; frames++)
        {
            Assert.True(frames < 200, $"never came to {state}");
            host.Step();
        }
    }

    /// <summary>
    /// Works on a copy, since the dead leave the list that callers pass. Health is set to zero
    /// first, so that even a blow of 1 kills; then the host runs until they are off the field.
    /// </summary>
    void Kill(IEnumerable<K75Character> fighters)
    {
        foreach (var fighter in fighters.ToList())
        {
            fighter.CharAttr.currHp = default;
            fighter.ActionDamageOfTime(BigDecimal.ONE);
        }
        host.Run(2);
    }

    static void Hide(K75Character knight) =>
        K75BattleLogicDamage.ApplySkillBenefitBuff(knight, new(CSysEffect_Manager.Instance.GetInfoList().First(effect => effect.SysType == SysEffectType.HIDE), 60, 1));

    /// <summary>
    /// The blows carry no damage: a gate falls by their number, so the loop ends however many it is
    /// set to bear.
    /// </summary>
    static void Fell(MBattleK75CharGroupAttr side)
    {
        while (!side.TimeStone!.isDie()) side.TimeStone.ActionDamage(null, null, default);
    }
}
