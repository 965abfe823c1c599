using Hourgate.Dev;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The battle for a floor of the tower, from its first moment to its last.</summary>
public sealed class TowerBattleTests : GameTest
{
    readonly List<ArenaResult> results = [];

    static K75DGodFloorModel Tower => K75ModelManager.Instant.mlDGodModel;

    [Fact]
    public void AWonFloorPaysForEachMonsterAndForTheTimeLeft()
    {
        var scene = Enter(floor: 2, level: 200);
        var floor = Tower.CurrFloor!.tableFloor!;
        for (var frame = 0; frame < 3000 && results.Count == 0; frame++) host.Step();
        var left = scene.CurrentBattleTime;
        host.Run(3);
        Assert.Equal([ArenaResult.Win], results);
        Assert.Equal((ArenaState.BattleFinish, left), (scene.SceneState, scene.CurrentBattleTime));
        Assert.InRange(left, 1, 59);
        Assert.Equal(floor.FloorKillPoint * (1 + K75PAM.Instant.DGodTimeSavePercent / 100.0 * left / 60), Tower.KillPoint, 3);
    }

    [Fact]
    public void WhoeverLeavesHearsNothingMoreAndTheFieldIsClear()
    {
        var scene = Enter(floor: 2, level: 1);
        host.Run(5);
        scene.OnUIForceBattleGiveUp();
        host.Run(1);
        Assert.Equal((ArenaResult.Lose, 0), (scene.BattleResult, results.Count));
        scene.UI_Close();
        foreach (var kind in Enum.GetValues<K75EntityType>()) Assert.Equal(0, K75EntityManager.Instant.Count(kind));

        scene.UI_Open();
        scene.Enter();
        host.Run(3);
        Assert.Equal((ArenaState.Battle, ArenaResult.None), (scene.SceneState, scene.BattleResult));
    }

    DGodScene Enter(int floor, int level, params int[] knights)
    {
        SampleParty.Fill(stage: 60, level, knights);
        Tower.Net_rs_dgod_info(new() { floorindex = floor, godlevel = 1, remainseason = 1000 });
        Tower.SetSelectGod(CharacterArea.VELISHRY);
        var scene = host.Layouts.Find("GUI/Scene/DGodScene.prefab")!.Build(host.SceneRoot).Get<DGodScene>()!;
        scene.BattleResultNotice.Add(results.Add);
        host.Step();
        scene.Enter();
        return scene;
    }
}
