/*
 * Fights story stages and a dungeon with a full client against a test server. The constructor logs
 * in, enters the lobby and builds the battle scene, and from then on the tests move time forward
 * with game.Run. They change the battle through client.Mine, then compare the client's models with
 * what the server's Account has recorded.
 */
using Hourgate.Game;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>The battle behind the lobby, fought for real by a new account and its server.</summary>
public sealed class RoadTests : OnlineTest
{
    readonly OnlineClient client;

    public RoadTests()
    {
        client = game.Join().Login().EnterLobby();
        client.Mine(() => client.Host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(client.Host.SceneRoot));
        game.Run(0.1f);
    }

    MBattleScene Scene => client.Mine(() => MBattleScene.Instant)!;

    /// <summary>Who only watches is to see a new stage every 20 to 40 seconds.</summary>
    [Fact]
    public void ABeginnerWinsHisFirstStagesWithoutAHand()
    {
        // At 20 to 40 seconds a stage, 160 seconds have room for 4 to 8 wins.
        game.Run(160);
        Assert.InRange(client.Models.mlGame.PlayStage, 5, 8);
        game.Until(() => Account.Stage == client.Models.mlGame.PlayStage, 10);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADungeonTellsItsEndOnceThoughTheLineIsDown(bool isDown)
    {
        var answers = client.Collect<rs_dungeon_end>();
        client.Session.On_rq_dungeon_start(3, 1);
        game.Run(0.1f);
        // Remembered before the battle changes, as the return to the story has to end at this same
        // stage.
        var (stage, dungeons) = (client.Models.mlGame.PlayStage, client.Models.mlDungeonModel);
        client.Mine(() =>
        {
            (dungeons.PlayDungeonInfoIndex, dungeons.PlayFloorCount) = (3, 1);
            client.Models.mlGame.PlayDungeonStage = CDungeonFloorData_Manager.Instance.GetInfoList().First(row => row.DungeonInfoIndex == 3).Index;
            Scene.ChangeBattleType(K75BattleType.DungeonBattle);
        });
        WinAtOnce();
        // The server goes down after the win but before the game runs on, so the end can't be
        // answered until Restart. Assert.Single below then fails on a lost answer as well as on a
        // doubled one.
        if (isDown) game.Stop();
        game.Run(3);
        if (isDown) game.Restart(client);
        game.Run(3);
        Assert.Equal(0, Assert.Single(answers).result);
        Assert.Equal(60, Account.Has(CurrencyType.PT_DUNGEON_FLAG));

        client.Mine(Scene.ReturnToStoryMode);
        game.Run(1);
        Assert.Equal((MBSceneState.Battle, stage), (Scene.SceneState, client.Models.mlGame.PlayStage));
    }

    void WinAtOnce()
    {
        game.Until(() => Scene.SceneState == MBSceneState.Battle);
        var gate = Scene.Group.EnemyGroupAttr.TimeStone!;
        client.Mine(() =>
        {
            while (!gate.isDie()) gate.ActionDamage(null, null, default);
        });
    }
}
