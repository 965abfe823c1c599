/*
 * Builds tower and raid battles from their prefabs, with a sample party in place of a player's.
 * OpenTower and OpenRaid fill the party and the models first, then build the scene, let one step
 * pass and enter it. The marked methods choose the floor or the rarity, while Room goes through
 * the tower's rooms with a test component of its own.
 */
using Hourgate.Content;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The battles of tower and raids, without the screens around them.</summary>
static class ArenaShots
{
    [Shot("arena-tower", After = 3, Frames = 8, Every = 3, Landscape = true)]
    static void Tower(Host host) => OpenTower(host, 2, 20);

    internal static DGodScene OpenTower(Host host, int floor, int level)
    {
        SampleParty.Fill(stage: 60, level);
        Models.mlDGodModel.Net_rs_dgod_info(new() { floorindex = floor, godlevel = 1, remainseason = 1000 });
        var scene = host.Layouts.Find("GUI/Scene/DGodScene.prefab")!.Build(host.SceneRoot).Get<DGodScene>()!;
        // The god is chosen once the scene stands but before it is entered; the step in between
        // gives the new nodes a frame.
        Models.mlDGodModel.SetSelectGod(CharacterArea.VELISHRY);
        host.Step();
        scene.Enter();
        return scene;
    }

    static IEnumerable<string> Rooms => TowerRoomStep.Rooms;

    /// <summary>Its left half, and the right one.</summary>
    [Shot("room-", Each = nameof(Rooms), After = 1, Frames = 2, Every = 1, Landscape = true)]
    static void Room(Host host, string name)
    {
        // Pictures are taken at 1 and 2 seconds. The move by 1200 to the left at 1.5 falls between
        // them, so the second shows the right half.
        var test = new Node("Room", host.SceneRoot).Add<DGodSceneLevelTest>();
        test.Open(name);
        test.After(1.5f, () => DGodScene.Instant!.objRoot!.Position = new(-1200, 0));
    }

    [Shot("arena-raid", After = 8, Frames = 8, Every = 3, Landscape = true)]
    static void Raid(Host host) => OpenRaid(host, RaidRarityType.Rare, 20);

    [Shot("arena-raid-leviathan", After = 8, Frames = 3, Every = 6, Landscape = true)]
    static void Leviathan(Host host) => OpenRaid(host, RaidRarityType.Epic, 20);

    [Shot("arena-raid-titan", After = 8, Frames = 3, Every = 6, Landscape = true)]
    static void Titan(Host host) => OpenRaid(host, RaidRarityType.Legend, 20);

    internal static RaidScene OpenRaid(Host host, RaidRarityType rarity, int level)
    {
        SampleParty.Fill(stage: 60, level);
        SampleParty.StartRaid(rarity);
        var scene = host.Layouts.Find("GUI/Scene/RaidScene.prefab")!.Build(host.SceneRoot).Get<RaidScene>()!;
        host.Step();
        scene.Enter();
        return scene;
    }
}
