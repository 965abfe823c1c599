namespace Hourgate.Game;

// Duels. The server picks the opponent.
public sealed partial class NetworkSession
{
    public void On_rq_pvp_info() => Ask(new rq_pvp_info());
    public void On_rq_pvp_battle_start() => Ask(new rq_pvp_battle_start());
    public void On_rq_pvp_battle_end(bool isWin, long opponentId) => Ask(new rq_pvp_battle_end { iswin = Flag(isWin), opponentid = opponentId });
    public void On_rq_pvp_achievement_reward(int achievement) => Ask(new rq_pvp_achievement_reward { tableindex = achievement });

    public void On_rq_pvp_battle_buy()
    {
        if (MayPay()) AskNow(new rq_pvp_battle_buy());
    }
}
