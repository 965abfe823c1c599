namespace Hourgate.Game;

/// <summary>The player's guild, and all that he has seen of others.</summary>
public sealed partial class K75GuildModel : K75Model
{
    public enum GuildJoinType : byte { Approval, Free }
    public enum GuildMemberType { Member, SubLeader, Master }

    // The player's own rebirth points, with or without a guild.
    public double MyWeeklyRebirthPoint, MyTotalRebirthPoint;

    public bool IsMyUserInGuild => MyGuildSerial != 0;
    public GuildMemberType MyUserGuildMemberType { get; private set; }

    /// <summary>0 without a guild.</summary>
    public int MyGuildSerial { get; private set; }

    /// <summary>Empty until the server has told of it; none without a guild.</summary>
    public GuildData? MyGuild { get; private set; } = new();

    /// <summary>Seconds until the player may join a guild again.</summary>
    public double JoinRemainTime => mayJoin.Left;

    /// <summary>The emblem that the player has picked for his guild.</summary>
    public int SelectedGuildEmblem;
    public int GuildEmblemCount => CEmblemInfo_Manager.Instance.GetInfoSize();

    Deadline mayJoin;
    bool isOutdated; // something has become of it or of a member
    bool isLeaving; // or has left: the line took the answer

    static ReferenceManager Tell => ReferenceManager.Instant;

    static bool IsMe(long userSerial) => userSerial == Account.userid;

    public override void Initialize()
    {
        Tell.ReturnFromBackground.Add(CatchUp);
        Session.ReConnectDel.Add(() => isOutdated = IsMyUserInGuild);
        Session.EventDisconnected.Add(() => isLeaving |= Session.IsDue<rq_leave_guild>());
    }

    public override void UpdateFrame(float elapsed)
    {
        UpdateGuildCoinCooldown();
        UpdateGuildRaidStoneBuff(elapsed);
        // The chat may tell of several at once.
        if (!isOutdated || !IsOnline) return;
        isOutdated = false;
        Session.On_rq_guild_info(MyGuildSerial);
        Session.On_rq_guild_member_list(MyGuildSerial);
    }

    /// <summary>Each login tells the guild. The player may have been removed while the line was down.</summary>
    public void SetMyGuildSerial(int serial)
    {
        var hasLeft = isLeaving;
        isLeaving = false;
        if (serial == MyGuildSerial) return;
        if (serial != 0)
        {
            if (IsMyUserInGuild) DeleteMyGuildData();
            (MyGuildSerial, MyGuild) = (serial, new() { Serial = serial });
        }
        else if (hasLeft) LeaveGuild(new());
        else BeRemoved();
    }

    public void SetGuildInfo(rs_guild_info answer)
    {
        if (answer.guildName == "") return; // there is no such guild any more
        var isMine = answer.guildSerial == MyGuildSerial;
        var guild = isMine ? MyGuild ??= new() : Know(answer.guildSerial);
        guild.Serial = answer.guildSerial;
        guild.Name = answer.guildName;
        guild.Description = answer.guildDesc;
        guild.Level = answer.guildLevel;
        guild.CurrentMemberCount = answer.memberCount;
        guild.MaxMemberCount = answer.maxMemberCount;
        guild.EmblemNumber = answer.guildEmblem;
        guild.RebirthPoint[0] = answer.totalScore;
        guild.JoinLevelLimit = answer.joinLv;
        guild.GuildJoinType = (GuildJoinType)answer.isAutoJoin;
        guild.MasterSerial = answer.leaderSerial;
        if (!isMine)
        {
            Tell.RankGuildInfo.Call(this, answer.guildSerial);
            return;
        }
        guild.Notice = answer.guildNotice;
        guild.BuffRebirthPoint = answer.guildBuffPoint;
        guild.SubLeaderSerials = answer.subLeaderSerial;
        guild.MasterNickname = answer.leaderNickname;
        MyUserGuildMemberType = RoleOf(Account.userid);
        Tell.MyGuildInfo.Call(this);
        Models.mlHeroDance.UpdateUnlockInfoForGuild(IsMyUserInGuild, guild.Level);
    }

