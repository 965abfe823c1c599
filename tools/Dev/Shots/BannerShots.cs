/*
 * Shows the event list with banners loaded over HTTP from a server within the host. Open starts
 * that server, enters the lobby, feeds the event model and waits until the pictures are there;
 * Large goes on to one full banner.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The list of events. Its pictures come from the web, as a player has them.</summary>
static class BannerShots
{
    [Shot("banners", After = 0.5f)]
    static void All(Host host) => Open(host, EventType.REBIRTH, EventType.PROBABILITY, EventType.DUNGEON);

    [Shot("banners-none-yet", After = 0.5f)]
    static void Coming(Host host)
    {
        LobbyShots.Lobby(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_EVENT_BANNER);
    }

    [Shot("banners-large", After = 0.5f)]
    static void Large(Host host)
    {
        var popup = Open(host, EventType.REBIRTH);
        var visit = new EventData { title = "banners/royal-altar.png" };
        Wait(host, () => K75EventModel.PictureOf(visit, isLarge: true) != null);
        popup.ShowFullBanner(K75EventModel.PictureOf(visit, isLarge: true)!);
    }

    /// <summary>
    /// The web must be served before the lobby opens, as the host has no web address until then.
    /// Each type gets the parameter of the first banner with the matching reaction: DUNGEON that of
    /// Dungeon, REBIRTH, by default, that of Packages.
    /// </summary>
    static UI_PopupEventBanner Open(Host host, params List<EventType> types)
    {
        host.ServeWeb();
        LobbyShots.Lobby(host);
        var events = SampleParty.Events([.. types]);
        events.param1 = types.ConvertAll(type => CEventBanner_Manager.Instance.GetInfoList().First(banner => banner.Reaction == type switch
        {
            EventType.PROBABILITY => BannerReaction.Summons,
            EventType.DUNGEON => BannerReaction.Dungeon,
            _ => BannerReaction.Packages,
        }).ReactionParam1);
        Models.mlEvent.OnResponseEventData(events);
        var popup = Popups.RequestOpenPopUpUI<UI_PopupEventBanner>(UI_TYPE.UI_POPUP_EVENT_BANNER)!;
        Wait(host, () => popup.Node.GetAllBelow<BannerItem>().TrueForAll(item => item.image!.Node.ActiveSelf));
        return popup;
    }

    /// <summary>
    /// Loading takes real time, not game time, hence the short sleep after each step. The condition
    /// is asked before each step; after 1000 steps the wait ends without an error.
    /// </summary>
    internal static void Wait(Host host, Func<bool> isSo)
    {
        for (var left = 1000; left > 0 && !isSo(); left--)
        {
            host.Step();
            Thread.Sleep(2);
        }
    }
}
