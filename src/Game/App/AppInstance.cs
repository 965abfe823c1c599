using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Tells the player how the connection fares, whatever screen he is in.</summary>
public sealed class AppInstance : MonoSingleton<AppInstance>
{
    /// <summary>A loss that is reported this soon after the game was minimised is mended without a word.</summary>
    const float ResumeSeconds = 3;

    GenericPopup? disconnectedPopup, connectFailPopup;
    double resumed = double.NegativeInfinity;

    /// <summary>Makes the game ready to talk with its server, once it has its content.</summary>
    public override void Initialize()
    {
        if (IsReady) return;
        var session = NetworkSession.Instant;
        session.Initialize();
        K75NetData.Instant.Initialize();
        session.EventConnected.Add(ServerConnectedEvent);
        session.EventDisconnected.Add(ServerDisconnectedEvent);
        session.Event.On<rs_under_maintenance>().Add(notice => session.Socket.AutoReconnectStartTime = notice.endtime);
        Ready();
    }

    /// <summary>The turning sign over everything.</summary>
    public void ShowGlobalLoading(bool show) => GlobalUIRoot.Instant?.objGlobalLoading.Show(show);

    public void ServerDisconnectedMessage()
    {
        ShowGlobalLoading(false);
        if (connectFailPopup.Exists() || disconnectedPopup.Exists() || K75ModelManager.Instant.mlGame.DuplicateLogin) return;
        disconnectedPopup = OfferReconnection(NetworkSession.Instant.Socket.IsDisconnectedForLatency ? "186201" : "186204");
    }

    public void ConnectedFailMessage()
    {
        ShowGlobalLoading(false);
        disconnectedPopup.OrNone()?.RemoveView();
        if (connectFailPopup.Exists()) return;
        connectFailPopup = OfferReconnection(NetworkSession.Instant.ConnectCount == 0 ? "186202" : "186201");
    }

    /// <summary>Takes the news of the last loss away, as when a new attempt begins.</summary>
    public void CloseNetworkAlarmPopup()
    {
        disconnectedPopup.OrNone()?.RemoveView();
        connectFailPopup.OrNone()?.RemoveView();
        PopupManager.Instant.CloseMaintenancePopup();
    }

    protected override void OnCreated() => Host.PauseChanged.Add(OnPauseChanged);
    protected override void OnDestroyed() => Host.PauseChanged.Remove(OnPauseChanged);

    void OnPauseChanged(bool paused)
    {
        if (!paused) resumed = Host.Clock.Time;
    }

    void ServerConnectedEvent(bool isSuccess)
    {
        ShowGlobalLoading(false);
        var isTitle = AGSceneManager.Instant.CurrScene == SceneType.TitleScene;
        if (!isSuccess)
        {
            PopupManager.Instant.SetLoading(false);
            if (isTitle && NetworkSession.Instant.ConnectCount == 0) TitleScene.Instant?.ConnectStepFail();
            ConnectedFailMessage();
        }
        else if (isTitle) PopupManager.Instant.AddToastMsg(null, K75Text.Get("서버에 연결됐습니다."), PopupManager.ToastMsgLocationType.BOTTOM, 1);
    }

    void ServerDisconnectedEvent()
    {
        if (Host.Clock.Time - resumed > ResumeSeconds) ServerDisconnectedMessage();
    }

    static GenericPopup? OfferReconnection(string text) =>
        PopupManager.Instant.AddMsgBoxOk(NetworkSession.Instant.ReConnect, K75Text.Get(text), K75Text.Get("186005"));
}
