using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The missions: echoes of knights, who carry the soul stones of those whom they echo. They have parties of their own.</summary>
public sealed class UITabMenu_SpecialMission : DungeonPage
{
    // Bound by name from the layout.
    public SpecialMissionBannerView? bannerView;

    protected override DungeonType[] Types => [DungeonType.SPECIAL];
    protected override UITabMenu_WorldMap.SubMenu Place => UITabMenu_WorldMap.SubMenu.SpecialMission;
    protected override NoticeManager.NoticeType News => NoticeManager.NoticeType.TicketSpecialMission;
    protected override string Title => K75Text.Get("특수임무");
    protected override string Question => K75Text.Get("mission.leave");
    protected override int Sound => 1;

    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        if (!Echoes.HasParties) Session.On_rq_knight_party(); // whoever comes for the first time is given those who fight on the road
        Session.On_rq_currency_data(CurrencyType.PT_DUNGEON_TICKET_SOUL, CurrencyType.PT_DUNGEON_TICKET_REFRESH_SOUL);
    }

    protected override void Show()
    {
        base.Show();
        bannerView.Show(chosen != null);
        if (chosen != null) bannerView?.SetInfo(chosen);
    }

    void OnClickInfoPopupBtn() => Popups.RequestOpenPopUpUI(chosen == null ? UI_TYPE.UI_SPECIAL_MISSION_INFO_1_POPUP : UI_TYPE.UI_SPECIAL_MISSION_INFO_2_POPUP);
}
