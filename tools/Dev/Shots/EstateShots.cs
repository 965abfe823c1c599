using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The estates' tab in the life of a player.</summary>
static class EstateShots
{
    /// <summary>One estate, and nearly the gold for its next level.</summary>
    [Shot("estates-first", After = 0.5f)]
    static void First(Host host) => Open(host, gold: 9, levels: [1]);

    /// <summary>The second estate can be opened.</summary>
    [Shot("estates-open", After = 0.5f)]
    static void Second(Host host) => Open(host, gold: 200, levels: [8]);

    /// <summary>Just after a level-up, when there is gold for many more.</summary>
    [Shot("estates-raised", After = 0.3f)]
    static void Raised(Host host)
    {
        Open(host, gold: 1.9e6, levels: [60, 24, 9]);
        host.Run(1);
        var answer = new rs_city_levelup { serialno = 3, level = 10, decgold = 54_000e-300 };
        Estates.Net_rs_city_levelup(answer);
        NetworkEvent.Instance.Call(answer);
    }

    /// <summary>Names, amounts and levels as long as they get, and one estate that needs no more.</summary>
    [Shot("estates-rich", After = 0.5f)]
    static void Rich(Host host)
    {
        const double most = 9.9999e83;
        K75PAM.Instant.CityMaxLevel = 9999;
        foreach (var row in CCityGoldStatus_Manager.Instance.GetInfoList())
            row.GoldPer3Second = row.LvUpCost = new(row.Index <= 3 ? most / 9998 : most);
        Open(host, gold: most, levels: [9997, 9999, 9997]);
    }

    static void Open(Host host, double gold, int[] levels)
    {
        SampleParty.Fill(stage: 27, level: 27);
        var estates = CCityGoldStatus_Manager.Instance.GetInfoList().Select(row => row.Index).ToList();
        Estates.Net_rs_city_property(new()
        {
            serialno = [.. estates.Select(estate => (long)estate)], tableindex = estates, level = [.. estates.Select((_, place) => levels.ElementAtOrDefault(place))],
        });
        Estates.Net_rs_city_safebox_count(new() { count = 12, remaintime = 300 });
        SampleParty.OpenLobby(host);
        Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.SetTabMenu(UI_LobbyMain.MainLobbyMenuType.CITY);
        Money.SetGold(new(gold), permitSetGold: true);
    }
}
