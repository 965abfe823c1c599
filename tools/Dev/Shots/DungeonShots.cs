/*
 * Leads through the world map and the dungeons by calling the handlers of server answers directly.
 * The shots stack up: Map fills the party and opens the map, Rich adds progress, an event and
 * money through Tell, Floors clicks a dungeon, Battle enters a floor and Won ends the fight. Full
 * takes its own way to the dungeon tab because it needs another party. Enter and End give the
 * answers that start and finish a visit, and have to come in that order.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The world map, and what there is behind the doors of the dungeons.</summary>
static class DungeonShots
{
    [Shot("world", After = 0.5f)]
    static void Map(Host host)
    {
        SampleParty.Fill(stage: 27, level: 27);
        SampleParty.OpenLobby(host);
        Open(host, UITabMenu_WorldMap.SubMenu.None);
    }

    /// <summary>More goes on than ever does at once.</summary>
    [Shot("world-events", After = 0.5f)]
    static void Events(Host host)
    {
        // Set before Map, so that the lobby already opens with it.
        K75PAM.Instant.OpneRaid = false;
        Map(host);
        Models.mlEvent.OnResponseEventData(SampleParty.Events(EventType.PVP));
        K75TableUtil.Instant.dicShopPurchaseData[Products.WildWeekend] = new() { buycount = 1, remainexpiretime = 90_000 };
        Chests.Net_rs_currency_data(new() { type = [(sbyte)CurrencyType.PT_CHEST_KEY_TIME], propertyAmount = [1], remainTime = [13_500] });
        foreach (var type in Enum.GetValues<NoticeManager.NoticeType>()) NoticeManager.Instant.SetActive(type, true);
    }

    /// <summary>Nobody has been there yet.</summary>
    [Shot("dungeons-fresh", After = 0.5f)]
    static void Fresh(Host host)
    {
        Map(host);
        Open(host, UITabMenu_WorldMap.SubMenu.Dungeon);
    }

    /// <summary>All doors open, an event at one of them, and numbers as long as they get.</summary>
    [Shot("dungeons", After = 0.5f)]
    static void Rich(Host host)
    {
        Map(host);
        Tell();
        // Map opened no submenu, so the dungeon tab is asked for only after Tell has filled in its
        // numbers.
        Open(host, UITabMenu_WorldMap.SubMenu.Dungeon);
    }

    [Shot("dungeon-floors", After = 0.5f)]
    static void Floors(Host host)
    {
        Rich(host);
        Page.dungeonViews[1].Node.Get<UIButton>()!.Click();
    }

    /// <summary>Another ticket opens them.</summary>
    [Shot("dungeon-floors-awakening", After = 0.5f)]
    static void AwakeningFloors(Host host)
    {
        Rich(host);
        Page.dungeonViews[6].Node.Get<UIButton>()!.Click();
    }

    [Shot("dungeon-battle", After = 8)]
    static void Battle(Host host)
    {
        Floors(host);
        SampleParty.Raise();
        // Tell put the top floor of dungeon 2 at 4, so 5 is the next one up.
        Enter(host, 2, 5);
    }

    /// <summary>As many knights as there is room for.</summary>
    [Shot("dungeon-battle-full", After = 8)]
    static void Full(Host host)
    {
        // Map would fill in its own party, so the steps to the dungeon tab are repeated here with
        // the larger list of knights.
        SampleParty.Fill(stage: 27, level: 27, 17, 2, 22, 4, 25, 7, 9, 12, 14, 20);
        SampleParty.Raise();
        SampleParty.OpenLobby(host);
        Open(host, UITabMenu_WorldMap.SubMenu.Dungeon);
        Enter(host, 1, 5);
    }

    [Shot("dungeon-won", After = 1)]
    static void Won(Host host)
    {
        Battle(host);
        host.Run(8);
        End(new() { dungeonIndex = 2, clearFloor = 5, currencytypes = [2], currencyamounts = [1234] });
    }

    /// <summary>More have fought than there is room for at once.</summary>
    [Shot("dungeon-lost", After = 1)]
    static void Lost(Host host)
    {
        Full(host);
        Tell();
        host.Run(8);
        // Floor 5 was tried and lost, so the last one cleared is 4.
        End(new() { result = 1, dungeonIndex = 1, clearFloor = 4 });
    }

    [Shot("dungeon-swept", After = 1)]
    static void Swept(Host host)
    {
        Floors(host);
        // A sweep is started with the floor negated: -4 here, and clearFloor 4 in the answer.
        Enter(host, 6, -4);
        Popups.DestroyAllChildren(); // there is no line, which it says
        End(new() { dungeonIndex = 6, clearFloor = 4, currencytypes = [7, 6], currencyamounts = [123_456, 2] });
    }

    [Shot("dungeon-stones", After = 0.5f)]
    static void Stones(Host host)
    {
        Rich(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_DUNGEON_INFO);
    }

    static UITabMenu_Dungeon Page => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.dungeonUI!;

    static void Open(Host host, UITabMenu_WorldMap.SubMenu place)
    {
        Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.MAIN, place);
        host.Run(0.1f);
    }

    static void Tell()
    {
        var (dungeons, events) = (Dungeons, SampleParty.Events(EventType.DUNGEON));
        (events.param1, events.param2) = ([6], [2]);
        // The event's parameters are changed before this call, since it is here that the model
        // gets them.
        Models.mlEvent.OnResponseEventData(events);
        Journey.SetHeroLevel(7);
        dungeons.Net_rs_dungeon_status(new() { dungeonLv = 24, dungeonExp = 12_345 });
        // The three lists run parallel: dungeon 1 has top floor 20, dungeon 7 has 0, and dungeon 5
        // is left out. An entry added to one list has to be added to the others.
        dungeons.Net_rs_dungeon_data(new() { dungeonIndex = [1, 2, 3, 4, 6, 7], topFloorCount = [20, 4, 1, 12, 3, 0], dungeonParam = [0, 0, 0, 0, 0, 0] });
        Money.Net_rs_currency_data(new() { type = [11, 18], propertyAmount = [7, 10], remainTime = [8600, 0], remainBuyCount = [0, 0] });
        Money.Net_rs_money_property(new() { type = [6, 7, 8, 9, 10, 25, 26], property = [1234, 123_456, 60, 987_654, 0, 12_345, 48] });
    }

    static void Enter(Host host, int dungeon, int floor)
    {
        Dungeons.Net_rs_dungeon_start(new() { dungeonIndex = dungeon, tryFloor = floor });
        host.Run(0.1f);
    }

    static void End(rs_dungeon_end answer) => Dungeons.Net_rs_dungeon_end(answer);
}
