namespace Hourgate.Game;

public sealed class rq_join_guild() : XProtocol(0xDE05)
{
    public int guildSerial;
}

public sealed class rs_join_guild() : XProtocol(0xDE06)
{
    public int guildSerial;
    public byte result; // 0 joined, 100 asked; the others are refusals
}

public sealed class rq_leave_guild() : XProtocol(0xDE07);

public sealed class rs_leave_guild() : XProtocol(0xDE08)
{
    public int result;
}

public sealed class rq_confirm_join_guild() : XProtocol(0xDE0B)
{
    public long userSerial;
    public sbyte approve; // 1 or 0
}

public sealed class rs_confirm_join_guild() : XProtocol(0xDE0C)
{
    public int result; // 3 if the other has a guild by now, 4 if he no longer asks
    public long userSerial;
    public sbyte approve;
}

public sealed class rq_guild_join_requests() : XProtocol(0xDE0D);

/// <summary>Who asks to join the player's guild.</summary>
public sealed class rs_guild_join_requests() : XProtocol(0xDE0E)
{
    public List<long> userSerial = [];
    public List<string> userNickname = [];
    public List<int> userLevel = [];
    public List<long> loginElapseDate = []; // seconds since; 0 while he plays
    public List<double> totalScore = []; // rebirth points
    public List<int> stonedoubleRemainTimes = []; // of doubled raid stones, in seconds
}

public sealed class rq_guild_login_member_list() : XProtocol(0xDE14);

public sealed class rs_guild_login_member_list() : XProtocol(0xDE15)
{
    public List<long> members = [];
}

public sealed class rq_kick_guild_member() : XProtocol(0xDE1A)
{
    public long userSerial;
}

public sealed class rs_kick_guild_member() : XProtocol(0xDE1B)
{
    public int result;
    public long userSerial; // he hears of it too
}

public sealed class rq_delegate_master() : XProtocol(0xDE1C)
{
    public long userSerial;
}

public sealed class rs_delegate_master() : XProtocol(0xDE1D)
{
    public int result;
    public long userSerial;
}

public sealed class rq_cancel_guild_join_request() : XProtocol(0xDE1E)
{
    public int guildSerial;
}

public sealed class rs_cancel_guild_join_request() : XProtocol(0xDE1F)
{
    public int result;
    public int guildSerial;
}

public sealed class rq_guild_subleader_management() : XProtocol(0xDE3A)
{
    public sbyte type; // 1 appoints, 2 removes
    public long subLeaderSerial;
}

public sealed class rs_guild_subleader_management() : XProtocol(0xDE3B)
{
    public sbyte result;
    public sbyte type;
    public long subLeaderSerial;
    public List<long> subLeaderSerials = []; // all that there are now
}

public sealed class rq_guild_member_list() : XProtocol(0xDE3C)
{
    public int guildSerial;
}

/// <summary>A page of members. rs_guild_member_list_end follows the last.</summary>
public sealed class rs_guild_member_list() : XProtocol(0xDE3D)
{
    public int pageIndex;
    public int guildSerial;
    public List<long> memberSerial = [];
    public List<string> memberNickname = [];
    public List<int> memberLevel = [];
    public List<byte> memberLogin = [];
    public List<long> loginElapseDate = []; // seconds since; 0 while he plays
    public List<double> totalScore = []; // rebirth points
    public List<double> weeklyScore = [];
    public List<int>[] donatedraidstones_s32 = [[], [], []]; // the same below, for old clients
    public List<double>[] donatedraidstones = [[], [], []]; // by grade
    public List<int> stonedoubleRemainTimes = []; // of doubled raid stones, in seconds
    public List<int> stonedoubleStartTimes = []; // 0 while that time stands still
}

public sealed class rs_guild_member_list_end() : XProtocol(0xDE3E)
{
    public int guildSerial;
}

public sealed class rq_guild_member_detail() : rq_player_party(0xDE46);

public sealed class rs_guild_member_detail() : rs_ranking_detail(0xDE47);

public sealed class rq_gd_join_remaintime() : XProtocol(0xDE52);

public sealed class rs_gd_join_remaintime() : XProtocol(0xDE53)
{
    public sbyte result;
    public int remaintime; // seconds until the player may join a guild again
}
