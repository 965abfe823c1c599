/*
 * Switches the guild's raid tab between two views, the entrance with its bosses and the open raid;
 * whether OpenGO is active is what tells them apart. OnEnableUI subscribes to the events first,
 * then ShowEntrance draws what is already known and asks the server for more, and later events
 * redraw through ShowRaids, ShowTickets, ShowStones or ShowParty. From the open raid the player
 * goes on to the god selection popup, and RaidStart then closes the tab and opens the raid screen.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The raids of the player's guild: its three bosses, and behind them the one whom it fights now.</summary>
public sealed class UITabMenu_Raid : UITabMenuMonoBase
{
    /// <summary>Others fight, too, so the boss loses health without the player.</summary>
    const float UpdateRaidBossHPTime = 10;

    // Bound by name from the layout. One of the first two shows.
    public Node? EntranceGO, OpenGO;
    /// <summary>
    /// The position is also the index into Raids.RaidInfos, so the layout must not hold more frames
    /// than there are raids.
    /// </summary>
    public RaidEntranceFrame[] RaidEntranceFrames = []; // by rarity
    public RaidOpenFrame? RaidOpenFrame;
    public Node[] RaidStones = []; // capsules
    public Node? RaidTickets, PartyNotice;
    public UILabel? RaidTicketTimerLabel;

    /// <summary>
    /// Clock time gathered since the last request for the boss's health; it stands still while no
    /// raid is open.
    /// </summary>
    float raidBossHPTimer;
    /// <summary>
    /// The whole second last written to the timer label; -1 differs from any time of zero or more,
    /// so the first pass writes.
    /// </summary>
    int shownTime = -1;

    bool IsOpenShown => OpenGO is { IsActive: true };

    /// <summary>
    /// Back does the same as the exit button: from the open raid to the entrance, from the entrance
    /// out of the tab.
    /// </summary>
    public override bool GoBack()
    {
        OnClickExitBtn();
        return true;
    }

    protected override void OnEnableUI()
    {
        var tell = ReferenceManager.Instant;
        Events.Add(tell.LeaveGuild, OnKickedFromGuild);
        Events.Add(tell.KickedFromCurrentGuild, OnKickedFromGuild);
        Events.Add(NetworkEvent.Instance.On<rs_guildraid_tickettimer>(), _ => ShowTickets());
        Events.Add(NetworkEvent.Instance.On<rs_warrior_rebirth>(), _ => ShowRaids()); // a higher hero is let in
        Events.Add(tell.RaidStatus, ShowRaids);
        Events.Add(tell.RaidBossHP, ShowRaids);
        Events.Add(tell.RaidBuyTicket, ShowTickets);
        Events.Add(tell.RaidOpen, OnOpenRaid);
        Events.Add(tell.RaidOpenTimeOut, OnRaidTimeOut);
        Events.Add(tell.GuildRaidStoneInfo, ShowStones);
        Events.Add(tell.RaidStart, EnterRaid);
        Events.Add(tell.RaidMyDeckInfo, ShowParty);
        Raids.UpdateInactivePartyList();
        ShowEntrance();
    }

    protected override void OnLateFrame()
    {
        if (!Raids.IsRaidOpen) return;
        raidBossHPTimer += Host.Clock.Delta;
        if (raidBossHPTimer > UpdateRaidBossHPTime)
        {
            raidBossHPTimer = 0;
            Session.On_rq_guildraid_bosshp();
        }
        // The cast drops the fraction, so the label is rewritten once a second and not in every
        // frame: 125.7 becomes 125 and reads (02:05).
        var time = (int)Raids.RaidTicketTimerRemainTime;
        if (time == shownTime) return;
        shownTime = time;
        RaidTicketTimerLabel.SetText($"({time / 60:00}:{time % 60:00})");
    }

    void ShowEntrance()
    {
        OpenGO.Show(false);
        EntranceGO.Show();
        Popups.CloseMaintenancePopup();
        CloseGodSelection();
        ShowRaids();
        ShowStones();
        Session.On_rq_guildraid_stat();
        if (!Raids.ReceivedMyDeckInfo) Session.On_rq_guildraid_mydeckinfo();
    }

    void ShowOpenRaid()
    {
        EntranceGO.Show(false);
        OpenGO.Show();
        ShowRaids();
    }

    void ShowRaids()
    {
        // Fills only the view that shows, so OpenGO must be switched before this is called, as
        // ShowEntrance and ShowOpenRaid do.
        if (IsOpenShown) RaidOpenFrame?.SetRaidData(Raids.CurrentRaid);
        else
            foreach (var (i, frame) in RaidEntranceFrames.Index()) frame.SetRaidData(Raids.RaidInfos[i]);
        ShowTickets();
        ShowParty();
    }

    void ShowParty() => PartyNotice.Show(Raids.HasRoom);

    void ShowTickets()
    {
        RaidTickets?.Find<UILabel>("Value").SetText($"{Raids.RaidTicketCount}/{K75RaidModel.MAX_RAID_TICKET_COUNT}");
        RaidTicketTimerLabel.Show(Raids.RaidTicketCount < K75RaidModel.MAX_RAID_TICKET_COUNT);
    }

    void ShowStones()
    {
        // Amounts are rounded down, so 12.9 reads 12; without a guild the capsules read 0.
        foreach (var (i, capsule) in RaidStones.Index())
            capsule.Find<UILabel>("Value").SetText($"{Math.Floor(Guild.MyGuild?.RaidStoneAmounts[i] ?? 0):n0}");
        foreach (var frame in RaidEntranceFrames) frame.ShowPrice();
    }

    void OnClickExitBtn()
    {
        if (IsOpenShown) ShowEntrance(); else onDisableEvent?.Invoke();
    }

    void OnClickChangeDeckBtn()
    {
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_RAID_CHARACTER_POPUP);
        // The party may have changed by the time the popup closes, so the notice is worked out
        // again then.
        Popups.Add_CloseCallbackDict(UI_TYPE.UI_RAID_CHARACTER_POPUP, () =>
        {
            Raids.LeaveParty();
            ShowParty();
        });
    }

    void OnClickRaidInProgressBtn() => ShowOpenRaid();

    void OnClickRaidEnterBtn()
    {
        // The first test that fails decides the message: the hero's level, then the party, then
        // the time left. When the time is up, the message box leads back to the entrance.
        if (Raids.CurrentRaid is { IsHeroReady: false } raid) Toast("260214", raid.InfoTable?.HeroLevelLimit, GeneralUtils.RaidRarityTypeName(raid.RarityType));
        else if (!Raids.IsValidParty()) Toast("260215");
        else if (Raids.IsRaidTimeRemain()) Popups.RequestOpenPopUpUI(UI_TYPE.UI_RAID_SELECT_GOD_POPUP);
        else Popups.AddMsgBoxOk(ShowEntrance, K75Text.Get("260808"));
    }

    /// <summary>The player himself has opened a raid.</summary>
    void OnOpenRaid()
    {
        if (IsOpenShown) return;
        Toast("260211");
        ShowOpenRaid();
    }

    void OnRaidTimeOut()
    {
        if (!IsOpenShown)
        {
            ShowRaids();
            return;
        }
        var news = K75Text.Get(Raids.IsRaidWin ? "260003" : "260004", GeneralUtils.RaidRarityTypeName(Raids.CurrentActiveRaidTypeIndex));
        Popups.AddToastMsgType2(null, news);
        // Not with the end of the toast, which may have to make way for another.
        After(PopupManager.DEFAULT_TOAST_TIME, () => { if (IsOpenShown) ShowEntrance(); });
    }

    /// <summary>The server lets the player in.</summary>
    void EnterRaid()
    {
        // The result popup also listens to RaidStart, for another try, so only a tab that stands
        // on the open raid may open the screen.
        if (!IsOpenShown) return;
        CloseGodSelection();
        Screens.SetActiveUI(goToMainBattle: false);
        onDisableEvent?.Invoke();
        Screens.RequestOpenUI(UI_TYPE.UI_RAID);
    }

    void OnKickedFromGuild()
    {
        BackButtonManager.Instant.CloseAllUIPopups(closeGlobalPopup: false);
        onDisableEvent?.Invoke();
    }

    static void CloseGodSelection() => Popups.RequestClosePopUpUI(UI_TYPE.UI_RAID_SELECT_GOD_POPUP, closeImmediately: true, isMuteCloseSound: true);
}
