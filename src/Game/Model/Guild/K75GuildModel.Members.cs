using Hourgate.Engine;

namespace Hourgate.Game;

// Who is in a guild, who wants to be, and what its master decides about them.
public sealed partial class K75GuildModel
{
    public enum GuildMemberListType { WeeklyScore, TotalScore }
    public enum JoinMemberConfirmType : sbyte { Deny, Approve }
    public enum GuildSubLeaderAppointType { Appoint = 1, Remove }

    // The members in the order in which the server named them. The lists, by GuildMemberListType, have the best first.
    public readonly OrderedDictionary<long, GuildMemberData> DicMyGuildMemberBySerial = [];
    public List<GuildMemberData>[] MyGuildMemberList { get; private set; } = [[], []];

    // The same for other guilds, by theirs.
    public readonly Dictionary<int, OrderedDictionary<long, GuildMemberData>> DictionaryOfDicRankingGuildMemberByGuildSerial = [];
    public readonly Dictionary<int, List<GuildMemberData>[]> DicRankingGuildMemberListBySerial = [];

    /// <summary>Who asks to join, first come, first named.</summary>
    public readonly OrderedDictionary<long, GuildMemberData> DicMyGuildRequestJoinMemberBySerial = [];
    public IReadOnlyList<GuildMemberData> MyGuildRequestJoinMemberList => DicMyGuildRequestJoinMemberBySerial.Values;

    /// <summary>Whom the last answer was about, to be put into a text.</summary>
    public string JudgedName { get; private set; } = "";

    readonly Dictionary<long, string> names = []; // also of those who are in no list any more when an answer comes

    /// <summary>Whom the player has chosen for an office. A late answer about another leaves it alone, or would hand the guild to that one.</summary>
    public long AppointedUserSerial;

    /// <summary>Somebody who is or was in the guild, or at its door, to be put into a text.</summary>
    public string NameOf(long userSerial) => Markup.Literal(names.GetValueOrDefault(userSerial, ""));

    public void GuildMemberList(rs_guild_member_list answer)
    {
        if (!Fits(answer, answer.memberSerial, answer.memberNickname, answer.memberLevel, answer.loginElapseDate, answer.totalScore, answer.weeklyScore,
            answer.stonedoubleRemainTimes, answer.stonedoubleStartTimes)) return;
        var isMine = answer.guildSerial == MyGuildSerial;
        if (isMine && !Fits(answer, answer.memberSerial, answer.donatedraidstones[0], answer.donatedraidstones[1], answer.donatedraidstones[2])) return;
        var members = isMine ? DicMyGuildMemberBySerial : DictionaryOfDicRankingGuildMemberByGuildSerial.GetOrAdd(answer.guildSerial);
        if (answer.pageIndex == 0) members.Clear();
        for (var i = 0; i < answer.memberSerial.Count; i++)
        {
            var serial = answer.memberSerial[i];
            if (!members.TryGetValue(serial, out var member)) members[serial] = member = new() { Serial = serial };
            names[serial] = member.Name = answer.memberNickname[i];
            member.Level = answer.memberLevel[i];
            member.LastLoginTime = answer.loginElapseDate[i];
            member.WeeklyRebirthPoint = answer.weeklyScore[i];
            member.TotalRebirthPoint = answer.totalScore[i];
            if (RaidStoneItemEnable) member.SetRaidStoneBuff(answer.stonedoubleRemainTimes[i], answer.stonedoubleStartTimes[i] != 0);
            if (!isMine) continue;
            SetDonations(member, answer.donatedraidstones, i);
            member.MemberType = RoleOf(serial);
            if (IsMe(serial) && RaidStoneItemEnable) Shop.Update_Purchase_RaidStone2XPackage(member.RaidStoneBuffRemainTime, member.isRaidStoneBuffActive);
        }
    }

    public void GuildMemberListEnd(rs_guild_member_list_end answer)
    {
        if (answer.guildSerial == MyGuildSerial)
        {
            SortMyGuildMemberRebirthPoint();
            Tell.MyGuildMemberListLoad.Call(this);
        }
        else if (DictionaryOfDicRankingGuildMemberByGuildSerial.TryGetValue(answer.guildSerial, out var members))
        {
            DicRankingGuildMemberListBySerial[answer.guildSerial] = Sort(members);
            Tell.RankingGuildMemberListLoad.Call(this);
        }
    }

