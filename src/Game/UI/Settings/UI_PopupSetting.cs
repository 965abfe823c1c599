using Hourgate.Engine;
using static Hourgate.Game.FirebaseWrap;

namespace Hourgate.Game;

/// <summary>The way to all that isn't the game itself, and the player's account: linked, left or given up.</summary>
public sealed class UI_PopupSetting : UI_PopupBase
{
    [Sprite] static readonly Choice<string> savingIcons = new(0, "gui_setting_save_off_icon", "gui_setting_save_on_normal", "gui_setting_save_on_deep");
    static readonly Choice<string> savingNews = new(0, "121052", "121050", "121051");

    // Bound by name from the layout.
    public Node? Menu, Developers, mUnRegisterTF, mIsWelcom_Sprite;
    public UILabel? mAccountID_Lable, mVersion_Label, Guest;
    public UISprite? mSavingMode_Icon;
    public UIButton? mG_Login_Button, mN_Login_Button, mLogOut_Button, Move;
    public UITextField? Input;

    /// <summary>Opens the page where somebody helps, which is told who asks and what he plays on.</summary>
    public static void Open_QnA_MailForm(string accountNum, string nickName)
    {
        var setting = PlayerSetting.Instant;
        // Desktops have no number among the page's platforms.
        string[] values = [accountNum, nickName, setting.DeviceModel, setting.Version, Host.Current.System.Description, ""];
        ServerPages.Open("support", string.Format(
            null, "?n=CorvantaZero&user_app_id={0}&user_nickname={1}&device_info={2}&game_ver={3}&os_ver={4}&platform={5}", Array.ConvertAll(values, Uri.EscapeDataString)));
    }

    protected override void OnStartUI()
    {
        Developers.Show(PlayerSetting.StaticServerType != PlayerSetting.ServerTypes.Live);
        // The answer may come when the player has gone on.
        Events.Add(Account.Receive_SetSNSAccount_Success_Event, (_, type) => TellOfLink(type, "181017"));
        Events.Add(Account.Receive_SetSNSAccount_Fail_Event, (result, type) =>
        {
            if (result == 1) OfferOtherGame(type); else TellOfLink(type, "181018");
        });
        if (Input != null) Events.Add(Input.Submitted, () => IsFarewellWritten());
    }

    protected override void OnEnableUI()
    {
        Events.Add(Session.EventDisconnected, ShowLinks); // no answer comes any more
        mAccountID_Lable.SetText(K75Text.Get("profile.number", Account.accountNum));
        var setting = PlayerSetting.Instant;
        var version = $"{setting.MajorVersion}.{setting.MinorVersion}.{setting.RevisionVersion}";
        if (setting.ServerType != PlayerSetting.ServerTypes.Live) version += $"_{setting.ServerType}";
        mVersion_Label.SetText(K75Text.Get("181009", version));
        ShowSavingMode();
        mIsWelcom_Sprite.Show(Models.mlAttendance.kAttendanceType == AttendanceEventType.WELCOME);
        Move.SetEnabled(Host.UserFolder != null);
        ShowLinks();
        ShowFarewell(false);
    }

    /// <summary>
    /// A guest may link either account; then that one's button lets him log out. Another guest who plays here after him has a button
    /// for that, or he would never give the place back.
    /// </summary>
    void ShowLinks()
    {
        var type = (AccountType)K75NetData.Instant.GetLoginType();
        Show(mG_Login_Button, AccountType.Goole, "186103", "181023");
        Show(mN_Login_Button, AccountType.Naver, "186102", "181022");
        mLogOut_Button.Show(type == AccountType.Guest && K75NetData.Instant.KnowsLinked);
        Guest.SetText(K75Text.Get(type == AccountType.Guest ? "settings.guest" : "settings.linked"));

        void Show(UIButton? button, AccountType own, string link, string logOut)
        {
            button.SetEnabled(type == AccountType.Guest || type == own);
            button?.Node.GetBelow<UILabel>().SetText(K75Text.Get(type == own ? logOut : link));
        }
    }

    void OnClick_Community_Button() => Host.Services.Forum.Open();
    void OnClick_Achievements_Button() => SocialWrap.Instant.ShowAchievementsUI();
    void OnClick_ReaderBoard_Button() => SocialWrap.Instant.ShowLeaderboardUI();
    void OnClick_QnA_Button() => Open_QnA_MailForm(Account.accountNum, Account.nickName);

