/*
 * Plays on servers whose date is wrong for a while, and checks that rewards, waiting times, guilds
 * and places come out as with a right one. Skip lets time pass on a running server, ShiftDate
 * changes its date, and game.Step moves the clock while the server is stopped. Most tests do
 * something on the wrong date, put it right, let the client return, and count the answers or read
 * the account. Answers are gathered by Collect before the request is sent, and game.Run then lets
 * both pass.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Tests.Server;

/// <summary>Somebody plays while his computer has a wrong date, and puts it right later.</summary>
public sealed class WrongDateTests : OnlineTest
{
    /// <summary>
    /// In seconds. A year has 365 days here, so the 26 years used below are 819,936,000 seconds,
    /// which still fits an int.
    /// </summary>
    const int Day = 24 * 3600, Year = 365 * Day;

    void Skip(double seconds) => game.Server.Host.Clock.Skip(seconds);

    /// <summary>Somebody plays for an hour a week, and takes what he is offered.</summary>
    /// <param name="pause">Days that he once stays away.</param>
    /// <param name="wrong">Days by which the date is ahead as he comes back then. It is put right a minute later.</param>
    /// <param name="stands">Whether the clock stands still while the computer is off, and is put right then each time.</param>
    [Theory]
    [InlineData(7, 0, true)]
    [InlineData(7, 28, false)]
    [InlineData(70, 0, false)]
    public void WhoComesOnceAWeekIsPaidForEachAndGetsAllLetters(int pause, int wrong, bool stands)
    {
        var letters = CShop_Manager.Instance.GetInfo(Products.DailyDiamonds)!;
        // ahead is the error of the last visit, fought the weeks in which he played, bought the
        // number of times he took the letters, and came what arrived: duel, tower and guild
        // rewards, then letters.
        var (client, ahead, fought, bought, came) = (game.Join().Login(), 0, new HashSet<long>(), 0, new int[4]);
        client.Session.On_rq_join_guild(1);
        game.Run(0.1f);
        Play();
        // Five visits, of which the third comes after the pause. The other four are a week apart,
        // which makes the 28 days in the sum below.
        for (var visit = 1; visit < 6; visit++) ComeBack(visit == 3 ? pause : 7, visit == 3 ? wrong : 0, Play);
        ComeBack(35, 0, Take);
        Skip(Day); // the date has held
        Take();
        Take();
        // Duels and tower pay for weeks with a fight, the guild for every week gone by: (28 + 7 +
        // 35) / 7 = 10, or 19 with a pause of 70 days. Equality finds a reward paid twice as well
        // as one that is lost.
        Assert.Equal([fought.Count, fought.Count, (28 + pause + 35) / 7, letters.GoodsEffectiveDate * bought], came);

        void ComeBack(int days, int wrong, Action play)
        {
            // Read before the client leaves, since the new client is given this session to come
            // back to the same account.
            var session = Account.SessionId;
            game.Leave(client);
            game.Stop();
            // A clock that stood still is behind by just the days he was away. On the first visit
            // the step is 7 - 7 - 0 = 0.
            if (stands) wrong = -days;
            // Takes the last error back and adds the new one, so the steps sum up to the true days
            // plus the present error. A visit 28 days ahead steps 7 + 28 = 35, and the next 7 - 28
            // = -21, together the 14 days of two weeks.
            game.Step((days + wrong - ahead) * Day);
            ahead = wrong;
            game.Restart();
            client = game.Join();
            client.Mine(() => K75NetData.Instant).RegisterSessionID(session);
            client.Login();
            play();
            Skip(60);
            // Puts the date right while the server runs. He plays before and after it, so one
            // visit may touch two different weeks.
            ShiftDate(-wrong * Day);
            play();
            Skip(3600);
        }

        void Play()
        {
            // First takes what earlier weeks have brought, before new deeds are added.
            Take();
            Serve<ShopAnswers>(shop =>
            {
                Account.AddDuel(isWin: true, game.Server.Now);
                Account.TowerSeason.Current(game.Server.Now).Points += 100;
                Account.RebirthSeason.Current(game.Server.Now).Points += 100;
                Account.PlayedAt = game.Server.Now;
                // A set, as he plays twice a visit and a week is paid once however often he fights
                // in it.
                fought.Add(game.Server.Week);
                // While an earlier purchase still counts he buys nothing, so bought grows only
                // with letters that are really due.
                if (Account.TimesBought(letters, game.Server.Now) > 0) return;
                bought++;
                shop.HandOver(letters);
            });
        }

        void Take()
        {
            var (duels, tower, guild) = (client.Collect<rs_pvp_confirm_weekresult>(), client.Collect<rs_dst_confirm_weekresult>(), client.Collect<rs_gd_confirm_week_result>());
            client.Session.On_rq_pvp_confirm_weekresult();
            client.Session.On_rq_dst_confirm_weekresult();
            client.Session.On_rq_guild_confirm_week_result();
            game.Run(0.1f);
            came[0] += duels.Count(answer => answer.result == 0);
            came[1] += tower.Count(answer => answer.result == 0);
            // Guild pay may arrive as an answer or as coins by mail, so both are counted.
            came[2] += guild.Count(answer => answer.result == 0) + Account.Mailbox.Count(mail => mail is { What: (int)CurrencyType.PT_GUILD_COIN } && mail.Message.StartsWith("mail.week", StringComparison.Ordinal));
            came[3] += Account.Mailbox.Count(mail => mail.Message.StartsWith("mail.letter", StringComparison.Ordinal));
            // Emptied after counting, or the next Take would count the same mail again.
            Serve<MailAnswers>(_ => Account.Mailbox.Clear());
        }
    }

    [Theory]
    [InlineData(-26 * Year)] // an empty battery
    [InlineData(Year)]
    public void WhoBeginsOnAWrongDateMeetsTheSamePlayersAsAnybody(int seconds)
    {
        using var usual = new OnlineGame();
        // A second server with a right date shows what a new player should meet.
        var expected = Stages(usual, usual.Join().Login());
        ShiftDate(seconds);
        // Only the first login falls on the wrong date. It is put right before the list is asked
        // for, so a difference can come only from what was fixed at the beginning.
        var client = game.Join().Login();
        ShiftDate(-seconds);
        Assert.All(Stages(game, client).Zip(expected), pair => Assert.InRange(pair.First, pair.Second - 1, pair.Second + 1));

        static List<long> Stages(OnlineGame game, OnlineClient client)
        {
            game.Run(0.1f);
            // Both players let a day pass before they ask, so the lists are compared at the same
            // age.
            game.Server.Host.Clock.Skip(Day);
            var lists = client.Collect<rs_stageranklist>();
            client.Session.On_rq_stage_rank_list(0);
            game.Run(0.1f);
            return lists.Single().rankScore;
        }
    }

    /// <summary>There are a thousand weeks between the two dates.</summary>
    [Fact]
    public void AServerThatBeganWithAnEmptyBatteryWritesDownNoWeeksFromBeforeItWas()
    {
        ShiftDate(-26 * Year);
        game.Join().Login();
        // A duel is entered on the old date, so there is something that could be carried through
        // the weeks up to now.
        Serve<DuelAnswers>(_ => Account.AddDuel(isWin: true, game.Server.Now));
        Serve<DuelAnswers>(_ => Account.PlayedAt = game.Server.Now);
        ShiftDate(26 * Year);
        Skip(Day);
        game.Run(0.1f);
        // 26 years are 9490 days, or about 1355 weeks. A file for each would show here, while one
        // or two are what the present allows.
        Assert.InRange(Directory.GetFiles(game.folder, "week-*.json").Length, 1, 2);
    }

    /// <summary>Neither are the years since then paid, nor is the night before lost.</summary>
    [Fact]
    public void AnEmptyBatteryMovesNothingOfWhoHasPlayedBefore()
    {
        var client = game.Join().Login();
        (Account.Production, Account.PlayedAt, Account.GuildCoinsAt) = (1e-290, game.Server.Now, game.Server.Now);
        client.Session.On_rq_guildcoin_cooltime();
        game.Run(0.1f);
        Skip(-26 * Year);
        client = game.Return(client, restart: true);
        // The date is now 26 years before the moment the coins were counted from, and the wait
        // must still be what is left of a day and not years.
        Assert.InRange(Wait(), 19 * 3600, 20 * 3600);
        Skip(600);
        ShiftDate(26 * Year);
        client = game.Return(client);
        // Ten minutes were skipped since he was last here, so he is paid for about 600 seconds and
        // not for the 26 years by which the date jumped.
        Assert.InRange(client.Models.mlGame.OfflineRewardInfoData.progresstime, 600, 605);
        Assert.InRange(Wait(), 19 * 3600, 20 * 3600);

        int Wait()
        {
            var answers = client.Collect<rs_guildcoin_cooltime>();
            client.Session.On_rq_guildcoin_cooltime();
            game.Run(0.1f);
            return answers.Single().remaintime;
        }
    }

    /// <summary>Else he would wait for that date to come.</summary>
    [Fact]
    public void WhoOncePlayedWithAWrongDateGoesOnAsUsual()
    {
        var client = game.Join().Login();
        var summon = CSummonData_Manager.Instance.GetInfoList().First(row => row.IsFreeAtTimes);
        ShiftDate(10 * Year);
        // The free summon and the attendance are both noted with a date ten years ahead.
        client.Session.On_rq_summon_buy(summon.Index);
        client.Session.On_rq_collect_attendance();
        game.Run(0.1f);
        ShiftDate(-10 * Year);
        client = game.Return(client);
        // The wait that began ten years ahead must have shrunk to at most a day once the date is
        // right.
        Assert.InRange(Account.SummonWaits[summon.Index].Left(game.Server.Now), 1, Day);
        Assert.Equal(1, Account.DaysAttended);
        // One true day later the next attendance counts, though the first was noted for a day far
        // in the future.
        Skip(Day);
        client.Session.On_rq_collect_attendance();
        game.Run(0.1f);
        Assert.Equal(2, Account.DaysAttended);
    }

    /// <summary>Neither never, nor over and over.</summary>
    [Fact]
    public void WeeksAreRewardedOnceAlsoAfterAWrongDate()
    {
        // A hundred whole weeks, so the shift changes the week but not the place within it.
        const int years = 100 * Weeks.Length;
        var client = game.Join().Login();
        ShiftDate(years);
        Play();
        Assert.Equal((1, 1), RewardsAfter(Weeks.Length));
        // A week has also passed by Skip, so taking back both leads to the date of the beginning,
        // a hundred and one weeks earlier.
        ShiftDate(-years - Weeks.Length);
        client = game.Return(client);
        Play();
        // The week he has just played in isn't over, and the one already paid on the wrong date
        // isn't paid again.
        Assert.Equal((0, 0), RewardsAfter(0));
        Assert.Equal((1, 1), RewardsAfter(Weeks.Length));
        // Coming back must not bring the same week's reward a second time either.
        client = game.Return(client);
        Assert.Equal((0, 0), RewardsAfter(0));

        void Play()
        {
            Account.TowerSeason.Current(game.Server.Now).Points += 100;
            Account.AddDuel(isWin: true, game.Server.Now);
        }

        (int Tower, int Duels) RewardsAfter(int seconds)
        {
            // Time passes before Collect, so only answers to the two requests below are counted.
            // With 0 seconds it merely asks again.
            Skip(seconds);
            var (tower, duels) = (client.Collect<rs_dst_confirm_weekresult>(), client.Collect<rs_pvp_confirm_weekresult>());
            client.Session.On_rq_dst_confirm_weekresult();
            client.Session.On_rq_pvp_confirm_weekresult();
            game.Run(0.1f);
            return (tower.Count(answer => answer.result == 0), duels.Count(answer => answer.result == 0));
        }
    }

    /// <summary>A member logs in during that minute. Another one has given his account up, which he may have back for a week.</summary>
    /// <param name="steps">Some systems change the year, the month and the day one after another.</param>
    [Theory]
    [InlineData(60, 1)]
    [InlineData(60, 3)]
    [InlineData(-40, 1)]
    public void AGuildIsWhatItWasAfterAMinuteOnAnotherDate(int days, int steps)
    {
        Skip(100 * Day);
        // The first founds the guild, the second logs in during the wrong minute, and the third
        // gives up his account.
        OnlineClient[] clients = [game.Join().Login(), game.Join().Login(), game.Join().Login()];
        clients[0].Session.On_rq_create_guild("Owls", "We hoot.", 1, 0, GuildJoinType.Free);
        game.Run(0.1f);
        var owls = game.Server.Storage.Guilds.Single(guild => guild.Name == "Owls");
        foreach (var client in clients[1..]) client.Session.On_rq_join_guild(owls.Serial);
        Skip(50 * Day);
        game.Run(0.1f);
        var (master, member, leaving) = (clients[0], clients[1], clients[2].Models.mlAccount.userid);
        // His grace of a week starts now, before the date changes. A jump of 60 days would end it
        // if the date alone decided.
        game.Server.Storage.Find(leaving)!.UnregisteredAt = game.Server.Now;
        foreach (var client in clients)
        {
            var account = game.Server.Storage.Find(client.Models.mlAccount.userid)!;
            (account.PlayedAt, account.TopStage) = (game.Server.Now, 2);
            client.Session.Disconnect();
        }
        game.Server.Publish();
        game.Run(0.1f);

        // A whole division: 60 days in three steps are 20 each. The steps must divide the days
        // evenly, or the shift back below would not undo them.
        for (var step = 0; step < steps; step++) ShiftDate(days / steps * Day);
        // The login on the wrong date gives the server a reason to look at the guild just then.
        member = game.Return(member);
        Skip(60);
        ShiftDate(-days * Day);
        // Neither the long absence that the date feigns nor the account given up may cost the
        // guild its master or a member.
        Assert.Equal((master.Models.mlAccount.userid, 3), (owls.Master, owls.Members.Count));
        // Only a minute of his seven days is really gone.
        Assert.InRange(game.Server.Storage.Peek(leaving)!.GraceLeft(game.Server.Now), 6 * Day, 7 * Day);
    }

    /// <summary>One plays all the time, the other is away for weeks. The last number is when it happens, in seconds since the midnight of a Sunday.</summary>
    [Theory]
    [InlineData(60 * Day, false, 2 * Day)]
    [InlineData(60 * Day, true, 2 * Day)]
    [InlineData(-40 * Day, false, 2 * Day)]
    [InlineData(-40 * Day, true, 2 * Day)]
    [InlineData(-120, false, 60)]
    public void AMinuteOnAWrongDateChangesNoPlaceAndNoPay(int seconds, bool isServerDown, int at)
    {
        // The same story is told twice, once without an error. Shift(0) also leaves and joins
        // again, so the two runs differ in nothing but the date.
        Assert.Equal(Play(0), Play(seconds));

        string[] Play(int wrong)
        {
            using var game = new OnlineGame();
            var (one, two) = (game.Join().Login(), game.Join().Login());
            foreach (var player in new[] { one, two }) player.Session.On_rq_join_guild(1);
            game.Run(0.1f);
            AccountOf(one).TopStage = AccountOf(two).TopStage = 2;
            // Kept now, because the second player leaves after the first week and comes back with
            // this session at the end.
            var away = AccountOf(two).SessionId;
            for (var week = 0; week < 7; week++)
            {
                // Both fight in the first week, and then only the first player goes on, with one
                // victory more each week.
                foreach (var player in new[] { one, two }.Take(week == 0 ? 2 : 1)) Fight(player, 20 + week);
                if (week == 0) game.Leave(two);
                game.Server.Host.Enter();
                // The first pass ends "at" seconds into the next week, and whole weeks then keep
                // that place. With 60 and an error of -120 the date falls about a minute before
                // the week began, so back into the week already closed.
                Pass(week == 0 ? Weeks.End(game.Server.Week) - game.Server.Now + at : Weeks.Length);
                one.Session.On_rq_pvp_confirm_weekresult(); // or the earliest of many would be shown
            }
            Fight(one, 1);
            Shift(wrong);
            Fight(one, 1);
            // Half a minute is short enough to stay on the wrong side of the week's end in that
            // case: -60 + 30 = -30.
            Pass(30);
            Shift(-wrong);
            // More than a day on the right date, so whatever waits for the date to hold has had
            // its time before the results are read.
            Pass(Day + 3600);
            Fight(one, 1);
            one = game.Return(one);
            two = game.Join();
            two.Mine(() => K75NetData.Instant).RegisterSessionID(away);
            two.Login();
            var (duels, tower) = (one.Collect<rs_pvp_weekresult>(), one.Collect<rs_dst_weekresult>());
            one.Session.On_rq_pvp_weekresult();
            one.Session.On_rq_dst_weekresult();
            game.Run(0.1f);
            // Places and mails become text, and the mails are sorted, so the two runs can be
            // compared whatever order the mails came in.
            return [$"duels {duels[^1].rank[0]}, tower {tower[^1].rank[0]}", .. Mails(one), .. Mails(two)];

            void Pass(double time)
            {
                game.Server.Host.Clock.Skip(time);
                game.Run(0.1f);
            }

            void Shift(int time)
            {
                // A running server sees its date jump while the player is there. One that is down
                // only finds another date when it starts again, so there the step lies between
                // Stop and Restart.
                if (!isServerDown) game.Server.Host.Clock.ShiftDate(time);
                game.Run(0.1f);
                var session = AccountOf(one).SessionId;
                game.Leave(one);
                if (isServerDown) game.Stop();
                if (isServerDown) game.Step(time);
                if (isServerDown) game.Restart();
                one = game.Join();
                one.Mine(() => K75NetData.Instant).RegisterSessionID(session);
                one.Login();
            }

            Account AccountOf(OnlineClient client) => game.Server.Storage.Find(client.Models.mlAccount.userid)!;

            void Fight(OnlineClient client, int victories)
            {
                var account = AccountOf(client);
                for (var i = 0; i < victories; i++) account.AddDuel(isWin: true, game.Server.Now);
                account.TowerSeason.Current(game.Server.Now).Points += 1e30 * victories;
                account.RebirthSeason.Current(game.Server.Now).Points += 100 * victories;
                account.PlayedAt = game.Server.Now;
                // Published at once, so the places follow from the victories just entered.
                game.Server.Publish();
            }

            // What the present week's duels have earned so far comes at once by a date ahead.
            IEnumerable<string> Mails(OnlineClient client) => AccountOf(client).Mailbox.Where(mail => mail.Message != "mail.duels//1").Select(mail => $"{client.Models.mlAccount.userid}: {mail.Amount} {(CurrencyType)mail.What} {mail.Message}").Order();
        }
    }

    /// <summary>Two systems on one computer may have the clock each in its own zone, and travellers change theirs.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DatesByTurnsPayEachDayOnce(bool areZones)
    {
        const int offer = 2033;
        var client = game.Join().Login();
        var quest = CQuestData_Manager.Instance.GetInfoList().First(row => row is { QuestType: QuestKindType.DAILY, QuestContents: QuestContentsType.DUEL });
        Serve<MoneyAnswers>(money => money.Visitor.Account!.Gain(CurrencyType.PT_DIAMOND, 10_000));
        var echoes = new List<string>();
        for (var turn = 0; turn < 6; turn++)
        {
            // Zones 0 and -10 hours change the local day while time goes on, whereas the other
            // case moves the date itself a day forth and back.
            if (areZones) game.Server.Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(turn % 2 == 0 ? 0 : -10), null, null);
            else ShiftDate(turn % 2 == 0 ? Day : -Day);
            Skip(120); // who asks again after a minute buys anew
            game.Run(0.1f);
            client = game.Return(client);
            var (paid, bought) = (client.Collect<rs_quest_reward>(), client.Collect<rs_purchase_item>());
            // Three duels are counted anew each turn, so the quest's reward is refused for its day
            // and not for want of deeds.
            Serve<Deeds>(deeds => deeds.Count(QuestContentsType.DUEL, 3));
            client.Session.On_rq_collect_attendance();
            client.Session.On_rq_quest_reward(quest.Index);
            for (var i = 0; i < 3; i++)
            {
                client.Session.On_rq_purchase_item(offer);
                game.Run(0.1f);
            }
            var dungeons = client.Collect<rs_dungeon_data>();
            client.Session.On_rq_dungeon_data();
            game.Run(0.1f);
            echoes.Add(string.Join(' ', dungeons.Single().dungeonParam));
            // Turns 0, 2 and 4 share one date and 1, 3 and 5 the other, and the same date must
            // show the same dungeons.
            Assert.Equal(echoes[turn % 2], echoes[turn]);
            var isNew = turn < 2;
            // Only turns 0 and 1 meet a new day. Attendance thus goes 1, 2 and stays at 2, the
            // quest pays twice in all, and of three purchases a turn two succeed on a new day and
            // none later.
            Assert.Equal((turn < 2 ? turn + 1 : 2, isNew, isNew ? 2 : 0), (Account.DaysAttended, paid.Single().result == 0, bought.Count(answer => answer.result == 0)));
        }
    }

    [Fact]
    public void AGuildFoundedOnADateAheadIsPaidForItsNextWeek()
    {
        ShiftDate(Year);
        var client = game.Join().Login();
        client.Session.On_rq_create_guild("Owls", "We hoot.", 1, 0, GuildJoinType.Free);
        game.Run(0.1f);
        // The guild's founding now lies a year in the future. Its first week must be paid all the
        // same and not wait for that date.
        ShiftDate(-Year);
        Account.RebirthSeason.Current(game.Server.Now).Points = 1e6;
        Skip(Weeks.Length);
        client.Session.On_rq_guild_confirm_week_result();
        game.Run(0.1f);
        Assert.Equal(3000, Account.Has(CurrencyType.PT_GUILD_COIN));
    }
}
