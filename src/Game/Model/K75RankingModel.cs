/*
 * Takes the server's answers about rankings, their details and a guild's summary, and hands each
 * one unchanged to NotYet, so the model itself holds no state; RankingDetail is an immutable value
 * whose equality goes by its three numbers.
 */
namespace Hourgate.Game;

/// <summary>The rankings of knights and of stages.</summary>
public sealed class K75RankingModel : K75Model
{
    public void OnResponseKnightRankingList(rs_ranklist answer) => NotYet(answer);
    public void OnResponseStageRankingList(rs_stageranklist answer) => NotYet(answer);
    public void OnResponseKnightRankingDetail(rs_ranking_detail answer) => NotYet(answer);
    public void OnResponseStageRankingDetail(rs_stageranking_detail answer) => NotYet(answer);
    /// <summary>
    /// Only the detail of a duellist comes here: the list of duels goes to K75PvpRankingModel.
    /// </summary>
    public void OnResponsePvpRankingDetail(rs_pvp_ranking_detail answer) => NotYet(answer);
    public void OnResponseDGodRankingDetail(rs_dst_ranking_detail answer) => NotYet(answer);
    /// <summary>
    /// Unlike the other details, this one arrives as a deck answer from the guild raid's messages.
    /// </summary>
    public void OnResponseRaidRankingDetail(rs_guildraid_userdeckinfo answer) => NotYet(answer);
    public void OnResponseGuildRankingDetail(rs_guild_member_detail answer) => NotYet(answer);
    public void OnResponseGuildSummaryInfo(rs_guild_summary_info answer) => NotYet(answer);
}

/// <summary>A knight of another player, as a ranking shows him.</summary>
public sealed record RankingDetail(int tableIndex, int dragonStonelevel, int promoLevel);
