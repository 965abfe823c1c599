/*
 * Fills a room of the tower with monsters and keeps watch over them during the fight. Fill builds
 * the room's layout, turns each DGodLevelAtomic in it into a pack through Add, and then drops the
 * room, which is needed only for its places. Every frame renews the list of those near the picture
 * and, in battle, tells the destruction god how much health is left. The god is held apart from
 * the monsters, so it appears and is released separately.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The monsters of a room in the tower, and the destruction god at the edge of the picture.</summary>
public sealed class DGodMonsterManager(DGodScene scene) : ArenaSide(scene)
{
    const float SightBeyondView = 820;

    readonly List<K75Character> seen = [];
    DGodK75DGodFSM? god;

    /// <summary>Whether nobody is left who walks.</summary>
    public bool IsAirOnly => ActiveCharacters.TrueForAll(static monster => monster.isAirEntity());

    /// <summary>Who is far from the picture is safe from what strikes everybody.</summary>
    internal override List<K75Character> InReach => seen;

    /// <summary>
    /// Known only after Fill. The party's StartOf subtracts half a body and the attack distance:
    /// from 180, a knight 40 wide who reaches 100 starts at 60.
    /// </summary>
    internal float PartyStart { get; private set; }

    /// <summary>Puts the monsters of the present room in their places.</summary>
    /// <param name="isTest">The room itself stays, too.</param>
    internal List<DGodPack> Fill(K75DGodFloorModel tower, bool isTest = false)
    {
        if (tower.CurrFloor is not { } floor) return [];
        var path = $"{floor.levelPath}{floor.levelPrefab}.prefab";
        if (Host.Current.Layouts.Find(path)?.Build(Scene.objCharLayer) is not { } room)
        {
            Host.Current.Log.Error($"Floor {floor.floorNum} of the tower: expected its room as {path}");
            return [];
        }
        tower.RoomChange();
        PartyStart = room.Get<DGodLevel>()!.PartyStart;
        // The lists are filled here and now, so the monsters stand before the room is destroyed
        // and before they are counted. Places for which Add gives null are left out, and a pack
        // may be smaller than its columns times rows.
        var packs = room.GetAllBelow<DGodLevelAtomic>()
            .ConvertAll(pack => new DGodPack(pack, [.. pack.Places(Entities.Chance).Select(place => Add(tower, pack, place)).OfType<K75Character>()]));
        if (!isTest) room.Destroy();
        tower.AssignPlayExpectationKillPoint(Count(StageMonsterGrade.BOSS), Count(StageMonsterGrade.MID_BOSS), Count(StageMonsterGrade.UNIT));
        return packs;

        int Count(StageMonsterGrade grade) => ActiveCharacters.Count(monster => monster.CharAttr.monsterGrade == grade);
    }

    internal override void OnState(ArenaState next)
    {
        base.OnState(next);
        // Stays null if the floor has no god to show, and the battle goes on without one.
        if (next == ArenaState.MyCharSpawn) god = DGodK75DGodFSM.Appear(Scene);
    }

    internal override void UpdateFrame(float elapsed)
    {
        base.UpdateFrame(elapsed);
        seen.Clear();
        foreach (var monster in ActiveCharacters)
            if (Math.Abs(monster.GetPosition().X - Scene.ViewX) < SightBeyondView) seen.Add(monster);
        // Passes a part between 0 and 1, which the god cuts to whole percent: 0.456 becomes 45,
        // and a skill with threshold 45 is due.
        if (Scene.SceneState == ArenaState.Battle) god?.LookOn(elapsed, SumCurrHP / SumTotalHP);
    }

    internal override void Clear()
    {
        base.Clear();
        seen.Clear();
        // The god was created without Add, so it has to be released by itself.
        Entities.ReleaseEntity(god?.Entity);
        god = null;
    }

    K75Character? Add(K75DGodFloorModel tower, DGodLevelAtomic pack, Vec3 place)
    {
        if (tower.AllocateLevelMonster(pack.charTableIndex, pack.monstarGrade, dgodIllust: false) is not { } data) return null;
        // For those who fly only X of the place counts; the height comes from the pack's line.
        if (K75CharacterUtil.isAirCharacter(data)) place = new(place.X, ArenaLines.InAir(pack.flyLine));
        var monster = Add(new DGodMonsterFSM(scene, pack.aiEnableMarch), data, place, isMine: false, pack.monstarGrade, pack.gradeScale);
        monster.SetLeftToRight(pack.initLeftToRight);
        if (pack.showShadow) K75UIActionManager.Instant.spawn_action.Call(this, monster);
        return monster;
    }
}