    public void CreateNewGuild(rs_create_guild answer)
    {
        if (Failed(answer, answer.result)) return;
        Enter(answer.guildSerial, null);
        Tell.CreateNewGuild.Call(this);
    }

    public void JoinGuild(rs_join_guild answer)
    {
        const byte Requested = 100;
        var guild = DicAllGuildListBySerial.GetValueOrDefault(answer.guildSerial);
        if (answer.result == Requested) guild?.HasRequestedToJoin = true;
        else if (answer.result == 0) Enter(answer.guildSerial, guild);
        else
        {
            FailureTexts.Toast(answer, answer.result, GeneralUtils.ParseTimeKorean(Math.Ceiling(JoinRemainTime)));
            return;
        }
        Tell.JoinGuild.Call(this, answer);
    }

    public void CancelJoinGuild(rs_cancel_guild_join_request answer)
    {
        if (!PacketResults.Succeeds(answer.result)) return;
        DicAllGuildListBySerial.GetValueOrDefault(answer.guildSerial)?.HasRequestedToJoin = false;
        Tell.CancelJoinGuild.Call(this);
    }

    public void GuildJoinRemainTime(rs_gd_join_remaintime answer)
    {
        if (Failed(answer, answer.result)) return;
        mayJoin.Left = answer.remaintime;
        Tell.GuildJoinRemainTime.Call(this);
    }

    public void LeaveGuild(rs_leave_guild answer)
    {
        if (Failed(answer, answer.result)) return;
        DeleteMyGuildData();
        Tell.LeaveGuild.Call(this);
    }

    public void ChangeGuildInfo(rs_guild_change_info answer)
    {
        if (Failed(answer, answer.result)) return;
        isOutdated = true;
        Tell.GuildChangeInfo.Call(this);
    }

    public void ChangeGuildNotice(rs_set_guild_notice answer)
    {
        if (Failed(answer, answer.result)) return;
        isOutdated = true;
        Tell.GuildNoticeChange.Call(this);
    }

    public void NonGuildWeeklyRebirthPoint(rs_noneguild_weeklyscore answer)
    {
        MyWeeklyRebirthPoint = answer.weeklyscore;
        Tell.NonGuildWeeklyPoint.Call(this);
    }

    /// <summary>Forgets the guild that the player is no longer in.</summary>
    public void DeleteMyGuildData()
    {
        (MyGuildSerial, MyGuild, MyUserGuildMemberType, isOutdated) = (0, null, GuildMemberType.Member, false);
        DicMyGuildRequestJoinMemberBySerial.Clear();
        DicMyGuildMemberBySerial.Clear();
        SortMyGuildMemberRebirthPoint();
        Models.mlHeroDance.UpdateUnlockInfoForGuild(false, 0);
        Array.Clear(MyGuildRankingData);
        ForgetChat();
        Raids.IsRaidOpen = false;
        foreach (var guild in DicAllGuildListBySerial.Values) guild.HasRequestedToJoin = false;
        ForgetBuffs();
    }

    void BeRemoved()
    {
        DeleteMyGuildData();
        Tell.KickedFromCurrentGuild.Call(this);
    }

    void Enter(int serial, GuildData? guild)
    {
        DeleteMyGuildData();
        (MyGuildSerial, MyGuild) = (serial, guild ?? new() { Serial = serial });
        Models.mlHeroDance.UpdateUnlockInfoForGuild(true, guild?.Level ?? 1);
        // What the guild has learnt helps him at once, and a raid may be on.
        Session.On_rq_guild_buff_list();
        Session.On_rq_guildraid_stat();
        CatchUp();
    }

    GuildMemberType RoleOf(long userSerial) =>
        MyGuild?.MasterSerial == userSerial ? GuildMemberType.Master
        : MyGuild?.SubLeaderSerials.Contains(userSerial) == true ? GuildMemberType.SubLeader
        : GuildMemberType.Member;

    /// <summary>Tells the player if a request was refused.</summary>
    static bool Failed(XProtocol answer, int result)
    {
        if (result != 0) FailureTexts.Toast(answer, result);
        return result != 0;
    }
}
