/*
 * Checks what PlayerSetting works out about the server and the player: the kind of server from a
 * marker file, the prefix of the preferences, the address from a settings file and the name told
 * to each server. The settings belong to the current Host, so each test makes one, and a further
 * Host starts again from the defaults. Files are written to a temporary folder that serves as the
 * root of the assets.
 */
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
        // Select runs when the assertion below walks through it, so each prefix is read right
        // after its own type is set. It has to be walked through before another Host is made.
        var prefixes = new[] { PlayerSetting.ServerTypes.Live, PlayerSetting.ServerTypes.Test, PlayerSetting.ServerTypes.Debug }.Select(type =>
        {
            PlayerSetting.Instant.ServerType = type;
            return PlayerSetting.Instant.PreferencesPrefix;
        });
        Assert.Equal(["Live_", "", "Debug_"], prefixes);
        using var other = new Host();
        // Debug was set last on the first host; the new one doesn't take it over.
        Assert.Equal(PlayerSetting.ServerTypes.Live, PlayerSetting.StaticServerType);
    }

    [Fact]
    public void ThePlayersOwnFileSaysWhichServer()
    {
        using var folder = new TemporaryFolder();
        host.Assets.Root = folder.Path;
        // Written before Server is asked for, so that its values come from this file. The key is
        // read as hexadecimal words, FF being 255, and the passcode keeps everything after the
        // first equals sign.
        folder.Write("server.txt", "# At home\naddress = ^127.0.0.1^\r\nport = 20450\nkey = 1 FF\npasscode = a = b");
        var errors = new List<string>();
        host.Log.Written += (_, text) => errors.Add(text);
        var server = PlayerSetting.Instant.Server;
        Assert.True(server.IsOwn);
        // A second file changes only what it names and what can be read. The address is replaced,
        // the port stays 20450 because "many" is no number, and key and passcode stay as they
        // were. IsOwn turns false with the new address.
        server.Apply(folder.Write("own/server.txt", "address = play.example\nport = many\n"), host.Log);
        Assert.Equal(("play.example", 20450, "a = b"), (server.Address, server.Port, server.Passcode));
        Assert.Equal([1, 255u], server.KeyWords);
        Assert.False(server.IsOwn);
        Assert.Contains("own/server.txt:2: expected address, port", Assert.Single(errors));
    }

    [Fact]
    public void TellsTheServerWhoIsCalling()
    {
        Assert.Equal("I.1.0.1.0", PlayerSetting.Instant.Version);
        Assert.NotEmpty(PlayerSetting.Instant.SerialNumber);
        Assert.DoesNotContain('-', PlayerSetting.Instant.SerialNumber);
    }

    [Fact]
    public void NoServerLearnsByWhichNameAnotherKnowsThePlayer()
    {
        var told = new List<string>();
        // The second and third differ in port alone, which is enough for another name.
        foreach (var (address, port) in ((string, int)[])[("127.0.0.1", 1), ("play.example", 1), ("play.example", 2), ("other.example", 1)])
        {
            (PlayerSetting.Instant.Server.Address, PlayerSetting.Instant.Server.Port) = (address, port);
            told.Add(PlayerSetting.Instant.SerialNumber);
        }
        host.Services.Push.Register(told.Add);
        host.Step();
        // Four servers and the push service make five names, all different.
        Assert.Equal(5, told.Distinct().Count());
        Assert.DoesNotContain(told.Skip(1), name => name.Contains(host.Preferences.DeviceId)); // the first lies on this machine
    }
}
