using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A market whose coins a ranking pays, each week anew.</summary>
public abstract class CoinMarket : MarketPage
{
    // Bound by name from the layout.
    public UILabel? Standing;
    public AmountView? Prize;

    /// <summary>Where the player stands in the ranking, and how many coins that pays.</summary>
    protected void ShowStanding(string rank, CurrencyType currency, double amount)
    {
        Standing.SetText(K75Text.Get("market.week", rank));
        Prize.Show(amount > 0);
        Prize?.SetData(currency, $"+{amount:n0}");
    }
}
