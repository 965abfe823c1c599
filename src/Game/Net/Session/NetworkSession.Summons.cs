/*
 * Asks for the summons on offer and buys summons or opens chests through Buy.
 */
namespace Hourgate.Game;

// Summons and chests.
public sealed partial class NetworkSession
{
    public void On_rq_summon_list() => Ask(new rq_summon_list());

    /// <summary>
    /// The offer's currency sets the gold flow: PT_GOLD gives Paid, another or no offer None.
    /// </summary>
    public bool On_rq_summon_buy(int tableIndex) => Buy(new rq_summon_buy { tableindex = tableIndex }, Place.Summon(CSummonData_Manager.Instance.GetInfo(tableIndex)));

    public bool On_rq_chest_open(int tableIndex, float coreBuffPercent, float medalBuffPercent) =>
        Buy(new rq_chest_open { tableindex = tableIndex, corebuffpercent = coreBuffPercent, medalbuffpercent = medalBuffPercent });
}
