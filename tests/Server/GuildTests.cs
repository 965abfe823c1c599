/*
 * Plays the life of a guild through real client sessions: chat, joining and leaving, offices,
 * raids, buffs, coins and rankings. The constructor lets one client found the guild "Owls" and a
 * second one join it, so each test begins with a master and a plain member. Tests send requests
 * through Ask, which also runs the game until the answers are there, and then look at the client's
 * models or at the guild in the server's storage. Some change the storage or the server's clock
 * directly, to bring about what would take many players or days.
 */
using System.Text.Json;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Tests.Server;

public sealed class GuildTests : OnlineTest
{
    readonly OnlineClient master, member;

    /// <summary>A guild of two.</summary>
    public GuildTests()
    {
        (master, member) = (game.Join().Login(), game.Join().Login());
        // The guild has to exist before the member can join it, since Owls is looked up in the
        // storage by its name.
        Ask(master, session => session.On_rq_create_guild("Owls", "We hoot.", 1, 0, GuildJoinType.Free));
        Ask(member, session => session.On_rq_join_guild(Owls.Serial));
        foreach (var client in new[] { master, member }) ReadChat(client);
    }

    /// <summary>
    /// Looked up anew at each use, so it is also right after a restart of the server has loaded
    /// other objects. It throws unless exactly one guild has the name.
    /// </summary>
    Guild Owls => game.Server.Storage.Guilds.Single(guild => guild.Name == "Owls");
    static long Id(OnlineClient client) => client.Models.mlAccount.userid;
    /// <summary>
    /// The server's own record of the player; changing it bypasses the rules that his requests have
    /// to keep.
    /// </summary>
    Account AccountOf(OnlineClient client) => game.Server.Storage.Find(Id(client))!;

    /// <summary>
    /// Sends and then runs the game for a tenth of a second, so that the server can answer before
    /// the test looks. Several requests made within one Ask go out without a run between them.
    /// </summary>
    void Ask(OnlineClient client, Action<NetworkSession> ask)
    {
        ask(client.Session);
        game.Run(0.1f);
    }

    /// <summary>
    /// Asks from the last line this client has received, so what it has already isn't wanted again.
    /// </summary>
    void ReadChat(OnlineClient client) => Ask(client, session => session.On_rq_guild_chat_list(client.Models.mlGuild.LastReceivedGuildChatSerial));

    static IEnumerable<string> Heard(OnlineClient client) => client.Models.mlGuild.GuildChatNormalDataList.Select(line => line.Message);

    [Fact]
    public void MembersHearEachOtherOnceAlsoAfterAnAbsence()
    {
        Ask(master, session => session.On_rq_guild_chat("Hoo?"));
        Ask(member, session => session.On_rq_guild_chat("Hoo."));
        member.Session.Disconnect();
        game.Run(0.1f);
        // Said while the member is away. The "{0}" must arrive as it was typed and not be taken
        // for a place to fill in.
        Ask(master, session => session.On_rq_guild_chat("{0} Are you there?"));
        member.Session.ReConnect();
        // A connection alone isn't enough: the server must also know both visitors' accounts
        // again, or the next line would be said before the member is back in the guild.
        game.Until(() => member.Session.isConnected && game.Server.Visitors.Count(visitor => visitor.Account != null) == 2);
        Ask(master, session => session.On_rq_guild_chat("There you are."));
        string[] all = ["Hoo?", "Hoo.", "{0} Are you there?", "There you are."];
        // The lists are compared whole, so a line that is missing, doubled or out of order fails,
        // one's own lines included.
        Assert.Equal(all, Heard(master));
        Assert.Equal(all, Heard(member));
    }

    [Fact]
    public void WhatIsSaidWithoutALineIsHeardLater()
    {
        member.Session.Disconnect();
        game.Run(0.1f);
        // Both lines are said without a connection, so the member's client has to keep them and
        // send them after its return.
        foreach (var line in new[] { "Hoo?", "Anybody?" }) Ask(member, session => session.On_rq_guild_chat(line));
        member.Session.ReConnect();
        game.Until(() => Heard(master).Count() == 2);
    }