    void OnClick_Option_Button()
    {
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_OPTION_POPUP);
        Popups.Add_CloseCallbackDict(UI_TYPE.UI_OPTION_POPUP, ShowSavingMode); // it can be changed there, too
    }

    void ShowSavingMode() => mSavingMode_Icon.SetSprite(savingIcons[(int)Account.kSavingMode]);

    void OnClick_SavingMode_Button()
    {
        Account.ChangeSaving_Mode();
        var mode = Account.kSavingMode;
        ScreenSaver.Instant.SetSaveMode(mode);
        ShowSavingMode();
        Toast(savingNews[(int)mode]);
    }

    void OnClick_Attendance_Button() => UI_PopUpAttendance.Open();

    void OnClick_CopyID_Button()
    {
        Host.System.Clipboard = Account.accountNum;
        Toast("ID를 복사했습니다.");
    }

    void OnClick_G_LogIn_Button() => LinkOrLogOut(AccountType.Goole, Host.Services.Account);
    void OnClick_N_LogIn_Button() => LinkOrLogOut(AccountType.Naver, Host.Services.Forum.Account);

    void LinkOrLogOut(AccountType type, ISignIn account)
    {
        if (K75NetData.Instant.GetLoginType() != (int)AccountType.Guest)
        {
            OfferLogOut("181011");
            return;
        }
        mG_Login_Button.SetEnabled(false);
        mN_Login_Button.SetEnabled(false);
        account.SignIn(id =>
        {
            if (id == null) ShowLinks();
            // It is written for this connection: kept for the next one, it would name nobody.
            else if (!Session.IsOnline) TellOfLink((int)type, "181018");
            else Session.On_rq_set_sns_account((byte)type, K75NetData.Instant.Encipher(PlayerSetting.Instant.NameHere(id)));
        });
    }

    void OnClick_LogOut_Button() => OfferLogOut("settings.logout.guest");

    static void OfferLogOut(string cost) =>
        Popups.AddMsgBoxOkCancel(K75NetData.Instant.LogOutAndQuit, null, K75Text.Get(cost), playEndAnimation: false)?.titleLabel.SetText(K75Text.Get("181010"));

    /// <summary>The account is that of somebody who has played here before, if not of this player himself.</summary>
    void OfferOtherGame(int type)
    {
        var account = (AccountType)type == AccountType.Naver ? Host.Services.Forum.Account : Host.Services.Account;
        Popups.AddMsgBoxKeep(() => K75NetData.Instant.GoTo(type, account.Id), K75Text.Get("181019"), K75Text.Get("settings.other.stay"), K75Text.Get("settings.other.go"))
            ?.titleLabel.SetText(NameOf(type));
        ShowLinks();
    }

    /// <summary>Says what to take along to another computer, and shows where it lies. Who isn't the first to play here has his accounts in the first one's folder.</summary>
    void OnClick_Move_Button()
    {
        if (Host.UserFolder is not { } own) return;
        var isOwn = PlayerSetting.Instant.Server.IsOwn;
        var accounts = isOwn ? Path.GetDirectoryName(PlayerSetting.Instant.OwnServer.Accounts) : null;
        var folders = string.Join('\n', new[] { own, accounts }.OfType<string>().Distinct());
        if (Popups.AddMsgBoxOkCancel(
            null, Open, K75Text.Get(isOwn ? "settings.move.own" : "settings.move.guest", Markup.Literal(folders)), "", K75Text.Get("settings.move.open")) is not { } box) return;
        box.titleLabel.SetText(K75Text.Get("settings.move"));
        box.BackAccepts = true; // whoever only closes it wants no folder

        // Above it, since it is to be copied whole.
        void Open() => Host.ShowFolder(Path.GetDirectoryName(own) ?? own, hasOpened =>
        {
            if (hasOpened) return;
            Host.System.Clipboard = folders;
            Toast("settings.move.copied");
        });
    }

    void TellOfLink(int type, string news)
    {
        Popups.AddMsgBoxOk(null, K75Text.Get(news), playEndAnimation: false)?.titleLabel.SetText(NameOf(type));
        ShowLinks();
    }

    static string NameOf(int type) => K75Text.Get(type == (int)AccountType.Naver ? "181015" : "181016");

    void OnClick_Unregister_Button() =>
        Popups.AddMsgBoxOkCancel(() => ShowFarewell(true), null, K75Text.Get("181013"), K75Text.Get("181028"), K75Text.Get("181027"));

    /// <summary>The page on which a player who gives his account up writes that he means it.</summary>
    void ShowFarewell(bool isShown)
    {
        Menu.Show(!isShown);
        mUnRegisterTF.Show(isShown);
        if (Input != null) Input.Text = "";
        if (isShown) Input?.Focus();
    }

    void OnClick_Cancle_Unregist_Button() => ShowFarewell(false);

    void OnClick_Confirm_Unregist_Button()
    {
        if (!IsFarewellWritten()) return;
        ShowFarewell(false);
        Session.On_rq_unregister_game();
    }

    /// <summary>Whether he has written the word; if not, he is told that it takes exactly that.</summary>
    bool IsFarewellWritten()
    {
        var isWritten = Input?.Text == K75Text.Get("181032");
        if (isWritten) return true;
        Popups.AddToastMsg(null, K75Text.Get("181029"), toastTime: 1);
        Input?.Focus(); // for another try
        return false;
    }

    void OnClick_Quit_Button() => BackButtonManager.ExitPopup();

    /// <summary>For developers: many stages ahead, by the hero's level.</summary>
    void HandleOnClickJumpStage()
    {
        var stages = Journey.HeroLevel * 100;
        if (stages >= Journey.PlayStage) Journey.IncPlayStage(stages);
    }
}
