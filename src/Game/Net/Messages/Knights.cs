namespace Hourgate.Game;

public sealed class rq_char_list() : XProtocol(0x3201);

/// <summary>Everyone whom the player has: knights, the hero and the gods.</summary>
public sealed class rs_char_list() : XProtocol(0x3202)
{
    public byte order;
    public List<long> serialnos = [];
    public List<int> tableindexs = [];
    public List<int> dragonstonelevels = [];
    public List<int> goldlevels = []; // of gods the level paid in cores
    public List<sbyte> promolevels = []; // 0: the player has soul stones of the knight, not the knight
    public List<int> soulstonecounts = [];
    public List<int> transcendencelevel = []; // in gold levels: 100 for each transcendence
    public List<sbyte> awakeninglevels = [];
    public List<int>[] mountedrunes = [[], [], [], [], [], []]; // a list for each place of a rune, in it a rune for each knight; 0 for none
}

public sealed class rq_knight_party() : XProtocol(0x3203);

/// <summary>One of the player's four parties of a type.</summary>
public sealed class rs_knight_party() : XProtocol(0x3204)
{
    public sbyte partytype; // KnightPartyType, as in all that follow
    public sbyte activeslot;
    public sbyte partymembercount; // how many a party may have
    public sbyte partyslot;
    public List<long> serialno = [];
}

public sealed class rq_knight_party_add() : XProtocol(0x3205)
{
    public sbyte partytype;
    public sbyte partyslot;
    public long serialno;
}

public sealed class rs_knight_party_add() : XProtocol(0x3206)
{
    public sbyte result;
    public sbyte partytype;
    public sbyte partyslot;
    public long serialno;
    public List<long> serialnos = []; // the whole party, as in the next two
}

public sealed class rq_knight_party_del() : XProtocol(0x3207)
{
    public sbyte partytype;
    public sbyte partyslot;
    public long serialno;
}

public sealed class rs_knight_party_del() : XProtocol(0x3208)
{
    public sbyte result;
    public sbyte partytype;
    public sbyte partyslot;
    public long serialno;
    public List<long> serialnos = [];
}

public sealed class rq_knight_party_change() : XProtocol(0x3209)
{
    public sbyte partytype;
    public sbyte partyslot;
    public long addserialno;
    public long delserialno;
}

public sealed class rs_knight_party_change() : XProtocol(0x320A)
{
    public sbyte result;
    public sbyte partytype;
    public sbyte partyslot;
    public long addserialno;
    public long delserialno;
    public List<long> serialno = [];
}

public sealed class rq_knight_party_activeslot() : XProtocol(0x320B)
{
    public sbyte partytype;
    public sbyte partyslot;
}

public sealed class rs_knight_party_activeslot() : XProtocol(0x320C)
{
    public sbyte result;
    public sbyte partytype;
    public sbyte partyslot;
}

/// <summary>The player has won a knight, or soul stones of one.</summary>
public sealed class rs_char_add() : XProtocol(0x320E)
{
    public long serialno;
    public int tableindex;
    public int dragonstonelevel;
    public int goldlevel;
    public sbyte promolevel; // 0: only soul stones
    public int soulstonecount;
}

/// <summary>Also for the hero and the gods.</summary>
public sealed class rq_char_levelup_dragonstone() : XProtocol(0x320F)
{
    public long serialno;
    public int count;
    public int dragonstonelevel; // before
    public double dragonstone; // what the player has
}

public sealed class rs_char_levelup_dragonstone() : XProtocol(0x3210)
{
    public sbyte result;
    public long serialno;
    public int count;
    public int dragonstonelevel; // after
    public double dragonstone; // what is left
}

/// <summary>Gold travels in its stored form.</summary>
public sealed class rq_knight_levelup_gold() : XProtocol(0x3211)
{
    public long serialno;
    public int count;
    public int goldlevel; // before
    public double havegold;
    public double decgold; // the price
}

public sealed class rs_knight_levelup_gold() : XProtocol(0x3212)
{
    public sbyte result;
    public long serialno;
    public int count;
    public int goldlevel; // after
    public double havegold;
    public double decgold;
}

public sealed class rq_god_levelup_core() : XProtocol(0x3213)
{
    public long serialno;
    public int count;
    public int corelevel; // before
}

public sealed class rs_god_levelup_core() : XProtocol(0x3214)
{
    public sbyte result;
    public long serialno;
    public int count;
    public int corelevel; // after
    public double havecore; // what is left
    public double usedcore;
}

/// <summary>Takes back the medals that a knight has had.</summary>
public sealed class rq_knight_reset() : XProtocol(0x3215)
{
    public long serialno;
    public int dragonstonelevel;
}

public sealed class rs_knight_reset() : XProtocol(0x3216)
{
    public sbyte result;
    public long serialno;
    public int dragonstonelevel;
    public List<sbyte> refundpropertytypes = []; // CurrencyType
    public List<double> refundpropertys = [];
    public List<double> haveamount = []; // with the refund; the first is of medals
}

public sealed class rq_knight_soulstone2knight() : XProtocol(0x3217)
{
    public long serialno;
}

/// <summary>Soul stones have become the knight. Comes by itself as soon as there are enough.</summary>
public sealed class rs_knight_soulstone2knight() : XProtocol(0x3218)
{
    public sbyte result;
    public long serialno;
    public int soulstonecount; // what is left
}

public sealed class rq_knight_promo_gradeup() : XProtocol(0x3219)
{
    public long serialno;
    public List<long> stuff_serialnos = []; // whose soul stones it takes, in the order of the table
    public sbyte promorank; // the rank of the knight's present form
    public sbyte promotype; // 0: paid in soul stones, 1: in tickets
    public sbyte ticketcount;
}

public sealed class rs_knight_promo_gradeup() : XProtocol(0x321A)
{
    public sbyte result;
    public long serialno;
    public List<long> stuff_serialnos = [];
    public sbyte promolevel; // after
    public sbyte promotype;
    public sbyte ticketcount;
    public List<int> soulstonecounts = []; // what is left to each of stuff_serialnos
    public int transformertableindex; // the form that the knight has now; 0: as before
}

public sealed class rq_knight_awakening_gradeup() : XProtocol(0x321B)
{
    public long serialno;
    public List<long> stuff_serialnos = [];
    public sbyte awakeninglevel; // before
    public sbyte awakeningtype; // 0: paid in soul stones, 1: in tickets
    public sbyte ticketcount; // 127 stands for more, too: the server goes by its own price
}

public sealed class rs_knight_awakening_gradeup() : XProtocol(0x321C)
{
    public sbyte result;
    public long serialno;
    public List<long> stuff_serialnos = [];
    public sbyte awakeninglevel; // after
    public sbyte awakeningtype;
    public List<int> soulstonecounts = []; // what is left to each of stuff_serialnos
    public List<sbyte> used_propertytypes = []; // CurrencyType
    public List<int> used_propertyamounts = [];
    public int awtransformertableindex; // the form that the knight has now
    public sbyte promorank;
}

/// <summary>One more place in every party.</summary>
public sealed class rq_knight_party_member_buy() : XProtocol(0x3222);

public sealed class rs_knight_party_member_buy() : XProtocol(0x3223)
{
    public sbyte result;
    public sbyte partymembercount;
    public sbyte currencytype;
    public double remaincurrencyamount;
}

public sealed class rq_knight_transcendence() : XProtocol(0x3224)
{
    public long serialno;
}

public sealed class rs_knight_transcendence() : XProtocol(0x3225)
{
    public sbyte result;
    public long serialno;
    public int transcendencelevel; // in gold levels
}
