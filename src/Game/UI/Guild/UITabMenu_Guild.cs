using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The guild's tab. Whoever has no guild finds one here, or founds it; for all others it has the guild's pages.</summary>
public sealed class UITabMenu_Guild : UITabMenuMonoBase
{
    // Bound by name from the layout. One of the first four shows.
    public Node? Entrance;
    public GuildSearch? Search;
    public GuildFounding? Founding;
    public UITabMenuController? Hall;
    public UILabel? MyWeeklyRebirthPointLabel;

    const int Chat = 1, Studies = 2; // among the pages of the guild

    /// <summary>Keeps how many points there were when he last looked at the studies.</summary>
    static string LeftPointsKey => K75NetData.At("guildPointsLeft");

    /// <summary>The player's guild is new, and the server is still to tell of it.</summary>
    bool isFounded;

    public override bool GoBack()
    {
        if (Guild.IsMyUserInGuild || Entrance is not { ActiveSelf: false }) return false;
        Open(null);
        return true;
    }

    /// <summary>A tap on the tab leads back to its first page.</summary>
    public override void OnReOpenTab() => Begin();

    // Guilds are joined and lost while the player is elsewhere, too.
    protected override void OnStartUI()
    {
        var tell = ReferenceManager.Instant;
        Events.Add(tell.NonGuildWeeklyPoint, () => MyWeeklyRebirthPointLabel.SetText(K75CommonUtil.GetUIDisplay1000Mark(Guild.MyWeeklyRebirthPoint, DamagePointType.Point1, needOnlyNaturalNum: false)));
        Events.Add(tell.HeroRebirth, _ => Session.On_rq_noneguild_weeklyscore());
        Events.Add(tell.JoinGuild, OnJoinGuild);
        Events.Add(tell.CreateNewGuild, OnCreateNewGuild);
        Events.Add(tell.MyGuildInfo, OnMyGuildInfo);
        Events.Add(tell.MyGuildInfo, ShowStudies);
        Events.Add(tell.GuildBuffListLoad, ShowStudies);
        Events.Add(tell.LeaveGuild, () => OnGone("160504"));
        Events.Add(tell.KickedFromCurrentGuild, () => OnGone("160221"));
        Events.Add(tell.NewGuildChat, OnNewGuildChat);
        Events.Add(tell.NewGuildChatNotification, OnNewGuildChat);
        if (Hall?.Menu is { } menu) Events.Add(menu.Changed, page =>
        {
            if (page == Chat) menu.SetTabNotice(Chat, false);
            if (page == Studies) ShowStudies(); // he may be gone again before the server answers
        });
        Events.Add(Guild.onSeasonResult, OnSeasonResult);
        foreach (var page in (UITabMenuMonoBase?[])[Search, Founding]) page?.onDisableEvent = () => Open(null);
    }

    protected override void OnEnableUI()
    {
        BackButtonManager.Instant.ActiveTab = this;
        Begin();
    }

    void OnFind() => Open(Search);
    void OnFound() => Open(Founding);

    void Begin()
    {
        if (Guild.IsMyUserInGuild)
        {
            Open(Hall);
            Hall?.SelectTabMenu(0);
            return;
        }
        Session.On_rq_noneguild_weeklyscore();
        Open(null);
    }

    /// <param name="page">None for the entrance.</param>
    void Open(Component? page)
    {
        Entrance.Show(page == null);
        foreach (var one in (Component?[])[Search, Founding, Hall]) one.Show(one == page);
    }

    void OnJoinGuild(rs_join_guild answer)
    {
        Toast(answer.result == 0 ? "160216" : "160217");
        if (answer.result == 0) Begin();
    }

    void OnCreateNewGuild()
    {
        isFounded = true;
        Session.On_rq_guild_info(Guild.MyGuildSerial);
    }

    /// <summary>Also after a founding or a joining whose answer was lost with the line.</summary>
    void OnMyGuildInfo()
    {
        if (!Guild.IsMyUserInGuild || Hall is not { Node.ActiveSelf: false }) return;
        Begin();
        if (isFounded) Popups.RequestOpenPopUpUI(UI_TYPE.UI_CREATE_GUILD_RESULT_POPUP);
        isFounded = false;
    }

    void OnNewGuildChat() => Hall?.Menu?.SetTabNotice(Chat, Hall.GetTabMenu(Chat) is not { Node.IsActive: true });

    /// <summary>Whoever has looked and left the points may save for a dear study: he is told again when there are twice as many.</summary>
    void ShowStudies()
    {
        if (Guild.MyGuild is not { Name: not "" } guild) return; // its points are still to come
        var (points, left) = (GuildBuffFrame.CanLearn ? (float)guild.BuffRebirthPoint : 0, Host.Preferences.Get(LeftPointsKey, 0f));
        var isSeen = Hall is { Node.IsActive: true, Menu.Selected: Studies };
        if (isSeen && points != left || points < left) Host.Preferences.Set(LeftPointsKey, points);
        Hall?.Menu?.SetTabNotice(Studies, !isSeen && points > 0 && points >= 2 * left);
    }

    void OnGone(string news)
    {
        if (Hall is { Node.IsActive: true }) BackButtonManager.Instant.CloseAllUIPopups(closeGlobalPopup: false);
        Toast(news);
        isFounded = false;
        Begin();
    }

    static void OnSeasonResult(SeasonResult season)
    {
        if (season.IsNews)
            Popups.RequestOpenPopUpUI<UI_PopupGuildSeasonEnd>(UI_TYPE.UI_GUILD_SEASON_END_POPUP)?.SetData(season);
    }
}
