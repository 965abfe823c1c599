namespace Hourgate.Game;

public sealed class rq_dungeon_status() : XProtocol(0x4901);

public sealed class rs_dungeon_status() : XProtocol(0x4902)
{
    public int dungeonLv; // dungeon level
    public int dungeonExp; // dungeon experience
    public int remainPurchaseCount; // not read
    public int remainEntryCount; // not read
    public long remainEntryRefreshTime; // not read
    public int remainPurchaseCountAw; // not read
    public int remainEntryCountAw; // not read
    public long remainEntryRefreshTimeAw; // not read
    public int challengebuycost; // not read
    public int challengebuycostAw; // price step of an awakening-dungeon entry, turned into a diamond price by the parameter table
}

public sealed class rq_dungeon_data() : XProtocol(0x4903);

public sealed class rs_dungeon_data() : XProtocol(0x4904)
{
    public List<int> dungeonIndex = []; // dungeon table indices
    public List<int> topFloorCount = []; // highest floor cleared, parallel
    public List<int> dungeonParam = []; // boss of the dungeon as a knight table index, parallel; meaningful for soul dungeons
}

public sealed class rq_dungeon_start() : XProtocol(0x4905)
{
    public int dungeonIndex; // dungeon table index
    public int tryFloor; // floor to fight; the negated floor number asks for a sweep, an instant clear of that floor
}

public sealed class rs_dungeon_start() : XProtocol(0x4906)
{
    public sbyte result;
    public int dungeonIndex;
    public int tryFloor; // echo of the request
}

public sealed class rs_dungeon_raidstone_reward() : XProtocol(0x490B)
{
    public sbyte raidstonetype; // a CurrencyType value: PT_RAID_STONE1, PT_RAID_STONE2 or PT_RAID_STONE3
    public int raidstoneamount; // stones won; 0 means none
}

public sealed class rq_donate_guild_raid_stone() : XProtocol(0x490C)
{
    public sbyte type; // raid-stone grade 0, 1 or 2, naming PT_RAID_STONE1 plus the grade
    public double amount; // stones to donate
}

public sealed class rs_donate_guild_raid_stone() : XProtocol(0x490D)
{
    public sbyte result;
    public sbyte type; // grade
    public double resultamount; // the donor's stones of that grade after the donation
}

/// <summary>Sent to the guild's members.</summary>
public sealed class rs_guild_raid_stone_donated() : XProtocol(0x490E)
{
    public long userid; // the donating guild member
    public sbyte type; // grade
    public double amount; // stones donated
}

public sealed class rq_guildraid_donation_list() : XProtocol(0x490F);

public sealed class rs_guildraid_donation_list() : XProtocol(0x4910)
{
    public List<long> userids = []; // guild members
    public List<double>[] raidstones = [[], [], []]; // one counted list per grade, each parallel to userids: the member's donated total of that grade
    public int[] todayraidstones = new int[3]; // not read
    public int[] dailymaxraidstones = new int[3]; // not read
}

public sealed class rq_dungeon_end() : XProtocol(0x4914)
{
    public int dungeonIndex; // dungeon table index
    public int tryFloor; // floor fought, as started
    public sbyte result; // 0 cleared, 1 failed: lost, timed out or quit
    public float buffpercent; // reward multiplier: 1.0 for awakening and special dungeons, otherwise the dungeon currency multiplier of the stat formulas
}

public sealed class rs_dungeon_end() : XProtocol(0x4915)
{
    public sbyte result; // 0 win, 1 loss, any other value an error
    public int dungeonIndex;
    public int clearFloor; // floor now cleared
    public List<sbyte> currencytypes = []; // reward codes of Part 5.150
    public List<double> currencyamounts = []; // parallel amounts
    public int soulstoneIndex; // knight table index of a soul-stone reward
    public int soulstoneAmount; // soul stones won
}

public sealed class rq_dungeon_purchase() : XProtocol(0x4916)
{
    public sbyte dungeonType; // a DungeonType value
}

public sealed class rs_dungeon_purchase() : XProtocol(0x4917)
{
    public sbyte result;
    public int remainPurchaseCount; // entry purchases left today
    public int remainEntryCount; // entries now available
}

public sealed class rq_soul_dungeon_refresh() : XProtocol(0x4918)
{
    public int dungeonIndex; // soul dungeon table index; asks for another boss and spends a refresh ticket
}

public sealed class rs_soul_dungeon_refresh() : XProtocol(0x4919)
{
    public sbyte result;
    public int dungeonIndex;
    public int dungeonParam; // the new boss as a knight table index
    public int remainCount; // refresh tickets left
    public int remainBuyCount; // refresh purchases left
}

public sealed class rq_soul_dungeon_refresh_buy() : XProtocol(0x491A)
{
    public int dungeonIndex; // same as the refresh, paid with diamonds
}

public sealed class rs_soul_dungeon_refresh_buy() : XProtocol(0x491B)
{
    public sbyte result;
    public int dungeonIndex;
    public int dungeonParam; // the new boss
    public int remainDiaAmount; // diamonds left
    public int remainCount;
    public int remainBuyCount;
}
