namespace Hourgate.Game;

// Summons and chests.
public sealed partial class NetworkSession
{
    public void On_rq_summon_list() => Ask(new rq_summon_list());

    /// <inheritdoc cref="On_rq_purchase_item"/>
    public void On_rq_summon_buy(int tableIndex)
    {
        if (MayPay()) AskNow(new rq_summon_buy { tableindex = tableIndex });
    }

    public void On_rq_chest_open(int tableIndex, float coreBuffPercent, float medalBuffPercent) =>
        AskNow(new rq_chest_open { tableindex = tableIndex, corebuffpercent = coreBuffPercent, medalbuffpercent = medalBuffPercent });
}
