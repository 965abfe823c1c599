using Hourgate.Dev;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>All of the lobby and the battle at once, as a player meets it, but without a server.</summary>
public sealed class LobbyTests : GameTest
{
    public LobbyTests()
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
    }

    [Fact]
    public void TheBattleGoesOnForHoursWithoutComplaint()
    {
        var models = K75ModelManager.Instant;
        host.Run(300);
        var (nodes, stage, gold) = (Count(host.SceneRoot), models.mlGame.PlayStage, models.mlMoney.GetGold());
        Assert.NotEqual(12, stage);
        host.Run(1200);
        Assert.True(models.mlMoney.GetGold() > gold);
        Assert.InRange(Count(host.SceneRoot), 0, nodes * 1.2);

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }
}
