/*
 * Fills a party at stage 12, opens the showroom and lets the host run, so that battle, sounds,
 * popups and input work together. One test compares the battle after five minutes with the battle
 * twenty minutes later, the other buys in a very long list.
 */
using Hourgate.Dev;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>All of the engine and the battle at once, as a player meets it.</summary>
public sealed class ShowroomTests : GameTest
{
    public ShowroomTests()
    {
        SampleParty.Fill(stage: 12, level: 12);
        ShowroomScreen.Open(host);
    }

    [Fact]
    public void TheBattleGoesOnForHoursWithoutComplaint()
    {
        var models = K75ModelManager.Instant;
        host.Run(300);
        // Measured after 300 s, when the battle has filled the scene, so that later growth can be
        // told from the start.
        var (nodes, stage, gold) = (Count(host.SceneRoot), models.mlGame.PlayStage, models.mlMoney.GetGold());
        Assert.NotEqual(12, stage);
        host.Run(1200);
        Assert.True(models.mlMoney.GetGold() > gold);
        // Allows a fifth more nodes. Anything that is left behind in each fight would exceed that
        // in 1200 s.
        Assert.InRange(Count(host.SceneRoot), 0, nodes * 1.2);

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }

    [Fact]
    public void APopupListsTenThousandAndSells()
    {
        host.Run(3); // sounds get ready one by one
        var popup = PopupManager.Instant.RequestOpenPopUpUI<UI_PopupHelpers>(UI_TYPE.UI_SHOWROOM_POPUP)!;
        Assert.True(host.Sounds.Effect("cvsnd_UI_popup_open")?.IsPlaying);
        host.Run(1);
        popup.Helpers!.ResetPositionImmediaely(5000);
        // Rows are found by dataIndex, which is why the list has to jump to 5000 first.
        var row = popup.Node.GetAllBelow<TradeRow>().Find(shown => shown.dataIndex == 5000)!;
        player.Tap(row.Buy!.Node);
        Assert.Equal(1, ShowroomModel.Instant.Helpers[5000].Level);
        player.Tap("Hired");
        Assert.Equal(["Level 1"], popup.Node.GetAllBelow<TradeRow>().Select(shown => shown.Level!.Text));

        player.Key(Key.Escape);
        host.Run(0.5f);
        Assert.False(popup.Node.IsActive);
    }
}
