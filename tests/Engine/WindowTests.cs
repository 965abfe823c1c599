using Hourgate.Engine;
using Microsoft.Xna.Framework;
using Xunit;

namespace Hourgate.Tests.Engine;

public class WindowTests
{
    [Theory]
    [InlineData(720, 1440, 0, 0, -360, 720)]        // the corner of a window that fits exactly
    [InlineData(1000, 720, 320, 0, -360, 720)]      // bars left and right
    [InlineData(360, 1000, 180, 500, 0, 0)]         // bars above and below
    public void FindsTheUnitsUnderAPixel(int width, int height, float x, float y, float unitsX, float unitsY) =>
        Assert.Equal(new Vec2(unitsX, unitsY), Letterbox.Fit(new Screen(), width, height).ToUnits(x, y));

    [Fact]
    public void SurvivesAWindowWithoutSize() =>
        Assert.Equal(Vec2.Zero, Letterbox.Fit(new Screen(), 0, 0).ToUnits(5, 5));

    [Fact]
    public void ClippedAreasThatTouchLeaveNoGap()
    {
        var box = Letterbox.Fit(new Screen(), 487, 973);
        for (var y = -700; y < 700; y += 7)
        {
            var (above, below) = (box.ToPixels(new Box(-100, y, 100, y + 7)), box.ToPixels(new Box(-100, y - 7, 100, y)));
            Assert.Equal(above.Bottom, below.Top);
        }
    }

    /// <summary>On a screen of 1920 x 1080, of which a panel takes the upper 80 rows, and a title bar 20 of the window.</summary>
    [Theory]
    [InlineData(700, 100, 450, 900, 205, 190, 1440, 720)]     // as large as it can be
    [InlineData(1690, 600, 225, 450, 1200, 645, 720, 360)]    // half of that, at the edge
    [InlineData(-100, 50, 600, 450, 0, 100, 720, 360)]        // with bars beside the picture, and half out of sight
    public void TurnsAboutItsMiddleAndStaysInSight(int x, int y, int width, int height, int turnedX, int turnedY, int turnedWidth, int turnedHeight) =>
        Assert.Equal(
            new Rectangle(turnedX, turnedY, turnedWidth, turnedHeight),
            Placement.Turn(new Screen { IsLandscape = true }, new(x, y, width, height), new(0, 80, 1920, 1000), new(0, 100, 1920, 980)));

    /// <summary>A window that was on a screen of 1920 x 1080, to the right of a laptop's.</summary>
    [Theory]
    [InlineData(2500, 50, 1366, 0, 1920, 1080, true)]       // nothing has changed
    [InlineData(2500, 50, 1366, 0, 1920, 1040, true)]       // a task bar has come
    [InlineData(2500, 360, 1366, 0, 1920, 1040, false)]     // over the window
    [InlineData(3100, 50, 1366, 0, 1920, 1080, true)]       // the player had left half of it out of sight
    [InlineData(2500, 50, 0, 0, 1366, 768, false)]          // only the laptop is left
    [InlineData(1400, 50, 1366, 0, 1024, 768, true)]        // a smaller screen has taken its place, and shows all of it
    public void ReturnsOnlyToAPlaceInSight(int x, int y, int left, int top, int width, int height, bool isInSight) =>
        Assert.Equal(isInSight, Placement.IsStillInSight(new(x, y, 346, 691), new(1366, 0, 1920, 1080), new(left, top, width, height)));

