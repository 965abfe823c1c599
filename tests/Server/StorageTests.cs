using Xunit;

namespace Hourgate.Tests.Server;

public sealed class StorageTests : OnlineTest
{
    [Fact]
    public void WhatCantBeKeptHasNeverHappened()
    {
        var client = game.Join().Login();
        var server = game.Server;
        var aside = game.folder + "-aside";
        Directory.Move(game.folder, aside); // as if the disk were gone
        client.Session.On_rq_unregister_game();
        game.Run(0.1f);
        Assert.Equal(0, server.Visitors.Single().Account!.UnregisteredAt);
        Assert.False(client.Host.HasQuit);

        Directory.Move(aside, game.folder);
        client.Session.On_rq_unregister_game();
        game.Run(0.1f);
        Assert.NotEqual(0, server.Visitors.Single().Account!.UnregisteredAt);
        client.Confirm();
        Assert.True(client.Host.HasQuit);
    }

    [Fact]
    public void AKillBetweenTwoCopiesLosesNobody()
    {
        var client = game.Join().Login();
        var player = client.Models.mlAccount.userid;
        game.Stop();
        var file = Path.Combine(game.folder, $"player-{player}.json");
        File.Move(file, file + ".previous", overwrite: true);
        game.Run(0.1f);
        game.Restart();
        game.Until(() => client.Session.GetLoginComplete);
        Assert.Equal(player, game.Server.Visitors.Single().Account!.UserId);
    }

    [Fact]
    public void TwoServersNeverShareTheirAccounts() =>
        Assert.Throws<IOException>(() => new Hourgate.Server.GameServer(BuiltGame.Content, game.folder));
}
