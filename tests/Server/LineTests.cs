/*
 * Checks how the client bears a line that is idle, late, silent or broken: when it shows the
 * loading sign, gives up, tries again or speaks up in a box. The constructor logs a client in; the
 * tests then hold answers back, stop or restart the server or pause the client, and let the game's
 * time run. Where a socket has to deliver something, they wait in real time instead.
 */
using System.Net;
using System.Net.Sockets;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>What the client does while the server keeps it waiting.</summary>
public sealed class LineTests : OnlineTest
{
    readonly OnlineClient client;

    public LineTests()
    {
        client = game.Join().Login();
        game.Run(1); // what the login asks for has been answered
    }

    bool Waits => client.Mine(() => GlobalUIRoot.Instant!.objGlobalLoading!.ActiveSelf);
    int Boxes => client.Mine(() => BackButtonManager.Instant.GlobalPopups.Count);

    /// <summary>
    /// After 29 seconds nothing has been said yet, and after 62 there are two signs, for 30 and 60
    /// seconds.
    /// </summary>
    [Fact]
    public void ASignOfLifeFollowsThirtyQuietSeconds()
    {
        // Connected, but nobody logs in.
        var idle = game.Join();
        idle.Session.Connect();
        game.Run(1);
        idle.Talk.Clear();
        game.Run(28);
        Assert.Empty(idle.Said());
        game.Run(33);
        Assert.Equal(["Send Packet : RX_BASE_BREATH", "Send Packet : RX_BASE_BREATH"], idle.Said());
        Assert.True(idle.Line.IsConnected);
    }

    /// <summary>
    /// The answer takes three seconds and the sign about one: it is missing at 0.9, there at 1.1
    /// and gone at 3.1.
    /// </summary>
    [Fact]
    public void ALateAnswerShowsTheLoadingSignUntilItComes()
    {
        game.Server.Mischief.Delay = 3;
        client.Session.On_rq_currency_data(CurrencyType.PT_GOLD);
        game.Run(0.9f);
        Assert.False(Waits);
        game.Run(0.2f);
        Assert.True(Waits);
        game.Run(2);
        Assert.False(Waits);
    }

    /// <summary>
    /// The client hangs up within 10.5 seconds, long before the answer is due, and says so in a
    /// box. That box has to vanish by itself once the login succeeds.
    /// </summary>
    [Fact]
    public void ASilentServerIsGivenUpAndTriedAgain()
    {
        game.Server.Mischief.Delay = 30;
        client.Session.On_rq_currency_data(CurrencyType.PT_GOLD);
        game.Run(10.5f);
        Assert.False(client.Line.IsConnected);
        Assert.Equal(1, Boxes);
        game.Server.Mischief.Delay = 0;
        game.Until(() => client.Session.GetLoginComplete, 6);
        Assert.Equal(0, Boxes);
    }

    [Fact]
    public async Task AServerThatEndsBeforeItsFirstWordIsNone()
    {
        var late = game.Join();
        // Port 0 lets the system choose a free one. Nobody accepts, yet the system completes the
        // connection for a listener, so the attempt succeeds and then ends without a word.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        late.Mine(() => PlayerSetting.Instant.Server).Port = ((IPEndPoint)server.LocalEndpoint).Port;
        late.Mine(() => AGSceneManager.Instant.CurrScene = SceneType.TitleScene);
        late.Session.Connect();
        var line = await (Task<Socket>)late.Line.Attempt!;
        server.Stop();
        line.Poll(TimeSpan.FromMilliseconds(RealTime.Patience), SelectMode.SelectRead); // until the end has arrived
        game.Run(0.1f);
        Assert.Equal([late.Text("186202")], late.Boxes);
        Assert.Equal(0, late.Session.ConnectCount);
    }

    /// <summary>
    /// The pauses double: 5, 10, 20 and 40 seconds add up to 5, 15, 35 and 75. The next attempt
    /// would come at 155, after the 80 seconds watched here. One box has to do for all four.
    /// </summary>
    [Theory]
    [InlineData(SceneType.TitleScene, "186202")]
    [InlineData(SceneType.LobbyScene, "186201")]
    public void AttemptsComeMoreAndMoreSeldom(SceneType scene, string text)
    {
        client.Mine(() => AGSceneManager.Instant.CurrScene = scene);
        game.Stop();
        client.Talk.Clear();
        var attempts = new List<double>();
        // Each step moves the time on, and what was said in it is cleared after the look, so an
        // attempt is noted once.
        for (var start = client.Host.Clock.Time; client.Host.Clock.Time - start < 80; game.Step())
        {
            if (client.Talk.Exists(line => line.Contains(".Connect:"))) attempts.Add(Math.Round(client.Host.Clock.Time - start));
            client.Talk.Clear();
        }
        Assert.Equal([5, 15, 35, 75], attempts);
        Assert.Equal([client.Text(text)], client.Boxes);
    }

    [Theory]
    [InlineData("minimised")]
    [InlineData("minimised after repairs")]
    [InlineData("asleep")]
    public void ALossWhileNobodyWasThereIsMendedWithoutAWord(string absence)
    {
        if (absence == "minimised after repairs")
        {
            // These repairs are over before the client is minimised, so they must not bring up a
            // box later.
            var now = game.Server.Now;
            game.Type($"push all rs_under_maintenance message=410502 starttime={now} endtime={now + 2}");
            game.Run(3);
            game.Restart(client);
        }
        // A computer that falls asleep does not pause the client first; it merely finds its clock
        // an hour further on.
        client.Host.SetPaused(absence != "asleep");
        game.Restart();
        client.Host.Clock.Skip(3600);
        client.Host.SetPaused(false);
        game.Until(() => client.Line.IsConnecting, 1);
        game.Until(() => client.Session.GetLoginComplete, 1);
        Assert.Equal(0, Boxes);
    }

    /// <summary>The other game, which had the server, is closed, and this one goes on with its own.</summary>
    [Fact]
    public void NobodyWaitsForAnAnswerOfAServerThatEndedDuringAPause()
    {
        game.Type("late 60");
        client.Mine(() => Assert.True(client.Session.On_rq_god_levelup_core(0, 1, 1)));
        game.Step();
        client.Mine(() => client.Host.SetPaused(true));
        game.Restart();
        // Queued before the client wakes, so this attempt runs along with whatever waking sets
        // off. Together they must end in one login, with the old request no longer due.
        client.Host.Post(client.Session.ReConnect);
        client.Mine(() => client.Host.SetPaused(false));
        game.Run(2);
        Assert.Equal((true, false, 0), (client.Session.GetLoginComplete, client.Session.IsDue<rq_god_levelup_core>(), Boxes));
    }

    [Fact]
    public void WhatIsSaidRightBeforeTheServerEndsCounts()
    {
        client.Mine(() => client.Models.mlMoney.AddGold(new(1000)));
        client.Mine(client.Host.Quit);
        var visitor = game.Server.Visitors.Single();
        // The bytes have arrived but the game has not run since, so the server has yet to read
        // them when it is told to stop.
        Assert.True(SpinWait.SpinUntil(() => visitor.Connection.HasReceived, RealTime.Patience));
        game.Server.Stop();
        game.Server.Run();
        Assert.Equal(client.Models.mlMoney.GetValue(CurrencyType.PT_GOLD), visitor.Account!.Money[CurrencyType.PT_GOLD]);
    }
}
