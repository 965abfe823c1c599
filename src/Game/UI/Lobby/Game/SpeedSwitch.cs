using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How fast the battle runs and for how long yet, for whoever has more than its usual pace. Tapped, it goes on at that.</summary>
public sealed class SpeedSwitch : Component
{
    // Bound by name from the layout.
    public Node? speedObj;
    public UILabel? onSpeedLabel, offSpeedLabel, speedTimeLabel;
    public UIToggle? speedBtnToggle;

    int shownSeconds = -1;

    protected override void OnFrame()
    {
        // The battle runs at the faster of the two.
        var (speed, support) = ((float)Journey.GameSpeed, Journey.GameSpeedSupport);
        var isShown = Math.Max(speed, support) > 1;
        speedObj.Show(isShown);
        if (!isShown) return;
        onSpeedLabel.SetNumber(Math.Max(speed, support), "'X'0.##");
        offSpeedLabel.SetNumber(Math.Max(speed, support), "'X'0.##");
        // Not as a change by the player, which would be written to his files.
        speedBtnToggle?.SetSilently(Journey.GameSpeedOn);
        if (support >= speed) ShowText("1300667");
        else if (Journey.GameSpeed == GameSpeedType.X2 && Journey.isOverHeroSpeedBonusLevel) ShowText(Journey.GameSpeedOn ? "speed.always" : "speed.off");
        else ShowTime();
    }

    void ShowTime()
    {
        var seconds = Journey.RemainGameSpeedTime;
        if (Shop.Get_RemainTime_ContinuingShopItemPackage(ShopPurchaseType.WEEKEND3X) is > 0 and var weekend)
        {
            if (Journey.GameSpeed <= GameSpeedType.X3)
            {
                ShowText("222002");
                return;
            }
            seconds = weekend;
        }
        if (shownSeconds == (int)seconds) return;
        shownSeconds = (int)seconds;
        speedTimeLabel.SetText(GeneralUtils.ParseTimeMarket(seconds));
    }

    void ShowText(string key)
    {
        shownSeconds = -1;
        speedTimeLabel.SetText(K75Text.Get(key));
    }

    void OnSwitch() => Journey.GameSpeedOn = speedBtnToggle!.Value;
}
