/*
 * Checks how the input finds the node that a touch is for, and what it tells that node from hover
 * to click, drag, focus and keys. Tests put an Ear on the nodes that should listen; it writes each
 * call with its node's name into the shared list told, and Take hands that over as one line and
 * empties it. The expected lines therefore fix the order of the calls as well as their number.
 * Input calls only queue up until the next host.Step(), which Player makes after each of its
 * moves.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class InputTests : IDisposable
{
    readonly Host host = new();
    readonly Player player;
    readonly List<string> told = [];

    public InputTests() => player = new(host);

    public void Dispose() => host.Dispose();

    /// <summary>Writes down what it hears.</summary>
    class Ear : Component, ITouchable, ITypist
    {
        /// <summary>
        /// The test's own list, shared by its ears so that calls to different nodes stay in one
        /// order.
        /// </summary>
        public List<string> Told = null!;
        public bool Drags;

        void Tell(string what) => Told.Add(Node.Name + " " + what);
        public void OnHover(bool over) => Tell(over ? "over" : "off");
        public void OnPress(bool down) => Tell(down ? "down" : "up");
        public void OnClick() => Tell("click");
        public void OnDoubleClick() => Tell("double");

        /// <summary>
        /// Answers the same for either direction, so an ear with Drags takes sideways and upright
        /// drags alike.
        /// </summary>
        public bool TakesDrag(Vec2 way) => Drags;
        public void OnDrag(Vec2 by) => Tell($"drag {by.X:0}");
        public void OnDragEnd() => Tell("end");
        public void OnDragOut() => Tell("out");
        public void OnFocus(bool has) => Tell(has ? "writes" : "submits");
        public bool OnKey(Key key) => key != Key.Escape;
        public void OnType(string text) => Tell(text);
    }

    Ear Listen(Node node, bool drags = false) => (Ear)node.Add(new Ear { Told = told, Drags = drags });

    /// <summary>
    /// Emptying the list means that an assertion sees only what came since the last one.
    /// </summary>
    string Take()
    {
        var text = string.Join(", ", told);
        told.Clear();
        return text;
    }

    [Fact]
    public void TheTopmostListenerHasTheTouch()
    {
        var panel = new Node("panel", host.SceneRoot).Add<UIPanel>();
        // The lower depth keeps this panel beneath the button.
        panel.Depth = -1;
        var below = player.Box("below", 0, 0, 200, 200, panel.Node);
        var button = player.Box("button", 0, 0, 100, 100);
        player.Box("label", 0, 0, 300, 20, button).Get<UIWidget>()!.Alpha = 0;
        // Covers the whole scene and comes last, but nothing on it or above it listens, so touches
        // go through.
        player.Box("scenery", 0, 0, 720, 1440);
        Listen(below);
        Listen(button);
        player.Tap(0, 0);
        Assert.Equal("button over, button down, button up, button click", Take());
        // Without the pause the next tap would make a double click.
        host.Run(1);
        player.Tap(120, 0); // on the clear label that sticks out of the button
        Assert.Equal("button down, button up, button click", Take());
        // Beyond the button, which ends at 50, but within the 100 of the one below.
        player.Tap(0, 90);
        Assert.Equal("button off, below over, below down, below up, below click", Take());
        player.Tap(300, 300);
        Assert.Equal("below off", Take());
        Assert.Null(host.Input.Hovered);

        // The clip ends at y = 0, so what lies at 90 can neither be seen nor touched.
        panel.Clip = new Box(-100, -100, 100, 0);
        player.Tap(0, 90);
        Assert.Equal("", Take());
    }

    [Fact]
    public void TouchIsSwitchedOffForANodeOrForAllBelowIt()
    {
        var window = player.Box("window", 0, 0, 200, 200);
        var button = player.Box("button", 0, 0, 100, 100, window);
        Listen(window);
        Listen(button);
        button.Touch = Touch.Off;
        player.Tap(0, 0);
        Assert.Equal("window over, window down, window up, window click", Take());
        host.Run(0.5f);
        (button.Touch, window.Touch) = (Touch.On, Touch.Off);
        player.Tap(0, 0);
        Assert.Equal("window off, button over, button down, button up, button click", Take());
        window.Touch = Touch.OffBelow;
        player.Tap(0, 0);
        Assert.Equal("button off", Take());
    }

    [Fact]
    public void AFigureIsInNobodysWay()
    {
        Listen(player.Box("button", 0, 0, 400, 400));
        var window = player.Box("window", 600, 0, 100, 100);
        Listen(window);
        // Stands at the origin, over the button, though its parent is far to the right. Without an
        // ear of its own the figure passes the touch to what lies beneath and not up to the window
        // that holds it.
        var figure = new Node("figure", window) { Position = new(-600, 0) };
        var body = figure.Add<Figure>().Body;
        player.Tap(0, body.Centre.Y);
        Assert.Equal("button over, button down, button up, button click", Take());
        host.Run(0.5f);
        Listen(figure);
        player.Tap(0, body.Centre.Y);
        Assert.Equal("button off, figure over, figure down, figure up, figure click", Take());
        player.Tap(body.Right + 10, body.Centre.Y); // its weapons may reach there
        Assert.Equal("figure off, button over, button down, button up, button click", Take());
    }

    [Fact]
    public void DraggingOffCancelsTheClick()
    {
        Listen(player.Box("a", 0, 0, 100, 100));
        player.Drag(0, 0, 30, 0);
        player.Release();
        Assert.Equal("a over, a down, a up, a click", Take()); // a shaky finger
        // One move of 60 leaves the node, which ends at 50. Coming back brings the hover again but
        // not the click.
        player.Drag(0, 0, 60, 0, 1);
        player.Point(0, 0);
        player.Release();
        Assert.Equal("a down, a off, a out, a over, a up", Take());
    }

    /// <summary>As when Escape closes its window between the press and the release.</summary>
    [Fact]
    public void AButtonThatTakesNoTouchesAnyMoreIsNotClicked()
    {
        Listen(player.Box("shade", 0, 0, 400, 400));
        var window = player.Box("window", 0, 0, 200, 200);
        Listen(player.Box("button", 0, 0, 100, 100, window));
        player.Press(0, 0);
        // The shade beneath is now what the pointer meets, and it must not get the click either,
        // as the press was not its own.
        window.Touch = Touch.OffBelow;
        player.Release();
        Assert.DoesNotContain("click", Take());
    }

    /// <summary>As when the server answers the first click of a double click before the second is let go: it would pay once more.</summary>
    [Fact]
    public void AButtonIsNotClickedUnderAWindowThatOpensMeanwhile()
    {
        Listen(player.Box("button", 0, 0, 100, 100));
        player.Press(0, 0);
        // The press belongs to the button and the release falls on the window; only a node that
        // has both is clicked.
        Listen(player.Box("window", 0, 0, 400, 400));
        player.Release();
        Assert.DoesNotContain("click", Take());
    }

    [Fact]
    public void AListTakesTheDragFromItsButton()
    {
        var list = player.Box("list", 0, 0, 500, 500);
        Listen(list, drags: true);
        Listen(player.Box("a", 0, 0, 100, 100, list));
        player.Drag(0, 0, 40, 0, 2);
        player.Release();
        // The pointer moves 20 twice. The first 10 are used up in telling a drag from a press, so
        // the list hears 10 and then 20; the button hears out as its click is lost, and still gets
        // its up.
        Assert.Equal("a over, a down, a out, list drag 10, list drag 20, list end, a up", Take());
        list.Touch = Touch.Off;
        player.Drag(0, 0, 40, 0, 2);
        player.Release();
        // With the list switched off nobody takes the drag, and 40 is still on the button, so it
        // is a click.
        Assert.Equal("a down, a up, a click", Take());
    }

    [Fact]
    public void TellsDoubleClicks()
    {
        Listen(player.Box("a", 0, 0, 100, 100));
        player.Point(0, 0);
        Take();
        player.Tap(0, 0);
        player.Tap(0, 0);
        player.Tap(0, 0); // the third of a row begins a new pair
        Assert.Equal("a down, a up, a click, a down, a up, a click, a double, a down, a up, a click", Take());
    }

    /// <summary>Whatever the first click brings would hear the second: a question would be answered, a window closed again.</summary>
    [Fact]
    public void ADoubleClickIsNotForWhatItsFirstClickBrings()
    {
        var door = player.Box("door", 0, 0, 100, 100);
        // The window covers the door, so the second tap of a quick pair would land on it.
        TapListener.On(door).Click = _ => Listen(player.Box("window", 0, 0, 400, 400));
        player.Tap(0, 0);
        player.Tap(0, 0);
        Assert.DoesNotContain("click", Take());
        player.Tap(100, 0); // elsewhere it is meant
        Assert.Contains("click", Take());
        // Half a second later the same place counts as a new click.
        host.Run(0.5f);
        player.Tap(0, 0);
        Assert.Contains("click", Take());
    }

    [Fact]
    public void AnythingMayHappenWithinOneFrameAndToNodesThatGo()
    {
        var a = player.Box("a", 0, 0, 100, 100);
        Listen(a);
        // Four events before a single step: they must be worked off in order, without only the
        // last state being seen.
        host.Input.Move(new(0, 0));
        host.Input.Press();
        host.Input.Release();
        host.Input.Move(new(500, 0));
        host.Step();
        Assert.Equal("a over, a down, a up, a click, a off", Take());
        player.Press(0, 0);
        a.Destroy();
        player.Release();
        // A destroyed node hears nothing more, not even the end of its press.
        Assert.Equal("a over, a down", Take());
        Assert.Null(host.Input.PressedNode);
    }

    [Fact]
    public void ATextFieldSubmitsBeforeThePressThatTakesTheKeyboard()
    {
        var field = Listen(player.Box("field", 0, 0, 100, 100));
        Listen(player.Box("button", 200, 0, 100, 100));
        host.Input.Focus(field);
        player.Tap(0, 0);
        Take();
        // Still waiting when the tap comes, so text and press are handled in one step. The text
        // must reach the field before it submits, and it must submit before the button hears the
        // press, or a handler there would work with the old text.
        host.Input.Type("abc");
        player.Tap(200, 0);
        Assert.Equal("field abc, field off, button over, field submits, button down, button up, button click", Take());
        host.Input.Focus(field);
        // A field that is hidden gives up the keyboard too, and submits in doing so.
        field.Node.SetActive(false);
        host.Step();
        Assert.Equal("field writes, field submits", Take());
    }

    [Fact]
    public void EscapeIsTheBackKey()
    {
        var backs = 0;
        host.Input.Back.Add(() => backs++);
        host.Input.KeyDown(Key.Escape);
        host.Input.KeyDown(Key.Escape); // the system repeats it while it is held
        host.Step();
        Assert.True(host.Input.WentDown(Key.Escape));
        host.Step();
        // WentDown holds for one step only, even while the key stays down.
        Assert.False(host.Input.WentDown(Key.Escape));
        Assert.Equal(1, backs);
    }
}
