using System.Reflection;
using Hourgate.Content;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Where people write what the game has read, as editors open it: file:line.</summary>
static class Written
{
    public static string At(string file, int line) => $"{Path.GetRelativePath(".", file).Replace('\\', '/')}:{line}";

    /// <summary>A list in the game's code.</summary>
    public static string Field(FieldInfo field) =>
        (from file in Directory.GetFiles("src/Game", $"{field.DeclaringType!.Name}*.cs", SearchOption.AllDirectories)
        from line in File.ReadLines(file).Index()
        where line.Item.Contains($" {field.Name} = ", StringComparison.Ordinal)
        select At(file, line.Index + 1)).FirstOrDefault($"src/Game/{field.DeclaringType.Name}.{field.Name}");

    /// <summary>The sentence of that number.</summary>
    public static string Text(int text)
    {
        foreach (var file in Directory.GetFiles("content/texts", "*.txt"))
            if (Array.FindIndex(File.ReadAllLines(file), line => line.StartsWith($"{text} ")) is >= 0 and var line) return $"{file}:{line + 1}";
        return $"content/texts:{text}";
    }

    /// <summary>Asks of each row of a table what is wrong with it, and tells that with its place.</summary>
    public static IEnumerable<string> Wrong<TRow>(Func<TRow, IEnumerable<string?>> follow) where TRow : BS_BASE_DATA =>
        from table in Table.All()
        where table.RowType == typeof(TRow)
        from written in table.Rows
        from wrong in follow((TRow)written.Row)
        where wrong != null
        select $"{At(written.File, written.Line)}: {typeof(TRow).Name} {written.Row.Index}: {wrong}";
}
