using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What holds for everything that the store sells, or what premium goods are.</summary>
public sealed class UI_PopupShopInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UIScrollView? scrollView;
    public UILabel? Text;
    public Node? kPremiumInfo, kShopCashNotice;

    /// <summary>Until the popup closes.</summary>
    public void SwitchMode(bool isShopPremiumInfo)
    {
        kPremiumInfo.Show(isShopPremiumInfo);
        kShopCashNotice.Show(!isShopPremiumInfo);
        SetBgAlpha(isShopPremiumInfo ? 0.85f : 0.5f);
    }

    protected override void OnEnableUI()
    {
        SwitchMode(isShopPremiumInfo: false);
        Text.SetText(string.Join("\n", Enumerable.Range(1, 3).Select(part => Read(part, PlayerSetting.Instant.SystemLanguage) ?? Read(part, "English")).OfType<string>()));
        scrollView?.ResetPosition();
    }

    string? Read(int part, string language) => Host.Assets.LoadText($"Terms/{language}_Shop_Terms{part}.txt");
}
