/*
 * Plays guild raids through client requests and checks damage, tickets, pay, levels and time, both
 * in the server's guild and in the client's models. A test gets its guild from JoinOthers, where a
 * raid is open already, or from FoundGuild, where it must still be opened; JoinFounder and
 * OpenForTwo add a second player. The field client says who plays now: Ask, Strike, Fight and
 * Raids follow it, so a test changes players by assigning it. Raids shows only what the client has
 * heard, hence the many requests for guildraid_stat after the clock has moved or somebody else has
 * struck.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Tests.Server;

public sealed class RaidTests : OnlineTest
{
    OnlineClient client;

    public RaidTests()
    {
        client = game.Join().Login();
        Account.HeroLevel = 3;
    }

    K75RaidModel Raids => client.Models.mlRaid;
    /// <summary>
    /// Looks the guild up anew at each use and counts on there being one. Whoever needs a raid
    /// after the player has left must keep it in a variable before.
    /// </summary>
    Guild Guild => game.Server.Storage.FindGuildOf(Account.UserId)!;

    /// <summary>
    /// Sends as the current player and runs a tenth of a second, so that the next line can read the
    /// answer.
    /// </summary>
    void Ask(Action<NetworkSession> ask)
    {
        client.Mine(() => ask(client.Session));
        game.Run(0.1f);
    }

    /// <summary>Joins people who have a raid open already.</summary>
    void JoinOthers()
    {
        Ask(session => session.On_rq_join_guild(1));
        // Fills Raids, without which Strike can't begin: it takes the index from the level table
        // of the current raid.
        Ask(session => session.On_rq_guildraid_stat());
    }

    /// <summary>Founds a guild of one, who has stones for the first raid.</summary>
    void FoundGuild()
    {
        Account.Gain(CurrencyType.PT_DIAMOND, 10_000);
        Ask(session => session.On_rq_create_guild("Owls", "We hoot.", 1, 0, GuildJoinType.Free));
        Ask(session => session.On_rq_guild_info(Guild.Serial));
        Account.Gain(CurrencyType.PT_RAID_STONE1, 6);
        // Brings the guild's store to 66, of which a rare raid takes 60. One donation is therefore
        // good for one raid and not for two.
        Ask(session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Rare, 6));
    }

    /// <summary>Somebody else joins it, and is the one who plays from now on.</summary>
    Account JoinFounder()
    {
        var guild = Guild.Serial;
        // From here on client is the newcomer. A caller who still needs the founder's client must
        // have kept it before the call.
        client = game.Join().Login();
        var member = game.Server.Storage.Find(client.Models.mlAccount.userid)!;
        member.HeroLevel = 3;
        Ask(session => session.On_rq_join_guild(guild));
        Ask(session => session.On_rq_guildraid_stat());
        return member;
    }

    /// <summary>A raid of the founder and of somebody who had joined him before, and who plays from now on.</summary>
    (OnlineClient Master, Account Member) OpenForTwo()
    {
        FoundGuild();
        // A tuple is evaluated from left to right, so client is still the founder's when it is
        // read, and JoinFounder replaces it afterwards.
        var (master, member) = (client, JoinFounder());
        // Goes past Ask, because client is the member by now and only the master may open. The
        // member then asks for himself, so that he knows the raid, too.
        master.Session.On_rq_guildraid_open(RaidRarityType.Rare);
        game.Run(0.1f);
        Ask(session => session.On_rq_guildraid_stat());
        return (master, member);
    }

    /// <summary>
    /// A whole battle, which costs a ticket. The client must know of an open raid before.
    /// </summary>
    void Fight(double damage)
    {
        Strike(damage);
        Ask(session => session.On_rq_guildraid_endbattle());
    }

    /// <summary>Begins a battle, which goes on.</summary>
    void Strike(double damage)
    {
        client.Mine(() => client.Models.mlGame.BattleType = K75BattleType.RaidBattle);
        Ask(session => session.On_rq_guildraid_startbattle(Raids.CurrentRaid.LevelTable!.Index));
        Ask(session => session.On_rq_guildraid_damage(new(damage), 3));
    }

    [Fact]
    public void WhoJoinsAGuildFindsItFighting()
    {
        JoinOthers();
        var raid = Raids.CurrentRaid;
        Assert.True(Raids.IsRaidTimeRemain());
        Assert.Equal((RaidRarityType.Rare, 3), (raid.RarityType, Raids.RaidTicketCount));
        // The others have struck already but not won: some health is gone, and at least three
        // tenths are left.
        Assert.InRange((raid.CurrentHP / raid.MaxHP).ToDouble(), 0.3, 0.99);
        Ask(session => session.On_rq_guildraid_ranking((int)K75RaidModel.RankingListType.Current));
        Assert.True(Raids.GetRanking(K75RaidModel.RankingListType.Current).Count > 3);
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        Assert.Equal("No raid was opened. Only the guild's master and his deputies open raids.", client.Host.GlobalRoot.GetBelow<GenericToast>()?.GetText());
    }

    /// <summary>
    /// Ranks go by damage and not by who struck first: 2e5 is rank 1 for the member, 1e5 is rank 2
    /// for the master. Each asks again before his rank is read, since it comes with the answer.
    /// </summary>
    [Fact]
    public void WhoHasStruckHardestIsTheFirst()
    {
        var (master, _) = OpenForTwo();
        Fight(2e5);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.Equal(1, Raids.CurrentRaid.MyDamageRank);
        client = master;
        Fight(1e5);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.Equal(2, Raids.CurrentRaid.MyDamageRank);
    }

    [Fact]
    public void StonesForTwoRaidsOpenTwo()
    {
        FoundGuild();
        Account.Gain(CurrencyType.PT_RAID_STONE1, 6);
        Ask(session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Rare, 6));
        // Three days, but stones for two raids, so the third request opens nothing. Each raid runs
        // out before the next request, or there would still be one open.
        for (var day = 1; day <= 3; day++)
        {
            Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
            game.Server.Host.Clock.Skip(Raid.Length);
        }
        Assert.Equal(2, Guild.LastRaid!.Number);
    }

    [Fact]
    public void InventedMastersOpenWhatHasWaitedLongest()
    {
        // A high level leaves the invented members more than one kind of raid. With only one, the
        // rarity couldn't change.
        Account.HeroLevel = 300;
        JoinOthers();
        var first = Raids.CurrentRaid.RarityType;
        game.Server.Host.Clock.Skip(24 * 3600);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.True(Raids.IsRaidOpen);
        Assert.NotEqual(first, Raids.CurrentRaid.RarityType);
    }

    [Fact]
    public void ABattleCostsATicketAndConsolesOnce()
    {
        JoinOthers();
        var before = Raids.CurrentRaid.CurrentHP;
        Fight(1e5);
        Assert.Equal((2, 5), (Raids.RaidTicketCount, Raids.RaidLoseReward?.RewardAmount));
        Assert.Equal(1e5, (before - Raids.CurrentRaid.CurrentHP).ToDouble(), 1);
        Ask(session => session.On_rq_guildraid_damage(new(1e5), 3)); // it is over
        Ask(session => session.On_rq_guildraid_endbattle());
        // The late blow and the second end change nothing: the damage is still 1e5 and the coins
        // are still 5.
        Assert.Equal((1e5, 5), (Guild.LastRaid!.Damages[Account.UserId], Account.Has(CurrencyType.PT_GUILD_COIN)));
    }

    /// <summary>Else whoever goes from guild to guild wins four times as many as others.</summary>
    [Fact]
    public void TicketsComeWithTheRaidsOfOnesOwnGuildAndOtherwiseByTheHour()
    {
        JoinOthers();
        // Uses up all three tickets, so that whatever he has in the next guild is new.
        for (var i = 0; i < 3; i++) Fight(1);
        Ask(session => session.On_rq_leave_guild());
        game.Server.Host.Clock.Skip(3600);
        Ask(session => session.On_rq_join_guild(2));
        Ask(session => session.On_rq_guildraid_stat());
        // One hour has passed, so he has one ticket. Joining a guild whose raid is already open
        // doesn't bring the three of its opening.
        Assert.Equal((2, 1), (Guild.Serial, Raids.RaidTicketCount));
        Fight(1);
        game.Server.Host.Clock.Skip(24 * 3600);
        Ask(session => session.On_rq_guildraid_stat());
        // A raid has begun while he was a member, and that gives 3, not one for each of the 24
        // hours.
        Assert.Equal(3, Raids.RaidTicketCount);
    }

    [Fact]
    public void TheLastBlowPaysAllWhoHaveStruck()
    {
        FoundGuild();
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        // Neither a blow that is no number nor a negative one may wound or heal the boss: his
        // health is still whole after both.
        Fight(double.NaN);
        Fight(-5);
        Assert.Equal(1, (Raids.CurrentRaid.CurrentHP / Raids.CurrentRaid.MaxHP).ToDouble());
        Fight(1e300);
        Assert.True(Raids.IsRaidWin);
        // He was no match for them, and the next one has twice his health.
        Assert.Equal((false, 5), (Raids.IsRaidOpen, Raids.CurrentRaid.LevelTable!.RaidLevel));
        Assert.Equal([(MailType.MSGTYPE_PROPERTY, 100), (MailType.MSGTYPE_CHARACTER_SOUL, 3)], Account.Mailbox.Where(mail => mail.Message == "mail.raid").Select(mail => (mail.Kind, mail.Amount)));
        Ask(session => session.On_rq_guild_chat_list(0));
        Assert.Equal(["[2db0f4]The Rare raid is open.", "[2db0f4]The Rare raid is won!"], client.Models.mlGuild.GuildChatAllDataList.Select(line => line.Message).TakeLast(2));
        // He rests now.
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        Assert.False(Raids.IsRaidOpen);
    }

    /// <summary>Nobody is always there as his guild opens one.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)] // the next one opens in the same second, and isn't dated back
    public void WhoeverComesHoursLaterHasTheTicketsOfHisFriend(bool isFounded, bool isLastWon)
    {
        if (isFounded) FoundGuild(); else JoinOthers();
        var (friend, late) = (client, JoinFounder());
        game.Leave(client);
        client = friend;
        late.HeroLevel = 15; // or there is only one kind for them
        game.Server.Host.Clock.Skip(24 * 3600);
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare)); // invented masters do that by themselves
        // Somebody unknown has done more than enough damage. The raid isn't won until somebody
        // looks, which the first call of Tickets does.
        if (isLastWon) Guild.OpenRaid!.Damages[987_654] = 1e300;
        Assert.Equal(3, Tickets());
        if (isFounded) late.RaidTickets = new(); // earlier servers gave nobody any before he looked
        game.Server.Host.Clock.Skip(5 * 3600);
        // 3 at the opening and one for each of 5 hours make 8. The one who was away must find the
        // same number below.
        Assert.Equal(8, Tickets());
        client = game.Join();
        // Gives the fresh client the session of the absent player, so that Login brings him back
        // and doesn't make a new account.
        client.Mine(() => K75NetData.Instant).RegisterSessionID(late.SessionId);
        client.Login();
        Assert.Equal(8, Tickets());

        int Tickets()
        {
            Ask(session => session.On_rq_guildraid_stat());
            return Raids.RaidTicketCount;
        }
    }

    /// <summary>Both come once a day, at slightly different times, and only the master may open raids.</summary>
    [Fact]
    public void FriendsAnHourApartArePaidForMostRaids()
    {
        FoundGuild();
        var (master, founder) = (client, Account);
        founder.Gain(CurrencyType.PT_RAID_STONE1, 100);
        Ask(session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Rare, 100));
        var member = JoinFounder();
        var friend = client;
        var (evening, days) = (game.Server.Now, 14);
        for (var day = 0; day < days; day++, evening += 24 * 3600)
            foreach (var (player, hour) in new[] { (friend, 1), (master, 2) })
            {
                client = player;
                // Skips from now to the planned moment, so the time that battles take doesn't add
                // up over the days. On day 1, for example, the friend comes 24 + 1 hours less 20
                // minutes after the start.
                game.Server.Host.Clock.Skip(evening + hour * 3600 + 60 * new[] { 0, -20, 20, -10 }[day % 4] - game.Server.Now);
                Ask(session => session.On_rq_guildraid_stat());
                if (!Raids.IsRaidOpen) Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
                // Ends when the tickets are spent or the raid is over. The request inside brings
                // both up to date, or the loop would go by old numbers.
                while (Raids is { IsRaidOpen: true, RaidTicketCount: > 0 })
                {
                    Fight(2.5e6); // what a beginner does
                    Ask(session => session.On_rq_guildraid_stat());
                }
            }
        // A won raid sends one mail of this kind, so counting these counts raids. Three of the 14
        // days may fail, which allows 11 to 14.
        Assert.All([founder, member], one => Assert.InRange(one.Mailbox.Count(mail => mail is { Message: "mail.raid", Kind: MailType.MSGTYPE_CHARACTER_SOUL }), days - 3, days));
    }

    /// <summary>
    /// After 22 hours the level rises from 10 to 11. After 23 the raid can still be won, but the
    /// level stays at 10.
    /// </summary>
    [Theory]
    [InlineData(22, 11)]
    [InlineData(23, 10)]
    public void OnlyABossWhoFellSoonIsFollowedByAStrongerOne(int hours, int next)
    {
        FoundGuild();
        Guild.RaidLevels = [10, 1, 1];
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        game.Server.Host.Clock.Skip(hours * 3600);
        Fight(1e300);
        Assert.Equal((true, next), (Guild.LastRaid!.IsWon, Guild.RaidLevels[0]));
    }

    /// <summary>Its invented members come in any case, and do little.</summary>
    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 1)]
    public void ABossWhomNobodyHadTimeForWaits(bool isStruck, int level)
    {
        FoundGuild();
        Guild.RaidLevels = [5, 1, 1];
        Guild.Add(Person.Find(game.Server, 1)!, game.Server.Now);
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        Guild.OpenRaid!.Damages[2] = 1; // somebody invented who has made room
        if (isStruck) Fight(1);
        game.Server.Host.Clock.Skip(Raid.Length);
        Ask(session => session.On_rq_guildraid_stat());
        // The boss falls back from 5 to 1 only if a player has struck him in vain, be it with a
        // damage of 1. The blow of the invented one doesn't count for that, so otherwise he waits
        // at 5.
        Assert.Equal((false, level), (Guild.LastRaid!.IsWon, Guild.RaidLevels[0]));
    }

    /// <summary>He would end it with one blow, and be the only one whom it pays.</summary>
    [Fact]
    public void WhoJoinsDuringARaidWaitsForTheNext()
    {
        FoundGuild();
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        game.Server.Host.Clock.Skip(60);
        var (raid, newcomer) = (Guild.OpenRaid!, JoinFounder());
        // Enough to win at once, so the raid that is still open below proves that the blow never
        // counted.
        Fight(1e300);
        Assert.Equal("The battle didn't begin. This raid began before you came. The next one is yours, too.", client.Host.GlobalRoot.GetBelow<GenericToast>()?.GetText());
        var diamonds = newcomer.Money[CurrencyType.PT_DIAMOND] = 1000;
        Ask(session => session.On_rq_guildraid_buyticket());
        Assert.Equal((true, diamonds), (raid.IsOpen, newcomer.Has(CurrencyType.PT_DIAMOND)));
    }

    /// <summary>Also for raids that the guild has forgotten by then.</summary>
    [Fact]
    public void WhoHasStruckIsPaidWhereverHeIs()
    {
        var (master, member) = OpenForTwo();
        member.TopStage = 2;
        Fight(1e5);
        game.Leave(client);
        client = master;
        Fight(1e300);
        // Twelve more raids, all won without the member. He struck only in the first, so exactly
        // its two rewards, 100 and 3, may wait for him at the end.
        for (var i = 0; i < 12; i++)
        {
            game.Server.Host.Clock.Skip(24 * 3600);
            Account.Gain(CurrencyType.PT_RAID_STONE1, 6);
            Ask(session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Rare, 6));
            Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
            Fight(1e300);
        }
        Ask(session => session.On_rq_kick_guild_member(member.UserId));
        Assert.Equal((51, 1), (Guild.RaidLevels[0], Guild.Members.Count));

        client = game.Join();
        client.Mine(() => K75NetData.Instant).RegisterSessionID(member.SessionId);
        client.Login();
        Ask(session => session.On_rq_mail_list());
        Assert.Equal([100, 3], client.Models.mlMail.Mails.Select(mail => mail.amount));
    }

    /// <summary>The others win it by themselves, and no player is left among them who would look.</summary>
    [Fact]
    public void WhoHasStruckIsPaidAlsoByAGuildThatNobodyLooksAfter()
    {
        JoinOthers();
        Fight(1e5);
        // Kept before he leaves, because Guild finds nothing afterwards.
        var raid = Guild.OpenRaid!;
        Ask(session => session.On_rq_leave_guild());
        raid.Damages[987_654] = 1e300;
        // He asks without having a guild, and even that must end the raid he left behind and pay
        // him.
        Ask(session => session.On_rq_guildraid_stat());
        Assert.Equal(2, Account.Mailbox.Count(mail => mail.Message == "mail.raid"));
    }

    /// <summary>He has paid a ticket, too.</summary>
    [Fact]
    public void WhoIsOnHisWayWhenTheBossFallsIsPaid()
    {
        var (master, member) = OpenForTwo();
        // He has begun but not struck, so no damage of his is on record. The battle he has begun
        // must be enough for both mails.
        Ask(session => session.On_rq_guildraid_startbattle(Raids.CurrentRaid.LevelTable!.Index));
        client = master;
        Fight(1e300);
        Assert.Equal(2, member.Mailbox.Count(mail => mail.Message == "mail.raid"));
    }

    [Fact]
    public void WhoFightsWithoutALineLearnsThatTheSameBossStandsThereAnew()
    {
        var (master, member) = OpenForTwo();
        var fighter = client;
        Strike(1e5);
        var fought = fighter.Models.mlRaid.Fought;
        // A paused client hears nothing of the week that follows, and still believes in its battle
        // when it goes on.
        fighter.Host.SetPaused(true);
        game.Type($"drop {member.UserId}");
        client = master;
        game.Server.Host.Clock.Skip(7 * 24 * 3600);
        game.Server.Storage.Find(master.Models.mlAccount.userid)!.Gain(CurrencyType.PT_RAID_STONE1, 6);
        Ask(session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Rare, 6));
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        // The new raid has the same index as the one he fought, so the index alone can't tell them
        // apart. His battle must end as not won all the same.
        Assert.Equal((true, fought!.Index), (Raids.IsRaidOpen, Raids.CurrentRaid.LevelTable!.Index));
        // Listens before the client goes on, or the answer could pass unseen.
        var ends = fighter.Collect<rs_guildraid_endbattle>();
        fighter.Host.SetPaused(false);
        game.Until(() => ends.Count > 0);
        Assert.Equal(0, ends[0].iswin);
    }

    /// <summary>It breaks before the server hears of the blow, or before the player hears of its answer. He may be back in the lobby by then.</summary>
    [Theory]
    [InlineData(false, K75BattleType.RaidBattle)]
    [InlineData(false, K75BattleType.MainBattle)]
    [InlineData(true, K75BattleType.RaidBattle)]
    public void TheLastBlowWinsAlsoIfTheLineBreaksWithIt(bool isHeard, K75BattleType then)
    {
        FoundGuild();
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        Strike(1e5);
        game.Type("late 5");
        client.Mine(() => Raids.EndBattle(hasFallen: true));
        // With this step the server has the blow and only its answer is lost. Without it the
        // client has to tell of the blow again after the restart.
        if (isHeard) game.Run(0.1f);
        client.Mine(() => client.Models.mlGame.BattleType = then);
        game.Restart(client);
        game.Run(0.5f);
        Assert.True(Guild.LastRaid!.IsWon);
        // If the server had heard of the blow, it is enough that the client learns that the raid
        // is over. Otherwise it must also see the win.
        Assert.Equal((false, true), (Raids.IsRaidOpen, Raids.IsRaidWin || isHeard));
        // Two mails are the pay of one win, so a blow that is told twice isn't paid twice.
        Assert.Equal(2, Account.Mailbox.Count(mail => mail.Message == "mail.raid"));
    }

    /// <summary>His last report is of the battle before.</summary>
    [Theory]
    [InlineData(K75BattleType.RaidBattle)]
    [InlineData(K75BattleType.MainBattle)]
    public void ALineThatBreaksAtTheNextDoorCostsNoTicket(K75BattleType then)
    {
        FoundGuild();
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        Strike(1e5);
        game.Type("late 5");
        client.Mine(() =>
        {
            K75Character hero = new(K75EntityManager.Instant);
            (hero.CharAttr.charData, hero.CharAttr.myChar) = (client.Models.mlCharacter.heroCharData, true);
            // Strikes through the client's own event and not by a request, so the client has
            // damage to report when its battle ends. All of this happens in one go, without the
            // game running in between.
            K75UIActionManager.Instant.damage_action_event.Call(hero, new(hero, hero, default, new(1e5), false, default));
            Raids.EndBattle();
            client.Models.mlGame.BattleType = then;
        });
        Ask(session => session.On_rq_guildraid_startbattle(Raids.CurrentRaid.LevelTable!.Index));
        game.Restart(client);
        game.Run(0.5f);
        // 1e5 from Strike and 1e5 from the last report. Two of three tickets are left, so only the
        // first battle has cost one.
        Assert.Equal((2e5, 2), (Guild.LastRaid!.Damages[Account.UserId], Raids.RaidTicketCount));
    }

    [Fact]
    public void ABattleThatNeverEndedIsPaidBeforeTheNextOrWithTheRaid()
    {
        FoundGuild();
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        for (var i = 0; i < 2; i++)
        {
            Strike(1e5);
            client = game.Return(client);
            // In the first round nothing is paid yet, 5 * 0. In the second the new battle has
            // closed the one before, 5 * 1. The last is paid when the raid's time is over.
            Assert.Equal(5 * i, Account.Has(CurrencyType.PT_GUILD_COIN)); // it may go on
            Ask(session => session.On_rq_guildraid_stat());
        }
        game.Server.Host.Clock.Skip(Raid.Length);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.Equal(10, Account.Has(CurrencyType.PT_GUILD_COIN));
    }

    [Fact]
    public void NewsOfAnOpenRaidSayMoreThanThatItIsOpen()
    {
        FoundGuild();
        // Opened on the server past all requests, so the client has only the chat line to go by
        // and must find out the remaining time from there.
        Guild.Open(1, Guild.RaidLevel(RaidRarityType.Rare), CharacterArea.NONE, game.Server.Now);
        client.Hear(new rs_send_chat { chatSerial = 99, intArgs = [0, 0], strArgs = ["", "260000//260204"] });
        game.Run(0.2f);
        Assert.True(Raids.IsRaidTimeRemain());
    }

    [Fact]
    public void EachBossIsRememberedHoweverOftenTheOthersCome()
    {
        FoundGuild();
        // One Legend comes first and 20 Epics after it. The Legend must still have its ranking at
        // the end, and the last raid's number is 20 and not 21, because each rarity counts its
        // own.
        foreach (var rarity in (RaidRarityType[])[RaidRarityType.Legend, .. Enumerable.Repeat(RaidRarityType.Epic, 20)])
            Guild.Open(1, Guild.RaidLevel(rarity), CharacterArea.NONE, game.Server.Now).Damages[Account.UserId] = 5;
        Ask(session => session.On_rq_guildraid_ranking((int)K75RaidModel.RankingListType.Legendary));
        Assert.Single(Raids.GetRanking(K75RaidModel.RankingListType.Legendary));
        Assert.Equal(20, Guild.LastRaid!.Number);
    }

    /// <summary>The last battle was won, but not this one.</summary>
    [Fact]
    public void ALineThatComesBackLeavesTheNextBossWhole()
    {
        FoundGuild();
        Account.HeroLevel = 8;
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        Fight(1e300);
        client.Mine(() => client.Models.mlGame.BattleType = K75BattleType.MainBattle);
        Account.Gain(CurrencyType.PT_RAID_STONE2, 10);
        Ask(session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Epic, 10));
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Epic));
        // The client has a won battle behind it when the line breaks. If that win were told again
        // after the login, it would hit the Epic boss, so his full health is the proof.
        game.Type("drop all");
        game.Run(1);
        game.Until(() => client.Session.GetLoginComplete, 60);
        game.Run(1);
        Assert.Equal((RaidRarityType.Epic, 1), (Raids.CurrentRaid.RarityType, (Raids.CurrentRaid.CurrentHP / Raids.CurrentRaid.MaxHP).ToDouble()));
    }

    [Fact]
    public void TheBossDoesntRecoverWhenAMemberLeaves()
    {
        JoinOthers();
        var before = Raids.CurrentRaid.CurrentHP;
        Guild.OpenRaid!.Damages[987_654] = 1e5; // by somebody who is no longer there
        Ask(session => session.On_rq_guildraid_bosshp());
        // Health is what all recorded damage leaves, whether or not the one who did it is still a
        // member.
        Assert.Equal(1e5, (before - Raids.CurrentRaid.CurrentHP).ToDouble(), 1);
    }

    [Fact]
    public void ARaidOpenedOnAWrongDateEndsAsAnyOther()
    {
        const int years = 100 * Weeks.Length;
        FoundGuild();
        // ShiftDate moves the date without any time passing, unlike Skip. Once the date is right
        // again, the opening lies far in the future, and yet the raid must end after Raid.Length.
        game.Server.Host.Clock.ShiftDate(years);
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        game.Server.Host.Clock.ShiftDate(-years);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.True(Raids.IsRaidOpen);
        game.Server.Host.Clock.Skip(Raid.Length);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.False(Raids.IsRaidOpen);
        Assert.Equal(0, Raids.CurrentRaid.RemainingOpenTime);
    }

    /// <summary>Somebody looks at it in the minute in which the date is half a day ahead.</summary>
    [Fact]
    public void ARaidGoesOnThatOnlyAWrongDateHasEnded()
    {
        FoundGuild();
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        game.Server.Host.Clock.Skip(10 * 3600);
        game.Server.Host.Clock.ShiftDate(Raid.Length);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.False(Raids.IsRaidOpen);
        game.Server.Host.Clock.ShiftDate(-Raid.Length);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.True(Raids.IsRaidOpen);
        // Ten hours have really passed, and the requests took a moment more, so slightly less than
        // Raid.Length - 10 hours is left. The shifted date has taken nothing away.
        Assert.InRange(Raids.CurrentRaid.RemainingOpenTime, Raid.Length - 11 * 3600, Raid.Length - 10 * 3600);
    }

    /// <summary>Its players have read that the boss got away, and may open the next.</summary>
    [Fact]
    public void ARaidThatAnEarlierServerHasEndedStaysOver()
    {
        FoundGuild();
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        // Writes an end into the record though the raid could have gone on longer. Two hours after
        // that end it must still hold.
        Guild.LastRaid!.EndedAt = Guild.LastRaid.OpenedAt + 20 * 3600;
        game.Server.Host.Clock.Skip(22 * 3600);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.False(Raids.IsRaidOpen);
    }

    [Fact]
    public void ARaidThatNobodyLooksAfterIsLostInTime()
    {
        FoundGuild();
        Assert.Equal(66, client.Models.mlGuild.MyGuild!.RaidStoneAmounts[0]);
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        Assert.Equal(6, client.Models.mlGuild.MyGuild!.RaidStoneAmounts[0]);
        game.Server.Host.Clock.Skip(2 * 3600);
        Ask(session => session.On_rq_guildraid_tickettimer());
        // Three from the opening and one for each of two hours.
        Assert.Equal(5, Raids.RaidTicketCount);
        game.Server.Host.Clock.Skip(24 * 3600);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.Equal((false, false, 1), (Raids.IsRaidOpen, Raids.IsRaidWin, Raids.RaidInfos[0].LevelTable!.RaidLevel));
    }

    /// <summary>He has all tickets by then, so the client asks for nothing else.</summary>
    [Fact]
    public void WhoeverJustWatchesLearnsThatTheTimeIsOver()
    {
        FoundGuild();
        Ask(session => session.On_rq_guildraid_open(RaidRarityType.Rare));
        for (var half = 0; half < 2; half++)
        {
            // Also asked after the first half, so the raid may not end too early. Only the
            // client's own requests can bring it the news, as the test sends none.
            Assert.True(Raids.IsRaidOpen);
            game.Skip(Raid.Length / 2);
            game.Run(3);
        }
        Assert.False(Raids.IsRaidOpen);
    }

    [Fact]
    public void UpgradesCostThePointsThatBlowsHaveEarned()
    {
        JoinOthers();
        client.Mine(() => client.Models.mlGame.BattleType = K75BattleType.RaidBattle);
        Ask(session => session.On_rq_guildraid_startbattle(Raids.CurrentRaid.LevelTable!.Index));
        Ask(session => session.On_rq_guildraid_enchant(0)); // he has no point
        Assert.Equal(1, Raids.UpgradeMultipliers[0]);
        // Ten tenths fill the gauge once and give one point. The upgrade below takes it and raises
        // the factor from 1 to 1.15.
        for (var i = 0; i < 10; i++) Ask(session => session.On_rq_guildraid_add_enchantgauge(0.1f));
        Assert.Equal(1, Raids.UpgradePoint);
        Ask(session => session.On_rq_guildraid_enchant(0)); // the first never fails
        Assert.Equal((0, 1.15f), (Raids.UpgradePoint, Raids.UpgradeMultipliers[0]));
    }

    /// <summary>For a day after it was bought.</summary>
    [Theory]
    [InlineData(3600, 2)]
    [InlineData(25 * 3600, 1)]
    public void FeverDoublesTheStonesOfDungeons(int secondsAfter, int stones)
    {
        // Comes first, so that the settings changed in the next line are those of the server.
        game.Server.Host.Enter();
        K75PAM.Instant.RaidStoneRareDropRatio = 10_000;
        Account.Purchases[Products.StoneFever] = new() { Count = 1, At = game.Server.Now - secondsAfter };
        Ask(session => session.On_rq_dungeon_start(3, 1));
        Ask(session => session.On_rq_dungeon_end_Ref(DungeonType.NORMAL, 3, 1, isWin: true));
        Assert.Equal((stones, stones), (Account.Has(CurrencyType.PT_RAID_STONE1), client.Models.mlMoney.GetValue(CurrencyType.PT_RAID_STONE1)));
    }

    [Fact]
    public void TheDecksAreKept()
    {
        Ask(session => session.On_rq_guildraid_mydeckinfo());
        Assert.Equal(5, Raids.Deck.Count); // those who fight anyway
        client.Mine(() => Raids.ChangeDeck(null, Raids.Deck[0]));
        client.Mine(() => Raids.ChangeDeckSlot(2));
        // A copy, because each call takes a knight out of the deck. Slot 0 has lost one of five
        // and keeps 4, slot 2 has lost two and keeps 3.
        foreach (var knight in Raids.Deck.Take(2).ToList()) client.Mine(() => Raids.ChangeDeck(null, knight));
        game.Run(0.1f);
        Assert.Equal((2, 4, 3), (Account.RaidDecks.Active, Account.RaidDecks.Slots[0].Count, Account.RaidDecks.Slots[2].Count));
        // First a knight whom the account doesn't have, then no knight at all: neither request may
        // replace the three that are kept.
        Ask(session => session.On_rq_guildraid_set_userdeckinfo(2, 99999));
        Ask(session => session.On_rq_guildraid_set_userdeckinfo(2));
        Assert.Equal(3, Account.RaidDecks.Slots[2].Count);
    }
}
