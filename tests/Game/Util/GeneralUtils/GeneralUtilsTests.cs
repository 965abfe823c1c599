using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class GeneralUtilsTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(PlayerSetting.ServerTypes.Live, false)]
    [InlineData(PlayerSetting.ServerTypes.Test, true)]
    public void OnlyDevelopersAreToldOfUnknownValues(PlayerSetting.ServerTypes server, bool told)
    {
        host.LoadGame(BuiltGame.Content);
        PlayerSetting.Instant.ServerType = server;
        GeneralUtils.DebugPopup("No such people: 9");
        Assert.Equal(told, MonoObject.Find<GenericPopup>()?.PopupText!.Text.StartsWith("No such people: 9\n") ?? false);
    }

    [Theory]
    [InlineData(0.29, 2, 0.29)] // 0.29 × 100 lies just below 29
    [InlineData(0.57, 2, 0.57)]
    [InlineData(1.299, 1, 1.2)]
    [InlineData(-1.21, 1, -1.3)]
    [InlineData(1299, -2, 1200)]
    public void RoundsDown(double number, int decimals, double rounded) => Assert.Equal(rounded, GeneralUtils.Floor(number, decimals));
}
