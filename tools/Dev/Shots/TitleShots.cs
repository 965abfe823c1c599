/*
 * Walks through the screens before the lobby: start, splash, permissions, patching, login, terms
 * and nickname, and the name and terms popups of the lobby itself. Title shots call Open, which
 * builds the scene with its own entrance switched off, and then push it into one state by calling
 * the handlers that a tap or a server answer would reach. Settings and stored preferences are
 * shared state that the scene reads, so shots that need special ones write them before the step
 * that uses them. The popup shots start from the lobby instead.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What a new player meets on the way to the lobby.</summary>
static class TitleShots
{
    /// <summary>
    /// Builds the title scene and leaves it standing still for the caller to drive. The web address
    /// is emptied and the permissions are marked as dealt with before anything is initialized, and
    /// the current scene is named before its template is created.
    /// </summary>
    public static TitleScene Open(Host host)
    {
        PlayerSetting.Instant.Server.Web = "";
        host.Preferences.Set("Permissions", true);
        AppInstance.Instant.Initialize();
        AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
        var node = AssetObject.CreateGameObject(AGSceneManager.TemplateOf(SceneType.TitleScene))!;
        // Turned off before a frame has run, so the entrance can't move the title on by itself
        // while a shot sets its state.
        node.Get<TitleEntrance>()!.Enabled = false;
        return node.Get<TitleScene>()!;
    }

    static void Refuse(Host host, PermissionAnswer answer)
    {
        var title = Open(host);
        host.Services.Permissions = new Refusing(answer);
        title.Node.Find<PermissionGuide>("Guide")!.OnClick_Request();
    }

    /// <summary>
    /// Says that permissions are needed and gives the same answer to a request and to a visit to
    /// the settings.
    /// </summary>
    sealed class Refusing(PermissionAnswer answer) : IPermissions
    {
        public bool AreNeeded => true;
        public void Request(Action<PermissionAnswer> done) => done(answer);
        public void OpenSettings(Action<PermissionAnswer> done) => done(answer);
    }

    [Shot("start")]
    static void Start(Host host) => AssetObject.CreateGameObject(AGSceneManager.TemplateOf(SceneType.ApplicationStartScene));

    [Shot("splash", After = 1.2f, Frames = 3, Every = 1.44f)]
    static void Splash(Host host) => AssetObject.CreateGameObject(AGSceneManager.TemplateOf(SceneType.SplashScene));

    [Shot("title", After = 1)]
    static void Title(Host host) => Open(host);

    [Shot("title-permission", After = 1)]
    static void Permission(Host host) => Open(host).Node.Find<PermissionGuide>("Guide")!.Open();

    [Shot("title-permission-refused", After = 1)]
    static void Refused(Host host) => Refuse(host, PermissionAnswer.Refused);

    [Shot("title-permission-settings", After = 1)]
    static void RefusedForGood(Host host) => Refuse(host, PermissionAnswer.RefusedForGood);

    [Shot("title-loading", After = 1)]
    static void Loading(Host host)
    {
        var title = Open(host);
        title.patchStatusSlider.Show();
        title.patchStatusSlider.SetValue(0.6);
        // 87 of 144 is about 0.6, so the words agree with the bar.
        title.patchStatusLabel.SetText(K75Text.Get("186001", 87, 144));
    }

    [Shot("title-login", After = 1)]
    static void Login(Host host) => Open(host).LoginReady();

    [Shot("title-login-second", After = 1)]
    static void LoginSecond(Host host)
    {
        // Set before Login, which builds the title and readies it in one go.
        PlayerSetting.Instant.IsSecondPlayer = true;
        Login(host);
    }

    [Shot("title-login-other", After = 1)]
    static void LoginOther(Host host)
    {
        Login(host);
        // Comes after Login, so that this text stands in place of whatever LoginReady has put
        // there.
        TitleScene.Instant!.LoginAbout.SetText(K75Text.Get("title.login.other"));
    }

    [Shot("title-login-away", After = 1)]
    static void LoginAway(Host host) => LoginAfter(host, "friend.example:20450", isOwn: true);

    /// <summary>Some names are as long as this one.</summary>
    [Shot("title-login-moved", After = 1)]
    static void LoginMoved(Host host) => LoginAfter(host, "hourgate-of-the-seven-sleepers.somebodys-own-little-server.example.org:20450", isOwn: false);

    /// <summary>
    /// Both the kind of server and the last one played on are stored first, because Login compares
    /// and shows them as it readies the title.
    /// </summary>
    static void LoginAfter(Host host, string last, bool isOwn)
    {
        PlayerSetting.Instant.Server.IsOwn = isOwn;
        host.Preferences.SetLasting("last server", last);
        Login(host);
    }

    [Shot("title-played", After = 1)]
    static void Played(Host host) => AskWhoPlays(host, opensOther: false);

    [Shot("title-played-other", After = 1)]
    static void PlayedOther(Host host) => AskWhoPlays(host, opensOther: true);

    static void AskWhoPlays(Host host, bool opensOther)
    {
        Open(host);
        // The callback is empty: only the question is wanted, and nothing has to follow an answer.
        K75NetData.Instant.OfferLastGame(() => { }, opensOther);
    }

    [Shot("title-terms", After = 1)]
    static void Terms(Host host) => Open(host).Terms.Show();

    [Shot("title-terms-ticked", After = 1)]
    static void TermsTicked(Host host)
    {
        var title = Open(host);
        title.Terms.Show();
        // The terms must be showing before the handler is called, as it works on the open panel.
        title.Terms!.Get<UI_Terms_of_Service>()!.OnClick_Agree_Button();
    }

    [Shot("title-terms-text", After = 1)]
    static void TermsText(Host host)
    {
        var title = Open(host);
        title.Terms.Show();
        title.Terms!.Get<UI_Terms_of_Service>()!.details[1].Click();
    }

    [Shot("title-name", After = 1)]
    static void Name(Host host) => Open(host).Nickname.Show();

    [Shot("title-name-refused", After = 1)]
    static void NameRefused(Host host)
    {
        Open(host).Nickname.Show();
        // A result other than 0 stands for a refusal. Named leaves the result at its default of 0
        // and sends the nickname.
        Models.mlAccount.Net_rs_change_nickname(new() { result = 1 });
    }

    [Shot("title-named", After = 1)]
    static void Named(Host host)
    {
        Open(host).Nickname.Show();
        Models.mlAccount.Net_rs_change_nickname(new() { nickname = "Rowan" });
    }

    [Shot("title-restore", After = 1)]
    static void Restore(Host host) => Open(host).CheckRegisterAccountPopup(true, 533_000);

    [Shot("title-update", After = 1)]
    static void Update(Host host)
    {
        // Two lines of configuration, each a key and three values. They are read before the step
        // changes, so that the recommended version is known when the title reaches PatchComplete.
        K75PAM.ParseConfigText("RECOMMEND_APP_VERSION_ANDROID 1 2 0\r\nRECOMMEND_APP_LOCALIZE_ANDROID 1300201 1300202 1300203");
        Open(host).ChangeStep(TitleScene.PrepareStep.PatchComplete);
    }

    [Shot("name-popup", After = 1)]
    static void NamePopup(Host host) => OpenNamePopup(host, diamonds: 3860);

    [Shot("name-popup-poor", After = 1)]
    static void NamePopupPoor(Host host) => OpenNamePopup(host, diamonds: 38);

    /// <summary>
    /// Goes one step past the open popup by pressing its check button, with enough diamonds in the
    /// purse.
    /// </summary>
    [Shot("name-popup-check", After = 1)]
    static void NamePopupCheck(Host host) => OpenNamePopup(host, diamonds: 3860).OnClick_CheckNickName();

    [Shot("name-popup-changed", After = 1)]
    static void NamePopupChanged(Host host)
    {
        OpenNamePopup(host, diamonds: 3860);
        Models.mlAccount.Net_rs_change_nickname(new() { nickname = "Rowan" });
    }

    /// <summary>
    /// Sets the diamonds between lobby and popup: the popup then opens on the given amount, 3860
    /// for a player who can pay and 38 for one who can't. Returns the popup so that callers can
    /// press its buttons.
    /// </summary>
    static UI_PopupPlayerName OpenNamePopup(Host host, int diamonds)
    {
        LobbyShots.Lobby(host);
        Money.SetValue(CurrencyType.PT_DIAMOND, diamonds, permitSetGold: false);
        return Popups.RequestOpenPopUpUI<UI_PopupPlayerName>(UI_TYPE.UI_NICKNAME_POPUP)!;
    }

    [Shot("terms-popup", After = 1)]
    static void TermsPopup(Host host)
    {
        LobbyShots.Lobby(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_SERVICE_AGREEMENT);
    }
}
