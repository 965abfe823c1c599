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
        Screens.ChangeGUI_ParentTrans(defualtUITrans!, godUITrans!);
        Screens.SetActiveUI(goToMainBattle: true);
        Screens.RequestOpenUI(UI_TYPE.MAIN_BATTLE_SCENE);
        Screens.RequestOpenUI(UI_TYPE.UI_LOBBY_MAIN);
        Session.On_rq_raidstone_double_changetime();
    }

    protected override void OnDestroyed()
    {
        if (JukeBox.Verify()) JukeBox.Instant.StopBgm();
        if (BackButtonManager.Verify()) BackButtonManager.Instant.ChangeScene();
        Host.SetSingle<LobbyScene>(null);
    }
}
