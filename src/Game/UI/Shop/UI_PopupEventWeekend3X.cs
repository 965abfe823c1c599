using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The weekend's package: what it multiplies medals with, and how long yet.</summary>
public sealed class UI_PopupEventWeekend3X : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? remainTime_Label, Info_Label;

    long shown = -1;

    static long Left => Shop.Get_RemainTime_ContinuingShopItemPackage(ShopPurchaseType.WEEKEND3X);

    protected override void OnEnableUI()
    {
        shown = -1;
        Info_Label.SetText(K75Text.Get("218108",
            Math.Max(4, GeneralUtils.Get_RebirthMedal_Multiply_Value_Payment()), Math.Max(2, GeneralUtils.Get_RebirthMedal_Multiply_Value())));
    }

    protected override void OnFrame()
    {
        if (Left == shown) return;
        shown = Left;
        remainTime_Label.SetText(K75Text.Get("218103", GeneralUtils.ParseTime_DHMS(shown)));
        if (shown <= 0) Close();
    }
}
