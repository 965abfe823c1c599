/*
 * Stages the special mission screens and a battle by handing made-up server answers to the models
 * and then clicking through the real interface. Doors is the base: it fills a party, opens the
 * lobby, feeds the data and goes to the tab. The other shots build on it in chains, such as
 * Floors, Question, Party and Ready, each adding a step. A direct call skips the waiting time in
 * the callee's Shot attribute, so steps that need time run the host themselves.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The echoes of knights, and the parties that go to see them.</summary>
static class MissionShots
{
    /// <summary>
    /// The ! operators assume that Doors has already gone to the tab; without that there may be no
    /// page to find.
    /// </summary>
    static UITabMenu_SpecialMission Page => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.missionUI!;

    [Shot("echoes", After = 0.5f)]
    static void Doors(Host host)
    {
        SampleParty.Fill(stage: 27, level: 27, 17, 2, 22, 4, 25, 7, 9, 12, 14, 20, 30, 33);
        SampleParty.Raise();
        SampleParty.OpenLobby(host);
        var events = SampleParty.Events(EventType.DUNGEON);
        (events.param1, events.param2) = ([9], [2]);
        Models.mlEvent.OnResponseEventData(events);
        Echoes.Net_rs_knight_party(new() { partytype = 2, partymembercount = 5, serialno = [3, 4, 5, 6] });
        // The lists are parallel: dungeon 8 has top floor 5 and parameter 1025, dungeon 10 has top
        // floor 0. Battle and Won build on the same numbers.
        Dungeons.Net_rs_dungeon_data(new() { dungeonIndex = [8, 9, 10], topFloorCount = [5, 18, 0], dungeonParam = [1025, 1011, 1045] });
        Money.Net_rs_currency_data(new() { type = [19, 37], propertyAmount = [4, 2], remainTime = [8600, 0], remainBuyCount = [0, 0] });
        Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.MAIN, UITabMenu_WorldMap.SubMenu.SpecialMission);
        host.Run(0.1f);
    }

    [Shot("echo-floors", After = 0.5f)]
    static void Floors(Host host)
    {
        Doors(host);
        Page.dungeonViews[0].Node.Get<UIButton>()!.Click();
        host.Run(0.1f);
    }

    /// <summary>Farther up they keep kinds of fighters and grades out, too.</summary>
    [Shot("echo-floors-far", After = 0.5f)]
    static void Far(Host host)
    {
        Doors(host);
        Page.dungeonViews[1].Node.Get<UIButton>()!.Click();
        host.Run(0.1f);
    }

    [Shot("echo-question", After = 0.5f)]
    static void Question(Host host)
    {
        Floors(host);
        Page.ScrollObj!.FindView<DungeonFloorView>(4)!.enterBtnObj!.Button.Click();
    }

    [Shot("echo-party", After = 0.5f)]
    static void Party(Host host)
    {
        Question(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_SPECIAL_MISSION_EDIT_PARTY_POPUP);
    }

    [Shot("echo-party-others", After = 0.5f)]
    static void Others(Host host)
    {
        Party(host);
        Screens.GetItem<UI_PopupSpecialMissionEditParty>(UI_TYPE.UI_SPECIAL_MISSION_EDIT_PARTY_POPUP)!.partyTab!.Tap(1);
    }

    [Shot("echo-party-ready", After = 1)]
    static void Ready(Host host)
    {
        Party(host);
        // Sent while the popup is already open, so the picture depends on the popup taking up the
        // change.
        Echoes.Net_rs_knight_party_slotChange(new() { partytype = (sbyte)KnightPartyType.Soul, partyslot = 3 });
    }

    [Shot("echo-party-setup", After = 0.5f)]
    static void SetUp(Host host)
    {
        Floors(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_SPECIAL_MISSION_SETUP_PARTY_POPUP);
    }

    [Shot("echo-about-1", After = 0.5f)]
    static void About(Host host)
    {
        Doors(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_SPECIAL_MISSION_INFO_1_POPUP);
    }

    [Shot("echo-about-2", After = 0.5f)]
    static void Rules(Host host)
    {
        Doors(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_SPECIAL_MISSION_INFO_2_POPUP);
    }

    [Shot("echo-battle", After = 8)]
    static void Battle(Host host)
    {
        Floors(host);
        // Floor 6 is one above the top floor 5 that Doors reported for dungeon 8.
        Dungeons.Net_rs_dungeon_start(new() { dungeonIndex = 8, tryFloor = 6 });
    }

    [Shot("echo-won", After = 1)]
    static void Won(Host host)
    {
        Battle(host);
        // Battle's eight seconds stand in its attribute and don't pass in a call, so they are run
        // here before the end is announced.
        host.Run(8);
        // Index and floor repeat those of Battle, and 1025 is the parameter that Doors gave to
        // dungeon 8.
        Dungeons.Net_rs_dungeon_end(new() { dungeonIndex = 8, clearFloor = 6, soulstoneIndex = 1025, soulstoneAmount = 3 });
    }
}
