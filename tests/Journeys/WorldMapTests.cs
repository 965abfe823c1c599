using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>What the world map tells of its places.</summary>
public sealed class WorldMapTests : WorldMapTest
{
    /// <summary>It goes on by itself, but only the server knows.</summary>
    [Fact]
    public void ATapOnTheWorldTellsOfARaidThatHasBegunMeanwhile()
    {
        var mark = client.Mine(() => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.raidActiveObj!);
        client.Models.mlGame.HeroLevel = 3;
        client.Session.On_rq_join_guild(1);
        game.Run(0.5f);
        client.Mine(() => client.Models.mlRaid.RaidStatus(new())); // when it last heard there was none
        game.Run(0.1f);
        Assert.False(mark.IsActive);
        Tap("World");
        Assert.True(mark.IsActive);
    }

    [Theory]
    [InlineData(3661, "01:01:01")]
    [InlineData(0, "00:00:00")]
    [InlineData(90_000, "01:00:00")]
    public void TheChestTellsWhenItsNextKeyComes(int seconds, string clock)
    {
        client.Mine(() => client.Models.mlChestModel.RefreshTimeBoxTime.Call(this, seconds));
        Assert.Equal(clock, client.Mine(() => client.Host.SceneRoot.GetAllBelow<ChestTimeBox>().First()).timeBoxRemainTimeLabel!.Text);
    }
}
