/*
 * Keeps the parties as lists of serials in numbered slots: those for the road under the type
 * General, those for missions under Soul. Each change goes through Of, which turns type and slot
 * from the request into the stored list, or into null if there is none. The list is then changed
 * in place and a copy of it goes into the answer. Whether a serial is a knight whom the player has
 * is asked of KnightAnswers. All slots are sent on greeting and whenever the client asks for them.
 */
using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>Who goes together, on the road and on missions.</summary>
sealed class PartyAnswers : Answers
{
    internal override void Greet() => TellAll();

    /// <summary>Whoever asks is about to send one on a mission: as long as he has chosen nobody, those go who fight on the road.</summary>
    public void Answer(rq_knight_party _)
    {
        var missions = Account.MissionParties.Slots;
        // Filled only if every mission slot is empty, and then each gets the same knights.
        // AddRange copies the serials, so later changes to a mission party leave the road party as
        // it is.
        if (missions.All(party => party.Count == 0))
            foreach (var party in missions) party.AddRange(Account.RoadParties.Slots[Account.RoadParties.Active]);
        TellAll();
    }

    void TellAll()
    {
        foreach (var type in new[] { KnightPartyType.General, KnightPartyType.Soul })
        {
            // Of knows both types named above, so this can't be null.
            var parties = Of((int)type)!;
            foreach (var (slot, party) in parties.Slots.Index())
                Visitor.Send(new rs_knight_party
                {
                    partytype = (sbyte)type,
                    activeslot = (sbyte)parties.Active,
                    partymembercount = (sbyte)Account.PartySize,
                    partyslot = (sbyte)slot,
                    serialno = [.. party],
                });
        }
    }

    public XProtocol Answer(rq_knight_party_add request)
    {
        // Covers an unknown type as well as a slot outside the list, negative ones included.
        if (Of(request.partytype, request.partyslot) is not { } party) return Refusal.Of(request, eInvalidParam1);
        if (!IsKnight(request.serialno)) return Refusal.Of(request, eNotFound1);
        if (party.Contains(request.serialno)) return Refusal.Of(request, eAlreadyExists);
        // The size is one number for the account and holds for both types: with a size of 5, the
        // fifth knight still gets in and the sixth doesn't.
        if (party.Count >= Account.PartySize) return Refusal.Of(request, eCountExceeded1);
        party.Add(request.serialno);
        Visitor.Subject<Deeds>().Tell(QuestContentsType.PARTY);
        return new rs_knight_party_add { partytype = request.partytype, partyslot = request.partyslot, serialno = request.serialno, serialnos = [.. party] };
    }

    public XProtocol Answer(rq_knight_party_del request)
    {
        if (Of(request.partytype, request.partyslot) is not { } party) return Refusal.Of(request, eInvalidParam1);
        // Somebody has to fight.
        if (party.Count == 1 && request.partytype == (int)KnightPartyType.General) return Refusal.Of(request, eFAIL);
        if (!party.Remove(request.serialno)) return Refusal.Of(request, eNotFound1);
        Visitor.Subject<Deeds>().Tell(QuestContentsType.PARTY);
        return new rs_knight_party_del { partytype = request.partytype, partyslot = request.partyslot, serialno = request.serialno, serialnos = [.. party] };
    }

    public XProtocol Answer(rq_knight_party_change request)
    {
        if (Of(request.partytype, request.partyslot) is not { } party) return Refusal.Of(request, eInvalidParam1);
        // The new knight takes the very place of the old one, so order and number stay the same
        // and the size needn't be checked.
        var place = party.IndexOf(request.delserialno);
        if (place < 0 || !IsKnight(request.addserialno)) return Refusal.Of(request, eNotFound1);
        // Also refuses to change a knight for himself, as he is still in the list here.
        if (party.Contains(request.addserialno)) return Refusal.Of(request, eAlreadyExists);
        party[place] = request.addserialno;
        return new rs_knight_party_change
        {
            partytype = request.partytype, partyslot = request.partyslot, addserialno = request.addserialno, delserialno = request.delserialno, serialno = [.. party],
        };
    }

    public XProtocol Answer(rq_knight_party_activeslot request)
    {
        // The slot must exist before it becomes active, because the active number is used as an
        // index when mission parties are filled.
        if (Of(request.partytype, request.partyslot) == null) return Refusal.Of(request, eInvalidParam1);
        Of(request.partytype)!.Active = request.partyslot;
        Visitor.Subject<Deeds>().Tell(QuestContentsType.PARTY);
        return new rs_knight_party_activeslot { partytype = request.partytype, partyslot = request.partyslot };
    }

    public XProtocol Answer(rq_knight_party_member_buy request)
    {
        // Checked before the payment, so nobody pays for a place beyond the largest party.
        if (Account.PartySize >= K75CharacterModel.LargestParty) return Refusal.Of(request, eCountExceeded1);
        if (!Account.Pay(CurrencyType.PT_DIAMOND, K75CharacterModel.PlacePrice)) return Refusal.Of(request, eNotEnough1);
        Account.PartySize++;
        return new rs_knight_party_member_buy
        {
            partymembercount = (sbyte)Account.PartySize, currencytype = (sbyte)CurrencyType.PT_DIAMOND, remaincurrencyamount = Account.Has(CurrencyType.PT_DIAMOND),
        };
    }

    /// <summary>
    /// The cast accepts any number, and those without a party type of their own end as null.
    /// </summary>
    Parties? Of(int type) => (KnightPartyType)type switch
    {
        KnightPartyType.General => Account.RoadParties,
        KnightPartyType.Soul => Account.MissionParties,
        _ => null,
    };

    /// <summary>
    /// Null for the type is passed on, so callers need only one test for both.
    /// </summary>
    List<long>? Of(int type, int slot) => Of(type)?.Slots.ElementAtOrDefault(slot);

    /// <summary>
    /// Find leaves out those of whom there are only soul stones, and the type leaves out hero and
    /// gods.
    /// </summary>
    bool IsKnight(long serial) => Visitor.Subject<KnightAnswers>().Find(serial, CharacterType.UNIT) != null;
}
