namespace Hourgate.Game;

public sealed class rq_summon_list() : XProtocol(0x4601);

public sealed class rs_summon_list() : XProtocol(0x4602)
{
    public List<int> tableIndices = []; // summon table index of each timed entry
    public List<long> remainTimes = []; // seconds until that entry's timer runs out; a negative value means the entry has no running timer
}

public sealed class rq_summon_buy() : XProtocol(0x4607)
{
    public int tableindex; // the summon table entry bought
}

public sealed class rs_summon_buy() : XProtocol(0x4608)
{
    public sbyte result;
    public int tableindex;
    public List<short> rewardType = [];
    public List<int> rewardTypeParam = [];
    public List<double> rewardValue = [];
    public List<short> propertyTypes = [];
    public List<double> propertyAmounts = [];
}

public sealed class rq_chest_open() : XProtocol(0x4614)
{
    public int tableindex; // the chest's table index
    public float corebuffpercent; // the player's multiplier on core earnings from rebirths
    public float medalbuffpercent; // the multiplier on medal earnings from rebirths
}

public sealed class rs_chest_open() : XProtocol(0x4615)
{
    public sbyte result;
    public int tableindex;
    public List<short> rewardType = [];
    public List<int> rewardTypeParam = [];
    public List<double> rewardValue = [];
    public List<short> propertyTypes = [];
    public List<double> propertyAmounts = [];
}
