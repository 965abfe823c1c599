using System.Runtime.CompilerServices;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>A reference table as people write it: rows, and formulas that make rows.</summary>
public abstract class Table
{
    readonly List<(BS_BASE_DATA Row, string File, int Line)> rows = [];

    /// <summary>The class of its rows, which the game names the table by.</summary>
    public abstract Type RowType { get; }

    /// <summary>Every row, with the place where it is written.</summary>
    public IReadOnlyList<(BS_BASE_DATA Row, string File, int Line)> Rows
    {
        get
        {
            if (rows.Count == 0) Fill();
            return rows;
        }
    }

    protected abstract void Fill();

    protected void Add(BS_BASE_DATA row, string file, int line) => rows.Add((row, file, line));

    public byte[] Write()
    {
        var bytes = new MemoryStream();
        var writer = new BinaryWriter(bytes);
        var places = new Dictionary<int, int>();
        foreach (var (row, file, line) in Rows)
        {
            if (!places.TryAdd(row.Index, line)) throw new TableException(file, line, $"expected a new key; line {places[row.Index]} has {row.Index} already");
            try
            {
                RowFormat.Of(RowType).Write(row, writer);
            }
            catch (ArgumentException e)
            {
                throw new TableException(file, line, $"row {row.Index}: {e.Message}");
            }
        }
        return bytes.ToArray();
    }

    /// <summary>All tables written in this folder.</summary>
    public static IEnumerable<Table> All() =>
        from type in typeof(Table).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Table)) && !type.IsAbstract
        orderby type.Name
        select (Table)Activator.CreateInstance(type)!;
}

/// <inheritdoc/>
public abstract class Table<TRow> : Table where TRow : BS_BASE_DATA
{
    public sealed override Type RowType => typeof(TRow);

    protected void Add(TRow row, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) => base.Add(row, file, line);
}

sealed class TableException(string file, int line, string expected) : Exception(expected)
{
    public string File => file;
    public int Line => line;
}
