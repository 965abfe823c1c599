using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Hourgate.Tests.Server;

namespace Hourgate.Tests.Journeys;

/// <summary>A newcomer who has gone to a place on the world map, with the server that keeps its doors.</summary>
public abstract class WorldMapTest : OnlineTest
{
    private protected readonly OnlineClient client;
    private protected readonly Player hand;

    protected WorldMapTest(params string[] way)
    {
        client = game.Join().Login();
        hand = new(client.Host);
        client.Mine(() =>
        {
            AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
            AGSceneManager.Instant.ChangeScene(SceneType.LobbyScene);
        });
        game.Run(0.2f);
        client.EnterLobby();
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

    protected bool Sees(string text) => client.Mine(() => hand.Sees(text));

    protected void Tap(params string[] texts)
    {
        foreach (var text in texts)
        {
            client.Mine(() => hand.Tap(text));
            game.Run(0.8f);
        }
    }

    protected void Back()
    {
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.4f);
    }
}
