using Hourgate.Engine;

namespace Hourgate.Game;

// Whom the player sends into raids: four decks, of which one is in use.
public sealed partial class K75RaidModel
{
    public const int PartySlotCount = 4, MAX_RAID_CHAR_COUNT = 20;

    // What the player has left as it is, for the next time that he plays, too. On another server he has other knights.
    static string AtHomeKey => K75NetData.At("raidAtHome");
    static string BannedKey => K75NetData.At("raidBanned");

    // By slot: the knights of the deck, and all others whom the player has.
    public readonly List<K75CharacterData>[] RaidActivePartyList = [[], [], [], []], RaidInactivePartyList = [[], [], [], []];

    public int CurrentActiveRaidCharacterListSlot { get; private set; }

    /// <summary>Whether the server has told of the decks.</summary>
    public bool ReceivedMyDeckInfo { get; private set; }

    public List<K75CharacterData> Deck => RaidActivePartyList[CurrentActiveRaidCharacterListSlot];
    public List<K75CharacterData> Reserve => RaidInactivePartyList[CurrentActiveRaidCharacterListSlot];

    static Preferences Preferences => Host.Current.Preferences;

    public bool IsBanned(K75CharacterData knight) => IsRaidOpen && knight.table is { } row && CurrentRaid.BannedArea.Contains(row.Area);
    public bool DoesActivePartyContainBannedChar() => Deck.Exists(IsBanned);

    /// <summary>Whether the open raid lets anybody of the deck in.</summary>
    public bool IsValidParty() => Deck.Exists(knight => !IsBanned(knight));

    /// <summary>
    /// Whether somebody at home could come along, be it in place of those who must stay there this time. Who has seen that and left it so
    /// may want to go with fewer: he isn't told again before he has won a knight, or another people of his party must stay.
    /// </summary>
    public bool HasRoom =>
        Deck.Count > 0 && Deck.Count(knight => !IsBanned(knight)) < MAX_RAID_CHAR_COUNT && Reserve.Exists(knight => !IsBanned(knight))
        && (Reserve.Count > Preferences.Get(AtHomeKey, 0) || (BannedPeoples & ~Preferences.Get(BannedKey, 0)) != 0);

    /// <summary>Of the deck, as bits.</summary>
    int BannedPeoples => Deck.Where(IsBanned).Aggregate(0, (peoples, knight) => peoples | 1 << (int)knight.table!.Area);

    /// <summary>The player has looked at his party.</summary>
    public void LeaveParty()
    {
        if (Deck.Count == 0) return; // the server has yet to tell of it
        Preferences.Set(AtHomeKey, Reserve.Count);
        Preferences.Set(BannedKey, BannedPeoples);
    }

    public void RaidMyDeckInfo(rs_guildraid_mydeckinfo answer)
    {
        ReceivedMyDeckInfo = true;
        CurrentActiveRaidCharacterListSlot = Math.Clamp((int)answer.knightslot, 0, PartySlotCount - 1);
        foreach (var (slot, deck) in RaidActivePartyList.Index())
        {
            deck.Clear();
            deck.AddRange(answer.knights[slot].Select(Characters.FindHoldCharacter).OfType<K75CharacterData>().Where(knight => !knight.onlySoulStone).Distinct());
            Sort(deck);
        }
        UpdateInactivePartyList();
        if (Reserve.Count < Preferences.Get(AtHomeKey, 0)) Preferences.Set(AtHomeKey, 0); // he has begun anew
        Tell.RaidMyDeckInfo.Call(this);
    }

    /// <summary>Finds the reserves anew: the player may have won knights.</summary>
    public void UpdateInactivePartyList()
    {
        foreach (var (slot, reserve) in RaidInactivePartyList.Index())
        {
            reserve.Clear();
            reserve.AddRange(Characters.Knights.Where(knight => !knight.onlySoulStone && !RaidActivePartyList[slot].Contains(knight)));
            Sort(reserve);
        }
    }

    /// <summary>Takes another deck, and lets the server know.</summary>
    public void ChangeDeckSlot(int slot)
    {
        if (slot == CurrentActiveRaidCharacterListSlot || (uint)slot >= PartySlotCount) return;
        CurrentActiveRaidCharacterListSlot = slot;
        Session.On_rq_guildraid_change_deckslot(slot);
    }

    /// <summary>Lets somebody join the deck, somebody leave it, or both at once, and lets the server know.</summary>
    public void ChangeDeck(K75CharacterData? joins, K75CharacterData? leaves)
    {
        Move(joins, Reserve, Deck);
        Move(leaves, Deck, Reserve);
        Session.On_rq_guildraid_set_userdeckinfo(CurrentActiveRaidCharacterListSlot, Deck.Select(knight => knight.tableIndex));

        static void Move(K75CharacterData? knight, List<K75CharacterData> from, List<K75CharacterData> to)
        {
            if (knight == null || !from.Remove(knight)) return;
            to.Add(knight);
            Sort(to);
        }
    }

    static void Sort(List<K75CharacterData> knights)
    {
        K75CharacterData[] sorted =
        [
            .. from knight in knights
               orderby knight.promotionLv descending, knight.grade descending, knight.upgradeLv descending, knight.table?.Salary descending, knight.tableIndex
               select knight,
        ];
        knights.Clear();
        knights.AddRange(sorted);
    }
}
