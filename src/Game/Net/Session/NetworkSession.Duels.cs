/*
 * Sends the duel requests: a start goes through Fight and is dropped with false unless MayFight
 * lets the party go, while the result is reported through Ask.
 */
namespace Hourgate.Game;

// Duels. The server picks the opponent.
public sealed partial class NetworkSession
{
    public void On_rq_pvp_info() => Ask(new rq_pvp_info());
    public bool On_rq_pvp_battle_start() => Fight(K75BattleType.PvPBattle, new rq_pvp_battle_start());
    public void On_rq_pvp_battle_end(bool isWin, long opponentId) => Ask(new rq_pvp_battle_end { iswin = Flag(isWin), opponentid = opponentId });
    public bool On_rq_pvp_achievement_reward(int achievement) => Buy(new rq_pvp_achievement_reward { tableindex = achievement });
    public bool On_rq_pvp_battle_buy() => Buy(new rq_pvp_battle_buy());
}
