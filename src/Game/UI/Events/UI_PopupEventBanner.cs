using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What goes on now: a picture for each, which leads there. Or one large picture.</summary>
public sealed class UI_PopupEventBanner : UI_PopupBase
{
    // Bound by name from the layout.
    public Node? kBannerRoot;
    public UILabel? kMemoLabel;
    public UIWrapContentController? kBannerScroll;
    public UITexture? kFullBannerTexture;

    List<EventBanner_Info> banners = [];

    /// <summary>Shows one large picture in place of the list, until the popup closes.</summary>
    public void ShowFullBanner(Texture picture)
    {
        kBannerRoot.Show(false);
        kFullBannerTexture?.Texture = picture;
        kFullBannerTexture.Show();
    }

    protected override void OnStartUI() => kBannerScroll?.SetOnItemUpdate<BannerItem>((item, index) => item.SetData(banners[index], index + 1));

    protected override void OnEnableUI()
    {
        kBannerRoot.Show();
        kFullBannerTexture.Show(false);
        banners = Models.mlEvent.GetEventBannerList().FindAll(banner => !IsOver(banner));
        kMemoLabel.SetText(K75Text.Get("진행중 이벤트 : {0}", banners.Count));
        kBannerScroll?.Reset(banners.Count);
    }

    /// <summary>Only articles of the forum go by their own dates. All else goes on as long as the server says so.</summary>
    static bool IsOver(EventBanner_Info banner) => banner.Reaction == BannerReaction.Article
        && (Host.Current.Clock.Now < K75EventModel.GetEventDate(banner.StartDate) || Host.Current.Clock.Now > K75EventModel.GetEventDate(banner.EndDate));
}
