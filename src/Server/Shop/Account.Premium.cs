using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>What a premium product is worth at the level that the player has bought, with those of his supporter pack; 0 without any.</summary>
    public int Premium(int product, long now) =>
        CShop_Manager.Instance.GetInfo(product) is { } row ? row.AmountAtLevel(TimesBought(row, now) + SupporterLevels(now)) : 0;

    int SupporterLevels(long now) => (int)(SupporterPack(now)?.ValueOf(SysEffectType.INCREASE_PREMIUM_LEVEL) ?? 0);

    SupporterPackage_Info? SupporterPack(long time) =>
        SupporterTerms.Where(pack => pack.Value.End > time).Select(pack => CSupporterPackage_Manager.Instance.GetInfo(pack.Key)).MaxBy(pack => pack?.priority);

    /// <summary>What the supporter pack that runs at some time multiplies the estates' gold with, as they earn it and again as it is paid out.</summary>
    double SupporterGold(long time) => SupporterPack(time)?.ValueOf(SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT) * 0.000001 ?? 1;

    /// <summary>What the estates pay in a period at some time, in stored form.</summary>
    public double Payout(long time) => Production * Math.Pow(SupporterGold(time), 2);

    /// <summary>The same on average over a time: a pack counts for as long as it runs.</summary>
    public double Payout(long from, long to)
    {
        var sum = 0.0;
        for (var at = from; at < to;)
        {
            var next = SupporterTerms.Values.Select(term => term.End).Where(end => end > at).Append(to).Min();
            sum += Payout(at) * (next - at);
            at = next;
        }
        return to > from ? sum / (to - from) : Payout(from);
    }
}
