namespace Hourgate.Game;

public sealed class rq_guildlist() : XProtocol(0xDE01)
{
    public byte type; // GuildListType of the list asked for
    public int start; // index of the first guild; -1 asks only for the player's own guild's entry in that list
    public int count; // number of guilds wanted; the screens ask for 100, or for 1 together with start -1
}

public sealed class rs_guildlist() : XProtocol(0xDE02)
{
    public byte type; // echo
    public int startindex; // echo of start; -1 marks the single entry of the player's own guild
    public List<int> guildSerial = [];
    public List<string> name = [];
    public List<string> desc = []; // description
    public List<int> level = [];
    public List<int> membercount = [];
    public List<int> maxMembercount = [];
    public List<int> emblem = []; // emblem number
    public List<string> leaderNickname = []; // nickname of the guild master
    public List<double> guildScore = []; // the guild's score in this list
    public List<int> guildRank = []; // rank in this list
    public List<int> rankRate = []; // rank as a percentage; applied only to the own-guild entry
    public List<int> joinLv = []; // minimum player level to join
    public List<byte> isAutoJoin = []; // GuildJoinType
    public List<byte> joinRequested = []; // 1 when the player has a pending join request with that guild
    public List<string> subLeaderNickname = []; // not applied
}

public sealed class rq_create_guild() : XProtocol(0xDE03)
{
    public string name = "";
    public string desc = ""; // description
    public int emblem; // chosen emblem number
    public int joinLv; // minimum player level to join
    public byte isAutoJoin; // GuildJoinType
}

public sealed class rs_create_guild() : XProtocol(0xDE04)
{
    public byte result;
    public int guildSerial; // the new guild
}

public sealed class rq_guild_week_result() : XProtocol(0xDE10);

/// <summary>One entry per ranked guild of the past week.</summary>
public sealed class rs_guild_week_result() : XProtocol(0xDE11)
{
    public List<int> guildSerial = [];
    public List<string> guildName = []; // not applied
    public List<double> rankScore = []; // not applied
    public List<int> rank = [];
    public List<float> rankRate = []; // rank as a percentage
    public List<sbyte> mymoneytypes = []; // currency types
    public List<double> mymoneyamounts = []; // amounts, in step with the types
    public sbyte prev_rewarded; // flag handed unchanged to the season-end screen
}

public sealed class rq_guild_info() : XProtocol(0xDE12)
{
    public int guildSerial; // the guild asked about
    public string guildName = ""; // always sent empty
}

public sealed class rs_guild_info() : XProtocol(0xDE13)
{
    public int guildSerial;
    public string guildName = "";
    public string guildDesc = "";
    public string guildNotice = "";
    public int guildLevel;
    public double guildExp; // not applied
    public int memberCount;
    public int maxMemberCount;
    public long leaderSerial; // user id of the guild master
    public string leaderNickname = "";
    public int guildEmblem;
    public double totalScore; // the guild's total rebirth points
    public double guildBuffPoint; // rebirth points the guild can spend on buffs
    public int joinLv;
    public byte isAutoJoin; // GuildJoinType
    public List<long> subLeaderSerial = []; // user ids of the sub-leaders
}

public sealed class rq_guild_change_info() : XProtocol(0xDE16)
{
    public string guildDesc = "";
    public int guildEmblem;
    public int joinLv;
    public byte isAutoJoin; // GuildJoinType
}

public sealed class rs_guild_change_info() : XProtocol(0xDE17)
{
    public int result;
}

public sealed class rq_guild_search_name() : XProtocol(0xDE18)
{
    public string name = ""; // text searched for
    public byte exactmatch; // 1 asks for the exact name; the guild screen always sends 0
}

/// <summary>One entry per guild found, with the lists of rs_guildlist from guildSerial to joinRequested in the same order and types.</summary>
public sealed class rs_guild_search_name() : XProtocol(0xDE19)
{
    public List<int> guildSerial = [];
    public List<string> name = [];
    public List<string> desc = [];
    public List<int> level = [];
    public List<int> membercount = [];
    public List<int> maxMembercount = [];
    public List<int> emblem = [];
    public List<string> leaderNickname = [];
    public List<double> guildScore = [];
    public List<int> guildRank = []; // not applied
    public List<int> rankRate = []; // not applied
    public List<int> joinLv = [];
    public List<byte> isAutoJoin = [];
    public List<byte> joinRequested = [];
}

public sealed class rq_set_guild_notice() : XProtocol(0xDE20)
{
    public string guildNotice = "";
}

public sealed class rs_set_guild_notice() : XProtocol(0xDE21)
{
    public int result;
}

public sealed class rq_guild_buff_list() : XProtocol(0xDE2D);

public sealed class rs_guild_buff_list() : XProtocol(0xDE2E)
{
    public List<short> buff_group = []; // buff groups of the guild-buff table
    public List<short> buff_group_level = []; // current level of each group
    public List<int> reserved = []; // ignored
}

public sealed class rq_guild_buff_levelup() : XProtocol(0xDE2F)
{
    public short buff_group; // group to raise by one level
    public short buff_group_level; // always sent as 0
}

public sealed class rs_guild_buff_levelup() : XProtocol(0xDE30)
{
    public int result;
    public short buff_group;
    public short buff_group_level; // the group's new level
    public int reserved; // ignored
    public double guildBuffPoint; // buff points left
}

public sealed class rq_guild_buff_reset() : XProtocol(0xDE31);

public sealed class rs_guild_buff_reset() : XProtocol(0xDE32)
{
    public int result;
    public double guildBuffPoint; // buff points after the reset
}

/// <summary>No request of this group asks for it.</summary>
public sealed class rs_guild_raidstone_info() : XProtocol(0xDE33)
{
    public double raidstone1;
    public double raidstone2;
    public double raidstone3; // the guild's stock of the three raid-stone kinds
}

public sealed class rq_guildcoin_cooltime() : XProtocol(0xDE34);

public sealed class rs_guildcoin_cooltime() : XProtocol(0xDE35)
{
    public sbyte result; // ignored
    public int remaintime; // seconds until guild coins can be collected; 0 or less means now
}

public sealed class rq_guildcoin_receive() : XProtocol(0xDE36);

public sealed class rs_guildcoin_receive() : XProtocol(0xDE37)
{
    public sbyte result;
    public int remaintime; // seconds until the next collection
    public int receiveamount; // guild coins received
}

public sealed class rq_guild_summary_info() : XProtocol(0xDE48)
{
    public long userid; // the player whose guild is asked for
}

public sealed class rs_guild_summary_info() : XProtocol(0xDE49)
{
    public sbyte result; // 0 when the player is in a guild
    public int guildSerial;
    public string name = "";
    public int level;
    public int membercount;
    public int maxMembercount;
    public int emblem;
}

/// <summary>Confirms the weekly result shown to the player.</summary>
public sealed class rq_gd_confirm_week_result() : XProtocol(0xDE50);

public sealed class rs_gd_confirm_week_result() : XProtocol(0xDE51)
{
    public sbyte result;
    public List<sbyte> moneytype = [];
    public List<double> moneyamount = []; // rewards paid; not applied
}
