using Hourgate.Engine;
using static Hourgate.Game.FirebaseWrap;

namespace Hourgate.Game;

// Finds out who plays: the one of last time, a guest, or somebody with an account elsewhere.
public sealed partial class TitleScene
{
    // Bound from the layout.
    public Node? Login;
    public UILabel? LoginAbout;
    public TitleRestore? Restore;

    /// <summary>Whether the server has taken this client since the line stands. Before that nobody can log in.</summary>
    bool isTaken;
    GenericPopup? welcomeBack;

    /// <summary>Whether a guest goes on with the account that this device had before.</summary>
    public bool IsGuestRestoreStep { get; private set; }

    /// <summary>Goes on with the account of the last time, or asks for one.</summary>
    public void LoginReady()
    {
        IsGuestRestoreStep = false; // or who has chosen would be asked once more
        Restore.Show(false);
        Login.Show(!K75NetData.Instant.IsLogined);
        if (K75NetData.Instant.IsLogined) Session.On_rq_check_unregister_account(); else LoginAbout.SetText(K75NetData.Instant.WhereElse);
    }

    public void OnClick_GuestLogin()
    {
        K75NetData.Instant.SetLoginType((int)AccountType.Guest);
        if (isFirstOpen) TitleStepLogin(AccountType.Guest);
        Login.Show(false);
        IsGuestRestoreStep = !K75NetData.Instant.IsLogined && K75NetData.Instant.RestoreSessionKey.Count > 0;
        if (IsGuestRestoreStep) Session.On_rq_check_unregister_account(K75NetData.Instant.RestoreSessionKey); else Session.On_rq_open_session();
    }

    public void OnClick_GoogleLogin() => SignIn(AccountType.Goole, Host.Services.Account);
    public void OnClick_NaverLogin() => SignIn(AccountType.Naver, Host.Services.Forum.Account);

    /// <summary>Tells a player who has given his account up how long he can still have it back.</summary>
    public void CheckRegisterAccountPopup(bool show, int remainTime)
    {
        Restore.Show(show);
        Restore.OrNone()?.Count(remainTime);
    }

    public void OnClick_AccountContinueUseButton()
    {
        Restore.Show(false);
        if (K75NetData.Instant.GetLoginType() == (int)AccountType.Guest && IsGuestRestoreStep) K75NetData.Instant.RestoreSessionID();
        welcomeBack = Popups.AddMsgBoxOk(Session.On_rq_open_session, K75Text.Get("181031"), K75Text.Get("185106"), bgAlpha: PopupManager.ClearBg);
    }

    public void OnClick_QuitButton()
    {
        Restore.Show(false);
        Host.Services.Account.SignOut();
        Host.Services.Forum.Account.SignOut();
        K75NetData.Instant.ForgetAndQuit();
    }

    void SignIn(AccountType type, ISignIn account)
    {
        if (isFirstOpen) TitleStepLogin(type);
        account.SignIn(id =>
        {
            // Refused, or the question has gone: the player has tapped twice or taken another way, or the line is lost, and nobody knows who has played here.
            if (id == null || !this.Exists() || Login is { IsActive: false }) return;
            Login.Show(false);
            var identity = K75NetData.Instant;
            if (identity.HasOtherGame(id)) identity.OfferLastGame(Open, identity.HasOpened((int)type)); else Open();

            void Open()
            {
                identity.UseAccount((int)type, id);
                LinkedAccount(type);
                LoginReady();
            }
        });
    }

    /// <summary>Takes the questions of a lost line away: an answer would reach the next one before its greeting.</summary>
    void OnDisconnected()
    {
        isTaken = false;
        Login.Show(false);
        Restore.Show(false);
        welcomeBack.OrNone()?.RemoveView();
    }
}