    /// <summary>The line about him is no longer among those that are kept.</summary>
    [Fact]
    public void WhoJoinsDuringALongAbsenceIsListed()
    {
        // Gives the master a list of two, which is out of date when he returns.
        Ask(master, session => session.On_rq_guild_member_list(Owls.Serial));
        Ask(master, session => session.Disconnect());
        Ask(game.Join().Login(), session => session.On_rq_join_guild(Owls.Serial));
        // The chat keeps 100 lines, so these push out the one about the newcomer, and the master
        // can't learn of him from the chat.
        for (var i = 0; i < 100; i++) Owls.Say(Id(member), "Hoo?", game.Server.Now);
        Ask(master, session => session.ReConnect());
        game.Until(() => master.Models.mlGuild.MyGuildMemberList[0].Count == 3);
    }

    [Fact]
    public void TheFirstLoginOfADayIsTold()
    {
        // Counts the signals for new chat on both clients; the lines about attendance must raise
        // none.
        var dots = 0;
        member.Mine(() => ReferenceManager.Instant.NewGuildChatNotification.Add(() => dots++));
        master.Mine(() => ReferenceManager.Instant.NewGuildChat.Add(() => dots++));
        game.Server.Host.Clock.Skip(24 * 3600);
        // Two logins on the same new day: the master must find one line after the first and still
        // one after the second.
        for (var login = 1; login <= 2; login++)
        {
            member.Session.Disconnect();
            game.Run(0.1f);
            member.Session.ReConnect();
            game.Until(() => member.Session.isConnected && game.Server.Visitors.Count(visitor => visitor.Account != null) == 2);
            ReadChat(member);
            Assert.Single(master.Models.mlGuild.GuildChatSystemDataList, line => line.Message == master.Text(Attendance, AccountOf(member).ShownName));
        }
        Assert.Equal(0, dots); // nobody has to look because of it
    }

    [Fact]
    public void WhoWasHereDoesntDriveOutWhatWasSaid()
    {
        Owls.Say(Id(member), "Hoo?", game.Server.Now);
        // Twice as many lines about attendance as the chat keeps, and still the older line of a
        // member has to stay.
        for (var i = 0; i < 200; i++) Owls.Say(0, $"{Attendance}//Rye", game.Server.Now);
        Assert.Contains(Owls.Chat, line => line.Text == "Hoo?");
    }

    [Fact]
    public void NobodyDrownsOutTheOthers()
    {
        Ask(master, session => session.On_rq_guild_chat("Hoo?"));
        Ask(member, session =>
        {
            for (var i = 0; i < 100; i++) session.On_rq_guild_chat($"Woof {i}");
        });
        // The master's own line and ten of the hundred: the server takes no more than ten from one
        // member in a single burst.
        Assert.Equal(11, Heard(master).Count());
        // Neither does he who takes his time.
        for (var i = 0; i < 200; i++) Owls.Say(Id(member), $"Woof {i}", game.Server.Now);
        // These were said to the guild directly, past the limit on bursts. The chat is cut to 100
        // lines, yet the oldest, by the master, survives: room is made at the cost of the one who
        // talks most.
        Assert.Equal((100, "Woof 199"), (Owls.Chat.Count, Owls.Chat[^1].Text));
        Assert.Contains(Owls.Chat, line => line.Text == "Hoo?");
    }

