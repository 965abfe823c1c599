using Hourgate.Engine;
using static Hourgate.Game.NoticeManager;

namespace Hourgate.Game;

/// <summary>The frame of the lobby: the purse above, and below six tabs of which one is open.</summary>
public sealed class UI_LobbyMain : UI_MonoBase
{
    public enum MainLobbyMenuType { NONE = -1, MAIN, CITY, MERCERNARY, GACHA, GUILD, SHOP }

    /// <summary>What is behind the tabs, in the order of <see cref="MainLobbyMenuType"/>.</summary>
    static readonly UI_TYPE[] screens =
    [
        UI_TYPE.UI_TabMenu_WordMap, UI_TYPE.UI_TabMenu_City, UI_TYPE.UI_TabMenu_Mercernary,
        UI_TYPE.UI_TabMenu_Summon, UI_TYPE.UI_TabMenu_Guild, UI_TYPE.UI_TabMenu_shop,
    ];

    // Bound by name from the layout.
    public UITabMenuController? tapController;
    public UIToggle? WorldMap, City, Knights, Summon, Guild, Shop;
    public Node? MainMenuGrid, mainNotice, cityNotice, knightNotice, knightNewNotice, cityGuide, knightGuide, summonNotice, guildNotice, shopNotice;
    public UserMoneyPosition? NormalCurrency, MileageCurrency;
    public UI_moneyEffect? keyEffect;

    public MainLobbyMenuType GetCurrentOpenTapType() => (MainLobbyMenuType)(tapController?.CurrentOpenIndex ?? -1);

    public UITabMenuMonoBase? GetTabMenu(MainLobbyMenuType menu) => tapController?.GetTabMenu((int)menu);

    /// <summary>Opens a tab without a sound.</summary>
    public void SetTabMenu(MainLobbyMenuType menu) => tapController?.SelectTabMenu((int)menu);

    /// <summary>Does what a tap on a tab does, and then one on a place of the world map.</summary>
    public void GoToNeedTab(MainLobbyMenuType menu, UITabMenu_WorldMap.SubMenu place = UITabMenu_WorldMap.SubMenu.None)
    {
        tapController?.Menu?.Tap((int)menu);
        if (menu == MainLobbyMenuType.MAIN) (GetTabMenu(menu) as UITabMenu_WorldMap)?.GoToSubMenu(place);
    }

    protected override void OnStartUI()
    {
        OpenTabs();
        var (tell, notices) = (ReferenceManager.Instant, NoticeManager.Instant);
        notices.AddNoticeObject(mainNotice, NoticeType.CollectEventReward, NoticeType.PvpRankingNewAchievementReward,
            NoticeType.TicketPvp, NoticeType.TicketSpecialMission, NoticeType.TicketMission, NoticeType.TicketTower, NoticeType.GiftOfTheDay);
        notices.AddNoticeObject(summonNotice, NoticeType.SummonKnightN, NoticeType.SummonKnightP,
            NoticeType.SummonEquipmentN, NoticeType.SummonEquipmentP, NoticeType.SummonArtifactN, NoticeType.SummonArtifactP);
        notices.AddNoticeObject(shopNotice, NoticeType.ShopGift);
        Screens.RequestOpenUI(UI_TYPE.UI_GAME);

        Events.Add(tell.ActiveMainMenuGrid, MainMenuGrid.Show);
        Events.Add(tell.ActiveMileageShopCurrency, SetActiveMileageShopCurrency);
        Events.Add(tell.CityNotification, cityNotice.Show);
        Events.Add(tell.KnightNotification, knightNotice.Show);
        Events.Add(tell.GuideToTab, menu =>
        {
            cityGuide.Show(menu == MainLobbyMenuType.CITY);
            knightGuide.Show(menu == MainLobbyMenuType.MERCERNARY);
        });
        Events.Add(tell.NewGuildChat, OnNewGuildChat);
        Events.Add(tell.NewGuildChatNotification, OnNewGuildChat);
        Events.Add(Characters.knightWon, () => knightNewNotice.Show(GetCurrentOpenTapType() != MainLobbyMenuType.MERCERNARY));
        Events.Add(Money.update_ChestKey, keys => { if (keys > 0) keyEffect?.Excute(keys); });
        Events.Add(Models.mlPvpRanking.onNewAchievementReward, isNew => notices.SetActive(NoticeType.PvpRankingNewAchievementReward, isNew));
        Events.Add(NetworkEvent.Instance.On<rs_attendance_count>(), _ => ShowGift());
        Events.Add(Models.mlAttendance.Update_AttendanceData_Event, ShowGift);
        Events.Add(tell.ReturnFromBackground, Session.On_rq_summon_list);
        Events.Add(Models.mSecretFile.notice_event, isNew => notices.SetActive(NoticeType.CollectEventReward, isNew));
        Models.mSecretFile.BroadcastNotice(); // the login has told of them before there was a lobby

        Session.On_rq_pvp_info();
        Models.mlGuild.LoadGuildChatData();
        Models.mlGuild.CatchUp();
        Session.On_rq_guildraid_stat();
        Session.On_rq_summon_list();

        SetActiveMileageShopCurrency(false);
        notices.RefreshNotice();
        Run(BeginTutorial());
    }