    /// <summary>A window with a title bar of 20 pixels, left on a screen of 1920 x 1080 to the left of a laptop's.</summary>
    [Theory]
    [InlineData(-1500, 100, -1920, 0, 1920, 1080, true)]
    [InlineData(-1500, 360, -1920, 0, 1920, 1040, false)]       // a task bar has come over it
    [InlineData(-1500, 100, 0, 0, 1366, 768, false)]            // only the laptop is left
    [InlineData(-1500, 1050, -1920, 0, 1920, 1080, false)]      // he had left no more than its title bar in sight
    public void OpensWhereItWasIfThatIsInSight(int x, int y, int left, int top, int width, int height, bool isInSight)
    {
        var before = new WindowPlace(new(x, y, 350, 720), new(350, 700), new(-1920, 0, 1920, 1080));
        var kept = WindowPlace.Read(before.ToString());
        Assert.Equal(before, kept);
        Assert.Equal(isInSight, kept!.IsInSight(new(left, top, width, height)));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("1 2 350 720 350 700")]
    [InlineData("1 2 350 720 350 700 0 0 1920 99999999999")]
    [InlineData("1 2 350 720 0 0 0 0 1920 1080")]
    public void OpensAnywhereIfWhatWasKeptIsNoPlace(string? kept) => Assert.Null(WindowPlace.Read(kept));

    /// <summary>On a screen of 1920 x 1080 with a task bar below. Of the borders, which count, 7 pixels are out of sight.</summary>
    [Theory]
    [InlineData(1, 31, 958, 1008, true)]        // the left half
    [InlineData(761, 31, 1158, 1008, true)]     // the right one, made wider
    [InlineData(961, 551, 958, 488, true)]      // a quarter
    [InlineData(0, 0, 1920, 1080, true)]        // full screen
    [InlineData(1, 31, 500, 1008, false)]       // as high as the screen and at its side, but drawn about the game
    [InlineData(400, 31, 958, 1008, false)]     // away from the sides
    [InlineData(1, 31, 958, 800, false)]        // lower
    [InlineData(1, 31, 1440, 720, false)]       // moved into a corner
    public void KnowsAWindowThatTheSystemPutThere(int x, int y, int width, int height, bool isSnapped) =>
        Assert.Equal(isSnapped, Placement.IsSnapped(new(x, y, width, height), new(0, 0, 1920, 1040), new(8, 31, 1904, 1001)));

    /// <summary>A lying window of 1438 x 719, made for a large screen, on a laptop of 1366 x 768 with a panel above.</summary>
    [Theory]
    [InlineData(1223, 200, 1438, 719, true)]    // left as it was
    [InlineData(0, 67, 1366, 701, true)]        // cut to fit
    [InlineData(0, 0, 1366, 768, false)]        // the player's full screen
    [InlineData(0, 67, 683, 701, false)]        // his left half
    public void KnowsAWindowOfItsOwnMakingOnASmallerScreen(int x, int y, int width, int height, bool isAsGiven) =>
        Assert.Equal(isAsGiven, Placement.IsAsGiven(new(x, y, width, height), new(1438, 719), new(0, 67, 1366, 701)));

    /// <summary>The key whose code the system names, at its place on the keyboard.</summary>
    [Theory]
    [InlineData('a', 20, Key.A)]              // French, whose A is where others have Q
    [InlineData('ф', 4, Key.A)]               // Russian
    [InlineData('ω', 25, Key.V)]              // Greek
    [InlineData('ö', 27, Key.None)]           // a German layout with the X elsewhere
    [InlineData('ж', 51, Key.None)]
    [InlineData(1 << 30 | 80, 80, Key.Left)]
    public unsafe void KeysMeanWhatTheyWrite(int code, int place, Key expected)
    {
        using var host = new Host();
        var data = stackalloc int[14];
        (data[0], data[4], data[5]) = (SdlEvent.KeyDown, place, code);
        new Feeder(host).Take(new((byte*)data));
        host.Step();
        Assert.Equal(expected, Enum.GetValues<Key>().FirstOrDefault(host.Input.WentDown));
    }

    /// <summary>Longer steps would change what happens in a game, not only how often it is drawn.</summary>
    [Theory]
    [InlineData(false, 500)]
    [InlineData(true, 200)]
    public void FewerFramesMakeTheSameSteps(bool savesPower, int frames)
    {
        using var host = new Host(new Clock { SavesPower = savesPower });
        HashSet<float> steps = [];
        host.Tick.Add(() => steps.Add(host.Clock.Delta));
        for (var i = 0; i < frames; i++) host.Frame();
        Assert.Equal(Clock.Step, Assert.Single(steps));
        Assert.Equal(10, host.Clock.Time, 0.03);
    }
}
