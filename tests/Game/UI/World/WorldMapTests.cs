/*
 * Opens the world map from a lobby with a filled party and checks its marks, its lock and its
 * sounds. The tests change events, purchases or settings behind the map and then step the host,
 * because the marks follow the state frame by frame.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The world map, and what it tells of its places.</summary>
public sealed class WorldMapTests : GameTest
{
    public WorldMapTests()
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
    }

    [Fact]
    public void ItTellsWhatGoesOnForAsLongAsItDoes()
    {
        player.Tap("World");
        Assert.False(player.Sees("Event") || player.Sees("×2"));
        Models.mlEvent.OnResponseEventData(SampleParty.Events(EventType.PVP));
        // Ten seconds of the weekend are left, so the mark shows after one step and is gone after
        // 11 more seconds.
        K75TableUtil.Instant.dicShopPurchaseData[Products.WildWeekend] = new() { buycount = 1, remainexpiretime = 10 };
        host.Step();
        Assert.True(player.Sees("Event") && player.Sees("×2"));

        host.Run(11);
        Assert.False(player.Sees("×2"));
        // An empty answer to a new request has to clear the event that was known before.
        Models.mlEvent.RequestEventData(); // there is no other
        Models.mlEvent.OnResponseEventData(new());
        host.Step();
        Assert.False(player.Sees("Event"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheRaidIsLockedWhileRaidsAreSwitchedOff(bool isOn)
    {
        K75PAM.Instant.OpneRaid = isOn;
        player.Tap("World");
        // The lock is the reverse of the setting, and a tap on a locked raid has to bring up text
        // 210100.
        Assert.Equal(!isOn, host.SceneRoot.FindDeep("raidLockObj")!.IsActive);
        player.Tap("Guild raid");
        Assert.Equal(!isOn, player.Sees(K75Text.Get("210100")));
    }

    [Theory]
    [InlineData("Duels", "cvsnd_UI_MenuHead_open")]
    [InlineData("Market", "cvsnd_UI_button_touch")]
    public void PlacesToGoToSoundLikeOne(string place, string sound)
    {
        player.Tap("World");
        // Gives the sounds of opening the map time to run out, as the check below looks at effects
        // still playing.
        host.Run(3);
        player.Tap(place);
        Assert.Contains(sound, host.Sounds.Effects.Where(effect => host.Sounds.Effect(effect)!.IsPlaying));
    }
}
