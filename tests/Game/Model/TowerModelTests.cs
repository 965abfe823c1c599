/*
 * Checks the tower's points, the strength of its monsters and the end of its season. Each test
 * starts on floor 12 with 90 seconds of the season left, as Net_rs_dgod_info tells the model. Two
 * of the tests write their own numbers into the current floor's table rows before they call the
 * model, so that the expected results don't hang on the tables.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game.Model;

public sealed class TowerModelTests : GameTest
{
    public TowerModelTests()
    {
        SampleParty.Fill(stage: 27, level: 27);
        Tower.Net_rs_dgod_info(new() { floorindex = 12, challengecount = 3, remainseason = 90 });
    }

    [Theory]
    [InlineData(30, 50)]
    [InlineData(0, 0)]
    public void TimeThatAVictoryLeavesIsPaidByWhatTheRoomIsWorth(float seconds, double bonus)
    {
        K75PAM.Instant.DGodTimeSavePercent = 10;
        var floor = Tower.CurrFloor!.tableFloor!;
        (floor.MonsterKillPoint, floor.MidBossKillPoint, floor.BossKillPoint) = (100, 200, 300);
        Tower.AssignPlayExpectationKillPoint(1, 1, 5);
        Tower.AddKillPoint(StageMonsterGrade.MID_BOSS);
        Tower.ResultTimeSaveKillPoint(seconds);
        // The mid-boss brings 200, and the bonus is both added to this sum and kept by itself: 30
        // seconds give 250 and 50, none give 200 and 0. Rounding is needed because tuples are
        // compared exactly.
        Assert.Equal((200 + bonus, bonus), (Math.Round(Tower.KillPoint, 6), Math.Round(Tower.TimeSaveKillPoint, 6)));
    }

    /// <summary>A room makes its monsters stronger by a percentage; nothing leaves them as they are, and less than nothing a tenth.</summary>
    [Theory]
    [InlineData(StageMonsterGrade.UNIT, 150, 1.5)]
    [InlineData(StageMonsterGrade.MID_BOSS, 0, 1)]
    [InlineData(StageMonsterGrade.BOSS, -20, 0.1)]
    public void ARoomMakesItsMonstersStronger(StageMonsterGrade grade, int percent, double factor)
    {
        var room = Tower.CurrFloor!.tableRoom!;
        (room.MonsterDamageBuff, room.MidBossDamageBuff, room.BossDamageBuff) = (100, 100, 100);
        // With 100 percent for all grades this is the measure for the second monster. Then only
        // the tested grade gets its percentage and the others get 1, so reading the wrong column
        // would show as a factor of 0.01.
        var usual = Make().mainStat.totalDamage;
        (room.MonsterDamageBuff, room.MidBossDamageBuff, room.BossDamageBuff) = (grade == StageMonsterGrade.UNIT ? percent : 1, grade == StageMonsterGrade.MID_BOSS ? percent : 1, grade == StageMonsterGrade.BOSS ? percent : 1);
        var monster = Make();
        Assert.Equal(factor, (monster.mainStat.totalDamage / usual).ToDouble(), 6);
        Assert.Same(monster, Tower.FindMonsterFromSerialId(monster.serialId));

        K75CharacterData Make() => Tower.AllocateLevelMonster(room.DgodCharTableIndex, grade, dgodIllust: false)!;
    }

    [Fact]
    public void TheSeasonEndsByTheClockAndBeginsAgainByWordOfTheServer()
    {
        // The season is still on after 89 seconds and over at exactly 90.
        host.Clock.Skip(89);
        Assert.False(Tower.IsEndDgodSeason);
        host.Clock.Skip(1);
        Assert.True(Tower.IsEndDgodSeason);
        Tower.Net_rs_dgod_season_reset(new() { remaintime = 600 });
        Assert.Equal((false, 0), (Tower.IsEndDgodSeason, Tower.CurrFloor!.totalKillPoint));
    }
}
