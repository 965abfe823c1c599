/*
 * Leaves a game alone and checks when the screen saver comes, what keeps it away or ends it, and
 * how little it draws. The constructor counts taps on the button and presses of back, so that a
 * test can tell whether the game below the saver heard anything. The two minutes run from the
 * choice of the mode or from the last use, whichever is later.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>A game with one button, left alone.</summary>
public sealed class ScreenSaverTests : GameTest
{
    readonly Node view;
    int taps, backs;

    public ScreenSaverTests()
    {
        player.Box("Button", 0, 0, 200, 100).Add<TapListener>().Click = _ => taps++;
        host.Input.Back.Add(() => backs++);
        view = ScreenSaver.Instant.View!;
    }

    [Theory]
    [InlineData(eSaveMode.None, false, false)]
    [InlineData(eSaveMode.Normal, true, false)]
    [InlineData(eSaveMode.Deep, true, true)]
    public void TheSaverComesWhenNobodyPlays(eSaveMode mode, bool comes, bool savesPower)
    {
        host.Run(500); // counts for nothing before the choice
        ScreenSaver.Instant.SetSaveMode(mode);
        // 119.9 s and then 120.1 s: the two checks enclose the limit of 120 s.
        host.Run(119.9f);
        Assert.False(view.IsActive);
        host.Run(0.2f);
        Assert.Equal((comes, savesPower), (view.IsActive, host.Clock.SavesPower));
    }

    /// <summary>
    /// The tap lands on the button and the key counts as back; the wheel and the window change
    /// neither count.
    /// </summary>
    public static readonly TheoryData<string, Action<Player>> Uses = new()
    {
        { "tap", player => player.Tap(0, 0) },
        { "wheel", player => { player.Host.Input.Scroll(1); player.Host.Step(); } },
        { "key", player => player.Key(Key.Escape) },
        { "window", player => { player.Host.SetPaused(true); player.Host.SetPaused(false); } },
    };

    [Theory, MemberData(nameof(Uses))]
    public void AnyUseKeepsItAwayOrWakesTheGame(string what, Action<Player> use)
    {
        ScreenSaver.Instant.SetSaveMode(eSaveMode.Deep);
        host.Run(119);
        use(player);
        var (tapped, wentBack) = (taps, backs);
        // 238 s have passed since the mode was chosen, but just 119 since the use. The next 2 s go
        // over the limit.
        host.Run(119);
        Assert.False(view.IsActive, what);
        host.Run(2);
        Assert.True(view.IsActive, what);

        use(player);
        Assert.Equal((false, false), (view.IsActive, host.Clock.SavesPower));
        Assert.Equal((tapped, wentBack), (taps, backs)); // the game below hears nothing of it
        use(player);
        // The use that woke the game was not counted, and this one is, so the counts are twice
        // those after the first use: 1 becomes 2, and 0 stays 0.
        Assert.Equal((tapped * 2, wentBack * 2), (taps, backs));
        host.Run(121);
        Assert.True(view.IsActive, what);
    }

    [Fact]
    public void OnlyAFewWanderingWordsAreDrawn()
    {
        SampleParty.OpenLobby(host);
        host.Run(1);
        var list = new DrawList();
        host.Picture.Draw(list);
        Assert.True(list.Quads > 200);

        ScreenSaver.Instant.SetSaveMode(eSaveMode.Normal);
        // The extra half second puts the six samples between the changes, which come once a
        // second.
        host.Run(120.5f);
        var seen = new List<(int Quads, Vec3 At)>();
        for (var i = 0; i < 6; i++, host.Run(1))
        {
            host.Picture.Draw(list);
            seen.Add((list.Quads, ScreenSaver.Instant.Words!.WorldPosition));
        }
        var first = seen[0].Quads;
        Assert.Equal([first, first + 1, first + 2, first, first + 1, first + 2], seen.Select(s => s.Quads)); // a dot a second
        // Six samples at two places, three at each: the words move on every 3 s.
        Assert.Equal([3, 3], seen.GroupBy(s => s.At).Select(place => place.Count()));
        Assert.InRange(first, 1, 30);
    }
}
