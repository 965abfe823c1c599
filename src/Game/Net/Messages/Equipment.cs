namespace Hourgate.Game;

// The player has an item once, with further copies; all counts include the item itself. There are five loadouts,
// called slots here, of which one is active.

public sealed class rq_equipment_list() : XProtocol(0x3301);

public sealed class rs_equipment_list() : XProtocol(0x3302)
{
    public byte order;
    public sbyte activeslot;
    public List<long> serialnos = [];
    public List<int> tableindexs = [];
    public List<short> levels = [];
    public List<sbyte> raretypes = []; // promotion ranks
    public List<int> counts = [];
}

public sealed class rq_equipment_mounted() : XProtocol(0x3303)
{
    public sbyte slot;
}

public sealed class rs_equipment_mounted() : XProtocol(0x3304)
{
    public sbyte slot;
    public List<long> serialnos = [];
}

public sealed class rq_equipment_changemount() : XProtocol(0x3305)
{
    public sbyte slot;
    public List<long> serialnos = []; // one, which takes the place of what was worn there
}

public sealed class rs_equipment_changemount() : XProtocol(0x3306)
{
    public sbyte result;
    public sbyte slot;
    public List<long> serialnos = [];
}

public sealed class rq_equipment_activeslot() : XProtocol(0x3309)
{
    public sbyte slot;
}

public sealed class rs_equipment_activeslot() : XProtocol(0x330A)
{
    public sbyte slot;
}

public sealed class rq_equipment_levelup() : XProtocol(0x330B)
{
    public long serialno;
    public short curlevel;
    public List<sbyte> propertytypes = [];
    public List<double> propertys = []; // the price, in each of the currencies
}

public sealed class rs_equipment_levelup() : XProtocol(0x330C)
{
    public sbyte result;
    public long serialno;
    public short curlevel; // the new level
    public List<sbyte> propertytypes = [];
    public List<double> propertys = []; // what the player has now
}

public sealed class rq_equipment_promote() : XProtocol(0x330D)
{
    public long serialno;
    public short curlevel;
    public sbyte raretype;
    public List<long> stuffserialnos = []; // whose copies are used up
}

public sealed class rs_equipment_promote() : XProtocol(0x330E)
{
    public sbyte result;
    public long serialno;
    public short curlevel;
    public sbyte raretype; // the new rank
    public List<long> stuffserialnos = [];
    public List<int> remaincounts = [];
}

public sealed class rq_equipment_reset() : XProtocol(0x330F)
{
    public long serialno;
    public short curlevel;
    public List<sbyte> propertytypes = [];
    public List<double> refundpropertys = [];
    public List<double> propertys = []; // what the player has
}

public sealed class rs_equipment_reset() : XProtocol(0x3310)
{
    public sbyte result;
    public long serialno;
    public short curlevel; // the new level
    public List<sbyte> propertytypes = [];
    public List<double> refundpropertys = [];
    public List<double> propertys = []; // what the player has now
}

public sealed class rs_equipment_add() : XProtocol(0x3312)
{
    public sbyte activeslot;
    public long serialno;
    public int tableindex;
    public short level;
    public sbyte raretype;
    public int count;
}
