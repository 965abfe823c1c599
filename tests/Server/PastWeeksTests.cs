using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>Two players, and what the rankings pay them for a week that is over.</summary>
public sealed class PastWeeksTests : OnlineTest
{
    OnlineClient one, two;

    public PastWeeksTests() => (one, two) = (game.Join().Login(), game.Join().Login());

    Account AccountOf(OnlineClient client) => game.Server.Storage.Find(client.Models.mlAccount.userid)!;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverLooksLateFindsThePlaceThatHeHad(bool isServerDownAsItEnds)
    {
        Fight(one, 30);
        Fight(two, 29);
        game.Server.Publish();
        game.Server.Host.Clock.Skip(Weeks.Length);
        if (isServerDownAsItEnds)
        {
            File.WriteAllText(Path.Combine(game.folder, $"week-{game.Server.Week - 1}.json.new"), "{"); // a first attempt that was killed
            two = game.Return(two, restart: true);
        }
        for (var week = 0; week < 3; week++)
        {
            Assert.Equal([(2, 2 / 122f), (2, 2 / 122f)], Look());
            Fight(one, 1);
            Skip(Weeks.Length);
        }

        (int, float)[] Look()
        {
            var (duels, tower) = (two.Collect<rs_pvp_weekresult>(), two.Collect<rs_dst_weekresult>());
            two.Session.On_rq_pvp_weekresult();
            two.Session.On_rq_dst_weekresult();
            game.Run(0.1f);
            return [(duels[^1].rank.Single(), duels[^1].rankRate.Single()), (tower[^1].rank.Single(), tower[^1].rankRate.Single())];
        }
    }

    /// <summary>One has won all points and then stays away, the other leaves.</summary>
    [Fact]
    public void WhatNobodyCanCollectInTheHallAnyMoreComesByMail()
    {
        one.Session.On_rq_create_guild("Owls", "We hoot.", 1, 0, K75GuildModel.GuildJoinType.Free);
        game.Run(0.1f);
        two.Session.On_rq_join_guild(one.Models.mlGuild.MyGuildSerial);
        game.Run(0.1f);
        AccountOf(one).RebirthSeason.Current(game.Server.Now).Points = 1e6;
        Skip(Weeks.Length);
        two.Session.On_rq_leave_guild();
        game.Run(0.1f);
        two = game.Return(two);
        Assert.Equal(["1000 PT_DIAMOND mail.week//1", "3000 PT_GUILD_COIN mail.week//1"], Mails(two));

        var away = AccountOf(one).SessionId;
        game.Leave(one);
        Skip(3 * Weeks.Length);
        one = game.Join();
        one.Mine(() => K75NetData.Instant).RegisterSessionID(away);
        one.Login();
        Assert.Equal(Mails(two), Mails(one));
        one = game.Return(one);
        Assert.Equal(2, Mails(one).Length);

        string[] Mails(OnlineClient client) => [.. AccountOf(client).Mailbox.Select(mail => $"{mail.Amount} {(CurrencyType)mail.What} {mail.Message}").Order()];
    }

