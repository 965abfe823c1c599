/*
 * Checks where rows, columns, grids and anchors put nodes, and how boxes and labels change size to
 * suit, on a headless host. xUnit builds the class anew for every test case, so the 300 × 200 box
 * starts without children and with a host of its own. Arrange<T> fills the box and lays it out
 * once; after further changes a test either calls Arrange again or lets host.Step() pick them up.
 * Places then reads the centres of the children relative to the box's own, so its edges are at x
 * ±150 and y ±100.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class ArrangerTests : IDisposable
{
    readonly Host host = new();
    readonly Player player;
    readonly Node box;

    public ArrangerTests()
    {
        player = new(host);
        box = player.Box("box", 0, 0, 300, 200);
    }

    public void Dispose() => host.Dispose();

    T Arrange<T>(params (float Width, float Height)[] sizes) where T : UIArranger, new()
    {
        // The new boxes come after children that are there already; the test with the labels
        // counts on that.
        for (var i = 0; i < sizes.Length; i++) player.Box($"{i}", 0, 0, sizes[i].Width, sizes[i].Height, box);
        var arranger = box.Add<T>();
        arranger.Gap = 10;
        arranger.Arrange();
        return arranger;
    }

    string Places => string.Join(" ", box.Children.Where(c => c.ActiveSelf).Select(c => $"{c.Position.X:0},{c.Position.Y:0}"));

    [Fact]
    public void ARowClosesUpWhenAChildHidesOrGrows()
    {
        var row = Arrange<UIRow>((100, 50), (20, 20), (50, 100));
        row.AlignX = AlignX.Left;
        host.Step();
        // From the left edge at -150 the children begin at -150, -40 and -10, each after the width
        // before it and a gap of 10.
        Assert.Equal("-100,0 -30,0 15,0", Places);
        box.Children[1].SetActive(false);
        host.Step();
        Assert.Equal("-100,0 -15,0", Places);
        box.Children[0].Get<UIWidget>()!.Width = 40;
        row.AlignX = AlignX.Right;
        row.AlignY = AlignY.Top;
        host.Step();
        Assert.Equal("70,75 125,50", Places);
        row.KeepHidden = true;
        host.Step();
        // The hidden child takes up room again: 40 + 10 + 20 + 10 + 50 = 130, so the row begins at
        // 150 - 130 = 20 and its first centre is 40.
        Assert.Equal("40,75 125,50", Places);
    }

    [Fact]
    public void OuterBoxesFollowInnerOnesInTheSameFrame()
    {
        var column = Arrange<UIColumn>((100, 50), (80, 30));
        column.AlignX = AlignX.Left;
        column.Arrange();
        Assert.Equal("-100,75 -110,25", Places);
        var inner = box.Children[1].Add<UIRow>();
        inner.Fits = column.Fits = true;
        player.Box("a", 0, 0, 150, 70, inner.Node);
        player.Box("b", 0, 0, 150, 20, inner.Node);
        host.Step();
        var widget = box.Get<UIWidget>()!;
        // The inner row becomes 150 + 150 = 300 wide and 70 high, then the column 50 + 10 + 70 =
        // 130. One step must do both, the inner one first, or the outer box would lag a frame
        // behind.
        Assert.Equal((300, 130), (widget.Width, widget.Height));
        Assert.Equal("-100,40 0,-30", Places);
    }

    [Fact]
    public void ALongTextInARowBreaksOrGetsSmallerUntilAllFits()
    {
        string[] texts = ["Attack", "2,310"];
        var labels = texts.Select(text =>
        {
            var label = new Node(text, box).Add<UILabel>();
            (label.Text, label.Overflow) = (text, TextOverflow.Grow);
            return label;
        }).ToArray();
        var row = Arrange<UIRow>((40, 40));
        row.Spreads = true;
        row.Arrange();
        // Spread out, the last box touches the right edge: 150 - 20 = 130.
        Assert.Equal(130, box.Children[2].Position.X);
        var value = labels[1].Width;

        labels[0].Text = "Magical damage of all ranged allies";
        host.Step();
        Assert.Equal((value, 24), (labels[1].Width, labels[1].ShownFontSize));
        Assert.Equal((true, 24), (labels[0].Height > 40, labels[0].ShownFontSize));
        // Both labels share what the box of 40 and two gaps leave: 300 - 40 - 20 = 240.
        Assert.InRange(labels[0].Width + value, 150, 240);
        box.Get<UIWidget>()!.Height = 30; // no room for a second line
        host.Step();
        Assert.InRange(labels[0].Height, 6, 30);
        Assert.InRange(labels[0].Width + value, 150, 240);
        labels[0].Text = "Attack";
        host.Step();
        Assert.Equal(24, labels[0].ShownFontSize);
    }

    [Fact]
    public void ABoxGrowsWithItsContentButNotBelowTheSizeInItsLayout()
    {
        host.Layouts.Register("dot", "widget - 32x32 r0,c\n  + UIRow fits=yes pad=8,0\n  widget Number 10x20");
        var dot = host.Layouts.Find("dot")!.Build(box).Get<UIWidget>()!;
        // Number needs only 10 + 2 × 8 = 26, so the 32 of the layout holds; at the right edge the
        // centre is 150 - 16 = 134.
        Assert.Equal((32, 32, 134), (dot.Width, dot.Height, dot.Node.Position.X));
        dot.Node.Find<UIWidget>("Number")!.Width = 40;
        host.Step();
        Assert.Equal((56, 32), (dot.Width, dot.Height));
    }

    /// <summary>
    /// The largest child sets the cell, 90 × 90, and the gap makes the pitch 100. Three cells take
    /// 290 of the 300, so the fourth child starts a new line.
    /// </summary>
    [Theory]
    [InlineData(0, "-100,55 0,55 100,55 -100,-45")] // as many as fit into 300
    [InlineData(2, "-50,55 50,55 -50,-45 50,-45")]
    public void AGridFillsLineByLine(int columns, string places)
    {
        var grid = Arrange<UIGrid>((50, 50), (90, 90), (50, 50), (50, 50));
        grid.Columns = columns;
        grid.Arrange();
        Assert.Equal(places, Places);
    }

    [Fact]
    public void AnchorsTieEdgesToTheWidgetAboveOrTheScreen()
    {
        box.MoveTo(50, 0);
        var bar = player.Box("bar", 0, 0, 10, 20, box);
        var anchor = bar.Add<UIAnchor>();
        (anchor.Left, anchor.Right, anchor.Bottom) = (10, 30, 5);
        anchor.Update();
        // The width is 300 - 10 - 30 = 260, and the centre is at -150 + 10 + 130 = -10 and -100 +
        // 5 + 10 = -85.
        Assert.Equal((260, new Vec3(-10, -85)), (bar.Get<UIWidget>()!.Width, bar.Position));
        anchor.ToScreen = anchor.EachFrame = true;
        host.Screen.IsLandscape = true;
        host.Step();
        // Landscape is 1440 × 720 here. The bar's centre is at -10 on the screen, which is -60
        // within a box that stands at 50.
        Assert.Equal((1400, new Vec3(-60, -345)), (bar.Get<UIWidget>()!.Width, bar.Position));
    }

    [Fact]
    public void AnchorsFindTheirEdgesInAPopupThatIsStillOpening()
    {
        // At scale zero world positions all coincide, so the edges have to come from local ones,
        // through a plain node without a widget.
        box.Scale = default;
        var bar = player.Box("bar", 0, 0, 10, 20, new Node("plain", box) { Position = new(50, 0) });
        var anchor = bar.Add<UIAnchor>();
        (anchor.Left, anchor.Right) = (10, 30);
        anchor.Update();
        Assert.Equal((260, new Vec3(-60, 0)), (bar.Get<UIWidget>()!.Width, bar.Position));
    }
}
