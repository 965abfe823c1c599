/*
 * Checks how the table managers turn files into rows: lookup by key, order, rows left out,
 * reloading and sharing between hosts. Each test first puts rows into the folder of a TestTables
 * and then asks a manager for its Instance, which reads the file; files changed after that count
 * only once ReLoad is called. Complaints are gathered in TestTables.Errors, so a test can tell
 * rows that are dropped with a word from those dropped in silence.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class TableManagerTests : IDisposable
{
    readonly TestTables tables = new();

    public void Dispose() => tables.Dispose();

    [Fact]
    public void RowsAreFoundByKeyAndListedInTheirOrder()
    {
        // The keys are out of order on purpose: the list must keep the order of the file, 9 before
        // 2, and not sort by key.
        tables.Put(new BS_BASE_MARKET_DATA { Index = 9 }, new BS_BASE_MARKET_DATA { Index = 2, CoinValue = 50 });
        var table = CMarketData_Manager.Instance;
        Assert.Equal(50, table.GetInfo(2)!.CoinValue);
        Assert.Null(table.GetInfo(3));
        Assert.Equal([9, 2], table.GetInfoList().Select(row => row.Index));
        Assert.Same(table, CMarketData_Manager.Instance);
    }

    [Fact]
    public void ListsMadeFromCellsAreReadyWithTheRow()
    {
        // The zero in the middle is an empty cell. The list made from the cells leaves it out and
        // closes the gap.
        tables.Put(new BS_BASE_SET_RUNE_ITEM { Index = 1, RunIndexes = [7, 0, 9] });
        Assert.Equal([7, 9], CSetRuneItem_Manager.Instance.GetInfo(1)!.RunIndexList);
    }

    [Fact]
    public void AMissingFileIsAnEmptyTable()
    {
        Assert.Equal(0, CMarketData_Manager.Instance.GetInfoSize());
        Assert.Empty(tables.Errors);
    }

    /// <summary>A cut-off or doubled file costs its own bad rows, and one line for each.</summary>
    [Fact]
    public void BadRowsAreLeftOutAndTold()
    {
        var good = new BS_BASE_MARKET_DATA { Index = 1, CoinValue = 10 };
        // The second row repeats key 1 and is dropped, so the coin value stays 10. Row 3 after it
        // must still be found.
        tables.Put(good, new BS_BASE_MARKET_DATA { Index = 1, CoinValue = 20 }, new BS_BASE_MARKET_DATA { Index = 3 });
        // Five bytes are too few for a row, so they look like a file that was cut off. With the
        // doubled key that makes two errors.
        tables.Spoil<BS_BASE_MARKET_DATA>(5, 0, 0, 0, 1);

        var table = CMarketData_Manager.Instance;
        Assert.Equal([1, 3], table.GetInfoList().Select(row => row.Index));
        Assert.Equal(10, table.GetInfo(1)!.CoinValue);
        Assert.Equal(2, tables.Errors.Count);
        Assert.All(tables.Errors, error => Assert.StartsWith("Table/MarketData.bytes: ", error));
    }

    [Theory]
    [InlineData(PlayerSetting.ServerTypes.Live, new[] { 3 })]
    [InlineData(PlayerSetting.ServerTypes.Test, new[] { 2, 3 })]
    public void RowsOfOtherBuildsAreLeftOutSilently(PlayerSetting.ServerTypes server, int[] rows)
    {
        // Must be set before the table is first asked for, because rows are sorted out while they
        // are read.
        PlayerSetting.Instant.ServerType = server;
        // Row 1 is left out on both servers, row 2 on the live one, and row 3 names no build and
        // stays. The text in row 1 makes it longer than an empty one, so a row that is left out
        // must still be read to its end for the next to be found.
        tables.Put(
            new BS_BASE_PICK_TICKET { Index = 1, BuildType = TableBuildType.NOT_USE, UIListIconName = "coin" },
            new BS_BASE_PICK_TICKET { Index = 2, BuildType = TableBuildType.ONLY_TEST }, new BS_BASE_PICK_TICKET { Index = 3 });
        Assert.Equal(rows, CPickTicket_Manager.Instance.GetInfoList().Select(row => row.Index));
        Assert.Empty(tables.Errors);
    }

    [Fact]
    public void AReloadRenewsTheTablesInUse()
    {
        tables.Put(new BS_BASE_MARKET_DATA { Index = 1, CoinValue = 10 });
        // Code may hold on to this list: a reload fills the same list anew, while a row taken from
        // it earlier keeps its old values.
        var list = CMarketData_Manager.Instance.GetInfoList();
        var before = list[0];

        tables.Put(new BS_BASE_MARKET_DATA { Index = 1, CoinValue = 30 });
        CDataManagerNavigator.ReLoad();
        Assert.Equal((10, 30), (before.CoinValue, list[0].CoinValue));
    }

    /// <summary>As the server inside a game does. What another server's patch has brought is none of its business.</summary>
    [Fact]
    public void RowsAreSharedWithWhoeverReadsTheSame()
    {
        var shared = new SharedRows();
        using var other = new TestTables();
        BS_BASE_AWAKENING_INFO awakening = new() { Index = 1 };
        BS_BASE_MARKET_DATA coin = new() { Index = 1, CoinValue = 10 };
        foreach (var one in (TestTables[])[tables, other])
        {
            // Both hosts get the same store before either reads a table. Their folders are
            // separate but hold equal files.
            one.Host.SetSingle(shared);
            one.Put(coin);
            one.Put(awakening);
            one.Put(new BS_BASE_DUNGEON_FLOOR_DATA { Index = 1 });
        }
        // Parameters belong to the host that was entered last, so only this one gets the new
        // count, and its awakening rows can't be shared although the files are equal.
        other.Host.Enter();
        K75PAM.ParseConfigText("KNIGHT_MAX_AWAKE_TABLE_COUNT 1");
        Assert.True(AreSame(() => CMarketData_Manager.Instance.GetInfo(1)!));
        Assert.False(AreSame(() => CDungeonFloorData_Manager.Instance.GetInfo(1)!)); // echoes are written into them
        Assert.False(AreSame(() => CAwakeningInfo_Manager.Instance.GetInfoList()[0])); // parameters say how long they are

        tables.Put(new BS_BASE_MARKET_DATA { Index = 1, CoinValue = 30 });
        // AreSame leaves the other host entered, and ReLoad works on the current one. Without this
        // line the wrong tables would be renewed.
        tables.Host.Enter();
        CDataManagerNavigator.ReLoad();
        Assert.False(AreSame(() => CMarketData_Manager.Instance.GetInfo(1)!));

        // Asks each host in turn for the row and compares the objects themselves, not their
        // values.
        bool AreSame(Func<BS_BASE_DATA> row)
        {
            tables.Host.Enter();
            var mine = row();
            other.Host.Enter();
            return mine == row();
        }
    }
}
