using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class SoundTestTests : GameTest
{
    /// <summary>Also while music is off.</summary>
    [Fact]
    public void DevelopersAreToldWhatTheyHaveChosen()
    {
        JukeBox.Instant.Load();
        PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_SOUND_TEST_POPUP);
        host.Run(0.5f);
        player.Tap("BGM_02");
        Assert.Equal("BGM_02", host.Sounds.Music);
        JukeBox.Instant.OptionBgm(false);
        player.Tap("BGM_03");
        Assert.Null(host.Sounds.Music);
        Assert.True(player.Sees("Chosen: BGM_03"));
        player.Tap("Bow");
        Assert.True(player.Sees("Chosen: Bow"));
        Assert.Equal(5304, K75ModelManager.Instant.mlGame.soundTestCharId);
    }
}
