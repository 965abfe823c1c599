namespace Hourgate.Game;

public sealed class rq_artifact_list() : XProtocol(0x3401);

public sealed class rs_artifact_list() : XProtocol(0x3402)
{
    public byte order; // not used by the receiver
    public sbyte activeslot; // active artifact set, 0 to 4
    public List<long> serialnos = [];
    public List<int> tableindexs = []; // artifact table index
    public List<short> levels = [];
    public List<sbyte> raretypes = [];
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
    public List<long> serialnos = []; // exactly one serial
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
    public List<sbyte> propertytypes = []; // one entry: the artifact's first level-up currency type
    public List<double> propertys = []; // one entry: the level-up cost
}

public sealed class rs_artifact_levelup() : XProtocol(0x340C)
{
    public sbyte result;
    public long serialno;
    public short curlevel;
    public List<sbyte> propertytypes = [];
    public List<double> propertys = []; // new balances
}

public sealed class rq_artifact_promote() : XProtocol(0x340D)
{
    public long serialno;
    public short curlevel;
    public sbyte raretype;
    public List<long> stuffserialnos = [];
}

public sealed class rs_artifact_promote() : XProtocol(0x340E)
{
    public sbyte result;
    public long serialno;
    public short curlevel;
    public sbyte raretype;
    public List<long> stuffserialnos = [];
    public List<short> remaincounts = []; // 16-bit here, 32-bit in the equipment twin
}

/// <summary>Unlike the equipment twin it carries no propertys.</summary>
public sealed class rq_artifact_reset() : XProtocol(0x340F)
{
    public long serialno;
    public short curlevel;
    public List<sbyte> propertytypes = []; // every level-up currency type
    public List<double> refundpropertys = []; // two entries, both the refund amount
}

public sealed class rs_artifact_reset() : XProtocol(0x3410)
{
    public sbyte result;
    public long serialno;
    public short curlevel;
    public List<sbyte> propertytypes = [];
    public List<double> refundpropertys = [];
    public List<double> propertys = []; // new balances
}

public sealed class rs_artifact_add() : XProtocol(0x3412)
{
    public sbyte activeslot; // not used by the receiver
    public long serialno;
    public int tableindex;
    public short level;
    public sbyte raretype;
    public int count;
}
