namespace Hourgate.Game;

public sealed class rq_market_list() : XProtocol(0x0D01)
{
    public sbyte marketType;
}

public sealed class rs_market_list() : XProtocol(0x0D02)
{
    // Of each place. The row is one of the summons where the place holds a summon, else one of the market.
    public List<int> tableIndices = [];
    public List<int> itemAmounts = [];
    public sbyte marketType;
    public List<sbyte> marketItems = []; // MarketItemType
    public List<sbyte> status = []; // not 0: sold
    public List<int> buyCounts = [];
    public int remainTime; // seconds until the offers change
    public int remainRefreshCount; // how often the player can change them before
}

/// <summary>Asks for other offers.</summary>
public sealed class rq_market_refresh() : XProtocol(0x0D03)
{
    public sbyte marketType;
}

public sealed class rs_market_refresh() : XProtocol(0x0D04)
{
    public sbyte result;
    public sbyte marketType;
    // Of each place, as in the list.
    public List<sbyte> marketItems = [];
    public List<int> tableIndices = [];
    public List<int> itemAmounts = [];
    public int remainTime;
    public int remainRefreshCount;
}

/// <summary>Pays diamonds for a further change of the offers.</summary>
public sealed class rq_market_refresh_buy() : XProtocol(0x0D05)
{
    public sbyte marketType;
}

public sealed class rs_market_refresh_buy() : XProtocol(0x0D06)
{
    public sbyte result;
    public sbyte marketType;
    public double remainDiaAmount; // what the player has left
    public int remainTime;
    public int remainRefreshCount; // and, in the markets of honour and guilds, his tickets
}

public sealed class rq_market_buy() : XProtocol(0x0D07)
{
    public sbyte marketType;
    public int tableIndex;
    public sbyte itemPos;
    // Always 0: the server knows the price.
    public sbyte currencyType;
    public double amount;
}

public sealed class rs_market_buy() : XProtocol(0x0D08)
{
    public sbyte result;
    public sbyte marketType;
    public int tableIndex;
    public int itemAmount;
    public sbyte itemPos;
    public sbyte marketItem; // GachaRewardType, unlike everywhere else
    public sbyte currencyType; // what was paid with …
    public double remainAmount; // … and what the player has left of it
    public int buyCount;
    public int remainRefreshCount;
}

/// <summary>Buys everything that the market still has.</summary>
public sealed class rq_market_buy_list() : XProtocol(0x0D0B)
{
    public sbyte marketType;
}

public sealed class rs_market_buy_list() : XProtocol(0x0D0C)
{
    public sbyte result;
    public sbyte marketType;
    // Of each place that was bought.
    public List<int> tableIndices = [];
    public List<int> itemAmounts = [];
    public List<sbyte> itemPoses = [];
    public List<sbyte> marketItemTypes = [];
    public List<int> buyCounts = [];
    public int remainRefreshCount;
}