    /// <summary>In the next frame, when everything is there that it points at.</summary>
    static IEnumerator<Wait> BeginTutorial()
    {
        yield return Wait.Frame;
        TutorialManagerEx.Instance?.StartTutorial();
    }

    protected override void OnDestroyUI() => ReferenceManager.Instant.MoneyPosition = null;

    void OpenTabs()
    {
        if (tapController is not { Menu: { } menu }) return;
        menu.Toggles = [WorldMap, City, Knights, Summon, Guild, Shop]; // they stand in another order than they count
        menu.Allows = MayOpen;
        Events.Add(menu.Tapped, index => ClickTabMenu((MainLobbyMenuType)index));
        tapController.Screens = Array.ConvertAll(screens, LoadTab);
        tapController.Init();
        SetTabMenu(MainLobbyMenuType.MERCERNARY);
    }

    UITabMenuMonoBase? LoadTab(UI_TYPE type)
    {
        if (Screens.GetItem(type) == null) Screens.Load(type);
        Screens.ChangeGUI_ParentTrans(tapController!.Tabs!, type);
        return Screens.GetItem<UITabMenuMonoBase>(type);
    }

    /// <summary>The shop waits until it knows what the player has: before that it would offer it again.</summary>
    bool MayOpen(int index)
    {
        // While a battle hides the tabs there would be no way back to it.
        if (MainMenuGrid is { ActiveSelf: false }) Toast("dungeon.stay");
        else if (index == (int)MainLobbyMenuType.SHOP && Models.mlShop is not { purchaseShopDataListEnd: true, purchaseShopSupporterPackListEnd: true })
            Toast("172044");
        else return true;
        return false;
    }

    void ClickTabMenu(MainLobbyMenuType menu)
    {
        if (menu == MainLobbyMenuType.MERCERNARY)
        {
            knightNotice.Show(false);
            knightNewNotice.Show(false);
        }
        if (menu == MainLobbyMenuType.GUILD) guildNotice.Show(false);
        if (menu == MainLobbyMenuType.MAIN) Session.On_rq_guildraid_stat(); // the map says whether a raid is on
        GeneralUtils.PlayButtonClickSound_Type1(2);
    }

    /// <summary>Whoever has closed the calendar finds today's gift by the red dots.</summary>
    static void ShowGift() =>
        NoticeManager.Instant.SetActive(NoticeType.GiftOfTheDay, Models.mlAttendance is { Calendar: not UI_TYPE.None, kIsAttendance: false });

    void OnNewGuildChat()
    {
        if (GetCurrentOpenTapType() != MainLobbyMenuType.GUILD) guildNotice.Show();
    }

    /// <summary>Coins fly to the purse that shows.</summary>
    void SetActiveMileageShopCurrency(bool isMileage)
    {
        NormalCurrency.Show(!isMileage);
        MileageCurrency.Show(isMileage);
        ReferenceManager.Instant.MoneyPosition = isMileage ? MileageCurrency : NormalCurrency;
    }
}
