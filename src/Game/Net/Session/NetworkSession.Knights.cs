/*
 * Sends changes of parties and the upgrades of knights. Party changes go through Ask and return
 * nothing; PartyUnderway looks among the errands that are due for the latest switch, so that a
 * caller can tell which party is coming. Upgrades go through Buy, which checks the line and the
 * place but not the cost or the knight, so the caller has to do that first.
 */
namespace Hourgate.Game;

// Knights and parties. K75CharacterUtil checks what a request needs before it asks.
public sealed partial class NetworkSession
{
    public void On_rq_char_list() => Ask(new rq_char_list());

    /// <summary>Asks for all parties, on the road and on missions.</summary>
    public void On_rq_knight_party() => Ask(new rq_knight_party());

    public void On_rq_knight_party_add(KnightPartyType partyType, int partySlot, long serialNo) =>
        Ask(new rq_knight_party_add { partytype = (sbyte)partyType, partyslot = (sbyte)partySlot, serialno = serialNo }, isShown: true);

    public void On_rq_knight_party_del(KnightPartyType partyType, int partySlot, long serialNo) =>
        Ask(new rq_knight_party_del { partytype = (sbyte)partyType, partyslot = (sbyte)partySlot, serialno = serialNo }, isShown: true);

    /// <summary>
    /// Swaps two knights in one message, so that no state with the place empty lies between, as it
    /// would with a removal and an addition.
    /// </summary>
    public void On_rq_knight_party_change(KnightPartyType partyType, int partySlot, long addSerialNo, long delSerialNo) =>
        Ask(new rq_knight_party_change { partytype = (sbyte)partyType, partyslot = (sbyte)partySlot, addserialno = addSerialNo, delserialno = delSerialNo }, isShown: true);

    /// <summary>
    /// PartyUnderway finds this request by its class and reads type and slot from it. If slots 1
    /// and 2 were asked for in turn and both are still due, it gives 2.
    /// </summary>
    public void On_rq_Knight_party_slotChange(KnightPartyType partyType, int slot) =>
        Ask(new rq_knight_party_activeslot { partytype = (sbyte)partyType, partyslot = (sbyte)slot }, isShown: true);

    /// <summary>The party that the player has asked for last, until its answer has come.</summary>
    public int? PartyUnderway(KnightPartyType partyType) =>
        due.Select(static errand => errand.Request).OfType<rq_knight_party_activeslot>().LastOrDefault(asked => asked.partytype == (sbyte)partyType)?.partyslot;

    public bool On_rq_knight_party_member_buy() => Buy(new rq_knight_party_member_buy());

    /// <summary>Gold in its stored form.</summary>
    public bool On_Rq_Knight_Level_Up_Gold(long serialId, int levelUpCount, int goldLevel, double haveGold, double decGold) =>
        Buy(new rq_knight_levelup_gold { serialno = serialId, count = levelUpCount, goldlevel = goldLevel, havegold = haveGold, decgold = decGold }, Place.GoldLevels);

    /// <summary>
    /// Shares Place.Levels with the core levels below, so either is dropped while the other holds
    /// it. Levels for gold have a place of their own, which they share with the estates.
    /// </summary>
    public bool On_Rq_Char_LevelUp_DragonStone(long serialId, int levelUpCount, int level, double haveDragonStone) =>
        Buy(new rq_char_levelup_dragonstone { serialno = serialId, count = levelUpCount, dragonstonelevel = level, dragonstone = haveDragonStone }, Place.Levels);

    public bool On_rq_god_levelup_core(long serialNo, int levelUpCount, int coreLevel) =>
        Buy(new rq_god_levelup_core { serialno = serialNo, count = levelUpCount, corelevel = coreLevel }, Place.Levels);

    public bool On_rq_knight_reset(long serialNo, int currentUpgradeLevel) => Buy(new rq_knight_reset { serialno = serialNo, dragonstonelevel = currentUpgradeLevel });

    /// <summary>Makes a knight of his soul stones. That happens by itself, too.</summary>
    public bool On_rq_knight_soulstone2knight(long serialNo) => Buy(new rq_knight_soulstone2knight { serialno = serialNo });

    /// <summary>
    /// The serials of the material go out as they are given, without the filter that Serials
    /// applies to equipment, so the caller must pass only knights that can be used up.
    /// </summary>
    public bool On_rq_Knight_Promo_Upgrade(long charSerialNo, List<long> stuff_serialnos, int promoRank, int promoType, int specialTicketCount) =>
        Buy(new rq_knight_promo_gradeup
        {
            serialno = charSerialNo, stuff_serialnos = stuff_serialnos, promorank = (sbyte)promoRank, promotype = (sbyte)promoType, ticketcount = (sbyte)specialTicketCount,
        });

    /// <summary>
    /// The ticket count is held within the range of an sbyte: 200 goes out as 127 instead of
    /// wrapping to -56.
    /// </summary>
    public bool On_rq_knight_awakening_gradeup(long charSerialNo, List<long> stuff_serialnos, int awakeLevel, int awakeType, int specialTicketCount) =>
        Buy(new rq_knight_awakening_gradeup
        {
            serialno = charSerialNo, stuff_serialnos = stuff_serialnos, awakeninglevel = (sbyte)awakeLevel, awakeningtype = (sbyte)awakeType,
            ticketcount = sbyte.CreateSaturating(specialTicketCount),
        });

    /// <summary>
    /// The place is for the kind of request, not the knight: while one transcendence holds it, that
    /// of another knight is dropped, too.
    /// </summary>
    public bool On_rq_knight_transcendence(long serialId) => Buy(new rq_knight_transcendence { serialno = serialId });
}
