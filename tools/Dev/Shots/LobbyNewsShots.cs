using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What the screen over the battle tells of bosses, leaps and closures.</summary>
static class LobbyNewsShots
{
    /// <summary>Unfolded as the boss comes, then folded, with all that points at it.</summary>
    [Shot("lobby-immunity", After = 2, Frames = 2, Every = 2)]
    static void Immunity(Host host) => Open(host, 100);

    /// <summary>A floor with two bosses, which no table has so far.</summary>
    [Shot("lobby-dungeon", After = 6)]
    static void Dungeon(Host host)
    {
        Open(host, 100);
        (Dungeons.PlayDungeonInfoIndex, Dungeons.PlayFloorCount) = (1, 1);
        var floor = K75DungeonModel.FindFloor(1, 1)!;
        floor.BossInfo[1].BossIndex = CStageInfo_Manager.Instance.GetInfo(100)!.stageMonsterInfo[^1].MonsterIndex;
        Journey.PlayDungeonStage = floor.Index;
        MBattleScene.Instant!.ChangeBattleType(K75BattleType.DungeonBattle);
    }

    [Shot("lobby-skip", After = 0.8f, Frames = 4, Every = 0.5f)]
    static void Skip(Host host)
    {
        Open(host, 27);
        host.Run(6);
        var knight = SampleParty.Knight(24);
        knight.promotionLv = 5;
        ReferenceManager.Instant.SkipStage.Call(host, knight);
    }

    /// <summary>With all that keeps clear of them.</summary>
    [Shot("lobby-ticker", After = 7)]
    static void Ticker(Host host)
    {
        Open(host, 100);
        Models.mlStory.Set_Receive_WelcomeStoryGuide(false);
        Journey.UpdatePlayStageEvent();
        NetworkEvent.Instance.Call(new rs_messagebox { type = 1, message = "The clockmakers come from {0} to {1} to oil the great wheel. [ff0000]Nobody[-] needs to do anything, except {2}, who knows what he did.", starttime = 36_000, endtime = 43_200 });
    }

    static void Open(Host host, int stage)
    {
        SampleParty.Fill(stage, level: stage);
        SampleParty.OpenLobby(host);
    }
}
