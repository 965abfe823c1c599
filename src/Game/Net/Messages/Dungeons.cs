namespace Hourgate.Game;

public sealed class rq_dungeon_status() : XProtocol(0x4901);

/// <summary>How many tickets there are says <see cref="rs_currency_data"/>; what stands here of them isn't used.</summary>
public sealed class rs_dungeon_status() : XProtocol(0x4902)
{
    public int dungeonLv;
    public int dungeonExp;
    public int remainPurchaseCount;
    public int remainEntryCount;
    public long remainEntryRefreshTime;
    public int remainPurchaseCountAw;
    public int remainEntryCountAw;
    public long remainEntryRefreshTimeAw;
    public int challengebuycost;
    public int challengebuycostAw; // used: diamonds for an entry to the awakening dungeon
}

public sealed class rq_dungeon_data() : XProtocol(0x4903);

/// <summary>All dungeons, in lists that belong together.</summary>
public sealed class rs_dungeon_data() : XProtocol(0x4904)
{
    public List<int> dungeonIndex = [];
    public List<int> topFloorCount = []; // cleared
    public List<int> dungeonParam = []; // the knight whose echo haunts a mission
}

public sealed class rq_dungeon_start() : XProtocol(0x4905)
{
    public int dungeonIndex;
    public int tryFloor; // below 0: sweeps that floor, which was cleared before
}

public sealed class rs_dungeon_start() : XProtocol(0x4906)
{
    public sbyte result;
    public int dungeonIndex;
    public int tryFloor;
}

public sealed class rs_dungeon_raidstone_reward() : XProtocol(0x490B)
{
    public sbyte raidstonetype; // a CurrencyType
    public int raidstoneamount; // may be 0
}

public sealed class rq_donate_guild_raid_stone() : XProtocol(0x490C)
{
    public sbyte type; // 0 for PT_RAID_STONE1 and so on
    public double amount;
}

public sealed class rs_donate_guild_raid_stone() : XProtocol(0x490D)
{
    public sbyte result;
    public sbyte type;
    public double resultamount; // what the player has left
}

/// <summary>Tells all of a guild what one of them has given.</summary>
public sealed class rs_guild_raid_stone_donated() : XProtocol(0x490E)
{
    public long userid;
    public sbyte type;
    public double amount;
}

public sealed class rq_guildraid_donation_list() : XProtocol(0x490F);

public sealed class rs_guildraid_donation_list() : XProtocol(0x4910)
{
    public List<long> userids = [];
    public List<double>[] raidstones = [[], [], []]; // by kind of stone, then by member
    public int[] todayraidstones = new int[3]; // not used
    public int[] dailymaxraidstones = new int[3]; // not used
}

public sealed class rq_dungeon_end() : XProtocol(0x4914)
{
    public int dungeonIndex;
    public int tryFloor;
    public sbyte result; // 0 for a win
    public float buffpercent; // by which the reward is multiplied
}

public sealed class rs_dungeon_end() : XProtocol(0x4915)
{
    public sbyte result; // 0 for a win, 1 for a loss
    public int dungeonIndex;
    public int clearFloor;
    public List<sbyte> currencytypes = []; // a numbering of its own: see CovertDungeonRewardCurrencyType
    public List<double> currencyamounts = [];
    public int soulstoneIndex; // the knight whose soul stones were won
    public int soulstoneAmount;
}

public sealed class rq_dungeon_purchase() : XProtocol(0x4916)
{
    public sbyte dungeonType;
}

public sealed class rs_dungeon_purchase() : XProtocol(0x4917)
{
    public sbyte result;
    public int remainPurchaseCount; // today
    public int remainEntryCount;
}

/// <summary>Asks for another knight's echo in a mission, for a ticket.</summary>
public sealed class rq_soul_dungeon_refresh() : XProtocol(0x4918)
{
    public int dungeonIndex;
}

public sealed class rs_soul_dungeon_refresh() : XProtocol(0x4919)
{
    public sbyte result;
    public int dungeonIndex;
    public int dungeonParam; // the knight
    public int remainCount; // tickets
    public int remainBuyCount;
}

/// <summary>Asks for another knight's echo in a mission, for diamonds.</summary>
public sealed class rq_soul_dungeon_refresh_buy() : XProtocol(0x491A)
{
    public int dungeonIndex;
}

public sealed class rs_soul_dungeon_refresh_buy() : XProtocol(0x491B)
{
    public sbyte result;
    public int dungeonIndex;
    public int dungeonParam;
    public int remainDiaAmount;
    public int remainCount;
    public int remainBuyCount;
}
