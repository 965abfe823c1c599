/*
 * Draws the guild's main page from what Guild, Raids and Money hold, and has the server renew it.
 * Opening the page subscribes to the answers, sends the questions in Ask and shows what is known
 * already; later events redraw just the part they concern. Only the wait for coins is followed
 * from frame to frame. The coin, raid and market buttons share ShowChore for their line of text
 * and their mark.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>The guild's hall: what the guild is, and what there is to do today.</summary>
public sealed class GuildInfoFrame : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public UISprite? GuildEmblemSprite;
    public UILabel? GuildInfoLabel, GuildMasterNameLabel, GuildJoinTypeLabel, GuildLevelRestrictionLabel, GuildNoticeLabel;
    public Node? Points, Requests;
    public UIButton? GuildSettingBtn, ChangeGuildNoticeBtn, JoinRequestMemberListBtn, ReceiveGuildCoinBtn, Raid, Market;

    /// <summary>
    /// 0 is a real wait, so it can't mean "nothing shown yet". With -1 the first frame writes the
    /// button even when the coins are ready.
    /// </summary>
    int shownWait = -1;

    protected override void OnEnableUI()
    {
        var tell = ReferenceManager.Instant;
        Events.Add(tell.MyGuildInfo, OnReceiveMyGuildData);
        Events.Add(tell.GuildNoticeChange, () => Toast("160316"));
        Events.Add(tell.GuildJoinRequestMemberListLoad, ShowRequests);
        Events.Add(tell.ApproveGuildMember, ShowRequests);
        Events.Add(tell.DenyGuildMember, ShowRequests);
        Events.Add(tell.BadJoinRequestGuildMember, ShowRequests);
        Events.Add(tell.GuildCoinReceive, OnReceiveGuildCoin);
        Events.Add(tell.RaidStatus, ShowRaid);
        Events.Add(tell.RaidOpenTimeOut, ShowRaid);
        Events.Add(NetworkEvent.Instance.On<rs_guildraid_tickettimer>(), _ => ShowRaid());
        Events.Add(NetworkEvent.Instance.On<rs_warrior_rebirth>(), _ => ShowRaid()); // a higher hero is let in
        Events.Add(tell.ReturnFromBackground, Ask);
        Events.Add(Money.money_update_event, (type, _) => { if (type == CurrencyType.PT_GUILD_COIN) ShowCoins(); });
        Events.Busy<rq_guildcoin_receive>(ReceiveGuildCoinBtn);
        // Asked after the listeners above are in place, so that no answer comes unheard. The calls
        // below don't wait for the answers.
        Ask();
        Show();
        ShowRaid();
        ShowCoins();
    }

    // The wait for coins changes once a second at most.
    protected override void OnLateFrame()
    {
        // Rounded up: 0.3 seconds still shows as 1, and the mark doesn't light before the time is
        // over.
        var wait = Guild.GuildCoinEnabled ? 0 : (int)Math.Ceiling(Guild.GuildCoinRemainingCooldownTime);
        if (wait == shownWait) return;
        shownWait = wait;
        ShowChore(ReceiveGuildCoinBtn, wait > 0 ? GeneralUtils.ParseTimeEvent(wait) : K75Text.Get("guild.coins.ready"), wait <= 0);
    }

    static void Ask()
    {
        Session.On_rq_guild_info(Guild.MyGuildSerial);
        Session.On_rq_guildcoin_cooltime();
        Session.On_rq_guild_week_result();
    }

    /// <summary>
    /// Runs for each renewal of the guild's data. Plain members don't get the button for join
    /// requests, so the list is asked for only when the player holds an office.
    /// </summary>
    void OnReceiveMyGuildData()
    {
        Show();
        if (Guild.MyUserGuildMemberType != GuildMemberType.Member) Session.On_rq_guild_join_requests();
    }

    void Show()
    {
        // Before the guild's data has come there is nothing to draw, and the event MyGuildInfo
        // calls this again.
        if (Guild.MyGuild is not { } guild) return;
        var role = Guild.MyUserGuildMemberType;
        GuildSettingBtn.Show(role == GuildMemberType.Master);
        ChangeGuildNoticeBtn.Show(role != GuildMemberType.Member);
        JoinRequestMemberListBtn.Show(role != GuildMemberType.Member);
        ShowRequests();

        GuildEmblemSprite.SetSprite(GeneralUtils.GetGuildEmblemSprite(guild.EmblemNumber));
        GuildInfoLabel.SetText($"{GeneralUtils.LevelString(guild.Level)} {guild.Name}");
        GuildMasterNameLabel.SetText(K75Text.Get("guild.led", guild.MasterNickname, guild.CurrentMemberCount, guild.MaxMemberCount));
        GuildJoinTypeLabel.SetText(GuildTerms.JoinText(guild.GuildJoinType));
        // A limit of 0 means that any level may join, so the line stays empty.
        GuildLevelRestrictionLabel.SetText(guild.JoinLevelLimit == 0 ? "" : GeneralUtils.GuildJoinLvlString(guild.JoinLevelLimit));
        GuildNoticeLabel.SetText(guild.Notice == "" ? guild.Description : guild.Notice);
        ShowPoints(guild);
    }

    /// <summary>How far it is to the next level.</summary>
    void ShowPoints(GuildData guild)
    {
        var tables = K75TableUtil.Instant;
        // What this level takes by itself, while RebirthPoint[0] is compared with totals. If
        // levels up to 2 took 300, level 3 needs 200 and the guild has 350, the page shows 50/200.
        // The clamp keeps the count within the level when points and level don't match.
        var needed = tables.dicGuildRequiredRebirthPointByLevel.GetValueOrDefault(guild.Level);
        var points = Math.Clamp(guild.RebirthPoint[0] - tables.dicGuildTotalRebirthPointByLevel.GetValueOrDefault(guild.Level - 1), 0, needed);
        Points?.Find<UILabel>("Words/Count").SetText($"{points:n0}/{needed:n0}");
        // A level without an entry needs 0. The words then say 0/0, and the bar gets 1 as its end,
        // so that it stays empty instead of having no length.
        Points?.Find<UIProgressBar>("Bar").SetValue(points, Math.Max(1, needed));
    }

    void ShowRequests()
    {
        var asking = Guild.MyGuildRequestJoinMemberList.Count;
        Requests.Show(asking > 0);
        Requests?.Find<UILabel>("Value").SetText($"{asking}");
    }

    /// <summary>
    /// The words follow whether a raid is open, the mark whether a fight is due, so an open raid
    /// may stand there without a mark.
    /// </summary>
    void ShowRaid() => ShowChore(Raid, K75Text.Get(Raids.IsRaidOpen ? "guild.raid.open" : "guild.raid.none"), Raids.IsFightDue);

    void ShowCoins() => ShowChore(Market, K75Text.Get("guild.market.about", Math.Max(0, Money.GetValue(CurrencyType.PT_GUILD_COIN))), false);

    /// <summary>
    /// Finds the children "About" and "Notice" by name below the button, so the layout must keep
    /// those names.
    /// </summary>
    static void ShowChore(UIButton? chore, string about, bool isWaiting)
    {
        chore?.Node.Find<UILabel>("About").SetText(about);
        chore?.Node.Find("Notice").Show(isWaiting);
    }

    void OnCoins()
    {
        GeneralUtils.PlayButtonClickSound_Type1(6);
        // The wait is only shown on the button and doesn't lock it, so a press is checked here
        // before anything is sent.
        if (!Guild.GuildCoinEnabled) Toast("160325");
        else Session.On_rq_guildcoin_receive();
    }

    void OnReceiveGuildCoin()
    {
        GeneralUtils.PlayRewardSound();
        Toast("160326", Guild.GuildCoinReceivedAmount);
    }

    void OnRaid() => Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)?.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.MAIN, UITabMenu_WorldMap.SubMenu.Raid);
    void OnMarket() => Popups.RequestOpenPopUpUI<UI_PopupItemMarket>(UI_TYPE.UI_ITEM_MARKET_POPUP)?.Pages?.SelectTabMenu(UI_PopupItemMarket.GuildTab);
    void OnMembers() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_GUILD_INFO_POPUP);

    void OnLeave()
    {
        var (stay, leave) = (K75Text.Get("160502"), K75Text.Get("160503"));
        // The last member must be looked at before the master, for he may be both: a master alone
        // gets the question, a master among 12 is turned away with a toast. The two boxes take the
        // words for staying and leaving in opposite order.
        if (Guild.MyGuild is { CurrentMemberCount: <= 1 }) Popups.AddMsgBoxKeep(Leave, K75Text.Get("guild.leave.last"), stay, leave);
        else if (Guild.MyUserGuildMemberType == GuildMemberType.Master) Toast("160505");
        else Popups.AddMsgBoxOkCancel(Leave, null, K75Text.Get("160501"), leave, stay);

        static void Leave() => Session.On_rq_leave_guild();
    }
}
