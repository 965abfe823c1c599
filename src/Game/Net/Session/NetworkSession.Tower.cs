namespace Hourgate.Game;

// The destruction god's tower.
public sealed partial class NetworkSession
{
    public void On_rq_dgod_info() => Ask(new rq_dgod_info());
    public bool On_rq_dgod_challenge_start(int floor) => Fight(K75BattleType.DGodBattle, new rq_dgod_challenge_start { floorindex = floor });

    public void On_rq_dgod_challenge_end(int floor, bool isWin, double killPoint) => Ask(new rq_dgod_challenge_end
    {
        floorindex = floor,
        iswin = Flag(isWin),
        killpoint = killPoint,
        buffpercent = K75ModelManager.Instant.mlDGodModel.RelicBuffRatio,
    });
}
