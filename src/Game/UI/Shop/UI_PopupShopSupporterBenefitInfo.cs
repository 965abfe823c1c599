using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a supporter pack brings.</summary>
public class UI_PopupShopSupporterBenefitInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UISprite? mMiddleLevelIcon;
    public UILabel? mLevelLabel;
    public UIWrapContentController? List;

    List<SupporterBenefit> benefits = [];
    SupporterPackage_Info? pack;

    public void SetData(SupporterPackage_Info supporterPackageData)
    {
        pack = supporterPackageData;
        benefits = SupporterBenefit.Of(pack);
        mMiddleLevelIcon.SetSprite(pack.IconName);
        mLevelLabel.SetText(K75Text.Get("3000123", K75Text.Get(pack.LevelLocalIndex)));
        List?.Reset(benefits.Count);
    }

    protected override void OnStartUI() => List?.SetOnItemUpdate<SupporterBenefitView>((view, index) => view.SetData(benefits[index], pack!));
}

/// <summary>The supporter pack that is in force: how long yet, what it brings, and which others wait for their turn.</summary>
public sealed class UI_PopupShopSupporterBenefit : UI_PopupShopSupporterBenefitInfo
{
    // Bound by name from the layout.
    public UILabel? mTimeLabel;
    public Node? mSubNoneObj;
    public WaitingPackView[] mSubObjs = [];

    long shownMinute = -1;

    static SupporterPackageState Current => K75ShopUtil.mSupporterPackageCurrentValue;

    protected override void OnEnableUI()
    {
        Events.Add(Shop.EventChangeSupporterPackage, Show);
        Show();
    }

    // Once a minute is enough.
    protected override void OnFrame()
    {
        if (Current.RemainingSeconds / 60 != shownMinute) ShowTime();
    }

    internal static string TimeLeft(long seconds) => $"D-{GeneralUtils.ParseDays(seconds)}  {K75ShopUtil.GetParseRemainingHoursMinutes(seconds)}";

    void Show()
    {
        if (Current.Package is not { } pack)
        {
            Close(); // it has run out
            return;
        }
        SetData(pack);
        ShowTime();
        var others = K75TableUtil.Instant.dicShopPurchaseSupporterPackData.Values
            .Where(other => other is { tableSupporterPackage: { } waiting, remainexpiretime: > 0 } && waiting.priority != pack.priority).ToList();
        mSubNoneObj.Show(others.Count == 0);
        for (var i = 0; i < mSubObjs.Length; i++)
        {
            mSubObjs[i].Show(i < others.Count);
            if (i < others.Count) mSubObjs[i].SetData(others[i]);
        }
    }

    void ShowTime()
    {
        shownMinute = Current.RemainingSeconds / 60;
        mTimeLabel.SetText(TimeLeft(Current.RemainingSeconds));
    }
}

/// <summary>A supporter pack whose time doesn't run yet.</summary>
public sealed class WaitingPackView : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Icon;
    public UILabel? Level, Time;

    public void SetData(K75ShopPurchaseSupporterPackData pack)
    {
        Icon.SetSprite(pack.tableSupporterPackage?.LevelIconName);
        Level.SetText(K75Text.Get(pack.tableSupporterPackage?.LevelLocalIndex ?? 0));
        Time.SetText(UI_PopupShopSupporterBenefit.TimeLeft(pack.remainexpiretime));
    }
}
