using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Tests.Server;

/// <summary>Somebody plays while his computer has a wrong date, and puts it right later.</summary>
public sealed class WrongDateTests : OnlineTest
{
    const int Day = 24 * 3600, Year = 365 * Day;

    void Skip(double seconds) => game.Server.Host.Clock.Skip(seconds);

    [Theory]
    [InlineData(-26 * Year)] // an empty battery
    [InlineData(Year)]
    public void WhoBeginsOnAWrongDateMeetsTheSamePlayersAsAnybody(int seconds)
    {
        using var usual = new OnlineGame();
        var expected = Stages(usual, usual.Join().Login());
        Skip(seconds);
        var client = game.Join().Login();
        Skip(-seconds);
        Assert.All(Stages(game, client).Zip(expected), pair => Assert.InRange(pair.First, pair.Second - 1, pair.Second + 1));

        static List<long> Stages(OnlineGame game, OnlineClient client)
        {
            game.Run(0.1f);
            game.Server.Host.Clock.Skip(Day);
            var lists = client.Collect<rs_stageranklist>();
            client.Session.On_rq_stage_rank_list(0);
            game.Run(0.1f);
            return lists.Single().rankScore;
        }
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
        Assert.InRange(Wait(), 19 * 3600, 20 * 3600);
        Skip(26 * Year + 600);
        client = game.Return(client);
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
        Skip(10 * Year);
        client.Session.On_rq_summon_buy(summon.Index);
        client.Session.On_rq_collect_attendance();
        game.Run(0.1f);
        Skip(-10 * Year);
        client = game.Return(client);
        Assert.InRange(Account.SummonWaits[summon.Index].Left(game.Server.Now), 1, Day);
        Assert.Equal(1, Account.DaysAttended);
        Skip(Day);
        client.Session.On_rq_collect_attendance();
        game.Run(0.1f);
        Assert.Equal(2, Account.DaysAttended);
    }

    /// <summary>Neither never, nor over and over.</summary>
    [Fact]
    public void WeeksAreRewardedOnceAlsoAfterAWrongDate()
    {
        const int years = 100 * Weeks.Length;
        var client = game.Join().Login();
        Skip(years);
        Play();
        Assert.Equal((1, 1), RewardsAfter(Weeks.Length));
        Skip(-years - Weeks.Length);
        client = game.Return(client);
        Play();
        Assert.Equal((0, 0), RewardsAfter(0));
        Assert.Equal((1, 1), RewardsAfter(Weeks.Length));
        client = game.Return(client);
        Assert.Equal((0, 0), RewardsAfter(0));

        void Play()
        {
            Account.TowerSeason.Current(game.Server.Now).Points += 100;
            Account.AddDuel(isWin: true, game.Server.Now);
        }

        (int Tower, int Duels) RewardsAfter(int seconds)
        {
            Skip(seconds);
            var (tower, duels) = (client.Collect<rs_dst_confirm_weekresult>(), client.Collect<rs_pvp_confirm_weekresult>());
            client.Session.On_rq_dst_confirm_weekresult();
            client.Session.On_rq_pvp_confirm_weekresult();
            game.Run(0.1f);
            return (tower.Count(answer => answer.result == 0), duels.Count(answer => answer.result == 0));
        }
    }

    /// <summary>A member logs in during that minute. Another one has given his account up, which he may have back for a week.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(-40)]
    public void AGuildIsWhatItWasAfterAMinuteOnAnotherDate(int days)
    {
        Skip(100 * Day);
        OnlineClient[] clients = [game.Join().Login(), game.Join().Login(), game.Join().Login()];
        clients[0].Session.On_rq_create_guild("Owls", "We hoot.", 1, 0, GuildJoinType.Free);
        game.Run(0.1f);
        var owls = game.Server.Storage.Guilds.Single(guild => guild.Name == "Owls");
        foreach (var client in clients[1..]) client.Session.On_rq_join_guild(owls.Serial);
        Skip(50 * Day);
        game.Run(0.1f);
        var (master, member, leaving) = (clients[0], clients[1], clients[2].Models.mlAccount.userid);
        game.Server.Storage.Find(leaving)!.UnregisteredAt = game.Server.Now;
        foreach (var client in clients)
        {
            game.Server.Storage.Find(client.Models.mlAccount.userid)!.PlayedAt = game.Server.Now;
            client.Session.Disconnect();
        }
        game.Server.Publish();
        game.Run(0.1f);

        ShiftDate(days);
        member = game.Return(member);
        Skip(60);
        ShiftDate(-days);
        game.Run(0.1f);
        Assert.Equal((master.Models.mlAccount.userid, 3), (owls.Master, owls.Members.Count));
        Assert.InRange(game.Server.Storage.Peek(leaving)!.GraceLeft(game.Server.Now), 6 * Day, 7 * Day);

        void ShiftDate(int days)
        {
            game.Server.Host.Clock.ShiftDate(days * Day);
            game.Run(0.1f);
        }
    }

    [Fact]
    public void AGuildFoundedOnADateAheadIsPaidForItsNextWeek()
    {
        Skip(Year);
        var client = game.Join().Login();
        client.Session.On_rq_create_guild("Owls", "We hoot.", 1, 0, GuildJoinType.Free);
        game.Run(0.1f);
        Skip(-Year);
        game.Run(0.1f);
        Account.RebirthSeason.Current(game.Server.Now).Points = 1e6;
        Skip(Weeks.Length);
        client.Session.On_rq_guild_confirm_week_result();
        game.Run(0.1f);
        Assert.Equal(3000, Account.Has(CurrencyType.PT_GUILD_COIN));
    }
}
