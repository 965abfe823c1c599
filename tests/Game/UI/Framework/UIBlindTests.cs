/*
 * Drives the root's blind through fading and locking, judging it by two probes: how black it
 * looks, and whether a tap at 0,0 still reaches the button beneath. The constructor puts that
 * button there and takes the blind from the global root. IsTouchable lets half a second pass
 * before its tap, so a running fade goes on while it is asked.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The blind over a button, which hears of a tap only while nothing covers it.</summary>
public sealed class UIBlindTests : GameTest
{
    readonly UIBlind blind;
    int taps;

    public UIBlindTests()
    {
        player.Box("Button", 0, 0, 200, 100).Add<TapListener>().Click = _ => taps++;
        blind = GlobalUIRoot.Instant!.GuiBlind!;
    }

    /// <summary>
    /// An inactive node counts as 0. Otherwise the two alphas multiply, so a half-black panel reads
    /// 0.5 whichever of them carries it.
    /// </summary>
    float Black => blind.Node.IsActive ? blind.Node.Get<UIPanel>()!.Alpha * blind.Node.Get<UISprite>()!.Alpha : 0;

    bool IsTouchable
    {
        get
        {
            var before = taps;
            host.Run(0.5f); // no double click
            player.Tap(0, 0);
            return taps > before;
        }
    }

    [Fact]
    public void ItStaysBlackUntilItFadesIn()
    {
        Assert.Equal(0.1f, blind.FadeOut());
        host.Run(1);
        // Tuples are evaluated from left to right, so Black is read before IsTouchable moves the
        // clock.
        Assert.Equal((true, 1, false), (blind.IsFadeOut, Black, IsTouchable));
        blind.FadeIn(1);
        host.Run(0.5f);
        Assert.InRange(Black, 0.4f, 0.6f);
        host.Run(0.6f);
        Assert.Equal((false, 0, true), (blind.IsFadeOut, Black, IsTouchable));
    }

    [Fact]
    public void TheLastWordCounts()
    {
        blind.FadeIn();
        blind.FadeOut();
        host.Run(1);
        Assert.Equal(1, Black);
        blind.FadeIn();
        blind.Lock(0.5f);
        host.Run(1);
        Assert.Equal((0.5f, false), (Black, IsTouchable));
        blind.Unlock();
        Assert.True(IsTouchable);
    }

    [Fact]
    public void ALockIsNotSeen()
    {
        blind.Lock();
        host.Run(1);
        Assert.Equal((0, false), (Black, IsTouchable));
        blind.Unlock();
        Assert.True(IsTouchable);
    }
}
