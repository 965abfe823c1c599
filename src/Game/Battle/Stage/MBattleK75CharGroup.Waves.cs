/*
 * Fills the spawn queues of both sides when a battle starts. Start sets the kind of battle first,
 * then LineUpParty and LineUpEnemies each build a list whose order is the order of entrance.
 * LineUp turns such a list into queue entries with growing delays, and Advance later brings them
 * onto the field. TakeAway uses At as well, for the fallen who return on the road.
 */
using static Hourgate.Game.StageMonsterGrade;

namespace Hourgate.Game;

// Who takes part in a battle on the stage, and in which order.
public sealed partial class MBattleK75CharGroup
{
    const float BetweenEntrances = 0.6f;

    void LineUpParty()
    {
        List<K75CharacterData> party = [.. Characters.Known(Characters.ActiveParty)];
        // Shuffled before the hero joins, as his place follows its own rule. In a duel he isn't
        // added.
        ListHelper.Shuffle(party, manager.Chance);
        var hero = Characters.heroCharData;
        if (hero.table != null && battle == K75BattleType.DungeonBattle) party.Add(hero);
        // Never the last one, unless he is alone.
        else if (hero.table != null && battle == K75BattleType.MainBattle) party.Insert(manager.Chance.Next(party.Count), hero);
        // With the mark on C, [A, B, C, D] becomes [C, B, A, D]. Index 0 needs no swap, and -1
        // means that nobody has it.
        if (battle == K75BattleType.MainBattle && party.FindLastIndex(static knight => knight.charExSpecialSKill.prioritySpawn) is > 0 and var urgent)
            (party[0], party[urgent]) = (party[urgent], party[0]);
        LineUp(MyGroupAttr, party.Select(static knight => (knight, UNIT)));
    }

    void LineUpEnemies()
    {
        var monsters = Models.mlMonster;
        List<(K75CharacterData Data, StageMonsterGrade Grade)> wave = [];
        switch (battle)
        {
            case K75BattleType.PvPBattle:
                monsters.AllocatePvPIndex();
                foreach (var knight in monsters.DicSerialMonster.Values)
                    if (knight.characterType is not (CharacterType.GOD or CharacterType.HERO)) wave.Add((knight, UNIT));
                break;
            case K75BattleType.DungeonBattle:
                monsters.AllocateDungeonIndex(Journey.PlayDungeonStage);
                // With three entries, groups 0 to 2 are ordinary and group 3 is a boss. Without a
                // row the number is 0, and all count as bosses.
                var normal = CDungeonFloorData_Manager.Instance.GetInfo(Journey.PlayDungeonStage)?.MonsterInfo.Length ?? 0;
                foreach (var (group, monster) in monsters.Groups) wave.Add((monster, group < normal ? UNIT : BOSS));
                ListHelper.Shuffle(wave, manager.Chance);
                break;
            default:
                FillStage(monsters, wave);
                break;
        }
        LineUp(EnemyGroupAttr, wave);
    }

    void FillStage(K75MonsterModel monsters, List<(K75CharacterData Data, StageMonsterGrade Grade)> wave)
    {
        var stage = Journey.PlayStage;
        monsters.AllocateStageIndex(stage);
        // Without a row the wave stays empty, yet LineUp still clears the old queue.
        if (CStageInfo_Manager.Instance.GetInfo(stage) is not { } row) return;
        foreach (var (group, monster) in monsters.Groups) wave.Add((monster, row.stageMonsterInfo[group].MonsterGrade));
        ListHelper.Shuffle(wave, manager.Chance);

        // Some who walk come first, so that the party has somebody to meet.
        var vanguard = manager.Chance.Next(2, 5);
        // The place is never beyond i, so a move shifts nobody behind i and the loop skips none.
        // [flyer, walker 1, flyer, walker 2] becomes [walker 1, walker 2, flyer, flyer].
        for (int i = 0, place = 0; i < wave.Count && place < vanguard; i++)
            if (!K75CharacterUtil.isAirCharacter(wave[i].Data)) Bring(i, place++);
        if (!Journey.IsBossFloor()) return;
        // Done after the vanguard, or the walkers would be put before a flying boss.
        if (wave.FindIndex(static monster => monster.Grade == BOSS) is > 0 and var boss) Bring(boss, 0);
        if (row.stageMonsterInfo[^1].MonsterGrade == BOSS) scene.ShowBoss(row.NoticeDirectionStageIndex);

        void Bring(int from, int to)
        {
            var monster = wave[from];
            wave.RemoveAt(from);
            wave.Insert(to, monster);
        }
    }

    void LineUp(MBattleK75CharGroupAttr side, IEnumerable<(K75CharacterData Data, StageMonsterGrade Grade)> fighters)
    {
        side.Lines.Reset();
        side.SpawnQueue.Clear();
        var delay = 0f;
        foreach (var (data, grade) in fighters)
        {
            side.SpawnQueue.Add(At(side, data, grade, delay));
            // The first enters at once, the second after 0.6 seconds, the third after 1.2.
            delay += BetweenEntrances;
        }
    }

    K75SpawnData At(MBattleK75CharGroupAttr side, K75CharacterData data, StageMonsterGrade grade, float delay) =>
        new(data, grade, new(side.myChar ? SPAWN_POS_X : ENEMY_SPAWN_POS_X, side.Lines.Next(data, manager.Chance)), delay);
}
