namespace Hourgate.Game;

public sealed class rq_summon_list() : XProtocol(0x4601);

public sealed class rs_summon_list() : XProtocol(0x4602)
{
    public List<int> tableIndices = []; // summons that are free now and then
    public List<long> remainTimes = []; // seconds until they are; negative for those that don't wait
}

public sealed class rq_summon_buy() : XProtocol(0x4607)
{
    public int tableindex;
}

/// <summary>What came out of a summon or a chest.</summary>
public abstract class rs_drawn(int opcode) : XProtocol(opcode)
{
    public sbyte result;
    public int tableindex;
    public List<short> rewardType = []; // MailType
    public List<int> rewardTypeParam = []; // a currency, or a row of the table of that kind
    public List<double> rewardValue = [];
    public List<short> propertyTypes = []; // what the player has now
    public List<double> propertyAmounts = [];
}

public sealed class rs_summon_buy() : rs_drawn(0x4608);

public sealed class rq_chest_open() : XProtocol(0x4614)
{
    public int tableindex;
    public float corebuffpercent; // by how much the player's bonuses multiply the cores of a rebirth
    public float medalbuffpercent;
}

public sealed class rs_chest_open() : rs_drawn(0x4615);
