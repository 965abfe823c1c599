namespace Hourgate.Game;

// Counts leave out the runes that knights wear.

public sealed class rq_rune_list() : XProtocol(0x3501);

public sealed class rs_rune_list() : XProtocol(0x3502)
{
    public List<long> serialnos = [];
    public List<int> tableindexs = [];
    public List<int> counts = [];
    public List<sbyte> combinesteps = []; // ranks
    public byte order;
}

public sealed class rs_rune_add() : XProtocol(0x3504)
{
    public sbyte result;
    public long serialno;
    public int tableindex;
    public int count;
    public sbyte combinestep;
}

public sealed class rq_rune_mount() : XProtocol(0x3505)
{
    public long char_serialno;
    public long rune_serialno;
}

public sealed class rs_rune_mount() : XProtocol(0x3506)
{
    public sbyte result;
    public long char_serialno;
    public long[] rune_serialno = new long[2]; // the rune put on, and the one taken off
    public int[] rune_count = new int[2];
    public List<int> rune_mountedtables = []; // all that the knight wears now
    public int mountcost;
}

public sealed class rq_rune_combine() : XProtocol(0x3507)
{
    public long serialno;
}

public sealed class rs_rune_combine() : XProtocol(0x3508)
{
    public sbyte result;
    public long[] serialno = new long[2]; // what was combined, and what came of it
    public int[] count = new int[2];
    public sbyte[] step = new sbyte[2];
}
