using Hourgate.Game;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Server;

// Guilds side by side, and what a week of their ranking pays.
sealed partial class GuildAnswers
{
    GuildStanding Look(Guild guild) => GuildStanding.Of(Server, guild);

    string MasterOf(Guild guild) => Find(guild.Master)?.Name ?? "";

    List<Person> PeopleOf(Guild guild) => [.. guild.Members.Select(member => Find(member.UserId)).OfType<Person>()];

    public rs_guildlist Answer(rq_guildlist request)
    {
        var type = (GuildListType)request.type;
        var (mine, score) = (MyGuild, Score(type));
        var all = Server.GuildRanking.By(type).Where(standing => type < GuildListType.Joinable || standing.Guild != mine && CanJoin(standing.Guild));
        var ranked = all.Select((standing, i) => (Standing: standing, Rank: i + 1)).ToList();
        var listed = request.start == -1 ? ranked.Where(entry => entry.Standing.Guild == mine)
            : ranked.Skip(Math.Max(0, request.start)).Take(request.count);
        var list = List(listed, score, ranked.Count);
        (list.type, list.startindex) = (request.type, request.start);
        return list;
    }

    public rs_guild_search_name Answer(rq_guild_search_name request)
    {
        var name = request.name.Trim();
        var found = Server.Storage.Guilds.Where(guild => request.exactmatch == 1 ? guild.Name.Equals(name, StringComparison.OrdinalIgnoreCase)
            : name != "" && guild.Name.Contains(name, StringComparison.OrdinalIgnoreCase));
        var list = List(found.Select(guild => (Look(guild), 0)), Score(GuildListType.TotalRanking), 0);
        return new()
        {
            guildSerial = list.guildSerial, name = list.name, desc = list.desc, level = list.level, membercount = list.membercount,
            maxMembercount = list.maxMembercount, emblem = list.emblem, leaderNickname = list.leaderNickname, guildScore = list.guildScore,
            guildRank = list.guildRank, rankRate = list.rankRate, joinLv = list.joinLv, isAutoJoin = list.isAutoJoin, joinRequested = list.joinRequested,
        };
    }

    /// <summary>The last week, for guilds in which the player was before it ended.</summary>
    public rs_guild_week_result Answer(rq_guild_week_result _)
    {
        if (LastWeek() is not { } week) return new();
        return new()
        {
            guildSerial = [week.Guild.Serial],
            guildName = [week.Guild.Name],
            rankScore = [week.Points],
            rank = [week.Rank],
            rankRate = [week.Share],
            mymoneytypes = [.. week.Pay.Select(pay => (sbyte)pay.Type)],
            mymoneyamounts = [.. week.Pay.Select(pay => pay.Amount)],
            prev_rewarded = IsPaid ? (sbyte)1 : (sbyte)0,
        };
    }

    public rs_gd_confirm_week_result Answer(rq_gd_confirm_week_result _)
    {
        if (LastWeek() is not { } week) return new() { result = (sbyte)PACKET_RESULT.eNotFound1 };
        if (IsPaid) return new() { result = (sbyte)PACKET_RESULT.eAlreadyRequested };
        Account.RebirthSeason.PaidAt = Server.Now;
        foreach (var (type, amount) in week.Pay) Account.Gain(type, amount);
        Visitor.Subject<MoneyAnswers>().Tell(week.Pay.Select(pay => pay.Type));
        return new() { moneytype = [.. week.Pay.Select(pay => (sbyte)pay.Type)], moneyamount = [.. week.Pay.Select(pay => pay.Amount)] };
    }

    bool IsPaid => Account.RebirthSeason.HasPaid(Server.Week - 1);

    (Guild Guild, double Points, int Rank, float Share, (CurrencyType Type, double Amount)[] Pay)? LastWeek()
    {
        var end = Weeks.Start(Server.Now);
        if (MyGuild is not { } guild || guild.Find(Account.UserId)!.JoinedAt >= end) return null;
        var scores = Server.Storage.Guilds.ToDictionary(guild => guild,
            guild => PeopleOf(guild).Where(one => guild.Find(one.UserId)!.JoinedAt < end).Sum(one => one.LastWeeksPoints));
        var rank = 1 + scores.Values.Count(score => score > scores[guild]);
        var share = (float)rank / scores.Count;
        if (scores[guild] <= 0 || FindRankData(rank, share) is not { } row) return null;
        var pay = row.MoneyPropertyType.Zip(row.MoneyPropertyAmount, (type, amount) => (Type: type, Amount: (double)amount));
        return (guild, scores[guild], rank, share, [.. pay.Where(one => one.Amount > 0)]);
    }

    static Func<GuildStanding, double> Score(GuildListType type) => type == GuildListType.WeeklyRanking ? standing => standing.WeeklyPoints : standing => standing.Points;

    bool CanJoin(Guild guild) => !guild.IsFull && guild.LeastLevel <= Account.HeroLevel;

    /// <summary>As many of them as fit: two dozen, if all say much of themselves.</summary>
    rs_guildlist List(IEnumerable<(GuildStanding Standing, int Rank)> entries, Func<GuildStanding, double> score, int rankedCount) =>
        ListAll(WhatFits(entries, some => ListAll(some, score, rankedCount)), score, rankedCount);

    rs_guildlist ListAll(IEnumerable<(GuildStanding Standing, int Rank)> entries, Func<GuildStanding, double> score, int rankedCount)
    {
        var list = new rs_guildlist();
        foreach (var (standing, rank) in entries)
        {
            var guild = standing.Guild;
            list.guildSerial.Add(guild.Serial);
            list.name.Add(guild.Name);
            list.desc.Add(guild.Description);
            list.level.Add(standing.Level);
            list.membercount.Add(guild.Members.Count);
            list.maxMembercount.Add(Guild.MostMembers);
            list.emblem.Add(guild.Emblem);
            list.leaderNickname.Add(MasterOf(guild));
            list.guildScore.Add(score(standing));
            list.guildRank.Add(rank);
            list.rankRate.Add(rankedCount == 0 ? 0 : (int)Math.Ceiling(100.0 * rank / rankedCount));
            list.joinLv.Add(guild.LeastLevel);
            list.isAutoJoin.Add(guild.IsOpen ? (byte)1 : (byte)0);
            list.joinRequested.Add(guild.Asking.Contains(Account.UserId) ? (byte)1 : (byte)0);
            list.subLeaderNickname.Add(guild.Deputies.Count > 0 ? Find(guild.Deputies[0])?.Name ?? "" : "");
        }
        return list;
    }
}
