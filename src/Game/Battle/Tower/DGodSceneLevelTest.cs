using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A room of the tower for whoever draws one, without party, battle and lobby. Its packs stay there, and the monsters of one
/// that is moved go with it.
/// </summary>
public sealed class DGodSceneLevelTest : Component
{
    DGodScene? scene;
    List<DGodPack> packs = [];

    /// <summary>Shows a room in place of the last, with the monsters of the lowest floor that has it; false if none does.</summary>
    /// <param name="name">Of its layout, as in "kennel-gold".</param>
    public bool Open(string name)
    {
        if (CDestroyFloorData_Manager.Instance.GetInfoList().FirstOrDefault(floor => CDestroyRoomData_Manager.Instance.GetInfo(floor.RoomData[0])?.RoomLevelName == name) is not { } floor) return false;
        if (!Models.loadComplete) Models.Initialize();
        scene?.Monsters.Clear();
        scene?.Node.Destroy();
        scene = Host.Layouts.Find("GUI/Scene/DGodScene.prefab")!.Build(Node).Get<DGodScene>()!;
        scene.UI_Open();
        Tower.Net_rs_dgod_info(new() { floorindex = floor.FloorNum });
        packs = scene.Monsters.Fill(Tower, isTest: true);
        return true;
    }

    protected override void OnFrame()
    {
        if (scene == null) return;
        foreach (var pack in packs) pack.Follow();
        K75BattleLogic.SortHeight(scene.Monsters.ActiveCharacters);
        K75EntityManager.Instant.UpdateFrame(Host.Clock.Delta, GameSpeedType.X1, 1); // they appear, and wait for a battle that doesn't begin
    }
}

/// <summary>Monsters of a room, and the place that they are around.</summary>
sealed class DGodPack(DGodLevelAtomic place, List<K75Character> monsters)
{
    Vec3 at = place.Node.Position;

    /// <summary>Keeps them around it if it has been moved.</summary>
    public void Follow()
    {
        var moved = place.Node.Position - at;
        if (moved == Vec3.Zero) return;
        at += moved;
        foreach (var monster in monsters) monster.SetPosition(monster.GetPosition() + moved);
    }
}
