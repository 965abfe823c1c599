/*
 * Sets the plain reward of a rebirth beside the multiplied one and sends the paid request.
 * UI_PopupHeroRebirth opens it and then passes the chosen god through SetData, which is only
 * stored until the button is tapped. Refresh rewrites the whole offer each second from the current
 * stage, multiplier and diamonds.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Offers a rebirth that pays several times as much, for diamonds.</summary>
public sealed class UI_PopupHeroDoubleRebirthInfo : UI_PopupBase
{
    const float UpdateTime = 1; // seconds

    // Bound by name from the layout.
    public UILabel? RebirthDescriptionLabel, EarnMedalLabel, EarnCoreLabel, NormalMedalLabel, NormalCoreLabel;
    public UIButtonLayoutController? DoubleRebirthBtn;

    int currentSelectedGodStone;

    static bool CanPay => Money.GetValue(CurrencyType.PT_DIAMOND) >= K75Formula.DoubleRebirthPrice;

    /// <param name="selectedGodStone">The god who will be with the hero, from 0.</param>
    public void SetData(int selectedGodStone) => currentSelectedGodStone = selectedGodStone;

    protected override void OnEnableUI()
    {
        Events.Busy<rq_warrior_rebirth>(DoubleRebirthBtn?.Button);
        Run(Refresh());
    }

    IEnumerator<Wait> Refresh()
    {
        while (true)
        {
            ShowOffer();
            yield return Wait.Seconds(UpdateTime);
        }
    }

    void ShowOffer()
    {
        // Also records the stage in Journey, so showing the offer has an effect beyond the labels.
        var stage = Journey.BeforeRebirthPlayStage = Journey.PlayStage;
        // Twice the medal multiplier, which is at least 1: an event value of 3 gives 6, none gives
        // 2. Here it applies to cores as well as medals.
        var times = RebirthRequest.DoubleTimes;
        RebirthDescriptionLabel.SetText(K75Text.Get("173339", times));
        NormalMedalLabel.SetText(GeneralUtils.GetRebirthEarnMedal(stage));
        NormalCoreLabel.SetText(GeneralUtils.GetRebirthEarnCore(stage));
        EarnMedalLabel.SetText(GeneralUtils.GetRebirthEarnMedal(stage, times));
        EarnCoreLabel.SetText(GeneralUtils.GetRebirthEarnCore(stage, times));
        DoubleRebirthBtn?.Label.SetText(K75Text.Get("173336", times));
        DoubleRebirthBtn?.SetPrice($"{K75Formula.DoubleRebirthPrice}", CanPay);
        // Only the stage disables the button. Too few diamonds change how the price is shown, and
        // a tap then ends in the toast.
        DoubleRebirthBtn?.Button.SetEnabled(!RebirthRequest.IsTooEarly);
    }

    void OnClickDoubleRebirth()
    {
        // Checked again at the tap, since the price on show can be up to a second old.
        if (CanPay) RebirthRequest.Send(currentSelectedGodStone, isDouble: true);
        else Toast("174123");
    }
}
