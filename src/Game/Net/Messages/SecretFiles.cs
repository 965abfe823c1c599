namespace Hourgate.Game;

public sealed class rq_secretfile_list() : XProtocol(0x3601);

public sealed class rs_secretfile_list() : XProtocol(0x3602)
{
    public byte order; // bit 7 set: the receiver empties its list before adding
    public List<int> tableindexs = []; // secret-file set table index
    public List<short> levels = [];
}

public sealed class rq_secretfile_levelup() : XProtocol(0x360B)
{
    public int tableindex; // the set
    public short curlevel; // level before the level-up
    public double propertyAmount; // the secret dust that the next level costs
}

public sealed class rs_secretfile_levelup() : XProtocol(0x360C)
{
    public sbyte result;
    public int tableindex;
    public short curlevel; // new level
    public double propertyAmount; // the player's secret dust balance afterwards
}