    [Fact]
    public void AStrangerNeitherTakesASleepingGuildNorEndsIt()
    {
        // Both friends stay away for 57 days in all. After 29 a stranger who joins is a plain
        // member, and after 28 more he has become the master, but in neither office may he remove
        // them.
        long[] friends = [Id(master), Id(member)];
        foreach (var client in new[] { master, member })
        {
            AccountOf(client).TopStage = 2;
            client.Session.Disconnect();
        }
        game.Server.Host.Clock.Skip(29 * 24 * 3600);
        var stranger = game.Join().Login();
        Ask(stranger, session => session.On_rq_join_guild(Owls.Serial));
        TryAll(GuildMemberType.Member);

        game.Server.Host.Clock.Skip(28 * 24 * 3600);
        game.Run(0.1f);
        TryAll(GuildMemberType.Master);
        var friend = game.Join().Login();
        Ask(friend, session => session.On_rq_join_guild(Owls.Serial));
        // Neither does it help to make somebody else the master.
        Ask(stranger, session => session.On_rq_guild_subleader_management(GuildSubLeaderAppointType.Appoint, Id(stranger)));
        Ask(stranger, session => session.On_rq_delegate_master(Id(friend)));
        // TryAll uses this variable and not a copy, so from here on it tries the same with the new
        // master.
        stranger = friend;
        TryAll(GuildMemberType.Master);

        master.Session.ReConnect();
        // The old master gets his office back by returning; nobody has to hand it to him.
        game.Until(() => Owls.Master == Id(master));
        game.Run(0.1f);
        Assert.Equal((GuildMemberType.Master, GuildMemberType.Member, 4), (master.Models.mlGuild.MyUserGuildMemberType, friend.Models.mlGuild.MyUserGuildMemberType, Owls.Members.Count));

        // Checks the office, then has both removals refused and tries to leave. A plain member
        // does leave, and joins again after the hour he has to wait; a master can't. Either way
        // all three belong to the guild afterwards.
        void TryAll(GuildMemberType office)
        {
            Assert.Equal(office, stranger.Models.mlGuild.MyUserGuildMemberType);
            var answers = stranger.Collect<rs_kick_guild_member>();
            foreach (var user in friends) Ask(stranger, session => session.On_rq_kick_guild_member(user));
            Assert.Equal(2, answers.Count(answer => answer.result != 0));
            Ask(stranger, session => session.On_rq_leave_guild());
            if (office == GuildMemberType.Member)
            {
                game.Server.Host.Clock.Skip(3600);
                Ask(stranger, session => session.On_rq_join_guild(Owls.Serial));
            }
            Assert.All([.. friends, Id(stranger)], user => Assert.True(Owls.Has(user)));
        }
    }

    [Fact]
    public void OfGuildsWithMuchToSayAsManyAreListedAsFit()
    {
        for (var i = 0; i < 100; i++)
        {
            // A hundred guilds with descriptions of 200 Korean letters, each of which takes three
            // bytes in UTF-8, so that the whole list is too long for one answer.
            var guild = game.Server.Storage.Found(new(i, "", 1, 0, 0, 0), game.Server.Now);
            (guild.Name, guild.Description) = ($"올빼미 {i}", new('밤', 200));
        }
        Ask(master, session => session.On_rq_guildlist(GuildListType.New, 0, 100));
        // The newest come first: the serials go down from the last one, and 24 guilds fit.
        Assert.Equal(Enumerable.Range(0, 24).Select(i => game.Server.World.LastGuild - i), master.Models.mlGuild.AllGuildList[(int)GuildListType.New].Select(guild => guild.Serial));
        Ask(master, session => session.On_rq_guild_search_name("올빼미"));
        Assert.Equal(24, master.Models.mlGuild.SearchedGuildList.Count);
        Ask(master, session => session.On_rq_guild_search_name("올빼미 77"));
        // The serials follow on from that of the Owls. Number 0 has the next one, so number 77 is
        // 78 further.
        Assert.Equal(Owls.Serial + 78, Assert.Single(master.Models.mlGuild.SearchedGuildList).Serial);
    }

    [Fact]
    public void NotMoreWaitAtTheDoorThanTheMasterCanSee()
    {
        // In a closed guild a request to join only puts the player among those who ask.
        Owls.IsOpen = false;
        for (var i = 0; i < Guild.MostAsking; i++)
        {
            var account = game.Server.Storage.Create();
            account.Nickname = new('밤', 16);
            // Fills the list to its limit with names of 16 Korean letters, so that the master's
            // answer is long as well and must still show all of them.
            Owls.Asking.Add(account.UserId);
        }
        var guest = game.Join().Login();
        var answers = guest.Collect<rs_join_guild>();
        Ask(guest, session => session.On_rq_join_guild(Owls.Serial));
        Ask(master, session => session.On_rq_guild_join_requests());
        var waiting = master.Models.mlGuild.MyGuildRequestJoinMemberList;
        Assert.Equal(Guild.MostAsking, waiting.Count);
        // Turning one away frees a place, so the guest's second try is taken where the first was
        // refused.
        Ask(master, session => session.On_rq_confirm_join_guild(waiting[0].Serial, JoinMemberConfirmType.Deny));
        Ask(guest, session => session.On_rq_join_guild(Owls.Serial));
        Assert.Equal([3, 100], answers.Select(answer => (int)answer.result)); // there isn't a free chair; asked
    }

