using Hourgate.Engine;

namespace Hourgate.Game;

// What is there on a floor, and what a battle there earns.
public sealed partial class K75DGodFloorModel
{
    const long FirstSerial = 30_000_000;

    readonly Dictionary<long, K75CharacterData> dicSerialMonster = [];
    readonly KnightFeats feats = new();
    long monsterSerialId = FirstSerial;
    double expectationKillPoint;

    /// <summary>What each of the player's knights has done.</summary>
    public KnightFeats Feats => feats;

    /// <summary>What the battle has earned.</summary>
    public double KillPoint { get; private set; }

    /// <summary>The part of it that was paid for time left.</summary>
    public double TimeSaveKillPoint { get; private set; }

    /// <summary>The points now, and how many of them are new.</summary>
    public readonly Handlers<double, double> dgod_kill_point = new();

    /// <summary>Comes before the points themselves.</summary>
    public readonly Handlers<double> dgod_timesave_kill_point = new();

    /// <summary>Makes a monster of the present room, or the destruction god who looks on; nobody knows the latter by his serial.</summary>
    public K75CharacterData? AllocateLevelMonster(int tableCharIndex, StageMonsterGrade grade, bool dgodIllust)
    {
        if (CCharacter_Manager.Instance.GetInfo(tableCharIndex) is not { } row || CurrFloor?.tableRoom is not { } room) return null;
        var (level, damageBuff, hpBuff) = grade switch
        {
            StageMonsterGrade.UNIT => (room.MonsterUpgradeLv, room.MonsterDamageBuff, room.MonserHPBuff),
            StageMonsterGrade.MID_BOSS => (room.MidBossUpgradeLv, room.MidBossDamageBuff, room.MidBossHPBuff),
            _ => (room.BossUpgradeLv, room.BossDamageBuff, room.BossHPBuff),
        };
        var monster = new K75CharacterData { serialId = monsterSerialId++, upgradeLv = level, goldLv = 1, look = 1 };
        monster.SetForm(row);
        K75MonsterModel.Strengthen(monster, row, damageBuff, hpBuff);
        if (!dgodIllust) dicSerialMonster.Add(monster.serialId, monster);
        return monster;
    }

    public K75CharacterData? FindMonsterFromSerialId(long serialId) => dicSerialMonster.GetValueOrDefault(serialId);

    /// <summary>Says who is there, and so what clearing the room is worth.</summary>
    public void AssignPlayExpectationKillPoint(int bossCount, int midBossCount, int unitCount)
    {
        if (CurrFloor?.tableFloor is not { } floor) return;
        expectationKillPoint = floor.BossKillPoint * bossCount + floor.MidBossKillPoint * midBossCount + floor.MonsterKillPoint * unitCount;
    }

    public void AddKillPoint(StageMonsterGrade monsterGrade)
    {
        if (CurrFloor?.tableFloor is not { } floor) return;
        Earn(monsterGrade switch
        {
            StageMonsterGrade.BOSS => floor.BossKillPoint,
            StageMonsterGrade.MID_BOSS => floor.MidBossKillPoint,
            _ => floor.MonsterKillPoint,
        });
    }

    /// <summary>Pays for the time that a victory has left.</summary>
    /// <param name="remainTime">In seconds.</param>
    public void ResultTimeSaveKillPoint(float remainTime)
    {
        if (CurrFloor == null) return;
        TimeSaveKillPoint = expectationKillPoint * (K75PAM.Instant.DGodTimeSavePercent / 100.0 * (remainTime / 60));
        dgod_timesave_kill_point.Call(this, TimeSaveKillPoint);
        Earn(TimeSaveKillPoint);
    }

    /// <summary>Others come: those of the last room are forgotten.</summary>
    public void RoomChange()
    {
        dicSerialMonster.Clear();
        monsterSerialId = FirstSerial;
    }

    void Earn(double points)
    {
        KillPoint += points;
        dgod_kill_point.Call(this, KillPoint, points);
    }
}
