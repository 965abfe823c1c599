/*
 * Prepares the library popup and the popup of a single rune. Knights sets up the party, the runes
 * and the library; Page builds on it, adds a piece of equipment and an artifact and turns to a
 * tab. Open shows one rune over the plain lobby instead. Both ways go through GiveRunes, which
 * fills the rune model as a server's answer would, before the popup is opened.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What has been collected, and runes one by one.</summary>
static class LibraryShots
{
    [Shot("library", After = 1)]
    static void Knights(Host host)
    {
        SampleParty.Fill(stage: 27, level: 27, 17, 2, 22, 4, 25, 52, 59, 24, 19, 57, 26, 14, 50);
        SampleParty.OpenLobby(host);
        // Joins after the lobby is open, through the handler for a server's answer. Serial 900
        // keeps him apart from the party's own numbers.
        Characters.Net_rs_knight_add(new() { serialno = 900, tableindex = SampleParty.Knight(42).tableIndex, soulstonecount = 1234 });
        GiveRunes();
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_LIBRARY_POPUP);
    }

    [Shot("library-equipment", After = 1)]
    static void Equipment(Host host) => Page(host, 1);

    [Shot("library-artifacts", After = 1)]
    static void Artifacts(Host host) => Page(host, 2);

    [Shot("library-runes", After = 1)]
    static void Runes(Host host) => Page(host, 3);

    [Shot("rune-library", After = 1)]
    static void Known(Host host)
    {
        Runes(host);
        // Rank 11 is above what GiveRunes hands out, so this rune is not among the owned ones.
        UI_PopupRuneInfo.Tell(Rune(11, RuneEquipmentType.Ring));
    }

    [Shot("rune", After = 1)]
    static void Combine(Host host) => Open(host, Rune(8, RuneEquipmentType.Amulet));

    /// <summary>While it is made of lesser ones.</summary>
    [Shot("rune-combined", After = 0.3f)]
    static void Combined(Host host)
    {
        Combine(host);
        host.Run(1);
        // Only the event goes out, with an empty answer. No model is told, so the counts stay as
        // GiveRunes left them.
        NetworkEvent.Instance.Call(new rs_rune_combine());
    }

    [Shot("rune-lowest", After = 1)]
    static void Lowest(Host host) => Open(host, Rune(1, RuneEquipmentType.Helmet));

    [Shot("runes-owned", After = 1)]
    static void Owned(Host host)
    {
        Knights(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_RUNE_HAVE_BONUS);
    }

    /// <summary>Several of most, and as many shards as a player ever has.</summary>
    internal static void GiveRunes()
    {
        // Leaves out ranks from 9 up and rows whose index and rank add up to a multiple of 5, so
        // some runes are missing. The count below is the same sum modulo 4: a sum of 13 gives 1,
        // 12 gives 0 though the rune is listed, and 15 is not listed.
        var rows = CRuneInfo_Manager.Instance.GetInfoList().Where(row => row.Rank < 9 && (row.Index + row.Rank) % 5 != 0).ToList();
        // The four lists belong together by place, so they all come from the same rows in the same
        // order.
        Models.mlKnightRuneModel.Net_rs_rune_list(new()
        {
            serialnos = [.. rows.Select(row => (long)row.Index)],
            tableindexs = [.. rows.Select(row => row.Index)],
            counts = [.. rows.Select(row => (row.Index + row.Rank) % 4)],
            combinesteps = [.. rows.Select(row => (sbyte)row.Rank)],
        });
        Money.SetValue(CurrencyType.PT_RUNE_PIECE, 12_345, permitSetGold: false);
    }

    /// <summary>
    /// Throws if the table has no rune of this rank and kind.
    /// </summary>
    static BS_BASE_RUNE_INFO Rune(int rank, RuneEquipmentType kind) => CRuneInfo_Manager.Instance.GetInfoList().First(row => row.Rank == rank && row.RuneType == kind);

    static void Open(Host host, BS_BASE_RUNE_INFO rune)
    {
        LobbyShots.Lobby(host);
        GiveRunes();
        Popups.RequestOpenPopUpUI<UI_PopupRuneInfo>(UI_TYPE.UI_POPUP_RUNE_INFO)!.SetData(rune, null);
    }

    static void Page(Host host, int tab)
    {
        // The library is already open when the two items arrive, so the tab is chosen last, once
        // they are there to be shown.
        Knights(host);
        Models.mlEquipmentInventory.SetNewEquipment(new() { serialno = 1, tableindex = 100_163, level = 1, raretype = 3, count = 1 });
        Models.mlArtifactInventory.SetNewArtifact(new() { serialno = 1, tableindex = 200_072, level = 1, raretype = 1, count = 1 });
        Top<UI_PopupLibrary>().Pages!.SelectTabMenu(tab);
    }

    /// <summary>
    /// The newest open popup of this type, even if one of another type lies above it. Throws when
    /// there is none.
    /// </summary>
    static T Top<T>() where T : UI_PopupBase => Popups.OpenPopupList.OfType<T>().Last();
}
