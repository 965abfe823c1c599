/*
 * Shows message boxes and toasts through the popup manager and the plain MessageBox. OverLobby
 * opens the lobby and hands back the popup manager, so that a shot can add its box in one
 * expression. Patch opens the title screen instead, and the two plain boxes appear with no screen
 * opened before them. Boxes with extra content are added first and then filled through the object
 * that comes back.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Message boxes in all their forms, toasts, and the sign that the game waits.</summary>
static class PopupShots
{
    /// <summary>
    /// Opens the lobby anew at each call, so a shot that adds several things must call it once and
    /// keep the result, as Toasts does.
    /// </summary>
    static PopupManager OverLobby(Host host)
    {
        LobbyShots.Lobby(host);
        return Popups;
    }

    [Shot("popup-ok", After = 1)]
    static void Ok(Host host) => OverLobby(host).AddMsgBoxOk(null, "The gate is shut for the night. Come back when the clock has struck, or knock three times and say who sent you.");

    [Shot("popup-question", After = 1)]
    static void Question(Host host) => OverLobby(host).AddMsgBoxOkCancel(null, null, K75Text.Get("종료하시겠습니까?"), K75Text.Get("종료"), K75Text.Get("취소"));

    [Shot("popup-price", After = 1)]
    static void Price(Host host) =>
        OverLobby(host).AddMsgBoxOkCancel(null, null, "Call the knights of the second party back before their time?", currencyType: CurrencyType.PT_DIAMOND, currencyAmount: 1500);

    [Shot("popup-maintenance", After = 1)]
    static void Maintenance(Host host) =>
        OverLobby(host).AddMsgBoxMaintenacne(null, null)!.SetMaintenaceInfo(true, K75Text.Get("410502"), "09:00 to 11:30", enableReconnect: true);

    [Shot("popup-patch", After = 1)]
    static void Patch(Host host)
    {
        TitleShots.Open(host);
        // The text stays empty here; the size of the download is handed over afterwards by
        // SetPatchUpdateInfo.
        Popups.AddMsgBoxOkCancel(null, null, "", K75Text.Get("186011"), K75Text.Get("186013"))!.SetPatchUpdateInfo("12.40MB");
    }

    /// <summary>Of a server with a long name, where nothing opens web pages.</summary>
    [Shot("popup-page", After = 1)]
    static void Page(Host host)
    {
        ((SilentSystem)host.System).Opens = false;
        LobbyShots.Lobby(host);
        PlayerSetting.Instant.Server.Web = "http://hourgate-of-the-seven-sleepers.somebodys-own-little-server.example.org:20451/";
        UI_PopupSetting.Open_QnA_MailForm("1001", "Rye");
        host.Run(1);
        // The last popup in the list must be the one that came up in the second before; on an
        // empty list the index would throw. What the click brings up is what the picture shows.
        BackButtonManager.Instant.GlobalPopups[^1].AcceptButton!.Click();
    }

    [Shot("popup-update", After = 1)]
    static void Update(Host host) => OverLobby(host).AddUpdateMsgBoxOk(null, "There is a newer client.");

    [Shot("popup-toast", After = 1)]
    static void Toast(Host host) => OverLobby(host).AddToastMsg(null, "Your party is on the move. Try again in a moment.");

    [Shot("popup-toasts", After = 1)]
    static void Toasts(Host host)
    {
        var popups = OverLobby(host);
        popups.AddToastMsg(null, "It is on its way to your mailbox.");
        // The first message uses the ordinary toast and these three the second kind, all asked for
        // at the same moment.
        foreach (var news in (string[])["Sir Rowan has reached level 40.", "+120 diamonds", "A parcel has come."]) popups.AddToastMsgType2(null, news);
    }

    /// <summary>
    /// Goes to MessageBox directly, without OverLobby, so the box has to work with no lobby behind
    /// it.
    /// </summary>
    [Shot("popup-plain", After = 1, Height = 480)]
    static void Plain(Host host) => MessageBox.Instant.Show(null, "No room of the tower is called \"attic\".", "Well");

    [Shot("popup-plain-question", After = 1, Height = 480)]
    static void PlainQuestion(Host host) => MessageBox.Instant.Show(null, "No room of the tower is called \"attic\". Shall the first one open instead?", "Open it", "Leave it");

    [Shot("popup-loading", After = 1)]
    static void Loading(Host host) => OverLobby(host).SetLoading(true);
}
