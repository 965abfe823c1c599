namespace Hourgate.Game;

public sealed class rq_secretfile_list() : XProtocol(0x3601);

public sealed class rs_secretfile_list() : XProtocol(0x3602)
{
    public byte order; // 0x80: in place of those that were listed before
    public List<int> tableindexs = [];
    public List<short> levels = [];
}

public sealed class rq_secretfile_levelup() : XProtocol(0x360B)
{
    public int tableindex;
    public short curlevel;
    public double propertyAmount; // the price in secret dust
}

public sealed class rs_secretfile_levelup() : XProtocol(0x360C)
{
    public sbyte result;
    public int tableindex;
    public short curlevel; // the new level
    public double propertyAmount; // the secret dust that the player has now
}
