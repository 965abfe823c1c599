namespace Hourgate.Game;

// The same as for equipment, but for the width of a count and a list that a reset leaves out.

public sealed class rq_artifact_list() : XProtocol(0x3401);

public sealed class rs_artifact_list() : XProtocol(0x3402)
{
    public byte order;
    public sbyte activeslot;
    public List<long> serialnos = [];
    public List<int> tableindexs = [];
    public List<short> levels = [];
    public List<sbyte> raretypes = []; // promotion ranks
    public List<int> counts = [];
}

public sealed class rq_artifact_mounted() : XProtocol(0x3403)
{
    public sbyte slot;
}

public sealed class rs_artifact_mounted() : XProtocol(0x3404)
{
    public sbyte slot;
    public List<long> serialnos = [];
}

public sealed class rq_artifact_changemount() : XProtocol(0x3405)
{
    public sbyte slot;
    public List<long> serialnos = []; // one, which takes the place of what was worn there
}

public sealed class rs_artifact_changemount() : XProtocol(0x3406)
{
    public sbyte result;
    public sbyte slot;
    public List<long> serialnos = [];
}

public sealed class rq_artifact_activeslot() : XProtocol(0x3409)
{
    public sbyte slot;
}

public sealed class rs_artifact_activeslot() : XProtocol(0x340A)
{
    public sbyte slot;
}

public sealed class rq_artifact_levelup() : XProtocol(0x340B)
{
    public long serialno;
    public short curlevel;
    public List<sbyte> propertytypes = [];
    public List<double> propertys = []; // the price
}

public sealed class rs_artifact_levelup() : XProtocol(0x340C)
{
    public sbyte result;
    public long serialno;
    public short curlevel; // the new level
    public List<sbyte> propertytypes = [];
    public List<double> propertys = []; // what the player has now
}

public sealed class rq_artifact_promote() : XProtocol(0x340D)
{
    public long serialno;
    public short curlevel;
    public sbyte raretype;
    public List<long> stuffserialnos = []; // whose copies are used up
}

public sealed class rs_artifact_promote() : XProtocol(0x340E)
{
    public sbyte result;
    public long serialno;
    public short curlevel;
    public sbyte raretype; // the new rank
    public List<long> stuffserialnos = [];
    public List<short> remaincounts = [];
}

public sealed class rq_artifact_reset() : XProtocol(0x340F)
{
    public long serialno;
    public short curlevel;
    public List<sbyte> propertytypes = [];
    public List<double> refundpropertys = [];
}

public sealed class rs_artifact_reset() : XProtocol(0x3410)
{
    public sbyte result;
    public long serialno;
    public short curlevel; // the new level
    public List<sbyte> propertytypes = [];
    public List<double> refundpropertys = [];
    public List<double> propertys = []; // what the player has now
}

public sealed class rs_artifact_add() : XProtocol(0x3412)
{
    public sbyte activeslot;
    public long serialno;
    public int tableindex;
    public short level;
    public sbyte raretype;
    public int count;
}
