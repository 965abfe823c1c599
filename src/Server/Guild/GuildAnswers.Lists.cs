/*
 * Shows guilds in ranked pages and finds them by name. Both requests turn guilds into pairs of
 * standing and rank, which List cuts down to what fits and ListAll spreads over parallel columns.
 * The search then copies those columns into its own answer. The small helpers at the top and
 * CanJoin also serve the other requests about guilds.
 */
using Hourgate.Game;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Server;

// Guilds side by side.
sealed partial class GuildAnswers
{
    GuildStanding Look(Guild guild) => GuildStanding.Of(Server, guild);

    string MasterOf(Guild guild) => Find(guild.Master)?.Name ?? "";

    /// <summary>
    /// Members whom Find doesn't know are left out, so this may be shorter than guild.Members.
    /// </summary>
    List<Person> PeopleOf(Guild guild) => [.. guild.Members.Select(member => Find(member.UserId)).OfType<Person>()];

    public rs_guildlist Answer(rq_guildlist request)
    {
        var type = (GuildListType)request.type;
        var (mine, score) = (MyGuild, Score(type));
        var ranked = Server.GuildRanking.By(type);
        // Ranks are counted after this filter, so here they are places among the guilds that the
        // player can join, not in the whole ranking.
        if (type >= GuildListType.Joinable) ranked = [.. ranked.Where(standing => standing.Guild != mine && CanJoin(standing.Guild))];
        // A start of -1 asks for the player's own guild alone; if it isn't in the list, FindIndex
        // gives -1 and nothing is listed. Otherwise start counts from 0 and ranks from 1: start 20
        // with count 10 gives ranks 21 to 30.
        var (first, count) = request.start == -1 ? (Array.FindIndex(ranked, standing => standing.Guild == mine), 1) : (Math.Max(0, request.start), request.count);
        var listed = first < 0 ? [] : ranked.Skip(first).Take(count).Select((standing, i) => (standing, first + i + 1));
        var list = List(listed, score, ranked.Length);
        (list.type, list.startindex) = (request.type, request.start);
        return list;
    }

    public rs_guild_search_name Answer(rq_guild_search_name request)
    {
        var name = request.name.Trim();
        // Case doesn't matter either way. An empty name is kept from the partial search, since
        // every name contains it.
        var found = Server.Storage.Guilds.Where(guild => request.exactmatch == 1 ? guild.Name.Equals(name, StringComparison.OrdinalIgnoreCase)
            : name != "" && guild.Name.Contains(name, StringComparison.OrdinalIgnoreCase));
        // Found guilds have no place in a ranking, so rank and count are 0, and with them the
        // rate.
        var list = List(found.Select(guild => (Look(guild), 0)), Score(GuildListType.TotalRanking), 0);
        return new()
        {
            guildSerial = list.guildSerial, name = list.name, desc = list.desc, level = list.level, membercount = list.membercount,
            maxMembercount = list.maxMembercount, emblem = list.emblem, leaderNickname = list.leaderNickname, guildScore = list.guildScore,
            guildRank = list.guildRank, rankRate = list.rankRate, joinLv = list.joinLv, isAutoJoin = list.isAutoJoin, joinRequested = list.joinRequested,
        };
    }

    internal static Func<GuildStanding, double> Score(GuildListType type) => type == GuildListType.WeeklyRanking ? standing => standing.WeeklyPoints : standing => standing.Points;

    /// <summary>
    /// A full guild can still be joined if somebody invented would make room, see HasRoom.
    /// </summary>
    bool CanJoin(Guild guild) => guild.LeastLevel <= Account.HeroLevel && HasRoom(guild, Account.UserId);

    /// <summary>As many of them as fit: two dozen, if all say much of themselves.</summary>
    rs_guildlist List(IEnumerable<(GuildStanding Standing, int Rank)> entries, Func<GuildStanding, double> score, int rankedCount) =>
        ListAll(WhatFits(entries, some => ListAll(some, score, rankedCount)), score, rankedCount);

    /// <summary>
    /// Each guild adds one entry to every column, even if it is empty or 0, or the columns would no
    /// longer match by position.
    /// </summary>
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
            // The share from the top in percent, rounded up: rank 3 of 200 is 1.5 and becomes 2.
            // The test for 0 avoids a division by zero.
            list.rankRate.Add(rankedCount == 0 ? 0 : (int)Math.Ceiling(100.0 * rank / rankedCount));
            list.joinLv.Add(guild.LeastLevel);
            list.isAutoJoin.Add(guild.IsOpen ? (byte)1 : (byte)0);
            list.joinRequested.Add(guild.Asking.Contains(Account.UserId) ? (byte)1 : (byte)0);
            list.subLeaderNickname.Add(guild.Deputies.Count > 0 ? Find(guild.Deputies[0])?.Name ?? "" : "");
        }
        return list;
    }
}