    [Fact]
    public void ARestartOfTheServerKeepsAll()
    {
        Ask(master, session => session.On_rq_guild_chat("Hoo?"));
        var before = JsonSerializer.Serialize(Owls);
        game.Restart();
        // Compares all that is serialized of the guild, so a field that gets lost in saving or
        // loading shows up here.
        Assert.Equal(before, JsonSerializer.Serialize(Owls));
    }

    [Fact]
    public void WhoIsRemovedHearsOfItAndOfNothingElse()
    {
        Ask(master, session => session.On_rq_kick_guild_member(Id(member)));
        Assert.False(member.Models.mlGuild.IsMyUserInGuild);
        Ask(master, session => session.On_rq_guild_chat("At last."));
        ReadChat(member);
        // Neither the line said after his removal nor those from before may be left on his client.
        Assert.Empty(member.Models.mlGuild.GuildChatAllDataList);
    }

    [Fact]
    public void WhoIsRemovedWhileAwayLearnsItOnHisReturn()
    {
        var gone = Id(member);
        member.Session.Disconnect();
        game.Run(0.1f);
        // He has no connection and can't be told now, so his client has to find out when it logs
        // in again.
        Ask(master, session => session.On_rq_kick_guild_member(gone));
        member.Session.ReConnect();
        game.Until(() => !member.Models.mlGuild.IsMyUserInGuild);
        Assert.Empty(member.Models.mlGuild.GuildChatAllDataList);
    }

    [Fact]
    public void WhoComesBackReadsWhatWasSaidBefore()
    {
        Ask(master, session => session.On_rq_guild_chat("Hoo?"));
        Ask(master, session => session.On_rq_kick_guild_member(Id(member)));
        Ask(member, session => session.On_rq_join_guild(Owls.Serial));
        Assert.False(member.Models.mlGuild.IsMyUserInGuild); // not on the same day
        // Who was removed waits longer than who left by himself: 20 hours are enough here, where
        // leaving costs one hour.
        game.Server.Host.Clock.Skip(20 * 3600);
        Ask(member, session => session.On_rq_join_guild(Owls.Serial));
        ReadChat(member);
        // The line is older than his new membership and was said before he was removed, yet he
        // gets to read it.
        Assert.Equal(["Hoo?"], Heard(member));
    }

    [Fact]
    public void WhoLeavesWaitsAnHourForTheNext()
    {
        Ask(member, session => session.On_rq_leave_guild());
        Ask(member, session => session.On_rq_join_guild(Owls.Serial));
        Assert.False(member.Models.mlGuild.IsMyUserInGuild);
        game.Server.Host.Clock.Skip(3600);
        Ask(member, session => session.On_rq_join_guild(Owls.Serial));
        Assert.True(member.Models.mlGuild.IsMyUserInGuild);
    }

    [Fact]
    public void APlainMemberDecidesNothing()
    {
        var third = game.Join().Login();
        // With approval needed the third player stays among those who ask, which gives the member
        // somebody to let in.
        Ask(master, session => session.On_rq_guild_change_info("We hoot.", 1, 0, GuildJoinType.Approval));
        Ask(third, session => session.On_rq_join_guild(Owls.Serial));
        // Makes a buff affordable, so that it is the lack of an office that stops the member and
        // not a lack of points.
        AccountOf(master).RebirthPoints += 1000;
        var before = JsonSerializer.Serialize(Owls);
        Ask(member, session =>
        {
            session.On_rq_guild_change_info("We bark.", 2, 0, GuildJoinType.Free);
            session.On_rq_set_guild_notice("Woof");
            session.On_rq_confirm_join_guild(Id(third), JoinMemberConfirmType.Approve);
            session.On_rq_kick_guild_member(Id(master));
            session.On_rq_delegate_master(Id(member));
            session.On_rq_guild_subleader_management(GuildSubLeaderAppointType.Appoint, Id(member));
            session.On_rq_guild_buff_levelup(1);
            session.On_rq_guild_buff_reset();
        });
        // One comparison covers all eight requests: whichever had an effect on the guild would
        // change its text.
        Assert.Equal(before, JsonSerializer.Serialize(Owls));
    }

