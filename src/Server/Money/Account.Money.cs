using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>What the player has of each currency. Gold is in its stored form, as it travels. A beginner can pay for his first lessons.</summary>
    public Dictionary<CurrencyType, double> Money { get; set; } = new() { [CurrencyType.PT_GOLD] = new BigDecimal(30).ToDoubleNoScale(), [CurrencyType.PT_DIAMOND] = 100 };

    /// <summary>What he has ever paid.</summary>
    public Dictionary<CurrencyType, double> Spent { get; set; } = [];

    public double Has(CurrencyType type) => Money.GetValueOrDefault(type);

    /// <summary>What the player has ever been given.</summary>
    public double HasHad(CurrencyType type) => Has(type) + Spent.GetValueOrDefault(type);

    public void Gain(CurrencyType type, double amount) => Money[type] = Has(type) + amount;

    /// <summary>Gives back what was paid, which is nothing new.</summary>
    public void Refund(CurrencyType type, double amount)
    {
        Gain(type, amount);
        Spent[type] = Math.Max(0, Spent.GetValueOrDefault(type) - amount);
    }

    /// <summary>Takes a price; false, and nothing taken, if the player hasn't got so much.</summary>
    public bool Pay(CurrencyType type, double price)
    {
        if (!(price >= 0 && price <= Has(type))) return false;
        BeginGrowth(type);
        Money[type] = Has(type) - price;
        Spent[type] = Spent.GetValueOrDefault(type) + price;
        return true;
    }
}
