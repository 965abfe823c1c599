using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class TableManagerTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new();
    readonly List<string> errors = [];

    public TableManagerTests()
    {
        host.Assets.Root = folder.Path;
        host.Log.Written += (_, text) => errors.Add(text);
    }

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void RowsAreFoundByKeyAndListedInTheirOrder()
    {
        Put("MarketData", new BS_BASE_MARKET_DATA { Index = 9 }, new BS_BASE_MARKET_DATA { Index = 2, CoinValue = 50 });
        var table = CMarketData_Manager.Instance;
        Assert.Equal(50, table.GetInfo(2)!.CoinValue);
        Assert.Null(table.GetInfo(3));
        Assert.Equal([9, 2], table.GetInfoList().Select(row => row.Index));
        Assert.Same(table, CMarketData_Manager.Instance);
    }

    [Fact]
    public void AMissingFileIsAnEmptyTable()
    {
        Assert.Equal(0, CMarketData_Manager.Instance.GetInfoSize());
        Assert.Empty(errors);
    }

    /// <summary>A cut-off or doubled file costs its own bad rows, and one line for each.</summary>
    [Fact]
    public void BadRowsAreLeftOutAndTold()
    {
        var good = new BS_BASE_MARKET_DATA { Index = 1, CoinValue = 10 };
        Put("MarketData", good, new BS_BASE_MARKET_DATA { Index = 1, CoinValue = 20 }, new BS_BASE_MARKET_DATA { Index = 3 });
        File.AppendAllBytes(Path.Combine(folder.Path, "Table/MarketData.bytes"), [5, 0, 0, 0, 1]);

        var table = CMarketData_Manager.Instance;
        Assert.Equal([1, 3], table.GetInfoList().Select(row => row.Index));
        Assert.Equal(10, table.GetInfo(1)!.CoinValue);
        Assert.Equal(2, errors.Count);
        Assert.All(errors, error => Assert.StartsWith("Table/MarketData.bytes: ", error));
    }

    [Fact]
    public void RowsOfOtherBuildsAreLeftOutSilently()
    {
        Put("PickTicket", new BS_BASE_PICK_TICKET { Index = 1, BuildType = TableBuildType.NOT_USE, UIListIconName = "coin" }, new BS_BASE_PICK_TICKET { Index = 2 });
        Assert.Equal([2], CPickTicket_Manager.Instance.GetInfoList().Select(row => row.Index));
        Assert.Empty(errors);
    }

    [Fact]
    public void AReloadRenewsTheTablesInUse()
    {
        Put("MarketData", new BS_BASE_MARKET_DATA { Index = 1, CoinValue = 10 });
        var list = CMarketData_Manager.Instance.GetInfoList();
        var before = list[0];

        Put("MarketData", new BS_BASE_MARKET_DATA { Index = 1, CoinValue = 30 });
        CDataManagerNavigator.ReLoad();
        Assert.Equal((10, 30), (before.CoinValue, list[0].CoinValue));
    }

    void Put(string table, params BS_BASE_DATA[] rows)
    {
        var bytes = new MemoryStream();
        foreach (var row in rows) RowFormat.Of(row.GetType()).Write(row, new(bytes));
        var file = Path.Combine(folder.Path, "Table", table + ".bytes");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes.ToArray());
    }
}
