using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The enemies of the present battle: monsters, which the tables describe, or another player's knights.</summary>
public sealed class K75MonsterModel : K75Model
{
    const int MostOfAKind = 10;

    /// <summary>Some monsters of one kind, as a table wants them.</summary>
    readonly record struct Group(int Index, int Count, int Upgrade, int Level, int DamageBuff, int HPBuff)
    {
        public float AvoidBuff { get; init; }
        public float Scale { get; init; }
    }

    long monsterSerialId = 30_000_000; // never used twice: who still holds an old one finds nobody

    /// <summary>All of them by their serials, in the order of the table.</summary>
    public readonly OrderedDictionary<long, K75CharacterData> DicSerialMonster = [];

    /// <summary>All of them, each with the place of its group in the table.</summary>
    public readonly List<(int Group, K75CharacterData Monster)> Groups = [];

    /// <summary>What they bear from their first moment to their last.</summary>
    public readonly List<K75StageBuff> StageBuffs = [];

    public void AllocateStageIndex(int tableStageIndex)
    {
        Clear();
        if (CStageInfo_Manager.Instance.GetInfo(tableStageIndex) is not { } stage) return;
        Add(stage, stage.stageMonsterInfo.Select(info =>
            new Group(info.MonsterIndex, info.MonsterCount, info.MonsterUpgrade, info.MonsterLvl, info.MonsterDamageBuff, info.MonsterHPBuff)
            {
                AvoidBuff = stage.AvoidBuff(info.MonsterGrade),
            }));
        AddBuff(stage.immune_sysEffectIndex, stage.immune_value, bossOnly: false);
        AddBuff(stage.BossImmuneSysEffect, stage.BossImmuneValue, bossOnly: true);
    }

    /// <summary>The groups of the bosses follow those of the monsters.</summary>
    public void AllocateDungeonIndex(int tableDungeonIndex)
    {
        Clear();
        if (CDungeonFloorData_Manager.Instance.GetInfo(tableDungeonIndex) is not { } floor) return;
        Add(floor,
        [
            .. floor.MonsterInfo.Select(info => new Group(info.MonsterIndex, info.MonsterCount, info.MonsterUpgrade, info.MonsterLvl, info.MonsterDamageBuff, info.MonsterHPBuff)),
            .. floor.BossInfo.Select(info => new Group(info.BossIndex, 1, info.BossUpgrade, info.BossLvl, info.BossDamageBuff, info.BossHPBuff) { Scale = info.BossScale }),
        ]);
        AddBuff(floor.BossInfo[0].BossImmune, floor.BossInfo[0].BossImmunePercent, bossOnly: false);
    }

    /// <summary>Each knight of the opponent is a group.</summary>
    public void AllocatePvPIndex()
    {
        Clear();
        foreach (var (place, knight) in Duels.DicOpponentCharacterData.Values.Index()) Add(place, knight);
    }

    public K75CharacterData? FindCharacterFromSerialId(long serialId) => DicSerialMonster.GetValueOrDefault(serialId);

    void Clear()
    {
        DicSerialMonster.Clear();
        Groups.Clear();
        StageBuffs.Clear();
    }

    void Add(BS_BASE_DATA place, IEnumerable<Group> groups)
    {
        foreach (var (code, group) in groups.Index())
        {
            if (CCharacter_Manager.Instance.GetInfo(group.Index) is not { } row) continue;
            if (group.Count > MostOfAKind)
                Host.Current.Log.Warning($"{place.GetType().Name} {place.Index}: expected up to {MostOfAKind} monsters {group.Index}, found {group.Count}; the rest stay away");
            for (var number = 0; number < Math.Min(group.Count, MostOfAKind); number++) Add(code, Make(row, group));
        }
    }

    void Add(int group, K75CharacterData monster)
    {
        monster.serialId = monsterSerialId++;
        DicSerialMonster.Add(monster.serialId, monster);
        Groups.Add((group, monster));
    }

    void AddBuff(int effect, double value, bool bossOnly)
    {
        if (DicSerialMonster.Count > 0 && CSysEffect_Manager.Instance.GetInfo(effect) is { } row) StageBuffs.Add(new(row, value, bossOnly));
    }

    static K75CharacterData Make(BS_BASE_CHARACTER row, Group group)
    {
        var monster = new K75CharacterData { upgradeLv = group.Upgrade, goldLv = group.Level, scale = group.Scale };
        monster.look = Host.Current.Random.Next(100) > 50 ? 1 : 0;
        monster.SetForm(row);
        monster.mainStat.SetTotalAvoidRatio(row.AvoidPercentage, group.AvoidBuff);
        Strengthen(monster, row, group.DamageBuff, group.HPBuff);
        return monster;
    }

    /// <summary>Gives a monster what its levels and its place make of its own values.</summary>
    /// <param name="damageBuff">In percent.</param>
    internal static void Strengthen(K75CharacterData monster, BS_BASE_CHARACTER row, int damageBuff, int hpBuff)
    {
        K75Formula.Formula_CharacterDamageHPData(monster, row.Damage, row.HP, isEnemy: true);
        monster.mainStat.totalDamage *= Factor(damageBuff);
        monster.mainStat.totalHp *= Factor(hpBuff);
    }

    /// <summary>Tables leave at 0 what they don't change. Nobody is left with less than nothing.</summary>
    static double Factor(int percent) => percent switch { 0 => 1, < 0 => 0.1, _ => percent / 100.0 };
}

/// <summary>Something that all enemies of a battle bear, or its bosses only.</summary>
public readonly record struct K75StageBuff(BS_BASE_SYS_EFFECT Effect, double Value, bool BossOnly);
