namespace Hourgate.Game;

public sealed class rq_equipment_list() : XProtocol(0x3301);

public sealed class rs_equipment_list() : XProtocol(0x3302)
{
    public byte order; // not used by the receiver
    public sbyte activeslot; // active equipment set, 0 to 4
    public List<long> serialnos = []; // serial of each held item kind
    public List<int> tableindexs = []; // equipment table index
    public List<short> levels = []; // level
    public List<sbyte> raretypes = []; // rarity
    public List<int> counts = []; // copies held
}

public sealed class rq_equipment_mounted() : XProtocol(0x3303)
{
    public sbyte slot; // the active equipment set
}

public sealed class rs_equipment_mounted() : XProtocol(0x3304)
{
    public sbyte slot; // equipment set
    public List<long> serialnos = []; // serials of the items mounted in that set
}

public sealed class rq_equipment_changemount() : XProtocol(0x3305)
{
    public sbyte slot; // active set
    public List<long> serialnos = []; // exactly one serial: the item now mounted in its type's place of that set
}

public sealed class rs_equipment_changemount() : XProtocol(0x3306)
{
    public sbyte result;
    public sbyte slot;
    public List<long> serialnos = [];
}

public sealed class rq_equipment_activeslot() : XProtocol(0x3309)
{
    public sbyte slot; // new active set
}

public sealed class rs_equipment_activeslot() : XProtocol(0x330A)
{
    public sbyte slot;
}

public sealed class rq_equipment_levelup() : XProtocol(0x330B)
{
    public long serialno; // item
    public short curlevel; // level before the level-up
    public List<sbyte> propertytypes = []; // every level-up currency type of the item
    public List<double> propertys = []; // the level-up cost, the same amount once for each type
}

public sealed class rs_equipment_levelup() : XProtocol(0x330C)
{
    public sbyte result;
    public long serialno;
    public short curlevel; // new level
    public List<sbyte> propertytypes = [];
    public List<double> propertys = []; // the player's new balance of each currency
}

public sealed class rq_equipment_promote() : XProtocol(0x330D)
{
    public long serialno; // item to promote
    public short curlevel; // its level
    public sbyte raretype; // its rarity before promotion
    public List<long> stuffserialnos = []; // serials of the material item kinds
}

public sealed class rs_equipment_promote() : XProtocol(0x330E)
{
    public sbyte result;
    public long serialno;
    public short curlevel;
    public sbyte raretype; // new rarity
    public List<long> stuffserialnos = []; // material serials
    public List<int> remaincounts = []; // copies left of each material
}

public sealed class rq_equipment_reset() : XProtocol(0x330F)
{
    public long serialno;
    public short curlevel;
    public List<sbyte> propertytypes = []; // every level-up currency type of the item
    public List<double> refundpropertys = []; // two entries, both the refund amount
    public List<double> propertys = []; // the player's current balance of the first and of the second level-up currency type
}

public sealed class rs_equipment_reset() : XProtocol(0x3310)
{
    public sbyte result;
    public long serialno;
    public short curlevel; // level after the reset
    public List<sbyte> propertytypes = [];
    public List<double> refundpropertys = [];
    public List<double> propertys = []; // the player's new balance of each currency
}

public sealed class rs_equipment_add() : XProtocol(0x3312)
{
    public sbyte activeslot; // not used by the receiver
    public long serialno;
    public int tableindex;
    public short level;
    public sbyte raretype;
    public int count; // copies held after the addition
}
