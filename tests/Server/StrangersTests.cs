/*
 * Checks that visitors who stay silent, send too much or don't read can't take the server away
 * from the others. Bare sockets play such strangers beside real clients, and the tests look at the
 * server's visitors and counts of messages. What depends on the network is awaited with Until,
 * which steps the server meanwhile; game.Run then lets the seconds pass after which a place is
 * lost.
 */
using System.Net;
using System.Net.Sockets;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>What one visitor does to the others.</summary>
public sealed class StrangersTests : OnlineTest
{
    /// <summary>
    /// Holds on to the sockets until the test ends. One that nobody refers to could be finalized,
    /// which would close its connection in the middle of a test.
    /// </summary>
    readonly List<Socket> lines = [];

    public override void Dispose()
    {
        foreach (var line in lines) line.Dispose();
        base.Dispose();
    }

    /// <summary>Comes, and says nothing but this. He reads no answer, and his computer keeps few for him.</summary>
    Socket Knock(params XProtocol[] requests)
    {
        var line = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveBufferSize = 4096 };
        lines.Add(line);
        line.Connect(IPAddress.Loopback, game.Port);
        foreach (var request in requests) line.Send(request.ToPacket().Frame.Span);
        return line;
    }

    /// <summary>
    /// Bytes take real time to arrive, so this waits by the real clock. It has to step the server
    /// as it waits, or nobody would be let in or answered.
    /// </summary>
    void Until(Func<bool> isSo) => RealTime.Until(isSo, () => game.Server.Step());

    [Fact]
    public void WhoSaysNothingLosesHisPlace()
    {
        Knock();
        Knock(new rq_check_version());
        Until(() => game.Server.Visitors.Sum(visitor => visitor.Connection.SentCount) == 3); // two greetings and an answer
        // After 39 seconds both are still there; after 139 only one is, so silence may last some
        // time between these two.
        game.Run(39);
        Assert.Equal(2, game.Server.Visitors.Count);
        game.Run(100);
        Assert.Single(game.Server.Visitors);
    }

    [Fact]
    public void AHouseFullOfStrangersHasRoomForAPlayer()
    {
        for (var i = 0; i < 300; i++) Knock();
        var client = game.Join().Login();
        for (var i = 0; i < 300; i++) Knock();
        game.Run(1);
        Assert.True(client.Line.IsConnected);
        Assert.InRange(game.Server.Visitors.Count, 2, 250);
    }

    [Fact]
    public void AHouseFullOfSilentPlayersHasRoomForOneMore()
    {
        for (var i = 0; i < GameServer.MostVisitors; i++) Knock(new rq_check_version());
        Until(() => game.Server.Visitors.Count(visitor => visitor.Connection.SentCount == 2) == GameServer.MostVisitors);
        // Accounts are handed out directly, so that each visitor counts as a player without a
        // login.
        foreach (var visitor in game.Server.Visitors) visitor.Account = game.Server.Storage.Create();
        game.Run(59);
        var late = Knock();
        // A socket can be read when bytes have come or when the other side has closed. Nothing
        // available tells that it was closed.
        Until(() => late.Poll(0, SelectMode.SelectRead));
        Assert.Equal(0, late.Available); // no greeting, but the end
        game.Run(2);
        game.Join().Login();
    }

    [Fact]
    public void AnAnswerTooLongForAFrameIsARefusal()
    {
        var client = game.Join().Login();
        var mail = client.Collect<rs_mail_list_v2>();
        Account.Mailbox.Add(new() { Message = new('x', MDPacket.SIZE) });
        client.Session.On_rq_mail_list(-1);
        game.Run(0.1f);
        Assert.Empty(mail);
        Assert.True(client.Session.GetLoginComplete);
        Assert.DoesNotContain('\n', Assert.Single(TakeFailures())); // whoever likes can have many of them written
    }

    /// <summary>The refusal repeats the name, and says no besides.</summary>
    [Fact]
    public void WhoCantEvenBeRefusedGoesAndTheOthersHaveTheirTurn()
    {
        var client = game.Join().Login();
        // Just short enough for the request to fit into a frame, while the refusal, which adds to
        // the name, doesn't.
        Knock(new rq_change_nickname { nickname = new('x', MDPacket.SIZE - 8) });
        Until(() => game.complaints.Exists(line => line.Contains("connection closed")));
        Assert.Single(TakeFailures());
        Assert.Equal(client.Models.mlAccount.userid, game.Server.Visitors.Single().Account!.UserId);
    }

    [Fact]
    public void WhoDoesntReadIsAnsweredOnlyWhenHeDoes()
    {
        var line = Knock(new rq_check_version());
        var visitor = FillUp();
        for (var i = 0; i < 10; i++) line.Send(new rq_check_version().ToPacket().Frame.Span);
        Until(() => visitor.Connection.HasReceived);
        game.Run(1);
        Assert.True(visitor.Connection.HasReceived);

        var buffer = new byte[1 << 16];
        // The socket must be emptied between the steps, or the visitor would stay behind. The
        // count of 11 is the first request and the ten that had to wait.
        RealTime.Until(() => !visitor.Connection.HasReceived && visitor.Connection.ReceivedCount == 11, () =>
        {
            while (line.Available > 0) line.Receive(buffer);
            game.Server.Step();
        });
    }

    [Fact]
    public void WhoNeverReadsLosesHisPlace()
    {
        Knock(new rq_check_version());
        FillUp();
        game.Run(29);
        Assert.Single(game.Server.Visitors);
        game.Run(2);
        Assert.Empty(game.Server.Visitors);
    }

    /// <summary>Tells the one who is there more than his computer keeps for him.</summary>
    Visitor FillUp()
    {
        Until(() => game.Server.Visitors.Any(visitor => visitor.Connection.ReceivedCount == 1));
        var visitor = game.Server.Visitors.Single();
        Until(() =>
        {
            // Stops as soon as the visitor is behind. If ten messages aren't enough, Until steps
            // the server and comes back for more.
            for (var i = 0; i < 10 && !visitor.IsBehind; i++) game.Type($"push all rs_messagebox message={new string('x', 4000)}");
            return visitor.IsBehind;
        });
        return visitor;
    }
}
