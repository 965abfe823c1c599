namespace Hourgate.Game;

// Summons and chests.
public sealed partial class K75NetData
{
    void HearSummons()
    {
        Hear<rs_summon_list>(answer => Models.mGacha.SummonInit(answer));
        Hear<rs_summon_buy>(answer =>
        {
            if (PacketResults.Succeeds(answer.result)) Models.mGacha.SummonPurchase(answer);
        });
        Hear<rs_chest_open>(answer => Models.mlChestModel.Net_rs_chest_open(answer));
    }
}
