/*
 * Checks who leads a guild, who has to leave it and what he leaves behind when members stay away,
 * give up their accounts or lose their files. The constructor logs a client in and founds one
 * guild, and the tests fill it with accounts from the storage, invented players or the client's
 * own account. A test then calls GuildAnswers.LookAfter itself, or sends a request or restarts the
 * server, and looks at the guild. The fields hold objects of the first server, so whoever restarts
 * it has to go through game.Server.Storage afterwards.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>Guilds whose members come and go for months.</summary>
public sealed class LastingGuildTests : OnlineTest
{
    readonly OnlineClient client;
    readonly Storage storage;
    readonly Guild owls;

    /// <summary>Somebody who plays and looks on, and a guild that has nobody yet.</summary>
    public LastingGuildTests()
    {
        client = game.Join().Login();
        storage = game.Server.Storage;
        storage.Find(Account.UserId)!.TopStage = 2;
        // The longest absence in the tests is 99 days, so it still begins after this login.
        game.Server.Host.Clock.Skip(100 * 24 * 3600);
        owls = storage.Found();
        (owls.Name, owls.IsOpen) = ("Owls", true);
    }

    /// <summary>
    /// Tells invented members from accounts by their number alone, so accounts that the storage
    /// creates have to lie at 1000 or above.
    /// </summary>
    static bool IsInvented(long user) => user < 1000;

    /// <summary>
    /// Sends a request as the client and lets the game run for a tenth of a second, so that the
    /// answer is in when the test looks.
    /// </summary>
    void Ask(Action<NetworkSession> ask)
    {
        client.Mine(() => ask(client.Session));
        game.Run(0.1f);
    }

    /// <summary>
    /// The extra second puts him just past the full day: with 3 he was last here 259201 seconds
    /// ago. An int chooses this overload and a long the one below, so a user's number has to stay a
    /// long.
    /// </summary>
    long Add(int daysAway = 0)
    {
        var account = storage.Create();
        account.PlayedAt = game.Server.Now - daysAway * 24 * 3600 - 1;
        return Add(account.UserId);
    }

    /// <summary>
    /// The first to enter a guild without a master becomes its master, so the order of calls in a
    /// test decides who leads. Person.Find has to know the user, as its result is used unchecked.
    /// </summary>
    long Add(long user)
    {
        owls.Add(Person.Find(game.Server, user)!, game.Server.Now);
        if (owls.Master == 0) owls.Master = user;
        return user;
    }

    /// <summary>Fills the guild with invented members who are in no other.</summary>
    void FillUp()
    {
        // Whoever sits in another guild is passed over, and once this one is full the rest are
        // too. In an empty guild the first of them becomes master through Add.
        foreach (var player in game.Server.World.InventedPlayers(game.Server.Now))
            if (!owls.IsFull && storage.PeekGuildOf(player.UserId) == null) Add(player.UserId);
    }

    /// <summary>
    /// Each member is a player, one who has only just joined, somebody invented or somebody who has given up his account, then a star for
    /// the master or a plus for a deputy, and the days since he was here.
    /// </summary>
    /// <param name="isFounded">Whether it is a guild of players, one of whom has handed it to somebody invented.</param>
    [Theory]
    [InlineData("gone*0 invented0 player9 player3", 3)]
    [InlineData("gone*0 player3 player+9", 2)]
    [InlineData("gone*0 player3 player+99", 1)]
    [InlineData("gone*0 gone0 player99", 2)]
    [InlineData("gone*0 invented+0 gone0", 0)] // he can still have it back
    [InlineData("player*2 player0", 0)]
    [InlineData("player*4 player0", 1)]
    [InlineData("player*29 player+1 player0", 0)]
    [InlineData("player*29 player+30 invented+0 player1", 3)]
    [InlineData("player*29 newcomer0", 0)]
    [InlineData("player*40 player30", 0)]
    [InlineData("invented*0 player0", 0)]
    [InlineData("invented*0 player0 player+1", 2)]
    [InlineData("invented0 player99", 1)] // the master's file is lost
    [InlineData("invented0 invented+0", 1)]
    [InlineData("invented*0 player0", 1, true)]
    [InlineData("invented*0 player9 player3", 2, true)]
    [InlineData("invented*0 player9 player0 player+3", 3, true)]
    [InlineData("invented*0 player9 newcomer0", 1, true)]
    [InlineData("invented*0 player29 newcomer0", 0, true)]
    [InlineData("invented*0 player29 player9", 2, true)]
    [InlineData("invented*0 newcomer0", 1, true)]
    public void SomebodyWhoPlaysLeads(string members, int leader, bool isFounded = false)
    {
        // This alone sets the founded cases apart: "invented*0 player0" keeps its master without
        // it, and goes to the player with it.
        if (isFounded) owls.KnockedAt = game.Server.Now - 24 * 3600;
        var invented = 0;
        var users = new List<long>();
        // A master who is no member keeps Add from appointing the first one. Where no word has a
        // star he stays, and LookAfter meets a guild whose master is not in it.
        owls.Master = 999;
        foreach (var member in members.Split(' '))
        {
            // Signs are dropped and the digits read as one number, so "player+30" means 30 days.
            var user = Add(int.Parse(string.Concat(member.Where(char.IsDigit))));
            if (member[0] == 'g') storage.Find(user)!.UnregisteredAt = game.Server.Now;
            if (member[0] == 'i')
            {
                // The account just made goes out again and a number from 1 upwards takes its
                // place. As user is a long, this Add takes it for a user and not for days, so the
                // days in an invented word have no effect.
                owls.Forget(user);
                Add(user = ++invented);
            }
            // Zero makes him a member of old; a newcomer keeps the present moment, which Add has
            // passed on.
            if (member[0] != 'n') owls.Find(user)!.JoinedAt = 0;
            users.Add(user);
            if (member.Contains('*')) owls.Master = user;
            if (member.Contains('+')) owls.Deputies.Add(user);
        }
        // With "player*29 player+30 invented+0 player1", for example, neither deputy is chosen,
        // but the plain player at place 3, who was here a day ago.
        new GuildAnswers { Server = game.Server }.LookAfter(owls);
        // Users are kept in the order of the words, so the leader is a place in the string. A
        // master who is no member would give -1.
        Assert.Equal(leader, users.IndexOf(owls.Master));
        // Whoever rises from deputy to master has to drop out of the deputies.
        Assert.DoesNotContain(owls.Master, owls.Deputies);
    }

    /// <summary>He may be a stranger to friends who came after him, and their master only on a journey.</summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(29, false)]
    public void WhoeverStandsInRemovesOthersOnlyOnceTheMasterHardlyComesBack(int daysAway, bool stays)
    {
        // Being the first, he is the master. LookAfter hands the guild to the player who is here
        // after 4 days as after 29; the days decide whether the new master may send the friend
        // away.
        Add(daysAway);
        Add(Account.UserId);
        // Makes him a member of old, whereas the friend joins at this very moment.
        owls.Find(Account.UserId)!.JoinedAt = 0;
        var friend = Add();
        new GuildAnswers { Server = game.Server }.LookAfter(owls);
        Assert.Equal(Account.UserId, owls.Master);
        Ask(session => session.On_rq_kick_guild_member(friend));
        Assert.Equal(stays, owls.Has(friend));
    }

    /// <summary>
    /// Add makes the account the master, and giving it up leaves the guild with nobody to lead it.
    /// The request to join has to hand it over, on the server as well as in the rank the client
    /// sees.
    /// </summary>
    [Fact]
    public void WhoeverJoinsAnAbandonedGuildLeadsIt()
    {
        storage.Find(Add())!.UnregisteredAt = game.Server.Now;
        Ask(session => session.On_rq_join_guild(owls.Serial));
        Assert.Equal(Account.UserId, owls.Master);
        Assert.Equal(K75GuildModel.GuildMemberType.Master, client.Models.mlGuild.MyUserGuildMemberType);
    }

    /// <param name="others">Guilds that were founded earlier, and have their members.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void InventedPlayersLeaveChairsForFriends(int others)
    {
        // The earlier guilds take a player as master and free invented players up to 20 members,
        // so fewer are left for the owls.
        for (; others > 0; others--)
        {
            var other = storage.Found();
            // The assignment inside the argument appoints the new account and passes the same
            // number on to Person.Find.
            other.Add(Person.Find(game.Server, other.Master = storage.Create().UserId)!, game.Server.Now);
            foreach (var player in game.Server.World.InventedPlayers(game.Server.Now))
                if (other.Members.Count < 20 && storage.PeekGuildOf(player.UserId) == null) other.Add(Person.Find(game.Server, player.UserId)!, game.Server.Now);
        }
        Add(Account.UserId);
        // Fourteen looks at twelve hours each make a week, in which more could come than should.
        for (var look = 0; look < 14; look++)
        {
            game.Server.Host.Clock.Skip(12 * 3600);
            Ask(session => session.On_rq_guild_join_requests());
        }
        // A full guild has 30 members, so ten chairs are still free.
        Assert.Equal(20, owls.Members.Count);
    }

    /// <summary>
    /// The owls ask for level 65, so half a day and one look later no invented player may have
    /// given up his place elsewhere for them: the other guilds still count 20.
    /// </summary>
    [Fact]
    public void NobodyLeavesHisGuildForOneThatWouldntTakeHim()
    {
        Add(Account.UserId);
        owls.LeastLevel = 65;
        game.Server.Host.Clock.Skip(12 * 3600);
        Ask(session => session.On_rq_guild_join_requests());
        Assert.All(storage.Guilds.Where(one => one != owls), one => Assert.Equal(20, one.Members.Count));
    }

    [Fact]
    public void TheLastInventedMemberMakesRoomForAPlayerAndHisBlowsStay()
    {
        Account.HeroLevel = 3;
        Add(Account.UserId);
        FillUp();
        // The raid is half over, and members who had joined just now would have dealt no blows in
        // it, as the next test shows. With zero they have been there from its beginning.
        foreach (var member in owls.Members) member.JoinedAt = 0;
        // FillUp adds after the account, so the last member is an invented one.
        var last = owls.Members[^1].UserId;
        owls.RaidLevels = [30, 1, 1];
        owls.Open(1, owls.RaidLevel(RaidRarityType.Rare), CharacterArea.NONE, game.Server.Now - Raid.Length / 2);
        Ask(session => session.On_rq_guildraid_stat());
        var before = client.Models.mlRaid.CurrentRaid.CurrentHP;
        var friend = game.Join().Login();
        friend.Session.On_rq_guildlist(K75GuildModel.GuildListType.Joinable, 0, 100);
        friend.Session.On_rq_join_guild(owls.Serial);
        game.Run(0.1f);
        Assert.Contains(friend.Models.mlGuild.AllGuildList[(int)K75GuildModel.GuildListType.Joinable], guild => guild.Serial == owls.Serial);
        Assert.Equal((owls.Serial, 30, false), (friend.Models.mlGuild.MyGuildSerial, owls.Members.Count, owls.Has(last)));
        Assert.True(owls.OpenRaid!.Damages[last] > 0);
        Ask(session => session.On_rq_guildraid_bosshp());
        // If the blows of the member who left had been taken back, the boss would have more health
        // than before and the ratio would lie above 1.
        Assert.Equal(1, (client.Models.mlRaid.CurrentRaid.CurrentHP / before).ToDouble(), 6);

        // Invented members are swapped for players until nobody is left who could make room. The
        // guild stays at 30, so the next to ask remains without one, which is serial 0.
        while (owls.Members.FindLast(member => IsInvented(member.UserId)) is { } invented)
        {
            owls.Forget(invented.UserId);
            Add();
        }
        var late = game.Join().Login();
        late.Session.On_rq_join_guild(owls.Serial);
        game.Run(0.1f);
        Assert.Equal((0, 30), (late.Models.mlGuild.MyGuildSerial, owls.Members.Count));
    }

    /// <summary>
    /// JoinedAt is left alone here, so the invented players join when the raid is half over, and
    /// the boss still has all his health. A quarter later their blows must show, with a quarter of
    /// the raid still to go.
    /// </summary>
    [Fact]
    public void InventedPlayersWhoJoinDuringARaidBringNoBlowsFromBefore()
    {
        Account.HeroLevel = 3;
        Add(Account.UserId);
        owls.RaidLevels = [30, 1, 1];
        owls.Open(1, owls.RaidLevel(RaidRarityType.Rare), CharacterArea.NONE, game.Server.Now - Raid.Length / 2);
        FillUp();
        Assert.Equal(1, HealthLeft());
        game.Server.Host.Clock.Skip(Raid.Length / 4);
        Assert.InRange(HealthLeft(), 0.01, 0.99);

        // Asks anew at each call, as the client knows no more than the last answer told it.
        double HealthLeft()
        {
            Ask(session => session.On_rq_guildraid_stat());
            return (client.Models.mlRaid.CurrentRaid.CurrentHP / client.Models.mlRaid.CurrentRaid.MaxHP).ToDouble();
        }
    }

    /// <summary>A damaged account may be mended.</summary>
    [Theory]
    [InlineData("given up for a week", false)]
    [InlineData("given up", true)]
    [InlineData("deleted", false)]
    [InlineData("damaged", true)]
    public void WhoIsGoneForGoodLeavesHisGuildAndWhatHeHasBrought(string fate, bool stays)
    {
        // The first Add makes the one who goes the master, so that the second can inherit. The
        // serial is noted because the guild has to be looked up in the new storage after the
        // restart.
        var (guild, user, other) = (owls.Serial, Add(), Add(Account.UserId));
        owls.Asking.Add(user);
        storage.Find(user)!.RebirthPoints = 7;
        // Six days are one short of the week after which he is dropped; the day skipped at the end
        // completes it.
        if (fate.StartsWith("given up")) storage.Find(user)!.UnregisteredAt = game.Server.Now - (fate == "given up" ? 6 : 7) * 24 * 3600;
        storage.Use(owls);
        game.Server.Publish();
        game.Stop();
        // The files change while the server is down, so it meets them when it starts. The pattern
        // also takes names that go on after .json, so that no copy of him is left to read.
        foreach (var file in Directory.GetFiles(game.folder, $"player-{user}.json*"))
            if (fate == "deleted") File.Delete(file);
            else if (fate == "damaged") File.WriteAllText(file, "{");
        game.Restart();
        var kept = game.Server.Storage.PeekGuild(guild)!;
        Assert.Equal((stays, stays), (kept.Has(user), kept.Asking.Contains(user)));
        // His seven points pass to the guild when an account that can still be read is dropped. A
        // deleted file has nothing to hand over.
        Assert.Equal(fate == "given up for a week" ? 7 : 0, kept.PointsOfThoseGone);
        if (fate != "given up") return;
        game.Server.Host.Clock.Skip(24 * 3600);
        game.Run(0.1f);
        Assert.Equal((false, 7, other), (kept.Has(user), kept.PointsOfThoseGone, kept.Master));
    }

    /// <summary>One home could fill all guilds for newcomers in a day, for ever.</summary>
    [Fact]
    public void WhoHasOnlyJoinedMakesRoomAfterAWeekUnlessHeLeadsTheOthers()
    {
        // The two accounts differ in nothing but the lead, which goes to the first. After eight
        // days the storage no longer knows the other, while the master has kept both his account
        // and his guild.
        var (master, other) = (Add(), Add());
        foreach (var user in new[] { master, other }) storage.Find(user)!.GreetedOn = game.Server.Today;
        Add(Account.UserId);
        storage.Use(owls);
        game.Server.Publish();
        game.Server.Host.Clock.Skip(8 * 24 * 3600);
        game.Run(0.1f);
        Assert.Null(storage.Peek(other));
        Assert.Equal([master, Account.UserId], owls.Members.Select(member => member.UserId));
        Assert.Equal(master, owls.Master);
    }

    /// <summary>Each time its date has leapt by a week, as if somebody had put it wrong.</summary>
    [Fact]
    public void WhoeverIsGoneAlsoLeavesAServerThatRunsOnceAWeek()
    {
        var (user, player) = (Add(), client);
        Add(Account.UserId);
        storage.Find(user)!.UnregisteredAt = game.Server.Now;
        // ToArray runs both rounds once and in order before anything is compared. The account that
        // was given up survives the first leap of a week and is gone after the second.
        Assert.Equal([true, false], new[] { 1, 2 }.Select(_ =>
        {
            game.Server.Storage.Find(Account.UserId)!.PlayedAt = game.Server.Now;
            game.Server.Publish();
            game.Server.Host.Clock.Skip(Weeks.Length);
            player = game.Return(player, restart: true);
            return game.Server.Storage.PeekGuild(owls.Serial)!.Has(user);
        }).ToArray());
    }

    /// <summary>
    /// The missing account is both the player's rival and a fighter in the raid, so each of the two
    /// requests comes across somebody who can't be read any more.
    /// </summary>
    [Fact]
    public void NobodyMissesAnOpponentOrAFighterWhoseFileIsDeleted()
    {
        var missing = Add();
        Add(Account.UserId);
        owls.Open(1, owls.RaidLevel(RaidRarityType.Rare), CharacterArea.NONE, game.Server.Now).Damages[missing] = 5;
        Account.HeroLevel = 3;
        Account.Rival = new() { UserId = missing };
        storage.Use(owls);
        game.Server.Publish();
        game.Stop();
        // A lone brace is no valid JSON, so the file is there but can't be loaded.
        foreach (var file in Directory.GetFiles(game.folder, $"player-{missing}.json*")) File.WriteAllText(file, "{");
        game.Restart(client);
        // Whatever the start had to say about the ruined file is dropped, so that the two requests
        // alone are judged.
        game.complaints.Clear();
        Ask(session => session.On_rq_pvp_battle_start());
        Assert.NotEqual(missing, Account.Rival!.UserId);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.True(client.Models.mlRaid.IsRaidOpen);
        Assert.Empty(game.complaints);
    }

    /// <summary>
    /// The guild has no master when FillUp begins, so the first invented player becomes it. As it
    /// is closed, both the account that waits and the client depend on him.
    /// </summary>
    [Fact]
    public void AnInventedMasterStudiesAndLetsInWhoWaits()
    {
        FillUp();
        (owls.IsOpen, owls.PointsOfThoseGone) = (false, 1050);
        owls.Asking.Add(storage.Create().UserId);
        Ask(session => session.On_rq_join_guild(owls.Serial));
        // Two invented members have made room for the two players, so 28 of them are left among
        // the 30.
        Assert.Equal((2, 30, 0), (owls.Members.Count(member => !IsInvented(member.UserId)), owls.Members.Count, owls.Asking.Count));
        // Ten studies for a hundred each, and nothing left for an eleventh.
        Assert.Equal(Enumerable.Repeat(2, 10), Levels());
        // His game may stay open while others win more.
        owls.PointsOfThoseGone = 3000;
        Ask(session => session.On_rq_guild_info(owls.Serial));
        // Ten buffs at level 2 make 20, so a higher sum shows that the new points were spent when
        // the client asked for the guild.
        Assert.True(Levels().Sum() > 20);

        IEnumerable<int> Levels() => client.Models.mlGuild.DicGuildBuffData.Values.Select(buff => buff.CurrentLevel);
    }

    /// <summary>Whoever had made him so strong has left.</summary>
    [Fact]
    public void WhoeverLosesARaidMeetsABossWhomHeCanBeat()
    {
        Account.HeroLevel = 3;
        Add(Account.UserId);
        owls.RaidLevels = [20, 1, 1];
        var raid = owls.Open(1, owls.RaidLevel(RaidRarityType.Rare), CharacterArea.NONE, game.Server.Now);
        // One percent more than the boss at 5 can bear, but too little for the one at 20. The raid
        // is lost, and the level falls from 20 to 5, where these blows would have won.
        raid.Damages[Account.UserId] = 1.01 * Raid.HealthOf(K75TableUtil.Instant.dicRaidLevelData[RaidRarityType.Rare][5]);
        game.Server.Host.Clock.Skip(Raid.Length);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.Equal((false, 5), (raid.IsWon, owls.RaidLevels[0]));
    }
}
