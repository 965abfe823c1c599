using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class WrapTests : IDisposable
{
    const int Size = 100, Rows = 8;

    readonly Host host = new();
    readonly Player player;
    readonly UIScrollView view;
    readonly UIWrap wrap;
    readonly Dictionary<Node, int> shown = [];
    readonly List<string> told = [];

    public WrapTests()
    {
        player = new(host);
        view = (UIScrollView)new Node("view", host.SceneRoot).Add(new UIScrollView { Width = 400, Height = 400 });
        wrap = new Node("wrap", view.Node).Add<UIWrap>();
        wrap.RowSize = Size;
        // Made in another order than their names have.
        for (var i = Rows - 1; i >= 0; i--) player.Box($"row_{i:D8}", 0, 0, 400, Size, wrap.Node);
        wrap.Placed = (row, number, index) =>
        {
            Assert.Equal($"row_{number:D8}", row.Name);
            shown[row] = index;
            told.Add($"{number}:{index}");
        };
    }

    public void Dispose() => host.Dispose();

    void Count(int entries)
    {
        wrap.SetCount(entries);
        view.ResetPosition();
        told.Clear();
    }

    /// <summary>The entries in the window from top to bottom; each row must show what belongs to its place.</summary>
    string Seen()
    {
        var window = view.Panel.Window!.Value;
        var seen = new List<int>();
        foreach (var row in wrap.Rows.Where(r => r.ActiveSelf))
        {
            Assert.Equal(shown[row] * Size, row.Position.Y);
            if (row.Position.Y > window.Bottom - Size / 2 && row.Position.Y < window.Top + Size / 2) seen.Add(-shown[row]);
        }
        return string.Join(" ", seen.Order());
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "0")]
    [InlineData(3, "0 1 2")]
    [InlineData(Rows, "0 1 2 3")]
    public void AShortListShowsItsEntriesOnly(int entries, string expected)
    {
        host.Step(); // nothing is filled before the number of entries is known
        Assert.Empty(told);
        Count(100);
        view.MoveBy(new(0, 5000));
        shown.Clear();
        Count(entries);
        Assert.Equal(expected, Seen());
        Assert.Equal(Enumerable.Range(0, entries), shown.Values.Select(i => -i).Order());
        Assert.Equal(entries <= 4, view.Fits);
        Count(100);
        Assert.Equal("0 1 2 3", Seen());
    }

    [Fact]
    public void ALostEndBringsTheListBack()
    {
        Count(100);
        view.Offset = new(0, 150 + 9600);
        wrap.SetCount(50);
        host.Run(1);
        Assert.Equal("46 47 48 49", Seen());
        wrap.SetCount(51);
        Assert.Equal("46 47 48 49", Seen());
    }

    [Fact]
    public void ALargerWindowShowsMoreRowsAtOnce()
    {
        Count(100);
        view.Height = 800;
        view.ResetPosition();
        Assert.Equal("0 1 2 3 4 5 6 7", Seen());
    }

    [Fact]
    public void ARowThatLeavesComesBackAtTheOtherEnd()
    {
        Count(100);
        Assert.Equal("0 1 2 3", Seen());
        view.MoveBy(new(0, 249));
        Assert.Equal("", string.Join(" ", told)); // no row is more than half of all rows from the middle
        view.MoveBy(new(0, 2));
        Assert.Equal("0:-8", string.Join(" ", told));
        view.MoveBy(new(0, 100));
        Assert.Equal("0:-8 1:-9", string.Join(" ", told));
        Assert.Equal("3 4 5 6 7", Seen());
        view.MoveBy(new(0, -351));
        Assert.Equal("0 1 2 3", Seen());
    }

    [Fact]
    public void NoRowLeavesTheLimits()
    {
        Count(10);
        view.MoveBy(new(0, 600));
        Assert.Equal("6 7 8 9", Seen());
        Assert.Equal("0:-8 1:-9", string.Join(" ", told));
        view.MoveBy(new(0, -600));
        Assert.Equal("0 1 2 3", Seen());
    }

    [Fact]
    public void AJumpShowsTheRightRowsAtOnce()
    {
        Count(10_000);
        view.MoveBy(new(0, 500_000));
        Assert.Equal("5000 5001 5002 5003", Seen());
        view.Offset = new(0, 150 + 999_600);
        Assert.Equal("9996 9997 9998 9999", Seen());
        view.ResetPosition();
        Assert.Equal("0 1 2 3", Seen());
    }

    [Fact]
    public void EqualLimitsMeanNone()
    {
        (wrap.MinIndex, wrap.MaxIndex) = (0, 0);
        wrap.Restart();
        view.MoveBy(new(0, -3150));
        Assert.Equal(4, shown.Values.Count(i => i is > 29 and < 34));
        player.Drag(0, 0, 0, -100);
        player.Release();
        host.Run(2);
        Assert.True(view.Node.Position.Y < -3250);
    }

    [Fact]
    public void RowsFarBeyondTheWindowAreHiddenExceptAPressedOne()
    {
        Count(100);
        Assert.Equal(5, wrap.Rows.Count(r => r.ActiveSelf));
        var first = wrap.Rows[0];
        first.Add<UIButton>();
        player.Press(0, 150);
        view.MoveBy(new(0, 240));
        Assert.True(first.ActiveSelf);
        player.Release();
        view.MoveBy(new(0, 1));
        Assert.False(first.ActiveSelf);
    }

    [Fact]
    public void AnOwnerThatShowsFewerRowsFindsNoneHiddenForBeingOutOfView()
    {
        wrap.SkipsHidden = true;
        Count(100);
        (wrap.MinIndex, wrap.MaxIndex) = (-1, 0);
        for (var i = 0; i < Rows; i++) wrap.Node.Children[i].SetActive(wrap.Node.Children[i].Name == "row_00000000");
        wrap.Enabled = false;
        wrap.SortByName();
        Assert.Equal("0:0", string.Join(" ", told));
        Assert.True(view.Fits);
        (wrap.MinIndex, wrap.MaxIndex) = (1 - Rows, 0);
        foreach (var row in wrap.Node.Children) row.SetActive(true);
        wrap.Enabled = true;
        wrap.Restart();
        wrap.SortByName();
        Assert.Equal(Rows, wrap.Rows.Count);
    }

    [Fact]
    public void MarkersAreNoRows()
    {
        var marker = player.Box("BotDummy", 0, -9900, 400, Size, wrap.Node);
        wrap.Markers.Add(marker);
        Count(100);
        view.MoveBy(new(0, 5000));
        Assert.Equal(Rows, wrap.Rows.Count);
        Assert.Equal(-9900, marker.Position.Y);
    }
}
