/*
 * Plays the server's part for the guild screens: it hands made-up answers to the guild model and
 * opens the tab or popup that shows them. Shots build on one another. Outside is the start for a
 * player without a guild, and Hall for one who has a guild; others call these first and add a
 * page, a popup or more data. Info, People and List make the answers, and they agree with one
 * another through Own and Me. Many shots open the screen first and deliver the answer afterwards,
 * as it would arrive in play.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The guild's rooms, as if a server had told of them.</summary>
static class GuildShots
{
    const int Own = 1;
    /// <summary>
    /// Also the first serial in People, whose members run from 7 to 34. The serials 8 and 9 used
    /// for a leader, a deputy and chat lines therefore belong to members.
    /// </summary>
    const long Me = 7;

    static readonly string[] names = ["Second Breakfast", "Night Shift", "The Wandering War", "Iron Kettle", "The Slow Lane"];
    static readonly string[] people = ["Captain Sock", "Rye", "Two Left Feet", "Marigold", "Thunderpants", "Tansy's Mum"];

    static K75GuildModel Guild => Models.mlGuild;
    /// <summary>
    /// Looked up anew at each use; Open must have selected the guild menu before.
    /// </summary>
    static UITabMenu_Guild Tab => Screens.GetItem<UITabMenu_Guild>(UI_TYPE.UI_TabMenu_Guild)!;

    [Shot("guild-none", After = 0.5f)]
    static void Outside(Host host)
    {
        LobbyShots.Lobby(host);
        Open(host);
        // No guild serial is set on this path, which is what sets it apart from Hall.
        Guild.NonGuildWeeklyRebirthPoint(new() { weeklyscore = 123_456 });
    }

    [Shot("guild-search", After = 0.5f)]
    static void Search(Host host)
    {
        Outside(host);
        Tab.Node.FindDeep("Find")!.Get<UIButton>()!.Click();
        // Gives the page that the click opens a moment to come up before its list arrives.
        host.Run(0.1f);
        Guild.GuildList(List(K75GuildModel.GuildListType.Joinable, 0, 30));
    }

    [Shot("guild-found", After = 0.5f)]
    static void Founding(Host host)
    {
        Outside(host);
        Tab.Node.FindDeep("Found")!.Get<UIButton>()!.Click();
        host.Run(0.1f);
    }

    [Shot("guild-emblems", After = 0.5f)]
    static void Emblems(Host host)
    {
        Founding(host);
        Popup(UI_TYPE.UI_SELECT_GUILD_EMBLEM_POPUP);
    }

    /// <summary>The master's, with all that he alone can do.</summary>
    [Shot("guild-hall", After = 0.5f)]
    internal static void Hall(Host host)
    {
        LobbyShots.Lobby(host);
        // The account's serial is set before Info names the same number as leader; that match
        // makes the player the master.
        Models.mlAccount.userid = Me;
        Money.SetValue(CurrencyType.PT_GUILD_COIN, 12_345, permitSetGold: false);
        // The guild's serial goes in before the tab opens, so that the tab comes up for a member
        // and not for a stranger as in Outside. The guild's details follow once it is open.
        Guild.SetMyGuildSerial(Own);
        Open(host);
        Info();
        // The lists run in parallel, one place for each applicant: the second is serial 22, "Gus",
        // level 3. All must have the same length. Requests uses these entries later.
        Guild.GuildRequestJoinMemberList(new()
        {
            userSerial = [21, 22, 23], userNickname = ["Wolfgangetta II.", "Gus", "Tansy's Mum"], userLevel = [65, 3, 12], loginElapseDate = [0, 300, 90_000],
            totalScore = [123_456, 12, 3450], stonedoubleRemainTimes = [82_000, 45, 0],
        });
    }

    /// <summary>A plain member's, who has his coins and waits for the next.</summary>
    [Shot("guild-hall-member", After = 0.5f)]
    static void Member(Host host)
    {
        Hall(host);
        // Sends the guild's details a second time with 8 as leader, which turns the master that
        // Hall set up into a plain member.
        Info(leader: 8);
        Guild.GuildCoinCooltime(new() { remaintime = 71_000 });
        Raids.IsRaidOpen = true;
        ReferenceManager.Instant.RaidStatus.Call(host);
    }

    [Shot("guild-chat", After = 1)]
    static void Talk(Host host)
    {
        Hall(host);
        (long User, string Name, string Text)[] lines =
        [
            (0, K75GuildModel.Announcer, "161406//Rye"),
            (8, "Elevenses", "Good evening. Is there anything left?"),
            (9, "Rye", "[ff0000]Jam[-] and {0} other things, if you don't mind what they are and can reach the upper shelf."),
            (Me, "Captain Sock", "I can."),
            (0, K75GuildModel.Announcer, "160324//Elevenses"),
        ];
        // The five lines are repeated three times under serials 1 to 15. The second number falls
        // from 4000 by 250 a line to 500, so the later messages have the smaller one.
        for (var i = 0; i < 15; i++)
            Guild.NewGuildChat(new() { chatSerial = i + 1, userSerial = lines[i % 5].User, strArgs = [lines[i % 5].Name, lines[i % 5].Text], intArgs = [0, 4000 - 250 * i] });
        Select(host, 1);
    }

    [Shot("guild-studies", After = 0.5f)]
    static void Studies(Host host)
    {
        Hall(host);
        // Three lists in parallel, by place: group 1 is at level 11, group 4 at level 1.
        Guild.GuildBuffList(new() { buff_group = [1, 2, 3, 4, 5], buff_group_level = [11, 5, 3, 1, 10], reserved = [0, 0, 0, 0, 0] });
        Select(host, 2);
    }

    [Shot("guild-members", After = 0.5f)]
    static void Members(Host host)
    {
        Hall(host);
        // The popup is opened first and the members come afterwards, since their answer is what
        // fills it.
        Popup(UI_TYPE.UI_GUILD_INFO_POPUP);
        People(Own);
    }

    /// <summary>Another guild, as a stranger sees it.</summary>
    [Shot("guild-other", After = 0.5f)]
    static void Other(Host host)
    {
        Hall(host);
        // The list must be in the model before guild 3 is opened from it. List numbers its guilds
        // from 1, so five rows include serial 3, and People then answers for the same serial.
        Guild.GuildList(List(K75GuildModel.GuildListType.WeeklyRanking, 0, 5));
        UI_PopupRankingGuildMemberInfo.Open(3);
        People(3);
    }

    [Shot("guild-requests", After = 0.5f)]
    static void Requests(Host host)
    {
        Hall(host);
        // Takes the applicants that Hall put into the model, and hands them to the popup's event
        // once the popup is open.
        var asking = Guild.DicMyGuildRequestJoinMemberBySerial.Values.ToArray();
        Popup(UI_TYPE.UI_GUILD_REQUEST_JOIN_MEMBER_POPUP);
        ReferenceManager.Instant.GuildJoinRequestMemberListLoad.Call(asking);
    }

    [Shot("guild-ranking", After = 0.5f)]
    static void Ranking(Host host)
    {
        Hall(host);
        Popup(UI_TYPE.UI_GUILD_RANKING_POPUP);
        // A start of -1 stands for a single row outside the list, which List gives serial 1, the
        // player's guild, and rank 123. The second call brings the thirty rows of the ranking
        // itself.
        Guild.GuildList(List(K75GuildModel.GuildListType.WeeklyRanking, -1, 1));
        Guild.GuildList(List(K75GuildModel.GuildListType.WeeklyRanking, 0, 30));
    }

    [Shot("guild-rewards", After = 0.5f)]
    static void Rewards(Host host)
    {
        Ranking(host);
        // The kinds belong to the ranking popup, so Ranking must have opened it first.
        Screens.GetItem<UI_PopupGuildRankingList>(UI_TYPE.UI_GUILD_RANKING_POPUP)!.Kinds!.Set(2);
    }

    [Shot("guild-week", After = 1)]
    static void Week(Host host)
    {
        Hall(host);
        Guild.OnResponseWeekResult(new()
        {
            guildSerial = [Own], guildName = [names[0]], rankScore = [1], rank = [12], rankRate = [0.05f], mymoneytypes = [2, 5], mymoneyamounts = [400, 1600],
        });
    }

    [Shot("guild-new", After = 1)]
    static void Founded(Host host)
    {
        Hall(host);
        Popup(UI_TYPE.UI_CREATE_GUILD_RESULT_POPUP);
    }

    [Shot("guild-rules", After = 0.5f)]
    static void Rules(Host host)
    {
        Hall(host);
        Popup(UI_TYPE.UI_GUILD_CHANGE_INFO_POPUP);
    }

    [Shot("guild-notice", After = 0.5f)]
    static void Notice(Host host)
    {
        Hall(host);
        Popup(UI_TYPE.UI_GUILD_NOTICE_CHANGE_POPUP);
    }

    [Shot("guild-office", After = 0.5f)]
    static void Office(Host host)
    {
        Members(host);
        // Set before the popup opens, as the popup is requested with nothing but its type. Serial
        // 9 is the deputy in Info and the third member in People.
        Guild.AppointedUserSerial = 9;
        Popup(UI_TYPE.UI_GUILD_APPOINT_MASTER_POPUP);
    }

    [Shot("guild-handover", After = 0.5f)]
    static void HandOver(Host host)
    {
        Office(host);
        Popup(UI_TYPE.UI_GUILD_CONFIRM_MASTER_POPUP);
    }

    [Shot("guild-points", After = 0.5f)]
    static void Points(Host host)
    {
        Hall(host);
        Popup(UI_TYPE.UI_GUILD_POINT_INFO_2_POPUP);
    }

    static void Open(Host host)
    {
        Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.SetTabMenu(UI_LobbyMain.MainLobbyMenuType.GUILD);
        // The menu needs a moment to build its page; Tab and the texts searched for in it are used
        // right after this.
        host.Run(0.1f);
    }

    static void Select(Host host, int page)
    {
        // Pages count from zero. The hall and its menu exist only after Hall has run.
        Tab.Hall!.Menu!.Tap(page);
        host.Run(0.1f);
    }

    static void Popup(UI_TYPE type) => Popups.RequestOpenPopUpUI(type);

    /// <summary>
    /// Sends the guild's details with the player as leader unless told otherwise. The member count
    /// of 28 matches the 28 rows of People.
    /// </summary>
    static void Info(long leader = Me) => Guild.SetGuildInfo(new()
    {
        guildSerial = Own, guildName = names[0], guildDesc = "Beginners welcome. So are crumbs.", guildLevel = 12, memberCount = 28, maxMemberCount = 30, guildEmblem = 12,
        guildNotice = "Whoever finishes the jam buys the jam. This goes for the marmalade, too, and for whatever is in the blue jar.",
        totalScore = 19_000, guildBuffPoint = 1234, joinLv = 12, leaderSerial = leader, leaderNickname = "Thunderpants", subLeaderSerial = [9],
    });

    internal static void People(int guild)
    {
        // The numbers 0 to 27 serve as the places from which all columns are worked out, which
        // keeps the columns equally long.
        int[] numbers = [.. Enumerable.Range(0, 28)];
        // Columns of zeros as long as the others. The same list object goes into several columns,
        // so a change to one would show in all of them.
        List<double> none = [.. numbers.Select(_ => 0.0)];
        List<int> nothing = [.. numbers.Select(_ => 0)];
        // Place 0 is the player, with level 65, the highest scores and zero elapsed time. Place 27
        // has level 11, an elapsed time of 27 * 27 * 400 = 291,600 and a 28th of the scores. The
        // six names repeat.
        Guild.GuildMemberList(new()
        {
            guildSerial = guild, memberSerial = [.. numbers.Select(i => Me + i)], memberNickname = [.. numbers.Select(i => people[i % people.Length])],
            memberLevel = [.. numbers.Select(i => 65 - 2 * i)], loginElapseDate = [.. numbers.Select(i => i * i * 400L)], memberLogin = [.. numbers.Select(_ => (byte)0)],
            totalScore = [.. numbers.Select(i => 987_654.0 / (i + 1))], weeklyScore = [.. numbers.Select(i => 123_456.0 / (i + 1))],
            donatedraidstones = [none, none, none], donatedraidstones_s32 = [nothing, nothing, nothing], stonedoubleRemainTimes = nothing, stonedoubleStartTimes = nothing,
        });
        // The end of the list is an answer of its own and has to follow the rows, with the same
        // guild serial.
        Guild.GuildMemberListEnd(new() { guildSerial = guild });
    }

    /// <summary>
    /// Makes an answer of count guilds. The start goes into startindex and decides the rank, but
    /// doesn't shift the serials, which begin at 1 in every list.
    /// </summary>
    static rs_guildlist List(K75GuildModel.GuildListType type, int start, int count)
    {
        string[] about = ["Beginners welcome. So are crumbs.", "We play when the baby sleeps. The baby never sleeps.", "Come for the coins, stay for the company, and bring a plate of something that everybody likes.", "We come to win. We stay for the tea."];
        int[] all = [.. Enumerable.Range(0, count)];
        // Values repeat or fall with the place so that rows differ: levels go 28, 23, 18 and on
        // down to 1, and member counts 28 to 9 before they start again. In steps of three, a guild
        // takes people at once, then asks for level 12, then asks for level 24 and already has a
        // request. Ranks are place + 1, or 123 for a negative start.
        return new()
        {
            type = (byte)type, startindex = start, guildSerial = [.. all.Select(i => i + 1)], name = [.. all.Select(i => names[i % 5])], desc = [.. all.Select(i => about[i % 4])],
            level = [.. all.Select(i => Math.Max(1, 28 - 5 * i))], membercount = [.. all.Select(i => 28 - i % 20)], maxMembercount = [.. all.Select(_ => 30)], emblem = [.. all.Select(i => 1 + i * 7 % 20)],
            leaderNickname = [.. all.Select(i => people[i % 6])], guildScore = [.. all.Select(i => 1_234_567.0 / (i + 1))], guildRank = [.. all.Select(i => start < 0 ? 123 : i + 1)], rankRate = [.. all.Select(_ => 12)],
            joinLv = [.. all.Select(i => i % 3 * 12)], isAutoJoin = [.. all.Select(i => (byte)(i % 3 == 0 ? 1 : 0))], joinRequested = [.. all.Select(i => (byte)(i % 3 == 2 ? 1 : 0))],
        };
    }
}
