/*
 * Checks a scrolling list that shows up to thousands of entries in a few rows. List builds it and
 * sets a callback that copies entries from the shared model field into cells, so tests fill model
 * first and then call Reset with the count. Seen compares the cells in the window with what the
 * model and the scroll position call for. One test drags, scrolls, refills and hides the list at
 * random and calls Seen in between; the others cover single cases such as chats, pages and endless
 * lists.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

sealed class TestCell : UIViewBase
{
    public int Value;
}

public sealed class ListTests : GameTest
{
    const int Size = 96;

    /// <summary>
    /// The callback set in List reads this field anew at each call, so a test may put another list
    /// here. It has to be in place before Reset, or cells would be filled from the old entries.
    /// </summary>
    List<int> model = [];

    UIWrapContentController List(int across = 1, string settings = "")
    {
        var list = Build($"""
            list List @guild.silence 624x600 row={Size} {settings}
              node Row 560x88 repeat=7
                node Cell repeat={across} +TestCell
            """).Get<UIWrapContentController>()!;
        list.SetOnItemUpdate<TestCell>((cell, index) => cell.Value = model[index]);
        return list;
    }

    /// <summary>The entries in the window. None may be missing, doubled, out of place or out of date.</summary>
    List<int> Seen(UIWrapContentController list)
    {
        var cells = list.Rows!.Node.GetAllBelow<TestCell>();
        var across = list.Rows.Node.Children[0].Children.Count;
        var window = list.View!.Panel.Window!.Value;
        // In rows from the start of the list. A sliver of a row doesn't count.
        var top = (list.Rows.Node.Position.Y + Size / 2f - window.Top) / Size + 0.01f;
        var bottom = top + window.Height / Size - 0.02f;
        // The cast drops the part of a row, so a top of 2.51 skips two whole rows and still
        // expects the third, which is partly in view. A list pulled below its start gives a
        // negative top, and Skip then drops nothing.
        var expected = Enumerable.Range(0, model.Count).Skip((int)top * across).TakeWhile(index => index / across < bottom);
        var seen = cells.Where(cell => cell.dataIndex / across + 1 > top && cell.dataIndex / across < bottom).Select(cell => cell.dataIndex).Order().ToList();
        Assert.Equal(expected, seen);
        // Goes over the cells outside the window too, so an index beyond the model would throw
        // here. With three across, entry 5 gives -5 / 3 = -1 and must stand at -96.
        foreach (var cell in cells) Assert.Equal((-cell.dataIndex / across * Size, model[cell.dataIndex]), (cell.Node.Parent!.Position.Y, cell.Value));
        return seen;
    }

    [Theory]
    [InlineData(1, 1), InlineData(1, 2), InlineData(3, 3)]
    public void ALongListNeverShowsAWrongRow(int across, int seed)
    {
        var random = new Random(seed);
        var list = List(across);
        Fill(10_000, isResetPosition: true);
        for (var step = 0; step < 500; step++)
        {
            switch (random.Next(8))
            {
                case 0: Frames(random.Next(1, 12), 0, random.Next(-600, 600)); break;
                case 1: Frames(1, 0, random.Next(-6000, 6000)); break; // many rows a frame
                case 2: host.Input.Scroll(random.Next(-30, 30)); break;
                case 3: list.ResetPositionImmediaely(random.Next(model.Count + 10)); break;
                case 4: Fill(random.Next(12), random.Next(2) == 0); break;
                case 5: Fill(random.Next(10_000), random.Next(2) == 0); break;
                case 6:
                    for (var i = 0; i < model.Count; i++) model[i]++;
                    list.Renew();
                    break;
                case 7:
                    list.Node.SetActive(false);
                    // In half of the cases the list is refilled while hidden. It has to be right
                    // as soon as it shows again, since Seen looks before the next Step.
                    if (random.Next(2) == 0) Fill(random.Next(10_000), isResetPosition: false);
                    host.Step();
                    list.Node.SetActive(true);
                    break;
            }
            for (var i = random.Next(8); i >= 0; i--)
            {
                Seen(list);
                host.Step();
            }
        }
        host.Run(3);
        // Fewer than two entries in view count as (0, 0), which passes. Otherwise a list at rest
        // must begin at 0, end at the last entry or show six rows' worth: with three across, last
        // - first is at least 17.
        var (first, last) = Seen(list) is [var one, .., var other] ? (one, other) : (0, 0);
        Assert.True(first == 0 || last - first >= 6 * across - 1 || last == model.Count - 1, $"{first} to {last} of {model.Count}");

        void Fill(int count, bool isResetPosition)
        {
            model = [.. Enumerable.Range(random.Next(1000), count)];
            list.Reset(count, isResetPosition);
        }

        void Frames(int frames, float byX, float byY)
        {
            player.Press(0, 0);
            for (var i = 1; i <= frames; i++)
            {
                player.Point(byX * i / frames, byY * i / frames);
                Seen(list);
            }
            // Lets go before the pointer returns to its starting point, or the way back would be
            // part of the drag.
            player.Release();
            player.Point(0, 0);
        }
    }

    [Fact]
    public void AChatStaysAtItsEndUnlessOneReadsAbove()
    {
        var list = List(settings: "keepsToEnd=yes");
        Says(3);
        Assert.Equal([0, 1, 2], Seen(list));
        for (var lines = 4; lines < 30; lines++)
        {
            Says(lines);
            Assert.Equal(lines - 1, Seen(list)[^1]);
        }
        host.Input.Scroll(3);
        host.Run(1);
        var read = Seen(list);
        // Eleven lines are added below, from 29 to 40, and those being read must not move.
        Says(40);
        Assert.Equal(read, Seen(list));
        list.Reset(40);
        Assert.Equal(39, Seen(list)[^1]);

        void Says(int lines)
        {
            model = [.. Enumerable.Range(0, lines)];
            list.Reset(lines, isResetPosition: false);
        }
    }

    [Theory]
    [InlineData(20, 40, 30)]
    [InlineData(20, 20, 10)] // the first page
    [InlineData(20, 19, null)] // there is no second one
    [InlineData(0, 40, null)]
    public void AListInPagesAsksForMoreBeforeItsEnd(int page, int count, int? asking)
    {
        var list = List(settings: $"pageSize={page}");
        var told = 0;
        list.LastPageNear.Add(() => told++);
        model = [.. Enumerable.Range(0, count)];
        list.Reset(count);
        for (var index = 0; index < count; index++)
        {
            list.ResetPositionImmediaely(index);
            host.Run(0.1f);
            var last = list.Rows!.Node.GetAllBelow<TestCell>().Max(cell => cell.dataIndex);
            // With asking null the comparison is false, so told must stay 0. Otherwise it turns 1
            // once a cell holds the asking entry, such as 30 of 40 in pages of 20, and stays 1 for
            // the rest of the loop.
            Assert.Equal(last >= asking ? 1 : 0, told);
        }
        list.Reset(count, isResetPosition: false); // such as for a new price
        host.Step();
        Assert.Equal(asking == null ? 0 : 1, told);
        // Starting over lets the list ask once more, even when it is hidden meanwhile. The index
        // below is one past the last entry and still counts as the end.
        list.Node.SetActive(false);
        list.Reset(count);
        list.ResetPositionImmediaely(count);
        list.Node.SetActive(true);
        host.Step();
        Assert.Equal(asking == null ? 0 : 2, told);
    }

    [Fact]
    public void AnEndlessListBeginsAnewAfterItsLastEntry()
    {
        var list = List();
        list.Rows!.IsEndless = true;
        model = [0, 1, 2, 3, 4];
        list.Reset(5);
        Assert.Equal([0, 1, 2, 3, 4, 0, 1], InOrder());
        foreach (var notches in (int[])[-40, 90])
        {
            host.Input.Scroll(notches);
            host.Run(2);
            var seen = InOrder();
            // Seven rows over five entries go round: if the top one is 3, the rest must be 4, 0,
            // 1, 2, 3, 4.
            Assert.Equal(Enumerable.Range(seen[0], 7).Select(value => value % 5), seen);
        }
        Assert.True(list.View!.Offset.Y < -1000); // far above the first entry
        list.ResetPosition();
        Assert.Equal(0, InOrder()[0]);
        model = [.. Enumerable.Range(0, 50)];
        list.Reset(50);
        Assert.Equal(1, list.View.Bar!.Size); // there is no end to show

        int[] InOrder() => [.. list.Rows.Node.Children.OrderByDescending(row => row.Position.Y).Select(row => row.GetBelow<TestCell>()!.Value)];
    }

    [Fact]
    public void FindsTheViewOfAnEntryByItsId()
    {
        var list = List(across: 2);
        model = [.. Enumerable.Range(1, 101)];
        // Writes an id over dataIndex, which FindView searches by: index 3 holds 4 and gets 4000.
        // The id 90,000 would belong to index 89, which has no cell while the list stands at its
        // start.
        list.SetOnItemUpdate<TestCell>((cell, index) => cell.dataIndex = cell.Value = model[index] * 1000);
        list.Reset(101);
        Assert.Equal(4000, list.FindView<TestCell>(4000)!.Value);
        Assert.Null(list.FindView<TestCell>(90_000));
        list.Reset(3);
        Assert.Null(list.FindView<TestCell>(4000)); // its place in the last row is empty now
    }

    [Fact]
    public void AnEntryThatFailsLeavesTheOthersInPlace()
    {
        var list = List();
        model = [0, 1, 2, 3];
        // Entry 1 divides by zero and throws. Its cell keeps the 0 it had, while 0, 2 and 3 get 6
        // / -1, 6 / 1 and 6 / 2.
        list.SetOnItemUpdate<TestCell>((cell, index) => cell.Value = 6 / (index - 1));
        list.Reset(4);
        Assert.Equal([-6, 0, 6, 3], list.Rows!.Node.GetAllBelow<TestCell>().Select(cell => cell.Value));
        Assert.Contains("entry 1", Assert.Single(complaints));
        complaints.Clear();
    }

    [Fact]
    public void TellsWhetherItIsEmptyOrOnlyWaits()
    {
        var list = List();
        Assert.Equal("", Look()); // not the samples of the layout
        list.ShowLoading();
        Assert.Equal("loading", Look());
        list.Reset(0);
        Assert.Equal("empty", Look());
        model = [7, 8];
        list.Reset(2);
        Assert.Equal("7 8", Look());
        list.ShowLoading();
        Assert.Equal("loading", Look());

        string Look()
        {
            host.Step();
            IEnumerable<string> words = [.. list.Rows!.Node.GetAllBelow<TestCell>().Select(cell => $"{cell.Value}")];
            if (list.NoData!.ActiveSelf) words = words.Append("empty");
            if (list.Loading!.ActiveSelf) words = words.Append("loading");
            return string.Join(" ", words);
        }
    }
}
