using System.Reflection;
using System.Runtime.CompilerServices;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One reference table, whatever its rows.</summary>
public interface CDataManagerInterface
{
    /// <summary>The file's name without folder and ending, and what people call the table.</summary>
    string Name { get; }

    Type RowType { get; }

    /// <summary>All rows, in the order of the file.</summary>
    IReadOnlyList<BS_BASE_DATA> Rows { get; }

    /// <summary>Reads the file anew.</summary>
    void LoadAsset();
}

/// <summary>
/// A reference table: the rows of one file, by key and in their order, loaded when somebody first asks for them. The
/// file has the name of the class without the C and _Manager around it.
/// </summary>
public abstract class TableManager<TSelf, TRow> : CDataManagerInterface
    where TSelf : TableManager<TSelf, TRow>, new()
    where TRow : BS_BASE_DATA, new()
{
    readonly Dictionary<int, TRow> table = [];
    readonly List<TRow> list = [];

    public static TSelf Instance => Host.Current.FindSingle<TSelf>() ?? Make();

    public string Name { get; } = TableName.Of(typeof(TSelf));
    Type CDataManagerInterface.RowType => typeof(TRow);
    IReadOnlyList<BS_BASE_DATA> CDataManagerInterface.Rows => list;

    /// <summary>The row with that key, or none.</summary>
    public TRow? GetInfo(int index) => table.GetValueOrDefault(index);

    /// <summary>All rows in the order of the file. The list stays the same one through a reload.</summary>
    public IReadOnlyList<TRow> GetInfoList() => list;

    public int GetInfoSize() => table.Count;

    /// <summary>Whether nobody writes into the rows, so that a client and the server in its program can have the same ones.</summary>
    private protected virtual bool IsConstant => true;

    public void LoadAsset()
    {
        table.Clear();
        list.Clear();
        var path = TableName.FileOf(Name);
        var content = AssetFiles.LoadAsset(path);
        var shared = IsConstant && content != null ? Host.Current.FindSingle<SharedRows>() : null;
        if (shared?.Find<TRow>(content!) is { } rows)
        {
            foreach (var row in rows) table.Add(row.Index, row);
            list.AddRange(rows);
        }
        else if (Read(path, content)) shared?.Keep<TRow>(content!, [.. list]);
        LogFile.Write($"{path}: {list.Count} rows");
    }

    /// <summary>Reads all rows. False if some had to be left out.</summary>
    // PERF: compiled well at once, since doing so in the midst of the first long table held the start up by 15 ms.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    bool Read(string path, byte[]? content)
    {
        var isWhole = true;
        var reader = new TextAssetReader(content);
        var format = RowFormat.Of(typeof(TRow));
        while (reader.IsReadable())
        {
            var row = new TRow();
            format.Read(row, reader);
            if (reader.RanOut)
            {
                Host.Current.Log.Error($"{path}: cut off in row {list.Count + 1}, which is left out");
                return false;
            }
            if (!row.IsValidTableByBuildType()) continue;
            // A second row of the same key would hide one of them; the first is the one that others may hold already.
            if (!table.TryAdd(row.Index, row))
            {
                Host.Current.Log.Error($"{path}: expected one row {row.Index}, found another, which is left out");
                isWhole = false;
                continue;
            }
            row.Complete();
            list.Add(row);
        }
        return isWhole;
    }

    static TSelf Make()
    {
        var made = Host.Current.Single<TSelf>();
        made.LoadAsset();
        CDataManagerNavigator.Add(made);
        return made;
    }
}

/// <summary>The tables that are in use, so that a patch can renew them all at once.</summary>
public static class CDataManagerNavigator
{
    sealed class Used
    {
        public readonly List<CDataManagerInterface> Tables = [];
        public int Loads;
    }

    static List<CDataManagerInterface> Tables => Host.Current.Single<Used>().Tables;

    /// <summary>Changes when the tables are read anew: whoever keeps what he made of the rows can tell that it is old.</summary>
    public static int Loads => Host.Current.Single<Used>().Loads;

    public static void Add(CDataManagerInterface table)
    {
        if (!Tables.Exists(known => known.GetType() == table.GetType())) Tables.Add(table);
    }

    public static void Remove(CDataManagerInterface table) => Tables.RemoveAll(known => known.GetType() == table.GetType());

    /// <summary>Reads every table in use anew, in the order of their first use.</summary>
    public static void ReLoad()
    {
        Host.Current.Single<Used>().Loads++;
        foreach (var table in Tables.ToArray()) table.LoadAsset();
    }

    /// <summary>Every table there is, loaded, by name. For checks and measurements: the game loads what it uses.</summary>
    public static IEnumerable<CDataManagerInterface> LoadAll() => Managers.Select(Of);

    /// <summary>The table of that manager.</summary>
    public static CDataManagerInterface Of(Type manager) =>
        (CDataManagerInterface)manager.GetProperty("Instance", BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy)!.GetValue(null)!;

    /// <summary>The file of the table that has such rows.</summary>
    public static string FileOf(Type rowType) =>
        TableName.FileOf(TableName.Of(Managers.Single(manager => manager.BaseType!.GenericTypeArguments[1] == rowType)));

    static IEnumerable<Type> Managers =>
        from type in typeof(CDataManagerNavigator).Assembly.GetTypes()
        where !type.IsAbstract && type.IsAssignableTo(typeof(CDataManagerInterface))
        orderby type.Name
        select type;
}

static class TableName
{
    /// <summary>CShop_Manager looks after the table Shop.</summary>
    public static string Of(Type manager) => manager.Name[1..^"_Manager".Length];

    public static string FileOf(string table) => $"Table/{table}.bytes";
}
