/*
 * Covers small helpers that share no theme: popups for developers, rounding, text clean-up, range
 * mapping, bit fields and the open lobby tab. Most are pure functions checked by tables of input
 * and result. The popup and lobby tests load the built game into the host first, since they look
 * at real screens.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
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
        // Three equal messages must leave a single popup on the test server, and none on the live
        // one.
        for (var row = 0; row < 3; row++) GeneralUtils.DebugPopup("No such people: {0}", 9);
        var texts = MonoObject.FindArray<GenericPopup>().Select(box => box.PopupText!.Text.Split('\n')[0]);
        Assert.Equal(told ? ["No such people: 9"] : [], texts);
    }

    /// <summary>
    /// Rounding goes towards negative infinity, so -1.21 becomes -1.3. Negative decimals round
    /// before the point: -2 turns 1299 into 1200.
    /// </summary>
    [Theory]
    [InlineData(0.29, 2, 0.29)] // 0.29 × 100 lies just below 29
    [InlineData(0.57, 2, 0.57)]
    [InlineData(1.299, 1, 1.2)]
    [InlineData(-1.21, 1, -1.3)]
    [InlineData(1299, -2, 1200)]
    public void RoundsDown(double number, int decimals, double rounded) => Assert.Equal(rounded, GeneralUtils.Floor(number, decimals));

    /// <summary>
    /// Only what follows the last dot goes, and a dot at the very start begins no extension.
    /// </summary>
    [Theory]
    [InlineData("Sword.of.Dawn.png", "Sword.of.Dawn")]
    [InlineData(".hidden", ".hidden")]
    [InlineData("plain", "plain")]
    public void ExtensionsGo(string path, string name) => Assert.Equal(name, GeneralUtils.RemoveFileExtension(path));

    [Fact]
    public void PunctuationGoes() => Assert.Equal("Dontstop\t+1$", GeneralUtils.StripPunctuation("Don't, stop!\t+1 $"));

    /// <summary>
    /// Values outside 100 to 200 are held at the ends. SuperLerp2 gets its source range reversed,
    /// so 150 gives 5 in both, but 50 gives 0 and 10.
    /// </summary>
    [Theory]
    [InlineData(50, 0)]
    [InlineData(150, 5)]
    [InlineData(250, 10)]
    public void ValuesMoveToAnotherRange(float value, float moved) =>
        Assert.Equal((moved, 10 - moved), (GeneralUtils.SuperLerp(0, 10, 100, 200, value), GeneralUtils.SuperLerp2(0, 10, 200, 100, value)));

    /// <summary>
    /// The shift keeps the sign: -1 moved by 4 is still -1, and the mask -1 keeps all 64 bits.
    /// </summary>
    [Theory]
    [InlineData(3L << 32, 32, 255, 3)]
    [InlineData(-1, 4, -1, -1)]
    public void CountsAreUnpacked(long value, int shift, int mask, long count) => Assert.Equal(count, GeneralUtils.Bit2Count(value, shift, mask));

    [Fact]
    public void TellsTheOpenTabOfTheLobby()
    {
        host.LoadGame(BuiltGame.Content);
        Assert.Equal(UI_LobbyMain.MainLobbyMenuType.NONE, GeneralUtils.GetLobbyUICurrentOpenTapType());
        SampleParty.OpenLobby(host);
        new Player(host).Tap("Guild");
        Assert.Equal(UI_LobbyMain.MainLobbyMenuType.GUILD, GeneralUtils.GetLobbyUICurrentOpenTapType());
    }
}
