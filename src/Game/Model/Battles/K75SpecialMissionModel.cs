using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Missions against the echoes of knights: the parties for them, and whom the floor that is next keeps out.</summary>
public sealed class K75SpecialMissionModel : K75Model
{
    readonly KnightParties parties = new(KnightPartyType.Soul);

    /// <summary>The rule of the floor that the player prepares for. Without one, everybody may fight.</summary>
    public DungeonFloorBan_Info? BanInfo;

    /// <summary>A party has other members now, or another party is in use.</summary>
    public readonly Handlers onUpdateListEvent = new();

    /// <summary>The rule of a floor: the echo that waits there decides it.</summary>
    public static DungeonFloorBan_Info? FindBan(BS_BASE_DUNGEON_FLOOR_DATA floor) =>
        CDungeonFloorBan_Manager.Instance.GetInfoList().FirstOrDefault(row => row.Floor_Index == floor.Index && row.Cha_Index == floor.BossInfo[0].BossIndex);

    public int CurrentPartySlotIndex => parties.Active;

    /// <inheritdoc cref="KnightParties.Chosen"/>
    public int ChosenSlot => parties.Chosen;

    /// <summary>Whether anybody is in any of the parties.</summary>
    public bool HasParties => parties.Slots.Any(party => party.Count > 0);

    public int MaxPartyMemberCount { get; private set; }

    public bool IsPartyFull => parties.Current.Count > 0 && parties.Current.Count == MaxPartyMemberCount;

    /// <summary>The party in use. Those who are banned stay in it, but don't go along.</summary>
    public List<K75CharacterData> GetParty() => [.. Characters.Known(parties.Current)];

    public List<long> GetActivePartyList() => [.. GetParty().Where(knight => !IsBan(knight)).Select(knight => knight.serialId)];

    /// <summary>The knights who can still be added: those who may fight first, and of them the best.</summary>
    public List<K75CharacterData> GetNotUseCharacterList()
    {
        var party = GetParty().ConvertAll(member => member.tableIndex);
        return
        [
            .. Characters.Known(Characters.allSerials).Where(knight => !knight.onlySoulStone && !party.Contains(knight.tableIndex))
                .OrderBy(IsBan).ThenByDescending(knight => knight.grade).ThenByDescending(knight => knight.promotionLv).ThenByDescending(knight => knight.upgradeLv),
        ];
    }

    public bool IsBan(K75CharacterData knight) => knight.table is { } row && BanInfo?.IsBanKnight(row) == true;

    public void Net_rs_knight_party(rs_knight_party answer)
    {
        if (!parties.Apply(answer)) return;
        MaxPartyMemberCount = answer.partymembercount;
        onUpdateListEvent.Call(this);
    }

    public void Net_rs_knight_party_add(rs_knight_party_add answer) => Tell(parties.Apply(answer.result, answer.partytype, answer.partyslot, answer.serialnos));
    public void Net_rs_knight_party_del(rs_knight_party_del answer) => Tell(parties.Apply(answer.result, answer.partytype, answer.partyslot, answer.serialnos));
    public void Net_rs_knight_party_change(rs_knight_party_change answer) => Tell(parties.Apply(answer.result, answer.partytype, answer.partyslot, answer.serialno));
    public void Net_rs_knight_party_slotChange(rs_knight_party_activeslot answer) => Tell(parties.Apply(answer));

    /// <summary>A place more is one in every party.</summary>
    public void Net_rs_knight_party_member_buy(rs_knight_party_member_buy answer)
    {
        if (answer.result == 0) MaxPartyMemberCount = answer.partymembercount;
    }

    void Tell(bool hasChanged)
    {
        if (hasChanged) onUpdateListEvent.Call(this);
    }
}