    /// <summary>The game's own server ends with the game, or sleeps with the computer; another one sees each week end.</summary>
    [Fact]
    public void WhoeverStaysAwayForWeeksIsPaidForAllOfThemWhereverHePlays()
    {
        var paid = Pay(isOwnServer: false);
        Assert.Equal(5, paid.Count(mail => mail.Contains("PT_DIAMOND"))); // the last one waits in the hall
        Assert.Equal(paid, Pay(isOwnServer: true));
        Assert.Equal(paid, Pay(isOwnServer: false, sleeps: true));
        // Out of the guild at once, he has the last one by mail, too.
        string[] all = [.. paid, .. paid[..2]];
        Assert.Equal(all, Pay(isOwnServer: true, leaves: true));
        Assert.Equal(all, Pay(isOwnServer: true, isRemoved: true));

        static string[] Pay(bool isOwnServer, bool sleeps = false, bool leaves = false, bool isRemoved = false)
        {
            using var game = new OnlineGame();
            var player = game.Join().Login();
            player.Session.On_rq_join_guild(1);
            game.Run(0.1f);
            var account = game.Server.Storage.Find(player.Models.mlAccount.userid)!;
            var session = account.SessionId;
            (account.PlayedAt, account.TopStage) = (game.Server.Now, 2);
            game.Server.Publish();
            game.Leave(player);
            if (isOwnServer) game.Stop();
            if (sleeps) game.Step(6 * Weeks.Length);
            else for (var week = 0; week < 6; week++) game.Step(Weeks.Length);
            if (isOwnServer) game.Restart();
            player = game.Join();
            player.Mine(() => K75NetData.Instant).RegisterSessionID(session);
            player.Login();
            if (leaves) player.Session.On_rq_leave_guild();
            game.Run(0.1f);
            if (isRemoved)
            {
                var master = game.Join().Login();
                master.Session.On_rq_join_guild(1);
                game.Run(0.1f);
                var guild = game.Server.Storage.FindGuild(1)!;
                (guild.Master, guild.Raids) = (master.Models.mlAccount.userid, []); // during a raid all stay
                master.Session.On_rq_kick_guild_member(account.UserId);
                game.Run(0.1f);
            }
            game.Server.Host.Clock.Skip(24 * 3600);
            game.Run(0.1f); // the date has held
            return [.. game.Server.Storage.Find(player.Models.mlAccount.userid)!.Mailbox.Select(mail => $"{mail.Amount} {(CurrencyType)mail.What} {mail.Message}")];
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatANumberOfDuelsHasEarnedIsPostedAsTheWeekEnds(bool isAway)
    {
        Fight(one, 16);
        one.Session.On_rq_pvp_achievement_reward(1);
        game.Run(0.1f);
        Skip(Weeks.Length);
        if (isAway) one = game.Return(one);
        Assert.Equal(["150 PT_DIAMOND", "3 PT_SUMMON_N_TICKET_KNIGHT", "70 PT_HONOR_COIN"], AccountOf(one).Mailbox.Select(mail => $"{mail.Amount} {(CurrencyType)mail.What}").Order());
        one = game.Return(one);
        Assert.Equal(3, AccountOf(one).Mailbox.Count);
    }

    /// <summary>Somebody plays on through the night of Sunday.</summary>
    [Fact]
    public void WhoeverNeverLogsInAnewIsPaidAsWell()
    {
        one.Session.On_rq_join_guild(1);
        game.Run(0.1f);
        AccountOf(one).RebirthSeason.Current(game.Server.Now).Points = 1e6;
        Skip(Weeks.Length);
        Assert.Empty(AccountOf(one).Mailbox); // it waits in the hall
        Skip(Weeks.Length);
        Assert.Equal(2, AccountOf(one).Mailbox.Count);
    }

    [Fact]
    public void AWeekThatOnlyAWrongDateHadEndedGoesOn()
    {
        ShiftDate(Weeks.Length);
        ShiftDate(-Weeks.Length);
        Fight(one, 1);
        Skip(Weeks.Length);
        var paid = one.Collect<rs_pvp_confirm_weekresult>();
        one.Session.On_rq_pvp_confirm_weekresult();
        game.Run(0.1f);
        Assert.Equal(0, paid.Single().result);
    }

    /// <summary>One plays for a minute on a date ahead, and stays away. The server is down as the week ends.</summary>
    [Fact]
    public void TheBetterPlaceCountsOfAWeekThatEndsTwice()
    {
        Fight(one, 20);
        Fight(two, 1);
        game.Server.Publish();
        ShiftDate(4 * Weeks.Length);
        Fight(one, 1);
        AccountOf(one).PlayedAt = game.Server.Now;
        game.Server.Publish();
        game.Leave(one);
        ShiftDate(-4 * Weeks.Length);
        two = game.Return(two, restart: true);
        Fight(two, 40);
        var session = AccountOf(two).SessionId;
        game.Server.Publish();
        game.Leave(two);
        game.Stop();
        game.Step(Weeks.Length);
        game.Restart();
        two = game.Join();
        two.Mine(() => K75NetData.Instant).RegisterSessionID(session);
        two.Login();
        var duels = two.Collect<rs_pvp_weekresult>();
        two.Session.On_rq_pvp_weekresult();
        game.Run(0.1f);
        Assert.Equal(1, duels[^1].rank.Single());
    }

    /// <summary>Whoever closes the window unread finds the same week there again, and the next one after it.</summary>
    [Fact]
    public void EachWeekOfDuelsIsOfferedUntilItHasPaid()
    {
        Fight(one, 30);
        Skip(Weeks.Length);
        Fight(one, 1);
        Skip(Weeks.Length);
        var paid = one.Collect<rs_pvp_confirm_weekresult>();
        for (var time = 0; time < 3; time++)
        {
            one.Session.On_rq_pvp_confirm_weekresult();
            game.Run(0.1f);
        }
        Assert.Equal([true, true, false], paid.Select(answer => answer.result == 0));
        Assert.True(paid[0].moneyamount.Sum() > paid[1].moneyamount.Sum());
    }

    void Skip(double seconds)
    {
        game.Server.Host.Clock.Skip(seconds);
        game.Run(0.1f);
    }

    void Fight(OnlineClient client, int victories)
    {
        var account = AccountOf(client);
        account.TopStage = 2;
        for (var i = 0; i < victories; i++) account.AddDuel(isWin: true, game.Server.Now);
        account.TowerSeason.Current(game.Server.Now).Points += 1e30 * victories;
    }

    /// <summary>Nobody knows then since when there are players.</summary>
    [Fact]
    public void ALostWorldHasNotBegunIn1970()
    {
        game.Join().Login();
        game.Stop();
        foreach (var file in Directory.GetFiles(game.folder, "world.json*")) File.Delete(file);
        game.Restart();
        Assert.Single(Directory.GetFiles(game.folder, "week-*.json"));
    }
}
