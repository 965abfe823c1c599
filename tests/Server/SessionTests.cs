using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class SessionTests : IDisposable
{
    readonly OnlineGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheFirstLoginIsAConversationInOrder()
    {
        var client = game.Join().Login();
        Assert.Equal(
            ["<- WELCOME", "-> CHECK_DEVICE_REGISTERED", "<- CHECK_DEVICE_REGISTERED_V2", "-> REGISTER_DEVICE", "<- REGISTER_DEVICE",
                "-> CHECK_VERSION", "<- CHECK_VERSION", "-> OPEN_SESSION", "<- OPEN_SESSION"], client.Said().Take(9));
    }

    [Fact]
    public void WhatWasAskedWithoutAServerReachesTheNextOneOnce()
    {
        var client = game.Join().Login();
        var (player, renewed) = (client.Models.mlAccount.userid, 0);
        client.Session.ReConnectDel.Add(() => renewed++);
        game.Run(1);
        game.Stop();
        game.Run(1);
        client.Session.On_rq_set_device_info();
        client.Talk.Clear();
        game.Run(4);
        game.Restart();
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(1);
        Assert.Equal(1, client.Said().Count(line => line == "-> SET_DEVICE_INFO"));
        Assert.Equal(1, renewed);
        Assert.Equal(player, game.Server.Visitors.Single().Account!.UserId);
    }
}
