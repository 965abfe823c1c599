using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>When the last of each currency came that comes by itself, or when the player began to miss one.</summary>
    public Dictionary<CurrencyType, Moment> GrownAt { get; set; } = [];

    long now;

    /// <summary>Adds what has come by now.</summary>
    public void Grow(long now)
    {
        this.now = now;
        foreach (var growth in Growth.All)
        {
            if (!GrownAt.TryGetValue(growth.Type, out var since))
            {
                Gain(growth.Type, growth.PerDay);
                GrownAt[growth.Type] = now;
                continue;
            }
            var grown = (now - since) / growth.Seconds;
            var missing = (long)Math.Ceiling(growth.Most - Has(growth.Type));
            if (grown < 1 || missing < 1) continue;
            Gain(growth.Type, Math.Min(grown, missing));
            GrownAt[growth.Type] = since + grown * growth.Seconds;
        }
    }

    /// <summary>Seconds until the next one comes; 0 if none does.</summary>
    public long SecondsToNext(CurrencyType type) =>
        Growth.Find(type) is { } growth && Has(type) < growth.Most ? Math.Max(1, GrownAt[type] + growth.Seconds - now) : 0;

    /// <summary>Where the shop sells them too, it counts for both.</summary>
    public int BoughtToday(CurrencyType type, long today) =>
        Growth.ProductFor(type) is { } product ? TimesBought(product, now) : DaysPlayed.Peek(today).Bought.GetValueOrDefault(type);

    public int LeftToBuy(CurrencyType type, long today) => Growth.Find(type) is { } growth ? Math.Max(0, growth.PurchasesPerDay - BoughtToday(type, today)) : 0;

    /// <summary>Buys one more for diamonds.</summary>
    internal PACKET_RESULT BuyOne(CurrencyType type, long today)
    {
        if (LeftToBuy(type, today) == 0) return PACKET_RESULT.eCountExceeded1;
        if (!Pay(CurrencyType.PT_DIAMOND, Growth.Find(type)!.Price)) return PACKET_RESULT.eNotEnough1;
        Gain(type, 1);
        if (Growth.ProductFor(type) is { } product)
        {
            CountPurchase(product, now);
            LastBought = 0; // what is asked for in the shop after that is a further one
            return PACKET_RESULT.eSUCCESS;
        }
        DaysPlayed.Open(today).Bought[type] = BoughtToday(type, today) + 1;
        return PACKET_RESULT.eSUCCESS;
    }

    /// <summary>The wait for the next one begins when the first is missing.</summary>
    void BeginGrowth(CurrencyType type)
    {
        if (Growth.Find(type) is { } growth && Has(type) >= growth.Most) GrownAt[type] = now;
    }
}
