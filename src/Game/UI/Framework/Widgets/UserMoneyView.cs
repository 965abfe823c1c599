using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How much the player has of a currency: one slot of a purse.</summary>
public sealed class UserMoneyView : Listener
{
    bool isOld = true;

    // Bound by name from the layout piece "money".
    public UILabel? Value;

    public CurrencyType Currency { get; set; }

    protected override void OnCreated() => Events.Add(Money.money_update_event, (type, _) => isOld |= type == Currency);
    protected override void OnEnabled() => isOld = true;

    // Coins come by the dozen; once a frame is enough to count them.
    protected override void OnLateFrame()
    {
        if (!isOld) return;
        isOld = false;
        if (Currency == CurrencyType.PT_GOLD) Value.SetNumber(K75CommonUtil.Shorten(Money.GetGold(), DamagePointType.Point2, needOnlyNaturalNum: true));
        else Value.SetText(K75CommonUtil.GetCurrencyAmount(Currency, Math.Max(0, Money.GetValue(Currency))));
    }
}
