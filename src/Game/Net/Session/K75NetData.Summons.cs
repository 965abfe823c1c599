/*
 * Passes summon lists and opened chests straight to their models, but a bought summon only if its
 * result succeeds.
 */
namespace Hourgate.Game;

// Summons and chests.
public sealed partial class K75NetData
{
    void HearSummons()
    {
        Hear<rs_summon_list>(answer => Summons.SummonInit(answer));
        Hear<rs_summon_buy>(answer =>
        {
            if (PacketResults.Succeeds(answer.result)) Summons.SummonPurchase(answer);
        });
        Hear<rs_chest_open>(answer => Chests.Net_rs_chest_open(answer));
    }
}
