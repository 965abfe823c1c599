/*
 * Brings ranking lists, details and weekly results to the ranking models. Lists go to the model of
 * their own ranking, with knights and stages sharing mlRanking, while details of all kinds meet in
 * mlRanking.
 */
namespace Hourgate.Game;

// Who is the best. The tab of the tower hears for itself how last week went.
public sealed partial class K75NetData
{
    void HearRankings()
    {
        Hear<rs_ranklist>(answer => Models.mlRanking.OnResponseKnightRankingList(answer));
        Hear<rs_stageranklist>(answer => Models.mlRanking.OnResponseStageRankingList(answer));
        Hear<rs_pvp_ranklist>(answer => Models.mlPvpRanking.OnResponseRankingList(answer));
        Hear<rs_dst_ranklist>(answer => Models.mlDGodRanking.Net_rs_dst_ranklist(answer));

        Hear<rs_ranking_detail>(answer => Models.mlRanking.OnResponseRankingDetail(answer));
        Hear<rs_stageranking_detail>(answer => Models.mlRanking.OnResponseRankingDetail(answer));
        Hear<rs_pvp_ranking_detail>(answer => Models.mlRanking.OnResponseRankingDetail(answer));
        Hear<rs_dst_ranking_detail>(answer => Models.mlRanking.OnResponseRankingDetail(answer));
        // The deck of a raid's player serves as the detail of the raid ranking, and has a method
        // of its own.
        Hear<rs_guildraid_userdeckinfo>(answer => Models.mlRanking.OnResponseRaidRankingDetail(answer));

        Hear<rs_pvp_weekresult>(answer => Models.mlPvpRanking.OnResponseWeekResult(answer));
        Hear<rs_pvp_confirm_weekresult>(answer => Models.mlPvpRanking.OnResponseWeekResultComfirm(answer));
        // No model takes this answer; only its result is checked.
        Hear<rs_dst_confirm_weekresult>(answer => PacketResults.Succeeds(answer.result));
    }
}
