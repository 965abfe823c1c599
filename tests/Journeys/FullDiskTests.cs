using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>The server's disk is full for a while.</summary>
public sealed class FullDiskTests : JourneyTest
{
    [Fact]
    public void WhoeverWatchesReadsItAndWhatHeHasWonIsKeptOnceThereIsRoom()
    {
        if (!OperatingSystem.IsLinux()) return;
        var next = Path.Combine(game.folder, $"player-{Account.UserId}.json.new");
        File.CreateSymbolicLink(next, "/dev/full");
        client.Mine(() => client.Models.mlGame.IncPlayStage(1));
        game.Until(() => Toast == client.Text("eDiskFull"));
        Assert.Equal(1, Account.Stage);
        Assert.NotEmpty(TakeFailures());
        File.Delete(next);
        game.Until(() => Account.Stage == 2);
    }
}
