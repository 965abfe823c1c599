/*
 * Opens both variants of the sound test popup and checks that a tap records the choice, whether or
 * not it can be heard.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class SoundTestTests : GameTest
{
    /// <summary>Also while music is off.</summary>
    [Theory]
    [InlineData(UI_TYPE.UI_SOUND_TEST_POPUP)]
    [InlineData(UI_TYPE.UI_SOUND_TEST_POPUP_TEMP)] // in the tower
    public void DevelopersAreToldWhatTheyHaveChosen(UI_TYPE type)
    {
        JukeBox.Instant.Load();
        Popups.RequestOpenPopUpUI(type);
        host.Run(0.5f);
        player.Tap("BGM_02");
        Assert.Equal("BGM_02", host.Sounds.Music);
        // With music off, the tap on BGM_03 must change the chosen name while nothing plays, so
        // choice and playback are checked apart.
        JukeBox.Instant.OptionBgm(false);
        player.Tap("BGM_03");
        Assert.Null(host.Sounds.Music);
        Assert.True(player.Sees("Chosen: BGM_03"));
        player.Tap("Bow");
        Assert.True(player.Sees("Chosen: Bow"));
        Assert.Equal(5304, Journey.soundTestCharId);
    }
}