    [Fact]
    public void ADeputyRemovesMembersUntilHeIsDismissed()
    {
        // The same removal is tried twice, each time with a new guest: it succeeds while the
        // member is deputy and fails once he is dismissed.
        foreach (var office in new[] { GuildSubLeaderAppointType.Appoint, GuildSubLeaderAppointType.Remove })
        {
            var guest = game.Join().Login();
            Ask(guest, session => session.On_rq_join_guild(Owls.Serial));
            Ask(master, session => session.On_rq_guild_subleader_management(office, Id(member)));
            Ask(member, session => session.On_rq_kick_guild_member(Id(guest)));
            Assert.Equal(office == GuildSubLeaderAppointType.Remove, Owls.Has(Id(guest)));
        }
    }

    /// <summary>A client may not have heard of it yet.</summary>
    [Fact]
    public void EverybodyStaysWhatHeIsUntilARaidIsOver()
    {
        Owls.Open(1, Owls.RaidLevel(RaidRarityType.Rare), CharacterArea.NONE, game.Server.Now);
        var before = JsonSerializer.Serialize(Owls);
        // All three orders are given during the raid and must leave the guild as it is. The same
        // orders work after the raid, so it was the raid that held them back.
        Decide();
        Assert.Equal(before, JsonSerializer.Serialize(Owls));
        game.Server.Host.Clock.Skip(Raid.Length);
        Decide();
        Assert.Equal(Id(member), Owls.Master);

        void Decide() => Ask(master, session =>
        {
            session.On_rq_guild_subleader_management(GuildSubLeaderAppointType.Appoint, Id(member));
            session.On_rq_delegate_master(Id(member));
            session.On_rq_kick_guild_member(Id(member));
        });
    }

    [Fact]
    public void TheMasterSeesWhoBringsRaidStones()
    {
        AccountOf(member).Money[CurrencyType.PT_RAID_STONE2] = 4;
        Ask(member, session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Epic, 3));
        Ask(master, session => session.On_rq_guild_member_list(Owls.Serial));
        // The amounts are listed by the rarity of the stones, with Epic in the second place; the
        // three stones given count as 33 there.
        Assert.Equal([0, 33, 0], master.Models.mlGuild.DicMyGuildMemberBySerial[Id(member)].RaidStoneDonationAmounts);

