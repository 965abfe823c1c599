namespace Hourgate.Game;

/// <summary>The server sends rs_char_list after login without being asked; no part of the client sends this request.</summary>
public sealed class rq_char_list() : XProtocol(0x3201);

public sealed class rs_char_list() : XProtocol(0x3202)
{
    public byte order; // not applied
    public List<long> serialnos = []; // serial of each knight
    public List<int> tableindexs = []; // its character table index
    public List<int> dragonstonelevels = []; // its dragon-stone level
    public List<int> goldlevels = []; // its gold level
    public List<sbyte> promolevels = []; // its promotion level; below 1 means that only soul stones of this knight are owned
    public List<int> soulstonecounts = []; // its soul stones
    public List<int> transcendencelevel = []; // its transcendence level
    public List<sbyte> awakeninglevels = []; // its awakening level
    public List<int>[] mountedrunes = [[], [], [], [], [], []]; // one list per rune slot 1 to 6; entry k of the list of a slot is the rune in that slot of knight k
}

/// <summary>The server sends rs_knight_party after login without being asked; no part of the client sends this request.</summary>
public sealed class rq_knight_party() : XProtocol(0x3203);

/// <summary>One message per slot.</summary>
public sealed class rs_knight_party() : XProtocol(0x3204)
{
    public sbyte partytype; // 1 for the main party
    public sbyte activeslot; // the party slot in use
    public sbyte partymembercount; // members a party may hold
    public sbyte partyslot; // the party slot, 0 to 3, that this message describes
    public List<long> serialno = []; // the members of that slot
}

public sealed class rq_knight_party_add() : XProtocol(0x3205)
{
    public sbyte partytype;
    public sbyte partyslot;
    public long serialno; // knight to add
}

public sealed class rs_knight_party_add() : XProtocol(0x3206)
{
    public sbyte result;
    public sbyte partytype;
    public sbyte partyslot;
    public long serialno; // knight added
    public List<long> serialnos = []; // the slot's members afterwards
}

public sealed class rq_knight_party_del() : XProtocol(0x3207)
{
    public sbyte partytype;
    public sbyte partyslot;
    public long serialno; // knight to remove
}

public sealed class rs_knight_party_del() : XProtocol(0x3208)
{
    public sbyte result;
    public sbyte partytype;
    public sbyte partyslot;
    public long serialno; // knight removed
    public List<long> serialnos = []; // the slot's members afterwards
}

public sealed class rq_knight_party_change() : XProtocol(0x3209)
{
    public sbyte partytype;
    public sbyte partyslot;
    public long addserialno; // knight that comes in
    public long delserialno; // knight that goes out
}

public sealed class rs_knight_party_change() : XProtocol(0x320A)
{
    public sbyte result;
    public sbyte partytype;
    public sbyte partyslot;
    public long addserialno;
    public long delserialno;
    public List<long> serialno = []; // the slot's members afterwards
}

public sealed class rq_knight_party_activeslot() : XProtocol(0x320B)
{
    public sbyte partytype;
    public sbyte partyslot; // slot to make active
}

public sealed class rs_knight_party_activeslot() : XProtocol(0x320C)
{
    public sbyte result;
    public sbyte partytype;
    public sbyte partyslot; // slot now active
}

/// <summary>Sent by the server on its own when a knight or its soul stones are gained.</summary>
public sealed class rs_char_add() : XProtocol(0x320E)
{
    public long serialno;
    public int tableindex;
    public int dragonstonelevel;
    public int goldlevel;
    public sbyte promolevel; // below 1: only soul stones of this knight are owned
    public int soulstonecount;
}

public sealed class rq_char_levelup_dragonstone() : XProtocol(0x320F)
{
    public long serialno; // knight, hero or god
    public int count; // levels to gain
    public int dragonstonelevel; // current level
    public double dragonstone; // dragon stones held before
}

public sealed class rs_char_levelup_dragonstone() : XProtocol(0x3210)
{
    public sbyte result;
    public long serialno;
    public int count;
    public int dragonstonelevel; // new level
    public double dragonstone; // dragon stones held afterwards
}

