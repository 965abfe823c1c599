namespace Hourgate.Game;

// The destruction god's tower.
public sealed partial class K75NetData
{
    void HearTower()
    {
        Hear<rs_dgod_info>(answer => Models.mlDGodModel.Net_rs_dgod_info(answer));
        Hear<rs_dgod_challenge_start>(answer =>
        {
            if (Succeeds(answer.result)) Models.mlDGodModel.Net_rs_dgod_challenge_start(answer);
        });
        Hear<rs_dgod_challenge_end>(answer =>
        {
            // A battle that the server doesn't accept is over all the same.
            Succeeds(answer.result);
            Models.mlDGodModel.Net_rs_dgod_challenge_end(answer);
        });
        Hear<rs_dgod_challenge_buy>(answer =>
        {
            if (!Succeeds(answer.result)) return;
            Models.mlMoney.SetValue(CurrencyType.PT_DIAMOND, answer.currencyamount, permitSetGold: false);
            Models.mlDGodModel.Net_rs_dgod_challenge_buy(answer);
        });
        Hear<rs_dgod_season_reset>(answer => Models.mlDGodModel.Net_rs_dgod_season_reset(answer));
    }

    /// <summary>Tells the player if something has failed.</summary>
    static bool Succeeds(int result)
    {
        if (result != 0) PacketResults.Toast(result);
        return result == 0;
    }
}
