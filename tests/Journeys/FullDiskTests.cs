/*
 * Makes the server's writes fail and checks that the player is told once, in words that depend on
 * whose server it is, and loses nothing.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>The server's disk is full for a while.</summary>
public sealed class FullDiskTests : JourneyTest
{
    [Theory]
    [InlineData(true, "eDiskFull")]
    [InlineData(false, "server.full")]
    public void WhoeverWatchesReadsWhoseItIsAndWhatHeHasWonIsKeptOnceThereIsRoom(bool isOwn, string text)
    {
        if (!OperatingSystem.IsLinux()) return;
        var next = Path.Combine(game.folder, $"player-{Account.UserId}.json.new");
        // Linux answers each write to /dev/full with "no space left", so saving fails for as long
        // as this link stands in the new file's place.
        File.CreateSymbolicLink(next, "/dev/full");
        client.Mine(() =>
        {
            PlayerSetting.Instant.Server.IsOwn = isOwn;
            client.Models.mlGame.IncPlayStage(1);
        });
        game.Until(() => Toast == client.Text(text));
        game.Until(() => Toast != client.Text(text));
        for (var seconds = 0; seconds < 20; seconds++)
        {
            game.Run(1);
            Assert.NotEqual(client.Text(text), Toast); // though each report fails
        }
        // The server stays at stage 1 while it can't save; once the link is gone, a later report
        // brings stage 2.
        Assert.Equal(1, Account.Stage);
        Assert.NotEmpty(TakeFailures());
        File.Delete(next);
        game.Until(() => Account.Stage == 2);
    }

    /// <summary>Other refusals at its door are told by their number.</summary>
    [Fact]
    public void WhoeverIsKeptOutOfADungeonReadsWhy()
    {
        game.Type($"push all rs_dungeon_start result={(int)PACKET_RESULT.eDiskFull}");
        game.Until(() => Toast == client.Text("eDiskFull"));
    }
}