    public void LoginMemberList(rs_guild_login_member_list answer)
    {
        foreach (var serial in answer.members)
            if (DicMyGuildMemberBySerial.TryGetValue(serial, out var member)) member.LastLoginTime = 0;
        Tell.GuildLoginMember.Call(this);
    }

    public void GuildMemberAddScore(rs_guild_member_addscore answer)
    {
        if (!DicMyGuildMemberBySerial.TryGetValue(answer.userid, out var member)) return;
        member.WeeklyRebirthPoint += answer.addscore;
        SortMyGuildMemberRebirthPoint();
        Tell.GuildMemberRebirthPointAdded.Call(this);
    }

    public void GuildRequestJoinMemberList(rs_guild_join_requests answer)
    {
        if (!Fits(answer, answer.userSerial, answer.userNickname, answer.userLevel, answer.loginElapseDate, answer.totalScore, answer.stonedoubleRemainTimes)) return;
        DicMyGuildRequestJoinMemberBySerial.Clear();
        for (var i = 0; i < answer.userSerial.Count; i++)
        {
            var asking = new GuildMemberData
            {
                Serial = answer.userSerial[i],
                Name = answer.userNickname[i],
                Level = answer.userLevel[i],
                LastLoginTime = answer.loginElapseDate[i],
                TotalRebirthPoint = answer.totalScore[i],
            };
            asking.SetRaidStoneBuff(RaidStoneItemEnable ? answer.stonedoubleRemainTimes[i] : 0, isActive: false);
            DicMyGuildRequestJoinMemberBySerial[asking.Serial] = asking;
            names[asking.Serial] = asking.Name;
        }
        Tell.GuildJoinRequestMemberListLoad.Call(this);
    }

    public void ConfirmJoinGuild(rs_confirm_join_guild answer)
    {
        // Somebody who has found another guild meanwhile, or has changed his mind, can't be answered any more.
        const int HasGuild = 3, HasCancelled = 4;
        if (answer.result is not (HasGuild or HasCancelled) && Failed(answer, answer.result)) return;
        DicMyGuildRequestJoinMemberBySerial.Remove(answer.userSerial);
        JudgedName = NameOf(answer.userSerial);
        if (answer.result != 0)
        {
            Toast(answer.result == HasGuild ? "160715" : "160712");
            Tell.BadJoinRequestGuildMember.Call(this);
        }
        else if (answer.approve == (sbyte)JoinMemberConfirmType.Approve)
        {
            MyGuild?.CurrentMemberCount += 1;
            isOutdated = true; // a deputy may have let him in before
            Tell.ApproveGuildMember.Call(this);
        }
        else Tell.DenyGuildMember.Call(this);
    }

    public void KickGuildMember(rs_kick_guild_member answer)
    {
        if (Failed(answer, answer.result)) return;
        if (IsMe(answer.userSerial))
        {
            BeRemoved();
            return;
        }
        DicMyGuildMemberBySerial.Remove(answer.userSerial);
        JudgedName = NameOf(answer.userSerial);
        SortMyGuildMemberRebirthPoint();
        isOutdated = true;
        Tell.KickGuildMember.Call(this);
    }

    public void AppointGuildMaster(rs_delegate_master answer)
    {
        if (Failed(answer, answer.result)) return;
        JudgedName = NameOf(answer.userSerial);
        isOutdated = true;
        Tell.AppointGuildMaster.Call(this);
    }

    public void GuildSubLeaderManagement(rs_guild_subleader_management answer)
    {
        if (Failed(answer, answer.result) || !DicMyGuildMemberBySerial.TryGetValue(answer.subLeaderSerial, out var member)) return;
        JudgedName = NameOf(answer.subLeaderSerial);
        MyGuild?.SubLeaderSerials = answer.subLeaderSerials;
        var isAppointed = answer.type == (sbyte)GuildSubLeaderAppointType.Appoint;
        member.MemberType = isAppointed ? GuildMemberType.SubLeader : GuildMemberType.Member;
        (isAppointed ? Tell.GuildSubLeaderAppoint : Tell.GuildSubLeaderRemove).Call(this);
    }

    public void SortMyGuildMemberRebirthPoint() => MyGuildMemberList = Sort(DicMyGuildMemberBySerial);

    /// <summary>Of two who are equally good the one named later comes first.</summary>
    static List<GuildMemberData>[] Sort(OrderedDictionary<long, GuildMemberData> members) =>
    [
        [.. members.Values.Reverse().OrderByDescending(member => member.WeeklyRebirthPoint)],
        [.. members.Values.Reverse().OrderByDescending(member => member.TotalRebirthPoint)],
    ];
}
