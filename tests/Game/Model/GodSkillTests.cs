/*
 * Checks a god's skills, transformation and extra skills through the shared Characters and Journey
 * models. xUnit builds the class anew for each case, so the constructor runs first every time: it
 * fills the tables, sends the replies that list the characters and the party, and then selects the
 * god. That order matters, as each step names numbers brought in by the one before. The tests then
 * push time on with Journey.UpdateFrame and read back events, gauges and queues.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CharacterArea;
using static Hourgate.Game.ExSkillCharacterGroupType;

namespace Hourgate.Tests.Game;

/// <summary>A god of the fae with two skills, of which one is locked, and knights of several peoples.</summary>
public sealed class GodSkillTests : IDisposable
{
    const int Hero = 10001, God = 12000, Quake = 1, Storm = 2, Extra = 100;

    readonly TestTables tables = new();

    public GodSkillTests()
    {
        // Quake's active levels begin at 1 and Storm's at 5. The god comes with promotion level 1,
        // and the tests then find slot 0 alone ready.
        tables.Put(
            new BS_BASE_SPECIAL_SKILL { Index = Quake, ASysCoolTime = 30, AEffectActiveLevel_Raw = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] },
            new BS_BASE_SPECIAL_SKILL { Index = Storm, ASysCoolTime = 30, AEffectActiveLevel_Raw = [5, 6, 7, 8, 9, 10, 11, 12, 13, 14] },
            new BS_BASE_SPECIAL_SKILL { Index = Extra },
            new BS_BASE_SPECIAL_SKILL { Index = Extra + 1 });
        // The knights differ in what decides about extra skills: 1 shares people and group with
        // the god, 2 is of another people, 3 too but with NO_GROUP, 4 has NONE, and 5 is like 1
        // but stays out of the party.
        tables.Put(
            new BS_BASE_CHARACTER { Index = Hero, Type = CharacterType.HERO },
            new BS_BASE_CHARACTER { Index = God, Type = CharacterType.GOD, Area = VELISHRY, SpecialSkills = [Quake, Storm, 0], ExSpecialSkillIndex = Extra + 1, ExSpecialSkillActiveType = SAME_GROUP },
            Knight(1, VELISHRY, SAME_GROUP), Knight(2, HUMAN, SAME_GROUP), Knight(3, HUMAN, NO_GROUP), Knight(4, VELISHRY, ExSkillCharacterGroupType.NONE), Knight(5, VELISHRY, SAME_GROUP));
        int[] rows = [1, 2, 3, 4, 5, Hero, God];
        // Serial and table index are the same number here, so serial 1 finds the knight of row 1.
        Characters.Net_rs_char_list(new()
        {
            serialnos = [.. rows.Select(row => (long)row)], tableindexs = [.. rows], dragonstonelevels = [.. rows], goldlevels = [.. rows], promolevels = [.. rows.Select(_ => (sbyte)1)],
            soulstonecounts = [.. rows], transcendencelevel = [.. rows], awakeninglevels = [.. rows.Select(_ => (sbyte)0)], mountedrunes = [[.. rows]],
        });
        Characters.Net_rs_knight_party(new() { partytype = 1, partymembercount = 5, serialno = [1, 2, 3, 4] });
        // The choice counts from zero, hence the area less one.
        Characters.SetSelectGod((int)VELISHRY - 1);
        Journey.ChangeScene(SceneType.LobbyScene);
    }

    public void Dispose() => tables.Dispose();

    [Theory]
    [InlineData(0, 0, 30)]
    [InlineData(-20, 50, 12)]
    [InlineData(-20, 95, 2.4f)] // a tenth always stays
    public void SkillsRestAfterTheirUse(float level, double items, float rest)
    {
        Characters.GodCharData!.godSkillCooltimeReduce = level;
        // The total counts from 100, so 150 takes half off. The two reductions multiply: 30 x 0.8
        // x 0.5 = 12. At 95 the items' factor stops at 0.1 instead of 0.05: 30 x 0.8 x 0.1 = 2.4.
        K75SysEffectManager.Instant.AccountTotal.SetFinalValue(SysEffectType.REDUCE_INFLUENCE_SKILL_COOLTIME, 100 + items);
        List<(int, float)> used = [];
        Journey.ml_use_god_special_skill.Add((skill, seconds) => used.Add((skill, seconds)));
        Assert.Equal([0], Ready());
        // Slots, not skill numbers: -1 and 3 lie outside the three slots and 2 holds no skill, so
        // these three raise no event.
        foreach (var skill in (int[])[0, -1, 2, 3]) Journey.UseGodSpecialSkill(skill);
        Assert.Equal([(0, rest)], used);
        Journey.UpdateFrame(rest / 4);
        // The fill is the share still to wait, so it falls from 1 to 0.
        Assert.Equal(0.75f, Journey.GodSkills.GetGodSpecialSkillFillAmount(0), 1e-5f);
        Assert.Empty(Ready());
        Journey.UpdateFrame(rest);
        Assert.Equal([0], Ready());

        static IReadOnlyList<int> Ready() => Journey.GodSkills.GetValidGodSpecialSkill(Characters.GodCharData);
    }

    [Fact]
    public void TheGodOfTheRoadLeavesForTheTowerButItsGaugeStays()
    {
        List<bool> told = [];
        Journey.ml_god_transformation_status.Add(told.Add);
        Journey.ProcGodTransformation();
        Journey.UpdateFrame(1);
        Assert.Equal([true], told);
        // Set while the god is there, so that it must come through the forced end. The way to the
        // tower and back mustn't tell of that end a second time.
        Journey.GodStoneCore = 50;
        Journey.DGodForceDisableGod();
        Journey.BattleType = K75BattleType.DGodBattle;
        Journey.UpdateFrame(1);
        Journey.BattleType = K75BattleType.MainBattle;
        Journey.UpdateFrame(1);
        Assert.Equal([true, false], told);
        Assert.Equal((50, 0), (Journey.GodStoneCore, Journey.GodTransTime));
    }

    /// <summary>The god's own is cast by the hero.</summary>
    [Fact]
    public void AFullGaugeGivesExtraSkillsToThoseWhomTheGodLeads()
    {
        K75PAM.Instant.ExSkillPointMax = 10;
        Journey.SetExSkillPointAdd(9);
        Assert.Equal([0, 0, 0, 0, 0, 0], Waiting());
        // 9 + 3 = 12 fills the gauge of 10 once and carries 2 over; the 8 added below fill it
        // again.
        Journey.SetExSkillPointAdd(3);
        Assert.Equal((2, Extra + 1), (Journey.GetExSkillPoint(), Characters.heroCharData.tableExSpecialSkill.Peek().Index));
        Assert.Equal([1, 0, 1, 0, 0, 1], Waiting());
        Journey.SetExSkillPointAdd(8);
        Assert.Equal([2, 0, 2, 0, 0, 2], Waiting());

        // The first knight casts his; the others haven't begun.
        var cast = Characters.FindCharacterFromSerialId(1)!.charExSpecialSKill;
        (cast.aSysCoolTimeFlag, cast.aSysCoolTime, cast.prioritySpawn) = (true, 2, true);
        // The cast has 2 seconds to run: the skill stays in the queue during the first and leaves
        // it with the second, which also resets both flags.
        Journey.UpdateFrame(1);
        Assert.Equal([2, 0, 2, 0, 0, 2], Waiting());
        Journey.UpdateFrame(1);
        Assert.Equal([1, 0, 2, 0, 0, 2], Waiting());
        Assert.False(cast.aSysCoolTimeFlag || cast.prioritySpawn);

        // No god of this people is in the tables. The change empties the queues, even that of
        // knight 3, who needed no group.
        Characters.SetSelectGod((int)HUMAN - 1);
        Assert.Equal([0, 0, 0, 0, 0, 0], Waiting());

        static IEnumerable<int> Waiting() =>
            Enumerable.Range(1, 5).Select(serial => Characters.FindCharacterFromSerialId(serial)!).Append(Characters.heroCharData).Select(one => one.tableExSpecialSkill.Count);
    }

    static BS_BASE_CHARACTER Knight(int index, CharacterArea people, ExSkillCharacterGroupType group) =>
        new() { Index = index, Type = CharacterType.UNIT, Area = people, ExSpecialSkillIndex = Extra, ExSpecialSkillActiveType = group };
}
