using Hourgate.Game;

namespace Hourgate.Tests.Journeys;

/// <summary>A newcomer who has gone to a place on the world map, with the server that keeps its doors.</summary>
public abstract class WorldMapTest : JourneyTest
{
    protected WorldMapTest(params string[] way)
    {
        OpenLobby();
        Tap(["World", .. way]);
    }

    protected MBattleScene Scene => client.Mine(() => MBattleScene.Instant)!;
    protected K75GameModel Game => client.Models.mlGame;

    /// <summary>Breaks the gate of whoever stands in the way.</summary>
    protected void Win()
    {
        game.Until(() => Scene.SceneState == MBSceneState.Battle);
        client.Mine(() =>
        {
            var gate = Scene.Group.EnemyGroupAttr.TimeStone!;
            while (!gate.isDie()) gate.ActionDamage(null, null, default);
        });
        game.Run(2);
    }
}
