namespace Hourgate.Game;

public sealed class rq_join_guild() : XProtocol(0xDE05)
{
    public int guildSerial;
}

public sealed class rs_join_guild() : XProtocol(0xDE06)
{
    public int guildSerial;
    public byte result; // 0 joined; 100 join request registered, awaiting approval; other codes refused
}

public sealed class rq_leave_guild() : XProtocol(0xDE07);

public sealed class rs_leave_guild() : XProtocol(0xDE08)
{
    public int result;
}

public sealed class rq_confirm_join_guild() : XProtocol(0xDE0B)
{
    public long userSerial; // the player who asked to join
    public sbyte approve; // JoinMemberConfirmType: 1 Approve, 0 Deny
}

public sealed class rs_confirm_join_guild() : XProtocol(0xDE0C)
{
    public int result; // 0 done; 3 and 4 the request was no longer valid
    public long userSerial;
    public sbyte approve; // echo
}

/// <summary>Asks for the pending join requests of the player's guild.</summary>
public sealed class rq_guild_join_requests() : XProtocol(0xDE0D);

/// <summary>One entry per requester.</summary>
public sealed class rs_guild_join_requests() : XProtocol(0xDE0E)
{
    public List<long> userSerial = [];
    public List<string> userNickname = [];
    public List<int> userLevel = [];
    public List<long> loginElapseDate = []; // last-login value as the server keeps it
    public List<double> totalScore = []; // the requester's total rebirth points
    public List<int> stonedoubleRemainTimes = []; // remaining time of the requester's raid-stone double buff
}

public sealed class rq_guild_login_member_list() : XProtocol(0xDE14);

public sealed class rs_guild_login_member_list() : XProtocol(0xDE15)
{
    public List<long> members = []; // user ids of the guild members logged in now
}

public sealed class rq_kick_guild_member() : XProtocol(0xDE1A)
{
    public long userSerial; // the member to remove
}

public sealed class rs_kick_guild_member() : XProtocol(0xDE1B)
{
    public int result;
    public long userSerial; // the member removed; the removed member receives this message too, with its own user id
}

public sealed class rq_delegate_master() : XProtocol(0xDE1C)
{
    public long userSerial; // the member who becomes guild master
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
    public int result; // ignored
    public int guildSerial;
}

public sealed class rq_guild_subleader_management() : XProtocol(0xDE3A)
{
    public sbyte type; // GuildSubLeaderAppointType: 1 Appoint, 2 Remove
    public long subLeaderSerial; // the member concerned
}

public sealed class rs_guild_subleader_management() : XProtocol(0xDE3B)
{
    public sbyte result; // signed; negative codes occur
    public sbyte type; // echo
    public long subLeaderSerial;
    public List<long> subLeaderSerials = []; // all sub-leaders after the change
}

public sealed class rq_guild_member_list() : XProtocol(0xDE3C)
{
    public int guildSerial; // the player's own guild or a guild picked from a ranking
}

/// <summary>One page of a member listing.</summary>
public sealed class rs_guild_member_list() : XProtocol(0xDE3D)
{
    public int pageIndex; // 0 on the first page
    public int guildSerial;
    public List<long> memberSerial = [];
    public List<string> memberNickname = [];
    public List<int> memberLevel = [];
    public List<byte> memberLogin = []; // not applied
    public List<long> loginElapseDate = []; // last-login value as the server keeps it
    public List<double> totalScore = []; // total rebirth points
    public List<double> weeklyScore = []; // rebirth points of this week
    public List<int>[] donatedraidstones_s32 = [[], [], []]; // not applied
    public List<double>[] donatedraidstones = [[], [], []]; // raid stones of each kind the member has donated
    public List<int> stonedoubleRemainTimes = []; // remaining time of the member's raid-stone double buff
    public List<int> stonedoubleStartTimes = []; // non-zero while that buff runs
}

public sealed class rs_guild_member_list_end() : XProtocol(0xDE3E)
{
    public int guildSerial; // the listing of this guild is complete
}

public sealed class rq_guild_member_detail() : XProtocol(0xDE46)
{
    public long userid;
}

/// <summary>One entry per knight of the member's party.</summary>
public sealed class rs_guild_member_detail() : XProtocol(0xDE47)
{
    public List<int> tableindexs = []; // knight table index
    public List<int> dragonstonelevels = [];
    public List<sbyte> promolevels = [];
    public int warriorlevel; // the member's hero level
    public List<sbyte> awakeninglevels = []; // per knight, in step with tableindexs
    public long promolevelcount;
    public long awakeninglevelcount; // totals of the member, one value each
}

public sealed class rq_gd_join_remaintime() : XProtocol(0xDE52);

public sealed class rs_gd_join_remaintime() : XProtocol(0xDE53)
{
    public sbyte result;
    public int remaintime; // remaining wait before the player may join a guild; shown when a join is refused with code 6
}
