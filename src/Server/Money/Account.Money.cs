using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>What the player has of each currency. Gold is in its stored form, as it travels.</summary>
    public Dictionary<CurrencyType, double> Money { get; set; } = new() { [CurrencyType.PT_GOLD] = 0, [CurrencyType.PT_DIAMOND] = 100 };

    public double Has(CurrencyType type) => Money.GetValueOrDefault(type);

    public void Gain(CurrencyType type, double amount) => Money[type] = Has(type) + amount;

    /// <summary>Takes a price; false, and nothing taken, if the player hasn't got so much.</summary>
    public bool Pay(CurrencyType type, double price)
    {
        if (!(price >= 0 && price <= Has(type))) return false;
        BeginGrowth(type);
        Money[type] = Has(type) - price;
        return true;
    }
}
