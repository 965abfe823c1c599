/*
 * Runs the whole game at a steady slow pace and checks that the label with the frame rate is
 * filled on a Test server and empty on a Live one. The server type is chosen before the game is
 * loaded.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public class FPSDisplayTests
{
    [Theory]
    [InlineData(PlayerSetting.ServerTypes.Test, "40.8 ms (25 fps)")]
    [InlineData(PlayerSetting.ServerTypes.Live, "")]
    public void DevelopersSeeHowManyPicturesASecondHas(PlayerSetting.ServerTypes server, string shown)
    {
        using var host = new Host();
        PlayerSetting.Instant.ServerType = server;
        host.LoadGame(BuiltGame.Content);
        var list = new DrawList();
        // 75 pictures of 0.04 s make 3 s. The 40.8 ms shown are 24.5 pictures a second, rounded to
        // 25.
        for (var i = 0; i < 75; i++)
        {
            host.Run(0.04f); // a slow machine: two steps a picture
            host.Picture.Draw(list);
        }
        var label = host.GlobalRoot.GetBelow<FPSDisplay>()!.Node.Get<UILabel>()!;
        Assert.Equal(shown, label.Text);
        host.Screen.IsLandscape = true;
        host.Step();
        Assert.True(host.Screen.Area.Contains(host.Picture.Seen(label).Centre));
    }
}
