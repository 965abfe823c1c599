/*
 * Checks a scrolling list that shows many entries with eight reused rows of 100 units in a window
 * of 400. The constructor builds view, wrap and rows, and its Placed handler notes in shown which
 * entry a row now holds and in told the order of filling. Tests change the count, the window or
 * the scroll position, then read the result through Seen or told. SetCount has to come before
 * either, because it causes the first filling.
 */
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
        for (var i = 0; i < Rows; i++) player.Box($"{i}", 0, 0, Size, Size, wrap.Node);
        wrap.Placed = (row, entry) =>
        {
            shown[row] = entry;
            told.Add($"{row.Name}:{entry}");
        };
    }

    public void Dispose() => host.Dispose();

    /// <summary>The entries in the window in their order; each row must stand in its place.</summary>
    string Seen()
    {
        var window = view.Panel.Window!.Value;
        var seen = new List<int>();
        foreach (var row in wrap.Node.Children.Where(r => r.ActiveSelf))
        {
            var (x, y) = (row.Position.X, row.Position.Y);
            // Entries run to the right or downwards, where y falls: entry 2 stands at x = 200 or y
            // = -200. This is checked for spare rows outside the window too.
            Assert.Equal(shown[row] * Size, view.IsHorizontal ? x : -y);
            // A row counts as seen when its middle lies in the window, so one that is cut at the
            // edge may be left out.
            if (window.Contains(new(view.IsHorizontal ? x : 0, view.IsHorizontal ? 0 : y))) seen.Add(shown[row]);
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
        // Starts far down the list, so that the rows hold other entries and must all be placed
        // anew for the short one.
        wrap.SetCount(100, first: 50);
        told.Clear();
        wrap.SetCount(entries, first: 0);
        Assert.Equal(expected, Seen());
        Assert.Equal(Enumerable.Range(0, entries).Select(i => $"{i}:{i}"), told); // each filled once
        // Four rows of 100 just fill the window of 400, so eight entries no longer fit.
        Assert.Equal(entries <= 4, view.Fits);
        wrap.SetCount(100);
        Assert.Equal("0 1 2 3", Seen());
    }

    [Theory]
    [InlineData(ScrollWay.Vertical), InlineData(ScrollWay.Horizontal)]
    public void ALostEndBringsTheListBackAtOnce(ScrollWay way)
    {
        view.Way = way;
        wrap.SetCount(100, first: 99);
        Assert.Equal("96 97 98 99", Seen());
        // The window stood at entries 96 to 99, which are gone, so it must fall back to the new
        // end without a frame between. One more entry afterwards does not move it.
        wrap.SetCount(50);
        Assert.Equal("46 47 48 49", Seen());
        wrap.SetCount(51);
        Assert.Equal("46 47 48 49", Seen());
    }

    [Fact]
    public void ALargerWindowShowsMoreRowsAtOnce()
    {
        wrap.SetCount(100, first: 0);
        view.Height = 700;
        view.ResetPosition();
        Assert.Equal("0 1 2 3 4 5 6", Seen());
    }

    [Fact]
    public void OnlyRowsThatComeAreFilled()
    {
        wrap.SetCount(100, first: 0);
        told.Clear();
        view.MoveBy(new(0, 199));
        Assert.Empty(told); // the spare ones are there already
        // The threshold lies between 199 and 201 units: there the row of entry 0 is far enough
        // behind to take entry 8. At 301 the next row takes entry 9.
        view.MoveBy(new(0, 2));
        Assert.Equal(["0:8"], told);
        view.MoveBy(new(0, 100));
        Assert.Equal(["0:8", "1:9"], told);
    }

    [Fact]
    public void FillsItsRowsInAPopupThatIsStillOpening()
    {
        // A scale of zero, as at the start of an opening popup, must not keep the rows from being
        // placed.
        view.Node.Scale = default;
        wrap.SetCount(100, first: 20);
        view.Node.Scale = Vec3.One;
        Assert.Equal("20 21 22 23", Seen());
    }

    [Theory]
    [InlineData(0, 1)] // its values are new, such as a price
    [InlineData(Rows, 0)] // the same row shows another entry at the same place
    [InlineData(50, 0)]
    public void APressHitsOnlyTheEntryThatWasThere(int first, int clicks)
    {
        var clicked = 0;
        foreach (var row in wrap.Node.Children) row.Add<UIButton>().Clicked.Add(() => clicked++);
        wrap.SetCount(100, first: 0);
        player.Press(0, 150);
        // The new filling comes between press and release. Starting at 8 puts entry 8 into the
        // same row under the pointer, so the click must be dropped; starting at 0 leaves entry 0
        // there, and it counts.
        wrap.SetCount(100, first);
        player.Release();
        Assert.Equal(clicks, clicked);
    }
}
