/*
 * Loads the game on a system with a given memory and checks the label: both numbers on a Test
 * server, a question mark for graphics memory of 0, and nothing on a Live server.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public class MemoryDisplayTests
{
    [Theory]
    [InlineData(PlayerSetting.ServerTypes.Test, 8192, "(16000/8192)")]
    [InlineData(PlayerSetting.ServerTypes.Test, 0, "(16000/?)")] // the driver doesn't tell
    [InlineData(PlayerSetting.ServerTypes.Live, 8192, "")]
    public void DevelopersSeeHowMuchTheMachineHas(PlayerSetting.ServerTypes server, int graphics, string shown)
    {
        using var host = new Host();
        // Replaced before the game is loaded, so the label finds these numbers from the start.
        host.System = new SilentSystem { Memory = (16000, graphics) };
        PlayerSetting.Instant.ServerType = server;
        host.LoadGame(BuiltGame.Content);
        host.Step();
        Assert.Equal(shown, host.GlobalRoot.GetBelow<MemoryDisplay>()!.Node.Get<UILabel>()!.Text);
    }
}
