/*
 * Stacks widgets and panels in a fresh host and checks which lies above which, and what clipping,
 * flat scaling or a failing drawing does to them. Widget and Panel build the nodes, and Order asks
 * the picture what lies at a point and joins the names, so that an expected string reads as the
 * stack itself. The last test draws into a list instead and counts quads and logged errors.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

/// <summary>What lies above what. Drawing and touching see one order, so most of it is read off through touches.</summary>
public class PictureTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    UIWidget Widget(string name, Node? parent = null, int depth = 0)
    {
        var widget = new Node(name, parent ?? host.SceneRoot).Add<UIWidget>();
        (widget.Width, widget.Height, widget.Depth) = (100, 100, depth);
        return widget;
    }

    UIPanel Panel(int depth, int order = 0)
    {
        var panel = new Node("panel", host.SceneRoot).Add<UIPanel>();
        (panel.Depth, panel.SortingOrder) = (depth, order);
        return panel;
    }

    /// <summary>The names of all that can be touched at a point, from back to front.</summary>
    string Order(float x = 20, float y = 20)
    {
        var names = new List<string>();
        // At goes from front to back, and answering false sends it on to the next one below. So
        // all names are gathered, and turned round afterwards.
        host.Picture.At(new(x, y), drawable =>
        {
            names.Add(drawable.Node.Name);
            return false;
        });
        names.Reverse();
        return string.Join(" ", names);
    }

    [Fact]
    public void LayerThenSortingOrderThenPanelThenDepthThenTree()
    {
        Widget("tutorial", host.TutorialRoot);
        Widget("global", host.GlobalRoot);
        Widget("reward").SortingOrder = 3000;
        Widget("toast", Panel(40103).Node);
        Widget("notice", Panel(66000).Node);
        var popup = Widget("popup", Panel(0, 1100).Node, -5);
        // The widget has to report the 1100 of its panel here: spark then gets 1101 and lies
        // between popup and reward.
        Widget("spark").SortingOrder = popup.SortingOrder + 1;
        // Depth 9 doesn't help it, as the panel's -1 counts first.
        Widget("behind", Panel(-1).Node, 9);
        Widget("second", null, 1);
        Widget("first");
        Widget("third", null, 1);
        Assert.Equal("behind first second third toast notice popup spark reward global tutorial", Order());
    }

    [Fact]
    public void WidgetsOfTwoPanelsOfEqualDepthDontMix()
    {
        // Sorted by the depth of widgets alone, these would come out as a1 b1 a2 b2.
        foreach (var name in new[] { "a", "b" })
        {
            var panel = Panel(5);
            Widget(name + 2, panel.Node, 2);
            Widget(name + 1, panel.Node, 1);
        }
        Assert.Equal("a1 a2 b1 b2", Order());
    }

    [Fact]
    public void SeveralBorrowThePlaceAboveOneWidgetInTheirOrder()
    {
        var picture = Widget("picture", Panel(7).Node);
        // A later sibling of equal depth, so it follows picture directly until the lights, made
        // after both, push in between.
        Widget("frame", picture.Node.Parent);
        for (var i = 0; i < 20; i++) Widget("light" + i).Above = picture;
        Assert.Equal("picture " + string.Join(" ", Enumerable.Range(0, 20).Select(i => "light" + i)) + " frame", Order());
    }

    [Fact]
    public void WhatIsCutOffOrSquashedFlatIsNotTouched()
    {
        var panel = Panel(0);
        // The strip that is left holds the point at y 20 but not the one at 5, though the widget
        // covers both.
        panel.Clip = new(0, 0, 100, 10);
        panel.ClipOffset = new(0, 15);
        Widget("cut", panel.Node).Alpha = 0;
        Widget("flat").Node.Scale = new(0, 0, 1);
        Assert.Equal("cut", Order());
        Assert.Equal("", Order(20, 5));
    }

    sealed class Broken : Drawable
    {
        protected internal override void Draw(DrawList list, in Look look) => throw new InvalidOperationException();
    }

    [Fact]
    public void OneDrawingThatFailsLeavesTheOthersOnTheScreen()
    {
        var errors = new List<string>();
        host.Log.Written += (_, text) => errors.Add(text);
        host.SceneRoot.Add<Broken>();
        var sprite = new Node("Sprite", host.SceneRoot).Add<UISprite>();
        (sprite.SpriteName, sprite.Width, sprite.Height) = ("white", 10, 10);
        var list = new DrawList();
        host.Picture.Draw(list);
        // The second picture shows that a failure is logged once, not each time, and that quads
        // don't add up.
        host.Picture.Draw(list);
        Assert.Equal(1, list.Quads);
        Assert.Single(errors);
    }
}
