using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>What the player has bought, by row of the shop.</summary>
    public Dictionary<int, Purchase> Purchases { get; set; } = [];

    /// <summary>How long supporter packs last, by row. They run one after another, that of the highest priority first.</summary>
    public Dictionary<int, Term> SupporterTerms { get; set; } = [];

    /// <summary>Purchases that the store has to decide on: the numbers of their transactions, by row of the shop.</summary>
    public Dictionary<int, int> Transactions { get; set; } = [];
    public int LastTransaction { get; set; }

    /// <summary>The store's orders that were credited. None is twice.</summary>
    public HashSet<string> Orders { get; set; } = [];

    /// <summary>The last product that was paid for with a currency.</summary>
    public int LastBought { get; set; }

    /// <summary>How often the player has bought a product, as far as that still counts.</summary>
    public int TimesBought(BS_BASE_SHOP product, long now) =>
        Purchases.GetValueOrDefault(product.Index) is { } purchase ? purchase.CountAt(now, ShopRules.PeriodOf(product, now), ShopRules.Ends(product, purchase.At)) : 0;

    public void CountPurchase(BS_BASE_SHOP product, long now) => Purchases.GetOrAdd(product.Index).Add(TimesBought(product, now), now, ShopRules.PeriodOf(product, now));

    /// <summary>Seconds for which the last purchase of a product still counts or works; 0 without one, and for what lasts for ever.</summary>
    public long SecondsLeft(BS_BASE_SHOP product, long now)
    {
        if (TimesBought(product, now) == 0) return 0;
        // What falls on this day, week or month counts until that is over, whatever date the last one had.
        var end = ShopRules.Ends(product, ShopRules.PeriodOf(product, now) == null ? Purchases[product.Index].At : now);
        return end < long.MaxValue ? end - now : 0;
    }

    /// <summary>Whether the package runs that brings more of nearly everything until Monday.</summary>
    public bool HasWeekendPackage(long now) => CShop_Manager.Instance.GetInfoList().Any(row => row.PurchaseType == ShopPurchaseType.WEEKEND3X && TimesBought(row, now) > 0);

    /// <summary>Lets a supporter pack last longer. Those that wait for it wait longer, too.</summary>
    public void Support(int pack, long seconds, long now)
    {
        SupporterTerms[pack] = Term.Until(Math.Max(SupporterTerms.GetValueOrDefault(pack).End, SupportBegins(pack, now)) + seconds, now);
        foreach (var (lesser, term) in SupporterTerms.ToList())
            if (term.End > now && Priority(lesser) < Priority(pack)) SupporterTerms[lesser] = term with { Seconds = term.Seconds + seconds };
    }

    /// <summary>Seconds that a supporter pack has left, whether it runs or waits.</summary>
    public long SupportLeft(int pack, long now) => Math.Max(0, SupporterTerms.GetValueOrDefault(pack).End - SupportBegins(pack, now));

    long SupportBegins(int pack, long now) => SupporterTerms.Where(other => Priority(other.Key) > Priority(pack)).Select(other => other.Value.End).Append(now).Max();

    static int Priority(int pack) => CSupporterPackage_Manager.Instance.GetInfo(pack)?.priority ?? 0;
}

public sealed class Purchase
{
    public int Count { get; set; }

    /// <summary>When the last one was.</summary>
    public Moment At { get; set; }

    /// <summary>How often the last one has brought its goods, which some do every day.</summary>
    public int Deliveries { get; set; } = 1;

    /// <summary>How many fall on each day, week or month for which a limit holds.</summary>
    public Diary<PurchasesOfAPeriod>? Periods { get; set; }

    /// <summary>How many still count. Earlier files lack the periods.</summary>
    internal int CountAt(long now, long? period, long ends) => period is { } number && Periods != null ? Periods.Peek(number).Count : ends > now ? Count : 0;

    /// <summary>Notes one more.</summary>
    internal void Add(int before, long now, long? period)
    {
        (Count, At, Deliveries) = (before + 1, now, 1);
        if (period is { } number) (Periods ??= new()).Open(number).Count = Count;
    }
}

public sealed class PurchasesOfAPeriod : DiaryPage
{
    public int Count { get; set; }
}
