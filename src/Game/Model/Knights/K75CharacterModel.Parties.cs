using Hourgate.Engine;

namespace Hourgate.Game;

// Who fights. The player has four parties, of which one goes on the road; battles elsewhere have lists of their own.
public sealed partial class K75CharacterModel
{
    public enum SortType { Human, Velish, WereWolf, Physical, Magical, Near, Far, All }

    /// <summary>Members that a party may have at most, however many places the player buys.</summary>
    public const int LargestParty = 10;

    /// <summary>What one more place costs, in diamonds.</summary>
    public const int PlacePrice = 100;

    /// <summary>Marks in <see cref="activeListForUI"/> for a free place, and for one that the player can buy.</summary>
    public const long FreePlace = -2, PlaceForSale = -1;

    List<long> dungeonPartyList = [], dGodPartyList = [], raidPartyList = [];

    readonly KnightParties parties = new(KnightPartyType.General);

    public List<long>[] partySerials => parties.Slots;

    public int activeSlot => parties.Active;

    /// <inheritdoc cref="KnightParties.Chosen"/>
    public int ChosenSlot => parties.Chosen;

    /// <summary>Each party belongs to a people; the hero counts as one of the present party's.</summary>
    public CharacterArea ActiveArea => (CharacterArea)(activeSlot + 1);

    /// <summary>How many a party may have.</summary>
    public int currentActiveSlotMaxCount { get; private set; }

    /// <summary>The reserve: everyone who isn't in the party of the road, also those of whom the player has soul stones only.</summary>
    public readonly List<long> InactivePartyList = [];

    /// <summary>The party of the road as its screen shows it, place by place.</summary>
    public readonly List<long> activeListForUI = [];

    /// <summary>How the player wants to see the reserve; <see cref="SortPartyList"/> applies it.</summary>
    public SortType sortingInactiveParytType = SortType.All;

    /// <summary>Party and reserve are in order again, and may be others than before.</summary>
    public readonly Handlers partiesChanged = new();

    /// <summary>A knight has come into the party or left it. Not used: no list scrolls to him.</summary>
    public readonly Handlers<long> findKnightRealScrollIndex = new();

    /// <summary>A knight has changed, and with it the lists that show him.</summary>
    public readonly Handlers<long> update_KnightScroll = new();

    /// <summary>A knight has changed, but only his own row shows it. Not used: rows hear it with their list.</summary>
    public readonly Handlers<long> update_KnightView = new();

    /// <summary>Who fights at present.</summary>
    public List<long> ActiveParty => Journey.BattleType switch
    {
        K75BattleType.DGodBattle => dGodPartyList,
        K75BattleType.RaidBattle => raidPartyList,
        _ => Journey.MainBattleType == K75BattleType.DungeonBattle ? dungeonPartyList : parties.Current,
    };

    /// <summary>Who goes on the road, whatever is fought meanwhile.</summary>
    public List<long> PartyOfTheRoad => parties.Current;

    public bool IsFullCurrentSlot => PartyOfTheRoad.Count >= currentActiveSlotMaxCount;

    /// <summary>Sends the party into a dungeon, without those whom it bans. Missions have parties of their own.</summary>
    public void SetDungeonPartyList(BS_BASE_DUNGEON_INFO dungeon) =>
        dungeonPartyList = dungeon.type == DungeonType.SPECIAL ? Echoes.GetActivePartyList() : Without(parties.Current, dungeon.IsBanKnight);

    public void SetDGodPartyList() => dGodPartyList = [.. parties.Current];

    public void SetRaidPartyList(IEnumerable<long> deck, Predicate<CharacterArea> isBanned) => raidPartyList = Without(deck, knight => isBanned(knight.Area));

    /// <summary>Puts party and reserve in order.</summary>
    public void SortPartyList()
    {
        var party = parties.Current;
        K75CharacterUtil.SortPartyListByMuiltyOption(SortType.All, party);
        activeListForUI.Clear();
        activeListForUI.AddRange(party);
        activeListForUI.AddRange(Enumerable.Repeat(FreePlace, Math.Max(0, currentActiveSlotMaxCount - party.Count)));
        if (party.Count == currentActiveSlotMaxCount && party.Count < LargestParty) activeListForUI.Add(PlaceForSale);

        InactivePartyList.Clear();
        foreach (var serial in allSerials)
            if (!party.Contains(serial) && dicSerialChar[serial] is { onlySoulStone: false } or { soulStone: > 0 }) InactivePartyList.Add(serial);
        K75CharacterUtil.SortPartyListByMuiltyOption(sortingInactiveParytType, InactivePartyList);
        UpdateTotals();
        partiesChanged.Call(this);
    }

    public void Net_rs_knight_party(rs_knight_party answer)
    {
        if (!parties.Apply(answer)) return;
        currentActiveSlotMaxCount = Math.Max(currentActiveSlotMaxCount, answer.partymembercount);
        SortPartyList();
    }

    public void Net_rs_knight_party_add(rs_knight_party_add answer) => Change(answer.result, answer.partytype, answer.partyslot, answer.serialno, answer.serialnos);
    public void Net_rs_knight_party_del(rs_knight_party_del answer) => Change(answer.result, answer.partytype, answer.partyslot, answer.serialno, answer.serialnos);

    public void Net_rs_knight_party_change(rs_knight_party_change answer)
    {
        if (answer.result == 0) Change(0, answer.partytype, answer.partyslot, answer.addserialno, answer.serialno);
    }

    public void Net_rs_knight_party_slotChange(rs_knight_party_activeslot answer)
    {
        if (Succeeds(answer.result) && parties.Apply(answer)) SortPartyList();
    }

    public void Net_rs_knight_party_member_buy(rs_knight_party_member_buy answer)
    {
        if (!Succeeds(answer.result)) return;
        currentActiveSlotMaxCount = answer.partymembercount;
        Money.SetValue((CurrencyType)answer.currencytype, answer.remaincurrencyamount, permitSetGold: false);
        Toast("143065");
        SortPartyList();
    }

    void Change(int result, int partyType, int slot, long knight, List<long> members)
    {
        if (!parties.Has(partyType, slot) || !Succeeds(result) || !dicSerialChar.ContainsKey(knight)) return;
        parties.Apply(0, partyType, slot, members);
        SortPartyList();
        findKnightRealScrollIndex.Call(this, knight);
    }

    List<long> Without(IEnumerable<long> serials, Predicate<BS_BASE_CHARACTER> isBanned) =>
        [.. serials.Where(serial => dicSerialChar.GetValueOrDefault(serial)?.table is { } row && !isBanned(row))];
}
