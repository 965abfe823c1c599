namespace Hourgate.Game;

public sealed class rq_market_list() : XProtocol(0x0D01)
{
    public sbyte marketType;
}

public sealed class rs_market_list() : XProtocol(0x0D02)
{
    public List<int> tableIndices = []; // per slot: the market table index of the item, or the summon table index when the slot holds a summon
    public List<int> itemAmounts = []; // amount per slot
    public sbyte marketType;
    public List<sbyte> marketItems = []; // item type per slot
    public List<sbyte> status = []; // 0 buyable, otherwise sold
    public List<int> buyCounts = []; // times bought per slot
    public int remainTime; // seconds to the next automatic refresh
    public int remainRefreshCount; // paid refreshes left
}

/// <summary>Asks for a new set of slots.</summary>
public sealed class rq_market_refresh() : XProtocol(0x0D03)
{
    public sbyte marketType;
}

public sealed class rs_market_refresh() : XProtocol(0x0D04)
{
    public sbyte result;
    public sbyte marketType;
    public List<sbyte> marketItems = [];
    public List<int> tableIndices = [];
    public List<int> itemAmounts = []; // the new slots, as in rs_market_list
    public int remainTime;
    public int remainRefreshCount;
}

/// <summary>Buys an extra refresh with diamonds.</summary>
public sealed class rq_market_refresh_buy() : XProtocol(0x0D05)
{
    public sbyte marketType;
}

public sealed class rs_market_refresh_buy() : XProtocol(0x0D06)
{
    public sbyte result;
    public sbyte marketType;
    public double remainDiaAmount; // the player's diamonds after paying
    public int remainTime;
    public int remainRefreshCount; // refreshes left; for markets 1 and 2 also the new amount of that market's refresh-ticket currency
}

/// <summary>The server prices the slot itself.</summary>
public sealed class rq_market_buy() : XProtocol(0x0D07)
{
    public sbyte marketType;
    public int tableIndex; // the slot's table index
    public sbyte itemPos; // the slot's position
    public sbyte currencyType; // always 0
    public double amount; // always 0
}

public sealed class rs_market_buy() : XProtocol(0x0D08)
{
    public sbyte result; // 14 eAlreadyRequested when the slot was already bought
    public sbyte marketType;
    public int tableIndex;
    public int itemAmount;
    public sbyte itemPos;
    public sbyte marketItem; // item type
    public sbyte currencyType; // the CurrencyType paid
    public double remainAmount; // the player's amount of that currency after paying
    public int buyCount;
    public int remainRefreshCount;
}

/// <summary>Buys every buyable slot of the market at once.</summary>
public sealed class rq_market_buy_list() : XProtocol(0x0D0B)
{
    public sbyte marketType;
}

public sealed class rs_market_buy_list() : XProtocol(0x0D0C)
{
    public sbyte result;
    public sbyte marketType;
    public List<int> tableIndices = [];
    public List<int> itemAmounts = [];
    public List<sbyte> itemPoses = [];
    public List<sbyte> marketItemTypes = []; // the slots bought, in step
    public List<int> buyCounts = [];
    public int remainRefreshCount;
}
