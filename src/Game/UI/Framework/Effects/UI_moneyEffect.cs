using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>"+1.2K" beside a purse. It rises, and is gone: see the layout piece "money-effect".</summary>
public sealed class UI_moneyEffect : Component
{
    // Bound by name from the layout.
    public UILabel? lblGold;

    public void Excute(double amount)
    {
        lblGold.SetText(K75Text.Get("174161", K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point2, false)));
        // A second gain starts anew instead of leaving with the first.
        Node.SetActive(false);
        Node.SetActive(true);
    }

    void OnFinishTweenPos() => Node.SetActive(false);
}
