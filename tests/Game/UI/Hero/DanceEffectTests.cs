/*
 * Begins a dance by writing it into the preferences and letting the model load them, then reads
 * the first effect view in the lobby's layout. Begin does both and waits a moment for the view to
 * follow; the tests check time, icon and text, and the explanation that a tap brings up.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Tests.Game;

public sealed class DanceEffectTests : GameTest
{
    readonly DanceEffectView[] views;

    public DanceEffectTests() => views = host.Layouts.Find("GUI/LobbyUI/Game/Dances.prefab")!.Build(host.SceneRoot).Get<DanceEffects>()!.views;

    /// <summary>
    /// Parts of a second are cut off, so 125.7 reads 02:05. Minutes don't turn into hours: 3600
    /// reads 60:00.
    /// </summary>
    [Theory]
    [InlineData(INCREASE_ATTACK_ABLITY, 125.7f, "02:05", "gui_etc_type_physical_icon", "+25% attack")]
    [InlineData(INCREASE_MONSTER_GOLD_AMOUNT, 59.9f, "00:59", "gui_etc_type_goldm_icon", "+25% gold from monsters")]
    [InlineData(INCREASE_KNIGHT_GOLDLEVEL_UP, 60, "01:00", null, "")]
    [InlineData(INCREASE_OFFLINE_GOLD_AMOUNT, 3600, "60:00", null, "")]
    public void EachTellsWhatItDoesAndHowLong(SysEffectType type, float seconds, string left, string? icon, string explained)
    {
        host.Run(0.1f);
        Assert.DoesNotContain(views, view => view.Node.IsActive);
        Begin(type, seconds);
        Assert.Equal((left, icon, explained), (views[0].remainTimeLabel!.Text, views[0].effectIcon!.SpriteName, views[0].explainLabel!.Text));
        Assert.Single(views, view => view.Node.IsActive);
    }

    [Fact]
    public void ATapExplainsItForThreeSeconds()
    {
        Begin(INCREASE_STAMINA, 60);
        player.Tap(views[0].Node);
        // Looked at 2.8 s and 3.2 s after the tap, on either side of the three seconds.
        host.Run(2.8f);
        Assert.True(player.Sees("+25% health"));
        host.Run(0.4f);
        Assert.False(player.Sees("+25% health"));
    }

    void Begin(SysEffectType type, float seconds)
    {
        var dance = K75HeroDanceModel.DanceInfoList.First().Index;
        // The keys end in the dance's index and must be written before ResourceLoadComplete, which
        // reads them.
        host.Preferences.Set($"executeBuffSysType:{dance}", (int)type);
        host.Preferences.Set($"executeBuffValue:{dance}", 25f);
        host.Preferences.Set($"executeBuffRemainTime:{dance}", seconds);
        Models.mlHeroDance.ResourceLoadComplete();
        host.Run(0.1f);
    }
}
