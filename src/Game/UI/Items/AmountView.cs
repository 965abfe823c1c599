using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>So much of a currency. It stands on the layout piece "capsule".</summary>
public sealed class AmountView : Component
{
    // Bound by name from the layout piece.
    public UISprite? Icon;
    public UILabel? Value;

    public void SetData(CurrencyType currency, string amount)
    {
        Icon.SetSprite(K75CommonUtil.GetCurrencyIconName(currency, isLarge: false));
        Value.SetText(amount);
    }
}
