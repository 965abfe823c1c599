using Hourgate.Engine;
using static Hourgate.Game.NoticeManager;

namespace Hourgate.Game;

/// <summary>The world map. Some of its places are pages that lie over it, the others popups.</summary>
public sealed class UITabMenu_WorldMap : UITabMenuMonoBase
{
    /// <summary>Where other screens send the player.</summary>
    public enum SubMenu { None, PvP, Raid, Market, CollectEvent, Tower, Dungeon, SpecialMission }

    // Bound by name from the layout.
    public Node? btnPanelUI;
    public UIButton? PvPBtn, RaidBtn, MarketBtn, CollectEventBtn, DGodBtn, DungeonBtn, SpecialMissionBtn;
    public UITabMenuMonoBase[] pages = []; // they lie over the map, one at a time
    public UITabMenu_PvP? pvpUI;
    public UITabMenu_DestructionGod? dgodUI;
    public UITabMenu_Dungeon? dungeonUI;
    public UITabMenu_Raid? raidUI;
    public UITabMenu_SpecialMission? missionUI;
    public Node[] illusts = []; // one of them shows
    public Node? noticeCollectEventObj, noticePvpObj, noticeMissionObj, noticeSpecialMissionObj, noticeTowerObj, noticeSubblyObj, raidActiveObj, noticeCalendarObj;
    public Node? PvPEventGO, relic2xTagObj, raidLockObj;

    static bool IsRaidOff => PlayerSetting.StaticServerType == PlayerSetting.ServerTypes.Live && !K75PAM.Instant.OpneRaid;

    /// <summary>Does what a tap on a place does.</summary>
    public void GoToSubMenu(SubMenu place) => (place switch
    {
        SubMenu.PvP => PvPBtn,
        SubMenu.Raid => RaidBtn,
        SubMenu.Market => MarketBtn,
        SubMenu.CollectEvent => CollectEventBtn,
        SubMenu.Tower => DGodBtn,
        SubMenu.Dungeon => DungeonBtn,
        SubMenu.SpecialMission => SpecialMissionBtn,
        _ => null,
    })?.Click();

    public override void DeActivate() => ShowMap();
    public override void OnReOpenTab() => ShowMap();

    public override bool GoBack() => Array.Find(pages, page => page.Node.IsActive)?.GoBack() == true;

    protected override void OnStartUI()
    {
        var notices = NoticeManager.Instant;
        notices.AddNoticeObject(noticeCollectEventObj, NoticeType.CollectEventReward);
        notices.AddNoticeObject(noticePvpObj, NoticeType.PvpRankingNewAchievementReward, NoticeType.TicketPvp);
        notices.AddNoticeObject(noticeSpecialMissionObj, NoticeType.TicketSpecialMission);
        notices.AddNoticeObject(noticeMissionObj, NoticeType.TicketMission);
        notices.AddNoticeObject(noticeTowerObj, NoticeType.TicketTower);
        notices.AddNoticeObject(noticeCalendarObj, NoticeType.GiftOfTheDay);
        Events.Add(Chests.RefreshStageBoxGuide, count => noticeSubblyObj.Show(count > 0));
        foreach (var page in pages) page.onDisableEvent = ShowMap;
    }

    protected override void OnEnableUI()
    {
        BackButtonManager.Instant.ActiveTab = this;
        noticeSubblyObj.Show(Chests.PossibleOpenCount > 0);
        Events.Add(ReferenceManager.Instant.EventDataUpdate, ShowEvents);
        ShowEvents();
        var shown = Host.Random.Next(Math.Max(1, illusts.Length));
        for (var i = 0; i < illusts.Length; i++) illusts[i].SetActive(i == shown);
    }

    protected override void OnFrame()
    {
        // The weekend's package ends while the player looks on, and he can buy it from here.
        relic2xTagObj.Show(Shop.Get_IsEnable_ContinuingShopItemPackage(ShopPurchaseType.WEEKEND3X));
        raidActiveObj.Show(Raids.IsFightDue); // raid, ticket and hero may each be the last that it waits for
        raidLockObj.Show(IsRaidOff);
    }

    void ShowEvents() => PvPEventGO.Show(Models.mlEvent.IsEventStart(EventType.PVP, 0));

    /// <summary>Closes the page that lies over the map, unless a battle goes on there.</summary>
    void ShowMap()
    {
        if (Array.Exists(pages, page => page.IsFighting)) return;
        foreach (var page in pages) page.UI_Close();
        btnPanelUI.Show();
    }

    void Open(UITabMenuMonoBase? page)
    {
        btnPanelUI.Show(false);
        page?.UI_Open();
    }

    void OnClickPvP() => Open(pvpUI);
    void OnClickTower() => Open(dgodUI);
    void OnClickDungeon() => Open(dungeonUI);
    void OnClickMissions() => Open(missionUI);

    void OnClickRaidBtn()
    {
        if (IsRaidOff) Toast("210100");
        else if (Guild.IsMyUserInGuild) Open(raidUI);
        else Toast("260100");
    }

    void OnClickAttendanceEventBtn()
    {
        LogFile.Write("Onclick_Attendance_Button Activate");
        UI_PopUpAttendance.Open();
    }
}
