namespace Hourgate.Content;

/// <summary>
/// Writes the tables whose rows and formulas stand in C#, in this folder. A table is its path in the game, such as
/// "Table/Shop.bytes", and what makes its bytes.
/// </summary>
public sealed class TableStep(params IReadOnlyList<(string Path, Func<byte[]> Make)> tables) : Step
{
    public override string Name => "tables";

    /// <summary>The rows, and the game's descriptions of them, which the game itself reads them by.</summary>
    public override IEnumerable<string> Inputs(ContentFolders folders) => folders.Code("Content/Tables", "Game");

    public override void Run(Work work)
    {
        foreach (var (path, make) in tables)
        {
            try
            {
                work.Write(path, make());
            }
            catch (Exception e) when (e is ArgumentException or InvalidOperationException or InvalidDataException or FormatException or KeyNotFoundException)
            {
                // One wrong row must not cost the game all its tables.
                work.Error(Path.Combine(work.Folders.Content, path), 1, $"expected a table that can be made: {e}");
            }
        }
    }
}
