using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The supporter pack that is in force, and its days.</summary>
public sealed class SupporterMark : Listener
{
    const float AskEvery = 60; // seconds, in which a day may have ended

    // Bound by name from the layout.
    public Node? supporterObj;
    public UISprite? supporterIcon;
    public UILabel? supporterLabel;

    static SupporterPackageState State => K75ShopUtil.mSupporterPackageCurrentValue;

    protected override void OnCreated() => Events.Add(Shop.EventChangeSupporterPackage, Show);
    protected override void OnEnabled() => Run(KeepUpToDate());

    IEnumerator<Wait> KeepUpToDate()
    {
        while (true)
        {
            Show();
            yield return Wait.Seconds(AskEvery);
        }
    }

    void Show()
    {
        supporterObj.Show(State is { Priority: not 0, Package: not null });
        supporterIcon.SetSprite(State.Package?.LevelIconName);
        supporterLabel.SetNumber(GeneralUtils.ParseDays(State.RemainingSeconds), "'D-'0");
    }

    void OnClick() => ShowBenefit();

    /// <summary>Opens what the pack in force gives, or says that there is none.</summary>
    public static void ShowBenefit()
    {
        if (State.Priority != 0) Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_SHOP_SUPPORTER_BENEFIT);
        else Toast("3000040");
    }
}
