/*
 * Shows the settings and their neighbours: account, options, profile, coupon, sounds, achievements
 * and story. Most shots go through Open, which brings up the lobby and then the popup asked for.
 * What has to be in place when a popup opens is set before it, such as login type, saving mode or
 * records; answers to something done within a popup are given once it is open.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What lies behind the gear.</summary>
static class SettingsShots
{
    [Shot("settings", After = 1)]
    static void Guest(Host host) => Open<UI_PopupSetting>(host, UI_TYPE.UI_SETTING_POPUP);

    /// <summary>With an account, on a test server.</summary>
    [Shot("settings-linked", After = 1)]
    static void Linked(Host host)
    {
        // The server type is set before the lobby is built, the login type and saving mode after
        // it but before the popup.
        PlayerSetting.Instant.ServerType = PlayerSetting.ServerTypes.Test;
        LobbyShots.Lobby(host);
        K75NetData.Instant.SetLoginType(2);
        Models.mlAccount.Saving_Mode(eSaveMode.Deep);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_SETTING_POPUP);
    }

    /// <summary>A guest after somebody whose account opens his game.</summary>
    [Shot("settings-guest", After = 1)]
    static void SecondGuest(Host host)
    {
        // Logging in with 2 and then going back to 0 leaves a guest who follows an account, unlike
        // the plain guest of the first shot.
        K75NetData.Instant.SetLoginType(2);
        K75NetData.Instant.SetLoginType(0);
        Open<UI_PopupSetting>(host, UI_TYPE.UI_SETTING_POPUP);
    }

    [Shot("settings-other-game", After = 1)]
    static void OtherGame(Host host)
    {
        Open<UI_PopupSetting>(host, UI_TYPE.UI_SETTING_POPUP);
        // The answer comes when the popup is already open, as it would after a try to link an
        // account.
        Models.mlAccount.Net_rs_set_sns_account(new() { result = 1, snsType = 2 });
    }

    /// <summary>With a path as long as a Mac's.</summary>
    [Shot("settings-move", After = 1)]
    static void Move(Host host)
    {
        // The folder is changed before the popup opens and before its button for moving is
        // clicked.
        host.OpenUserFolder(Path.Combine(Path.GetTempPath(), "Users", "somebody", "Library", "Application Support", "Hourgate"));
        Open<UI_PopupSetting>(host, UI_TYPE.UI_SETTING_POPUP).Move!.Click();
    }

    [Shot("settings-farewell", After = 1)]
    static void Farewell(Host host)
    {
        var popup = Open<UI_PopupSetting>(host, UI_TYPE.UI_SETTING_POPUP);
        // The button is found by its node's name, so renaming that node in the layout breaks this
        // shot.
        popup.Node.FindDeep("mUnRegister_Button")!.Get<UIButton>()!.Click();
        // The question that follows gets half a second to appear; the last of the global popups is
        // then taken for it and accepted.
        host.Run(0.5f);
        BackButtonManager.Instant.GlobalPopups[^1].AcceptButton!.Click();
    }

    [Shot("settings-options", After = 1)]
    static void Options(Host host)
    {
        LobbyShots.Lobby(host);
        var account = Models.mlAccount;
        // Both settings are given outright, so the popup doesn't show whatever was set before.
        account.Saving_Mode(eSaveMode.Normal);
        account.Set_Mute_Push(false);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_OPTION_POPUP);
    }

    /// <summary>With a name and records as long as they get.</summary>
    [Shot("settings-profile", After = 1)]
    static void Profile(Host host)
    {
        LobbyShots.Lobby(host);
        var account = Models.mlAccount;
        (account.accountNum, account.nickName) = ("1000000001", "WWWWWWWWWWWWWWWW");
        // These records are told before the popup opens, so it has them from its first moment.
        account.Net_rs_accumulation_info(new() { rebirthcount = 128, topstageno = 12345, topdestroyfloorno = 87, medalcount = 9.9999e80, honorcoin = 12345, artifactcount = 231 });
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_MYINFO_POPUP);
    }

    [Shot("settings-coupon", After = 1)]
    static void Coupon(Host host)
    {
        Open<UI_PopupCoupon>(host, UI_TYPE.UI_POPUP_COUPON);
        // The popup is already open when the coupon's answer arrives.
        Models.mlAccount.Net_rs_use_coupon(new() { result = 2 });
    }

    [Shot("settings-sounds", After = 1)]
    static void Sounds(Host host) => Open<UI_PopupSoundTest>(host, UI_TYPE.UI_SOUND_TEST_POPUP);

    [Shot("forum-news", After = 1)]
    static void ForumNews(Host host)
    {
        LobbyShots.Lobby(host);
        // Set only after the lobby is up, but before the forum is asked to tell its news.
        PlayerSetting.Instant.Server.Web = "http://here/";
        ServerForum.Instant.TellNews();
    }

    [Shot("achievements", After = 1)]
    static void Achievements(Host host)
    {
        LobbyShots.Lobby(host);
        SocialWrap.Instant.Initialize();
        // Gives the start a moment before a level is reported and the list is shown.
        host.Run(0.1f);
        SocialWrap.Instant.AchievementLevel(34);
        SocialWrap.Instant.ShowAchievementsUI();
    }

    [Shot("settings-review", After = 1)]
    static void Review(Host host) => Open<UI_PopupPlayStoreReview>(host, UI_TYPE.UI_POPUP_PLAY_STORE_REVIEW);

    [Shot("story", After = 1)]
    static void Story(Host host)
    {
        LobbyShots.Lobby(host);
        // The top stage has to be known before the story's data are updated, and these before the
        // popup opens.
        Models.mlAccount.Net_rs_accumulation_info(new() { topstageno = 61 });
        Models.mlStory.Update_DefaultData();
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_STORY);
    }

    [Shot("story-guide", After = 1)]
    static void Guide(Host host) => Open<UI_PopupStoryWelcome>(host, UI_TYPE.UI_POPUP_STORYWELCOME);

    /// <summary>
    /// T has to be the class that belongs to the given type of popup. Callers use the result at
    /// once, so a popup that doesn't open ends the shot with an exception.
    /// </summary>
    static T Open<T>(Host host, UI_TYPE type) where T : UI_MonoBase
    {
        LobbyShots.Lobby(host);
        return Popups.RequestOpenPopUpUI<T>(type)!;
    }
}
