/*
 * Pictures the lobby one tab at a time for a player far into the game. Each shot only names its
 * tab and hands over to Open, which has OpenLobby fill the shared models and bring up the lobby,
 * then switches the tab, sets the gold and runs the host. The models are filled before the lobby
 * opens, so that it opens on this player's data.
 */
using Hourgate.Engine;
using Hourgate.Game;
using static Hourgate.Game.UI_LobbyMain.MainLobbyMenuType;

namespace Hourgate.Dev;

/// <summary>The tabs of somebody on stage 2,000, whose numbers are as long as they get.</summary>
static class VeteranShots
{
    [Shot("veteran-estates", After = 0.5f)]
    static void Estates(Host host) => Open(host, CITY);

    [Shot("veteran-knights", After = 0.5f)]
    static void Knights(Host host) => Open(host, MERCERNARY);

    [Shot("veteran-summons", After = 0.5f)]
    static void Summons(Host host) => Open(host, GACHA);

    [Shot("veteran-world", After = 0.5f)]
    static void World(Host host) => Open(host, MAIN);

    [Shot("veteran-guild", After = 0.5f)]
    static void Guild(Host host) => Open(host, GUILD);

    [Shot("veteran-shop", After = 0.5f)]
    static void Shop(Host host) => Open(host, SHOP);

    static void Open(Host host, UI_LobbyMain.MainLobbyMenuType tab)
    {
        OpenLobby(host);
        Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.SetTabMenu(tab);
        Money.SetGold(new(1.61e36), permitSetGold: true);
        host.Run(2);
    }

    /// <summary>The lobby of somebody who has as much as anybody.</summary>
    public static void OpenLobby(Host host)
    {
        // Highest rank first, because Veteran.Party takes its members from the front: with Places
        // at 10, the first ten make up both parties.
        var knights = K75TableUtil.Instant.LibrarySortedAllCharacters.Select(knight => knight.table!).OrderByDescending(row => row.Rank).Select(row => row.Index).ToList();
        Veteran.Usual.Fill(new(Stage: 2000, Hero: 22, God: 41, Medals: 1173, Gold: 727, knights));
        var estates = CCityGoldStatus_Manager.Instance.GetInfoList().Select(row => row.Index).ToList();
        // Levels fall by 44 per index, held between 0 and the city maximum: index 10 gives 760 if
        // the maximum allows it, index 28 would give -32 and so gets 0.
        Models.mlCityGold.Net_rs_city_property(new()
        {
            serialno = [.. estates.Select(estate => (long)estate)], tableindex = estates, level = [.. estates.Select(estate => Math.Clamp(1200 - 44 * estate, 0, K75PAM.Instant.CityMaxLevel))],
        });
        SampleParty.OpenLobby(host);
    }
}
