namespace Hourgate.Game;

/// <summary>The player's parties of one type, as the server's answers leave them. One of the four is in use.</summary>
public sealed class KnightParties(KnightPartyType type)
{
    const int Count = 4;

    public readonly List<long>[] Slots = [[], [], [], []];

    public int Active { get; private set; }

    /// <summary>The one that will be in use once the server has answered.</summary>
    public int Chosen => Session.PartyUnderway(type) ?? Active;

    public List<long> Current => Slots[Active];

    /// <summary>Whether it was about one of these parties, as below.</summary>
    public bool Apply(rs_knight_party answer)
    {
        if (answer.activeslot is < 0 or >= Count || !Apply(0, answer.partytype, answer.partyslot, answer.serialno)) return false;
        Active = answer.activeslot;
        return true;
    }

    public bool Apply(rs_knight_party_activeslot answer)
    {
        if (answer.result != 0 || !Has(answer.partytype, answer.partyslot)) return false;
        Active = answer.partyslot;
        QueueToast("140105", Active + 1);
        return true;
    }

    /// <summary>Takes the members that a change has left. Only knights whom the player has can fight.</summary>
    public bool Apply(int result, int partyType, int slot, List<long> members)
    {
        if (result != 0 || !Has(partyType, slot)) return false;
        Slots[slot].Clear();
        Slots[slot].AddRange(members.Where(serial => Characters.FindCharacterFromSerialId(serial) is { onlySoulStone: false }));
        return true;
    }

    public bool Has(int partyType, int slot) => partyType == (int)type && slot is >= 0 and < Count;
}
