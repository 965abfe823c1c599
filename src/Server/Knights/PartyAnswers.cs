using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Who goes together, on the road and on missions.</summary>
sealed class PartyAnswers : Answers
{
    const int Largest = 10, PlacePrice = 100;

    /// <summary>The client takes a list as complete after the last party of the road.</summary>
    internal override void Greet()
    {
        foreach (var type in new[] { KnightPartyType.General, KnightPartyType.Soul })
        {
            var parties = Of((int)type)!;
            for (var slot = 0; slot < parties.Slots.Length; slot++)
                Visitor.Send(new rs_knight_party
                {
                    partytype = (sbyte)type, activeslot = (sbyte)parties.Active, partymembercount = (sbyte)Account.PartySize, partyslot = (sbyte)slot, serialno = [.. parties.Slots[slot]],
                });
        }
    }

    public rs_knight_party_add Answer(rq_knight_party_add request)
    {
        var party = Of(request.partytype, request.partyslot);
        var result = party == null ? PACKET_RESULT.eInvalidParam1
            : !IsKnight(request.serialno) ? PACKET_RESULT.eNotFound1
            : party.Contains(request.serialno) ? PACKET_RESULT.eAlreadyExists
            : party.Count >= Account.PartySize ? PACKET_RESULT.eCountExceeded1
            : PACKET_RESULT.eSUCCESS;
        if (result == PACKET_RESULT.eSUCCESS) party!.Add(request.serialno);
        return new() { result = (sbyte)result, partytype = request.partytype, partyslot = request.partyslot, serialno = request.serialno, serialnos = [.. party ?? []] };
    }

    public rs_knight_party_del Answer(rq_knight_party_del request)
    {
        var party = Of(request.partytype, request.partyslot);
        var result = party == null ? PACKET_RESULT.eInvalidParam1
            : !party.Contains(request.serialno) ? PACKET_RESULT.eNotFound1
            // Somebody has to fight.
            : party.Count == 1 && request.partytype == (sbyte)KnightPartyType.General ? PACKET_RESULT.eFAIL
            : PACKET_RESULT.eSUCCESS;
        if (result == PACKET_RESULT.eSUCCESS) party!.Remove(request.serialno);
        return new() { result = (sbyte)result, partytype = request.partytype, partyslot = request.partyslot, serialno = request.serialno, serialnos = [.. party ?? []] };
    }

    public rs_knight_party_change Answer(rq_knight_party_change request)
    {
        var party = Of(request.partytype, request.partyslot);
        var place = party?.IndexOf(request.delserialno) ?? -1;
        var result = party == null ? PACKET_RESULT.eInvalidParam1
            : place < 0 || !IsKnight(request.addserialno) ? PACKET_RESULT.eNotFound1
            : party.Contains(request.addserialno) ? PACKET_RESULT.eAlreadyExists
            : PACKET_RESULT.eSUCCESS;
        if (result == PACKET_RESULT.eSUCCESS) party![place] = request.addserialno;
        return new()
        {
            result = (sbyte)result, partytype = request.partytype, partyslot = request.partyslot,
            addserialno = request.addserialno, delserialno = request.delserialno, serialno = [.. party ?? []],
        };
    }

    public rs_knight_party_activeslot Answer(rq_knight_party_activeslot request)
    {
        var known = Of(request.partytype, request.partyslot) != null;
        if (known) Of(request.partytype)!.Active = request.partyslot;
        return new() { result = (sbyte)(known ? PACKET_RESULT.eSUCCESS : PACKET_RESULT.eInvalidParam1), partytype = request.partytype, partyslot = request.partyslot };
    }

    public rs_knight_party_member_buy Answer(rq_knight_party_member_buy request)
    {
        var result = Account.PartySize >= Largest ? PACKET_RESULT.eCountExceeded1
            : !Account.Pay(CurrencyType.PT_DIAMOND, PlacePrice) ? PACKET_RESULT.eNotEnough1
            : PACKET_RESULT.eSUCCESS;
        if (result == PACKET_RESULT.eSUCCESS) Account.PartySize++;
        return new()
        {
            result = (sbyte)result, partymembercount = (sbyte)Account.PartySize,
            currencytype = (sbyte)CurrencyType.PT_DIAMOND, remaincurrencyamount = Account.Has(CurrencyType.PT_DIAMOND),
        };
    }

    Parties? Of(int type) => (KnightPartyType)type switch
    {
        KnightPartyType.General => Account.RoadParties,
        KnightPartyType.Soul => Account.MissionParties,
        _ => null,
    };

    List<long>? Of(int type, int slot) => Of(type)?.Slots.ElementAtOrDefault(slot);

    bool IsKnight(long serial) => Account.Characters.Find(one => one.Serial == serial && one.Promotion > 0)?.Data.characterType == CharacterType.UNIT;
}
