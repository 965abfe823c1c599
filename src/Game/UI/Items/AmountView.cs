using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>So much of a currency. It stands on the layout piece "capsule".</summary>
public sealed class AmountView : Component
{
    // Bound by name from the layout piece.
    public UISprite? Icon;
    public UILabel? Value;

    /// <summary>"12/20": what the player has of a currency, and what something takes.</summary>
    public void SetPrice(CurrencyType currency, double price)
    {
        SetData(currency, $"{Short(currency == CurrencyType.PT_GOLD ? Money.GetGold() : new(Money.GetValue(currency)))}/{Short(new(price))}");
        Value.SetColour(UIButtonLayoutController.PriceColour(Money.CanAfford(currency, price)));

        // Of what he has never had, purses hold less than nothing.
        static string Short(BigDecimal amount) => K75CommonUtil.GetUIDisplay1000Mark(amount < 0 ? BigDecimal.ZERO : amount, DamagePointType.Point1, needOnlyNaturalNum: true);
    }

    public void SetData(CurrencyType currency, string amount)
    {
        Icon.SetSprite(K75CommonUtil.GetCurrencyIconName(currency, isLarge: false));
        Value.SetText(amount);
    }
}