        var third = game.Join().Login();
        Ask(master, session => session.On_rq_guild_change_info("We hoot.", 1, 0, GuildJoinType.Approval));
        AccountOf(third).Purchases[Products.StoneFever] = new() { Count = 1, At = game.Server.Now - 3600 };
        Ask(third, session => session.On_rq_join_guild(Owls.Serial));
        Ask(master, session => session.On_rq_guild_join_requests());
        // The package was bought an hour ago and works for a day, so 23 hours are left. The five
        // seconds allow for the time that passes during the requests.
        Assert.InRange(Assert.Single(master.Models.mlGuild.MyGuildRequestJoinMemberList).Get_RaidStoneBuffRemainTime(), 23 * 3600 - 5, 23 * 3600);
    }

    [Fact]
    public void WhoAsksToJoinIsLetInByADeputy()
    {
        var third = game.Join().Login();
        Ask(master, session => session.On_rq_guild_change_info("We hoot.", 1, 0, GuildJoinType.Approval));
        Ask(master, session => session.On_rq_guild_subleader_management(GuildSubLeaderAppointType.Appoint, Id(member)));
        Ask(third, session => session.On_rq_join_guild(Owls.Serial));
        Assert.False(third.Models.mlGuild.IsMyUserInGuild);

        Ask(member, session => session.On_rq_guild_join_requests());
        // The deputy sees the one who asks, although only the master has changed how the guild
        // takes members.
        Assert.Equal(Id(third), Assert.Single(member.Models.mlGuild.MyGuildRequestJoinMemberList).Serial);
        Ask(member, session => session.On_rq_confirm_join_guild(Id(third), JoinMemberConfirmType.Approve));
        Assert.Equal(Owls.Serial, third.Models.mlGuild.MyGuildSerial);

        // The master taps a moment later.
        const int Done = 0, NoLongerAsks = 4;
        var heard = master.Collect<rs_confirm_join_guild>();
        foreach (var answer in new[] { JoinMemberConfirmType.Approve, JoinMemberConfirmType.Deny }) Ask(master, session => session.On_rq_confirm_join_guild(Id(third), answer));
        // To let in somebody who is in already counts as done, while turning him away comes too
        // late. Neither may change the three members.
        Assert.Equal([Done, NoLongerAsks], heard.Select(answer => answer.result));
        Assert.Equal(3, Owls.Members.Count);

        // A master can't just go.
        Ask(master, session => session.On_rq_leave_guild());
        Assert.True(Owls.Has(Id(master)));
        // Once the office is handed on the former master is a plain member and may go, which
        // leaves two.
        Ask(master, session => session.On_rq_delegate_master(Id(third)));
        Ask(master, session => session.On_rq_leave_guild());
        Assert.Equal((Id(third), 2), (Owls.Master, Owls.Members.Count));
    }

    /// <summary>The master has handed the guild to somebody invented, and stays away. Another friend does, too.</summary>
    [Fact]
    public void WhoeverOfTheFriendsIsHereLeadsAndNoStranger()
    {
        var third = game.Join().Login();
        game.Server.Host.Clock.Skip(24 * 3600);
        Ask(third, session => session.On_rq_join_guild(Owls.Serial));
        // An invented person becomes a member and then the master, so the office is held by
        // somebody who never logs in.
        Owls.Add(Person.Find(game.Server, 1)!, game.Server.Now);
        Ask(master, session => session.On_rq_delegate_master(1));
        foreach (var client in new[] { master, member }) game.Leave(client);
        // Kept from before he leaves, since the new client below needs it to log in as the same
        // player and not as a new one.
        var session = AccountOf(third).SessionId;
        game.Leave(third);
        game.Server.Host.Clock.Skip(60);
        Ask(game.Join().Login(), session => session.On_rq_join_guild(Owls.Serial));
        // The stranger is the only one here, but he has just joined, so the guild isn't given to
        // him.
        Assert.Equal(1, Owls.Master);
        third = game.Join();
        third.Mine(() => K75NetData.Instant).RegisterSessionID(session);
        third.Login();
        game.Run(0.1f);
        // The return of an old member is what moves the office, without a request from him.
        Assert.Equal(Id(third), Owls.Master);
    }

    [Fact]
    public void RebirthsTeachTheGuild()
    {
        // Together 150 points. The first level costs 100 of them, and the 50 that are left don't
        // pay for the next.
        AccountOf(master).RebirthPoints += 100;
        AccountOf(member).RebirthPoints += 50;
        Ask(member, session => session.Disconnect());
        Ask(master, session => session.On_rq_guild_buff_levelup(3));
        Ask(master, session => session.On_rq_guild_buff_levelup(3)); // dearer than what is left
        // The next login tells whoever was away.
        Ask(member, session => session.ReConnect());
        // The member was away when the buff was bought and doesn't ask for the guild himself, so
        // the news has to come with his login.
        game.Until(() => member.Models.mlGuild.DicGuildBuffData[3].CurrentLevel > 1);
        Assert.Equal(2, member.Models.mlGuild.DicGuildBuffData[3].CurrentLevel);

        Ask(member, session => session.On_rq_leave_guild());
        Ask(master, session => session.On_rq_guild_info(Owls.Serial));
        // What the member earned stays with the guild when he leaves: still 150 in all, of which
        // 50 can be spent.
        Assert.Equal((150, 50), (master.Models.mlGuild.MyGuild!.RebirthPoint[0], master.Models.mlGuild.MyGuild.BuffRebirthPoint));
    }

    /// <summary>Nobody opens the guild's page meanwhile.</summary>
    [Fact]
    public void TheNextDayAndTheNextRebirthTeachTheDancesOfTheGuild()
    {
        var (dances, before) = (member.Models.mlHeroDance, member.Models.mlHeroDance.KnightGoldLevelMax);
        // Raises the guild's points on the server without a word to the client, so its dances
        // change only if the message below makes it ask.
        Owls.PointsOfThoseGone = 1e9;
        member.Hear(new rs_change_day());
        game.Run(0.1f);
        Assert.True(dances.KnightGoldLevelMax > before);
        Owls.PointsOfThoseGone = 0;
        // The points are gone again, and this time it is the answer to a rebirth that has to bring
        // the dances up to date.
        member.Hear(new rs_warrior_rebirth());
        game.Run(0.1f);
        Assert.Equal(before, dances.KnightGoldLevelMax);
    }

    [Fact]
    public void ANoticeHasFourLinesAtMost()
    {
        // The five lines come second, so they would replace the four if they were accepted.
        foreach (var lines in new[] { 4, 5 }) Ask(master, session => session.On_rq_set_guild_notice(string.Join('\n', Enumerable.Repeat("Hoot", lines))));
        Assert.Equal("Hoot\nHoot\nHoot\nHoot", Owls.Notice);
    }

    [Fact]
    public void CoinsComeOnceInTwentyHours()
    {
        Ask(master, session => session.On_rq_guildcoin_receive());
        Ask(master, session => session.On_rq_guildcoin_receive());
        // One payment is 30, so 60 would mean that the second request was paid as well.
        Assert.Equal(30, master.Models.mlMoney.GetValue(CurrencyType.PT_GUILD_COIN));
        Assert.False(master.Models.mlGuild.GuildCoinEnabled);
    }

    [Fact]
    public void AWeekOfTheRankingPaysOnce()
    {
        AccountOf(master).RebirthSeason.Current(game.Server.Now).Points = 1e6;
        // Asked for while the week is still running, this must pay nothing and mustn't use up the
        // prize either, which is due below.
        Ask(master, session => session.On_rq_guild_confirm_week_result());
        Assert.Equal(0, AccountOf(master).Has(CurrencyType.PT_GUILD_COIN)); // the week isn't over

        game.Server.Host.Clock.Skip(Weeks.Length);
        var shown = new List<(bool, int, double)>();
        master.Models.mlGuild.onSeasonResult.Add(season => shown.Add((season.IsRewarded, season.Rank, season.Amounts[1])));
        // The second round shows the same rank and amount, now marked as rewarded, and the balance
        // stays at 3000 instead of 6000.
        for (var i = 0; i < 2; i++)
        {
            Ask(master, session => session.On_rq_guild_week_result());
            Ask(master, session => session.On_rq_guild_confirm_week_result());
        }
        Assert.Equal([(false, 1, 3000), (true, 1, 3000)], shown);
        Assert.Equal(3000, AccountOf(master).Has(CurrencyType.PT_GUILD_COIN));
    }

    [Fact]
    public void ANewPlayerFindsGuildsToJoin()
    {
        var player = game.Join().Login();
        Ask(player, session => session.On_rq_guildlist(GuildListType.Joinable, 0, 100));
        var found = player.Models.mlGuild.AllGuildList[(int)GuildListType.Joinable];
        // The test has founded no guild but the Owls, so the others on the list come from the
        // server itself.
        Assert.InRange(found.Length, 3, 10);
        var before = found[0].CurrentMemberCount;
        Ask(player, session => session.On_rq_join_guild(found[0].Serial));
        Ask(player, session => session.On_rq_guild_member_list(found[0].Serial));
        // Counts the members who are really listed, which must be one more than the number shown
        // before he joined.
        Assert.Equal(before + 1, player.Models.mlGuild.MyGuildMemberList[0].Count);
    }

    [Fact]
    public void WhoFoundsAGuildAndPlaysAloneIsJoinedInTime()
    {
        game.Server.Host.Clock.Skip(2 * 3600);
        // Asks twice but gains one member: it is the time gone by that brings people, and not the
        // number of requests.
        for (var i = 0; i < 2; i++) Ask(master, session => session.On_rq_guild_join_requests());
        Assert.Equal(3, Owls.Members.Count);

        Ask(master, session => session.On_rq_guild_change_info("We hoot.", 1, 0, GuildJoinType.Approval));
        game.Server.Host.Clock.Skip(Weeks.Length);
        Ask(master, session => session.On_rq_guild_join_requests());
        var asking = master.Models.mlGuild.MyGuildRequestJoinMemberList;
        // After a week with approval needed the newcomers only ask, so the guild stays at three
        // and five are waiting.
        Assert.Equal((3, 5), (Owls.Members.Count, asking.Count));
        Ask(master, session => session.On_rq_confirm_join_guild(asking[0].Serial, JoinMemberConfirmType.Approve));
        // The list isn't fetched again; the client takes the approved one out of the same list
        // that the test holds.
        Assert.Equal((4, 4), (Owls.Members.Count, asking.Count));
    }
}
