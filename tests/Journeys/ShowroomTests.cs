using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>All of the engine at once, as a player meets it.</summary>
public sealed class ShowroomTests : GameTest
{
    public ShowroomTests() => ShowroomScreen.Open(host);

    Node At(string path) => host.SceneRoot.Find("Showroom/" + path) ?? throw new KeyNotFoundException(path);

    [Fact]
    public void TheBattleGoesOnForHoursWithoutComplaint()
    {
        var purse = At("Frame/Purse/Gold").Find<UILabel>("Value")!;
        var before = purse.Text;
        host.Run(600);
        var nodes = Count(host.SceneRoot);
        host.Run(3000);
        Assert.NotEqual(before, purse.Text);
        Assert.InRange(Count(host.SceneRoot), 0, nodes * 1.2);

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }

    [Fact]
    public void APopupListsTenThousandAndSells()
    {
        host.Run(3); // sounds get ready one by one
        player.Tap(At("Frame/Helpers"));
        Assert.True(host.Sounds.Effect("cvsnd_UI_popup_open")?.IsPlaying);
        host.Run(1);
        var popup = LobbyUIManager.Instant.GetItem<UI_PopupHelpers>(UI_TYPE.UI_SHOWROOM_POPUP)!;
        Assert.True(popup.Node.IsActive);
        popup.Helpers!.ResetPositionImmediaely(5000);
        var row = popup.Node.GetAllBelow<TradeRow>().Find(shown => shown.dataIndex == 5000)!;
        player.Tap(row.Buy!.Node);
        Assert.Equal(1, ShowroomModel.Instant.Helpers[5000].Level);
        player.Tap("Hired");
        Assert.Equal(["Level 1"], popup.Node.GetAllBelow<TradeRow>().Select(shown => shown.Level!.Text));

        player.Key(Key.Escape);
        host.Run(0.5f);
        Assert.False(popup.Node.IsActive);
    }

    [Fact]
    public void TheScreenTurnsAndTurnsBack()
    {
        host.Run(1);
        player.Tap(At("Frame/Turn"));
        host.Run(1);
        Assert.True(host.Screen.IsLandscape);
        player.Tap(host.SceneRoot.FindDeep("Turn")!);
        host.Run(1);
        Assert.False(host.Screen.IsLandscape);
        Assert.NotNull(At("Frame/Tabs"));
    }
}
