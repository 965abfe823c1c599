namespace Hourgate.Game;

// The destruction god's tower.
public sealed partial class NetworkSession
{
    public void On_rq_dgod_info() => Ask(new rq_dgod_info());
    public bool On_rq_dgod_challenge_start(int floor) => Fight(K75BattleType.DGodBattle, new rq_dgod_challenge_start { floorindex = floor });

    /// <summary>Buys one more ticket for the tower. False also if there aren't the diamonds for it, which the player is told.</summary>
    public bool On_rq_dgod_challenge_buy()
    {
        if (Money.CanAfford(CurrencyType.PT_DIAMOND, Tower.CurrFloor?.buyCost ?? 0)) return Buy(new rq_dgod_challenge_buy());
        QueueToast("101");
        return false;
    }

    public void On_rq_dgod_challenge_end(int floor, bool isWin, double killPoint) => Ask(new rq_dgod_challenge_end
    {
        floorindex = floor,
        iswin = Flag(isWin),
        killpoint = killPoint,
        buffpercent = Tower.RelicBuffRatio,
    });
}
