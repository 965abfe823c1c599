using Hourgate.Game;
using Hourgate.Server;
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
        Assert.Throws<IOException>(() => new GameServer(BuiltGame.Content, game.folder));

    [Fact]
    public void WhoOnlyKnocksLeavesNothing()
    {
        game.Join().Login();
        var before = Kept();
        var stranger = game.Join();
        stranger.Session.Connect();
        game.Run(0.5f);
        var numbers = stranger.Collect<rs_register_device>();
        foreach (var length in new[] { 64, 65 })
            stranger.Mine(() => stranger.Session.Socket.Send(new rq_register_device { machineid = K75NetData.Instant.Encipher(new('x', length)) }.ToPacket()));
        game.Run(0.1f);
        Assert.Equal([false, true], numbers.Select(answer => answer.deviceid.Count == 0));
        Assert.Equal(before, Kept());

        string Kept() => string.Concat(Directory.GetFiles(game.folder, "*.json").Order().Select(File.ReadAllText));
    }

    [Fact]
    public void AnAccountForgetsItsOldestDeviceForASixth()
    {
        var storage = game.Server.Storage;
        foreach (var serial in "abcdefa") storage.Note(new(serial, $"{serial}", 1001));
        storage.Note(new(1, "other's", 1002));
        Assert.Equal(["c", "d", "e", "f", "a", "other's"], storage.Devices.Select(device => device.Serial));
    }

    /// <summary>The device or the guild of whoever had it would open the newcomer's account, or know him as somebody else.</summary>
    [Theory]
    [InlineData("device")]
    [InlineData("guild")]
    [InlineData("damaged file")]
    public void TheNumberOfALostAccountIsNotGivenAgain(string trace)
    {
        var client = game.Join().Login();
        var player = client.Models.mlAccount.userid;
        if (trace == "guild") game.Server.World.Found(Person.Find(game.Server, player)!, game.Server.Now);
        game.Server.Publish();
        game.Leave(client);
        game.Stop();
        foreach (var file in Directory.GetFiles(game.folder, $"player-{player}.*"))
            if (trace == "damaged file") File.WriteAllText(file, "{"); else File.Delete(file);
        if (trace != "device")
            foreach (var file in Directory.GetFiles(game.folder, "devices.*")) File.Delete(file);
        game.Restart();
        Assert.Equal(trace == "damaged file", game.complaints.Exists(text => text.Contains($"player-{player}.json")));
        Assert.True(game.Join().Login().Models.mlAccount.userid > player);
    }

    [Fact]
    public void ACopyOfAnAccountIsNamedAndLeftAlone()
    {
        var player = game.Join().Login().Models.mlAccount.userid;
        game.Stop();
        string[] copies = [$"player-{player} (copy).json", $"player-{player + 7}.json"];
        foreach (var copy in copies) File.Copy(Path.Combine(game.folder, $"player-{player}.json"), Path.Combine(game.folder, copy));
        game.Restart();
        Assert.Equal(player, Assert.Single(game.Server.Storage.Accounts).UserId);
        Assert.All(copies, copy => Assert.Contains(game.complaints, text => text.Contains(copy)));
        Assert.All(copies, copy => Assert.True(File.Exists(Path.Combine(game.folder, copy))));
    }

    [Fact]
    public void DevicesAreTakenOverFromAnOldWorld()
    {
        game.Join().Login();
        game.Stop();
        File.Move(Path.Combine(game.folder, "devices.json"), Path.Combine(game.folder, "world.json"), overwrite: true);
        game.Restart();
        game.Server.World.LastGuild++;
        game.Server.Publish();
        game.Restart();
        Assert.Single(game.Server.Storage.Devices);
    }
}
