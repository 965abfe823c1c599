/*
 * Checks how K75MonsterModel sets up the enemies of a stage, a dungeon floor or a duel. Tests
 * change the table rows first, with Put or directly, then call one of the Allocate methods, which
 * reads the rows and replaces the enemies of the call before. The outcome is read from
 * DicSerialMonster, Groups and StageBuffs, or through First and Stat, which look up a group's
 * first monster.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75MonsterModelTests : GameTest
{
    const int Nobody = 77;

    static K75MonsterModel Model => Models.mlMonster;
    /// <summary>
    /// Tests write into this row, and the model must find the changes there, so both rely on the
    /// table handing out the same object.
    /// </summary>
    static BS_BASE_STAGE_INFO Stage => CStageInfo_Manager.Instance.GetInfo(1)!;
    /// <summary>
    /// Read anew from the first group at each use, so whatever Put writes has to keep this monster
    /// in front.
    /// </summary>
    static int Slime => Stage.stageMonsterInfo[0].MonsterIndex;

    [Fact]
    public void SerialsAreNewEachTimeAndPlacesAreThoseOfTheTable()
    {
        // The first group gives 2, unknown row 77 none, 12 are cut to 10 with a complaint, and -1
        // gives none: 12 monsters in all.
        Put(Monsters(Slime, 2), Monsters(Nobody, 3), Monsters(Slime, 12), Monsters(Slime, -1));
        Model.AllocateStageIndex(1);
        Assert.Contains("found 12", Assert.Single(complaints));
        complaints.Clear();
        Assert.Equal(Enumerable.Range(30_000_000, 12), Model.DicSerialMonster.Keys.Select(serial => (int)serial));
        // The unknown group leaves a gap: the slimes after it stay in group 2 and don't move up to
        // 1.
        Assert.Equal([0, 0, 2], Model.Groups.Take(3).Select(entry => entry.Group));
        Assert.Same(Model.FindCharacterFromSerialId(30_000_001), Model.Groups[1].Monster);

        var floor = CDungeonFloorData_Manager.Instance.GetInfoList()[0];
        Model.AllocateDungeonIndex(floor.Index);
        // Numbering goes on from the last serial, 30,000,011, and the stage's monsters are gone.
        Assert.Equal(30_000_012, Model.DicSerialMonster.Keys.First());
        // Bosses follow the ordinary groups, so the first one's group number is the count of
        // those.
        var boss = First(floor.MonsterInfo.Length);
        Assert.Equal((floor.BossInfo[0].BossIndex, floor.BossInfo[0].BossScale), (boss.tableIndex, boss.scale));

        var rival = new K75CharacterData();
        // Key 5 goes in before key 2, and the second opponent is found in group 1: groups count
        // the opponents in turn and ignore their keys. The objects themselves are used, not
        // copies.
        Duels.DicOpponentCharacterData.Add(5, new());
        Duels.DicOpponentCharacterData.Add(2, rival);
        Model.AllocatePvPIndex();
        Assert.Equal(2, Model.DicSerialMonster.Count);
        Assert.Same(rival, First(1));
        Assert.Same(rival, Model.FindCharacterFromSerialId(rival.serialId));
    }

    /// <summary>
    /// 0 means no buff and keeps the full value. Positive numbers are plain percent, even 5, which
    /// gives 0.05, while -50 gives a tenth.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(100, 1)]
    [InlineData(150, 1.5)]
    [InlineData(5, 0.05)]
    [InlineData(-50, 0.1)]
    public void BuffsArePercentOfWhatItsLevelGives(int buff, double factor)
    {
        // The first group stays without buffs as the measure. The second gets damage only and the
        // third health only, so a mix-up of the two would show.
        Put(Monsters(Slime, 1), Monsters(Slime, 1), Monsters(Slime, 1));
        (Stage.stageMonsterInfo[1].MonsterDamageBuff, Stage.stageMonsterInfo[2].MonsterHPBuff) = (buff, buff);
        Model.AllocateStageIndex(1);
        var (plain, fierce, hardy) = (Stat(0), Stat(1), Stat(2));
        Assert.True(plain.totalDamage > new BigDecimal(CCharacter_Manager.Instance.GetInfo(Slime)!.Damage)); // it is of level 50
        Assert.Equal((factor, 1), (Ratio(fierce.totalDamage, plain.totalDamage), Ratio(fierce.totalHp, plain.totalHp)));
        Assert.Equal((1, factor), (Ratio(hardy.totalDamage, plain.totalDamage), Ratio(hardy.totalHp, plain.totalHp)));

        static double Ratio(BigDecimal one, BigDecimal other) => Math.Round(one.ToDouble() / other.ToDouble(), 6);
    }

    [Fact]
    public void OnlyTheFirstGradeWithABuffEvadesMore()
    {
        Put(Monsters(Slime, 1), Monsters(Slime, 1, StageMonsterGrade.BOSS));
        // The buff is a percentage of the monster's own value: 10 × 1.2 = 12. The boss group comes
        // second and keeps 10 despite its 30.
        CCharacter_Manager.Instance.GetInfo(Slime)!.AvoidPercentage = 10;
        (Stage.UnitAvoidBuff, Stage.BossAvoidBuff) = (20, 30);
        Model.AllocateStageIndex(1);
        Assert.Equal((12, 10), (Stat(0).totalAvoidRatio, Stat(1).totalAvoidRatio));
    }

    [Fact]
    public void StagesAndDungeonsGiveTheirEnemiesWhatTheySay()
    {
        var (all, boss) = (CSysEffect_Manager.Instance.GetInfoList()[0], CSysEffect_Manager.Instance.GetInfoList()[1]);
        (Stage.immune_sysEffectIndex, Stage.immune_value, Stage.BossImmuneSysEffect, Stage.BossImmuneValue) = (all.Index, 40, boss.Index, 60);
        Model.AllocateStageIndex(1);
        // The first pair of fields holds for everybody, the boss pair for bosses only.
        Assert.Equal([new(all, 40, BossOnly: false), new(boss, 60, BossOnly: true)], Model.StageBuffs);

        // In dungeons, what the first boss brings holds for all.
        var floor = CDungeonFloorData_Manager.Instance.GetInfoList()[0];
        (floor.BossInfo[0].BossImmune, floor.BossInfo[0].BossImmuneThousandths) = (boss.Index, 30_000);
        // The second boss brings an effect too, yet only the first one's is expected below, with
        // 30,000 thousandths read as 30.
        floor.BossInfo[1] = new() { BossIndex = floor.BossInfo[0].BossIndex, BossImmune = all.Index };
        Model.AllocateDungeonIndex(floor.Index);
        Assert.Equal([new(boss, 30, BossOnly: false)], Model.StageBuffs);

        // A stage that no table knows is an empty one.
        Model.AllocateStageIndex(-1);
        // The floor's enemies and buffs must not linger after the unknown stage.
        Assert.Empty(Model.StageBuffs);
        Assert.Empty(Model.DicSerialMonster);
        Assert.Empty(Model.Groups);
    }

    [Fact]
    public void MonstersOfOneKindMayLookDifferent()
    {
        CCharacter_Manager.Instance.GetInfo(Slime)!.ImageName = "slime,slime-plum,slime-frost";
        Put(Monsters(Slime, 10), Monsters(Slime, 10), Monsters(Slime, 10));
        Model.AllocateStageIndex(1);
        // Three looks are named, but thirty monsters show only the first two.
        Assert.Equal(["slime", "slime-plum"], Model.DicSerialMonster.Values.Select(monster => monster.prefabName).Distinct().Order());
    }

    static K75CharacterData First(int group) => Model.Groups.Find(entry => entry.Group == group).Monster;
    static K75CharacterStat Stat(int group) => First(group).mainStat;

    static void Put(params StageMonsterInfo[] groups) => Stage.stageMonsterInfo = groups;

    static StageMonsterInfo Monsters(int row, int count, StageMonsterGrade grade = StageMonsterGrade.UNIT) =>
        new() { MonsterIndex = row, MonsterCount = count, MonsterGrade = grade, MonsterLvl = 50 };
}
