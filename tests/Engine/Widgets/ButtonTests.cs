/*
 * Checks a button's life under the pointer and when called from code: its handlers, its looks
 * while hovered, pressed or disabled, its cooldown, and how a press ends when something gets in
 * the way. Each test case has its own host with one 100 × 100 button at the origin, whose edges
 * are therefore at ±50. The constructor's handler counts clicks, and it runs before those that a
 * test adds.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class ButtonTests : IDisposable
{
    readonly Host host = new();
    readonly Player player;
    readonly Node node;
    readonly UIButton button;
    int clicks;

    public ButtonTests()
    {
        player = new(host);
        node = player.Box("button", 0, 0, 100, 100);
        button = node.Add<UIButton>();
        button.Clicked.Add(() => clicks++);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void RunsItsHandlersInOrderAndTellsWhoCalled()
    {
        var told = new List<string>();
        // An id beyond 32 bits shows that none of it is cut off.
        button.Id = 1L << 40;
        button.Clicked.Add(() => told.Add("first"));
        button.Clicked.Add(() => told.Add($"id {UIButton.Current!.Id}"));
        player.Tap(0, 0);
        button.Click();
        Assert.Equal(["first", "id 1099511627776", "first", "id 1099511627776"], told);
        // Current is set only while the handlers run.
        Assert.Null(UIButton.Current);
    }

    [Fact]
    public void ShrinksWhilePressedAndStillTakesATapAtItsEdge()
    {
        // At scale 0.9 the button reaches only to 45, so a touch at 49 would be lost if the
        // shrunken size counted.
        player.Press(49, 49);
        Assert.Equal(new Vec3(0.9f, 0.9f, 0.9f), node.Scale);
        player.Point(49, 48);
        player.Release();
        Assert.Equal(Vec3.One, node.Scale);
        Assert.Equal(1, clicks);
        // Ends at 100, outside the button: it must grow back while the finger is still down, and
        // the release must not click.
        player.Drag(0, 0, 100, 0);
        Assert.Equal(Vec3.One, node.Scale);
        player.Release();
        Assert.Equal(1, clicks);
        player.Tap(0, -49); // from where it rises under the pointer
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void WhatOthersSetWhileItIsPressedStays()
    {
        var face = player.Box("face", 0, 0, 100, 100, node).Add<UISprite>();
        // The tween sets the scale during the press and ends at one before the release. Putting
        // back a scale or colour remembered from the press would undo what others have set.
        TweenScale.Start(node, 0.2f, Vec3.One * 0.5f, Vec3.One);
        player.Press(0, 0);
        face.Colour = Colour.Ink;
        host.Run(0.5f);
        player.Release();
        Assert.Equal((Vec3.One, Colour.Ink), (node.Scale, face.Colour));
    }

    [Fact]
    public void IsLetGoAlsoWhenAHandlerOfTheDragFails()
    {
        var listener = TapListener.On(node);
        listener.Drag = (_, _) => { };
        // The failure must neither come out of the step nor keep the release from being finished.
        listener.DragEnd = _ => throw new InvalidOperationException();
        player.Drag(0, 0, 30, 0);
        player.Release();
        Assert.Equal((Vec3.One, null), (node.Scale, host.Input.PressedNode));
    }

    [Fact]
    public void WhoeverHearsOfAPressHearsOfItsEnd()
    {
        var isHeld = false;
        TapListener.On(node).Press = (_, down) => isHeld = down;
        player.Press(0, 0);
        Assert.True(isHeld);
        // A hidden node can't be hit any more, yet the one that heard the press is still owed its
        // end.
        node.SetActive(false);
        player.Release();
        Assert.False(isHeld);
    }

    [Fact]
    public void SwitchedOffItStillCoversWhatLiesBeneath()
    {
        var below = 0;
        var ground = player.Box("ground", 0, 0, 500, 500);
        // Puts the ground behind the button; as the later sibling it would lie in front and take
        // the taps.
        ground.SiblingIndex = 0;
        TapListener.On(ground).Click = _ => below++;
        player.Press(0, 0);
        // Switching off ends the press at once, without a step, and the release that follows is no
        // click.
        button.IsEnabled = false;
        Assert.Equal(Vec3.One, node.Scale);
        player.Release();
        player.Tap(0, 0);
        button.Click();
        Assert.Equal((0, 0), (clicks, below));
    }

    [Theory]
    [InlineData(0.5f, 1)]
    [InlineData(1.2f, 2)]
    public void CoolsDownForASecond(float pause, int expected)
    {
        button.Cooldown = 1;
        player.Tap(0, 0);
        host.Run(pause);
        player.Tap(0, 0);
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void ShowsTheSpriteOfItsState()
    {
        foreach (var name in new[] { "normal", "hovered", "pressed", "disabled" }) host.AddSprite(name);
        var face = player.Box("face", 0, 0, 100, 100, node).Add<UISprite>();
        face.SpriteName = "normal";
        (button.HoverSprite, button.PressedSprite, button.DisabledSprite) = ("hovered", "pressed", "disabled");
        var seen = new List<string?>();
        void Look() => seen.Add(face.SpriteName);
        player.Point(0, 0);
        Look();
        player.Press(0, 0);
        Look();
        button.IsEnabled = false;
        // Looks without a step in between, so the sprite has to change as soon as IsEnabled does.
        Look();
        button.IsEnabled = true;
        player.Release();
        player.Point(300, 0);
        Look();
        Assert.Equal(["hovered", "pressed", "disabled", "normal"], seen);
        Assert.Equal(Colour.White, face.Colour);
        Assert.Equal(Vec3.Zero, node.Position);
    }
}
