/*
 * Tests how the server limits new accounts and clears away unused ones. Limits apply to each
 * connection and to each home address by the day, and accounts that were never played are removed
 * once they have been idle for over a week. Time is given to Admit as a number or moved on the
 * server's clock, where Skip lets time pass and ShiftDate changes only the date.
 */
using System.Net;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class NewcomersTests : OnlineTest
{
    [Fact]
    public void AConnectionOpensOneAccount()
    {
        var client = game.Join().Login();
        // The client forgets its session, so its next request on the same connection looks like a
        // newcomer's.
        client.Mine(() => K75NetData.Instant.UnRegisterSessionID());
        var answers = client.Collect<rs_open_session>();
        client.Session.On_rq_open_session();
        game.Run(0.1f);
        Assert.Equal((int)PACKET_RESULT.eCoolTimeRemained, Assert.Single(answers).result);
        Assert.Single(game.Server.Storage.Accounts);
    }

    [Fact]
    public void AHomeOpensAHundredAccountsADay()
    {
        const int day = 24 * 3600;
        var (newcomers, home, other) = (game.Server.Newcomers, IPAddress.Parse("10.0.0.1"), IPAddress.Parse("10.0.0.2"));
        Assert.Equal(100, Enumerable.Range(0, 300).Count(i => newcomers.Admit(home, day + i)));
        Assert.True(newcomers.Admit(other, day + 300));
        Assert.True(newcomers.Admit(home, 2 * day));
        // Without an address there is nothing to count by, so no limit applies.
        Assert.All(Enumerable.Range(0, 300), _ => Assert.True(newcomers.Admit(null, 2 * day)));
        // Some customers have 256 homes.
        Assert.Equal(300, Enumerable.Range(0, 256 * 4).Count(i => newcomers.Admit(IPAddress.Parse($"2001:db8:1:{i % 256:x}00::"), 2 * day)));
        Assert.True(newcomers.Admit(IPAddress.Parse("2001:db8:2::"), 2 * day));
    }

    /// <summary>But who comes back all the same is let in, and nobody gets his number. A wrong date takes none.</summary>
    [Fact]
    public void AccountsThatNobodyHasEverPlayedGoAfterAWeek()
    {
        const int day = 24 * 3600;
        var (player, visitor, minimised) = (game.Join().Login(), game.Join(Home).Login(), game.Join().Login());
        // A stage makes an account count as played. The visitor's nickname alone does not.
        player.Session.On_rq_stage_no(2);
        visitor.Session.On_rq_change_nickname("Timo");
        game.Run(5);
        var (played, unplayed, open) = (player.Models.mlAccount.userid, visitor.Models.mlAccount.userid, minimised.Models.mlAccount.userid);
        game.Leave(player);
        game.Leave(visitor);
        minimised.Host.SetPaused(true);
        for (var i = 0; i < 1000; i++) game.Server.Storage.Create().GreetedOn = game.Server.Today;
        game.Server.Publish();

        // A leap of 60 days and back must not remove anybody, though the server runs in between.
        game.Server.Host.Clock.ShiftDate(60 * day);
        game.Run(0.1f);
        game.Server.Host.Clock.ShiftDate(-60 * day);
        game.Run(0.1f);
        game.Server.Host.Clock.Skip(7 * day);
        game.Run(0.1f);
        // Three clients and 1000 created accounts: after seven days all are still there, and the
        // eighth takes them.
        Assert.Equal(1003, game.Server.Storage.Accounts.Count);
        game.Server.Host.Clock.Skip(day);
        game.Run(0.1f);
        // The minimised client never played, but it is still connected, so its account stays.
        Assert.Equal([played, open], game.Server.Storage.Accounts.Select(account => account.UserId).Order());
        Assert.Equal(2, Directory.GetFiles(game.folder, "player-*.json").Length);

        game.Restart();
        Assert.Equal([played, open], game.Server.Storage.Accounts.Select(account => account.UserId).Order());
        visitor = game.Join(Home).Login();
        // The visitor's number was followed by the minimised client's and 1000 more, up to
        // unplayed + 1001. The next is unplayed + 1002: even after a restart, removed numbers are
        // not given again.
        Assert.Equal((unplayed + 1002, ""), (visitor.Models.mlAccount.userid, visitor.Models.mlAccount.nickName));
        game.Leave(visitor);
        Assert.Equal(unplayed + 1002, game.Join(Home).Login().Models.mlAccount.userid);
    }
}
