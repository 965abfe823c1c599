/*
 * Fills one row of the event list with a picture loaded from the web, and on a tap acts by the
 * banner's Reaction. SetData can run again for another banner while a picture is still under way,
 * so the data field keeps the latest one and late pictures are checked against it. OnClickEvent
 * reads the same field.
 */
using Hourgate.Engine;
using static Hourgate.Game.UI_LobbyMain;

namespace Hourgate.Game;

/// <summary>A banner in the list of events. A tap leads to what it tells of.</summary>
public sealed class BannerItem : UIViewBase
{
    // Bound by name from the layout.
    public UILabel? orderLabel;
    public UITexture? image;
    public Node? Coming, Missing;

    EventBanner_Info? data;

    public void SetData(EventBanner_Info banner, int place)
    {
        // A banner set again keeps its picture while that loads anew; a different one must not
        // stand under its predecessor's.
        if (banner != data)
        {
            image.Show(false);
            Missing.Show(false);
            Coming.Show();
        }
        // Has to come before the load, since Show drops whatever doesn't match this field; without
        // an address it runs at once.
        data = banner;
        orderLabel.SetNumber(place);
        if (K75EventModel.AddressOf(banner.URL) is { } address) Host.WebPictures.Load(address, Show);
        else Show(null);

        void Show(Texture? picture)
        {
            // By then the row may be about something else.
            if (data != banner || !image.Exists()) return;
            Coming.Show(false);
            Missing.Show(picture == null);
            image.Texture = picture;
            image.Show(picture != null);
        }
    }

    void OnClickEvent()
    {
        switch (data?.Reaction)
        {
            case BannerReaction.Support:
                UI_PopupSetting.Open_QnA_MailForm(Account.accountNum, Account.nickName);
                break;
            case BannerReaction.Calendar:
                Close(isInstantly: true);
                UI_PopUpAttendance.Open();
                break;
            case BannerReaction.Hero:
                Close(isInstantly: true);
                Popups.RequestOpenPopUpUI(UI_TYPE.UI_HERO_INFORMATION_POPUP);
                break;
            case BannerReaction.Summons:
                Close();
                GoTo(MainLobbyMenuType.GACHA);
                break;
            case BannerReaction.Dungeon:
                Close();
                // An index that finds no dungeon counts as no mission and leads to the Dungeon
                // page.
                var isMission = CDungeonInfo_Manager.Instance.GetInfo(data.ReactionParam1)?.type == DungeonType.SPECIAL;
                GoTo(MainLobbyMenuType.MAIN, isMission ? UITabMenu_WorldMap.SubMenu.SpecialMission : UITabMenu_WorldMap.SubMenu.Dungeon);
                break;
            // Signed out, no case matches and the tap does nothing, as with a row not yet filled.
            case BannerReaction.Article when Host.Services.Forum.Account.IsSignedIn:
                Host.Services.Forum.Open(data.ReactionParam1);
                break;
            case BannerReaction.Packages:
                Close();
                Summons.GoToShelf((int)ShopShelf.Packages, data.ReactionParam3);
                break;
        }
    }

    /// <summary>
    /// An instant close is silent too; it is used where another popup opens right after.
    /// </summary>
    static void Close(bool isInstantly = false) => Popups.RequestClosePopUpUI(UI_TYPE.UI_POPUP_EVENT_BANNER, isInstantly, isMuteCloseSound: isInstantly);

    static void GoTo(MainLobbyMenuType menu, UITabMenu_WorldMap.SubMenu place = UITabMenu_WorldMap.SubMenu.None) =>
        Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)?.GoToNeedTab(menu, place);
}
