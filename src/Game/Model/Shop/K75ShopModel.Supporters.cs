using Hourgate.Engine;

namespace Hourgate.Game;

// Supporter packs. Of several the one with the highest priority is in force, and the time of the others waits.
public sealed partial class K75ShopModel
{
    int supporterPage;
    long countedAt; // real seconds since the start

    /// <summary>Another supporter pack is in force, or none any more.</summary>
    public readonly Handlers EventChangeSupporterPackage = new();

    /// <summary>Whether the server has told all packs that the player has. Before that the shop stays closed.</summary>
    public bool purchaseShopSupporterPackListEnd { get; private set; }

    static Dictionary<int, K75ShopPurchaseSupporterPackData> Packs => K75TableUtil.Instant.dicShopPurchaseSupporterPackData;

    public void GetShopSupporterPackList(rs_shop_supporter_pack_list answer)
    {
        if (!Fits(answer, answer.tableindexs, answer.remainexpiretimes)) return;
        if (answer.pageIndex <= supporterPage) Packs.Clear();
        supporterPage = answer.pageIndex;
        for (var i = 0; i < answer.tableindexs.Count; i++) Note(answer.tableindexs[i], answer.remainexpiretimes[i]);
    }

    public void GetShopSupporterPackListEnd(rs_shop_supporter_pack_list_end _) => (countedAt, purchaseShopSupporterPackListEnd) = (Now, true);

    public void GetSupporterPackAdd(rs_supporter_pack_add answer)
    {
        if (answer.result == 0) Note(answer.tableindex, answer.remainexpiretime);
    }

    /// <summary>Counts in whole seconds, also those for which the game was minimised.</summary>
    void UpdateSupporterPacks()
    {
        var seconds = Now - countedAt;
        if (!purchaseShopSupporterPackListEnd || seconds < 1) return;
        countedAt = Now;
        var before = K75ShopUtil.mSupporterPackageCurrentValue.Priority;
        if (Packs.Count == 0 && before == 0) return;
        for (var left = seconds; left > 0;)
        {
            // Several may have run out in an absence, one after another.
            var running = K75ShopUtil.GetSupporterCurrentPriorityValue(0);
            var its = running.IsActive ? Math.Min(left, running.RemainingSeconds) : left;
            K75ShopUtil.mSupporterPackageCurrentValue = K75ShopUtil.GetSupporterCurrentPriorityValue(its);
            left -= its;
        }
        if (K75ShopUtil.mSupporterPackageCurrentValue.Priority != before) EventChangeSupporterPackage.Call(this);
    }

    static void Note(int index, long remaining) =>
        Packs[index] = new() { tableIndex = index, tableSupporterPackage = CSupporterPackage_Manager.Instance.GetInfo(index), remainexpiretime = remaining };
}
