/*
 * Connects at the start and puts up a title only if the session's first connection is made; a
 * completed login takes it down and moves on to the lobby.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Logs in behind the showroom, without a word, until there is a title that asks the player.</summary>
public sealed class ShowroomLogin : Component
{
    readonly Subscriptions events = new();
    Node? title;

    protected override void OnStarted()
    {
        AppInstance.Instant.Initialize();
        // Both handlers are added before Connect, so that no answer can come too early for them.
        events.Add(NetworkSession.Instant.EventConnected, OnConnected);
        events.Add(NetworkEvent.Instance.On<rs_login_complete>(), OnLoggedIn);
        NetworkSession.Instant.Connect();
    }

    protected override void OnDestroyed() => events.RemoveAll();

    void OnConnected(bool connected)
    {
        if (!connected || !NetworkSession.Instant.IsFirstConnect || title != null) return;
        title = new("Title", Node);
        title.Add<TitleScene>();
        AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
    }

    void OnLoggedIn(rs_login_complete _)
    {
        // Without a title there is nothing to take down, and the scene stays as it is.
        if (title == null) return;
        title.Destroy();
        title = null;
        AGSceneManager.Instant.CurrScene = SceneType.LobbyScene;
    }
}