public sealed class rq_knight_levelup_gold() : XProtocol(0x3211)
{
    public long serialno;
    public int count; // levels to gain
    public int goldlevel; // current gold level
    public double havegold; // gold held before
    public double decgold; // cost
}

public sealed class rs_knight_levelup_gold() : XProtocol(0x3212)
{
    public sbyte result;
    public long serialno;
    public int count;
    public int goldlevel; // new gold level
    public double havegold;
    public double decgold; // gold to deduct
}

public sealed class rq_god_levelup_core() : XProtocol(0x3213)
{
    public long serialno; // god
    public int count; // levels to gain
    public int corelevel; // current core level
}

public sealed class rs_god_levelup_core() : XProtocol(0x3214)
{
    public sbyte result;
    public long serialno;
    public int count;
    public int corelevel; // new core level
    public double havecore; // cores held afterwards
    public double usedcore; // not applied
}

public sealed class rq_knight_reset() : XProtocol(0x3215)
{
    public long serialno;
    public int dragonstonelevel; // current dragon-stone level
}

public sealed class rs_knight_reset() : XProtocol(0x3216)
{
    public sbyte result;
    public long serialno;
    public int dragonstonelevel; // level after the reset
    public List<sbyte> refundpropertytypes = []; // CurrencyType of each refund
    public List<double> refundpropertys = []; // refunded amounts; not applied
    public List<double> haveamount = []; // amounts held afterwards; the first entry is the dragon-stone total
}

/// <summary>No part of the client sends this request.</summary>
public sealed class rq_knight_soulstone2knight() : XProtocol(0x3217)
{
    public long serialno;
}

public sealed class rs_knight_soulstone2knight() : XProtocol(0x3218)
{
    public sbyte result;
    public long serialno; // knight made from soul stones
    public int soulstonecount; // soul stones left
}

public sealed class rq_knight_promo_gradeup() : XProtocol(0x3219)
{
    public long serialno;
    public List<long> stuff_serialnos = []; // knights used as material
    public sbyte promorank; // the knight's rank
    public sbyte promotype; // 0 for a promotion with material knights; other values with special tickets
    public sbyte ticketcount; // special tickets used
}

public sealed class rs_knight_promo_gradeup() : XProtocol(0x321A)
{
    public sbyte result;
    public long serialno;
    public List<long> stuff_serialnos = [];
    public sbyte promolevel; // new promotion level
    public sbyte promotype;
    public sbyte ticketcount;
    public List<int> soulstonecounts = []; // soul stones left on each material knight, in step with stuff_serialnos
    public int transformertableindex; // character table index that the knight becomes; 0 or less for none
}

public sealed class rq_knight_awakening_gradeup() : XProtocol(0x321B)
{
    public long serialno;
    public List<long> stuff_serialnos = [];
    public sbyte awakeninglevel; // current awakening level
    public sbyte awakeningtype; // 0 with material knights; other values with special tickets
    public sbyte ticketcount;
}

public sealed class rs_knight_awakening_gradeup() : XProtocol(0x321C)
{
    public sbyte result;
    public long serialno;
    public List<long> stuff_serialnos = [];
    public sbyte awakeninglevel; // new awakening level
    public sbyte awakeningtype;
    public List<int> soulstonecounts = []; // soul stones left on each material knight
    public List<sbyte> used_propertytypes = [];
    public List<int> used_propertyamounts = []; // currencies spent; not applied by the models
    public int awtransformertableindex; // character table index after the first awakening
    public sbyte promorank; // not applied
}

public sealed class rq_knight_party_member_buy() : XProtocol(0x3222);

public sealed class rs_knight_party_member_buy() : XProtocol(0x3223)
{
    public sbyte result;
    public sbyte partymembercount; // members a party may hold now
    public sbyte currencytype; // CurrencyType paid
    public double remaincurrencyamount; // amount of it left
}

public sealed class rq_knight_transcendence() : XProtocol(0x3224)
{
    public long serialno;
}

public sealed class rs_knight_transcendence() : XProtocol(0x3225)
{
    public sbyte result;
    public long serialno;
    public int transcendencelevel; // new level
}
