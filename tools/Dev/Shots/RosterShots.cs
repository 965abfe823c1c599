using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The knights' tab in the life of a player.</summary>
static class RosterShots
{
    /// <summary>The first minute: everybody at level 1, and gold for one of them.</summary>
    [Shot("roster-first", After = 0.5f)]
    static void First(Host host)
    {
        SampleParty.Fill(stage: 1, level: 1);
        Characters.Net_rs_knight_party(new() { partytype = 1, partymembercount = 5, serialno = [3, 4, 5, 6, 7] });
        SampleParty.OpenLobby(host);
        Money.SetGold(new(30), permitSetGold: true);
    }

    /// <summary>Just after a level-up, when there is gold for many more.</summary>
    [Shot("roster-raised", After = 0.3f)]
    static void Raised(Host host)
    {
        SampleParty.Fill(stage: 27, level: 27);
        SampleParty.OpenLobby(host);
        host.Run(2);
        var answer = new rs_knight_levelup_gold { serialno = 4, goldlevel = 28, decgold = 54_000e-300 };
        Characters.Net_rs_knight_levelup_gold(answer);
        NetworkEvent.Instance.Call(answer);
    }

    /// <summary>Names, amounts and levels as long as they get, and whatever else a row can ask for.</summary>
    [Shot("roster-rich", After = 0.5f)]
    static void Rich(Host host)
    {
        Fill(party: 5);
        SampleParty.OpenLobby(host);
    }

    /// <summary>The reserve: who is preferred, who is new, and somebody of whom there are only soul stones.</summary>
    [Shot("roster-reserve", After = 0.5f)]
    static void Reserve(Host host)
    {
        Fill(party: 1);
        SampleParty.OpenLobby(host);
        Characters.newCharacterList.Add(4);
        host.SceneRoot.GetBelow<UITabMenu_Mercernary>()!.partyTabSelectController!.Tap(1);
    }

    [Shot("roster-order", After = 0.5f)]
    static void Order(Host host)
    {
        Reserve(host);
        host.SceneRoot.GetBelow<MercernarySortMenuView>()!.selectedButton!.Click();
    }

    /// <summary>A free place for somebody of the reserve.</summary>
    [Shot("roster-free", After = 0.5f)]
    static void Free(Host host) => Places(host, 5);

    /// <summary>All places are taken, and one more is for sale.</summary>
    [Shot("roster-sale", After = 0.5f)]
    static void Sale(Host host) => Places(host, 3);

    /// <summary>Who of ten stays at home?</summary>
    [Shot("roster-swap", After = 0.5f)]
    static void Swap(Host host)
    {
        SampleParty.Fill(27, 27, 17, 2, 22, 4, 25, 1, 3, 5, 6, 7, 8);
        Characters.Net_rs_knight_party(new() { partytype = 1, partymembercount = 10, serialno = [3, 4, 5, 6, 7, 8, 9, 10, 11, 12] });
        SampleParty.OpenLobby(host);
        Popups.RequestOpenPopUpUI<UI_PopupSelectChangeKnight>(UI_TYPE.UI_SELECT_CHANGE_KNIGHT)!.SetData(13);
    }

    /// <summary>Or nobody does, since a further place is for sale.</summary>
    [Shot("roster-swap-sale", After = 0.5f)]
    static void SwapOrBuy(Host host)
    {
        Places(host, 3);
        host.Run(4); // the news of that place
        Popups.RequestOpenPopUpUI<UI_PopupSelectChangeKnight>(UI_TYPE.UI_SELECT_CHANGE_KNIGHT)!.SetData(106);
    }

    static void Places(Host host, sbyte places)
    {
        Fill(party: 3);
        SampleParty.OpenLobby(host);
        Characters.Net_rs_knight_party_member_buy(new() { partymembercount = places, currencytype = 2, remaincurrencyamount = 100 });
    }

    static void Fill(int party)
    {
        SampleParty.Fill(27, 27);
        var rows = CCharacter_Manager.Instance.GetInfoList().Where(row => row is { Type: CharacterType.UNIT, EvolutionGrade: 0 }).OrderByDescending(row => K75Text.Get(row.LocalNameIndex).Length).Take(6).ToList();
        Characters.Net_rs_char_list(new()
        {
            serialnos = [103, 104, 105, 106, 107, 108], tableindexs = rows.ConvertAll(row => row.Index), dragonstonelevels = [1234, 12, 0, 0, 3, 0],
            goldlevels = [1000, 1200, 260, 99, 7, 1], promolevels = [4, 6, 3, 2, 1, 0], soulstonecounts = [0, 0, 0, 0, 0, 12],
            transcendencelevel = [1000, 1200, 0, 0, 0, 0], awakeninglevels = [0, 3, 2, 0, 0, 0], mountedrunes = [[0, 0, 0, 0, 0, 0]],
        });
        Characters.Net_rs_knight_party(new() { partytype = 1, partymembercount = 10, serialno = [.. Enumerable.Range(103, party).Select(serial => (long)serial)] });
    }
}
