/*
 * Checks how a scroll view moves under finger, wheel, bar and code, where it stops, and who gets
 * the press while it moves. The view is 400 × 400 around the origin and the rows are its children:
 * scrolling moves the view's node and shifts the clip the other way, so that the window seems to
 * stand still. Fill adds the rows and Scrolled reads how far they have gone, upwards being
 * positive. Host.Run lets glides and springs play out before a test measures.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class ScrollTests : IDisposable
{
    readonly Host host = new();
    readonly Player player;
    readonly Node node;
    readonly UIScrollView view;

    public ScrollTests()
    {
        player = new(host);
        node = new Node("view", host.SceneRoot);
        view = (UIScrollView)node.Add(new UIScrollView { Width = 400, Height = 400 });
    }

    public void Dispose() => host.Dispose();

    /// <summary>Rows of 100, the first one's top at the top of the window.</summary>
    void Fill(int rows)
    {
        // Rows are 90 high with 10 between them. Row 0 ends at 195 and the window at 200, so the
        // upper end of the scroll is 5, not 0; a new view stands at 0 until something moves or
        // resets it.
        for (var i = 0; i < rows; i++) player.Box($"row{i}", 0, 150 - i * 100, 400, 90, node);
    }

    /// <summary>Content and window must always have moved by the same amount.</summary>
    float Scrolled()
    {
        // If only one of the two moved, the window would wander across the screen with its rows.
        Assert.Equal(-node.Position.Y, view.Panel.ClipOffset.Y, 0.01f);
        return node.Position.Y;
    }

    [Fact]
    public void FollowsTheFingerGlidesOnAndSpringsBack()
    {
        Fill(20);
        player.Drag(0, -100, 0, 100);
        Assert.Equal(90, Scrolled(), 0.01f); // the first ten tell a drag from a press
        player.Release();
        host.Run(2);
        var glided = Scrolled();
        Assert.InRange(glided, 150, 800);
        host.Run(0.5f);
        Assert.Equal(glided, Scrolled()); // it has come to rest

        // Far beyond the lower end, so the spring has to bring it back.
        player.Drag(0, -100, 0, 5000, 3);
        player.Release();
        host.Run(3);
        Assert.Equal(1595, Scrolled(), 0.01f); // the last row's lower edge on the window's: 20 × 100 - 5 - 400

        player.Drag(0, 100, 0, -9000, 3);
        // Past the upper end, which is at 5, while the finger still holds it.
        Assert.True(Scrolled() < 0);
        player.Release();
        host.Run(3);
        Assert.Equal(5, Scrolled(), 0.01f);
    }

    [Fact]
    public void AnotherTextBeginsAtItsTop()
    {
        Fill(20);
        view.Text = node.Children[0].Add<UILabel>();
        host.Step();
        view.Offset = new(0, 300);
        // A step with the same text must leave the place alone; only a new one sends it back.
        host.Step();
        Assert.Equal(300, Scrolled());
        view.Text.Text = "Another";
        host.Step();
        Assert.Equal(0, Scrolled());
    }

    [Fact]
    public void APressStopsItAndAHeldFingerGivesNoMomentum()
    {
        Fill(100);
        var clicks = 0;
        foreach (var row in node.Children) row.Add<UIButton>().Clicked.Add(() => clicks++);
        player.Drag(0, -100, 0, 200, 4);
        player.Release();
        host.Run(0.1f);
        // Touches the list while it glides: that stops it and is used up, so the row under the
        // finger isn't clicked.
        player.Press(0, 0);
        var stopped = Scrolled();
        host.Run(0.5f);
        player.Release();
        host.Run(0.5f);
        Assert.Equal(stopped, Scrolled());
        Assert.Equal(0, clicks);
        player.Drag(0, -100, 0, 200, 4);
        // Held still this long, the finger has no speed left, so only the 200 - 10 = 190 by hand
        // count.
        host.Run(0.5f);
        player.Release();
        host.Run(1);
        Assert.Equal(stopped + 190, Scrolled(), 1f);
        view.ResetPosition();
        Assert.Equal(5, Scrolled(), 0.01f);
    }

    [Theory]
    [InlineData(1), InlineData(3), InlineData(6)]
    public void AFlickCarriesAsFarWhenThePictureIsSlow(int framesAtOnce)
    {
        Fill(100);
        player.Press(0, -100);
        for (var frame = 1; frame <= 12; frame++)
        {
            // With 3 the pointer jumps 60 every third frame instead of 20 in each. All three cases
            // divide 12, so the last move comes with the release and the way by hand is the same;
            // a speed taken from the last frame alone would come out too high.
            if (frame % framesAtOnce == 0) host.Input.Move(new(0, -100 + frame * 20));
            if (frame == 12) host.Input.Release();
            host.Step();
        }
        host.Run(3);
        Assert.InRange(Scrolled(), 480, 720); // 230 by hand, and 350 at 1,000 a second
    }

    [Fact]
    public void ARestingPointerShinesOnTheRowThatCameBeneathIt()
    {
        Fill(20);
        foreach (var row in node.Children) row.Add<UIButton>();
        view.ResetPosition();
        player.Point(0, 150);
        Assert.Equal("row0", host.Input.Hovered!.Name);
        host.Input.Scroll(-5);
        host.Run(2);
        // One notch of the wheel is 120, so five lead from 5 to 605. What is now at 150 was at
        // -455 before, within row 6 around -450. The pointer hasn't moved, so the hover must be
        // looked up again as the rows pass.
        Assert.Equal("row6", host.Input.Hovered!.Name);
    }

    [Fact]
    public void StandsStillWhenAllFits()
    {
        // Four rows take 390 of the 400, so there is nowhere to scroll.
        Fill(4);
        var clicks = 0;
        node.Children[1].Add<UIButton>().Clicked.Add(() => clicks++);
        player.Drag(0, 20, 0, 30);
        player.Release();
        host.Input.Scroll(-3);
        host.Run(1);
        Assert.Equal(0, Scrolled());
        Assert.Equal(1, clicks); // the finger stayed on the button and nothing else took the drag
        view.DragsWhenFitting = true;
        player.Drag(0, 20, 0, 100);
        Assert.True(Scrolled() > 0);
    }

    [Fact]
    public void StaysAboveAPopupThatIsRaised()
    {
        var clicks = 0;
        var popup = player.Box("popup", 0, 0, 600, 600);
        var panel = popup.Add<UIPanel>();
        // Makes the popup itself take touches; it would swallow the tap if the view didn't rise
        // with it.
        popup.Add<TapListener>();
        node.SetParent(popup);
        Fill(1);
        node.Children[0].Add<UIButton>().Clicked.Add(() => clicks++);
        // Raised only after the view has joined it, so the view has to follow a later change of
        // depth.
        panel.Depth = 25;
        player.Tap(0, 150);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void ComesBackWhenItWasHiddenWhileOffItsEnd()
    {
        Fill(20);
        player.Drag(0, 100, 0, -900, 3);
        node.SetActive(false);
        // The release comes while the view is hidden, so it has to notice on its return that it is
        // off its end.
        player.Release();
        node.SetActive(true);
        host.Run(2);
        Assert.Equal(5, Scrolled(), 0.01f);
    }

    [Fact]
    public void ComesBackWhenRowsHaveGone()
    {
        Fill(20);
        view.Offset = new(0, 1595);
        // Takes the last row each time, which leaves ten and a lower end of 10 × 100 - 5 - 400 =
        // 595.
        for (var i = 0; i < 10; i++) node.Children[^1].Destroy();
        view.Restrict();
        host.Run(2);
        Assert.Equal(595, Scrolled(), 0.5f);
        view.GlideTo(300);
        host.Run(2);
        // GlideTo counts from the upper end: 5 + 300.
        Assert.Equal(305, Scrolled(), 0.5f);
        node.DestroyChildren();
        view.ResetPosition();
        Assert.Equal(0, Scrolled());
    }

    [Fact]
    public void NoRowThatPassesByItselfTakesThePress()
    {
        Fill(20);
        var clicks = 0;
        foreach (var row in node.Children) row.Add<UIButton>().Clicked.Add(() => clicks++);
        view.GlideTo(1000);
        // Short enough that the glide is still under way when the tap comes.
        host.Run(0.2f);
        player.Tap(0, 0);
        var stopped = Scrolled();
        host.Run(1);
        Assert.Equal((0, stopped), (clicks, Scrolled()));
        player.Tap(0, 0);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void IsLetGoAlsoWhenThePressedRowHasGone()
    {
        Fill(20);
        var row = node.Children[2];
        row.Add<UIButton>();
        player.Press(0, -50);
        // The row can't pass on the release any more; a view that still thought itself held
        // wouldn't follow the wheel.
        row.Destroy();
        player.Release();
        host.Input.Scroll(-1);
        host.Run(1);
        Assert.Equal(120, Scrolled(), 0.5f);
    }

    [Fact]
    public void TheWindowNeverCreepsAwayFarDownALongList()
    {
        node.MoveTo(20, 130.3f);
        view.Offset = new(0, 1_000_000);
        // Near a million a float moves in steps of 1/16, so adding 7.7 and -7.3 to the position
        // itself would gather errors. The way back has to give exactly the place it started from.
        for (var i = 0; i < 5000; i++) view.MoveBy(new(0, i % 2 == 0 ? 7.7f : -7.3f));
        view.Offset = default;
        Assert.Equal(new Vec3(20, 130.3f), node.Position);
    }

    [Fact]
    public void TheWheelAndTheBarMoveItWithinItsEnds()
    {
        Fill(20);
        view.ResetPosition();
        var track = player.Box("track", 300, 0, 10, 400);
        player.Box("Thumb", 0, 0, 10, 40, track);
        view.Bar = track.Add<UIScrollBar>();
        player.Point(0, 0);
        host.Input.Scroll(-2);
        host.Run(1);
        // Two notches of 120 from the upper end: 5 + 240.
        Assert.Equal(245, Scrolled(), 0.5f);
        host.Input.Scroll(-100);
        host.Run(1);
        Assert.Equal(1595, Scrolled(), 0.01f);
        Assert.Equal(1, view.Bar.Value, 0.001f);
        player.Drag(300, -160, 0, 600);
        Assert.Equal(5, Scrolled(), 0.01f);
        Assert.Equal(0, view.Bar.Value, 0.001f);
        player.Point(300, 0); // the thumb waits until the pointer is back on it
        Assert.Equal(0.5f, view.Bar.Value, 0.001f);
        player.Release();
        player.Press(300, -120); // on the track
        // The thumb is about 80 long, a fifth of the track as the window is of the rows, so its
        // centre runs from 160 down to -160: (160 + 120) / 320 = 0.875.
        Assert.Equal(0.875f, view.Bar.Value, 0.001f);
        player.Release();
        host.Input.Scroll(100);
        host.Run(1);
        Assert.Equal(5, Scrolled(), 0.01f);
    }

    [Fact]
    public void AListAcrossInAListDownTakesItsOwnDirection()
    {
        Fill(20);
        var inner = (UIScrollView)new Node("inner", node).Add(new UIScrollView { Width = 400, Height = 100, Way = ScrollWay.Horizontal });
        var wrap = new Node("rows", inner.Node) { Position = new(-150, 0) }.Add<UIWrap>();
        for (var i = 0; i < 6; i++) player.Box($"{i}", 0, 0, 100, 100, wrap.Node);
        wrap.SetCount(9);
        // Mostly sideways, so the inner list takes it, less the first 10, and the outer one stays;
        // the drag further down goes the other way round.
        player.Drag(0, 0, -100, 20);
        Assert.Equal((-90f, 0f), (MathF.Round(inner.Node.Position.X), Scrolled()));
        player.Release();
        host.Run(1);
        var across = inner.Node.Position.X;
        player.Drag(0, 0, 20, 100);
        Assert.Equal((across, 90f), (inner.Node.Position.X, MathF.Round(Scrolled())));
    }
}
