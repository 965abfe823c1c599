using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Tests.Game;

/// <summary>A game whose tables hold what a test writes into them, and nothing else.</summary>
sealed class TestTables : IDisposable
{
    readonly TemporaryFolder folder = new();

    public Host Host { get; } = new();

    /// <summary>What the game has complained of.</summary>
    public List<string> Errors { get; } = [];

    public TestTables()
    {
        Host.Assets.Root = folder.Path;
        Host.Log.Written += (level, text) => { if (level == LogLevel.Error) Errors.Add(text); };
    }

    /// <summary>Writes the whole table of these rows.</summary>
    public void Put<TRow>(params IEnumerable<TRow> rows) where TRow : BS_BASE_DATA
    {
        var bytes = new MemoryStream();
        foreach (var row in rows) RowFormat.Of(typeof(TRow)).Write(row, new(bytes));
        File.WriteAllBytes(folder.Write(CDataManagerNavigator.FileOf(typeof(TRow)), ""), bytes.ToArray());
    }

    /// <summary>Adds bytes that are no row.</summary>
    public void Spoil<TRow>(params byte[] bytes) where TRow : BS_BASE_DATA => File.AppendAllBytes(folder.File(CDataManagerNavigator.FileOf(typeof(TRow))), bytes);

    public void Dispose()
    {
        Host.Dispose();
        folder.Dispose();
    }
}
