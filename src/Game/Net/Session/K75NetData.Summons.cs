namespace Hourgate.Game;

// Summons and chests.
public sealed partial class K75NetData
{
    void HearSummons()
    {
        Hear<rs_summon_list>(answer => Models.mGacha.SummonInit(answer));
        Hear<rs_summon_buy>(answer =>
        {
            if (answer.result == 0) Models.mGacha.SummonPurchase(answer); else PacketResults.Toast(answer.result);
        });
        Hear<rs_chest_open>(answer => Models.mlChestModel.Net_rs_chest_open(answer));
    }
}
