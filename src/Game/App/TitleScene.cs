using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Leads the player from the first click to the lobby. So far it knows the connection and the guest's login.</summary>
public sealed class TitleScene : Component
{
    public enum PrepareStep
    {
        TabToStart, DocumentLoad, Patch, PatchLoadManifast, PatchCompleteWait, PatchComplete, ResourceLoad,
        Login, TermofService, NickName, ServerConnectWait, ServerConnectStepFail, OpeningMovie, None,
    }

    /// <summary>None in any other scene.</summary>
    public static TitleScene? Instant => Host.Current.FindSingle<TitleScene>();

    public PrepareStep CurrentPrepareStep { get; private set; } = PrepareStep.ServerConnectWait;

    /// <summary>Whether files may change under the client: a newer patch must be looked for before the login.</summary>
    public bool IsPatching => CurrentPrepareStep is >= PrepareStep.PatchLoadManifast and <= PrepareStep.NickName;

    /// <summary>Whether a guest goes on with the account that this device had before.</summary>
    public bool IsGuestRestoreStep { get; private set; }

    /// <summary>The server takes this client.</summary>
    public void ConnectProcessComplete()
    {
        CurrentPrepareStep = PrepareStep.Login;
        OfferLogin();
    }

    public void ConnectStepFail() => CurrentPrepareStep = PrepareStep.ServerConnectStepFail;

    /// <summary>Goes on with the account of the last time, else as a guest.</summary>
    public void OfferLogin()
    {
        var identity = K75NetData.Instant;
        if (!identity.IsLogined) identity.SetLoginType(0);
        IsGuestRestoreStep = !identity.IsLogined && identity.RestoreSessionKey.Count > 0;
        if (identity.IsLogined) NetworkSession.Instant.On_rq_check_unregister_account();
        else if (IsGuestRestoreStep) NetworkSession.Instant.On_rq_check_unregister_account(identity.RestoreSessionKey);
        else NetworkSession.Instant.On_rq_open_session();
    }

    /// <summary>Tells a player who has given his account up how long he can still have it back.</summary>
    public void CheckRegisterAccountPopup(bool show, int remainTime)
    {
        if (show) PopupManager.Instant.AddMsgBoxOkCancel(TakeBack, K75NetData.Instant.ForgetAndQuit, K75Text.Get("login.unregistered", GeneralUtils.ParseTime_DHMS(remainTime)));

        void TakeBack()
        {
            if (IsGuestRestoreStep) K75NetData.Instant.RestoreSessionID();
            NetworkSession.Instant.On_rq_open_session();
        }
    }

    protected override void OnCreated() => Host.SetSingle(this);
    protected override void OnDestroyed() => Host.SetSingle<TitleScene>(null);
}
