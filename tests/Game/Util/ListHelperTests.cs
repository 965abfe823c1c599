/*
 * Checks the list helpers: shuffling, searching and removing with loose equality of numbers, and
 * merging without duplicates. The lists are changed in place, so the tests compare the list itself
 * after each call.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public class ListHelperTests
{
    [Fact]
    public void ShufflesFairlyAndRepeatsWithTheGame()
    {
        // Each of the six orders of three comes about as often as the others.
        var orders = Orders(seed: 3);
        Assert.Equal(6, orders.Count);
        // 6000 shuffles over six orders make about 1000 each; the range allows 15 percent either
        // way. The fixed seed keeps the counts the same on each run.
        Assert.All(orders.Values, times => Assert.InRange(times, 850, 1150));
        Assert.Equal(orders, Orders(seed: 3));
    }

    [Fact]
    public void NumbersOfOtherTypesCountAsEqual()
    {
        List<object?> list = [5L, null, 7L, 5.0, "5"];
        Assert.Equal(2, ListHelper.ObjectIndex(list, 7f));
        // Removes both 5L and 5.0, but not the text "5".
        Assert.True(ListHelper.RemoveChecking(list, 5));
        Assert.Equal([null, 7L, "5"], list);
        // Nulls are removed on the way, yet the result is false because no 5 was left.
        Assert.False(ListHelper.RemoveChecking(list, 5, removeNulls: true));
        Assert.Equal([7L, "5"], list);
    }

    [Fact]
    public void MergedListsHoldEachItemOnce()
    {
        List<string?> list = ["a", null, "b"];
        // The null already in the list stays, one from the other list is not added, and "c" comes
        // in once.
        ListHelper.MergeList(list, ["b", "c", null, "c"]);
        Assert.Equal(["a", null, "b", "c"], list);
        // Unmerging also drops the null; "x" is not there and is ignored.
        ListHelper.UnmergeList(list, ["a", "x"]);
        Assert.Equal(["b", "c"], list);
    }

    static Dictionary<string, int> Orders(int seed)
    {
        // A new host restarts the game's random numbers from the seed, which makes two calls
        // comparable.
        using var host = new Host(seed: seed);
        var orders = new Dictionary<string, int>();
        for (var i = 0; i < 6000; i++)
        {
            List<int> list = [1, 2, 3];
            ListHelper.Shuffle(list);
            var order = string.Concat(list);
            orders[order] = orders.GetValueOrDefault(order) + 1;
        }
        return orders;
    }
}
