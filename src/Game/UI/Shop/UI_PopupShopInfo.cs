using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What holds for everything that the store sells.</summary>
public sealed class UI_PopupShopInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UIScrollView? scrollView;
    public UILabel? Text;

    protected override void OnEnableUI()
    {
        Text.SetText(string.Join("\n", Enumerable.Range(1, 3).Select(part => Read(part, PlayerSetting.Instant.SystemLanguage) ?? Read(part, "English")).OfType<string>()));
        scrollView?.ResetPosition();
    }

    string? Read(int part, string language) => Host.Assets.LoadText($"Terms/{language}_Shop_Terms{part}.txt");
}
