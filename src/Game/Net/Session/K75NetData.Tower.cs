namespace Hourgate.Game;

// The destruction god's tower.
public sealed partial class K75NetData
{
    void HearTower()
    {
        Hear<rs_dgod_info>(answer => Tower.Net_rs_dgod_info(answer));
        Hear<rs_dgod_challenge_start>(answer =>
        {
            PacketResults.Succeeds(answer.result);
            Tower.Net_rs_dgod_challenge_start(answer);
        });
        Hear<rs_dgod_challenge_end>(answer =>
        {
            // A battle that the server doesn't accept is over all the same.
            PacketResults.Succeeds(answer.result);
            Tower.Net_rs_dgod_challenge_end(answer);
        });
        Hear<rs_dgod_challenge_buy>(answer =>
        {
            if (PacketResults.Succeeds(answer.result)) Tower.Net_rs_dgod_challenge_buy(answer);
        });
        Hear<rs_dgod_season_reset>(answer => Tower.Net_rs_dgod_season_reset(answer));
    }
}
