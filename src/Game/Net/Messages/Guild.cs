namespace Hourgate.Game;

public sealed class rq_guildlist() : XProtocol(0xDE01)
{
    public byte type; // K75GuildModel.GuildListType
    public int start; // -1 asks for the player's own guild alone
    public int count;
}

public sealed class rs_guildlist() : XProtocol(0xDE02)
{
    public byte type;
    public int startindex; // as asked
    public List<int> guildSerial = [];
    public List<string> name = [];
    public List<string> desc = [];
    public List<int> level = [];
    public List<int> membercount = [];
    public List<int> maxMembercount = [];
    public List<int> emblem = [];
    public List<string> leaderNickname = [];
    public List<double> guildScore = []; // rebirth points: all, or those of the week
    public List<int> guildRank = [];
    public List<int> rankRate = []; // percent
    public List<int> joinLv = []; // the least hero level
    public List<byte> isAutoJoin = []; // 1 takes everybody at once, 0 on request
    public List<byte> joinRequested = []; // 1 if the player has asked
    public List<string> subLeaderNickname = [];
}

public sealed class rq_create_guild() : XProtocol(0xDE03)
{
    public string name = "";
    public string desc = "";
    public int emblem;
    public int joinLv; // the least hero level; 0 for none
    public byte isAutoJoin; // 1 takes everybody at once, 0 on request
}

public sealed class rs_create_guild() : XProtocol(0xDE04)
{
    public byte result;
    public int guildSerial;
}

public sealed class rq_guild_week_result() : XProtocol(0xDE10);

/// <summary>The past week of all guilds that were ranked, and what it pays to the player.</summary>
public sealed class rs_guild_week_result() : XProtocol(0xDE11)
{
    public List<int> guildSerial = [];
    public List<string> guildName = [];
    public List<double> rankScore = [];
    public List<int> rank = [];
    public List<float> rankRate = []; // 0.05 for the best 5 %
    public List<sbyte> mymoneytypes = [];
    public List<double> mymoneyamounts = [];
    public sbyte prev_rewarded; // 1 once the player has taken the reward
}

public sealed class rq_guild_info() : XProtocol(0xDE12)
{
    public int guildSerial;
    public string guildName = ""; // stays empty
}

public sealed class rs_guild_info() : XProtocol(0xDE13)
{
    public int guildSerial;
    public string guildName = "";
    public string guildDesc = "";
    public string guildNotice = "";
    public int guildLevel;
    public double guildExp;
    public int memberCount;
    public int maxMemberCount;
    public long leaderSerial; // user ids, here and below
    public string leaderNickname = "";
    public int guildEmblem;
    public double totalScore; // rebirth points
    public double guildBuffPoint; // those left for buffs
    public int joinLv;
    public byte isAutoJoin;
    public List<long> subLeaderSerial = [];
}

public sealed class rq_guild_change_info() : XProtocol(0xDE16)
{
    public string guildDesc = "";
    public int guildEmblem;
    public int joinLv;
    public byte isAutoJoin;
}

public sealed class rs_guild_change_info() : XProtocol(0xDE17)
{
    public int result;
}

public sealed class rq_guild_search_name() : XProtocol(0xDE18)
{
    public string name = "";
    public byte exactmatch;
}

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
    public List<double> guildScore = []; // rebirth points
    public List<int> guildRank = [];
    public List<int> rankRate = [];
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
    public List<short> buff_group = [];
    public List<short> buff_group_level = [];
    public List<int> reserved = [];
}

public sealed class rq_guild_buff_levelup() : XProtocol(0xDE2F)
{
    public short buff_group;
    public short buff_group_level; // stays 0
}

public sealed class rs_guild_buff_levelup() : XProtocol(0xDE30)
{
    public int result;
    public short buff_group;
    public short buff_group_level; // the new one
    public int reserved;
    public double guildBuffPoint; // left
}

public sealed class rq_guild_buff_reset() : XProtocol(0xDE31);

public sealed class rs_guild_buff_reset() : XProtocol(0xDE32)
{
    public int result;
    public double guildBuffPoint; // left
}

public sealed class rs_guild_raidstone_info() : XProtocol(0xDE33)
{
    public double raidstone1;
    public double raidstone2;
    public double raidstone3;
}

public sealed class rq_guildcoin_cooltime() : XProtocol(0xDE34);

public sealed class rs_guildcoin_cooltime() : XProtocol(0xDE35)
{
    public sbyte result;
    public int remaintime; // seconds; 0 for now
}

public sealed class rq_guildcoin_receive() : XProtocol(0xDE36);

public sealed class rs_guildcoin_receive() : XProtocol(0xDE37)
{
    public sbyte result;
    public int remaintime; // until the next time
    public int receiveamount;
}

public sealed class rq_guild_summary_info() : XProtocol(0xDE48)
{
    public long userid;
}

public sealed class rs_guild_summary_info() : XProtocol(0xDE49)
{
    public sbyte result; // 0 if the player is in a guild
    public int guildSerial;
    public string name = "";
    public int level;
    public int membercount;
    public int maxMembercount;
    public int emblem;
}

/// <summary>Takes the reward of the past week.</summary>
public sealed class rq_gd_confirm_week_result() : XProtocol(0xDE50);

public sealed class rs_gd_confirm_week_result() : XProtocol(0xDE51)
{
    public sbyte result;
    public List<sbyte> moneytype = [];
    public List<double> moneyamount = [];
}
