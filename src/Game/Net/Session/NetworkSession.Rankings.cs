namespace Hourgate.Game;

// Who is the best. Lists begin at the top with a start of 0, and with -1 hold only the player himself.
public sealed partial class NetworkSession
{
    const sbyte RankedPlayers = 100;

    public void On_rq_knight_rank_list(int start) => Ask(new rq_ranklist { start = start, count = RankedPlayers });
    public void On_rq_stage_rank_list(int start) => Ask(new rq_stageranklist { start = start, count = RankedPlayers });
    public void On_rq_pvp_rank_list(int start) => Ask(new rq_pvp_ranklist { start = start, count = RankedPlayers });
    public void On_rq_dst_ranklist(int start, int count) => Ask(new rq_dst_ranklist { start = start, count = (sbyte)Math.Min(count, sbyte.MaxValue) });

    public void On_rq_knight_rank_detail(long userId) => Ask(new rq_ranking_detail { userid = userId }, isShown: true);
    public void On_rq_stage_rank_detail(long userId) => Ask(new rq_stageranking_detail { userid = userId }, isShown: true);
    public void On_rq_pvp_rank_detail(long userId) => Ask(new rq_pvp_ranking_detail { userid = userId }, isShown: true);
    public void On_rq_dst_ranking_detail(long userId) => Ask(new rq_dst_ranking_detail { userid = userId }, isShown: true);

    // What last week brought, and that the player has seen it.
    public void On_rq_pvp_weekresult() => Ask(new rq_pvp_weekresult());
    public bool On_rq_pvp_confirm_weekresult() => Buy(new rq_pvp_confirm_weekresult());
    public void On_rq_dst_weekresult() => Ask(new rq_dst_weekresult());

    /// <summary>Goes out whenever the window closes that tells of it, also without a tap, so it waits for a line in silence.</summary>
    public void On_rq_dst_confirm_weekresult() => Ask(new rq_dst_confirm_weekresult());
}
