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
        Assert.All(orders.Values, times => Assert.InRange(times, 850, 1150));
        Assert.Equal(orders, Orders(seed: 3));
    }

    static Dictionary<string, int> Orders(int seed)
    {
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
