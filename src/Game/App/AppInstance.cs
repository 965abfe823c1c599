using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Tells the player how the connection fares, whatever screen he is in.</summary>
public sealed class AppInstance : MonoSingleton<AppInstance>
{
    GenericPopup? disconnectedPopup, connectFailPopup;

    static bool IsTitle => AGSceneManager.Instant.CurrScene == SceneType.TitleScene;

    /// <summary>Makes the game ready to talk with its server, once it has its content.</summary>
    public override void Initialize()
    {
        if (IsReady) return;
        Host.Preferences.Prefix = PlayerSetting.Instant.PreferencesPrefix;
        Session.Initialize();
        K75NetData.Instant.Initialize();
        PushAlarmManager.Instant.Initialize();
        SocialWrap.Instant.Initialize();
        Session.EventConnected.Add(ServerConnectedEvent);
        Session.Event.On<rs_under_maintenance>().Add(notice => Session.Socket.AutoReconnectStartTime = notice.endtime);
        Ready();
    }

    /// <summary>The turning sign over everything.</summary>
    public void ShowGlobalLoading(bool show) => GlobalUIRoot.Instant?.objGlobalLoading.Show(show);

    public void ServerDisconnectedMessage()
    {
        ShowGlobalLoading(false);
        if (connectFailPopup.Exists() || disconnectedPopup.Exists() || Journey.DuplicateLogin) return;
        disconnectedPopup = OfferAnotherTry(Session.ReConnect, Session.Socket.IsDisconnectedForLatency ? "186201" : "186204");
    }

    public void ConnectedFailMessage()
    {
        ShowGlobalLoading(false);
        disconnectedPopup.OrNone()?.RemoveView();
        if (connectFailPopup.Exists()) return;
        connectFailPopup = OfferAnotherTry(Session.ReConnect, PlayerSetting.Instant.OwnServer.Failure ?? (IsTitle ? "186202" : "186201"));
    }

    /// <summary>Takes the news of the last loss away, as when a new attempt begins.</summary>
    public void CloseNetworkAlarmPopup()
    {
        disconnectedPopup.OrNone()?.RemoveView();
        connectFailPopup.OrNone()?.RemoveView();
        Popups.CloseMaintenancePopup();
    }

    void ServerConnectedEvent(bool isSuccess)
    {
        ShowGlobalLoading(false);
        if (!isSuccess)
        {
            Popups.SetLoading(false);
            if (Session.ConnectCount == 0) TitleScene.Instant?.ConnectStepFail();
            ConnectedFailMessage();
        }
        else if (IsTitle) Popups.AddToastMsg(null, K75Text.Get("서버에 연결됐습니다."), PopupManager.ToastMsgLocationType.BOTTOM, 1);
    }

    /// <summary>Says why there is no server, by the key of a text.</summary>
    public GenericPopup? OfferAnotherTry(Action again, string reason, float bgAlpha = PopupManager.BgAlpha)
    {
        var needsAnotherGame = reason == OwnServer.KeptByNewer;
        return Popups.AddMsgBoxOk(needsAnotherGame ? Host.Quit : again, K75Text.Get(reason, PlayerSetting.Instant.OwnServer.Accounts), K75Text.Get(needsAnotherGame ? "186013" : "186005"), bgAlpha: bgAlpha);
    }
}
