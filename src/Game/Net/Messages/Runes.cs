namespace Hourgate.Game;

public sealed class rq_rune_list() : XProtocol(0x3501);

public sealed class rs_rune_list() : XProtocol(0x3502)
{
    public List<long> serialnos = []; // rune serial
    public List<int> tableindexs = []; // rune table index
    public List<int> counts = []; // runes held
    public List<sbyte> combinesteps = []; // combine step, stored as the rune's grade
    public byte order; // last on the wire; not used by the receiver
}

public sealed class rs_rune_add() : XProtocol(0x3504)
{
    public sbyte result;
    public long serialno;
    public int tableindex;
    public int count; // runes held now
    public sbyte combinestep;
}

public sealed class rq_rune_mount() : XProtocol(0x3505)
{
    public long char_serialno; // the knight
    public long rune_serialno; // the rune to mount on it
}

public sealed class rs_rune_mount() : XProtocol(0x3506)
{
    public sbyte result;
    public long char_serialno; // the knight
    public long[] rune_serialno = new long[2];
    public int[] rune_count = new int[2]; // two runes whose held count changed, each with its new count
    public List<int> rune_mountedtables = []; // table indexes of every rune now mounted on the knight
    public int mountcost; // not used by the receiver
}

public sealed class rq_rune_combine() : XProtocol(0x3507)
{
    public long serialno; // the rune to combine
}

public sealed class rs_rune_combine() : XProtocol(0x3508)
{
    public sbyte result;
    public long[] serialno = new long[2];
    public int[] count = new int[2];
    public sbyte[] step = new sbyte[2]; // two runes, each with its new held count and combine step
}
