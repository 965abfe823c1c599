/*
 * Checks a beam drawn between two nodes, and a figure that is turned by dragging. Line builds the
 * beam from text, with its end at 100 and its target at 300, and with times of 0 so that each step
 * of the host brings its next frame. The tests then read where the end has moved or which frame
 * shows.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class LineEffectTests : GameTest
{
    /// <summary>One frame of the beam each frame of the game.</summary>
    LineEffect Line(string settings) => Build($"""
        node -
          beam Line strip-lightning 1x60 frames=4 +LineEffect timeMin=0 timeMax=0 {settings}
            node from 0x0
            node to 0x0 c+100,c
            node target 0x0 c+300,c
        """).GetBelow<LineEffect>(hidden: true)!;

    [Theory]
    [InlineData("", 100, 100)]
    [InlineData("smoothMoveTime=0.4", 150, 300)]
    public void OnlyASmoothOneFollowsItsTarget(string settings, float half, float end)
    {
        var line = Line(settings);
        host.Run(0.18f);
        // With smoothing, 150 is a quarter of the way from 100 to 300 after nearly half of the 0.4
        // s, so the end sets off slowly.
        Assert.Equal(half, line.to!.Position.X, 1f);
        host.Run(1);
        Assert.Equal(end, line.to.Position.X, 1f);
    }

    [Fact]
    public void ItsMarkIsWhereTheLineWasPut()
    {
        var line = Line("smoothMoveTime=0.1 hidden");
        line.target = null;
        line.Node.Position = new(0, 500);
        line.Node.SetActive(true);
        host.Run(1);
        // The position is relative to the line, so it stays (100, 0) although the line was moved
        // by 500 before it was shown.
        Assert.Equal(new(100, 0), line.to!.Position);
    }

    /// <summary>
    /// The first frame is gone before reading starts. With loopFrameCount=5 the frames are 0 1 2 3
    /// 0, of which four are seen before the beam goes out; isLoop or a widthCurve keeps it going.
    /// </summary>
    [Theory]
    [InlineData("", "1230123")]
    [InlineData("spriteCurve=0,2,1", "2102102")]
    [InlineData("loopFrameCount=5", "1230 ")]
    [InlineData("loopFrameCount=5 isLoop=yes", "1230123")]
    [InlineData("loopFrameCount=5 widthCurve=\"0 1, 1 0\"", "1230123")]
    public void ItShowsItsFramesInTurnAndEndsAfterSoMany(string settings, string frames)
    {
        var beam = Line(settings).Node.Get<Beam>()!; // one frame has passed
        var seen = "";
        for (var i = 0; i < 7; i++, host.Step()) seen += beam.Enabled ? $"{beam.Frame}" : " ";
        Assert.Equal(frames.PadRight(7), seen);
    }

    [Fact]
    public void ADragTurnsAFigureToItsOtherSide()
    {
        var turning = Build("""
            node - 400x400 +RotationTouchHorizion
              widget - *x*
              node rotateObject
            """).Get<RotationTouchHorizion>()!;
        var told = 0f;
        turning.Rotated.Add(by => told += by);
        player.Drag(0, 0, 20, 0);
        // Measured from within the drag, so what it took to start it doesn't matter: 10 further
        // turn the figure by -8 degrees, 0.8 for each.
        var (angle, before) = (turning.Angle, told);
        player.Point(30, 0);
        Assert.Equal((-8, 10), (turning.Angle - angle, told - before));
        player.Point(185, 0);
        Assert.Equal(told * -0.8f, turning.Angle, 0.1f);
        // Near 185 x -0.8 = -148 degrees the figure is past its edge at -90, so its width is
        // negative.
        Assert.InRange(turning.rotateObject!.Scale.X, -1, -0.7f);
    }
}
