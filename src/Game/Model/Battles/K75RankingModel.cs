using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The rankings of knights and of stages, and a closer look at any player of any ranking.</summary>
public sealed class K75RankingModel : K75Model
{
    public RankingList Knights { get; } = new();
    public RankingList Stages { get; } = new();

    // Answers don't say of whom they tell, but come in the order of the questions. So these two tell of the last who was asked for.
    /// <summary>The level of his hero, and his knights.</summary>
    public readonly Handlers<int, IReadOnlyList<RankingDetail>> onUpdateRankingDetailList = new();
    public readonly Handlers<rs_guild_summary_info> onUpdateGuildSummaryInfo = new();

    // The best come first: with the player's own place the list is whole.
    public void RequestKnightRankingList()
    {
        Knights.Clear();
        Session.On_rq_knight_rank_list(0);
        Session.On_rq_knight_rank_list(-1);
    }

    public void RequestStageRankingList()
    {
        Stages.Clear();
        Session.On_rq_stage_rank_list(0);
        Session.On_rq_stage_rank_list(-1);
    }

    /// <summary>Asks for the party with which a player has his place.</summary>
    public static void RequestRankingDetail(RankingView.Type kind, long userid, int raidDeckType)
    {
        switch (kind)
        {
            case RankingView.Type.Knight: Session.On_rq_knight_rank_detail(userid); break;
            case RankingView.Type.Stage: Session.On_rq_stage_rank_detail(userid); break;
            case RankingView.Type.PVP: Session.On_rq_pvp_rank_detail(userid); break;
            case RankingView.Type.Guild: Session.On_rq_guild_member_detail(userid); break;
            case RankingView.Type.DGod: Session.On_rq_dst_ranking_detail(userid); break;
            case RankingView.Type.Raid: Session.On_rq_guildraid_userdeckinfo(userid, raidDeckType); break;
        }
    }

    public void OnResponseKnightRankingList(rs_ranklist answer)
    {
        if (Fits(answer, answer.userId, answer.rankScoreAw))
            Knights.Take(answer, place => new KnightCounts(answer.rankScore[place], K75PAM.Instant.AwakeZero(answer.rankScoreAw[place])).Points);
    }

    public void OnResponseStageRankingList(rs_stageranklist answer) => Stages.Take(answer, place => answer.rankScore[place]);

    /// <summary>The answers of all rankings but that of raids are the same.</summary>
    public void OnResponseRankingDetail(rs_ranking_detail answer)
    {
        if (Session.IsDue<rq_player_party>() || !Fits(answer, answer.tableindexs, answer.dragonstonelevels, answer.promolevels)) return;
        var counts = K75PAM.Instant.IsRankingV2 ? new KnightCounts(answer.promolevelcount, answer.awakeninglevelcount) : default;
        onUpdateRankingDetailList.Call(this, answer.warriorlevel, [.. answer.tableindexs.Select((row, i) => new RankingDetail(row, answer.dragonstonelevels[i], answer.promolevels[i]) { Counts = counts })]);
    }

    public void OnResponseRaidRankingDetail(rs_guildraid_userdeckinfo answer)
    {
        if (Session.IsDue<rq_player_party>() || !Fits(answer, answer.tableids, answer.dragonstonelevels, answer.promolevels)) return;
        onUpdateRankingDetailList.Call(this, answer.warriorlevel, [.. answer.tableids.Select((row, i) => new RankingDetail(row, answer.dragonstonelevels[i], answer.promolevels[i]))]);
    }

    public void OnResponseGuildSummaryInfo(rs_guild_summary_info answer)
    {
        if (answer.result == 0 && !Session.IsDue<rq_guild_summary_info>()) onUpdateGuildSummaryInfo.Call(this, answer);
    }
}

public sealed class RankingList
{
    /// <summary>The first hundred, and the player himself.</summary>
    public IReadOnlyList<Ranking> Best { get; private set; } = [];

    /// <summary>None until the list is whole.</summary>
    public Ranking? Own { get; private set; }

    public readonly Handlers Updated = new();

    internal void Clear()
    {
        (Best, Own) = ([], null);
        Updated.Call(this); // whoever shows it must not scroll through what is gone
    }

    /// <summary>Takes the best, or the player himself, from an answer.</summary>
    internal void Take(rs_ranking_page answer, Func<int, long> score)
    {
        if (!K75Model.Fits(answer, answer.userId, answer.userNick, answer.rankScore, answer.rank)) return;
        Ranking[] players = [.. answer.userId.Select((id, i) => new Ranking(id, answer.userNick[i], score(i), answer.rank[i], answer.totalRanker))];
        if (answer.start >= 0) Best = players;
        else
        {
            Own = players is [var own, ..] ? own : new(0, "", 0, 0, 0);
            Updated.Call(this);
        }
    }
}

/// <summary>Somebody's place in a ranking.</summary>
/// <param name="userNick">"name", or "name/emblem/guild".</param>
/// <param name="rank">From 1 on; 0 if he has none.</param>
/// <param name="totalUser">How many have a place.</param>
public sealed record Ranking(long userID, string userNick, long rankScore, int rank, int totalUser);

/// <summary>A knight of another player, as a ranking shows him.</summary>
public sealed record RankingDetail(int tableIndex, int dragonStonelevel, int promoLevel)
{
    /// <summary>Of all knights that this player has.</summary>
    public KnightCounts Counts { get; init; }
}
