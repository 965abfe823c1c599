using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Where the player lives: the places of its screens, which lie upright, and of those of tower and raid, which don't.</summary>
public sealed class LobbyScene : Component
{
    // Bound by name from the layout.
    public Node? defualtUITrans, godUITrans;

    /// <summary>None in any other scene.</summary>
    public static LobbyScene? Instant => Host.Current.FindSingle<LobbyScene>();

    protected override void OnCreated() => Host.SetSingle(this);

    protected override void OnStarted()
    {
        LobbyUIManager.Instant.ChangeGUI_ParentTrans(defualtUITrans!, godUITrans!);
        LobbyUIManager.Instant.SetActiveUI(goToMainBattle: true);
        LobbyUIManager.Instant.RequestOpenUI(UI_TYPE.MAIN_BATTLE_SCENE);
        LobbyUIManager.Instant.RequestOpenUI(UI_TYPE.UI_LOBBY_MAIN);
        NetworkSession.Instant.On_rq_raidstone_double_changetime();
    }

    protected override void OnDestroyed()
    {
        if (JukeBox.Verify()) JukeBox.Instant.StopBgm();
        if (BackButtonManager.Verify()) BackButtonManager.Instant.ChangeScene();
        Host.SetSingle<LobbyScene>(null);
    }
}
