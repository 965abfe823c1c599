using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class PlayerSettingTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(null, PlayerSetting.ServerTypes.Live)]
    [InlineData("My TEST server, dev 2\r\n", PlayerSetting.ServerTypes.Test)]
    [InlineData("Dev", PlayerSetting.ServerTypes.Debug)]
    [InlineData("release\ntest", PlayerSetting.ServerTypes.Live)]
    [InlineData("\ntest", PlayerSetting.ServerTypes.None)]
    public void AMarkerFileNamesTheKindOfServer(string? text, PlayerSetting.ServerTypes type)
    {
        using var folder = new TemporaryFolder();
        host.Assets.Root = folder.Path;
        if (text != null) folder.Write("jhr80gh0fk4lakgk.dat", text);
        Assert.Equal(type, PlayerSetting.ReadServerTypeDat());
    }

    [Fact]
    public void EachKindOfServerHasItsOwnPreferences()
    {
        var prefixes = new[] { PlayerSetting.ServerTypes.Live, PlayerSetting.ServerTypes.Test, PlayerSetting.ServerTypes.Debug }.Select(type =>
        {
            PlayerSetting.Instant.ServerType = type;
            return PlayerSetting.Instant.PreferencesPrefix;
        });
        Assert.Equal(["Live_", "", "Debug_"], prefixes);
        using var other = new Host();
        Assert.Equal(PlayerSetting.ServerTypes.Live, PlayerSetting.StaticServerType);
    }

    [Fact]
    public void TellsTheServerWhoIsCalling()
    {
        PlayerSetting.Instant.ServerIp = "^play.example^";
        Assert.Equal(("play.example", 20450), (PlayerSetting.Instant.ServerIp, PlayerSetting.Instant.ServerPort));
        Assert.Equal("I.1.0.1.0", PlayerSetting.Instant.Version);
        Assert.NotEmpty(PlayerSetting.Instant.SerialNumber);
        Assert.DoesNotContain('-', PlayerSetting.Instant.SerialNumber);
    }
}
