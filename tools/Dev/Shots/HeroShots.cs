/*
 * Shows the hero's popups: inventory and status, and rebirth before, during and after. The shots
 * start the lobby, usually call Give for the hero's level, stage and gods, and then open a popup,
 * which finds its figures in the models. Open bundles these steps for popups that need nothing
 * more, and the longer Reborn does so for the success popup with the answer it is given. Status
 * and StatusOfMoney work on the inventory that Hero has left open.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class HeroShots
{
    [Shot("hero", After = 1)]
    internal static void Hero(Host host)
    {
        LobbyShots.Lobby(host);
        Popups.RequestOpenPopUpUI<UI_PopupInventory>(UI_TYPE.UI_INVENTORY_POPUP);
    }

    /// <summary>Far enough for a level, with an event on.</summary>
    [Shot("rebirth", After = 1)]
    static void Rebirth(Host host)
    {
        LobbyShots.Lobby(host);
        // Everything the popup shows, the event included, is set before it is requested. Late
        // gives a far higher level and stage and no event.
        Give(3, stage: 230, repeat: 0);
        Models.mlEvent.OnResponseEventData(SampleParty.Events(EventType.REBIRTH));
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_REBIRTH_POPUP);
    }

    /// <summary>No level in sight, and amounts as long as they get.</summary>
    [Shot("rebirth-late", After = 1)]
    static void Late(Host host)
    {
        LobbyShots.Lobby(host);
        Give(31, stage: 2888, repeat: 90);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_REBIRTH_POPUP);
    }

    [Shot("rebirth-more", After = 1)]
    static void More(Host host)
    {
        // The second popup opens on top of the one from Late, which stays open beneath it.
        Late(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_DOUBLE_REBIRTH_INFO_POPUP);
    }

    [Shot("reborn", After = 0.3f, Frames = 4, Every = 0.5f)]
    static void Reborn(Host host) => Reborn(host, new() { newlevel = 4, rewardamount = [123, 45_678] });

    /// <summary>Paid for, and with amounts as long as they get.</summary>
    [Shot("reborn-double", After = 1)]
    static void RebornTwice(Host host) => Reborn(host, new() { newlevel = 4, doublerebirth = 1, rewardamount = [246, 1.9998e90] });

    /// <summary>
    /// The answer is handed to the popup alone and doesn't change the models, so the hero's new
    /// level is set here by hand.
    /// </summary>
    static void Reborn(Host host, rs_warrior_rebirth answer)
    {
        LobbyShots.Lobby(host);
        Give(3, stage: 230, repeat: 0);
        // Give has left him at level 3; 4 is the newlevel in both answers, and the two must agree.
        Journey.SetHeroLevel(4);
        Estates.preserveGoldLevelIndex = 7;
        Popups.RequestOpenPopUpUI<UI_PopupHeroRebirthSuccess>(UI_TYPE.UI_REBIRTH_SUCCESS_POPUP)!.SetData(answer);
    }

    [Shot("rebirth-how", After = 1)]
    static void How(Host host) => Open(host, UI_TYPE.UI_REBIRTH_INFO_POPUP);

    [Shot("rebirth-first", After = 1)]
    static void First(Host host) => Open(host, UI_TYPE.UI_FIRST_REBIRTH_SUCCESS_POPUP);

    [Shot("hero-level", After = 1)]
    static void Level(Host host)
    {
        // The totals go into the account before Open requests the popup that reads them.
        Models.mlAccount.Net_rs_accumulation_info(new() { rebirthcount = 20, topstageno = 1050, topdestroyfloorno = 24, medalcount = 4.56e9, honorcoin = 1234, artifactcount = 31 });
        Open(host, UI_TYPE.UI_HERO_INFORMATION_POPUP);
    }

    /// <summary>With all equipment and artifacts there are.</summary>
    [Shot("hero-status", After = 1)]
    static void Status(Host host)
    {
        Hero(host);
        // The table's order decides the serials: a row's place + 1 is its serial. The lists below
        // are parallel and get one entry per row.
        var all = CEquipmentItem_Manager.Instance.GetInfoList().Select(row => row.Index).ToList();
        Models.mlEquipmentInventory.SetMyInventoryData(new()
        {
            serialnos = [.. all.Select((_, place) => place + 1L)], tableindexs = all, levels = [.. all.Select(_ => (short)99)],
            raretypes = [.. all.Select(_ => (sbyte)10)], counts = [.. all.Select(_ => 1)],
        });
        // These serials are places in the table, so 96 is its 96th row. The table must have at
        // least that many, and another order would put other items on the hero.
        Models.mlEquipmentInventory.SetMyEquipmentData(new() { serialnos = [96, 95, 94, 93, 80, 91] });
        ItemShots.OwnArtifacts();
        // Hero opened the popup before there was any equipment; the status page is chosen last,
        // when all of it is in place.
        Popups.OpenPopupList.OfType<UI_PopupInventory>().First().Pages!.SelectTabMenu(2);
    }

    [Shot("hero-status-money", After = 1)]
    static void StatusOfMoney(Host host)
    {
        // Leaves the popup open on the status page, where the switch for the kinds is found.
        Status(host);
        Popups.OpenPopupList.OfType<UI_PopupInventory>().First().Node.GetBelow<StatusInventory>()!.Kinds!.Set(1);
    }

    static void Open(Host host, UI_TYPE type)
    {
        LobbyShots.Lobby(host);
        Give(12, stage: 1050, repeat: 20);
        Popups.RequestOpenPopUpUI(type);
    }

    static void Give(int level, int stage, int repeat)
    {
        (Journey.HeroLevel, Journey.PlayStage) = (level, stage);
        Models.mlEvent.SetRepeat_Bonus(repeat);
        // The two gods have the serials and rows that GodShots.Open works out for the people
        // numbered 1 and 3.
        foreach (var (serial, god) in new[] { (101, 11000), (103, 13000) }) Characters.Net_rs_knight_add(new() { serialno = serial, tableindex = god, promolevel = 1 });
    }
}
