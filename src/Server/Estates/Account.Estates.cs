using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>The levels of the open estates, by the key of their row.</summary>
    public Dictionary<int, int> Estates { get; set; } = [];

    /// <summary>The last estate that came back with this life of the hero.</summary>
    public int KeptEstate { get; set; }

    /// <summary>The safe boxes that were full at <see cref="SafeBoxesAt"/>, when the next one began to fill.</summary>
    public int SafeBoxes { get; set; }
    public Moment SafeBoxesAt { get; set; }

    /// <summary>The first is open from the start.</summary>
    public int EstateLevel(int key) => Estates.GetValueOrDefault(key, key == K75PAM.Instant.CityGoldStartTableIndex ? 1 : 0);

    /// <summary>
    /// Takes the client's word for its gold, which it earns in battles. Also what it says beside a purchase: it has
    /// earned since the last report. False for what can't be an amount.
    /// </summary>
    public bool ReportGold(double gold)
    {
        if (!IsAmount(gold)) return false;
        Money[CurrencyType.PT_GOLD] = gold;
        return true;
    }

    /// <summary>
    /// Takes a table's price in gold, or what the client claims instead: what the player wears and knows may make levels
    /// cheaper, never dearer. False, and nothing paid, if he hasn't got so much.
    /// </summary>
    public bool PayGold(BigDecimal full, double claimed, out double paid)
    {
        var price = full.ToDoubleNoScale();
        if (claimed > 0 && claimed < price) price = claimed;
        var isPaid = Pay(CurrencyType.PT_GOLD, price);
        paid = isPaid ? price : 0;
        return isPaid;
    }

    /// <inheritdoc cref="ReportGold"/>
    public bool ReportProduction(double gold, long now)
    {
        if (!IsAmount(gold)) return false;
        Production = gold / SupporterGold(now);
        return true;
    }

    /// <summary>Counts the safe boxes that have filled by now, and says in how many seconds the next will have; 0 if there is room for no more.</summary>
    public int FillSafeBoxes(long now)
    {
        var capacity = K75CityGoldUtil.GetGetCitySafeBoxMaxCount(HeroLevel);
        var period = Math.Max(1, K75PAM.Instant.CityGoldSafeBoxRefreshTime * 60 - Premium(Products.SafeBoxTime, now));
        if (SafeBoxesAt == 0 || SafeBoxes >= capacity) SafeBoxesAt = now;
        var filled = Math.Min((now - SafeBoxesAt) / period, Math.Max(0, capacity - SafeBoxes));
        SafeBoxes += (int)filled;
        SafeBoxesAt += filled * period;
        return SafeBoxes >= capacity ? 0 : (int)(SafeBoxesAt + period - now);
    }

    static bool IsAmount(double gold) => gold >= 0 && double.IsFinite(gold);
}
